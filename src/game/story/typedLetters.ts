import type { Label } from '../../engine';

/** a new line comes with its first letter */
const TYPED = /\n?./gu;

/** What a label says, letter by letter and in its lines: whoever types it out sees no word change its line. */
export function typedLetters({ lines }: Label): string[] {
  const text = lines.map((line) => line.text).join('\n');
  return text.match(TYPED) ?? [];
}
