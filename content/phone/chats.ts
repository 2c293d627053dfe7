/*
 * Gathers the letters of all people and groups into one list of message rows. Letters first pass
 * through `timed`, which turns their chains of tasks into conditions, then through the letter
 * writers, which number the messages, and last through `withPause`, which works on the finished
 * rows. The order matters, as the writers read `when`.
 */
import { PEOPLE, type PersonName } from '../cast';
import { finished, lastStepOf } from '../quests/finished';
import type { BaseTaskRow, PlotChatRow } from '../schema';
import { aFei } from './aFei';
import { echoes } from './echoes';
import { firstLetters, firstLetterTasks } from './firstLetters';
import { guQinghe } from './guQinghe';
import { jiangXiaoyu } from './jiangXiaoyu';
import { type Letter, lettersIn, lettersOf, passersBy as writers } from './Letter';
import { neighbours } from './neighbours';
import { qianYoucai } from './qianYoucai';
import { secret } from './secret';
import { suWanqing } from './suWanqing';
import { letterTasks, taskLetters } from './taskLetters';
import { xuZhixia } from './xuZhixia';

/** Everything that comes to the phone. */

const NEIGHBOURS = 1;
const SECRET = 2;
/** a day after the last step of a chain began, in hours */
const A_DAY_LATER = 20;

/** What people write of themselves; echoes and what tasks wait for stand in files for all of them. */
const own: Partial<Record<PersonName, Letter[]>> = {
  苏晚晴: suWanqing,
  许知夏: xuZhixia,
  顾青禾: guQinghe,
  江小渔: jiangXiaoyu,
  钱有财: qianYoucai,
  阿飞: aFei,
};

/** Those that speak of a chain of tasks wait for it. */
function timed(letters: readonly Letter[]): Letter[] {
  return letters.map((letter) => {
    // `after` alone also counts as `since`, so both wait for the finished chain; only `after` gets
    // the pause of `withPause` as well.
    const { after, since = after, during, when } = letter;
    const conditions = [since && finished(since), during && `PLOTMAINSTATE(${during})==2`, when].filter(Boolean);
    return { ...letter, when: conditions.join('&&') };
  });
}

function withPause(letters: readonly Letter[], rows: PlotChatRow[]): PlotChatRow[] {
  const chains = new Map(letters.flatMap(({ id, after }) => (after ? [[id, lastStepOf(after)]] : [])));
  return rows.map((row) => {
    // The writer stores the letter's id as mutexGroup, which leads back to its chain. Only opening
    // messages wait; the replies follow without another pause.
    const preTaskId = row.bFirst && chains.get(row.mutexGroup);
    return preTaskId ? { ...row, preTaskId, intervalAfterTask: A_DAY_LATER } : row;
  });
}

/** what tasks ask for comes without delay */
const promptly = (letter: Letter): Letter => ({ ...letter, atOnce: true });

function from(name: PersonName): PlotChatRow[] {
  const letters = timed([...(own[name] ?? []), ...(echoes[name] ?? []), ...(taskLetters[name] ?? []).map(promptly)]);
  // Writing letters also adds rows to `chatOptions`, so each person may be written only once.
  return withPause(letters, lettersOf(name, letters));
}
function inGroup(groupId: number, ...lists: Letter[][]): PlotChatRow[] {
  const letters = timed(lists.flat());
  return withPause(letters, lettersIn(groupId, letters));
}

export const plotChats: PlotChatRow[] = [
  ...firstLetters,
  ...PEOPLE.flatMap(({ name }) => from(name as PersonName)),
  ...inGroup(NEIGHBOURS, neighbours, echoes.neighbours),
  ...inGroup(SECRET, secret, echoes.secret),
];

export const chatTasks: BaseTaskRow[] = [...firstLetterTasks, ...letterTasks];
export const passersBy = writers.map(({ id, icon }) => ({ id, icon }));

/**
 * 9001 is a message of firstLetters.ts, where the group's number 1 is written out too. The other
 * group starts with its first letter, so `secret` can't be empty.
 */
export const groups = [
  { id: NEIGHBOURS, name: '河畔邻居群', icon: '2d/head/npc_14', startChatId: 9001 },
  { id: SECRET, name: '千万别告诉七叔', icon: '2d/head/secret', startChatId: secret[0].id },
];
