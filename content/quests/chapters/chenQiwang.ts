/*
 * Tells two chains of tasks around the chess player in the pavilion, with the talks that belong to
 * them. Each chain is offered at NPCJiaYiFang once its trigger holds, and its steps then follow
 * one another in the order of the array. A step names a story by its key, either in `begin` or as
 * the last argument of `talkTo` and `tellAbout`, so a story and the steps that use it are renamed
 * together. The first chain goes from a trial game over a bag of peanuts to a won game; the second
 * carries a move across the river, by telephone, and ends with the board turned over.
 */
import { answer, ask, chat, from, say, tell } from '../../talks/Talk';
import { type Chapter, count, offeredBy, SIDE_LINE, talkTo, tellAbout } from '../Chain';

/**
 * Lines without `from` are the chess player's, because index.ts registers this chapter with his
 * name as the speaker; a story told by somebody else is wrapped in `from` with that person's
 * number. The trial game counts MSG_CHESS, so a lost one will do, as its text promises, while the
 * last step of that chain counts MSG_CHESS_WIN. Two ways are to be tried against the move from the
 * far side, hence the count of 2: change the text and the number together. The last step has a
 * `condition` of its own, so the chain can stand still there, with `tip` as the explanation.
 */
export const chenQiwang: Chapter = {
  stories: {
    // somebody who can lose
    hiring: [
      say('招。坐着上班，茶水管够。'),
      chat(
        '我赢惯了，憋坏了。赢的人话一多，就像在得意。',
        answer('我很会输', '我特别会输。', say('别光说。带作品没有？')),
        answer('可我想赢', '可是我想赢。', say('想赢的人，输起来才好看。录用。')),
      ),
      say('试用期，一盘。'),
    ],
    peanuts: from(
      8,
      say('花生有。老太婆藏了一包，我藏在她藏的后面。'),
      ask(
        '他要花生，就是准备输了。他一输，话就停不下来，得拿东西堵着。',
        answer('他会输？', '他也会输？', say('上回输了一盘，讲了一夜。全城顶着黑眼圈上班。')),
        answer('给我两包', '那给我两包。', say('一包。两包的话，他能讲到明年。')),
      ),
    ),
    lost: [
      tell('他看了很久棋盘，把花生咽下去，清了清嗓子。'),
      say('这步我早看见了。我是想看看，你看没看见。'),
      tell('一个钟头以后。'),
      chat(
        '……所以说，过了河的卒子，夜里最想家。我讲到哪儿了？',
        answer('讲到您输了', '讲到您输了。', say('对，对。精彩，我从头讲。')),
        answer('茶凉了', '茶凉了。', say('凉了好。凉了，说明我们坐得久。')),
      ),
      say('这身练功服你拿着。输给穿制服的，不丢人。'),
    ],

    // a game across the river
    message: [
      say('有人带话？说。'),
      tell('他接着倒茶，手很稳。', {
        goesOn: true,
        answers: [
          answer('炮二平五', '他说：炮二平五。', tell('茶倒满了杯子，又倒满了桌子。')),
          answer('一位姓吴的', '是一位姓吴的，在对岸。', say('炮二平五，是不是？我替他急了半个月了。')),
        ],
      }),
      say('从前一封信走五天，一步棋想三天。三十八年，一盘还没下完。'),
      say('他怎么改用嘴了？……是不是邮票又涨了？也不跟我说。'),
    ],
    twoWays: [
      say('两条路都不好走。太好了，能多想几天。'),
      say('可他用电话，我用信，不公平。你去给我寻一部。要旧的，新的催人。'),
    ],
    telephone: from(
      14,
      say('有一部。按键少了个零，来电正常，去电要摇一摇。'),
      ask(
        '失主不要了。他想打给的那位，搬到他隔壁了。',
        answer('那真好', '那真好。', say('是啊。现在他天天投诉隔音，说隔得太好。')),
        answer('棋盘上没有零', '棋盘上正好没有零。', say('那它等的就是你们。别说“喂”，它怕生。')),
      ),
    ),
    silence: [
      tell('电话通了。那头不说话，这头也不说话。亭子顶上的鸽子换了三班。'),
      say('嘘。他在想。'),
      chat(
        '你听，他那边也在倒茶。',
        answer('这按分钟收费', '电话按分钟收费的。', say('那更不能催。催他，他就输便宜了。')),
        answer('您说句话呀', '您倒是说句话呀。', say('说了。我咳了一声，他也咳了一声。')),
      ),
      say('这一步，他得想些日子。想好了我喊你。'),
    ],
    river: [
      tell('棋盘反着放在石桌上。背面有三个字，漆掉了一半：河畔号。'),
      say('船上的小桌板。那年我们俩刚下到一半，船停了，一人站一边。'),
      chat(
        '拿回船上去。就是没有了河界，卒子都不知道该不该怕。',
        answer('那棋怎么下？', '那盘棋怎么办？', say('在我脑子里。谁也借不走，我自己都常找不着。')),
        answer('我画一张', '我给您画一张新的。', say('好。河画窄一点，他腿脚不行了。')),
      ),
      tell('瓶盖从棋盒里滚出来，停在空桌子的正中间，守着。'),
    ],
  },
  chains: [
    {
      id: 2611,
      line: SIDE_LINE,
      trigger: offeredBy('NPCJiaYiFang', 'day>=9&&PLOTMAINSTATE(302)==4'),
      steps: [
        {
          title: '诚聘输家',
          shortDesc: '下盘茶钱棋',
          desc: '试用期一盘，输赢都算数。茶钱二十块，茶叶是去年的，棋风是前年的。',
          firstTaskReceiveTip: '<color=#ffdf9a>陈棋王</color>在凉亭外贴了张纸：诚聘输家',
          firstReceiveTitle: '这儿招输家？',
          begin: 'hiring',
          task: count('MSG_CHESS', 1),
          receiveTaskPathPointId: 'NPCJiaYiFang',
        },
        {
          title: '一包花生',
          shortDesc: '找韩伯借花生',
          desc: '棋王说，棋是好棋，就是嘴里太空。韩伯抽屉里除了“说不定”，还有吃的。',
          ...talkTo('NPCZhaoDeYi', '借包花生', 'peanuts'),
        },
        {
          title: '肯输的人',
          shortDesc: '赢他一盘',
          desc: '花生摆好了。原来要招的不是你，是他自己。下错了可以悔棋，他装作没看见。',
          task: count('MSG_CHESS_WIN', 1),
          receiveTaskPathPointId: 'NPCJiaYiFang',
          ...tellAbout('NPCJiaYiFang', '承让了', 'lost'),
          rewardItems: [
            [9604, 1],
            [2, 120],
          ],
        },
      ],
    },
    {
      id: 2621,
      line: SIDE_LINE,
      trigger: offeredBy('NPCJiaYiFang', 'day>=24&&BASESTATE(1210)>=3'),
      steps: [
        {
          title: '炮二平五',
          shortDesc: '试新棋 %c/%m',
          desc: '对付对岸那一炮，他想出两条路，要你陪着各走一遍。走进死胡同，算路的。',
          firstTaskReceiveTip: '<color=#ffdf9a>陈棋王</color>今天第十一次去看信箱',
          firstReceiveTitle: '有人带话给您',
          begin: 'message',
          task: count('MSG_CHESS', 2),
          receiveTaskPathPointId: 'NPCJiaYiFang',
          ...tellAbout('NPCJiaYiFang', '哪条路好走？', 'twoWays'),
        },
        {
          title: '没有零的电话',
          shortDesc: '找赵安借电话',
          desc: '失物招领有部老电话，等主人等得按键都松了。请它出来，陪人下一盘棋。',
          ...talkTo('NPCYanShuai', '有旧电话吗？', 'telephone'),
        },
        {
          title: '两头都在倒茶',
          shortDesc: '把电话给棋王',
          desc: '号码在信封背面，写了三十八年，头一回用来打。',
          ...talkTo('NPCJiaYiFang', '电话来了', 'silence'),
          rewardItems: [[2, 150]],
        },
        {
          title: '楚河汉界',
          shortDesc: '看看棋盘背面',
          desc: '棋王今天没摆棋。他把棋盘翻了个身，说是让它也晒晒肚子。',
          condition: 'mainTaskProgress>33',
          tip: '过些天再来看',
          ...talkTo('NPCJiaYiFang', '棋盘放反了', 'river'),
          rewardItems: [[2, 150]],
        },
      ],
    },
  ],
};
