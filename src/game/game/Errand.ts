import { cfg } from '../../cfg';
import type { Vec2 } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { type Goal, whereNow } from '../manager/meetingPoint';
import { mgrGame } from '../manager/mgrGame';
import { type Order, walkTo } from '../manager/walkTo';
import type { Role } from './Role';

const isSame = (a: Vec2, b: Vec2) => a.x === b.x && a.y === b.y;

/** What the figure has been sent for: it goes through doors, and after whoever leaves meanwhile. */
export class Errand {
  private goal: Vec2 | Goal | null = null;

  constructor(private readonly role: Role) {}

  begin({ x, y, goal }: Order): void {
    this.role.move2Pos({ x, y }, () => this.arrive({ x, y }));
    this.goal = goal ?? null;
  }

  forget(): void {
    this.goal = null;
  }

  /** comes a few times a second */
  update(): void {
    const { goal } = this;
    if (!goal || !this.role.bOnTheWay) return;
    const now = whereNow(goal);
    if (!isSame(now, goal)) walkTo(now);
  }

  /** the figure has come through a door: whoever was sent further walks on */
  passDoor(): void {
    if (this.goal) walkTo(whereNow(this.goal));
  }

  private arrive(at: Vec2): void {
    const { goal } = this;
    if (!goal) return;
    if (isSame(at, goal)) this.goal = null;
    else openDarkDoor(goal);
  }
}

/** most doors open by the light before them; one that has none would keep out whoever is sent in */
function openDarkDoor(goal: Vec2): void {
  const room = mgrGame.getCurInArea(goal);
  const doors = Object.values(cfg.get_currency_loading_db_map());
  const door = doors.find(({ pathPoint }) => mgrGame.getCurInArea(mgrGame.getPathPointData(pathPoint)) === room);
  const lights = mgrGame.buildingDatas.DoorLight ?? {};
  if (door && mgrGame.isIndoor(goal) && !lights[door.id])
    mgrDirector.openDialog('vCurrencyLoadingDialog', { loadingId: door.id });
}
