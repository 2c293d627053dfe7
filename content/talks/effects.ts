import { type PersonName, personNamed, type ResidentName } from '../cast';
import { memoryId } from '../quests/love';
import type { PathPointId } from '../schema';

/**
 * What an action, a message or a reply does. The game knows it by its code and does it in
 * src/game/game/optionEffects.ts; coins, minutes and conditions stand beside it.
 */
export interface Effect {
  type: number;
  param: (string | number)[][];
}

const effect = (type: number, ...param: Effect['param']): Effect => ({ type, param });
const idOf = (person: PersonName) => personNamed(person).id;

/** nothing but to take the coins and minutes beside it, or to wait for its condition */
export const nothing = () => effect(1);
/** stays until this hour of the day */
export const staysUntil = (hour: number) => effect(1, [hour]);

// stories and tasks
/** goes on with another story of the same talk, or with "tag.name" */
export const tells = (story: string) => effect(97, [`story:${story}`]);
/** the same, for coins */
export const tellsForCoins = (story: string) => effect(35, [`story:${story}`]);
/** goes on with one of them, by chance */
export const tellsOneOf = (stories: string[]) =>
  effect(
    139,
    stories.map((story) => `story:${story}`),
  );
/** begins a chain of tasks, by the id of the chain */
export const begins = (chain: number) => effect(187, [chain]);
/** plays a cut-scene of quests/scenes.ts, after which it may have become late */
export const plays = (scene: number, hour?: number) => effect(325, [scene], ...(hour ? [[hour]] : []));
/** shows a text of quests/thoughts.ts on a black screen */
export const darkens = (text: number) => effect(311, [text]);
/** shows something from long ago, of quests/memories.ts */
export const recalls = (memory: number) => effect(321, [memory]);

/** the story of the same talk that an effect goes on with, and the cut-scene that it plays, if any */
export const toldBy = ({ type, param }: Effect): string =>
  type === tells('').type ? String(param[0][0]).slice('story:'.length) : '';
export const sceneOf = (does?: Effect): number => (does?.type === plays(0).type ? Number(does.param[0][0]) : 0);
/** the group that an effect lets the player into, if any */
export const groupOf = ({ type, param }: Effect): number => (type === joins(0).type ? Number(param[0][0]) : 0);

// things, by their id in item_template_db.ts
/** the player gets some */
export const gets = (item: number, amount = 1) => effect(18, [item, -amount]);
/** the player hands some over */
export const gives = (item: number, amount = 1) => effect(18, [item, amount]);
/** the player gets the second for the first */
export const swaps = (given: number, got: number) => effect(18, [given, 1], [got, -1]);
/** the player gets a worn one, which holds for so many goes */
export const borrows = (item: number, goes: number) => effect(207, [item, 1, goes]);
/** one lies on the ground there from now on */
export const drops = (item: number, place: PathPointId) => effect(99, [item], [place]);
/** the player eats or drinks on the spot */
export const consumes = () => effect(0);
/** the player feels it for a while: a row of buff_db.ts */
export const feels = (buff: number) => effect(331, [buff]);

// people
/** shows the person's card */
export const introduces = (person: PersonName) => effect(301, [idOf(person)]);
/** the person can be written to from now on */
export const befriends = (person: PersonName) => effect(305, [idOf(person)]);
/** the player reads along in a group of phone/chats.ts */
export const joins = (group: number) => effect(306, [group]);
/** opens a word fight of quarrel_db.ts */
export const quarrels = (stage: number) => effect(309, [stage]);

// the four whom one can fall in love with
/** brings her to the next stage */
export const comesCloser = (lover: ResidentName, stage: number) => effect(310, [idOf(lover), stage]);
/** keeps her nth memory in the love book */
export const keeps = (lover: PersonName, nth: number) => effect(318, [memoryId(idOf(lover), nth)]);
/** goes for a walk with her */
export const walksWith = (lover: ResidentName) => effect(326, [idOf(lover)]);
/** opens the bag, to choose a gift for her */
export const presents = (lover: ResidentName) => effect(327, [idOf(lover)]);
/** she hides somewhere in the city … */
export const hides = (lover: ResidentName) => effect(313, [idOf(lover)]);
/** … and has been found */
export const finds = () => effect(314);
/** a chance meeting with her ends */
export const parts = (lover: ResidentName) => effect(330, [idOf(lover)]);

// work, games and ways
/** carries loads: that counts as today's work */
export const hauls = () => effect(39);
/** pays a bill at the doctor's */
export const paysDoctor = (coins: number) => effect(304, [coins]);
/** plays chess against somebody */
export const playsChess = (person: ResidentName) => effect(212, [idOf(person)]);
/** chooses a stop on the map and rides there */
export const rides = () => effect(9);
/** rides for nothing, for so many days */
export const ridesFreely = (days: number) => effect(10, [days]);
/** goes through a door of content/city/doors.ts */
export const enters = (door: number) => effect(307, [door]);
/** asks whether the day may end */
export const endsDay = () => effect(320);

const SCREENS = {
  supermarket: 322,
  /** the supermarket buys back */
  returns: 323,
  /** somebody buys what lay in the street */
  finds: 332,
  tickets: 317,
  stones: 319,
  auction: 315,
  parcelCheck: 308,
  choir: 312,
  fiveInARow: 333,
  /** endgames in the pavilion */
  chessForTea: 4,
  chessForHonour: 16,
};
/** opens a screen */
export const opens = (screen: keyof typeof SCREENS) => effect(SCREENS[screen]);
/** opens a fish stall of sea_food_market.ts */
export const sellsFish = (stall: number) => effect(88, [stall]);

const QUIET = [nothing(), gets(0), keeps('苏晚晴', 1)].map(({ type }) => type);
/** nothing opens and nobody speaks: the talk may take its time */
export const isQuiet = ({ type }: Effect): boolean => QUIET.includes(type);
