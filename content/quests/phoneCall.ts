import { type PersonName, personNamed } from '../cast';
import { optionOf } from '../phone/Letter';
import type { ChatRow } from '../schema';
import { asSentence } from '../talks/asSentence';
import { headOf } from '../talks/compile';
import type { Effect } from '../talks/effects';
import { readingTime } from '../talks/reading';

/** What is said on the phone, line by line, as rows of the table. */

export interface Caller {
  name: string;
  head: string;
}

export const callerNamed = (name: PersonName): Caller => ({ name, head: headOf(personNamed(name)) });

/** What the player may say: the button, the words if they are longer, what it does, and what comes back. */
export type Reply = [button: string, words?: string, ...back: (Effect | Turn)[]];

/** A line of the caller, or what the player may say to the line before it. */
export type Turn = string | Reply[];

const isEffect = (one: Effect | Turn): one is Effect => typeof one === 'object' && 'type' in one;
/** after the messages, whose effects stand in the same table */
const REPLIES = 1_000_000;

const PLAYER_HEAD = '2d/head/zhujue';

export interface Line extends Partial<ChatRow> {
  id: number;
}

export function lineOf({ name, head }: Caller, line: Line): ChatRow {
  const none = <Value>(value: Value) => (line.optionTitles ?? []).map(() => value);
  return {
    talkName: name,
    conversation: '',
    picture: '',
    leftHeadIcon: head,
    rightHeadIcon: PLAYER_HEAD,
    soundId: 0,
    textOptions: [],
    optionTitles: [],
    optionEffects: none(0),
    optionJumpIds: [],
    optionEvents: none([]),
    optionConditions: none(''),
    optionSoundIds: none(0),
    optionLockTip: none(''),
    optionAdvId: none(''),
    repaymentNum: 0,
    repaymentEffectId: 0,
    weChatNpcId: 0,
    weChatChatId: 0,
    bOver: false,
    overDelay: 0,
    inputDelay: 0,
    ...line,
  };
}

/** The turns one after the other, numbered from `firstId` on. After the last comes `next`; without it, he hangs up. */
export function conversation(caller: Caller, firstId: number, turns: readonly Turn[], next = 0): ChatRow[] {
  const rows: ChatRow[] = [];
  const add = (conversation: string) => {
    const row = lineOf(caller, { id: firstId + rows.length, conversation });
    rows.push(row);
    return row;
  };
  /** Returns the lines that lead on from there. */
  const write = (list: readonly Turn[], before: ChatRow[]): ChatRow[] => {
    let open = before;
    for (const turn of list) {
      if (typeof turn === 'string') {
        const row = add(turn);
        leadTo(open, row.id);
        open = [row];
      } else open = open.flatMap((asked) => offer(asked, turn));
    }
    return open;
  };
  const offer = (asked: ChatRow, replies: Reply[]): ChatRow[] => {
    const first: number[] = [];
    const ends = replies.flatMap(([, , ...rest]) => {
      const back = rest.filter((one): one is Turn => !isEffect(one));
      first.push(back.length ? firstId + rows.length : 0);
      return write(back, []);
    });
    const { id, conversation } = asked;
    const answers = {
      optionTitles: replies.map(([button]) => button),
      textOptions: replies.map(([button, words]) => asSentence(words ?? button)),
      optionEffects: replies.map(([, , ...rest], index) => {
        const does = rest.find(isEffect);
        return does ? optionOf(REPLIES + id * 10 + index, '', does) : 0;
      }),
      optionJumpIds: first,
    };
    Object.assign(asked, lineOf(caller, { id, conversation, ...answers, inputDelay: 1 }));
    return first.includes(0) ? [asked, ...ends] : ends;
  };
  const last = write(turns, []);
  if (next) leadTo(last, next);
  else for (const row of last) Object.assign(row, { bOver: true, overDelay: readingTime(row.conversation) });
  return rows;
}

/** A last line without words, which several lead to: it waits until each of them has been read. */
export function hangingUp(caller: Caller, id: number, words: readonly ChatRow[], more: Partial<Line> = {}): ChatRow {
  const before = words.flatMap((row) =>
    row.optionJumpIds.flatMap((jump, i) => (jump === id ? [row.textOptions[i] ?? row.conversation] : [])),
  );
  return lineOf(caller, { id, bOver: true, overDelay: Math.max(...before.map(readingTime)), ...more });
}

function leadTo(rows: readonly ChatRow[], id: number): void {
  for (const row of rows)
    row.optionJumpIds = row.optionTitles.length ? row.optionJumpIds.map((jump) => jump || id) : [id];
}
