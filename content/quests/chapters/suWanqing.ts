/*
 * Describes two chapters of a love line around one singer, with steps that alternate between
 * singing on stage, messages, walks and talks. The first chain needs no story from here, as its
 * steps are a count, a chat message and a walk. The second one opens with stones, told at
 * NPCMrSan, then asks for two choruses and ends with backAgain at NPCWuChuMan.
 */
import { keeping } from '../../talks/companion';
import { answer, ask, chat, from, say, tell } from '../../talks/Talk';
import { type Chapter, count, LOVE_LINE, talkTo, walkingWith } from '../Chain';

/**
 * In backAgain the result of keeping is spread into the story, so its part follows the plain lines
 * in the same array; the tag passed to it is the one talkTo uses for that step. Both answers there
 * carry likes of 5, so the choice changes the words but not the number. The chat step compares
 * with EQUAL, so a chat with a value other than 111206 doesn't count.
 */
export const suWanqing: Chapter = {
  stories: {
    // an evening with stones instead of songs
    stones: from(
      11,
      say('那晚你看石头，看到收摊。有个人，看了你半首歌。'),
      chat(
        '站在灯外头，没进来。我给她那声叹气估了个价。',
        answer('多少？', '多少？', say('她不卖。她说，那是你欠的，不是她的。')),
        answer('她说什么了？', '她说什么了？', say('问我，石头里面有没有声音。我说，切开就没了。')),
      ),
      say('石头放一放，还是石头。歌放一晚，就凉了。走吧，今天不卖你。'),
    ),
    backAgain: [
      tell('她没回头，把第一排那把椅子又擦了一遍。'),
      chat(
        '听说那两段和声，跑调了。',
        answer('我跑回来了', '我跑回来了。', say('……回来的那一步，踩在拍子上。')),
        answer('怕你一个人全对', '怕你一个人全对，没人陪。', say('全对是挺冷清的。连蚊子都在鼓掌，很客气。')),
      ),
      tell('她从椅子腿底下抽出一张折得很厚的纸。上面全是日子，你来过的，都画了圈。'),
      ...keeping(
        7,
        [
          ask(
            '就这一格，空着。',
            answer('我来补上', '我来补上。', say('别画圆。画歪一点，像你。', { likes: 5 })),
            answer('留着吧', '留着吧，当休止符。', say('……行。可是只准休这一拍。', { likes: 5 })),
          ),
        ],
        'NPCWuChuMan',
      ),
    ],
  },
  chains: [
    {
      // she has lost half a song
      id: 1111,
      line: LOVE_LINE,
      steps: [
        {
          title: '少了半首歌',
          shortDesc: '唱一段 %c/%m',
          desc: '梅老师唱到一半，总要喝口水，喝完就下课。去舞台上唱一段，听听她停在哪个音。',
          task: count('MSG_PLAY_CHORUS', 1),
          receiveTaskPathPointId: 'ChangGe',
        },
        {
          title: '会炒菜的后半首',
          shortDesc: '看晚晴的消息',
          desc: '晚晴打听到了：另外半首一直住在河对岸，身体挺好，每天六点炒菜。',
          task: { exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', symbol: 'EQUAL', exeValue: 111206, param: '1' },
        },
        {
          title: '这首歌有个坡',
          shortDesc: '和晚晴走一走',
          desc: '站着唱，总差一口气。她说这首歌得走着唱，唱到坡上，刚好喘到那个音。',
          ...walkingWith('苏晚晴'),
          rewardItems: [
            [5006, 1],
            [9704, 1],
          ],
        },
      ],
    },
    {
      // the seat in the first row stayed empty
      id: 1121,
      line: LOVE_LINE,
      steps: [
        {
          title: '第一排是空的',
          shortDesc: '问问石三爷',
          desc: '你答应去听歌，结果看了一晚上石头。晚晴说没关系，说得每个字都在调上。',
          ...talkTo('NPCMrSan', '那晚谁来过？', 'stones'),
        },
        {
          title: '替补和声',
          shortDesc: '唱和声 %c/%m',
          desc: '她一个人唱得全对，对得没人敢哭。去台上当一晚和声，替她错两句。',
          task: count('MSG_PLAY_CHORUS', 2),
          receiveTaskPathPointId: 'ChangGe',
        },
        {
          title: '跑回来',
          shortDesc: '去找晚晴',
          desc: '你错了两句，台下有人哭了，是笑哭的。舞台边有把椅子，今天被擦了四遍。',
          ...talkTo('NPCWuChuMan', '我来听歌', 'backAgain'),
        },
      ],
    },
  ],
};
