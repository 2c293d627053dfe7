import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { call, host, jumpTo, SceneNode, Sprite, sequence, type Vec2 } from '../../engine';
import { Tools } from '../../zbframework/utils/Tools';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { live } from '../live';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrGarbage } from '../manager/mgrGarbage';
import { mgrPerform } from '../manager/plot/mgrPerform';
import { BTPreconditionBool, BTPreconditionFun, BTPrioritySelector, BTSequence } from './_BT';
import { CallbackAction } from './action/CallbackAction';
import { CustomBTAction } from './action/CustomBTAction';
import { DelayAction } from './action/DelayAction';
import { PathFindingAction } from './action/PathFindingAction';
import { PauseAction } from './action/PauseAction';
import { playAnimation } from './framework/playAnimation';
import { Walker } from './framework/Walker';

/** on each axis; whoever is nearer to a point of the route goes on to the next one */
const CATCH_RANGE = 60;
const PAUSE = [3, 5] as const;
/** where to rest when somebody else does so at the point itself */
const ASIDE = [0, 44, -44];

/** how far beside the feet a dropped thing lands */
const THROW = 50;
/** real seconds until somebody who found no room for litter looks again */
const SECOND_THOUGHT = 3;

/** Somebody who walks through the streets all day, from point to point of an own route, and drops things. */
export class Pedestrain extends Walker {
  roleData!: Tables['pedestrain_db'];
  /** seconds of the present rest */
  private leftTime = 0;
  /** game hours between two things that are dropped */
  private throwGarbageInterval = 0;
  /** seconds until the next thought of dropping something */
  private hesitation = 0;

  override loadBaseData(): void {
    super.loadBaseData();
    this.roleData = cfg.get_pedestrain_db(this.id) as Tables['pedestrain_db'];
    this.interactiveName = this.roleData.npcTag;
    this.throwGarbageInterval = Tools.randomOne(this.roleData.throwGarbageIntervals) ?? Infinity;
    this.opacity = 0;
    const saved = mgrGame.getPedestrainInfo(Number(this.id));
    this.position = saved ? { x: saved.posX, y: saved.posY } : mgrGame.getPathPointData(this.roleData.pathPoints[0]);
  }

  override createAITree(): void {
    this.root = new BTPrioritySelector();
    this.root.setTree([
      new BTPrioritySelector(new BTPreconditionFun(() => !mgrPerform.isPerforming())),
      [
        new BTSequence(new BTPreconditionFun(() => this.opacity === 0)),
        [
          new CallbackAction(() => {
            this.opacity = 255;
          }),
        ],
        // for as long as somebody tells them about a flyer
        new BTSequence(new BTPreconditionBool('bTalkingAboutFlyer', true)),
        [new PauseAction(this)],
        new BTSequence(new BTPreconditionBool('bTalking', true)),
        [new DelayAction(1, 1), new CustomBTAction(null, () => this.listen())],
        new BTSequence(new BTPreconditionFun(() => this.wantsToThrow())),
        [
          new CustomBTAction(
            () => this.throwGarbage(),
            () => {
              this.playAnim('idle');
              return true;
            },
          ),
        ],
        new BTSequence(),
        [
          new CallbackAction(() => this.goOn()),
          new PathFindingAction(this),
          new CustomBTAction(
            () => {
              this.leftTime = Tools.random(...PAUSE);
            },
            (dt) => this.rest(dt),
          ),
        ],
      ],
    ]);
  }

  /** until the talk is over */
  private listen(): boolean {
    this.playAnim('idle');
    if (DialogBase.CUR_VIEWS.vStoryDialog) return true;
    this.database.setData('bTalking', false);
    return false;
  }

  private rest(dt: number): boolean {
    this.playAnim('idle');
    this.leftTime -= dt;
    return this.leftTime > 0;
  }

  /** to the point after the one that the pedestrian stands at, else to the first */
  private goOn(): void {
    const points = this.roleData.pathPoints.map((name) => mgrGame.getPathPointData(name));
    const at = points.findIndex(({ x, y }) => Math.abs(x - this.x) < CATCH_RANGE && Math.abs(y - this.y) < CATCH_RANGE);
    const { x, y } = points[(at + 1) % points.length];
    const others = (live.world?.pedestrains ?? []).filter((other) => other !== this);
    const goals = others.map((other) => other.database.getData<Vec2>('target') ?? other.position);
    const isFree = (dx: number) =>
      goals.every((goal) => Math.hypot(goal.x - x - dx, goal.y - y) > 30) &&
      // nobody rests in a flower bed: there is no way into it
      mgrGame.findPolygon({ x: x + dx, y })?.bObstacle === false;
    this.database.setData('target', { x: x + (ASIDE.find(isFree) ?? 0), y });
  }

  // ---- litter

  override update(dt: number): void {
    this.hesitation -= dt;
    super.update(dt);
  }

  private wantsToThrow(): boolean {
    if (this.database.getData('bCanThrowGarbage')) return true;
    if (this.hesitation > 0) return false;
    const last = mgrGame.getPedestrainLastThrowGarbageTime(Number(this.id));
    if ((mgrGameTimer.getCurTime() - last) / 3600 <= this.throwGarbageInterval) return false;
    const ratio = mgrGarbage.getGarbageGenerateRatio(this.roleData.throwGarbageRatio);
    if (ratio <= 0 || Tools.random() > ratio) return false;
    this.database.setData('bCanThrowGarbage', true);
    return true;
  }

  private throwGarbage(): void {
    const [itemId, least, most] = Tools.randomOne(this.roleData.throwGarbageItems) ?? [0, 0, 0];
    const { x, y } = this.position;
    const to = { x: x + (Tools.random() < 0.5 ? THROW : -THROW), y };
    const bFull = mgrGarbage.isItemMapNumMax(itemId);
    if (bFull) host.warn(`物品id:${itemId}地图上数量已经达到最大!`);
    if (bFull || !mgrGarbage.isUseful(itemId) || mgrGame.findPolygon(to)?.bObstacle !== false) {
      this.hesitation = SECOND_THOUGHT;
      this.database.setData('bCanThrowGarbage', false);
      return;
    }
    this.letFly(itemId, to, () => {
      mgrGarbage.addGarbage(to.x, to.y, itemId, Tools.random(least, most));
      mgrGame.setPedestrainLastThrowGarbageTime(Number(this.id));
      this.database.setData('bCanThrowGarbage', false);
    });
  }

  private letFly(itemId: number, to: Vec2, land: () => void): void {
    const item = cfg.get_item_template_db(itemId);
    const thing = new SceneNode('litter');
    thing.addComponent(Sprite, { fitNode: false, frame: item?.icon ?? '' });
    thing.scale = item?.scaleForGarbage || 1;
    this.parent.addChild(thing, this.zIndex);
    thing.setPosition(this.x, this.y + THROW);
    thing.run(
      sequence(
        jumpTo(0.3, to, 50),
        call(land),
        call(() => thing.destroy()),
      ),
    );
  }

  override updateLazy(): void {
    super.updateLazy();
    mgrGame.setPedestrainInfo(Number(this.id), this.x, this.y);
    if (this.roleData.npcTag) this.showGenerallInteractiveTitle();
    else live.world?.hideNpcTitle(this);
  }

  override startInteractive(): void {
    this.database.setData('bTalking', true);
    super.startInteractive();
  }

  override get moveSpeed(): number {
    return this.roleData.moveSpeed;
  }
  override playAnim(name: string, _dt = 0, bLoop = true, callback?: (() => void) | null): void {
    playAnimation(this.skeleton, name, bLoop, callback);
  }
}
