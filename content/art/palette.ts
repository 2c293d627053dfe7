/** The colours of the whole game. A coloured part that can be tapped has a darker lip. */
export const paper = '#fff7e6';
export const paper2 = '#fbe8c4';
export const paper3 = '#f0d3a0';
export const frame = '#e79b4a';
export const frameDark = '#a85f2a';
export const ink = '#5b3320';
export const ink2 = '#8f6846';
export const ink3 = '#bfa07c';
export const choc = '#4a2a1c';
export const gold = '#ffd54a';
export const pink = '#ff6d9a';
/** under shadows of interface parts */
export const night = '#2b140a';

export const accents = {
  orange: { fill: '#ff9430', lip: '#cf6512' },
  blue: { fill: '#2fabf0', lip: '#1779bd' },
  yellow: { fill: '#ffc62e', lip: '#d68c0a' },
  green: { fill: '#36c26b', lip: '#1d8f49' },
  purple: { fill: '#9a6ae6', lip: '#6b41b8' },
  red: { fill: '#f4524a', lip: '#bd2f2f' },
  pink: { fill: pink, lip: '#d23f70' },
  grey: { fill: '#d3c7b6', lip: '#a99b87' },
} as const;

export type Accent = keyof typeof accents;

/** border and fill of an item slot, by quality */
export const qualities = [
  ['#eccf9c', '#f8e3bb'],
  ['#8fd07a', '#d9f0cb'],
  ['#6fbdf0', '#cfe9fb'],
  ['#b08aec', '#e6d8fa'],
  ['#ffb52e', '#ffe3a6'],
] as const;
