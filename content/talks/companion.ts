import { type ResidentName, residentNamed } from '../cast';
import { type Action, type answer, type Beat, type Meeting, type PersonTalk, say, tale } from './Talk';

/** What is special about one of the four whom one can fall in love with. */
interface Companion extends Pick<PersonTalk, 'remarks' | 'actions' | 'stories'> {
  /** the first meeting; one of its answers does "card" */
  first: Beat[];
  /** usual greetings */
  greetings: Beat[][];
  rainy: Beat[];
  /** what one can do here besides; of all that is offered only six are shown, so `first` come before the rest */
  offers?: { first?: string[]; last?: string[] };
  /** one of them comes up when the player has time to talk */
  chats: Beat[][];
  found: Beat[];
  /** after a chance meeting in the street */
  met: Beat[];
  /** words with which she grows closer: to stage 2, 3 and 4 */
  closer: [Beat[], Beat[], Beat[]];
  thanks: { much: Beat[]; some: Beat[] };
}

/** Base task that is finished once she likes the player enough for the next stage. */
export const closerTask = (id: number, stage: number) => 2000 + id * 10 + stage;

export function companion(name: ResidentName, who: Companion): PersonTalk {
  const { id } = residentNamed(name);
  const { offers = {}, chats, closer, greetings } = who;
  const calm = `ISHAVESOMEBODYWECHAT(${id})==1&&GETCURACCIDENTTYPE(${id})==0&&inHideNpcId!=${id}`;
  const free = `ISCANTRIGGERLOVEEVENT(${id})==1`;

  const closerActions = Object.fromEntries(
    [2, 3, 4].flatMap((stage): [string, Action][] => [
      [`stage${stage}`, { type: 310, param: [[id, stage]] }],
      [`memory${stage}`, { type: 318, param: [[id * 10 + stage - 1]] }],
      [
        `closer${stage}`,
        tale('她好像有话要说', `closer${stage}`, {
          when: `NPCSTAGE(${id})==${stage - 1}&&BASESTATE(${closerTask(id, stage)})>=3`,
        }),
      ],
    ]),
  );
  const chatNames = chats.map((_, index) => `chat${index + 1}`);
  const talkOffers = [
    ...(offers.first ?? []),
    'closer2',
    'closer3',
    'closer4',
    'chat',
    'walk',
    'gift',
    'hide',
    ...(offers.last ?? []),
  ];
  const usual = (beats: Beat[], when: string): Meeting => ({ when, beats, offers: talkOffers });

  return {
    ...who,
    actions: {
      card: { type: 301, param: [[id]] },
      contact: { type: 305, param: [[id]] },
      ...closerActions,
      // talking takes its time: one can't win a heart within a minute
      talked: { type: 1, minutes: 20 },
      chat: { text: '陪她聊聊', type: 139, param: [chatNames.map((name) => `story:${name}`)] },
      walk: { text: '一起走走', type: 326, param: [[id]], when: free },
      hide: { text: '玩捉迷藏', type: 313, param: [[id]], when: free },
      gift: { text: '送她礼物', type: 327, param: [[id]], when: free },
      found: { text: '找到你啦！', type: 314 },
      bye: { type: 330, param: [[id]] },
      ...who.actions,
    },
    meetings: [
      { when: `ISHAVESOMEBODYWECHAT(${id})==0`, beats: who.first, offers: [] },
      { when: `inHideNpcId==${id}`, beats: who.found, offers: ['found'] },
      { when: `GETCURACCIDENTTYPE(${id})>0`, beats: who.met, offers: [] },
      ...greetings.map((beats) => usual(beats, `${calm}&&isRain==0`)),
      usual(who.rainy, `${calm}&&isRain==1`),
      { beats: greetings[0], offers: ['chat'] },
    ],
    stories: {
      ...Object.fromEntries(chats.map((beats, index) => [`chat${index + 1}`, beats])),
      ...Object.fromEntries(closer.map((beats, index) => [`closer${index + 2}`, remembered(beats, index + 2)])),
      thanksMuch: who.thanks.much,
      thanksSome: who.thanks.some,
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

const MOMENTS = ['这一刻，你想好好记住。', '风停了一下，好像也想听完。', '很久以后，你还会想起今天。'];

/** Whatever one answers in the end, the moment stays in the love book. */
function remembered(beats: Beat[], stage: number): Beat[] {
  const keep: Beat = {
    tell: MOMENTS[stage - 2],
    answers: [{ title: '记在心里', say: '（把这一刻，轻轻放进了心里）', does: `memory${stage}` }],
  };
  const last = beats[beats.length - 1];
  const answers = last.answers?.map((one) => ({ ...one, next: [...(one.next ?? []), keep] }));
  return [...beats.slice(0, -1), { ...last, answers }];
}
