import { type ResidentName, residentNamed } from '../cast';
import { BACK_ASHORE, NOT_BACK_ASHORE } from '../quests/lastFerry';
import { DAYS_BEFORE, isFreeFor, LOVE_STAGE, LOVER_STAGE, thanksFor } from '../quests/love';
import type { Lover } from '../quests/lovers/Lover';
import type { Condition } from '../schema';
import {
  befriends,
  comesCloser,
  finds,
  hides,
  introduces,
  keeps,
  nothing,
  parts,
  presents,
  tellsOneOf,
  walksWith,
} from './effects';
import {
  type Action,
  type Answer,
  act,
  type answer,
  type Beat,
  type Meeting,
  type PersonTalk,
  say,
  tale,
  tell,
} from './Talk';

/** What is special about one of the four whom one can fall in love with. */
interface Companion extends Pick<PersonTalk, 'remarks' | 'actions' | 'stories'> {
  heart: Lover;
  /** the first meeting; one of its answers does "card" */
  first: Beat[];
  /** usual greetings, those in the rain, and those for whom she loves */
  greetings: Beat[][];
  rainy: Beat[];
  dear: Beat[][];
  /** in the evening after the voyage */
  ashore: string;
  /** a day on which she thinks of one thing only, and all the others */
  today?: { when: Condition; otherwise: Condition; beats: Beat[] };
  /** what one can do here besides; of all that is offered only five are shown, so `first` come before the rest */
  offers?: { first?: string[]; last?: string[] };
  /** these come up one after the other, and never again */
  chats: Chat[];
  /** time together without much to say */
  quiet: [happens: string, then: string][];
  found: Beat[];
  /** after a chance meeting in the street */
  met: Beat[][];
  /** words with which she grows closer: to stage 2, 3 and 4 */
  closer: [Beat[], Beat[], Beat[]];
  /** instead of the last of them, when the player has somebody already */
  taken: Beat[];
  /** step of a task that is a walk with her: then she thinks of nothing else */
  walk?: number;
  /** until there is peace again */
  cross: Beat[];
}

interface Chat {
  /** as that of news */
  number: number;
  /** stage from which she talks of it */
  stage: number;
  /** what has to happen first; the others don't wait for it */
  when?: Condition;
  /** step of a task after which there is no sense in it; the next one comes then */
  until?: number;
  /** how the player begins */
  title: string;
  beats: Beat[];
}

export const chat = (number: number, stage: number, title: string, ...beats: Beat[]): Chat => ({
  number,
  stage,
  title,
  beats,
});
export const once = (when: Condition, one: Chat): Chat => ({ ...one, when });
export const before = (until: number, one: Chat): Chat => ({ ...one, until });

/** the nth chat of a stage waits for so many days in it */
const PATIENCE = [0, 1, 3, 5, 7];
/** nobody tells a stranger everything on the first day; later the days count from the last step on */
const waiting = (id: number, stage: number, nth: number) =>
  stage === 1 ? `day>=${nth + 1}` : `NPCSTAGE(${id})>=${stage}&&[NPCSTAGE(${id})>${stage}||${since(id, stage, nth)}]`;
const since = (id: number, stage: number, nth: number) => `NPCSTAGEPASSDAY(${id},${stage})>=${PATIENCE[nth]}`;

const IDS = [1, 2, 3, 4];
/** by this number it is remembered that she knows of somebody else */
const TAKEN = 18;

/** Base task that is finished once she likes the player enough for the next stage. */
export const closerTask = (id: number, stage: number) => 2000 + id * 10 + stage;

export function companion(name: ResidentName, who: Companion): PersonTalk {
  const { id } = residentNamed(name);
  const { offers = {}, heart, chats, closer, greetings, today, cross } = who;
  const others = IDS.filter((other) => other !== id);
  const bTaken = others.map((other) => `NPCSTAGE(${other})==${LOVER_STAGE}`).join('||');
  const calm = `ISHAVESOMEBODYWECHAT(${id})==1&&GETCURACCIDENTTYPE(${id})==0&&inHideNpcId!=${id}&&${heart.peace}`;
  const bWalk = who.walk ? `PLOTMAINSTATE(${who.walk})==2` : '';
  // when she has no time for it, she says so
  const close = `NPCSTAGE(${id})>=${LOVE_STAGE}`;

  const closerActions = Object.fromEntries(
    [2, 3, LOVER_STAGE].flatMap((stage): [string, Action][] => {
      const fond = `NPCSTAGE(${id})==${stage - 1}&&BASESTATE(${closerTask(id, stage)})>=3`;
      const days = DAYS_BEFORE[stage] ? `&&NPCSTAGEPASSDAY(${id},${stage - 1})>=${DAYS_BEFORE[stage]}` : '';
      const alone = stage === LOVER_STAGE ? `&&${isFreeFor(id)}` : '';
      return [
        [`stage${stage}`, { does: comesCloser(name, stage) }],
        [`closer${stage}`, tale('她好像有话要说', `closer${stage}`, { when: fond + days + alone })],
      ];
    }),
  );
  const memoryActions = Object.fromEntries(
    heart.memories.map((_, index): [string, Action] => [`memory${index + 1}`, { does: keeps(name, index + 1) }]),
  );
  const chatNames = chats.map((_, index) => `chat${index + 1}`);
  /** One after the other. Those that have lost their sense are waited for by nobody. */
  const turnAfter = (earlier: Chat[]): Condition => {
    const last = earlier.at(-1);
    if (!last) return '';
    const heard = `@${chatNames[chats.indexOf(last)]}>=3`;
    if (!last.until) return heard;
    const rest = turnAfter(earlier.slice(0, -1));
    return `[${heard}||PLOTMAINSTATE(${last.until})==4]${rest && `&&${rest}`}`;
  };
  const chatActions = Object.fromEntries(
    chats.map(({ number, stage, when, until, title }, index): [string, Action] => {
      const plain = chats.slice(0, index).filter((one) => !one.when);
      const nth = plain.filter((one) => one.stage === stage).length;
      const all = when
        ? [`NPCSTAGE(${id})>=${stage}`, when]
        : [waiting(id, stage, nth), turnAfter(plain), until && `PLOTMAINSTATE(${until})<4`];
      const turn = all.filter(Boolean).join('&&');
      return [chatNames[index], tale(title, chatNames[index], { when: turn, once: number, topic: true })];
    }),
  );
  const quietNames = who.quiet.map((_, index) => `quiet${index + 1}`);
  const talkOffers = [
    ...(offers.first ?? []),
    'closer2',
    'closer3',
    'closer4',
    'taken',
    ...chatNames,
    'walk',
    'gift',
    ...(offers.last ?? []),
    'hide',
    'quiet',
  ];
  const usual = (beats: Beat[], when: string): Meeting => ({
    when: bWalk ? `${when}&&PLOTMAINSTATE(${who.walk})!=2` : when,
    beats,
    offers: talkOffers,
  });
  const calmly = `${calm}&&${NOT_BACK_ASHORE}${today ? `&&${today.otherwise}` : ''}`;
  const setOut = { when: `${calm}&&${bWalk}`, beats: greetings[0], offers: ['walk', ...talkOffers] };

  return {
    ...who,
    actions: {
      card: { does: introduces(name) },
      contact: { does: befriends(name) },
      ...closerActions,
      ...memoryActions,
      // talking takes its time: one can't win a heart within a minute
      talked: { does: nothing(), minutes: 20 },
      taken: tale('她好像有话要说', 'taken', {
        when: `NPCSTAGE(${id})==3&&BASESTATE(${closerTask(id, LOVER_STAGE)})>=3&&[${bTaken}]`,
        once: TAKEN,
      }),
      ...chatActions,
      quiet: { text: '陪她待一会儿', does: tellsOneOf(quietNames) },
      walk: { text: '一起走走', does: walksWith(name), when: close },
      hide: { text: '玩捉迷藏', does: hides(name), when: close },
      gift: { text: '送她礼物', does: presents(name), when: close },
      found: { does: finds() },
      bye: { does: parts(name) },
      ...who.actions,
    },
    meetings: [
      { when: `ISHAVESOMEBODYWECHAT(${id})==0`, beats: who.first, offers: [], brief: true },
      {
        when: `inHideNpcId==${id}`,
        beats: [tell('她屏住呼吸，一动不动。', { answers: [act('找到你啦！', '找到你啦！', 'found', ...who.found)] })],
        offers: [],
        brief: true,
      },
      // they have greeted one another: what one wants of her is offered at once
      ...who.met.map((beats): Meeting => ({ when: `GETCURACCIDENTTYPE(${id})>0`, beats, offers: talkOffers })),
      ...greetings.map((beats) => usual(beats, `${calmly}&&isRain==0`)),
      ...who.dear.map((beats) => usual(beats, `${calmly}&&NPCSTAGE(${id})==${LOVER_STAGE}`)),
      ...(bWalk ? [setOut] : []),
      usual(who.rainy, `${calmly}&&isRain==1`),
      usual([say(who.ashore)], `${calm}&&${BACK_ASHORE}`),
      ...(today ? [usual(today.beats, `${calm}&&${today.when}`)] : []),
      { beats: cross, offers: [], brief: true },
    ],
    stories: {
      ...Object.fromEntries(chats.map(({ beats }, index) => [chatNames[index], beats])),
      ...Object.fromEntries(who.quiet.map(([happens, then], index) => [quietNames[index], sitting(happens, then)])),
      ...Object.fromEntries(closer.map((beats, index) => [`closer${index + 2}`, keeping(index + 1, beats)])),
      ...Object.fromEntries(
        heart.gifts.map(({ item, answer: thanks, then }) => [
          thanksFor(item),
          [say(thanks), ...(then ? [tell(then)] : [])],
        ]),
      ),
      taken: who.taken,
      ...who.stories,
    },
  };
}

/** The end of a first meeting: names, and a friend more on the phone. */
export function swapContacts(question: string, request: string, reply: Beat): Beat[] {
  return [
    {
      ...say(question),
      answers: [{ title: '加个好友', say: request, does: 'contact', next: [reply] }],
    },
  ];
}

/** A way to spend twenty minutes that she remembers. */
export function lingering(title: string, text: string, reply: Beat): ReturnType<typeof answer> {
  return { title, say: text, does: 'talked', next: [reply] };
}

/** Not much happens, and it costs twenty minutes. */
const sitting = (happens: string, then: string): Beat[] => [
  tell(happens, {
    answers: [
      lingering('再待一会儿', '（又待了一会儿。）', tell(then, { likes: 1 })),
      { title: '我先走了', say: '那我先走了。' },
    ],
  }),
];

const MOMENTS = [
  '这一刻，你想好好记住。',
  '风停了一下，好像也想听完。',
  '很久以后，你还会想起今天。',
  '你们谁也没急着说下一句。',
  '这种小事，最容易忘。你决定不忘。',
];

/** Whatever one answers in the end, the moment stays in the love book: her nth memory. Tasks name her by her tag. */
export function keeping(nth: number, beats: Beat[], tag?: string): Beat[] {
  const keep: Beat = {
    tell: MOMENTS[(nth - 1) % MOMENTS.length],
    answers: [{ title: '记在心里', say: '（把这一刻，轻轻放进了心里）', does: `${tag ? `${tag}.` : ''}memory${nth}` }],
  };
  const last = beats[beats.length - 1];
  const answers = last.answers?.map((one): Answer => ({ ...one, next: [...(one.next ?? []), keep] }));
  return [...beats.slice(0, -1), { ...last, answers }];
}
