import type { TextStyle } from '../host';

/** The game's own font first, then what phones and desktops bring along for Chinese. */
export const FONT_FAMILY = "Game, 'Noto Sans CJK SC', 'Noto Sans SC', 'PingFang SC', 'Microsoft YaHei', sans-serif";

export function fontOf(size: number, bold: boolean): string {
  return `${bold ? 700 : 400} ${size}px ${FONT_FAMILY}`;
}

const SAMPLE = 100;
const advances = [new Map<string, number>(), new Map<string, number>()];
let context: CanvasRenderingContext2D | null = null;

/** width of one character in ems */
export function advanceOf(char: string, bold: boolean): number {
  const known = advances[bold ? 1 : 0];
  let advance = known.get(char);
  if (advance === undefined) {
    context ??= document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D;
    context.font = fontOf(SAMPLE, bold);
    advance = context.measureText(char).width / SAMPLE;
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
}
