import { host, type TextStyle } from '../host';

export interface TextLine {
  text: string;
  width: number;
}

/** punctuation that must not begin a line */
export const CLINGS = '，。！？、：；”’」）…·,.!?:;)%';

/** what stays together in a line: Latin words, single Chinese characters */
export const TOKENS = /[A-Za-z0-9.,:;'%+-]+\s?|[\s\S]/gu;

/** Breaks a text into lines no wider than `maxWidth`; Chinese breaks anywhere, Latin words stay whole if they fit. */
export function breakLines(text: string, style: TextStyle, maxWidth: number): TextLine[] {
  const lines: TextLine[] = [];
  for (const paragraph of text.split('\n')) {
    let line = '';
    for (const token of paragraph.match(TOKENS) ?? []) {
      if (line && host.measureText(line + token.trimEnd(), style) > maxWidth && !CLINGS.includes(token)) {
        lines.push(lineOf(line, style));
        line = '';
      }
      if (line || token !== ' ') line += token;
      // a single word wider than the line breaks inside
      while (line.length > 1 && !CLINGS.includes(line.slice(-1)) && host.measureText(line, style) > maxWidth) {
        const fits = fittingPart(line, style, maxWidth);
        if (fits >= line.length) break;
        lines.push(lineOf(line.slice(0, fits), style));
        line = line.slice(fits);
      }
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
