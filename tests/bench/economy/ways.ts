/** How people spend their days, as far as money is concerned. */
export interface Way {
  /** steps of somebody's task in a day */
  helps: number;
  /** shifts at the scanner in a day, as far as there are so many */
  shifts: number;
  hauls: boolean;
  /** for what is left of the day */
  fishes: boolean;
  /** goes from one thing straight to the next */
  busy: boolean;
  tickets: number;
  stones: number;
  auction: boolean;
  eye: boolean;
  videos: boolean;
  /** the share of days on which luck is tried */
  often: number;
  /** the share of what the next debt doesn't need that goes in a day for what nobody needs */
  pleasure: number;
}

const idle: Way = {
  helps: 0,
  shifts: 0,
  hauls: false,
  fishes: false,
  busy: false,
  tickets: 0,
  stones: 0,
  auction: false,
  eye: false,
  videos: false,
  often: 1,
  pleasure: 0.05,
};
const some: Way = { ...idle, helps: 2, shifts: 3, hauls: true, fishes: true };
/** leaves room for a game in the day */
const player: Way = { ...some, helps: 1, shifts: 2 };

export const WAYS = {
  idle,
  some,
  story: { ...some, helps: 4, shifts: 1 },
  parcels: { ...idle, helps: 1, shifts: 99, hauls: true, busy: true },
  angler: { ...idle, helps: 1, fishes: true, busy: true },
  gambler: { ...player, tickets: 8, stones: 3, auction: true, videos: true },
  seer: { ...player, tickets: 2, stones: 1, auction: true, eye: true },
  videos: { ...some, videos: true },
  trader: { ...player, auction: true },
  mix: { ...player, tickets: 2, stones: 1, auction: true, eye: true, videos: true, often: 0.5 },
  keen: { ...some, shifts: 99, busy: true, eye: true, videos: true, auction: true },
  best: { ...some, shifts: 99, busy: true, eye: true, videos: true, auction: true, pleasure: 0 },
} satisfies Record<string, Way>;
export type WayName = keyof typeof WAYS;

/** How long one plays between two midnights, and how many days of the city pass meanwhile. */
export interface Sitting {
  name: string;
  minutes: number;
  days: number;
}
export const SITTINGS: Sitting[] = [
  { name: '20 minutes a day', minutes: 22, days: 1 },
  { name: 'two hours a day', minutes: 120, days: 5.5 },
];
