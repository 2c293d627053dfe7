import type { RoomArea } from '../city/roomPlan';
import type { AdEventId, Condition } from '../schema';
import { type Effect, gets, gives, nothing, tells } from './effects';

/** What the people of the city say and offer. One file each; `compile` turns them into rows of the tables. */
export interface Talk {
  /** number of the talk: that of the person, or from 30 on for things; rows take their ids from it */
  id: number;
  /** name of the placement on the map */
  tag: string;
  /** only tells stories; nothing of it stands on the map */
  unseen?: boolean;
  /** people stand where the cast says */
  stands?: Stand;
  /** shown over the head, or over the door */
  title: string;
  /** who speaks where a line names nobody; the person of that id when left out */
  speaker?: string;
  /** a thing that speaks: its name, an icon for its portrait and the colour behind */
  face?: Face;
  /** when it can be seen at all */
  visible?: Condition;
  /** how near one must come, and where the title hangs */
  reach?: [x: number, y: number];
  height?: number;
  category?: string;
  /** who has lost their voice has neither remarks nor news until then */
  speaks?: Condition;
  /** mumbled when somebody passes */
  remarks?: Remark[];
  /** what is mumbled instead while there is one thing that everybody thinks of */
  topic?: { otherwise: Condition; remarks: Remark[] };
  /** what one can do here; stories and meetings name them */
  actions?: Record<string, Action>;
  /** small talks that come up one by one and are gone once heard */
  news?: News[];
  /** what they would like to have, and give something for */
  wishes?: Wish[];
  /** hours until which one can stay here */
  waits?: Wait[];
  /** what they do instead of greeting in the same way twice a day */
  nod?: string;
  /** greetings with what is offered after them; one without `when` comes when no other fits */
  meetings?: Meeting[];
  /** talks that actions, tasks and gifts start by "tag.name" or, here, by name */
  stories?: Record<string, Beat[]>;
}

export interface Stand {
  /** measured from the upper left corner of this room, else of the plan */
  room?: RoomArea;
  /** one place, or several of the same kind */
  at: [x: number, y: number][];
  /** of what can be tapped, upwards from there */
  size: [width: number, height: number];
  /** a figure that waits there */
  skeleton?: string;
}

export interface Face {
  name: string;
  icon: string;
  card: string;
}

/** What one of the people says; who that is stands in the cast. */
export type PersonTalk = Omit<Talk, 'id' | 'tag' | 'title'>;

export type Remark = string | [when: Condition, say: string];

export interface Action {
  text?: string;
  /** one of effects.ts */
  does: Effect;
  coin?: number;
  minutes?: number;
  advert?: AdEventId;
  when?: Condition;
  /** offered until it has been chosen, as a joke must not come back tomorrow: its own number, see heard.ts */
  once?: number;
  /** not again before tomorrow */
  daily?: true;
  /** a task goes on with it */
  task?: true;
  /** something to talk about, which leaves room for business */
  topic?: true;
}

/** Something to talk about: from when on, how the player asks, and what follows. */
export interface News {
  /** of the person: saved games remember by it what has been heard, see heard.ts */
  number: number;
  when: Condition;
  title: string;
  beats: Beat[];
}

/** Mumbled until the player brings it. */
export interface Wish {
  /** as that of news */
  number: number;
  item: number;
  /** what the player gets for it */
  gives: number;
  mumbles?: string;
  /** how the player offers it */
  title: string;
  /** what is said then, what the player answers on handing it over, and the thanks */
  beats: [seen: Beat, button: string, thanks: Beat];
}

/** How the player offers to wait together, what happens meanwhile, and the words with which it ends. */
export type Waiting = [title: string, happens: string, words: string];

/** Offered before the hour comes; whoever takes it up finds that it has come. */
export interface Wait {
  when: Condition;
  hour: number;
  waiting: Waiting;
}

export interface Meeting {
  when?: Condition;
  beats: Beat[];
  /** said instead of them for the rest of the day */
  again?: Beat[];
  offers: string[];
  /** there is no time for news */
  brief?: true;
}

/** One moment of a story. The next of the list follows it. */
export interface Beat {
  /** the person of the talk when left out */
  by?: string | number;
  say?: string;
  /** what happens besides, in parentheses */
  tell?: string;
  answers?: Answer[];
  /** how much more the person likes the player */
  likes?: number;
  sound?: number;
  /** whatever is answered, the list goes on afterwards */
  goesOn?: boolean;
  /** the story ends here although more beats follow */
  ends?: boolean;
  /** by this name a task asks whether the talk has come to this beat */
  mark?: string;
}

export interface Answer {
  /** on the button */
  title: string;
  /** what the player says; the title when left out */
  say?: string;
  /** an effect that follows, or an action of the talk by its name */
  does?: Effect | string;
  /** what comes then; left out: the next beat of the list */
  next?: Beat[];
}

export const say = (text: string, more: Partial<Beat> = {}): Beat => ({ say: text, ...more });
export const tell = (text: string, more: Partial<Beat> = {}): Beat => ({ tell: text, ...more });
export const ask = (text: string, ...answers: Answer[]): Beat => ({ say: text, answers });
/** a question in the middle of a talk */
export const chat = (text: string, ...answers: Answer[]): Beat => ({ say: text, answers, goesOn: true });
/** what somebody else says, also in reply to answers */
export const from = (by: number | string, ...beats: Beat[]): Beat[] =>
  beats.map(({ answers, ...beat }) => ({
    by,
    ...beat,
    ...(answers && { answers: answers.map((one) => (one.next ? { ...one, next: from(by, ...one.next) } : one)) }),
  }));
export const answer = (title: string, text: string, ...next: Beat[]): Answer =>
  next.length ? { title, say: text, next } : { title, say: text };
/** an answer that does something */
export const act = (title: string, text: string, does: Effect | string, ...next: Beat[]): Answer => ({
  ...answer(title, text, ...next),
  does,
});

/** the player buys it */
export const sale = (item: number, coin: number, more: Partial<Action> = {}): Action => ({
  does: gets(item),
  coin,
  ...more,
});
/** the player gives it away, if they have it */
export const giving = (item: number): Action => ({
  does: gives(item),
  when: `GETITEMAMOUNT(${item})>0`,
});

/** an answer that can only be given then */
export const onlyIf = (when: Condition): Action => ({ does: nothing(), when });

/** starts another story of the same talk */
export const tale = (text: string, story: string, more: Partial<Action> = {}): Action => ({
  text,
  does: tells(story),
  ...more,
});

export const news = (number: number, when: Condition, title: string, ...beats: Beat[]): News => ({
  number,
  when,
  title,
  beats,
});
