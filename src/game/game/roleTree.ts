/*
 * Describes the figure's behaviour as a behaviour tree written in nested lists, where the list
 * after a composite holds its children. Two branches run side by side: `acting` moves the body and
 * `talking` handles speech. They meet in the role's database, whose keys serve as requests: a flag
 * or value set there opens a branch, and the branch clears it when done.
 */
import { mgrGuide } from '../manager/mgrGuide';
import {
  type BTList,
  BTParallel,
  BTParallelFlexible,
  BTPreconditionBool,
  BTPreconditionFun,
  BTPrioritySelector,
  BTSequence,
  isSet,
  ParallelFunction,
} from './_BT';
import { CallbackAction } from './action/CallbackAction';
import { CustomBTAction } from './action/CustomBTAction';
import { DelayAction } from './action/DelayAction';
import { MoveWithDirection } from './action/MoveWithDirection';
import { PathFindingAction } from './action/PathFindingAction';
import { PauseAction } from './action/PauseAction';
import { PlayIdleAction } from './action/PlayIdleAction';
import { RestData } from './action/RestData';
import { UseAction } from './action/UseAction';
import type { Role } from './Role';

/** how long a take or a clean lasts, whatever its animation */
const TAKE_TIME = 1.3;

const isTrue = (key: string) => new BTPreconditionBool(key, true);
const when = (test: () => boolean) => new BTPreconditionFun(test);

/** What the figure does of itself, the most pressing first. Whoever asks for a take or a move ends a walk for good. */
export function livingTree(role: Role): BTList {
  return [new BTParallelFlexible(), [new BTPrioritySelector(), acting(role), new BTPrioritySelector(), talking(role)]];
}

function acting(role: Role) {
  // Order is priority here: speech comes before standing up, then take, clean, use, steering by
  // hand, and path finding. Idling stands last because it is what remains when nothing else
  // applies. The lists that follow a `BTSequence` run only under its condition.
  return [
    new BTSequence(isSet('dialogue')),
    [new CallbackAction((dt) => role.playIdleAnim(dt)), new PauseAction(role)],
    new BTSequence(when(() => role.isFall())),
    [new CallbackAction(() => role.standUp())],
    new BTSequence(isTrue('bTake')),
    handwork(role, 'bTake', 'takeCallback', () => role.playTakeAnim()),
    new BTSequence(isTrue('bClean')),
    handwork(role, 'bClean', 'cleanCallback', () => role.playCleanAnim()),
    new BTSequence(isTrue('bUse')),
    [new UseAction(role)],
    new BTSequence(isSet('moveDir')),
    [new MoveWithDirection(role)],
    new PathFindingAction(role),
    new PlayIdleAction(role),
  ];
}

/** plays for a while, then tells whoever asked */
function handwork(role: Role, flag: string, callbackKey: string, play: () => void) {
  // Gives the children for the `BTSequence` that stands before the call: first the animation
  // together with its delay, then the step that reports back.
  return [
    new BTParallel(ParallelFunction.Or),
    [new CustomBTAction(play, () => true), new DelayAction(TAKE_TIME)],
    new CallbackAction(() => {
      const { database } = role;
      // Fetched before the key is cleared, and called only after both keys are. In the other order
      // a callback that asks for another take would have its new flag and callback wiped at once.
      const callback = database.getData<() => void>(callbackKey);
      // the callback may already ask for the next one
      database.setData(flag, false);
      database.setData(callbackKey, null);
      // Whoever asked may have left no callback; work goes on in either case.
      callback?.();
      role.goOnWorking();
    }),
  ];
}

function talking(role: Role) {
  // The same `dialogue` key holds `acting` in its idle branch. It is the `RestData` here, after
  // the bubble and the delay, that empties the key and so lets the body act again.
  return [
    new BTSequence(isSet('dialogue')),
    [
      new CallbackAction(() => role.playBubble(role.database.getData('dialogue') ?? '')),
      new DelayAction(1, 1),
      new RestData('dialogue', null),
    ],
    new BTSequence(when(() => mgrGuide.isGuiding())),
    [new PauseAction(role)],
    new CustomBTAction(null, (dt) => {
      role.updateDialog(dt);
      return true;
    }),
  ];
}
