import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

/** Small pieces of SVG text, from which all pictures of the game are drawn. */

interface IconSet {
  icons: Record<string, { body: string }>;
}

const { icons } = JSON.parse(
  readFileSync(createRequire(import.meta.url).resolve('@iconify-json/fluent-emoji-flat/icons.json'), 'utf8'),
) as IconSet;

/** fill colour of the icon → colour in its place */
export type Recolour = Record<string, string>;

export function rect(x: number, y: number, width: number, height: number, r: number, fill: string, more = ''): string {
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}"${r ? ` rx="${r}"` : ''} fill="${fill}" ${more}/>`;
}

export function circle(x: number, y: number, r: number, fill: string, more = ''): string {
  return `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;
}

export function ellipse(x: number, y: number, rx: number, ry: number, fill: string, more = ''): string {
  return `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`;
}

export function path(d: string, fill: string, more = ''): string {
  return `<path d="${d}" fill="${fill}" ${more}/>`;
}

/** a line with round ends */
export function stroke(d: string, colour: string, width: number, more = ''): string {
  return `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
}

/** moves what is inside; `scale` below 0 mirrors it */
export function group(x: number, y: number, inner: string, scale = 1, angle = 0, more = ''): string {
  const turn = angle ? ` rotate(${angle})` : '';
  const size = scale === 1 ? '' : ` scale(${scale} ${Math.abs(scale)})`;
  return `<g transform="translate(${x} ${y})${turn}${size}" ${more}>${inner}</g>`;
}

/** 0, 1, 2 …, for drawings that repeat a part */
export const range = (count: number) => Array.from({ length: count }, (_, i) => i);

/** numbers that look drawn by chance and are the same in every build */
export function chance(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 1103515245 + 12345) & 0x7fffffff;
    return state / 0x7fffffff;
  };
}

/** below 1 darkens a colour, above 1 lightens it */
export function shade(colour: string, factor: number): string {
  const hex = colour.length === 4 ? [...colour.slice(1)].map((c) => c + c).join('') : colour.slice(1, 7);
  const parts = [0, 2, 4].map((at) => {
    const value = Number.parseInt(hex.slice(at, at + 2), 16);
    const shaded = factor <= 1 ? value * factor : 255 - (255 - value) * (2 - factor);
    return Math.max(0, Math.min(255, Math.round(shaded)))
      .toString(16)
      .padStart(2, '0');
  });
  return `#${parts.join('')}`;
}

export function hasIcon(name: string): boolean {
  return Object.hasOwn(icons, name);
}

/** an icon of the set with its upper left corner at x, y */
export function icon(name: string, x: number, y: number, size: number, recolour?: Recolour, angle = 0): string {
  if (!hasIcon(name)) throw new Error(`there is no icon "${name}"`);
  let { body } = icons[name];
  if (recolour)
    body = body.replace(/#[0-9a-f]{6}\b|#[0-9a-f]{3}\b/gi, (colour) => recolour[colour.toLowerCase()] ?? colour);
  const turn = angle ? ` rotate(${angle} ${size / 2} ${size / 2})` : '';
  return `<g transform="translate(${x} ${y})${turn} scale(${size / 32})">${body}</g>`;
}

/** the shapes of an icon one by one, in its own 32 × 32 units, for drawings that take it apart */
export function iconPaths(name: string): { fill: string; svg: string }[] {
  if (!hasIcon(name)) throw new Error(`there is no icon "${name}"`);
  return [...icons[name].body.matchAll(/<path fill="([^"]+)"[^>]*\/>/g)].map(([svg, fill]) => ({ fill, svg }));
}
