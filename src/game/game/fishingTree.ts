/*
 * Builds the behaviour tree of a fishing session as a nested list, in which an array holds the
 * children of the node before it. The outer sequence walks to the water, keeps a watch and the
 * fishing itself running side by side, and finally pulls in and gets up. Inside, flags on the
 * angler's blackboard choose the next branch, and the angler's methods do the work.
 */
import { live } from '../live';
import {
  type BTList,
  BTParallelFlexible,
  BTPreconditionBool,
  BTPreconditionFun,
  BTPrioritySelector,
  BTSequence,
} from './_BT';
import type { Angler } from './Angler';
import { CallbackAction } from './action/CallbackAction';
import { CustomBTAction } from './action/CustomBTAction';
import { DelayAction } from './action/DelayAction';
import { PathFindingAction } from './action/PathFindingAction';
import { PauseAction } from './action/PauseAction';
import { EFFECT_TYPE } from './EffectLifeTime';

/** between two thoughts of who waits for a bite */
const PATIENCE = 11;

/** A session by the water: go there, sit down, cast and pull in until it is enough, get up. */
export function fishingTree(angler: Angler): BTList {
  const { database } = angler;
  const does = (action: () => void) => new CallbackAction(action);
  return [
    new BTSequence(new BTPreconditionFun(() => angler.isFishing())),
    [
      does(() => {
        live.world?.preloadEffect(EFFECT_TYPE.ANIM_NODE, '168_waterparticle');
        // Has to be stored before the path finding step, which gets no target of its own;
        // Actor.move2Pos uses the same key.
        database.setData('target', angler.watersPos);
      }),
      new PathFindingAction(angler),
      new BTParallelFlexible(),
      [
        new CustomBTAction(null, () => angler.watchFishing()),
        new BTPrioritySelector(new BTPreconditionFun(() => angler.goesOnFishing())),
        fishing(angler),
      ],
      does(() => {
        angler.retract();
        // If the float still lies out, ending the session counts as an empty pull, and its
        // animation plays before the figure gets up.
        if (database.getData('bWaitingFish')) angler.playResult('empty');
      }),
      new PauseAction(angler, 'playFishAnimEnd'),
      does(() => angler.getUpForFish()),
    ],
  ];
}

/**
 * The order of the branches is their priority: a cast comes before a pull, and a pull before an
 * escape. The last sequence has no condition, so the figure sits idle when no flag is set.
 */
function fishing(angler: Angler): BTList {
  const { database } = angler;
  const does = (action: () => void) => new CallbackAction(action);
  const when = (flag: string) => new BTSequence(new BTPreconditionBool(flag, true));
  const until = (key: string) => new PauseAction(angler, key);
  return [
    when('bTossRod'),
    [does(() => angler.playTossPodAnim()), until('bTossAnimEnd'), does(() => angler.broadcastTossRod())],
    when('bRetractRod'),
    [
      does(() => angler.retract()),
      until('fishWeight'),
      does(() => angler.playBigFishAnimStage1()),
      until('fishResult'),
      does(() => angler.playOutcome()),
      until('playFishAnimEnd'),
      does(() => angler.endRetract()),
    ],
    when('bWaitingFish'),
    [does(() => angler.playWaitingFishAnim()), new DelayAction(PATIENCE, PATIENCE)],
    when('bEscape'),
    [does(() => angler.loseFish()), until('playFishAnimEnd'), does(() => database.setData('bEscape', false))],
    new BTSequence(),
    [does(() => angler.siteDownForFish()), new DelayAction(0.1, 0.5)],
  ];
}
