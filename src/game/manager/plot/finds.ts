import type { Tables } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import type { Vec2 } from '../../../engine';
import { nearest } from '../../nearest';
import { E_TASK_MESSEGE } from '../E_TASK_MESSEGE';
import type { Goal } from '../meetingPoint';
import { mgrGame } from '../mgrGame';
import { FOUND_OFFERS, mgrGarbage } from '../mgrGarbage';
import { mgrTask } from '../mgrTask';

type Step = Tables['plot_main_task_db'];

const RICKSHAW = 'NPCBike';
const PIER = 'FishingPos';
/** beside it, in reach and not in the way */
const BESIDE = 60;
/** nobody sees how the wind brings something there */
const OUT_OF_SIGHT = 700;
const APART = 80;
/** corners of the streets */
const CORNER = /^(posTask|walk)/;

/** where the figure is, or the door of its room: rooms lie far from the streets */
const onStreet = () => mgrGame.getRealTargetPos(mgrGame.getPathPointData('role'), mgrGame.getRolePos());

const baseTaskOf = (step: Step) => cfg.get_base_task_db(step.baseTaskId);

/** what a step wants picked up, 0 for nothing certain */
function wantedBy(step: Step): number {
  const task = baseTaskOf(step);
  return task?.exeMsg === E_TASK_MESSEGE.MSG_TAKE_APPOINT_GARBAGE ? Number(task.param) : 0;
}

/** Where things are that tasks want picked up or used. What they ask for by name always lies somewhere. */
export class finds {
  /** items that tasks ask for now */
  static readonly wanted = new Set<number>();

  /** called about three times a second, with the steps that are open */
  static update(steps: readonly Step[]): void {
    this.wanted.clear();
    for (const step of steps) {
      const itemId = wantedBy(step);
      if (!itemId) continue;
      this.wanted.add(itemId);
      const [done, needed] = mgrTask.getBaseTaskProgress(step.baseTaskId);
      if (mgrGarbage.getItemAmountInMap(itemId) < needed - done) this.bring(itemId);
    }
  }

  /** the nearest place at which a step that names none goes on */
  static placeOf(step: Step): Goal | undefined {
    const from = onStreet();
    const things = Object.values(mgrGarbage.garbages).map((info) => ({ ...info, who: mgrGarbage.nameOf(info.uuid) }));
    switch (baseTaskOf(step)?.exeMsg) {
      case E_TASK_MESSEGE.MSG_TAKE_APPOINT_GARBAGE:
        return nearest(
          things.filter(({ itemId }) => itemId === wantedBy(step)),
          from,
        );
      case E_TASK_MESSEGE.MSG_TAKE_GARBAGE:
        return nearest(
          // what has rolled under a tree is no way's end
          things.filter((info) => !FOUND_OFFERS.includes(info.itemId) && !mgrGame.findPolygon(info)?.bObstacle),
          from,
        );
      case E_TASK_MESSEGE.MSG_TAKE_RICKSHAW_COUNT: {
        const stand = nearest(Object.values(mgrGame.decorateInteractive[RICKSHAW] ?? {}), from);
        return stand && { x: stand.x + BESIDE, y: stand.y, who: RICKSHAW };
      }
      case E_TASK_MESSEGE.MSG_FISHING:
      case E_TASK_MESSEGE.MSG_FISHING_WEIGHT: {
        const piers = Object.entries(mgrGame.buildingDatas).filter(([name]) => name.startsWith(PIER));
        return nearest(
          piers.flatMap(([who, places]) => Object.values(places).map(({ x, y }) => ({ x: x - BESIDE, y, who }))),
          from,
        );
      }
    }
  }

  private static bring(itemId: number): void {
    const from = onStreet();
    const things = Object.values(mgrGarbage.garbages);
    const isFree = (place: Vec2) =>
      Math.hypot(place.x - from.x, place.y - from.y) > OUT_OF_SIGHT &&
      things.every(({ x, y }) => Math.hypot(x - place.x, y - place.y) > APART);
    const corners = Object.keys(mgrGame.pathPointDatas).filter((name) => CORNER.test(name));
    const place = nearest(corners.map((name) => mgrGame.getPathPointData(name)).filter(isFree), from);
    if (place) mgrGarbage.addGarbage(place.x, place.y, itemId, 1);
  }
}
