/*
 * Takes one old man and his soup from a small errand to the last ferry, as three chains with the
 * talks and actions they use. The side chain is offered by him; the two main chains start from
 * conditions on the day, the main progress or the ferry. Steps point to stories by key, and
 * choices inside stories point to actions by key, so control runs from trigger to step to talk to
 * effect. The final step also names chain 1521, which has no trigger in its own chapter, so the
 * dinner after the voyage depends on this link.
 */
import { darkens, plays } from '../../talks/effects';
import { act, answer, ask, chat, from, say, tell } from '../../talks/Talk';
import { beginsNear, byItself, type Chapter, MAIN_LINE, offeredAtOnce, offeredBy, SIDE_LINE, talkTo } from '../Chain';
import { SAILS_AGAIN } from '../lastFerry';
import { DARK } from '../nightfall';

/**
 * Both answers in shoes fire passBy, and sail and bell sit on the only answer of their question,
 * so no choice skips these effects. Conditions need both halves: the river step stays shut on day
 * 50 with progress 51, and on day 51 with progress 50. Hours are decimals, so hr>=16.5 means half
 * past four; at 16:15 the player still has to wait, and the tip's five o'clock sailing leaves half
 * an hour. That step's wait holds three texts in order: the offer, the passing time and the
 * closing line. byItself gives the river step no talk, only its condition.
 */
export const laoQi: Chapter = {
  actions: {
    // they come back after dark
    sail: { does: plays(11, DARK) },
    passBy: { does: plays(12) },
    bell: { does: darkens(11) },
  },
  stories: {
    // the soup lacks something
    missing: [
      tell('老七尝了一口汤，停下来，又尝了一口，像在等它先开口。'),
      ask(
        '少一样。它不肯说是哪样。',
        answer('我去问问', '我去替您问问。', say('问罗大姐。她嗓门大，葱都不敢藏。')),
        answer('我喝不出来', '我喝不出来，喝着都在。', say('你喝的是今天。它想的是上礼拜。先去问问葱。')),
      ),
    ],
    scallion: from(
      7,
      say('葱？拿！他锅里哪根葱不是我的！'),
      ask(
        '钱不要！叫他夸我一句，小声点的！',
        answer('他声音很小', '他说话声音本来就小。', say('我知道！所以他夸了三年，我一句没听见！')),
        answer('我替他夸', '我先替他夸：葱真直。', say('它随我！去，还差什么，问阿树！')),
      ),
    ),
    ginger: from(
      9,
      tell('阿树从最里面那只瓶子里捞出一块姜，擦干，看了看，切了一半给你。'),
      ask(
        '泡了六年，留给下一个着凉的人。',
        answer('等到了吗？', '等到了吗？', say('年年等到。年年不是同一个。')),
        answer('七叔要放汤里', '七叔要放汤里。', say('那就是留给他的。我第一年，在他那儿着的凉。')),
      ),
    ),
    complete: [
      tell('葱下锅，姜下锅。汤安静了一下，然后咕嘟了一声，很满意。'),
      chat(
        '齐了。你尝尝，像什么？',
        answer('像昨天', '像昨天。', say('昨天的我没倒。昨天又没做错什么。')),
        answer('像我家的', '像我家的。', say('谁喝都说像自己家的。这锅没主见。')),
      ),
      say('碗端走。下次，下次一定不收钱。'),
    ],

    // he has known all along
    stop: [
      tell('他没抬头，先把火关小了。锅里静下来，好听见人说话。'),
      ask('别修了。', answer('您都知道？', '……您都知道？')),
      say('群名起得太响。'),
      say('他天天夜里绕到仓库外头站一会儿，以为我睡着了。我这岁数，哪有那么多觉。'),
      ask('船还了，他就不欠我了。不欠了，他还站那儿干什么？', answer('他会来的', '他会来的。')),
      say('两清的人，客气。我不要他跟我客气。'),
      say('你也别急着答。想几天，汤不跑。'),
      tell('他给你盛了一碗。'),
      say('这碗不收钱。'),
      tell('这一次，他真的没收。'),
    ],
    borrow: [
      ask('想通了？', answer('借给您', '借给您。早上借，晚上还，第二天再借。')),
      ask('那他得天天来。', answer('得天天来', '得天天来。')),
      tell('他笑出了声，把自己吓了一跳。锅盖也跳了一下。'),
      chat(
        '押金呢？',
        answer('一碗汤', '一碗汤。', say('贵了。')),
        answer('这只凳子', '这只凳子。', say('它本来就是船上的。你拿我的东西，押给我？')),
      ),
      say('行。跟他说，我借东西，从来不急着还。'),
    ],

    // the last ferry
    shoes: from(
      4,
      say('等等！先脱鞋！这是我家！'),
      chat(
        '上船四十一个人！我爸在数鞋，数出来四十一双半！',
        answer('半双是谁的？', '那半双是谁的？', say('左脚的！它自己来的！')),
        answer('你紧张吗？', '你紧张吗？', say('不紧张！是船在抖！……船说是我！')),
      ),
      say('船五点开！晚了也等！我爸还没跟船商量好！'),
      ask(
        '就差七叔了！他说他只是路过！都路过五次了！',
        act('又来了一个人', '又来了一个路过的。', 'passBy'),
        act('他在哪儿？', '他现在在哪儿？', 'passBy'),
      ),
    ),
    ferry: [
      tell('他擦了擦那只凳子，夹在胳膊底下，站在原地没动。'),
      say('借来的船，别让人家等。'),
      ask(
        '……锅里的火，关了没有？',
        answer('小火留着', '留了小火。回来还是热的。'),
        answer('有人看着', '有人看着呢，好多人。'),
      ),
      ask('那走吧。', act('我扶您', '我扶您。', 'sail')),
    ],
    otherBank: [
      tell('船回来了。他把凳子放回老地方，坐下，又欠起身，往河那边看了看。'),
      say('三十八年。原来就这么宽。'),
      ask('过河心的时候，你听见没有？', act('听见什么？', '听见什么？', 'bell')),
    ],
  },
  chains: [
    {
      id: 2711,
      line: SIDE_LINE,
      trigger: offeredBy('NPCQiGai', 'day>=3'),
      steps: [
        {
          title: '锅里少一样',
          shortDesc: '向罗大姐要根葱',
          desc: '老七的汤里有排骨、有萝卜、有昨天。少的那一样，汤自己清楚，就是不说。',
          firstTaskReceiveTip: '<color=#ffdf9a>老七</color>侧着耳朵，在听一锅汤',
          firstReceiveTitle: '汤怎么了？',
          begin: 'missing',
          ...talkTo('NPCJiangJiang', '七叔要根葱', 'scallion'),
        },
        {
          title: '泡了六年的姜',
          shortDesc: '向阿树要块姜',
          desc: '酒馆最里面有只瓶子，从来不卖。瓶身上写着：急用。',
          ...talkTo('NPCMaoBuBa', '您有姜吗？', 'ginger'),
        },
        {
          title: '齐了',
          shortDesc: '送回老七的锅里',
          desc: '左手葱，右手姜。一路上已经有四个人问你，今晚喝什么。',
          ...talkTo('NPCQiGai', '葱和姜来了', 'complete'),
          rewardItems: [
            [1043, 1],
            [2, 60],
          ],
        },
      ],
    },
    {
      id: 2721,
      line: MAIN_LINE,
      trigger: beginsNear('NPCQiGai', 'day>=40&&mainTaskProgress>33'),
      steps: [
        {
          title: '别修了',
          shortDesc: '听七叔说句话',
          desc: '全城瞒着一个人，瞒了快半个月。那个人今天朝你招了招手，手里拿着汤勺。',
          ...talkTo('NPCQiGai', '您找我？', 'stop'),
        },
        {
          title: '从来不急着还',
          shortDesc: '和七叔商量商量',
          desc: '修好的船，没人敢收。你想了几个晚上，想出一个办法，一共两个字。',
          condition: 'day>=43&&mainTaskProgress>41',
          tip: '让他想两天',
          ...talkTo('NPCQiGai', '那就不还了', 'borrow'),
          rewardItems: [[2, 400]],
        },
        {
          title: '等河涨水',
          shortDesc: '水够深了',
          desc: '船搁在浅水里，还差一尺水、一层漆。第 50 天晚上钱老板来借钱买漆，借了就开船。',
          condition: 'day>=51&&mainTaskProgress>50',
          tip: '等钱老板买漆',
          task: byItself,
        },
      ],
    },
    {
      id: 2731,
      line: MAIN_LINE,
      trigger: offeredAtOnce(SAILS_AGAIN),
      steps: [
        {
          title: '今日有船',
          shortDesc: '去河边找小渔',
          desc: '漆干了，水涨了，三十八年前的票还在。全城今天都穿了袜子，因为要脱鞋。',
          firstReceiveTitle: '我也去',
          ...talkTo('NPCJiangNan', '从哪儿上船？', 'shoes'),
        },
        {
          title: '还差一个人',
          shortDesc: '傍晚去请七叔',
          desc: '船上留着一个位子。不是船头，是掌舵的那个。四点半以后，他就没有汤要熬了。',
          // in time for the voyage
          condition: 'hr>=16.5',
          wait: ['坐到傍晚', '汤从上午咕嘟到下午。他往河边看了九次，每看一次，往锅里添一勺水。', '是时候了'],
          tip: '傍晚五点开船',
          ...talkTo('NPCQiGai', '七叔，上船了', 'ferry'),
        },
        {
          title: '就这么宽',
          shortDesc: '陪七叔坐一会儿',
          desc: '船回来了，人还没说话。你把凳子那边让了出来。',
          ...talkTo('NPCQiGai', '到岸了', 'otherBank'),
          brachStartIds: [1521],
        },
      ],
    },
  ],
};
