/*
 * Takes a driver through a daily round as a state machine whose state and stop index lie in the
 * mgrGame record, not in this object, so a reloaded driver goes on from there. Each state has its
 * own sequence in the tree, and the last step of a sequence enters the next state: rest, drive,
 * walk to the errand, stay, walk back, perhaps argue over a ticket, and drive on. Driver and car
 * are separate actors that work together through the car's blackboard. While the car moves, the
 * driver is invisible and already waits at its target.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import type { SceneNode } from '../../engine';
import { Tools } from '../../zbframework/utils/Tools';
import { live } from '../live';
import { mgrSdk } from '../manager/host/mgrSdk';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { DRIVING_CAR_NPC_STATE as STATE } from '../manager/world/WorldRecord';
import { type BTList, BTPreconditionBool, BTPreconditionFun, BTPrioritySelector, BTSequence } from './_BT';
import { CallbackAction } from './action/CallbackAction';
import { CustomBTAction } from './action/CustomBTAction';
import { DelayAction } from './action/DelayAction';
import { FadeInAction } from './action/FadeInAction';
import { FadeOutAction } from './action/FadeOutAction';
import { PathFindingAction } from './action/PathFindingAction';
import type { DrivingCar } from './DrivingCar';
import { Walker } from './framework/Walker';

/** how near the figure must be for a driver to speak of his ticket */
const WITNESS = 300;
/** where drivers wait for their next departure */
const NOWHERE = { x: -100000, y: 0 };

/** Somebody with a car and a timetable: drives the round, runs errands at the stops, and rests until the next hour. */
export class DrivingCarNpc extends Walker {
  carData!: Tables['driven_car_npc_db'];

  constructor(
    name: string,
    id: number | string,
    parent: SceneNode,
    readonly car: DrivingCar,
  ) {
    super(name, id, parent);
  }

  private get key(): number {
    return Number(this.id);
  }
  private get info() {
    return mgrGame.getDrivingCarNpcInfo(this.key);
  }
  private get index(): number {
    return this.info?.index ?? 0;
  }

  override loadBaseData(): void {
    super.loadBaseData();
    this.carData = cfg.get_driven_car_npc_db(this.id) as Tables['driven_car_npc_db'];
    this.actorResData.path = this.carData.spineId;
    // Only a driver without a record starts at rest with index 0; an existing record is kept, and
    // the position is read from it just below.
    if (!this.info) mgrGame.setDrivingCarNpcInfo(this.key, NOWHERE.x, NOWHERE.y, STATE.REST, 0);
    this.position = this.info ?? NOWHERE;
    this.opacity = 0;
    this.bGlobalUpdate = this.info?.state === STATE.REST;
  }

  override createAITree(): void {
    this.root = new BTPrioritySelector();
    this.root.setTree([
      ...this.during(STATE.REST, [
        new FadeOutAction(this),
        new CallbackAction(() => this.goOffDuty()),
        new CustomBTAction(null, () => !this.isTimeToGo()),
        new CallbackAction(() => this.depart()),
      ]),
      ...this.during(STATE.DRIVING, [
        new CallbackAction(() => this.drive()),
        new CustomBTAction(null, () => !!this.car.database.getData('target')),
        new CallbackAction(() => this.arriveByCar()),
      ]),
      ...this.during(STATE.GOTO_TARGET, [
        new FadeInAction(this),
        new CallbackAction(() => this.walkTo(this.carData.pathPoints[this.index][3])),
        new PathFindingAction(this),
        new CallbackAction(() => this.enter(STATE.STATING, this.index)),
      ]),
      ...this.during(STATE.STATING, [
        new FadeOutAction(this),
        new CallbackAction(() => {
          // Counted in game hours since the first day, so a stay may run past midnight: entering
          // at 23.5 with a stay of 2 gives 25.5, and he comes out once the clock has passed that.
          this.database.setData('outHour', hourNow() + this.carData.pathPoints[this.index][4]);
        }),
        new CustomBTAction(null, () => hourNow() <= Number(this.database.getData('outHour'))),
        new CallbackAction(() => this.enter(STATE.BACKTO_CAR, this.index)),
      ]),
      ...this.during(STATE.BACKTO_CAR, [
        new FadeInAction(this),
        new CallbackAction(() => this.walkTo(this.carData.pathPoints[this.index][0])),
        new PathFindingAction(this),
        new CallbackAction(() => this.comeToCar()),
      ]),
      ...this.during(STATE.DEAL_PUNISH, [
        new CallbackAction(() => this.database.setData('bReceivePunishment', this.acceptsTicket())),
        new BTPrioritySelector(),
        [
          new BTSequence(new BTPreconditionBool('bReceivePunishment', true)),
          [new CallbackAction(() => this.sigh()), new DelayAction(3, 3)],
          new BTSequence(),
          [
            new CallbackAction(() => this.database.setData('target', { ...live.world?.role?.position })),
            new PathFindingAction(this),
            new CallbackAction(() => this.walkTo(this.carData.pathPoints[this.index][0])),
            new PathFindingAction(this),
          ],
        ],
        new CallbackAction(() => this.driveOn()),
      ]),
    ]);
  }

  private during(state: STATE, steps: BTList): BTList {
    // Reads the record anew on each test, so a call to enter() is enough to make another branch
    // the fitting one.
    return [new BTSequence(new BTPreconditionFun(() => this.info?.state === state)), steps];
  }

  /** Resting drivers are asked wherever they are, else nobody would ever set out. */
  private enter(state: STATE, index: number): void {
    // Position, state and stop are written together; a new state with an old index would send him
    // to the wrong path point.
    mgrGame.setDrivingCarNpcInfo(this.key, this.x, this.y, state, index);
    this.bGlobalUpdate = state === STATE.REST;
  }

  // ---- resting

  private goOffDuty(): void {
    this.car.database.setData('bFadeOut', true);
    this.position = NOWHERE;
    const hour = mgrGameTimer.getHour();
    // Takes the first later hour, so the list has to ascend. With departures at 8 and 14, a driver
    // who rests at 10 leaves at 14; one who rests at 14 or 15 finds none and leaves at 8 on the
    // next day.
    const next = this.carData.hours.find((departure) => departure > hour);
    this.database.setData('hour', next ?? this.carData.hours[0]);
    this.database.setData('dayIndex', mgrGameTimer.getCurDayIndex() + (next === undefined ? 1 : 0));
  }

  private isTimeToGo(): boolean {
    const today = mgrGameTimer.getCurDayIndex();
    const day = Number(this.database.getData('dayIndex'));
    // A later day is enough by itself, whatever the hour: if the clock jumps over the whole
    // departure day, he still sets out.
    return today > day || (today === day && mgrGameTimer.getHour() >= Number(this.database.getData('hour')));
  }

  private depart(): void {
    const { car } = this;
    // An unfinished fade-out has to be called off first, since its branch stands before the
    // fade-in in the car's tree.
    car.database.setData('bFadeOut', false);
    car.database.setData('bFadeIn', true);
    car.position = car.stopAt(0);
    this.position = car.position;
    // The car already stands at stop 0, so the first leg leads to stop 1.
    this.enter(STATE.DRIVING, 1);
  }

  // ---- on the road

  private drive(): void {
    // Whatever was noted about a ticket or the parking at the previous stop ends with the
    // departure from it.
    this.car.database.setData('bPostTicket', false);
    this.car.cancleInNoParkingArena();
    const [, , spread] = this.carData.pathPoints[this.index];
    const { x, y } = this.car.stopAt(this.index);
    // Cars don't stop on the same spot each time: with x at 500 and a spread of 40 the target lies
    // between 460 and 540.
    const target = { x: x + Tools.randomFloat(-spread, spread), y };
    this.opacity = 0;
    // He is moved ahead unseen, so on arrival he can fade in beside the car and walk from there.
    this.position = target;
    this.car.database.setData('target', target);
  }

  private arriveByCar(): void {
    const { index } = this;
    const [, stops] = this.carData.pathPoints[index];
    // The flag is text in the table, and its case doesn't matter. The last point is never an
    // errand, even if marked: with four points, index 3 leads straight on to driveOn().
    if (index < this.carData.pathPoints.length - 1 && stops.toLowerCase() === 'true') {
      this.enter(STATE.GOTO_TARGET, index);
      // Checked only once the car has stopped for an errand, as a car that drives on isn't parked.
      this.car.checkIsInNoParkingArena();
    } else this.driveOn();
  }

  private driveOn(): void {
    const { index } = this;
    // The index stays within pathPoints: with four points, index 2 goes on to 3, and from 3 the
    // round ends in rest with the index back at 0.
    if (index < this.carData.pathPoints.length - 1) this.enter(STATE.DRIVING, index + 1);
    else this.enter(STATE.REST, 0);
  }

  // ---- a parking ticket

  private comeToCar(): void {
    const role = live.world?.role;
    // Measured on each axis, so the witness area is a square around the driver; without a figure
    // nobody has seen him and he drives on.
    const bSeen = !!role && Math.abs(role.x - this.x) < WITNESS && Math.abs(role.y - this.y) < WITNESS;
    if (bSeen && this.car.database.getData('bPostTicket')) this.enter(STATE.DEAL_PUNISH, this.index);
    else this.driveOn();
  }

  /** the others have a word with the figure first */
  private acceptsTicket(): boolean {
    // With the switch at 1 he accepts in any case. Otherwise the ratio is the chance: at 0.3 about
    // three drivers in ten accept and sigh, while the rest walk to the figure and back before
    // driving on.
    return (
      mgrSdk.getCopNumberValueByKey('bUseNormalizetionOnly1') === 1 || Tools.random() < this.carData.receivePunishRatio
    );
  }

  private sigh(): void {
    // Without a text to choose he keeps silent, and the round goes on just the same.
    const text = Tools.randomOne(this.carData.receivePunishDialogues);
    if (text) this.playBubble(text, 'normal', 2, null, 0, 130);
  }

  // ---- on foot

  private walkTo(pointName: string): void {
    const { x, y } = mgrGame.getPathPointData(pointName);
    // Has to run before the PathFindingAction that follows it in the tree, which gets its
    // destination from this entry.
    this.database.setData('target', { x, y });
  }

  override get moveSpeed(): number {
    return 100;
  }
}

/** hours of game time since the first day */
const hourNow = () => mgrGameTimer.getCurTime() / 3600;
