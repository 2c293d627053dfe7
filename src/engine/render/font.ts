import type { TextStyle } from '../host';

/** The game's own font first, then what phones and desktops bring along for Chinese. */
export const FONT_FAMILY = "Game, 'Noto Sans CJK SC', 'Noto Sans SC', 'PingFang SC', 'Microsoft YaHei', sans-serif";

export function fontOf(size: number, bold: boolean): string {
  return `${bold ? 700 : 400} ${size}px ${FONT_FAMILY}`;
}

const SAMPLE = 100;
const advances = [new Map<string, number>(), new Map<string, number>()];
/** one for each weight, so that no font has to be named again */
const rulers: (CanvasRenderingContext2D | null)[] = [null, null];

/** Chinese characters fill one square each: there is no need to measure them. */
export function isSquare(char: string): boolean {
  const code = char.charCodeAt(0);
  return code >= 0x4e00 && code <= 0x9fff;
}

/** width of one character in ems */
export function advanceOf(char: string, bold: boolean): number {
  if (isSquare(char)) return 1;
  const weight = bold ? 1 : 0;
  const known = advances[weight];
  let advance = known.get(char);
  if (advance === undefined) {
    let ruler = rulers[weight];
    if (!ruler) {
      ruler = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D;
      ruler.font = fontOf(SAMPLE, bold);
      rulers[weight] = ruler;
    }
    advance = ruler.measureText(char).width / SAMPLE;
    known.set(char, advance);
  }
  return advance;
}

/** Width of a text as it is drawn: the sum of its characters, so that laying out long texts costs next to nothing. */
export function measureText(text: string, style: TextStyle): number {
  let ems = 0;
  let count = 0;
  for (const char of text) {
    ems += advanceOf(char, style.bold);
    count++;
  }
  return ems * style.fontSize + count * style.spacing;
}

/** after a font has arrived */
export function forgetWidths(): void {
  for (const known of advances) known.clear();
  rulers.fill(null);
}
