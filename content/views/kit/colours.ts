/*
 * Turns the palette's colour strings into numbers once, when the module loads, and looks up the
 * accents' two shades on request.
 */
import * as palette from '../../art/palette';

/**
 * Drops the leading sign and reads the rest as hexadecimal: "#22100a" gives 0x22100a. Short forms
 * do not work, as "#fff" would give 0x000fff.
 */
const number = (colour: string) => Number.parseInt(colour.slice(1), 16);

/** The palette as nodes and labels take it. */
export const paper = number(palette.paper);
export const paper2 = number(palette.paper2);
export const paper3 = number(palette.paper3);
export const frame = number(palette.frame);
export const frameDark = number(palette.frameDark);
export const ink = number(palette.ink);
export const ink2 = number(palette.ink2);
export const ink3 = number(palette.ink3);
export const choc = number(palette.choc);
export const gold = number(palette.gold);
export const pink = number(palette.pink);
/**
 * This and `dim` are set here and do not follow the palette.
 */
export const white = 0xffffff;
export const dim = 0x22100a;

export type Accent = palette.Accent;

export const fill = (accent: Accent) => number(palette.accents[accent].fill);
export const lip = (accent: Accent) => number(palette.accents[accent].lip);
