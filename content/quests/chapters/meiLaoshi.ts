/*
 * Tells two side quests about singing, where talks with townspeople alternate with songs on the
 * stage. In the first, three lent notes are collected one after another and then sung together; in
 * the second, a message brings the missing half of a song, which is practised, asked about and
 * finally sung to the teacher. Both are offered at ChangGe and both return there for the last talk
 * and the rewards. The chains hold the order and the stories hold the words, joined only by the
 * story keys, so a talk can be rewritten without touching the steps.
 */
import { answer, ask, chat, from, say, tell } from '../../talks/Talk';
import { type Chapter, count, offeredBy, SIDE_LINE, talkTo, tellAbout } from '../Chain';

/**
 * Numbers in the tasks are repeated in prose: three songs as 三段 in chain 2511 and two as 两遍 in
 * 2521, so a new count needs new words, while %c/%m shows the progress. Song steps name ChangGe in
 * receiveTaskPathPointId because count itself names no place. The together talk shares its step
 * with the songs and comes after the third. Chain 2521 needs day 32 and state 4 of chain 1113
 * together; day 40 alone does not offer it. Its first step waits for a message, not a talk: param
 * '1' goes with 晚晴, as '4' goes with 小渔 in her chapter.
 */
export const meiLaoshi: Chapter = {
  stories: {
    // three notes that were lent
    lent: [
      say('借你三个音？行。我找找。……咦。'),
      tell('她打开琴盒。写着“哆来咪”的三个小格子，都是空的。'),
      say('想起来了。借给了三个学生，一个也没还。你去要回来，要到就归你用。'),
      ask(
        '哆在鱼市，来在银行，咪在广场上摔跤。',
        answer('有借条吗？', '有借条吗？', say('有，都记在耳朵里。')),
        answer('我这就去', '我这就去。', say('客气点。音跟猫一样，一吓就高八度。')),
      ),
    ],
    doh: from(
      12,
      say('哆——鲈鱼！哆——你说这个？我就借一天！'),
      ask(
        '……三十年了？那还了它，我拿什么吆喝？',
        answer('喊鱼的名字', '喊鱼的名字就行。', say('鲈——鱼。嘿，它自己带着调！')),
        answer('用回声', '那边有堵墙，你用回声。', say('回声归我？够意思！它还比我便宜！')),
      ),
    ),
    ray: from(
      6,
      tell('他打开两道门，端出一只小盒子，侧耳核对了余额。'),
      say('本金：来，一个。利息：半个音。'),
      chat(
        '所以现在它是“升来”。请签收。',
        answer('半个能退吗', '那半个能退吗？', say('利息概不退还。请您唱高一点。')),
        answer('您怎么不用？', '您自己怎么不用？', say('梅老师说我唱歌，小数点后面全对。')),
      ),
      // he may only have waited for this
      say('本行到点关门。没人排队，我就走。'),
    ),
    me: from(
      19,
      tell('他从台阶上飞了下来。“咪——————！”'),
      say('准不准！我每天喊二十遍！'),
      ask(
        '还给你，我摔的时候喊什么？',
        answer('喊妈', '喊妈。', say('那不行。她真会来。')),
        answer('喊“让一让”', '喊“让一让”。', say('来不及！喊到第二个字，我就到了！')),
      ),
    ),
    together: [
      tell('她闭着眼听完，拿红粉笔在空气里打了个勾。'),
      say('一个有鱼腥，一个有利息，一个磕破了皮。'),
      ask(
        '不准。可是一听，就知道是我们这儿的。',
        answer('那我还给您', '那我还给您吧。', say('不急。借着，你就得常来。坐下，插班生。')),
        answer('我及格吗？', '我及格了吗？', say('及格。坐下。……站起来，忘了发徽章。')),
      ),
    ],

    // the other half of a song
    chalk: [
      say('粉笔？质量问题。'),
      tell('地上还有四根，断得一样整齐。'),
      chat(
        '晴晴刚才练声，唱出了后半首。不是我教的。',
        answer('是她奶奶', '是她奶奶教的，在对岸。', say('……对岸。怪不得，我这边一直没人接。')),
        answer('您没教过？', '您怎么没教完？', say('我只会前半首。三十八年，一唱到那儿就下课。')),
      ),
      say('你去学来。我不去，我一去，她就站直了。'),
    ],
    neighbour: from(
      16,
      say('老吴在信里骂过。说对岸天天傍晚，有人唱半首歌。'),
      chat(
        '他以为是谁家的收音机，坏得只剩后半面。',
        answer('他嫌吵？', '他嫌吵？', say('嫌。下一封信又问：昨天怎么没唱。')),
        answer('最后一句呢？', '最后一句是什么？', say('他抄来了。我当棋谱看了三天，怪不得看不懂。')),
      ),
      tell('信纸背面，一笔一画写着：“不着急，灯给你留着。”'),
    ),
    cracked: [
      tell('你唱后半首，她唱前半首。唱到最高的地方，她的声音裂开了一道小缝。'),
      say('那年也是破在这儿。有个孩子疼得直打滚，听见这一声，笑了。'),
      ask(
        '笑了，就没睡过去。从那以后，我哪敢唱准。',
        answer('那就别唱准', '那就一直别唱准。', say('及格。坐下。……坐近点，我眼神不好。')),
        answer('后来呢？', '那孩子后来呢？', say('三十八年没交作业。他那张椅子，我天天擦。')),
      ),
    ],
  },
  chains: [
    {
      id: 2511,
      line: SIDE_LINE,
      trigger: offeredBy('ChangGe', 'day>=5'),
      steps: [
        {
          title: '哆，借出去了',
          shortDesc: '向海哥要回哆',
          desc: '周大海借走一个“哆”，说就用一天。你站在三条街外也能听见，他还在用。',
          firstTaskReceiveTip: '<color=#ffdf9a>梅老师</color>数了数手指，少了三个音',
          firstReceiveTitle: '借我三个音',
          begin: 'lent',
          ...talkTo('NPCHeiMao', '那个哆还在吗', 'doh'),
        },
        {
          title: '来，存在银行',
          shortDesc: '把“来”取出来',
          desc: '方敬明上学的时候，把“来”存了个死期。去取的时候别哼，会算成交易。',
          ...talkTo('NPCYinHangRen', '取一个“来”', 'ray'),
        },
        {
          title: '咪，从天上掉下来',
          shortDesc: '找小凯要回咪',
          desc: '这个最好找。站在广场上，等他从高的地方到低的地方。',
          ...talkTo('NPCHunHun', '你喊的是哪个音', 'me'),
        },
        {
          title: '老同学聚会',
          shortDesc: '唱一段 %c/%m',
          desc: '三个音好多年没见，站在一起有点不好意思。去舞台上唱三段，让它们熟起来。',
          task: count('MSG_PLAY_CHORUS', 3),
          receiveTaskPathPointId: 'ChangGe',
          ...tellAbout('ChangGe', '三个都到齐了', 'together'),
          rewardItems: [
            [2022, 1],
            [2, 100],
          ],
        },
      ],
    },
    {
      id: 2521,
      line: SIDE_LINE,
      trigger: offeredBy('ChangGe', 'day>=32&&PLOTMAINSTATE(1113)==4'),
      steps: [
        {
          title: '另一半',
          shortDesc: '看晚晴的消息',
          desc: '梅老师说她不急，说了四遍。打开手机，问问晚晴后半首怎么唱。',
          firstTaskReceiveTip: '<color=#ffdf9a>梅老师</color>脚边，整整齐齐断了五根粉笔',
          firstReceiveTitle: '粉笔怎么了？',
          begin: 'chalk',
          task: { exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', symbol: 'EQUAL', exeValue: 252106, param: '1' },
        },
        {
          title: '五十二秒',
          shortDesc: '唱后半首 %c/%m',
          desc: '跟着录音唱两遍。别学那几处停顿，那是奶奶在添柴。',
          task: count('MSG_PLAY_CHORUS', 2),
          receiveTaskPathPointId: 'ChangGe',
        },
        {
          title: '只剩后半面',
          shortDesc: '问问陈棋王',
          desc: '录音唱到最后一句，水壶先开了口。常往对岸写信的人，也许听过完整的。',
          ...talkTo('NPCJiaYiFang', '对岸有人唱歌？', 'neighbour'),
        },
        {
          title: '最高的那个音',
          shortDesc: '唱给梅老师听',
          desc: '唱到最高的时候别看她。她会说自己在数鸽子，鸽子也会帮她作证。',
          ...talkTo('ChangGe', '后半首学会了', 'cracked'),
          rewardItems: [
            [2007, 1],
            [2, 300],
          ],
        },
      ],
    },
  ],
};
