/*
 * Puts one bidder on the auction floor and lets it act out the bidding. The constructor only
 * prepares the node; once the pooled spine has loaded, the figure joins its parent and a state
 * machine sends it to its place. The auction drives it from outside, through a regular update and
 * a bid call that names the bidder, so the same call makes one figure bid and another react.
 * Speech bubble and paddle are cloned from nodes of the hall, and timers take them away again.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { animate, call, ease, Label, moveTo, SceneNode, sequence, type Vec2 } from '../../engine';
import type { Spine } from '../../zbframework/component/Spine';
import { mgrPool } from '../../zbframework/manager/mgrPool';
import { SFSM } from '../../zbframework/utils/SFSM';
import { Timer } from '../../zbframework/utils/Timer';
import { Tools } from '../../zbframework/utils/Tools';

/** what the auction offers its bidders */
export interface AuctionHall {
  addBid(bMySelf: boolean): void;
  /** the bubble for those who look to the right, and for the others */
  getBubbleSource(): SceneNode;
  getBubbleSource2(): SceneNode;
  getPlateSource(): SceneNode;
}

const ST_ENTER = 1;
const BID_TIME = 4;
const SIZE = { width: 72, height: 115 };
const SCALE = 1.32;
const nothing = () => {};

/** One of the townsfolk who bid for containers. When and whether is decided by the auction. */
export class ContainerAuctionNpc extends SceneNode {
  readonly moveSpeed = 200;
  readonly container_npc_db: Tables['container_npc_db'] | undefined;
  spine: Spine | null = null;
  FSM: SFSM | null = null;
  dialog: SceneNode | null = null;
  dialogTimer: Timer | null = null;
  nodePlate: SceneNode | null = null;
  plateTimer: Timer | null = null;

  constructor(
    readonly npcId: string,
    readonly panel: AuctionHall,
    parent: SceneNode,
    start: Vec2,
    readonly targetPos: Vec2,
    /** on the paddle */
    private readonly paddleNumber: number,
  ) {
    super(npcId);
    // Rows are searched by their npcId field, not by their key. Without a match this stays
    // undefined, and a bid then goes without the row's words.
    this.container_npc_db = Object.values(cfg.get_container_npc_db_map()).find((entry) => entry.npcId === npcId);
    this.setSize(SIZE.width, SIZE.height);
    // The position marks the feet, so y = SIZE.height is the top of the head, where the bubble
    // goes.
    this.setAnchor(0.5, 0);
    this.scale = SCALE;
    this.spine = mgrPool.get('spine', npcId) ?? null;
    this.spine?.waitLoadingFinished(() => this.arrive(parent, start));
  }

  private arrive(parent: SceneNode, { x, y }: Vec2): void {
    // the auction may be over before the figure is ready
    if (!parent.isValid || !this.spine) return;
    this.addChild(this.spine);
    // The position has to be set before the state starts, because walkTo takes distance and
    // direction from it.
    this.setPosition(x, y);
    parent.addChild(this);
    this.spine.play('walk');
    this.FSM = new SFSM();
    this.FSM.rgState(ST_ENTER, () => this.walkTo(this.targetPos), nothing, nothing, this);
    this.FSM.setNextState(ST_ENTER);
  }

  tryUpate(dt: number): void {
    this.FSM?.update(dt);
    // The lower a figure stands, the larger its z: y 40 gives -40, which ranks above the -100 of y
    // 100.
    this.z = -this.y;
  }

  private walkTo({ x, y }: Vec2): void {
    const { spine } = this;
    if (!spine) return;
    spine.scaleX = x > this.x ? -1 : 1;
    spine.play('walk');
    this.stopActions();
    // Speed is constant, so time follows distance: 300 across and 400 up are 500 units, 2.5
    // seconds at 200 a second.
    const seconds = Math.hypot(x - this.x, y - this.y) / this.moveSpeed;
    this.run(
      sequence(
        moveTo(seconds, x, y),
        call(() => spine.play('idle')),
      ),
    );
  }

  // ---- bidding

  tryBid(npcId: string): void {
    if (npcId !== this.npcId) {
      // the others look at whoever bids
      this.spine?.play(Tools.randomOne(['shock', 'happy', 'idle']) ?? 'idle', false, () => this.spine?.play('idle'));
      return;
    }
    // The bid is reported first and does not depend on the words: when no text is found only the
    // bubble is left out.
    this.panel.addBid(false);
    const wordId = Tools.randomOne(this.container_npc_db?.addWordIds) ?? 0;
    const words = cfg.get_container_add_word_db(wordId)?.content;
    if (words) this.say(words, BID_TIME);
    this.raisePlate();
    this.spine?.play('wave', false, () => this.spine?.play('idle'));
  }

  private say(text: string, seconds: number): void {
    this.dialogTimer?.stop();
    this.dialog?.destroy();
    // walkTo sets scaleX to -1 for a figure heading right, so the sign tells which bubble fits.
    const source = this.spine?.scaleX === -1 ? this.panel.getBubbleSource() : this.panel.getBubbleSource2();
    const bubble = source.clone();
    this.dialog = bubble;
    bubble.stopActions();
    bubble.active = true;
    const label = bubble.getComponentInChildren(Label);
    if (label) label.text = text || '没有找到对话!';
    bubble.setPosition(0, SIZE.height);
    bubble.scale = 0;
    this.addChild(bubble, 2);
    // Undoes the figure's own scale: 1.32 × 1/1.32 = 1, so the bubble ends at the size of its
    // source.
    bubble.run(animate(0.3, { scale: 1 / SCALE }, ease.backOut));
    if (seconds) this.dialogTimer = Timer.callLater(seconds, () => bubble.destroy(), this);
  }

  private raisePlate(): void {
    // Without this, a second bid after 3 seconds would lose its paddle at 4, when the first timer
    // ends, instead of at 7.
    this.plateTimer?.stop();
    if (!this.nodePlate) {
      this.nodePlate = this.panel.getPlateSource().clone();
      this.nodePlate.setPosition(-30, 50);
      const label = this.nodePlate.getComponentInChildren(Label);
      if (label) label.text = String(this.paddleNumber);
      this.addChild(this.nodePlate, 1);
    }
    const plate = this.nodePlate;
    plate.active = true;
    plate.angle = 90;
    plate.run(animate(0.2, { angle: 12 }, ease.backOut));
    const lower = () => {
      plate.active = false;
    };
    this.plateTimer = Timer.callLater(BID_TIME, lower, this);
  }
}
