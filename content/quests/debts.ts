/*
 * Builds the evening calls in which money changes hands, as chats, tasks and main tasks. An
 * opening leads to one question row, and the answer leads on to the thanks or to a refusal; the
 * next evening's reminder comes back to the same question. Debts and loans share this path through
 * callOf but differ in their buttons and in how they are asked again, which openingsOf settles.
 * Sums are looked up by step, so what is said, what the button shows and what the task waits for
 * agree. The order of the openings matters, since the first that fits is heard.
 */
import type { BaseTaskRow, ChatRow, Condition, MainTaskRow } from '../schema';
import { callerNamed, conversation, type Line, lineOf, type Turn } from './phoneCall';
import { ALL_DEBTS, type Evening, SUMS, sumOf } from './sums';
import { watch } from './watch';

/** The nightly calls of 钱有财: until the twentieth evening he calls in a debt, later he asks for a loan. */

interface Night {
  /** the evening's step of the main line; steps without a call are quiet */
  step: Evening;
  /** he doesn't call before */
  after?: Condition;
  /**
   * Leads into the question. insteadFor replaces this part alone: question, thanks and the rest
   * are the same for both kinds of listener.
   */
  opening: Turn[];
  /** said instead to those of whom it is true */
  insteadFor?: [Condition, Turn[]];
  /** his last words before the money */
  asks: string;
  /** somebody else is on the phone first */
  stranger?: Turn[];
  /**
   * Comes directly after the payment, or after the stranger's talk if there is one.
   */
  thanks: Turn[];
  /** when the player has nothing tonight */
  patience: string;
  /** the next evening */
  reminder: string;
}

/**
 * Shared by the debts, whose opening has already named the sum. A reminder skips the opening, so
 * each debt's reminder has to name the sum itself; the loans name theirs in the question.
 */
const asks = '今晚，方便吗？';

/**
 * The first evening has to stay first: the row that gets FIRST_MESSAGE is found through debts[0].
 */
const debts: Night[] = [
  {
    step: 1,
    opening: ['喂，是我，钱有财。', '小屋住得惯吗？河边风大，记得关窗。', `好了，说正事：今晚先还${sumOf(1)}。`],
    asks,
    thanks: ['收到了。……第一笔就还清，少见。早点睡。'],
    patience: '行，缓一天。我去热我的牛奶了。',
    reminder: `昨天的${sumOf(1)}，今天的你，都到齐了吗？`,
  },
  {
    step: 2,
    opening: ['又是我。别叹气，我听见了。', `今晚${sumOf(2)}。你要是会钓鱼，这不难。`],
    asks,
    thanks: [`${sumOf(2)}，一张不少。你这人，有点意思。`],
    patience: '那就明天。我睡得早，别让我等。',
    reminder: `${sumOf(2)}块睡了一晚，没长大，也没变小。`,
  },
  {
    step: 3,
    opening: ['我口袋里掉出一枚硬币，滚了一圈，又回来了。', `说到硬币，${sumOf(3)}。`],
    asks,
    thanks: ['好。……你吃饭了没有？算了，我就随便问问。'],
    patience: '缓一天可以。但是饭要吃，听见没？',
    reminder: `${sumOf(3)}，加一句“吃了吗”。先回答后面那个。`,
  },
  {
    step: 5,
    opening: ['昨晚没打给你，不习惯吧？', `${sumOf(5)}。慢慢数，我不急。`],
    asks,
    thanks: ['收到。我把你的名字从红本子抄到蓝本子上了。'],
    patience: '红本子也不差，颜色喜庆。明天见。',
    reminder: `红本子翻开了，第一行就是你，${sumOf(5)}。`,
  },
  {
    step: 7,
    opening: ['我今天路过你的铁皮屋，灯还亮着。', `${sumOf(7)}。……电费也要省着点。`],
    insteadFor: ['GETITEMAMOUNT(2008)>0', ['你家灯还亮着。我……路过楼道。', `${sumOf(7)}。……电费也要省着点。`]],
    asks,
    thanks: ['好样的。下次我给你带个灯泡，省电的。'],
    patience: '明天就明天。灯泡我先留着。',
    reminder: `灯泡在我手上，${sumOf(7)}在你手上吗？`,
  },
  {
    step: 10,
    opening: ['我也欠过一个人。', '拿钱去还，他说忘了。', `我记性好：${sumOf(10)}，今晚。`],
    asks,
    thanks: ['……那个人要是看见你，会喜欢你的。'],
    patience: '好吧。就当我替他，让你缓一天。',
    reminder: `昨天我也想学他，说忘了。没忘，${sumOf(10)}。`,
  },
  {
    step: 14,
    opening: ['最近全城都在说你，说你比公交准时。', `我说，他还欠我${sumOf(14)}呢。他们都瞪我。`],
    insteadFor: [
      'PLOTMAINSTATE(302)==4',
      ['最近全城都在说你，说你替棋王找回了车。', `我说，他还欠我${sumOf(14)}呢。他们都瞪我。`],
    ],
    asks,
    thanks: ['收到了。明天我就去告诉他们，你说话算话。'],
    patience: '你让我在邻居面前怎么抬头？……明天！',
    reminder: `邻居们今天又瞪我了。${sumOf(14)}，帮我解解围。`,
  },
  {
    step: 20,
    opening: [
      `最后一次了。${sumOf(20)}。`,
      [['可还差几百万？', '可还差几百万吧？']],
      '什么几百万？',
      [['条子上写着', '条子上那一行，七位数。']],
      '你翻过来。',
      [['翻过来', `（背面：${ALL_DEBTS}。）`]],
      '那一行，是我的电话。',
      '你天天晚上拿着我的电话号码，等我的电话？',
      [['我以为是利息', '我以为是利息。']],
    ],
    asks,
    thanks: ['两清了。……那，就这样。', [['明天还打吗？', '明天还打吗？', '没有理由了。……被子盖好。']]],
    patience: '也好，多一天，就多打一个电话。',
    reminder: `真的是最后一次了。${sumOf(20)}。牛奶我都热好了。`,
  },
];

/**
 * Being in this array is what makes a night a loan. The test compares the objects themselves, so a
 * copy of one of these nights would be handled as a debt.
 */
const loans: Night[] = [
  {
    step: 26,
    opening: ['喂。没打错。', '我想跟你借点钱。', '别笑，我练了五天。'],
    asks: `${sumOf(26)}，买一只钟。`,
    thanks: ['我给你打了欠条。字丑，别裱。'],
    patience: '应该的。“明天”这两个字，我听得最多。',
    reminder: '又是我。钟在人家墙上，还走着。',
  },
  {
    step: 33,
    opening: ['年过完了，钱也过完了。', '你那边风不小。……我听电话里听的！'],
    insteadFor: [
      'GETITEMAMOUNT(2008)>0',
      ['年过完了，钱也过完了。', '你那壶水开了。', [['你怎么知道？', '你怎么知道？', '……我听电话里听的！']]],
    ],
    asks: `${sumOf(33)}，换一盏灯。`,
    thanks: ['欠条贴门上了。不是我贴的，是风。'],
    patience: '好。那盏灯还不知道自己要退休，让它再亮一晚。',
    reminder: '又是我。那盏灯多亮了一晚，有点得意。',
  },
  {
    step: 41,
    opening: ['七叔今天骂我没有？……没有啊。', '他哪怕骂一句呢。', '拿了人家孩子的轮子，得赔一个。'],
    insteadFor: ['PLOTMAINSTATE(2721)==4', ['他说不要，是吧。', '照借。拿了人家孩子的轮子，得赔一个。']],
    asks: `${sumOf(41)}。`,
    thanks: ['收到。你说，还不掉的东西，算谁的？'],
    patience: '不急。三十八年都没急。',
    reminder: '又是我。那孩子今天走着来的，走得很委屈。',
  },
  {
    step: 50,
    opening: ['河高了一尺。', '当心她家的袜子，别一起漆了。'],
    asks: `${sumOf(50)}，买漆。`,
    thanks: [
      '明天……我穿什么？',
      [
        ['穿袜子', '穿袜子。船上要脱鞋。', '……那我先去补一双。'],
        ['穿您平时的', '穿您平时的。', '平时，我不出门。'],
      ],
    ],
    patience: '行，漆也要等干。',
    reminder: '又是我。今天的河，比昨天更像河。',
  },
  {
    step: 60,
    // first he has to open his door
    after: 'PLOTMAINSTATE(1524)==4',
    opening: ['有个人，店刚关。', '这次你来打，我听着。'],
    asks: `${sumOf(60)}。`,
    stranger: [
      '……喂？铺子今天关门了，不好意思。',
      [
        [
          '河畔市缺人手',
          '河畔市缺人手。去吧，慢慢还。',
          '……缺人手？缺到什么时候？',
          [['吃饭了没有？', '吃饭了没有？', '……光顾着给别人做了。']],
        ],
        [
          '吃饭了没有？',
          '吃饭了没有？',
          '……卖了一天包子，忘了。',
          [['河畔市缺人手', '河畔市缺人手。去吧，慢慢还。', '……那儿有河吗？']],
        ],
      ],
    ],
    thanks: ['现在有人欠你了。', '头几天会睡不踏实，正常。'],
    patience: '那你先陪他说会儿话。别挂。',
    reminder: '又是我。他今天又把卷帘门擦了一遍。',
  },
];

const creditor = callerNamed('钱有财');
const stranger = { name: '陌生人', head: '2d/head/npc_31' };

/** Numbers within the hundred of a night. */
const PAY = 20;
/**
 * The answers jump to this number, whoever speaks there. The gaps between these numbers are the
 * room that each part has for its rows, up to 19 for an opening and about ten for the others.
 */
const PAID = 30;
/**
 * For a loan this is also the refusal: a task watches for the end of this chat.
 */
const WAIT = 40;
const REMINDER = 50;
const INSTEAD = 60;
/**
 * Used when a stranger has taken PAID. On step 60 the payment leads to 7030, the stranger's talk,
 * and from there to 7070.
 */
const THANKS = 70;
/**
 * A hundred numbers for each step: step 1 begins at 1101 and step 60 at 7001, so the nights stay
 * below the 10000 where the day calls begin.
 */
const chatOf = ({ step }: Night, part = 1) => 1000 + step * 100 + part;

/** Everything but the question itself, which leads to the thanks or to another day. */
function callOf(night: Night, question: Partial<Line>): ChatRow[] {
  // asks and stranger are left out on purpose-built names: the module has constants called the
  // same, and unpacking stranger would hide the caller who speaks those lines.
  const { step, opening, insteadFor, reminder, thanks, patience } = night;
  // The usual opening, the one from insteadFor and the reminder all lead to this one row, so a
  // payment looks the same whichever way the call began.
  const pay = chatOf(night, PAY);
  return [
    ...conversation(creditor, chatOf(night), opening, pay),
    lineOf(creditor, { id: pay, conversation: night.asks, repaymentNum: SUMS[step], ...question }),
    ...(night.stranger ? conversation(stranger, chatOf(night, PAID), night.stranger, chatOf(night, THANKS)) : []),
    ...conversation(creditor, chatOf(night, night.stranger ? THANKS : PAID), thanks),
    ...conversation(creditor, chatOf(night, WAIT), [patience]),
    ...conversation(creditor, chatOf(night, REMINDER), [reminder], pay),
    ...(insteadFor ? conversation(creditor, chatOf(night, INSTEAD), insteadFor[1], pay) : []),
  ];
}

/** A way out with money comes first: after the payment the chat goes on where it leads. */
const debtCall = (night: Night) =>
  callOf(night, {
    optionTitles: [`转账 ${SUMS[night.step]} 块`, '没钱了，我认输', '求你缓一天'],
    textOptions: [`给你，${SUMS[night.step]} 块。`, '没钱了，我认输。', '求你了，缓一天！'],
    optionEvents: [
      ['repayment', ''],
      ['noMoney', ''],
      ['delayRepayment', ''],
    ],
    optionJumpIds: [chatOf(night, PAID), chatOf(night, PAID), chatOf(night, WAIT)],
    optionSoundIds: [103, 0, 0],
    optionAdvId: ['', '', 'video_delay_repayment'],
  });

/** Who lends may say no: then he asks again tomorrow. */
const loanCall = (night: Night) =>
  callOf(night, {
    optionTitles: [`借你 ${SUMS[night.step]} 块`, '今晚不凑手'],
    textOptions: [`借你，${SUMS[night.step]} 块。`, '今晚不凑手。'],
    optionEvents: [['repayment', ''], []],
    optionJumpIds: [chatOf(night, PAID), chatOf(night, WAIT)],
    optionSoundIds: [103, 0],
    inputDelay: 1,
  });

/** after the first evening he stays on the phone's list */
const FIRST_MESSAGE = { weChatNpcId: 5, weChatChatId: 501 };

/**
 * Only row 1130 is changed, the thanks of the first evening. The other rows pass through as they
 * are.
 */
export const nightChats: ChatRow[] = [...debts.flatMap(debtCall), ...loans.flatMap(loanCall)].map((row) =>
  row.id === chatOf(debts[0], PAID) ? { ...row, ...FIRST_MESSAGE } : row,
);

/** One of the calls that a night may begin with. One payment settles them all: they watch the same report. */
interface Opening {
  id: number;
  baseTaskId: number;
  part: number;
  /**
   * Set for a debt's reminder only; nightMainTasks puts 2 where it is missing.
   */
  type?: 3;
  when?: Condition;
}

/** has asked for this loan before */
const refusalOf = ({ step }: Night) => 7200 + step;

/** The first whose condition holds is heard. */
function openingsOf(night: Night): Opening[] {
  // An empty text stands for no condition, so the parts can be joined below without a special
  // case.
  const { step, insteadFor, after = '' } = night;
  const bLoan = loans.includes(night);
  // Ten numbers for each step, used from one below to two above: step 7 has 70, 71 and 72, step 33
  // has 329, 330 and 331. Neighbouring steps can't collide.
  const id = step * 10;
  // Dropping the empty part keeps the condition from beginning with &&, as most nights have no
  // after.
  const also = (when: Condition) => [after, when].filter(Boolean).join('&&');
  // Asks for nothing beyond after, so it has to stand behind the special opening, which would
  // otherwise never get its turn.
  const usual: Opening = { id: id + 1, baseTaskId: 1000 + step, part: 1, when: after };
  const instead: Opening[] = insteadFor
    ? [{ id, baseTaskId: 7000 + step, part: INSTEAD, when: also(insteadFor[0]) }]
    : [];
  // A debt's reminder has no condition of its own; its type sets it apart from the openings before
  // it. Step 7 gives tasks 7007, 1007 and 1107.
  if (!bLoan) return [...instead, usual, { id: id + 2, baseTaskId: 1100 + step, part: REMINDER, type: 3 }];
  // After a refusal the conditions of the other openings may still hold, so this one has to come
  // first, or he would ask as if for the first time. For step 26 it asks for BASESTATE(7226)>=3.
  const again = {
    id: id - 1,
    baseTaskId: 1100 + step,
    part: REMINDER,
    when: also(`BASESTATE(${refusalOf(night)})>=3`),
  };
  return [again, ...instead, usual];
}

const nights = [...debts, ...loans];

/**
 * Every opening of a night gets a task, and all of them wait for the same sum with the same
 * question row as param. The refusal tasks are extra: 7226 waits for the end of chat 3640. No row
 * of nightMainTasks starts them, hence they are unlocked from the beginning.
 */
export const nightTasks: BaseTaskRow[] = [
  ...nights.flatMap((night) =>
    openingsOf(night).map(({ baseTaskId }) =>
      watch(baseTaskId, 'MSG_PAY_LOAN', 'EQUAL', SUMS[night.step], {
        param: String(chatOf(night, PAY)),
        desc: loans.includes(night) ? `借给钱有财 ${SUMS[night.step]} 块` : `还给钱有财 ${SUMS[night.step]} 块`,
      }),
    ),
  ),
  ...loans.map((night) =>
    watch(refusalOf(night), 'MSG_FINISH_CHAT', 'EQUAL', chatOf(night, WAIT), {
      bDefaultUnlcok: true,
      desc: '今晚不凑手',
    }),
  ),
];

/**
 * Keeps the order that openingsOf gives. Step 26 yields row 259, which starts at the reminder
 * 3650, and then row 261, which starts at 3601.
 */
export const nightMainTasks = nights.flatMap((night) =>
  openingsOf(night).map(
    ({ id, baseTaskId, part, type, when = '' }): MainTaskRow => ({
      id,
      type: type ?? 2,
      taskProgress: night.step,
      condition: when,
      chatType: 1,
      baseTaskId,
      storyId: chatOf(night, part),
    }),
  ),
);
