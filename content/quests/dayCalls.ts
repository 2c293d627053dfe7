import type { BaseTaskRow, ChatRow, Condition, MainTaskRow } from '../schema';
import { type Caller, conversation, lineOf, type Turn } from './phoneCall';
import { watch } from './watch';

/** Who calls by day. A call has to be over when it has been heard, or the phone would ring again. */

interface Call {
  id: number;
  who: Caller;
  when: Condition;
  turns: Turn[];
  /** gold that comes with it */
  gift?: number;
  /** person and message that come to the phone with the call */
  friend?: [npcId: number, chatId: number];
}

const mother = { name: '妈妈', head: '2d/head/mother' };
const father = { name: '爸爸', head: '2d/head/father' };
const aFei = { name: '阿飞', head: '2d/head/npc_21' };

const calls: Call[] = [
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
    when: 'day>=6&&hr>=18',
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
];

/** Numbers within the hundred of a call. */
const LAST = 40;
const chatOf = ({ id }: Call, part = 1) => 10000 + id * 100 + part;

/** Shown where a chat is asked for without a number. */
const wrongNumber = lineOf(
  { name: '陌生号码', head: '2d/head/npc_31' },
  { id: 1, conversation: '不好意思，打错了。', bOver: true, overDelay: 2 },
);

export const dayChats: ChatRow[] = [
  wrongNumber,
  ...calls.flatMap((call) => {
    const [weChatNpcId, weChatChatId] = call.friend ?? [0, 0];
    const last = chatOf(call, LAST);
    return [
      ...conversation(call.who, chatOf(call), call.turns, last),
      lineOf(call.who, { id: last, bOver: true, overDelay: 1, weChatNpcId, weChatChatId }),
    ];
  }),
];

export const dayCallTasks: BaseTaskRow[] = calls.map((call) =>
  watch(1200 + call.id, 'MSG_FINISH_CHAT', 'EQUAL', chatOf(call, LAST), {
    addCoin: call.gift ?? 0,
    itemStatisId: 52401,
    desc: `和${call.who.name}通个电话`,
  }),
);

export const dayMainTasks: MainTaskRow[] = calls.map((call) => ({
  id: 1000 + call.id,
  type: 1,
  taskProgress: 0,
  condition: call.when,
  chatType: 1,
  baseTaskId: 1200 + call.id,
  storyId: chatOf(call),
}));
