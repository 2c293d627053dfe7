import { animate, call, delay, ease, Label, SceneNode, sequence } from '../../../../engine';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';

/** seconds from the first letter to the landing */
export const FLIGHT = 28 / 30;
const POP_GAP = 0.05;
const SHOOT = 0.3;
const LARGEST = 88;
const FEW = 4;
/** between the last letter and the edge of the screen */
const MARGIN = 16;

export interface Throw {
  from: { x: number; y: number };
  to: { x: number; y: number };
  outline: number;
}

/** The blow of a duel: the letters of an answer pop up, hang there, shoot off together and are gone as they land. */
export function throwWords(parent: SceneNode, text: string, { from, to, outline }: Throw): void {
  const letters = [...text.replace(/[，。！？…]/g, '')].slice(0, 7);
  const smallest = letters.length > FEW ? 28 : 42;
  const way = Math.sign(to.x - from.x);
  const sizes = letters.map((_, i) => smallest + ((LARGEST - smallest) * (i + 1)) / letters.length);
  const room = mgrDirector.fullWidth / 2 - way * from.x - MARGIN;
  const fit = Math.min(1, room / sizes.reduce((sum, size) => sum + size, 0));
  let x = from.x;
  letters.forEach((letter, i) => {
    const fontSize = sizes[i] * fit;
    const node = new SceneNode('letter');
    const look = { color: 0xfff7d0, outline, outlineWidth: fontSize * 0.24, lineHeight: fontSize * 1.3 };
    // read from left to right, whichever way they fly
    const text = way > 0 ? letter : letters[letters.length - 1 - i];
    node.addComponent(Label, { text, fontSize, bold: true, overflow: 'none', ...look });
    x += way * fontSize * 0.5;
    node.setPosition(x, from.y + (i % 2 ? 8 : -8));
    x += way * fontSize * 0.5;
    node.scale = 0;
    parent.addChild(node);
    const pop = i * POP_GAP;
    const hang = FLIGHT - SHOOT - pop - 0.15;
    node.run(
      sequence(
        delay(pop),
        animate(0.15, { scale: 1 }, ease.backOut),
        animate(hang / 2, { angle: 6 }),
        animate(hang / 2, { angle: -6 }),
        animate(SHOOT, { x: to.x, y: to.y, angle: 0 }, (share) => share ** 3),
        call(() => node.destroy()),
      ),
    );
  });
}
