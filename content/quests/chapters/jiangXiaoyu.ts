/*
 * Holds two quest chains and the talks they open, as plain data built once when the module loads.
 * A talk step names its story by the key under stories, so renaming one means renaming the other.
 * The first chain carries no trigger and no story of its own, only work, a message and a walk. The
 * second waits for its condition, then leads from the clothesline to the bridge, each talk closing
 * one step.
 */
import { act, answer, ask, chat, from, say, tell } from '../../talks/Talk';
import { type Chapter, fishing, LOVE_LINE, MAIN_LINE, offeredAtOnce, talkTo, walkingWith } from '../Chain';
import { AT_HER_PIER, RAN_AWAY } from '../lastFerry';

/**
 * There is no actions block, so the two memories are reached by dotted names under NPCJiangNan.
 * Both options of those questions fire the same memory, and a new option needs it too, or the
 * player could pass without it. The 3 in fishing(3) is repeated as 三竿 in the desc. In the walk
 * step, openCondition and tip stand after the spread, so they win over same-named fields from the
 * helper. The trigger joins RAN_AWAY to hr>=7: at hour 6 the boat is not yet reported missing.
 */
export const jiangXiaoyu: Chapter = {
  stories: {
    // a boat has run away from home
    clothesline: from(
      12,
      tell('钓台边空了一块，水很平。晾衣绳还在，一只袜子也没剩。'),
      say('船呢？！我还量过它！量了三遍！'),
      chat(
        '它是不是听见了？我说它屁股有点宽！',
        answer('你说它什么？', '你说它什么？', say('我是夸它！宽了稳！……跟船不能说实话！')),
        answer('谁家的船？', '那是谁家的船？', say('小渔家的！……对啊。谁问过小渔？')),
      ),
      tell('绳子上夹着一张纸：“船和我出门了！别找！在第二座桥下面！”'),
    ),
    secondBridge: [
      say('我没躲！我迷路了！……你怎么才来！'),
      tell('船拴在她身后。船头挂着牌子：请脱鞋。牌子是湿的，刚写的。'),
      ask(
        '你们修来修去，修的是我家！谁问过我！',
        act('现在问你', '对不起，现在问。家还是你的，只是白天多几个客人。', 'NPCJiangNan.memory6'),
        act('家还是你的', '家还是你的。只是白天多几个客人。', 'NPCJiangNan.memory6'),
      ),
      ask('客人要脱鞋吗？', answer('你说了算', '你说了算。')),
      ask('那我是船长？', answer('船长是七叔', '船长是七叔。你是大副。')),
      chat(
        '大副管饭吗？！',
        act('管', '管。', 'NPCJiangNan.memory7'),
        act('管两顿', '一天管两顿。', 'NPCJiangNan.memory7', say('三顿！少一顿，我让船再迷一次路！')),
      ),
      say('走！回家！船说它早就想回去了！它饿了！', { likes: 5 }),
    ],
  },
  chains: [
    {
      // the right shoe must be somewhere behind
      id: 1411,
      line: LOVE_LINE,
      steps: [
        {
          title: '右脚在路上',
          shortDesc: '帮她钓鱼 %c/%m',
          desc: '左脚的鞋已经到了，右脚肯定在后面。小渔去老地方等，她的三竿鱼归你。',
          ...fishing(3),
        },
        {
          title: '等到了',
          shortDesc: '看小渔的消息',
          desc: '水面上漂来一样东西，五个指头，跟脚差不多。小渔发来了一串感叹号。',
          task: { exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', symbol: 'EQUAL', exeValue: 141206, param: '4' },
        },
        {
          title: '三只手散步',
          shortDesc: '和小渔走一走',
          desc: '手套刚上岸，谁也不认识。小渔说带它逛一圈，左边你牵，右边它牵。',
          ...walkingWith('江小渔'),
          openCondition: AT_HER_PIER,
          tip: '她有事，过几天',
          rewardItems: [
            [6011, 5],
            [6012, 10],
          ],
        },
      ],
    },
    {
      // the boat that everybody mends is somebody's home
      id: 1421,
      line: MAIN_LINE,
      trigger: offeredAtOnce(`hr>=7&&${RAN_AWAY}`),
      steps: [
        {
          title: '船不见了',
          shortDesc: '问问周大海',
          desc: '修船修了半个月，船没了，全城旷工。钓台边只剩晾衣绳，和一个喊得很响的人。',
          firstReceiveTitle: '去看看',
          ...talkTo('NPCHeiMao', '船去哪儿了？', 'clothesline'),
        },
        {
          title: '第二座桥下面',
          shortDesc: '去找小渔',
          desc: '纸条上写着别找，后面写着地址。沿着河往南走，听见有人说没迷路，就到了。',
          ...talkTo('NPCJiangNan', '找到你了', 'secondBridge'),
          rewardItems: [
            [9508, 1],
            [2, 300],
          ],
        },
      ],
    },
  ],
};
