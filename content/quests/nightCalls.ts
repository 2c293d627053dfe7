/*
 * Builds phone calls from two short lists, the debts and the calls by day. Each entry becomes a
 * chain of chat rows linked by jump numbers, one or two base tasks that watch for its outcome, and
 * main tasks that tie a moment of the game to a task and the first row of a chat. The three
 * exported tables find each other only through numbers worked out from a step or an id, so a
 * change to that arithmetic has to be made in all of them.
 */
import { PEOPLE } from '../cast';
import type { BaseTaskRow, ChatRow, MainTaskRow } from '../schema';
import { headOf } from '../talks/compile';
import { watch } from './watch';

/** The nightly calls of 钱有财, to whom the player owes money, and what other people call about. */

interface Debt {
  /** the evening's step of the main line; steps without a debt are quiet */
  step: number;
  /**
   * Goes into the payment, its option texts and the tasks, but the opening and the reminder spell
   * the sum out in words and have to be changed by hand.
   */
  amount: number;
  opening: string[];
  /**
   * Said after the payment and also after the answer that there is no money, as both jump to the
   * same row.
   */
  thanks: string;
  patience: string;
  /**
   * Opens the second task of the evening in place of the opening, then leads to the same question.
   */
  reminder: string;
}

/**
 * Each step may occur once, because all numbers of a debt come from it. Gaps between steps are
 * evenings without a call.
 */
const debts: Debt[] = [
  {
    step: 1,
    amount: 100,
    opening: ['喂，是我，钱有财。', '听说你到河畔市了？河边风大，记得关窗。', '好了，说正事：今晚先还一百。'],
    thanks: '收到了。……第一天就准时，少见。早点睡。',
    patience: '行，缓一天。我去热我的牛奶了。',
    reminder: '昨天的一百，今天的你，都到齐了吗？',
  },
  {
    step: 2,
    amount: 300,
    opening: ['又是我。别叹气，我听见了。', '今晚三百。你要是会钓鱼，这不难。'],
    thanks: '三百，一张不少。你这人，有点意思。',
    patience: '那就明天。我睡得早，别让我等。',
    reminder: '三百块睡了一晚，没长大，也没变小。',
  },
  {
    step: 3,
    amount: 800,
    opening: ['今天月亮挺圆，像一枚硬币。', '说到硬币，八百。'],
    thanks: '好。……你吃饭了没有？算了，我就随便问问。',
    patience: '缓一天可以。但是饭要吃，听见没？',
    reminder: '八百，加一句“吃了吗”。先回答后面那个。',
  },
  {
    step: 5,
    amount: 1500,
    opening: ['这两天没打给你，你是不是还不习惯？', '一千五。慢慢数，我不急。'],
    thanks: '收到。我把你的名字从红本子抄到蓝本子上了。',
    patience: '红本子也不差，颜色喜庆。明天见。',
    reminder: '红本子翻开了，第一行就是你，一千五。',
  },
  {
    step: 7,
    amount: 2500,
    opening: ['我今天路过你的铁皮屋，灯还亮着。', '两千五。……电费也要省着点。'],
    thanks: '好样的。下次我给你带个灯泡，省电的。',
    patience: '明天就明天。灯泡我先留着。',
    reminder: '灯泡在我手上，两千五在你手上吗？',
  },
  {
    step: 10,
    amount: 5000,
    opening: ['我跟你说个秘密：我年轻时，也欠过人钱。', '那个人让我缓了十年。我没那么好，五千，今晚。'],
    thanks: '……那个人要是看见你，会喜欢你的。',
    patience: '好吧。就当我替他，让你缓一天。',
    reminder: '十年我给不了，一天给过了。五千。',
  },
  {
    step: 14,
    amount: 9000,
    opening: ['最近全城都在说你。说你修了棋，救了猫，还会唱歌。', '我说，他还欠我九千呢。他们都瞪我。'],
    thanks: '收到了。明天我就去告诉他们，你是个说话算话的人。',
    patience: '你让我在邻居面前怎么抬头？……明天！',
    reminder: '邻居们今天又瞪我了。九千，帮我解解围。',
  },
  {
    step: 20,
    amount: 20000,
    opening: ['最后一次了。打完这个电话，我就没有理由再找你了。', '两万。还完，这本子我就烧了。'],
    thanks: '两清了。……以后晚上八点，我请你喝牛奶。不收钱。',
    patience: '也好，多一天，就多打一个电话。',
    reminder: '真的是最后一次了。两万。牛奶我都热好了。',
  },
];

/**
 * Taken by place, so a person put in before him in the cast would make somebody else call.
 */
const creditor = PEOPLE[4];
const PLAYER_HEAD = '2d/head/zhujue';

/** adds a person's first message to the phone */
const contact = (weChatNpcId: number, weChatChatId: number) => ({ weChatNpcId, weChatChatId });

/**
 * Only the number is required; chat() fills in whatever else a line leaves out.
 */
interface Line extends Partial<ChatRow> {
  id: number;
}

/**
 * The given line is spread last and so wins over the defaults, which describe a silent row that
 * neither offers, pays nor ends anything.
 */
function chat(talkName: string, leftHeadIcon: string, line: Line): ChatRow {
  return {
    talkName,
    conversation: '',
    picture: '',
    leftHeadIcon,
    rightHeadIcon: PLAYER_HEAD,
    soundId: 0,
    textOptions: [],
    optionTitles: [],
    optionEffects: [],
    optionJumpIds: [],
    optionEvents: [],
    optionConditions: [],
    optionSoundIds: [],
    optionLockTip: [],
    optionAdvId: [],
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

/** Lines one after the other; the last goes on at `next`. */
function lines(name: string, head: string, firstId: number, texts: string[], next: number): ChatRow[] {
  // The three opening lines of step 1 run 1101, 1102, 1103 and then jump to 1120. There must be at
  // least one text, since tasks start at the first number, and at most 19, or the texts would
  // reach the question.
  return texts.map((conversation, index) =>
    chat(name, head, {
      id: firstId + index,
      conversation,
      optionJumpIds: [index + 1 < texts.length ? firstId + index + 1 : next],
    }),
  );
}

/** Numbers within the hundred of a debt. */
const PAY = 20;
/**
 * In a call by day the replies start here, one number for each answer, so there is room for ten
 * before WAIT.
 */
const PAID = 30;
/**
 * For a debt this is the day's grace; for a call by day it is the common end.
 */
const WAIT = 40;
const REMINDER = 50;

/**
 * Two ways lead to one question: the opening runs into PAY, and so does the reminder on a later
 * evening. From there the chat goes to PAID or WAIT, and both end it. The option lists belong
 * together by place, so an option added to one needs an entry in each of them.
 */
function chatOf({ step, amount, opening, thanks, patience, reminder }: Debt): ChatRow[] {
  const base = 1000 + step * 100;
  const { name } = creditor;
  const head = headOf(creditor);
  const say = (line: Line) => chat(name, head, line);
  return [
    ...lines(name, head, base + 1, opening, base + PAY),
    // a way out with money comes first: after the payment the chat goes on where it leads
    say({
      id: base + PAY,
      // both may say this: who asks for a day more repeats it
      conversation: '说好的事，说到做到。',
      repaymentNum: amount,
      optionTitles: [`转账 ${amount} 块`, '我真的没钱了', '求你缓一天'],
      textOptions: [`给你，${amount} 块。`, '我真的没钱了……', '求你了，缓一天！'],
      optionEvents: [
        ['repayment', ''],
        ['noMoney', ''],
        ['delayRepayment', ''],
      ],
      optionJumpIds: [base + PAID, base + PAID, base + WAIT],
      optionEffects: [0, 0, 0],
      optionConditions: ['', '', ''],
      optionSoundIds: [103, 0, 0],
      optionLockTip: ['', '', ''],
      optionAdvId: ['', '', 'video_delay_repayment'],
    }),
    // after the first evening he stays on the phone's list
    say({ id: base + PAID, conversation: thanks, bOver: true, overDelay: 2, ...(step === 1 && contact(5, 501)) }),
    say({ id: base + WAIT, conversation: patience, bOver: true, overDelay: 2 }),
    say({ id: base + REMINDER, conversation: reminder, optionJumpIds: [base + PAY] }),
  ];
}

/** A call by day. It has to be over when it has been heard, or the phone would ring again. */
interface Call {
  /**
   * Sets all numbers of the call: its chat rows, its base task and its main task.
   */
  id: number;
  name: string;
  head: string;
  when: string;
  texts: string[];
  question: string;
  /**
   * Each answer is the short label, what the player says in full, and what comes back.
   */
  answers: [title: string, text: string, reply: string][];
  /**
   * Paid as coins by the base task, not by the chat, so it comes whatever the answer is. The
   * replies name the sum in words and have to agree with it.
   */
  gift?: number;
  /** person and message that come to the phone with the call */
  friend?: [npcId: number, chatId: number];
}

const calls: Call[] = [
  {
    id: 1,
    name: '妈妈',
    head: '2d/head/mother',
    when: 'day>=2&&hr>=12',
    texts: ['喂？听得见吗？妈妈的手机是不是坏了？', '哦，听见了听见了。你那边冷不冷？'],
    question: '吃得好不好？要说实话。',
    answers: [
      ['吃得很好', '吃得很好，这里的包子特别大。', '那就好！给你转了一百块，买点肉。别告诉你爸。'],
      ['有点想家', '吃得好，就是有点想家。', '……傻孩子，家又不会跑。给你转了一百块，买点甜的。'],
    ],
    gift: 100,
  },
  {
    id: 2,
    name: '阿飞',
    head: '2d/head/npc_21',
    when: 'day>=4&&hr>=9',
    texts: ['你好，你的快递！……啊不对，打错了。', '等等，你就是那个新来的吧？全城都在说你！'],
    question: '我叫阿飞，送快递的。交个朋友吗？',
    answers: [
      ['交！', '交！以后我的快递都归你。', '好兄弟！门铃我只按三下，那就是我！'],
      ['你是不是又打错了', '你确定没有又打错？', '哈哈哈，这次没有！这次是故意的！'],
    ],
    friend: [20, 2001],
  },
  {
    id: 3,
    name: '爸爸',
    head: '2d/head/father',
    when: 'day>=6&&hr>=18',
    texts: ['……', '嗯，是我。', '你妈让我问你，灯泡会不会换。'],
    question: '不会的话，我教你。先把电关了。',
    answers: [
      ['会了', '会了，爸。', '嗯。那……没事了。早点睡。'],
      ['你教我吧', '你教我吧，我忘了。', '好，好。第一步，关电。第二步……第二步慢慢来，不着急。'],
    ],
  },
];

/**
 * The first call runs 5101, 5102 and the question 5120, then 5130 or 5131 by answer, and ends at
 * 5140. All answers meet in that last row, which says nothing, so that one number is enough to
 * tell that the call has been heard.
 */
function chatOfCall({ id, name, head, texts, question, answers, friend }: Call): ChatRow[] {
  const base = 5000 + id * 100;
  // Gives each option the same value, in a list as long as the answers, whatever their count.
  const none = <Value>(value: Value) => answers.map(() => value);
  return [
    ...lines(name, head, base + 1, texts, base + PAY),
    chat(name, head, {
      id: base + PAY,
      conversation: question,
      optionTitles: answers.map(([title]) => title),
      textOptions: answers.map(([, text]) => text),
      optionJumpIds: answers.map((_, index) => base + PAID + index),
      optionEffects: none(0),
      optionEvents: none([] as []),
      optionConditions: none(''),
      optionSoundIds: none(0),
      optionLockTip: none(''),
      optionAdvId: none(''),
      inputDelay: 1,
    }),
    ...answers.map(([, , reply], index) =>
      chat(name, head, { id: base + PAID + index, conversation: reply, optionJumpIds: [base + WAIT] }),
    ),
    chat(name, head, { id: base + WAIT, bOver: true, overDelay: 1, ...(friend && contact(...friend)) }),
  ];
}

/** Shown where a chat is asked for without a number. */
const wrongNumber = chat('陌生号码', '2d/head/npc_31', {
  id: 1,
  conversation: '不好意思，打错了。',
  bOver: true,
  overDelay: 2,
});

/**
 * Debts number their rows from 1000 + step * 100 and calls from 5000 + id * 100, so the two stay
 * apart as long as steps remain at 40 or below.
 */
export const chats: ChatRow[] = [wrongNumber, ...debts.flatMap(chatOf), ...calls.flatMap(chatOfCall)];

/** One payment settles the evening's task and the one that was put off: both watch the same report. */
const payTask = (id: number, { step, amount }: Debt): BaseTaskRow =>
  watch(id, 'MSG_PAY_LOAN', 'EQUAL', amount, {
    param: String(1000 + step * 100 + PAY),
    desc: `还给钱有财 ${amount} 块`,
  });

/**
 * The parameter of a payment task is the number of the question, 1120 for step 1, so that payments
 * of different evenings aren't mixed up even if their sums were equal. A call is settled by its
 * last row instead, and one without a gift adds 0 coins.
 */
export const callTasks: BaseTaskRow[] = [
  ...debts.flatMap((debt) => [payTask(1000 + debt.step, debt), payTask(1100 + debt.step, debt)]),
  ...calls.map(({ id, gift = 0, name }) =>
    watch(1200 + id, 'MSG_FINISH_CHAT', 'EQUAL', 5000 + id * 100 + WAIT, {
      addCoin: gift,
      itemStatisId: 52401,
      desc: `和${name}通个电话`,
    }),
  ),
];

/**
 * Step 5 gives task 51, which opens chat 1501 and waits for base task 1005, and task 52, which
 * opens the reminder 1550 and waits for 1105. Calls by day have no step: their progress is 0 and
 * their own condition decides when they come.
 */
export const mainTasks: MainTaskRow[] = [
  ...debts.flatMap(({ step }): MainTaskRow[] => {
    const common = { taskProgress: step, condition: '', chatType: 1 as const };
    const chatId = 1000 + step * 100;
    return [
      { id: step * 10 + 1, type: 2, ...common, baseTaskId: 1000 + step, storyId: chatId + 1 },
      { id: step * 10 + 2, type: 3, ...common, baseTaskId: 1100 + step, storyId: chatId + REMINDER },
    ];
  }),
  ...calls.map(
    ({ id, when }): MainTaskRow => ({
      id: 1000 + id,
      type: 1,
      taskProgress: 0,
      condition: when,
      chatType: 1,
      baseTaskId: 1200 + id,
      storyId: 5000 + id * 100 + 1,
    }),
  ),
];
