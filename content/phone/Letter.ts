import { PEOPLE, type PersonName, personNamed } from '../cast';
import type { NpcOptionRow, PlotChatRow } from '../schema';
import type { Condition } from '../schema/common';
import { type Effect, nothing } from '../talks/effects';

/** How conversations on the phone are written down. */

export interface Letter {
  /** number of the first message; the others count on from there, and saved games remember them */
  id: number;
  /** when it may begin; left out: as soon as there is nothing else to talk about */
  when?: Condition;
  /** comes as soon as it may, not at some moment of the day */
  atOnce?: true;
  /** first step's number of a chain of tasks: it comes the day after the chain has been finished */
  after?: number;
  /** the same, but on any day from then on */
  since?: number;
  /** the same, but while the first step of that chain is the current one */
  during?: number;
  lines: Line[];
}

interface Numbered {
  /** within the letter; the others count on without it */
  number?: number;
}

/** What one of them writes; in a group it begins with the name: "罗大姐：还挺像我。" */
export type Line = string | Message | Answers;

interface Message extends Numbered {
  say: string;
  /** seconds of typing before it comes */
  typing?: number;
  /** a picture beside the photographs of the phone, instead of a text */
  photo?: string;
  does?: Effect;
  /** else it comes without doing that */
  onlyIf?: Condition;
  /** a base task that has to be done before it comes, and what the task list says until then */
  waits?: [baseTaskId: number, tip: string];
}

/** one of these is what the player writes */
interface Answers {
  answers: Answer[];
}

interface Answer extends Numbered {
  title: string;
  say: string;
  likes: number;
  does?: Effect;
  next: Line[];
}

export const pick = (...answers: Answer[]): Answers => ({ answers });
/** how much the other likes it, what stands on the button, what is written, and what comes only then */
export const me = (likes: number, title: string, say: string, ...next: Line[]): Answer => ({ likes, title, say, next });
/** the same in a group, which nobody likes more for it */
export const we = (title: string, say: string, ...next: Line[]): Answer => me(0, title, say, ...next);
/** in a group somebody has to send it */
export const photo = (name: string, by?: string): Message => ({ say: by ? `${by}：` : '', photo: name, typing: 4 });
export const slowly = (say: string, typing = 7): Message => ({ say, typing });
/**
 * Saved games remember what has been written by its number. A line or an answer that comes to a letter which players have
 * read already takes one that none of the others has had, so that these keep theirs.
 */
export function numbered(number: number, one: string | Message): Message;
export function numbered(number: number, one: Answer): Answer;
export function numbered(number: number, one: string | Message | Answer): Message | Answer {
  return typeof one === 'string' ? { say: one, number } : { ...one, number };
}

/** One of the talks of the days: its numbers go by its own. */
export const talk = (number: number, when: Condition, ...lines: Line[]): Letter => ({
  id: 10000 + number * 100,
  when,
  lines,
});
/** What is written the day after a chain of tasks has been finished. */
export const echo = (chain: number, ...lines: Line[]): Letter => ({ id: chain * 100 + 50, after: chain, lines });
/** What has its own last moment, or isn't said at all times. */
export const only = (when: Condition, letter: Letter): Letter => ({ ...letter, when });
/** Somebody else writes about the same. */
export const secondEcho = (chain: number, ...lines: Line[]): Letter => ({
  ...echo(chain, ...lines),
  id: chain * 100 + 80,
});

/** At a leisurely pace a letter comes within some five hours of the game: several that wait don't come together. */
const LEISURE = 'RANDOM(1,300)<=1';
/** an open task goes on with it */
const AWAITED = /PLOTMAINSTATE\(\d+\)==2/;

/** Those who write in groups without being one of the story's people. */
export const passersBy = [
  { id: 1, name: '邻居', icon: '2d/head/npc_31' },
  { id: 2, name: '楼下', icon: '2d/head/npc_32' },
  { id: 3, name: '302', icon: '2d/head/door' },
  { id: 4, name: '汤碗', icon: '2d/head/soup' },
  { id: 5, name: '对岸', icon: '2d/head/npc_34' },
];

/** Conditions and effects of messages stand in the table of options. */
export const chatOptions: NpcOptionRow[] = [];
const OPTION_IDS = 1_000_000;

export function optionOf(chatId: number, Condition: string, effect = nothing()): number {
  const id = OPTION_IDS + chatId;
  chatOptions.push({
    id,
    name: '',
    ...effect,
    Condition,
    needCoin: 0,
    needMins: 0,
    adEventId: '',
    itemStatisId: 0,
    statisPoint: 0,
  });
  return id;
}

export function message(id: number, more: Partial<PlotChatRow>): PlotChatRow {
  return {
    id,
    npcId: 0,
    passerbyId: 0,
    groupId: 0,
    bPlayer: false,
    bFirst: false,
    nextIds: [],
    mutexGroup: 0,
    content: '',
    title: '',
    tip: '',
    picture: '',
    pictureSize: [],
    inputDelay: 2,
    addFavorability: 0,
    effectOptionId: 0,
    favorabilityRange: [0, 0],
    preTaskId: 0,
    intervalAfterTask: 0,
    baseTaskId: [],
    ...more,
  };
}

export const lettersOf = (name: PersonName, letters: Letter[]): PlotChatRow[] => {
  const { id: npcId } = personNamed(name);
  return letters.flatMap((letter) => new LetterWriter(letter, { npcId }).rows);
};
export const lettersIn = (groupId: number, letters: Letter[]): PlotChatRow[] =>
  letters.flatMap((letter) => new LetterWriter(letter, { groupId }).rows);

const NAMED = /^([^：]+)：(.*)$/s;
const LONGEST_TYPING = 4;
const LETTERS_A_SECOND = 8;

/** The numbers that lines and answers have of their own. */
const numbersIn = (lines: readonly Line[]): number[] =>
  lines.flatMap((line) => {
    if (typeof line === 'string') return [];
    if ('say' in line) return line.number ?? [];
    return line.answers.flatMap(({ number, next }) => [number ?? [], numbersIn(next)].flat());
  });

/** Numbers the messages and lets each name those that may follow. */
class LetterWriter {
  readonly rows: PlotChatRow[] = [];
  private readonly taken: number[];
  private counted = 0;

  constructor(
    private readonly letter: Letter,
    private readonly chat: { npcId: number } | { groupId: number },
  ) {
    const { id, when = '', atOnce } = letter;
    this.taken = numbersIn(letter.lines);
    const begin = this.write(letter.lines, []);
    const condition = [when, !atOnce && LEISURE].filter(Boolean).join('&&');
    for (const row of this.rows) {
      row.mutexGroup = id;
      if (!begin.includes(row.id)) continue;
      row.bFirst = true;
      if (!(atOnce && AWAITED.test(when)) && !row.groupId && !row.bPlayer) row.bApart = true;
      if (condition) this.addCondition(row, condition);
    }
  }

  private addCondition(row: PlotChatRow, condition: string): void {
    if (row.effectOptionId) throw new Error(`message ${row.id}: what it does has to stand further down`);
    row.effectOptionId = optionOf(row.id, condition);
  }

  /** Returns what the lines begin with; after the last one comes `after`. */
  private write(lines: readonly Line[], after: number[]): number[] {
    const rows = lines.map((line) => this.rowsOf(line));
    lines.forEach((line, index) => {
      const next = rows[index + 1]?.map(({ id }) => id) ?? after;
      const answers = typeof line === 'object' && 'answers' in line ? line.answers : [];
      rows[index].forEach((row, choice) => {
        row.nextIds = this.write(answers[choice]?.next ?? [], next);
      });
    });
    return rows[0]?.map(({ id }) => id) ?? after;
  }

  private rowsOf(line: Line): PlotChatRow[] {
    if (typeof line === 'string') return [this.theirs({ say: line })];
    if ('say' in line) return [this.theirs(line)];
    return line.answers.map(({ title, say: content, likes, does, number }) =>
      this.add({ bPlayer: true, inputDelay: 0, title, content, addFavorability: likes }, does, number),
    );
  }

  private theirs({ say, typing, photo: name, does, onlyIf, waits, number }: Message): PlotChatRow {
    const speaker = 'groupId' in this.chat ? speakerOf(say, this.letter.id) : { content: say };
    const inputDelay = typing ?? Math.min(LONGEST_TYPING, 1 + Math.round(speaker.content.length / LETTERS_A_SECOND));
    const picture = name && { picture: `2d/ui/phone/photo/${name}`, pictureSize: [200, 130] as [number, number] };
    const waiting = waits && { baseTaskId: [waits[0]], tip: waits[1] };
    const asking = onlyIf && { bEffectAsks: true as const };
    return this.add({ inputDelay, ...speaker, ...picture, ...waiting, ...asking }, does, number, onlyIf);
  }

  private add(more: Partial<PlotChatRow>, does?: Effect, number = this.count(), onlyIf = ''): PlotChatRow {
    const id = this.letter.id + number;
    const row = message(id, { ...this.chat, ...more, ...(does && { effectOptionId: optionOf(id, onlyIf, does) }) });
    this.rows.push(row);
    return row;
  }

  private count(): number {
    while (this.taken.includes(this.counted)) this.counted++;
    return this.counted++;
  }
}

/** Who writes in a group stands before the text. */
function speakerOf(line: string, letterId: number): { content: string; npcId?: number; passerbyId?: number } {
  const [, name, content] = NAMED.exec(line) ?? [];
  const person = PEOPLE.find((one) => one.name === name);
  if (person) return { content, npcId: person.id };
  const passerBy = passersBy.find((one) => one.name === name);
  if (!passerBy) throw new Error(`letter ${letterId}: nobody is called "${name ?? line}"`);
  return { content, passerbyId: passerBy.id };
}
