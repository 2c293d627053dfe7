/*
 * Turns what the four companions bring along into the rows by which love is played: a person's own
 * row, her four stages, memories, gifts, chance meetings and walks. Each companion is first joined
 * with the resident of the same id, whose fields win where both have one. Row numbers are then
 * built from that id and a place in a list, so moving an entry renumbers it. The loop at the end
 * fills four exported arrays while the module loads; of the rows, only the gifts wait for a call,
 * since they need the numbers of stories.
 */
import { RESIDENTS } from '../cast';
import type {
  AccidentConversationRow,
  AccidentSentenceRow,
  Condition,
  FollowConversationRow,
  LoveGiftRow,
  LoveMemoryRow,
  LoveNpcRow,
  LoveNpcStageRow,
  SentenceRow,
} from '../schema';
import { speakingTime } from '../talks/reading';
import { BACK_ASHORE, NOT_BACK_ASHORE } from './lastFerry';
import { guQinghe } from './lovers/guQinghe';
import { jiangXiaoyu } from './lovers/jiangXiaoyu';
import type { Gift, Lines } from './lovers/Lover';
import { suWanqing } from './lovers/suWanqing';
import { xuZhixia } from './lovers/xuZhixia';
import { UMBRELLA_BUFF } from './rain';

/** How fast one falls in love in this city, and the rows of what the four companions say, take and remember. */

export const lovers = [suWanqing, xuZhixia, guQinghe, jiangXiaoyu].map((lover) => ({
  ...lover,
  ...RESIDENTS.find(({ id }) => id === lover.id)!,
}));

/** Favourability that each stage waits for; the love book tells it. */
export const CLOSER_AT: Record<number, number> = { 2: 15, 3: 40, 4: 80 };

/**
 * Neighbouring ranges overlap on purpose of their numbers: the first ends at 20 and the second
 * begins at 15, so a favourability of 17 fits both and the range alone doesn't tell the stage. The
 * stage is the place in this list, counted from one.
 */
const STAGES = [
  { title: '初识', range: [0, 20] as [number, number], chances: [0, 0, 0] as [number, number, number] },
  {
    title: '熟悉',
    range: [CLOSER_AT[2], 50] as [number, number],
    chances: [0.4, 0.02, 0.05] as [number, number, number],
  },
  {
    title: '心动',
    range: [CLOSER_AT[3], 100] as [number, number],
    chances: [0.5, 0.03, 0.06] as [number, number, number],
  },
  {
    title: '恋人',
    range: [CLOSER_AT[4], 200] as [number, number],
    chances: [0.6, 0.04, 0.08] as [number, number, number],
  },
];
/** from here on there are walks, games and presents */
export const LOVE_STAGE = 2;
/**
 * Counts the places in STAGES from one, so it has to move along if a stage is put in before the
 * last.
 */
export const LOVER_STAGE = 4;
/** as conditions: somebody loves the player, or nobody does */
export const LOVED = `[${lovers.map(({ id }) => `NPCSTAGE(${id})>=${LOVER_STAGE}`).join('||')}]`;
/** loves nobody but perhaps her */
export const isFreeFor = (npcId: number): Condition => {
  const others = lovers.filter(({ id }) => id !== npcId);
  return others.map(({ id }) => `NPCSTAGE(${id})<${LOVER_STAGE}`).join('&&');
};
/**
 * Relies on no companion having the id 0: nobody is left out, and all four must be below
 * LOVER_STAGE, the opposite of LOVED.
 */
export const UNLOVED = isFreeFor(0);

/** The days that the stage before it takes at least. */
export const DAYS_BEFORE: Record<number, number> = { 3: 5, 4: 10 };

/**
 * The last two numbers are those of the rows that eyeStrengths in life.ts makes for the same
 * person; both places have to change together.
 */
export const loveNpcs: LoveNpcRow[] = lovers.map(({ id, spineId, likes, place }) => ({
  id,
  canLoveStage: LOVE_STAGE,
  paintingSmall: `2d/love/photo/${spineId}`,
  paintingBig: `2d/love/photo/${spineId}`,
  likeDesc: likes,
  posName: place,
  evilEyeStrengthenEffIds: [10 + id, 20 + id],
}));

/**
 * Stage 3 of person 2 becomes row 23, with words[2] and 5 days to wait; stages 1 and 2 have no
 * entry in DAYS_BEFORE and get 0. Each need pairs a condition with its message. Only the lover
 * stage asks that the other three be no lovers, while peace is asked at every stage.
 */
export const loveStages: LoveNpcStageRow[] = lovers.flatMap(({ id, words, peace }) =>
  STAGES.map(({ title, range, chances }, index) => ({
    id: id * 10 + index + 1,
    npcId: id,
    stage: index + 1,
    title,
    titleIcon: `2d/ui/love/stage${index + 1}`,
    word: words[index],
    favorabilityRange: range,
    accidentEventRatios: chances,
    daysBefore: DAYS_BEFORE[index + 1] ?? 0,
    needs: [
      [index + 1 === LOVER_STAGE ? isFreeFor(id) : '', '你身边已经有人了'],
      [peace, '先跟她和好'],
    ],
  })),
);

/** number of her nth memory */
export const memoryId = (npcId: number, nth: number) => npcId * 10 + nth;

/**
 * Numbers follow the order of her list from one; an eleventh memory would take the number of the
 * first one of the next id.
 */
export const loveMemories: LoveMemoryRow[] = lovers.flatMap(({ id, memories }) =>
  memories.map(([title, content], index) => ({ id: memoryId(id, index + 1), npcId: id, title, content })),
);

// ---- gifts

/** Ten times the price, two and a bit more: a flower counts, and a watch doesn't buy a heart. */
const pleasureOf = ({ price, bHappy }: Gift) => Math.round(2.2 * Math.log10(price)) + (bHappy ? 3 : 0);

/** name of the story in which she thanks for it */
export const thanksFor = (itemId: number) => `gift${itemId}`;

/**
 * A gift gets a row for each stage at which she takes it, all with the same story and value. The
 * third gift of person 2, taken from stage 3 on, becomes 2303 and 2403; at a price of 100 it
 * counts round(4.4) = 4, or 7 if it makes her happy.
 */
export function loveGifts(storyId: (name: string) => number): LoveGiftRow[] {
  return lovers.flatMap(({ id, tag, gifts }) =>
    gifts.flatMap((one, index) => {
      const stages = [2, 3, 4].filter((stage) => stage >= one.from);
      return stages.map((stage) => ({
        id: id * 1000 + stage * 100 + index + 1,
        npcId: id,
        stage,
        itemId: one.item,
        nextStoryId: storyId(`${tag}.${thanksFor(one.item)}`),
        favorabilityValue: pleasureOf(one),
        bHappy: one.bHappy,
      }));
    }),
  );
}

// ---- what is said on the way

const sentences = (firstId: number, tag: string, lines: Lines): SentenceRow[] =>
  lines.map((content, index) => ({
    id: firstId + index,
    npcTag: index % 2 ? 'role' : tag,
    content,
    duration: speakingTime(content) + 0.3,
  }));

/**
 * These three are both the event type of a row and the tens digit of its number.
 */
const GREETING = 1;
const PRESENT = 2;
const UMBRELLA = 3;

type Effect = Pick<AccidentSentenceRow, 'effName' | 'effContent'>;
/**
 * Stands in for lines that meet() is given no effect for, so that each row has both fields.
 */
const none: Effect = { effName: '', effContent: [] };
const joy: Effect = { effName: '女生动作', effContent: ['happy'] };
const shelter: Effect = { effName: '女生增益', effContent: [UMBRELLA_BUFF] };

export const accidentSentences: AccidentSentenceRow[] = [];
export const accidentConversations: AccidentConversationRow[] = [];
export const followSentences: SentenceRow[] = [];
export const followConversations: FollowConversationRow[] = [];

for (const { id, tag, greetings, ashore, presents, umbrellas, walks, setOut, farewell } of lovers) {
  // Writes one chance meeting: its sentences, each with the effect at the same place, and the
  // conversation that lists them by number.
  const meet = (
    accidentEventType: 1 | 2 | 3,
    nth: number,
    lines: Lines,
    effects: (Effect | undefined)[],
    condition: Condition = '',
  ) => {
    // The first umbrella meeting of person 3 is 330, and its sentences start at 3301. An eleventh
    // meeting of one kind would run into the next kind, and an eleventh line into the next
    // meeting.
    const number = id * 100 + accidentEventType * 10 + nth;
    const rows = sentences(number * 10 + 1, tag, lines);
    accidentSentences.push(...rows.map((row, at) => ({ ...row, ...(effects[at] ?? none) })));
    accidentConversations.push({
      id: number,
      npcId: id,
      condition,
      accidentEventType,
      sentenceIds: rows.map((row) => row.id),
    });
  };
  greetings.forEach((lines, nth) => void meet(GREETING, nth, lines, [joy], NOT_BACK_ASHORE));
  // Takes the number after the last ordinary greeting. Its condition is the reverse of theirs, so
  // the two kinds don't mix on the evening after the voyage.
  meet(GREETING, greetings.length, ashore, [joy], BACK_ASHORE);
  umbrellas.forEach((lines, nth) => void meet(UMBRELLA, nth, lines, [shelter]));
  // it changes hands with her last words
  presents.forEach(({ item, lines }, nth) => {
    // A present with a single line is handed over at once and skips the joy, since the last line
    // is tested before the first.
    const handed: Effect = { effName: '女生送礼', effContent: [item, 1] };
    meet(
      PRESENT,
      nth,
      lines,
      lines.map((_, at) => (at === lines.length - 1 ? handed : at ? none : joy)),
    );
  });
  // A bare list of lines is a walk without a condition. Ten numbers are set apart for each walk.
  const topics = walks.map((walk, index) => {
    const { when, lines } = Array.isArray(walk) ? { when: '', lines: walk } : walk;
    return { when, rows: sentences(id * 1000 + index * 10 + 1, tag, lines) };
  });
  // Made one by one because the speaker follows from the place in the list: in one call with the
  // first words, the farewell would go to the player.
  const [first] = sentences(id * 1000 + 901, tag, [setOut]);
  const [last] = sentences(id * 1000 + 902, tag, [farewell]);
  followSentences.push(...topics.flatMap(({ rows }) => rows), first, last);
  // The search begins behind the current walk and wraps round, passing over itself and walks with
  // a condition. If only the second of three has one, the first and second go on with the third,
  // and the third with the first.
  topics.forEach(({ when, rows }, index) => {
    // two things to talk about take one further than the first corner
    const next = [...topics.slice(index + 1), ...topics].find((one) => !one.when && one.rows !== rows);
    followConversations.push({
      id: id * 10 + index + 1,
      npcId: id,
      condition: when,
      sentenceIds: [first, ...rows, ...(next?.rows ?? []), last].map((row) => row.id),
    });
  });
}
