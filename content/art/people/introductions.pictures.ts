import { LOVERS, PEOPLE } from '../../cast';
import { group, rect } from '../draw';
import { lettering } from '../lettering';
import { picturesIn } from '../Picture';
import { choc } from '../palette';

/** Name and stamp of everybody, for the card with which they are introduced. */

function nameOf(name: string, tone: string): string {
  const letters = (dy: number, fill: string, outline: string, outlineWidth: number) =>
    [...name]
      .map((letter, i) => {
        const x = 155 + (i - (name.length - 1) / 2) * 96;
        const y = 62 + [4, -5, 4][i % 3] + dy;
        const style = { size: 88, fill, align: 'center', outline, outlineWidth } as const;
        return group(x, y, lettering(letter, 0, 0, style), 1, [-6, 0, 6][i % 3]);
      })
      .join('');
  return letters(7, '#3a1c10', '#3a1c10', 22) + letters(0, '#fff', tone, 18);
}

/** what fits between the frames of a stamp */
const STAMP_TEXT = 132;
const stampOf = (text: string) =>
  rect(4, 4, 152, 52, 12, '#fff7e6', 'stroke="#e2452f" stroke-width="5"') +
  rect(11, 11, 138, 38, 7, 'none', 'stroke="#e2452f" stroke-width="2"') +
  lettering(text, 80, 30, { size: Math.min(27, STAMP_TEXT / text.length), fill: '#e2452f', align: 'center' });

/** the four come with the love book, the others only when they are introduced */
export default PEOPLE.flatMap((person) => {
  const { name, spineId, stamp, tone = choc } = person;
  const draw = picturesIn('2d/love', LOVERS.includes(person) ? 'love' : 'introductions', 1.5);
  return [draw(`name/${spineId}`, 310, 130, nameOf(name, tone)), draw(`stamp/${spineId}`, 160, 60, stampOf(stamp))];
});
