/*
 * Runs one train of goods from its exit to a site, as a state machine that the constructor starts
 * at once. After the wait at the exit, each step moves the head along a line or a DiversionTrack,
 * records its place in moveHeadPoints and sets the other items along that recorded way. The same
 * list shows which tracks the tail has left, so that they can be destroyed. A step then asks the
 * panel about arrival and collision, and the end states report the result and take the nodes down.
 */
import { cfg } from '../../../cfg';
import { call, delay, fadeTo, Label, type Rect, SceneNode, Sprite, sequence, type Vec2 } from '../../../engine';
import '../../../zbframework/component/SpriteEx';
import { SFSM } from '../../../zbframework/utils/SFSM';
import { Tools } from '../../../zbframework/utils/Tools';
import { lerpAngle } from '../../../zbframework/utils/tools/geometry';
import type { DiversionTrack } from './DiversionTrack';

export enum GOODS_STATE {
  ST_TIP_STAGE = 1,
  ST_TRACK = 2,
  ST_SUCCESS = 4,
  ST_ERROR = 5,
  ST_DAMAGE = 6,
}

interface GoodsRow {
  /** between two items, along their way */
  distance: number;
  width: number;
  height: number;
  icon: string;
  damageIcon: string;
}

/**
 * selfItem belongs to the train that asked, otherItem to `goods`, the train it met. Each train
 * puts its own damage picture on its own item.
 */
export interface Collision {
  selfItem: SceneNode;
  otherItem: SceneNode;
  goods: DiversionGoods;
}

export interface GoodsPanel {
  goodsRoot: SceneNode;
  goodsTargetNode: SceneNode;
  showGoodsOutTip(exitIndex: number, callback: () => void): void;
  getExitPos(exitIndex: number): Vec2;
  /** of several at one place, one that isn't taken */
  getCanUseTrack(lineCode: number, moveDir: number, headX: number): DiversionTrack | null;
  /** 0: none yet */
  getArrivedSiteIndex(tailItem: SceneNode, moveDir: number): number;
  checkCollision(train: DiversionGoods): Collision | null;
  getSitePosition(siteCode: number): Vec2;
  finishOne(site: Vec2, offset: number): void;
  errorOne(site: Vec2): void;
  damageOne(head: Vec2): void;
  removeGoods(train: DiversionGoods): void;
  getInsideSiteIndex(rect: Rect): number;
}

interface Footprint extends Vec2 {
  angle: number;
  track: DiversionTrack | null;
}

/**
 * Ends are numbered 1 to 3 on one side and 4 to 6 on the other, so the second line has the ends 2
 * and 5.
 */
const LINES = 3;
const Z = 100;
const LABEL_ABOVE = 40;

/** the line's other end */
const otherEnd = (code: number) => (code > LINES ? code - LINES : code + LINES);

/** A train of goods: the head follows lines and tracks, everything else follows the head's way. */
export class DiversionGoods {
  readonly fsm = new SFSM();
  readonly unitDistance: number;
  readonly width: number;
  readonly height: number;
  goodsItems: SceneNode[] = [];
  moveDir: 1 | -1 = 1;
  /** the end that the train came from, on the line where it is now */
  curLineIndex = 0;
  /**
   * Null while the head runs on a plain line.
   */
  headTrack: DiversionTrack | null = null;
  /** the head's way, newest first */
  moveHeadPoints: Footprint[] = [];
  rect: Rect = { x: 0, y: 0, width: 0, height: 0 };
  bPause = false;
  endSiteIndex = 0;
  collisionItem: SceneNode | null = null;
  targetTipNode!: SceneNode;
  private readonly row: GoodsRow;

  constructor(
    readonly itemId: number,
    readonly amount: number,
    readonly exitIndex: number,
    readonly targetIndex: number,
    readonly moveSpeed: number,
    readonly panel: GoodsPanel,
  ) {
    this.row = cfg.get_diversion_goods_db(itemId) as unknown as GoodsRow;
    this.unitDistance = this.row.distance;
    this.width = this.row.width;
    this.height = this.row.height;
    const nothing = () => {};
    const states: [state: GOODS_STATE, enter: () => void, step?: (dt: number) => void][] = [
      [GOODS_STATE.ST_TIP_STAGE, this.enterTip],
      [GOODS_STATE.ST_TRACK, this.enterTrack, this.run],
      [GOODS_STATE.ST_SUCCESS, this.enterSuccess],
      [GOODS_STATE.ST_ERROR, this.enterError],
      [GOODS_STATE.ST_DAMAGE, this.enterDamage],
    ];
    // The methods are passed unbound, so the train goes along as the object to run them on.
    for (const [state, enter, step = nothing] of states) this.fsm.rgState(state, enter, step, nothing, this);
    // Entering the first state here means that the items and the tip node exist before anyone
    // reads Head. The row has to be set by now, because the items are built from it.
    this.fsm.setNextState(GOODS_STATE.ST_TIP_STAGE);
    this.fsm.update(0);
  }

  get Head(): SceneNode {
    return this.goodsItems[0];
  }
  get Trial(): SceneNode {
    return this.goodsItems[this.goodsItems.length - 1];
  }

  /**
   * The update may end the train and destroy its nodes, so the head is checked before the label
   * and the rect follow it.
   */
  tryUpdate(dt: number): void {
    this.fsm.update(dt);
    if (!this.Head?.isValid) return;
    this.targetTipNode.setPosition(this.Head.x, this.Head.y + LABEL_ABOVE);
    this.measure();
  }

  /**
   * Looks at the state that was asked for, so it is true as soon as damage() has been called, even
   * if that state has yet to be entered.
   */
  get bDamage(): boolean {
    return this.fsm.getNextState() === GOODS_STATE.ST_DAMAGE;
  }

  /**
   * The first hit counts. A later one would change which item gets the damage picture.
   */
  damage(item: SceneNode): void {
    if (this.bDamage) return;
    this.collisionItem = item;
    this.fsm.setNextState(GOODS_STATE.ST_DAMAGE);
  }

  getUsingExitIndex(): number {
    return this.panel.getInsideSiteIndex(this.rect);
  }

  /** stops the train, or lets it go on */
  pause(): void {
    this.bPause = !this.bPause;
  }

  /**
   * Many footprints can hold the same track, and headTrack may be among them. That works because a
   * track ignores every destroy() after the first.
   */
  destory(): void {
    for (const item of this.goodsItems) item.destroy();
    for (const { track } of this.moveHeadPoints) track?.destroy();
    this.headTrack?.destroy();
    this.targetTipNode.destroy();
  }

  /**
   * The box around all items, from their centres and the unrotated size. Items of 30 by 20 at x
   * -300 and -340 give x = -355 and width = 70.
   */
  private measure(): void {
    const { width, height } = this;
    const xs = this.goodsItems.map(({ x }) => x);
    const ys = this.goodsItems.map(({ y }) => y);
    const x = Math.min(...xs) - width / 2;
    const y = Math.min(...ys) - height / 2;
    this.rect = { x, y, width: Math.max(...xs) + width / 2 - x, height: Math.max(...ys) + height / 2 - y };
  }

  // ---- waiting at the exit

  private enterTip(): void {
    const { panel, exitIndex, targetIndex } = this;
    const exit = panel.getExitPos(exitIndex);
    this.moveDir = exit.x < 0 ? 1 : -1;
    this.goodsItems = Array.from({ length: this.amount }, () => this.makeItem(exit));
    this.targetTipNode = panel.goodsTargetNode.clone();
    this.targetTipNode.active = true;
    const label = this.targetTipNode.findDeep('label')?.getComponent(Label);
    // The label shows the number of the line, whichever side the target is on: both 2 and 5 read
    // "2".
    if (label) label.text = String(targetIndex > LINES ? targetIndex - LINES : targetIndex);
    panel.goodsRoot.addChild(this.targetTipNode, Z);
    this.targetTipNode.setPosition(exit.x, exit.y + LABEL_ABOVE);
    this.measure();
    // last: the panel may let the train go at once
    panel.showGoodsOutTip(exitIndex, () => {
      // The callback may also come late, after another train has hit this one at its exit. The
      // damage that was asked for must not be replaced then.
      if (this.fsm.getCurState() === GOODS_STATE.ST_TIP_STAGE && !this.bDamage)
        this.fsm.setNextState(GOODS_STATE.ST_TRACK);
    });
  }

  private makeItem(place: Vec2): SceneNode {
    const { width, height, icon } = this.row;
    const item = new SceneNode('goods');
    item.setSize(width, height);
    item.position = place;
    const picture = new SceneNode('icon');
    picture.setSize(width, height);
    item.addChild(picture);
    picture.addComponent(Sprite).loadSpriteFrameAndKeepSize(icon);
    this.panel.goodsRoot.addChild(item, Z);
    // Touching one item stops or restarts the whole train.
    Tools.registerTouchHandler(item, (touch) => {
      if (touch.bBegin) this.pause();
    });
    return item;
  }

  // ---- on its way

  private enterTrack(): void {
    this.headTrack = null;
    this.curLineIndex = this.exitIndex;
  }

  /**
   * The order matters: the head moves, its new place is recorded, and the followers are set from
   * the record. A paused train records nothing and asks nothing, but another train's step can
   * still damage it.
   */
  private run(dt: number): void {
    if (this.bPause) return;
    this.moveHead(dt);
    const { x, y, angle } = this.Head;
    this.moveHeadPoints.unshift({ x, y, angle, track: this.headTrack });
    this.placeFollowers();

    // The last item decides, so the train has arrived only when all of it is in.
    const site = this.panel.getArrivedSiteIndex(this.Trial, this.moveDir);
    if (site) {
      this.endSiteIndex = site;
      this.fsm.setNextState(site === this.targetIndex ? GOODS_STATE.ST_SUCCESS : GOODS_STATE.ST_ERROR);
    }
    // Asked after the arrival on purpose: if both happen on one step, the damage replaces the
    // success or error that was just requested.
    const hit = this.panel.checkCollision(this);
    if (!hit) return;
    this.damage(hit.selfItem);
    hit.goods.damage(hit.otherItem);
  }

  /**
   * On a track the track places the head; on a line only x changes. After a track from 2 to 6 the
   * head runs on the third line as if it had come from end 3, so curLineIndex becomes otherEnd(6)
   * = 3. The step that leaves a track doesn't move the head.
   */
  private moveHead(dt: number): void {
    const { Head, headTrack, moveSpeed, panel } = this;
    if (headTrack) {
      if (!headTrack.moveWithTrack(Head, moveSpeed, dt)) return;
      this.headTrack = null;
      this.curLineIndex = otherEnd(headTrack.toIndex);
      return;
    }
    Head.x += dt * moveSpeed * this.moveDir;
    const track = panel.getCanUseTrack(this.curLineIndex, this.moveDir, Head.x);
    // A head that finds the track taken stays on its line and passes by.
    if (!track || track.isTaken) return;
    track.isTaken = true;
    this.headTrack = track;
    // a track in use can't be taken away
    track.hideCloseButton();
  }

  /** each at its distance behind the one before, measured along the head's way */
  private placeFollowers(): void {
    // `left` is the way still to go to the next item and carries over between segments. With a
    // distance of 40 and a segment of 100, items land at shares 0.4 and 0.8, and the remaining 20
    // leave 20 to go in the next segment. Items that the way doesn't reach yet stay where they
    // are.
    const points = this.moveHeadPoints;
    let next = 1;
    let left = this.unitDistance;
    let stop = -1;
    for (let i = 0; i + 1 < points.length && stop < 0; i++) {
      const [newer, older] = [points[i], points[i + 1]];
      const length = Math.hypot(newer.x - older.x, newer.y - older.y);
      let passed = 0;
      // The strict comparison also skips segments of length 0, which would make `share` a division
      // by zero.
      while (next < this.amount && length - passed > left) {
        passed += left;
        const share = passed / length;
        const item = this.goodsItems[next++];
        item.setPosition(newer.x + (older.x - newer.x) * share, newer.y + (older.y - newer.y) * share);
        item.angle = lerpAngle(newer.angle, older.angle, share);
        left = this.unitDistance;
      }
      left -= length - passed;
      // The older point of this segment is kept, since the last item stands between the two. A
      // train of one item stops at the first segment.
      if (next >= this.amount) stop = i + 1;
    }
    if (stop >= 0) this.leaveTracks(stop);
  }

  /** tracks behind the last item are taken up, and so is the part of the way that nobody will go again */
  private leaveTracks(last: number): void {
    // The oldest kept point may still be on a track. The tail is on that one, so it has to stay.
    const points = this.moveHeadPoints;
    const { track: kept } = points[last];
    for (const { track } of points.splice(last + 1)) if (track !== kept) track?.destroy();
  }

  // ---- the end

  private enterSuccess(): void {
    const { endSiteIndex, panel } = this;
    panel.finishOne(panel.getSitePosition(endSiteIndex), endSiteIndex <= LINES ? 100 : -100);
    panel.removeGoods(this);
    this.destory();
  }

  private enterError(): void {
    this.panel.errorOne(this.panel.getSitePosition(this.endSiteIndex));
    this.panel.removeGoods(this);
    this.destory();
  }

  private enterDamage(): void {
    // The train is reported as removed at once, while its nodes stay for another second: half a
    // second of waiting and half a second of fading.
    this.panel.damageOne(this.Head.position);
    this.panel.removeGoods(this);
    this.collisionItem?.getComponentInChildren(Sprite)?.loadSpriteFrameAndKeepSize(this.row.damageIcon);
    this.goodsItems.forEach((item, i) => {
      // All items fade at the same time, so the last one's callback takes the whole train down,
      // once.
      const isLast = i === this.goodsItems.length - 1;
      item.run(
        sequence(
          delay(0.5),
          fadeTo(0.5, 0),
          call(() => isLast && this.destory()),
        ),
      );
    });
  }
}
