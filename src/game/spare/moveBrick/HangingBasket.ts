/*
 * Runs the life of one basket as a state machine: it draws up a random order, slides in from the
 * right, collects bricks until the order is complete or the time is up, and slides out again. The
 * host supplies nodes and places and is told about success, failure and removal. tryGetBrick only
 * raises the counts in orderItems; the running state reads them in its next step, updates the
 * labels and decides how to go on. The constructor already enters the first state, so the host is
 * called before it has the finished object in hand.
 */
import { cfg } from '../../../cfg';
import {
  animate,
  call,
  jumpTo,
  Label,
  ProgressBar,
  repeatForever,
  type SceneNode,
  Sprite,
  scaleTo,
  sequence,
  type Vec2,
} from '../../../engine';
import { SFSM } from '../../../zbframework/utils/SFSM';
import { Tools } from '../../../zbframework/utils/Tools';
import { E_TASK_MESSEGE } from '../../manager/E_TASK_MESSEGE';
import { mgrTask } from '../../manager/mgrTask';
import { type Brick, brickRow } from './Brick';
import { isWithin, switchBody } from './pieces';

/**
 * The usual way is INIT, RUNING, then SUCCESS or FAILED, then OUT. FULL_LOAD comes between RUNING
 * and SUCCESS only for baskets built with bAddFullLoadState, and it waits for clickFullLoad.
 */
export enum BASKET_STATE {
  ST_INIT = 1,
  ST_RUNING = 2,
  ST_FAILED = 3,
  ST_SUCCESS = 4,
  ST_OUT = 5,
  ST_FULL_LOAD = 6,
}

interface BasketRow {
  /** 0: no time limit; 1: against the clock, for more money */
  type: 0 | 1;
  demand: [brickId: number, least: number, most: number][];
  timeRange: [shortest: number, longest: number];
}

export interface OrderItem {
  brickId: number;
  needAmount: number;
  haveAmount: number;
}

export interface BasketHost {
  getNodeRoot(): SceneNode;
  getBasketResource(type: number): SceneNode;
  getBasketPosition(basket: HangingBasket): SceneNode;
  finishOrder(basket: HangingBasket): void;
  faildOrder(basket: HangingBasket): void;
  removeBasket(basket: HangingBasket): void;
}

/**
 * How far to the right of its place a basket begins and ends its way.
 */
const OUTSIDE = 1000;

/** A basket that comes in with an order, is filled brick by brick, and leaves full or too late. */
export class HangingBasket {
  readonly basketData: BasketRow;
  readonly fsm = new SFSM();
  /** by brick, in ascending order */
  readonly orderItems: Record<number, OrderItem> = {};
  readonly brickLines: SceneNode[] = [];
  rewardAmount = 0;
  timeDuration = 0;
  timeLeft = 0;
  node!: SceneNode;
  posNode!: SceneNode;

  constructor(
    readonly basketId: number,
    readonly controller: BasketHost,
    private readonly bAddFullLoadState = false,
  ) {
    this.basketData = cfg.get_move_brick_basket_db(basketId) as unknown as BasketRow;
    const nothing = () => {};
    const states: [state: BASKET_STATE, enter: () => void, step?: (dt: number) => void, leave?: () => void][] = [
      [BASKET_STATE.ST_INIT, this.enterInit],
      [BASKET_STATE.ST_RUNING, nothing, this.work],
      [BASKET_STATE.ST_FAILED, this.enterFailed],
      [BASKET_STATE.ST_SUCCESS, this.enterSuccess],
      [BASKET_STATE.ST_OUT, this.enterOut],
      [BASKET_STATE.ST_FULL_LOAD, () => this.showFullLoad(true), nothing, () => this.showFullLoad(false)],
    ];
    for (const [state, enter, step = nothing, leave = nothing] of states)
      this.fsm.rgState(state, enter, step, leave, this);
    this.fsm.setNextState(BASKET_STATE.ST_INIT);
    // Enters ST_INIT right here, which sets node and posNode; the other methods rely on both.
    this.fsm.update(0);
  }

  tryUpdate(dt: number): void {
    this.fsm.update(dt);
    const bar = this.timeBar;
    const tint = bar?.node.getChildByName('bar');
    if (!bar || !tint) return;
    // Fades from green to red as time runs out: progress 1 gives 0x00ff00, 0.5 gives 0x808000 and
    // 0 gives 0xff0000.
    tint.color = (Math.round(255 * (1 - bar.progress)) << 16) | (Math.round(255 * bar.progress) << 8);
  }

  // ---- for the figure

  isNeedBrick({ brickId }: Brick): boolean {
    const item = this.orderItems[brickId];
    return item !== undefined && item.haveAmount < item.needAmount;
  }

  /** puts the brick into the basket, if it is ordered and still wanted */
  tryGetBrick(brick: Brick): boolean {
    if (!this.isNeedBrick(brick)) return false;
    const item = this.orderItems[brick.brickId];
    // Counted before the jump ends, so the order can be complete while the last brick is still in
    // the air.
    item.haveAmount++;
    // whoever brings it may still be moving it, to a place of their own
    brick.stopActions();
    this.part('root').adoptInPlace(brick);
    const kinds = Object.keys(this.orderItems);
    // Centres the columns around 0, one for each kind: two kinds stand at -0.5 and 0.5, three at
    // -1, 0 and 1, each times the brick's width.
    const column = kinds.indexOf(String(brick.brickId)) - (kinds.length - 1) / 2;
    // The third brick of a kind with a pileUpHeight of 20 lands at 40. The same value as z draws
    // upper bricks over lower ones.
    const y = brick.pileUpHeight * (item.haveAmount - 1);
    brick.z = y;
    brick.run(jumpTo(0.3, { x: column * brick.width, y }, 50));
    return true;
  }

  isRuning(): boolean {
    // A step of no length lets the machine take up a state that was requested since the last
    // frame, before the state is read.
    this.fsm.update(0);
    return this.fsm.getCurState() === BASKET_STATE.ST_RUNING;
  }

  isFullLoad(): boolean {
    return this.fsm.getCurState() === BASKET_STATE.ST_FULL_LOAD;
  }

  clickFullLoad(): void {
    // a second tap must not deliver it again
    if (this.isFullLoad()) this.fsm.setNextState(BASKET_STATE.ST_SUCCESS);
  }

  isNear(place: Vec2, margin: number): boolean {
    return isWithin(place, this.node, this.node, margin);
  }

  getNearPos(): Vec2 {
    return { x: this.node.x - 50, y: this.node.y };
  }

  hideMoney(): void {
    this.part('moneyNode').active = false;
  }

  createRigibody(): void {
    switchBody(this.part('rigibodyNode'), true);
  }
  removeRigtBody(): void {
    switchBody(this.part('rigibodyNode'), false);
  }

  private part(path: string): SceneNode {
    const part = this.node.find(path);
    if (!part) throw new Error(`a basket has no "${path}"`);
    return part;
  }

  private get timeBar(): ProgressBar | null {
    // The node is destroyed at the end of the way out, and a late tryUpdate must not search it for
    // parts.
    return this.node.isValid ? this.part('progressBar').getComponent(ProgressBar) : null;
  }

  // ---- the order

  private enterInit(): void {
    // Comes first, because the money label and the lines below show what it works out.
    this.writeOrder();
    const { controller } = this;
    this.node = controller.getBasketResource(this.basketData.type);
    this.posNode = controller.getBasketPosition(this);
    const { x, y } = this.posNode;
    // The negative y as order puts baskets further down in front of those further up.
    controller.getNodeRoot().addChild(this.node, -y);
    this.node.setPosition(x + OUTSIDE, y);
    this.removeRigtBody();
    this.part('progressBar').active = this.part('line').active = false;
    const fullLoad = this.node.getChildByName('nodeFullLoad');
    if (fullLoad) fullLoad.active = false;
    const money = this.part('moneyNode').findDeep('labelMoney')?.getComponent(Label);
    if (money) money.text = String(this.rewardAmount);
    this.addLines();
    if (this.timeBar) this.timeBar.progress = 1;
    // The body is switched on and the clock starts only on arrival, so the two seconds of sliding
    // in cost the player no time.
    const arrive = call(() => {
      this.createRigibody();
      this.fsm.setNextState(BASKET_STATE.ST_RUNING);
    });
    this.node.run(sequence(animate(2, { x }), arrive));
  }

  private writeOrder(): void {
    const { demand, timeRange, type } = this.basketData;
    let reward = 0;
    for (const [brickId, least, most] of demand) {
      const needAmount = Tools.random(least, most);
      this.orderItems[brickId] = { brickId, needAmount, haveAmount: 0 };
      // Three bricks at 2 and two at 5 bring 16. Against the clock price2 counts instead of
      // price1.
      reward += needAmount * (type === 0 ? brickRow(brickId).price1 : brickRow(brickId).price2);
    }
    this.rewardAmount = Math.floor(reward);
    this.timeDuration = this.timeLeft = Tools.random(timeRange[0], timeRange[1]);
  }

  private addLines(): void {
    const template = this.part('line');
    for (const _ of Object.keys(this.orderItems)) {
      // The line in the template stays hidden and serves only as a pattern; each kind of brick
      // gets a visible copy.
      const line = template.clone();
      line.active = true;
      this.part('bubble/layout').addChild(line);
      this.brickLines.push(line);
    }
    this.showLines();
  }

  private showLines(): void {
    Object.values(this.orderItems).forEach(({ brickId, needAmount, haveAmount }, i) => {
      // Lines and order items share their order, because both come from the ascending keys of
      // orderItems.
      const line = this.brickLines[i];
      const icon = line.findDeep('icon')?.getComponent(Sprite);
      const { icon: path } = brickRow(brickId);
      // This runs in every step, so an icon that is already shown is not loaded again.
      if (icon && icon.frame !== path) icon.loadSpriteFrameAndKeepSize(path);
      const label = line.findDeep('label')?.getComponent(Label);
      if (label) label.text = String(needAmount - haveAmount);
    });
  }

  private work(dt: number): void {
    this.showLines();
    const isTimed = this.basketData.type === 1;
    if (isTimed) {
      this.timeLeft = Math.max(0, Math.min(this.timeDuration, this.timeLeft - dt));
      this.part('progressBar').active = true;
      if (this.timeBar) this.timeBar.progress = this.timeDuration ? this.timeLeft / this.timeDuration : 0;
    }
    const isComplete = Object.values(this.orderItems).every(({ needAmount, haveAmount }) => haveAmount >= needAmount);
    // Completeness is checked before the time, so a basket filled in the very step in which the
    // clock reaches 0 still succeeds.
    if (isComplete) this.fsm.setNextState(this.bAddFullLoadState ? BASKET_STATE.ST_FULL_LOAD : BASKET_STATE.ST_SUCCESS);
    else if (isTimed && this.timeLeft <= 0) this.fsm.setNextState(BASKET_STATE.ST_FAILED);
  }

  // ---- the end

  private showFullLoad(isShown: boolean): void {
    const node = this.node.getChildByName('nodeFullLoad');
    if (!node) return;
    node.active = isShown;
    const button = node.getChildByName('btn');
    // Ends the pulsing of an earlier call, so that two never run at once and hiding the node
    // leaves none behind.
    button?.stopActions();
    if (isShown) button?.run(repeatForever(sequence(scaleTo(1.2, 1.15), scaleTo(1.2, 0.9))));
  }

  private enterSuccess(): void {
    this.controller.finishOrder(this);
    mgrTask.commitData(E_TASK_MESSEGE.MSG_MOVE_BRICK_A_CAR, 1);
    this.fsm.setNextState(BASKET_STATE.ST_OUT);
  }

  private enterFailed(): void {
    this.controller.faildOrder(this);
    this.fsm.setNextState(BASKET_STATE.ST_OUT);
  }

  private enterOut(): void {
    this.removeRigtBody();
    const gone = call(() => {
      // The host lets go of the basket first, while its node still exists.
      this.controller.removeBasket(this);
      this.node.destroy();
    });
    this.node.run(sequence(animate(1, { x: this.node.x + OUTSIDE }), gone));
  }
}
