import { animate, call, delay, ease, Label, type SceneNode, Sprite, sequence } from '../../../../engine';
import '../../../../zbframework/component/SpriteEx';
import { showPart } from '../../parts';

const TAG = 7501;
const GOLD = 0xffd54a;
/** a ticket on its string swings like this, from one side to the other */
const SWING = [4, -3, 2, -1];
const LIFTED = { scale: 1.14, angle: 6 };
/** from below the lower edge to above the upper one */
const OUTSIDE = 900;

export interface TicketFace {
  picture: string;
  price: string;
  /** it costs a video */
  bAd: boolean;
  /** it always wins */
  bSure: boolean;
}

/** One of the nine tickets on the strings. Its node turns around the pegs. */
export class KioskTicket {
  private readonly rest: { x: number; y: number; angle: number };

  constructor(readonly node: SceneNode) {
    const { x, y, angle } = node;
    this.rest = { x, y, angle };
  }

  get returnRate(): SceneNode | null {
    return this.node.getChildByName('nodeEvilEye');
  }

  show({ picture, price, bAd, bSure }: TicketFace): void {
    const { node } = this;
    node.active = true;
    node.getChildByName('sprite')?.getComponent(Sprite)?.loadSpriteFrame(picture);
    showPart(node, 'btnNormal', !bAd);
    showPart(node, 'btnAd', bAd);
    const badge = node.find('btnAd/a10');
    if (badge) badge.active = bSure;
    const sum = node.getChildByName('labelPrice');
    const text = sum?.getComponent(Label);
    if (text) text.text = price;
    if (sum) sum.color = bAd ? 0xffffff : GOLD;
  }

  // ---- how it moves

  /** falls onto its string and swings out */
  hangUp(wait: number): void {
    const { x, y, angle } = this.rest;
    const { node } = this;
    node.stopActions(TAG);
    Object.assign(node, { x, y: y + 60, angle: angle + 10, scale: 1, opacity: 0 });
    const swings = SWING.map((by, i) => animate(0.12 + i * 0.03, { angle: angle + by }, ease.sineInOut));
    node.run(
      sequence(
        delay(wait),
        animate(0.16, { y, opacity: 255, angle: angle - 4 }, ease.quadIn),
        ...swings,
        animate(0.12, { angle }, ease.sineInOut),
      ),
      TAG,
    );
  }

  /** the pegs let go; what comes next hangs up in its place */
  fallDown(wait: number, next: () => void): void {
    const { node } = this;
    node.stopActions(TAG);
    const fall = { y: node.y - OUTSIDE, angle: node.angle + (this.rest.x >= 0 ? -50 : 50) };
    node.run(sequence(delay(wait), animate(0.35, fall, ease.quadIn), call(next)), TAG);
  }

  /** under the finger it comes nearer, with light behind it */
  lift(): void {
    this.node.z = 1;
    this.move(LIFTED, 170);
  }

  settle(): void {
    this.node.z = 0;
    this.move({ scale: 1, angle: this.rest.angle }, 0);
  }

  private move(to: { scale: number; angle: number }, light: number): void {
    const { node } = this;
    node.stopActions(TAG);
    node.x = this.rest.x;
    node.y = this.rest.y;
    node.opacity = 255;
    node.run(animate(0.12, to, ease.backOut), TAG);
    const rays = node.getChildByName('rays');
    rays?.stopActions(TAG);
    rays?.run(animate(0.12, { opacity: light }), TAG);
  }
}
