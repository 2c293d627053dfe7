/** A stretch of text in one style, or a picture in the line. */
export interface Run {
  text: string;
  /** path of a picture; then `text` is empty */
  icon: string;
  /** 0xrrggbb, −1: the node's own */
  color: number;
  /** 0: the text's own */
  size: number;
  bold: boolean;
}

const TAG = /<(\/?)(color|size|b|img|br)(?:\s*=\s*["']?([^"'<>]*?)["']?)?\s*\/?>|<\/c?>/gi;

/**
 * Reads `<color=#rrggbb>…</color>`, `<size=30>…</size>`, `<b>…</b>`, `<img=2d/ui/coin>` and `<br/>`. `</>` and
 * `</c>` end the last style. Everything else in angle brackets is text.
 */
export function parseMarkup(text: string): Run[] {
  const runs: Run[] = [];
  const styles: { tag: string; color: number; size: number; bold: boolean }[] = [
    { tag: '', color: -1, size: 0, bold: false },
  ];
  const add = (part: string, icon = '') => {
    const { color, size, bold } = styles[styles.length - 1];
    if (part || icon) runs.push({ text: part, icon, color, size, bold });
  };
  let end = 0;
  for (const match of text.matchAll(TAG)) {
    add(text.slice(end, match.index));
    end = match.index + match[0].length;
    const tag = (match[2] ?? '').toLowerCase();
    const value = match[3] ?? '';
    if (tag === 'br') add('\n');
    else if (tag === 'img') add('', value.trim());
    else if (!tag || match[1]) closeStyle(styles, tag);
    else {
      const style = { ...styles[styles.length - 1], tag };
      if (tag === 'color') style.color = parseColor(value);
      else if (tag === 'size') style.size = Number(value) || 0;
      else style.bold = true;
      styles.push(style);
    }
  }
  add(text.slice(end));
  return runs;
}

function closeStyle(styles: { tag: string }[], tag: string): void {
  for (let i = styles.length - 1; i > 0; i--) {
    if (tag && styles[i].tag !== tag) continue;
    styles.splice(i);
    return;
  }
}

const NAMES: Record<string, number> = {
  white: 0xffffff,
  black: 0x000000,
  red: 0xff0000,
  green: 0x00ff00,
  blue: 0x0000ff,
  yellow: 0xffff00,
  gray: 0x808080,
};

/** "#rgb", "#rrggbb", "#rrggbbaa" or a plain name; −1 for anything else */
function parseColor(text: string): number {
  const digits = /^#?([0-9a-f]{3}|[0-9a-f]{6}|[0-9a-f]{8})$/i.exec(text.trim())?.[1];
  if (!digits) return Object.hasOwn(NAMES, text.trim()) ? NAMES[text.trim()] : -1;
  const full = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits.slice(0, 6);
  return Number.parseInt(full, 16);
}
