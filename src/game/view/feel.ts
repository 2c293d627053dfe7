import { animate, call, delay, ease, type Label, moveBy, type SceneNode, sequence } from '../../engine';
import { actionFloat } from '../../zbframework/utils/ActionFloat';
import { restingScale } from '../../zbframework/utils/restingScale';

/** Small movements with which screens answer the finger. */

const SHAKE_TAG = 7401;
const PULSE_TAG = 7402;
const COUNT_TAG = 7403;

/** to and fro: no! */
export function shakeNo(node: SceneNode, reach = 6): void {
  if (node.stage && node._actions.some(({ tag }) => tag === SHAKE_TAG)) return;
  const step = (dx: number) => moveBy(0.05, dx, 0);
  node.run(sequence(step(reach), step(-2 * reach), step(2 * reach), step(-2 * reach), step(reach)), SHAKE_TAG);
}

/** grows for a moment */
export function pulse(node: SceneNode, factor = 1.12, seconds = 0.25): void {
  const { x, y } = restingScale(node);
  node.stopActions(PULSE_TAG);
  node.run(
    sequence(
      animate(seconds * 0.4, { scaleX: x * factor, scaleY: y * factor }, ease.quadOut),
      animate(seconds * 0.6, { scaleX: x, scaleY: y }, ease.sineInOut),
    ),
    PULSE_TAG,
  );
}

/** falls onto the paper like a stamp */
export function stampDown(node: SceneNode, seconds = 0.18, from = 3, landed?: () => void): void {
  const { x, y } = restingScale(node);
  node.active = true;
  node.scaleX = x * from;
  node.scaleY = y * from;
  node.opacity = 0;
  node.run(
    sequence(
      animate(seconds, { scaleX: x, scaleY: y, opacity: 255 }, ease.quadIn),
      call(() => landed?.()),
    ),
  );
}

/** a sum rises beside the purse and is gone */
export function riseAway(label: Label, text: string, height = 40): void {
  const { node } = label;
  label.text = text;
  node.stopActions();
  const { y } = startOf(node);
  node.active = true;
  node.y = y;
  node.opacity = 255;
  node.run(
    sequence(
      animate(0.3, { y: y + height * 0.4 }, ease.backOut),
      delay(0.3),
      animate(0.4, { y: y + height, opacity: 0 }),
      call(() => {
        node.active = false;
      }),
    ),
  );
}

const starts = new WeakMap<SceneNode, { y: number }>();

function startOf(node: SceneNode): { y: number } {
  let start = starts.get(node);
  if (!start) {
    start = { y: node.y };
    starts.set(node, start);
  }
  return start;
}

/** Lets a number run to another one; a new run takes the place of the old. */
export function runNumber(
  node: SceneNode,
  from: number,
  to: number,
  seconds: number,
  show: (value: number) => void,
  done?: () => void,
): void {
  node.stopActions(COUNT_TAG);
  node.run(
    sequence(
      actionFloat(seconds, from, to, show),
      call(() => done?.()),
    ),
    COUNT_TAG,
  );
}
