import { host, type TextStyle } from '../host';

export interface TextLine {
  text: string;
  width: number;
}

/**
 * What stays together in a line: Latin words, single Chinese characters, each with the brackets that open before it
 * and the marks that follow it.
 */
export const TOKENS = /[“‘「『（《【]*(?:[A-Za-z0-9.,:;'%+-]+[^\S\n]?|[^\n])[，。！？、：；”’」』）》】…·!?)]*|\n/gu;

/**
 * What may stand beyond the end of a line: a space or one mark, or marks alone, that would begin the next one. Dots
 * fill their whole width, so that the last would be cut off where the text's frame ends.
 */
const HANGING = /^[，。！？、：；”’」』）》】…·,.!?:;)%]+$|[\s，。！？、：；”’」』）》】,.!?:;)%]$/u;

/** the room that a token has to have at the end of a line */
export function leastWidth(token: string, style: TextStyle): number {
  return host.measureText(token.replace(HANGING, ''), style);
}

/**
 * Breaks a text into lines no wider than `maxWidth`; Chinese breaks anywhere, Latin words stay whole if they fit. Where
 * there is no room beside the lines no mark hangs over their end.
 */
export function breakLines(text: string, style: TextStyle, maxWidth: number, hanging = true): TextLine[] {
  const roomFor = hanging ? leastWidth : host.measureText;
  const lines: TextLine[] = [];
  for (const paragraph of text.split('\n')) {
    let line = '';
    let width = 0;
    for (let token of paragraph.match(TOKENS) ?? []) {
      let tokenWidth = host.measureText(token, style);
      if (line && width + tokenWidth > maxWidth && width + roomFor(token, style) > maxWidth) {
        lines.push(lineOf(line, style));
        line = '';
        width = 0;
        if (token === ' ') continue;
      }
      // a single word wider than the line breaks inside
      while (!line && token.length > 1 && tokenWidth > maxWidth && roomFor(token, style) > maxWidth) {
        const fits = fittingPart(token, style, maxWidth);
        lines.push(lineOf(token.slice(0, fits), style));
        token = token.slice(fits);
        tokenWidth = host.measureText(token, style);
      }
      line += token;
      width += tokenWidth;
    }
    lines.push(lineOf(line, style));
  }
  return lines;
}

/** what it costs to break a line of one character after a word that no mark follows, and inside a word */
const AFTER_WORD = 1.2;
const IN_WORD = 2;
const ENDS_WELL = /[，。！？、：；”’」』）》】…,.!?:;)\s]$/u;

/**
 * As many lines as `breakLines` makes, but of like length: the last is never a lonely character. Where it costs little
 * a line ends with a mark.
 */
export function balanceLines(text: string, style: TextStyle, maxWidth: number): TextLine[] {
  return text.split('\n').flatMap((paragraph) => {
    const lines = breakLines(paragraph, style, maxWidth);
    return (lines.length > 1 && balance(paragraph, lines.length, style, maxWidth)) || lines;
  });
}

let words: Intl.Segmenter | null = null;

/** A browser takes its time over the first text that it divides into words: better before anybody is playing. */
export function learnWords(): void {
  wordEnds('河畔');
}

/** where the words of a text end; older browsers can't tell */
function wordEnds(text: string): Set<number> | null {
  if (!Intl.Segmenter) return null;
  words ??= new Intl.Segmenter('zh', { granularity: 'word' });
  return new Set([...words.segment(text)].map(({ index, segment }) => index + segment.length));
}

interface Arrangement {
  cost: number;
  /** the first token of each line */
  starts: number[];
}

/** the best way to fill a number of lines; null when a word has to break inside */
function balance(paragraph: string, count: number, style: TextStyle, maxWidth: number): TextLine[] | null {
  const tokens = paragraph.match(TOKENS) ?? [];
  const widths = tokens.map((token) => host.measureText(token, style));
  const least = tokens.map((token) => leastWidth(token, style));
  const ends = wordEnds(paragraph);
  let length = 0;
  /** of a break after each token */
  const prices = tokens.map((token) => {
    length += token.length;
    if (length === paragraph.length || ENDS_WELL.test(token)) return 0;
    return ((!ends || ends.has(length) ? AFTER_WORD : IN_WORD) * maxWidth) / style.fontSize;
  });
  // best[i]: the tokens from i on, in as many lines as have been tried
  let best: (Arrangement | null)[] = [...tokens.map(() => null), { cost: 0, starts: [] }];
  for (let line = 0; line < count; line++) {
    const rest = best;
    best = rest.map((_, from) => {
      let found: Arrangement | null = null;
      let width = 0;
      for (let to = from; to < tokens.length && width + least[to] <= maxWidth; to++) {
        width += widths[to];
        const next = rest[to + 1];
        if (!next) continue;
        const ragged = ((maxWidth - width) / style.fontSize) ** 2;
        const cost = ragged + prices[to] + next.cost;
        if (!found || cost < found.cost) found = { cost, starts: [from, ...next.starts] };
      }
      return found;
    });
  }
  const starts = best[0]?.starts;
  return (
    starts?.map((from, i) => {
      const line = tokens.slice(from, starts[i + 1]).join('');
      return lineOf(i + 1 < starts.length ? line.trimEnd() : line, style);
    }) ?? null
  );
}

export function plainLines(text: string, style: TextStyle): TextLine[] {
  return text.split('\n').map((line) => lineOf(line, style));
}

/** the text cut to the width, with "…" where something is missing */
export function ellipsis(text: string, style: TextStyle, maxWidth: number): string {
  if (host.measureText(text, style) <= maxWidth) return text;
  const room = maxWidth - host.measureText('…', style);
  return `${text.slice(0, fittingPart(text, style, room))}…`;
}

function lineOf(text: string, style: TextStyle): TextLine {
  return { text, width: host.measureText(text, style) };
}

function fittingPart(text: string, style: TextStyle, maxWidth: number): number {
  let low = 1;
  let high = text.length;
  while (low < high) {
    const middle = Math.ceil((low + high) / 2);
    if (host.measureText(text.slice(0, middle), style) <= maxWidth) low = middle;
    else high = middle - 1;
  }
  return low;
}
