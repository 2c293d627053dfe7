/*
 * Describes two side quests offered by the same fruit seller, one about turned apples and one
 * about a closing bell. Each chain opens with the story in begin, passes through one other
 * character and returns to her, though the apple chain ends with a delivery instead. Steps find
 * their talks by key, so the keys under stories and the strings in the steps have to stay equal.
 * One answer is tied to the state of a chain in another chapter, which makes the bell talk depend
 * on how far that story has gone.
 */
import { act, answer, ask, chat, from, onlyIf, say, tell } from '../../talks/Talk';
import { type Chapter, count, offeredBy, SIDE_LINE, talkTo } from '../Chain';

/**
 * The secret action limits one answer in closing to the time before chain 2721, in the laoQi
 * chapter, reaches state 4. Her reply there starts to give the ship away and covers it up, which
 * only suits a secret still being kept. The other answer has no condition and must stay so, or the
 * question could be left without one. The closing step opens at hr>=19, matching 七点 in its tip; at
 * 18.5 the wait texts apply. Its condition stands before the talkTo spread, so a condition
 * returned by that helper would replace it. A single song needs no %c/%m in its shortDesc.
 */
export const luoDajie: Chapter = {
  actions: {
    secret: onlyIf('PLOTMAINSTATE(2721)<4'),
  },
  stories: {
    // somebody turns the apples
    dizzy: [
      tell('一筐苹果，果柄全朝着同一边，像刚开完会。'),
      say('又转过了！早上我明明是乱摆的！'),
      ask(
        '你替我找找，到底是谁！',
        answer('丢了几个？', '丢了几个？', say('一个没丢！这才吓人！')),
        answer('问问苹果', '苹果没看见他吗？', say('看见了！转晕了！一个说他高，一个说他矮！')),
      ),
    ],
    appraiser: from(
      11,
      tell('他把手藏到身后。袖子里滑出一只放大镜，镜片上有一股苹果香。'),
      say('我没偷。我在估价。'),
      ask(
        '石头切开，谁也说不准。苹果多好，一刀下去，它真的是苹果。',
        answer('那您买一个', '那您买一个呀。', say('买了就得切。切了，就没得看了。')),
        answer('她很生气', '罗大姐很生气。', say('我看见了。她一生气，也挺圆的。这句别记。')),
      ),
    ),
    noPrice: [
      tell('她念完那张纸，把左起第三个苹果抱起来，用围裙擦了两遍。'),
      say('无价？那我标签上写啥！'),
      chat(
        '空着像没人要！',
        answer('写他寄存的', '写：石三爷寄存。', say('行！保管费不收！他得天天来看它！')),
        answer('写“别转”', '写：请勿转动。', say('写了三年了！他以为是叫它别转！')),
      ),
      say('算了，你给他抱过去！一斤三两，收他一斤！'),
    ],
    bought: from(
      11,
      tell('他把苹果摆在最贵的那块石头旁边，退后两步。石头顿时不像话了。'),
      say('我买过四千块石头。买苹果，头一回。'),
      ask(
        '那，往后我就不用去转了。',
        answer('她会问起您', '她会问起您的。', say('……我三点过去。就说看看邻居们。')),
        answer('果柄又乱了', '果柄又乱了。她今天是乱摆的。', say('乱的？……你帮我看会儿摊。')),
      ),
    ),

    // a bell that closes three streets
    horn: [
      tell('柜台上放着一只崭新的喇叭。没有寄件人，盒子上有一圈牛奶印。'),
      say('谁送的！嗓门还没我大，送来享福的？'),
      chat(
        '有人来借我打烊的钟！钟一走，喇叭一哑，三条街怎么下班！',
        answer('您自己喊', '那您自己喊。', say('我平时那叫说话！喊，我还没喊过！')),
        answer('让他们加班', '就让他们加班。', say('你这心，比我家冻带鱼还硬！')),
      ),
      say('我得练练！你先去合唱团开个嗓，回来告诉我疼不疼！'),
    ],
    littleHorn: from(
      15,
      say('小喇叭要练声？让她别练。'),
      tell('梅老师翻开一本很旧的点名册。有一页的纸，是往后鼓的。'),
      ask(
        '一年级合唱，我让她只张嘴，别出声。录音里，还是只有她。',
        answer('现在多少分？', '现在能打多少分？', say('及格。再高，窗户要及格不了了。')),
        answer('她想学小声', '她想学小声点。', say('这个我教了六年，没教会。后来是我聋了一点。')),
      ),
    ),
    closing: [
      tell('她站到门口，叉着腰，吸了一口气。三条街的树叶都往这边靠了靠。'),
      say('打——烊——啦——！'),
      tell('灯一盏接一盏地黑了。有一盏慢了半拍，被左右两盏看着。'),
      ask(
        '钟拿走吧，它嗓子没我好！',
        act('它从前在哪儿', '它从前在哪儿响？', 'secret', say('船……传下来的！祖传的！看苹果！今天苹果好！')),
        answer('您会想它吗', '您会不会想它？', say('想它干啥！……你们挂高点，别让它淋着。')),
      ),
    ],
  },
  chains: [
    {
      id: 1711,
      line: SIDE_LINE,
      trigger: offeredBy('NPCJiangJiang', 'day>=4'),
      steps: [
        {
          title: '最圆的苹果',
          shortDesc: '找出转苹果的人',
          desc: '线索三条：不偷，不买，手上有石头粉。罗大姐又加一条：别吓着他，老主顾。',
          firstTaskReceiveTip: '<color=#ffdf9a>罗大姐</color>正在审问一筐苹果',
          firstReceiveTitle: '苹果怎么了？',
          begin: 'dizzy',
          ...talkTo('NPCMrSan', '您爱吃苹果吗', 'appraiser'),
        },
        {
          title: '鉴定书',
          shortDesc: '把结果念给罗姐',
          desc: '全文：“左起第三个。圆。无价。靠里放，它有想法。”下面一个石头粉手印。',
          ...talkTo('NPCJiangJiang', '破案了', 'noPrice'),
        },
        {
          title: '别走太快',
          shortDesc: '把苹果送给三爷',
          desc: '最圆的苹果，最怕下坡。整条灯笼街只有四度的坡，它全知道。',
          ...talkTo('NPCMrSan', '您的苹果', 'bought'),
          rewardItems: [
            [1016, 2],
            [2, 60],
          ],
        },
      ],
    },
    {
      id: 1721,
      line: SIDE_LINE,
      trigger: offeredBy('NPCJiangJiang', 'day>=28&&mainTaskProgress>26'),
      steps: [
        {
          title: '打烊钟',
          shortDesc: '去合唱团开嗓',
          desc: '罗大姐这辈子只用过三成嗓子。剩下七成用之前，得先派个人去问问路。',
          firstTaskReceiveTip: '<color=#ffdf9a>罗大姐</color>朝一只喇叭喊话，喇叭没敢回',
          firstReceiveTitle: '新喇叭？',
          begin: 'horn',
          task: count('MSG_PLAY_CHORUS', 1),
          receiveTaskPathPointId: 'ChangGe',
        },
        {
          title: '只张嘴，别出声',
          shortDesc: '向梅老师打听',
          desc: '三十八年前的点名册还在。别的同学一人一行，她一个人，占了一行半。',
          ...talkTo('ChangGe', '罗大姐想练声', 'littleHorn'),
        },
        {
          title: '三条街，一口气',
          shortDesc: '听罗大姐喊打烊',
          desc: '建议站远一点，扶好帽子，牵好小孩。狗不用牵，狗已经走了。',
          condition: 'hr>=19',
          wait: ['等到打烊', '她喊一句价，你收一筐菜。收到最后一筐，灯都亮了，整条街都看着她。', '该打烊了'],
          tip: '晚上七点打烊',
          ...talkTo('NPCJiangJiang', '梅老师说及格', 'closing'),
          rewardItems: [[2, 300]],
        },
      ],
    },
  ],
};
