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

/** Breaks a text into lines no wider than `maxWidth`; Chinese breaks anywhere, Latin words stay whole if they fit. */
export function breakLines(text: string, style: TextStyle, maxWidth: number): TextLine[] {
  const lines: TextLine[] = [];
  for (const paragraph of text.split('\n')) {
    let line = '';
    let width = 0;
    for (let token of paragraph.match(TOKENS) ?? []) {
      let tokenWidth = host.measureText(token, style);
      if (line && width + tokenWidth > maxWidth && width + leastWidth(token, style) > maxWidth) {
        lines.push(lineOf(line, style));
        line = '';
        width = 0;
        if (token === ' ') continue;
      }
      // a single word wider than the line breaks inside
      while (!line && token.length > 1 && tokenWidth > maxWidth && leastWidth(token, style) > maxWidth) {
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
