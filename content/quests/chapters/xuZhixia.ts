/*
 * Holds two chapters of a love line around a newspaper writer, both beginning with paper to pick
 * up. The first leads from old newspapers through givenAway, told at NPCZhaoDeYi, to a chat
 * message. The second leads from three crumpled drafts straight to lastLines at NPCQiShiYu, where
 * they are given back.
 */
import { keeping } from '../../talks/companion';
import { answer, ask, from, say, tell } from '../../talks/Talk';
import { type Chapter, count, LOVE_LINE, talkTo } from '../Chain';

/**
 * The two pick-up steps both count to 3 and differ in the last argument, '111' for newspapers and
 * '102' for crumpled paper; mixing them up would count the wrong litter. The 3 is also in the
 * words, as lastLines speaks of three balls of paper. In that story both answers give likes of 5,
 * so neither is the better choice.
 */
export const xuZhixia: Chapter = {
  stories: {
    // a newspaper that nobody had to pay for
    givenAway: from(
      8,
      say('那天的报纸？我一张也没卖。'),
      tell('他把抽屉推上，推得很轻，怕里面的什么听见。'),
      say('全送了。一家一张，包鱼、糊窗、垫桌脚，都行。就是别念出声。'),
      ask(
        '……你念了没有？',
        answer('念了五个字', '就念了五个字。', say('那五个字不要紧。念的人多了，它就成真的了。')),
        answer('字是湿的', '没念成，字是湿的。', say('湿的好。那天谁家的东西是干的？……我说的是天气。')),
      ),
    ),
    lastLines: [
      tell('你把三团纸摊平。三稿都不一样，最后一行都一样：“他说得对，气人。”'),
      ...keeping(
        6,
        [
          ask(
            '谁让你先看结尾的。',
            answer('风念给我听的', '风念给我听的。', say('它又不是订户。……它念到“气人”，笑了没有？', { likes: 5 })),
            answer(
              '开头也很好',
              '开头也很好，开了三次。',
              say('第四次不开了。我留了半版白的，等他们自己来写。', { likes: 5 }),
            ),
          ),
        ],
        'NPCQiShiYu',
      ),
    ],
  },
  chains: [
    {
      // nothing happened, it said
      id: 1211,
      line: LOVE_LINE,
      steps: [
        {
          title: '今日无大事',
          shortDesc: '旧报纸 %c/%m',
          desc: '知夏翻出三十八年前的报纸，风翻得比她快。一张上了滑梯，一张去看船，一张在等红灯。',
          task: count('MSG_TAKE_APPOINT_GARBAGE', 3, '111'),
        },
        {
          title: '零元的一天',
          shortDesc: '问问韩伯',
          desc: '报纸背面盖着韩伯的章，价钱那一栏写着：零。他从来不做这样的买卖。',
          ...talkTo('NPCZhaoDeYi', '这份报纸没收钱？', 'givenAway'),
        },
        {
          title: '一条没写的新闻',
          shortDesc: '看知夏的消息',
          desc: '把韩伯的话发给知夏。她回了三个句号，又都撤回了。',
          task: { exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', symbol: 'EQUAL', exeValue: 121307, param: '2' },
          rewardItems: [
            [1114, 1],
            [2, 150],
          ],
        },
      ],
    },
    {
      // to print or not to print
      id: 1221,
      line: LOVE_LINE,
      steps: [
        {
          title: '三天都是阴',
          shortDesc: '捡废纸团 %c/%m',
          desc: '她写一稿，扔一稿，让风去发行。捡三团回来。别看。……看最后一行也行。',
          task: count('MSG_TAKE_APPOINT_GARBAGE', 3, '102'),
        },
        {
          title: '此处有事',
          shortDesc: '把稿子还给知夏',
          desc: '三团纸在口袋里挤来挤去，像在商量谁先认错。',
          ...talkTo('NPCQiShiYu', '你的稿子掉了', 'lastLines'),
        },
      ],
    },
  ],
};
