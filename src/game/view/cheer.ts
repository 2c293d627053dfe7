/*
 * Builds its effects from engine actions that are started once and then run by themselves. The
 * letters are existing children that get animated, while paper bits and the counter are temporary
 * nodes that destroy themselves at the end of their sequence.
 */
import {
  animate,
  call,
  delay,
  ease,
  host,
  type Label,
  parallel,
  rotateBy,
  SceneNode,
  Sprite,
  sequence,
} from '../../engine';

/** How results are celebrated: large letters fall in, paper rains, numbers run up. */

const LETTER_GAP = 0.06;
const FALL = 0.16;

/** lets the letters of a BigWord fall in one after the other */
export function dropLetters(word: SceneNode): void {
  word.active = true;
  word.children.forEach((letter, i) => {
    // Hidden at once, or the letter would stand there during its delay. The fifth waits 0.24
    // seconds, lands at 0.40 and is at rest at 0.53.
    letter.opacity = 0;
    letter.scale = 2.2;
    letter.run(
      sequence(
        delay(i * LETTER_GAP),
        animate(FALL, { opacity: 255, scale: 1 }, ease.quadIn),
        animate(0.05, { scale: 0.96 }),
        animate(0.08, { scale: 1 }),
      ),
    );
  });
}

const PAPER = [0xffc62e, 0x2fabf0, 0x36c26b, 0xff6d9a, 0xf4524a, 0x9a6ae6];
const MOST_BITS = 40;

/** bits of coloured paper burst out of a point and fall */
export function throwPaper(parent: SceneNode, x = 0, y = 0, count = MOST_BITS): void {
  for (let i = 0; i < Math.min(count, MOST_BITS); i++) {
    const bit = new SceneNode('paper');
    bit.setSize(8 + (i % 3) * 2, 13);
    bit.color = PAPER[i % PAPER.length];
    bit.addComponent(Sprite, { frame: '2d/ui/_common/singleColor' });
    bit.setPosition(x, y);
    bit.angle = host.random() * 360;
    parent.addChild(bit, 10);
    const reach = 80 + host.random() * 240;
    const way = host.random() * Math.PI * 2;
    // The burst is flattened to 0.7 and lifted by 120: straight up with a reach of 200, the top is
    // 260 above the start, and the fall ends 40 below it.
    const top = { x: x + Math.cos(way) * reach, y: y + Math.sin(way) * reach * 0.7 + 120 };
    // The times have to agree: 0.4 up and 1.5 down make the 1.9 of the spin, and the fade fills
    // the last 0.5 of the fall.
    bit.run(
      parallel(
        rotateBy(1.9, (host.random() - 0.5) * 1400),
        sequence(
          animate(0.4, top, ease.quadOut),
          parallel(animate(1.5, { y: top.y - 300 }, ease.quadIn), sequence(delay(1), animate(0.5, { opacity: 0 }))),
          call(() => bit.destroy()),
        ),
      ),
    );
  }
}

/** runs a number up to its value */
export function countUp(label: Label, value: number, write = (amount: number) => String(amount), seconds = 0.6): void {
  const counter = new SceneNode('counter');
  label.node.addChild(counter);
  label.text = write(0);
  const steps = Math.ceil(seconds / 0.04);
  const show = (step: number) =>
    sequence(
      delay(0.04),
      call(() => {
        // Multiplying before dividing makes the last step land on a whole value exactly: 4321 in
        // 15 steps starts with 288 and ends with 4321.
        label.text = write(Math.round((value * step) / steps));
      }),
    );
  counter.run(
    sequence(
      ...Array.from({ length: steps }, (_, i) => show(i + 1)),
      call(() => counter.destroy()),
    ),
  );
}
