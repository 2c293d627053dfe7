/*
 * Turns a written list of daytime phone calls into the three tables that play them. A row of
 * dayMainTasks starts a chat when its condition holds, the rows of dayChats carry the talk to a
 * closing number, and a task in dayCallTasks waits until the chat with that number is reported as
 * finished. The three are tied only by arithmetic on the call's id: call 5 is main task 1005, chat
 * 10501 and task 1205. The state of such a task is also what heard() reads, and so a later call
 * can depend on an earlier one.
 */
import type { BaseTaskRow, ChatRow, Condition, MainTaskRow } from '../schema';
import { unique } from '../schema/table';
import { LOVED, UNLOVED } from './love';
import { type Caller, callerNamed, conversation, hangingUp, type Turn } from './phoneCall';
import { BEFORE_THE_VOYAGE, NOBODY_AT_302, OWES } from './secrets';
import { watch } from './watch';

/** Who calls by day, at most one a day. A call is over when it has been heard, or the phone would ring again. */

interface Call {
  /**
   * The numbers of chat, task and main task are computed from it. Changing it moves all three,
   * while conditions that name the old number, such as heard(5), stay behind.
   */
  id: number;
  who: Caller;
  /**
   * The call's own part only; dayMainTasks appends the common rule with &&. Since that rule asks
   * for hr<20, a start at 20 or later written here could never come true.
   */
  when: Condition;
  /**
   * A plain string is said by the caller. A nested list holds what the player may choose: the
   * button, the words then spoken and, where there is a third entry, the caller's reply.
   */
  turns: Turn[];
  /** gold that comes with it */
  gift?: number;
  /** person and message that come to the phone with the call */
  friend?: [npcId: number, chatId: number];
  /** the same call as that one, for others: only one of the two is heard */
  insteadOf?: number;
}

const mother = { name: '妈妈', head: '2d/head/mother' };
const father = { name: '爸爸', head: '2d/head/father' };
const aFei = callerNamed('阿飞');
const stranger = { name: '陌生号码', head: '2d/head/npc_31' };
const creditor = callerNamed('钱有财');

/** after that call */
const heard = (id: number): Condition => `BASESTATE(${1200 + id})>=3`;

/**
 * Ids are keys and not positions: 20 stands before 13 because 13 waits for heard(20). The days are
 * lower bounds, so a call that finds no turn today stays due tomorrow as long as the rest of its
 * condition holds.
 */
const written: Call[] = [
  {
    id: 1,
    who: mother,
    when: 'day>=2&&hr>=12',
    turns: [
      '喂？听得见吗？妈妈的手机是不是坏了？',
      '哦，听见了听见了。你那边冷不冷？',
      '吃得好不好？要说实话。',
      [
        ['吃得很好', '吃得很好，这里的包子特别大。', '那就好！给你转了一百块，买点肉。别告诉你爸。'],
        ['有点想家', '吃得好，就是有点想家。', '……傻孩子，家又不会跑。给你转了一百块，买点甜的。'],
      ],
    ],
    gift: 100,
  },
  {
    id: 2,
    who: aFei,
    when: 'day>=4&&hr>=9',
    turns: [
      '你好，你的快递！……啊不对，打错了。',
      '等等，你就是那个新来的吧？全城都在说你！',
      '我叫阿飞，送快递的。交个朋友吗？',
      [
        ['交！', '交！以后我的快递都归你。', '好兄弟！门铃我只按三下，那就是我！'],
        ['你是不是又打错了', '你确定没有又打错？', '哈哈哈，这次没有！这次是故意的！'],
      ],
    ],
    friend: [20, 2001],
  },
  {
    id: 3,
    who: father,
    when: 'day>=6&&hr>=17',
    turns: [
      '……',
      '嗯，是我。',
      '你妈让我问你，灯泡会不会换。',
      '不会的话，我教你。先把电关了。',
      [
        ['会了', '会了，爸。', '嗯。那……没事了。早点睡。'],
        ['你教我吧', '你教我吧，我忘了。', '好，好。第一步，关电。第二步……第二步慢慢来，不着急。'],
      ],
    ],
  },
  {
    id: 4,
    who: mother,
    when: 'day>=8&&hr>=10',
    turns: [
      '你爸不担心你。',
      '他只是把天气预报调到了你们那儿。',
      [
        ['听说今天有雨', '听说今天有雨。', '难怪，他把自家衣服收了。'],
        ['我也不担心他', '我也不担心他。', '那你每天看我们这儿下不下雪，干什么？'],
      ],
    ],
  },
  {
    id: 5,
    who: stranger,
    when: 'day>=9&&hr>=13',
    turns: [
      '王师傅吗？空调不响了。',
      [
        ['不响不好吗？', '不响不是好事吗？', '……也对。那我坐会儿。'],
        ['您打错了', '您打错了，我不是王师傅。', '哦。……那你听听，是不是不响了？'],
      ],
    ],
  },
  {
    id: 6,
    who: father,
    when: `day>=12&&hr>=12&&${heard(1)}`,
    turns: [
      '给你转了五十。别告诉你妈。',
      [
        ['妈也这么说', '妈也说过这句。', '……她转了多少？算了，你别说。我也不说。'],
        ['谢谢爸', '谢谢爸。', '谢什么。钱是私房的，话也是。'],
      ],
    ],
    gift: 50,
  },
  {
    id: 7,
    who: aFei,
    when: `day>=13&&hr>=10&&${heard(2)}&&${NOBODY_AT_302}`,
    turns: [
      '302 又不开门！',
      '里面说“放着”，声音像我欠他钱！',
      [
        ['你欠他钱吗？', '你欠他钱吗？', '没有！……我得回去问问！'],
        ['那你放了吗？', '那你放着了吗？', '放了！他又说“轻点”！我都走到楼下了！'],
      ],
    ],
  },
  {
    id: 8,
    who: creditor,
    when: `day>=17&&hr>=9&&${OWES}`,
    turns: [
      '（窸窸窣窣。手机在谁的口袋里。）',
      '（罗大姐的声音）豆浆一杯，还装牛奶杯？',
      '嘘！',
      [
        ['喂？', '喂？', '……你打给我干什么？电话费很贵的！'],
        ['不出声', '……', '（吸溜。）……啊。威风。'],
      ],
    ],
  },
  {
    id: 9,
    who: mother,
    when: 'day>=22&&hr>=11&&mainTaskProgress>21',
    turns: [
      '你面馆的招牌寄到家了。你爸擦了一下午。',
      [
        ['我怕你们担心', '……我怕你们担心，才没说。', '我们早就担心完了。店是房东的，面是你的。'],
        ['谁寄的？', '谁寄的？', '没写名字。包了七层，比你爸包饺子还严。'],
      ],
      '挂在厨房了。油烟一熏，它认得路。',
    ],
  },
  {
    id: 10,
    who: stranger,
    when: 'day>=24&&hr>=14',
    turns: [
      '我在对岸。替我跟老陈说：炮二平五。',
      '邮票太贵了。',
      [
        ['您贵姓？', '您贵姓？', '姓吴。他赢了才记得。'],
        ['哪个老陈？', '哪个老陈？', '凉亭里，一步想三天的那个。'],
      ],
    ],
  },
  {
    id: 11,
    who: creditor,
    when: `day>=29&&hr>=15&&mainTaskProgress>26&&${BEFORE_THE_VOYAGE}`,
    turns: [
      '问你个事。“七叔您好”后面，一般写什么？',
      [
        ['写“吃了吗”', '写“吃了吗”。', '……太亲了。我再想想。'],
        ['写“见信好”', '写“见信好”。', '见信是好。见了我呢？……撕了，重写。'],
      ],
    ],
  },
  {
    id: 12,
    who: father,
    when: 'day>=31&&hr>=16',
    turns: [
      '给你留了一碗。',
      '凉了，我替你吃了。又盛了一碗。',
      [
        ['爸，别盛了', '爸，别盛了，撑着你。', '不撑。碗空着，你妈要往里看的。'],
        ['什么馅的？', '什么馅的？', '你妈说保密。……咬了一口，还是保密。'],
      ],
    ],
  },
  {
    id: 20,
    who: { name: '王师傅', head: '2d/head/npc_36' },
    // before somebody else has repaired it
    when: `day>=34&&hr>=13&&${heard(5)}&&BASESTATE(1213)<3`,
    turns: [
      '我姓王，修空调的。',
      '听说有人找我，找到你那儿去了。',
      [
        ['他空调不响了', '他家空调不响了。', '不响了？那是它想通了。……我去劝劝。'],
        ['您怎么有我号码？', '您怎么有我的号码？', '他给的。他说打你这个，有人接。'],
      ],
    ],
  },
  {
    id: 13,
    who: stranger,
    when: `day>=37&&hr>=13&&${heard(20)}`,
    turns: [
      '空调修好了，我自己修的。',
      '没人可打了，就打给你。',
      [
        ['坏了再打', '那坏了再打。', '好。……有点盼着它坏。'],
        ['王师傅呢？', '王师傅呢？', '来过。坐了一下午，没舍得修。'],
      ],
    ],
  },
  {
    id: 14,
    who: aFei,
    when: `day>=39&&hr>=10&&${heard(7)}&&${NOBODY_AT_302}`,
    turns: [
      '302 开门了！一条缝！',
      '里面有副墨镜！',
      [
        ['墨镜后面呢？', '墨镜后面呢？', '后面是黑的！……墨镜嘛！'],
        ['你按了几下？', '你按了几下？', '三下！缝是第三下开的！它给了我五星！'],
      ],
    ],
  },
  {
    id: 21,
    who: callerNamed('方敬明'),
    when: 'day>=44&&hr>=9',
    turns: [
      '您好，河畔银行。通知您：今天没有事。',
      '按规定，没有事也要通知。',
      [
        ['收到', '收到。', '谢谢配合。全城都说收到。今天这两个字，很满。'],
        ['那您打来干什么', '那您打来干什么？', '拴笔的绳子放长了，够到了电话。'],
      ],
    ],
  },
  {
    id: 15,
    who: mother,
    when: `day>=45&&hr>=17&&${UNLOVED}`,
    turns: [
      '今天，有人陪你吃饭吗？',
      [
        ['有，一桌', '有，一桌。', '一桌好，洗碗的人多。'],
        ['有，一条河', '有，一条河。', '河不会夹菜。你替它多吃两口。'],
      ],
    ],
  },
  {
    id: 19,
    who: mother,
    when: `day>=45&&hr>=17&&${LOVED}`,
    turns: [
      '今天，有人陪你吃饭吗？',
      [
        ['她在抢我的菜', '有，她在抢我的菜。', '抢得好。你从小护食，也该有人治治。'],
        ['我在抢她的菜', '有，我在抢她的菜。', '让着点。你爸让了我三十年，也没瘦。'],
      ],
    ],
    insteadOf: 15,
  },
  {
    id: 16,
    who: { name: '从前的房东', head: '2d/head/npc_31' },
    when: 'day>=46&&hr>=10',
    turns: [
      '你那间铺子又空了。给你便宜两成。',
      [
        ['门口有河吗？', '门口有河吗？', '……有地铁。'],
        ['便宜两成？', '便宜两成？', '……三成。墙上还有你的油烟，我没舍得刷。'],
      ],
      '回来吗？',
      [
        ['我搬家了', '替我告诉它，我搬家了。'],
        ['让我想一晚', '让我想一晚。', '别想了，你声音都变慢了。'],
      ],
      '那我自己租了，卖面。……盐放几勺？',
      [['一勺半', '一勺半。那半勺，等客人说淡。', '记下了。第一碗，给你留着凉。']],
    ],
  },
  {
    id: 17,
    who: father,
    when: `day>=47&&hr>=12&&mainTaskProgress>41&&${BEFORE_THE_VOYAGE}`,
    turns: [
      '你妈说，你们在修一条船。',
      '船漏水？先让人下来。',
      [
        ['然后呢？', '然后呢？', '然后……你先别挂。'],
        ['人都下来了', '人都下来了。', '那就好。船的事，明天再漏。'],
      ],
    ],
  },
  {
    id: 18,
    who: creditor,
    when: `day>=49&&hr>=14&&mainTaskProgress>41&&${BEFORE_THE_VOYAGE}`,
    turns: [
      '有人三十八年没骂过你，是不是更吓人？',
      [
        ['也许他没生气', '也许他没生气。', '三十八年不生气，那得多生气。'],
        ['你先骂他一句', '要不，你先骂他一句？', '……我在家练过。骂完给他道了半天歉。'],
      ],
    ],
  },
];

/** Numbers within the hundred of a call. */
const LAST = 40;
/**
 * Each call owns a hundred numbers above 10000: call 5 begins at 10501, call 21 at 12101. The
 * spoken lines must stay below part 40, where the closing row sits.
 */
const chatOf = ({ id }: Call, part = 1) => 10000 + id * 100 + part;

/**
 * A call with insteadOf ends on the closing number of the other one. Call 19 starts at 11901 but
 * ends at 11540, just as call 15 does, so finishing either gives one and the same report.
 */
const lastOf = (call: Call) => 10000 + (call.insteadOf ?? call.id) * 100 + LAST;

/** Shown where a chat is asked for without a number. */
const wrongNumber = conversation(stranger, 1, ['不好意思，打错了。']);

/**
 * The tables below read this list and not the raw one, so a call added to written reaches all of
 * them.
 */
const calls = unique('calls', written, ({ turns }) => String(turns[0]));

/**
 * Kept as a list of its own because hangingUp is handed all of it below: the lines that end on
 * 11540 come from two calls, 15 and 19.
 */
const words = calls.flatMap((call) => conversation(call.who, chatOf(call), call.turns, lastOf(call)));

export const dayChats: ChatRow[] = [
  ...wrongNumber,
  ...words,
  ...calls.flatMap((call) => {
    // The closing row is made for the call that this one replaces, and making it again would
    // repeat its number. A friend set on such a call would be dropped here as well.
    if (call.insteadOf) return [];
    // Two zeros stand for nobody. Call 2 passes 20 and 2001 on to the hanging up, so the new
    // friend belongs to the end of the call and not to its beginning.
    const [weChatNpcId, weChatChatId] = call.friend ?? [0, 0];
    return hangingUp(call.who, lastOf(call), words, { weChatNpcId, weChatChatId });
  }),
];

/**
 * Task 1201 waits for chat 10140 and brings a hundred gold. Tasks 1215 and 1219 both wait for
 * 11540, so a gift on either would hang on that shared report and not on which of the two calls
 * was heard.
 */
export const dayCallTasks: BaseTaskRow[] = calls.map((call) =>
  watch(1200 + call.id, 'MSG_FINISH_CHAT', 'EQUAL', lastOf(call), {
    // of two calls only one is answered, and settles both
    bDefaultUnlcok: calls.some(({ insteadOf }) => insteadOf && [call.id, call.insteadOf].includes(insteadOf)),
    addCoin: call.gift ?? 0,
    itemStatisId: 52401,
    desc: `和${call.who.name}通个电话`,
  }),
);

/** nobody rings late, or on a day on which somebody has */
const IN_TURN = 'hr<20&&TODAYEVENT(MSG_FINISH_CHAT)==0';

/**
 * Call 1 becomes row 1001, which starts chat 10101 with task 1201 once day>=2&&hr>=12 and the
 * common rule hold. Call 3 asks for hr>=17, which leaves it three hours. taskProgress is 0
 * throughout; a call that depends on the main line says so in its condition, as 9 does with
 * mainTaskProgress>21.
 */
export const dayMainTasks: MainTaskRow[] = calls.map((call) => ({
  id: 1000 + call.id,
  type: 1,
  taskProgress: 0,
  condition: `${call.when}&&${IN_TURN}`,
  chatType: 1,
  baseTaskId: 1200 + call.id,
  storyId: chatOf(call),
}));
