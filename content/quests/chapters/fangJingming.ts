/*
 * Tells two chains that both start with the man at the bank: one looks for the owner of a stray
 * cent, the other settles an entry he can't balance. Both send the player away to other people and
 * bring back an answer, so the stories lean on the order of the steps: `deed` speaks of having
 * counted three times, which `rest` announced just before. People met on the way speak through
 * `from`, yet their stories stay in this chapter, because a step finds a story among those of its
 * own chapter. The rewards come with the last step of each chain.
 */
import { answer, ask, chat, from, say, tell } from '../../talks/Talk';
import { BANK_HOURS } from '../bankHours';
import { type Chapter, count, offeredBy, SIDE_LINE, talkTo, tellAbout } from '../Chain';

/**
 * BANK_HOURS is pasted into the second trigger as text, so it has to stay a condition that can
 * follow `&&`. The step that buys something has two places: receiveTaskPathPointId names the
 * supermarket, while `tellAbout` names the bank, where the talk `useless` is held. One description
 * counts characters: 休止符也算拍子 has seven, and the step 第七格 says so, which means that rewording the
 * line in `rest` changes that text too. The passbook belongs to person 16, the chess player, whose
 * lines need `from` here although they don't in his own chapter.
 */
export const fangJingming: Chapter = {
  stories: {
    // one cent too many
    cent: [
      say('昨晚对账，多了一分钱。'),
      tell('他用两根手指捏着它，像捏着别人家的小猫。'),
      chat(
        '它不是本行的。本行每一分钱，我都叫得出名字。',
        answer('您留着吧', '那您留着吧。', say('留过一晚。它没睡，我也没睡。')),
        answer('送给我吧', '那送给我吧。', say('可以。请出示它愿意跟您走的证明。')),
      ),
      say('按规定，无主的钱要吵一架。谁吵赢，谁负责送它回家。'),
    ],
    maybe: from(
      8,
      tell('韩伯把一分钱举起来，对着亮处照了照。'),
      say('说不定是我的。'),
      ask(
        '也说不定不是。这么好的事，不能一下子认了。',
        answer('您再想想？', '您再想想？', say('不能想。一想，就说得定了。')),
        answer('那会是谁的', '那会是谁的？', say('磨得这么亮，主人准是天天惦记，又舍不得看。')),
      ),
    ),
    passbook: from(
      16,
      say('我没丢钱。我存着呢。'),
      tell('棋盒底下压着一张存折，黄得像茶。第一行，也是最后一行：一分。'),
      ask(
        '四十年前跟一个棋友打的赌。一人存一分，看谁先发财。',
        answer('现在取吗？', '现在要取吗？', say('不取。谁先取，算谁输。')),
        answer('谁发财了？', '那谁先发财了？', say('他。他还欠我一盘棋，欠到现在。')),
      ),
    ),
    balanced: [
      tell('他站起来，把一分钱放回格子，关了灯，又开灯看了它一眼。'),
      say('平了。四十年来，它第一次有人送回家。'),
      chat(
        '本行给您开了户。您是零号客户，前面没有人，不用排队。',
        answer('我存什么？', '我存点什么？', say('您存了我一个人情。本来没有这一栏，我拿尺子画了。')),
        answer('有金卡吗？', '有金卡吗？', say('没有。有图书证。比金卡薄，装得多。')),
      ),
      // at lunch and in the evening he has only waited for this talk, as in those below
      say('请慢走。到了点，没人找我，我也慢走，一秒不多留。'),
    ],

    // an account that can't be balanced
    tie: [
      say('我知道它歪着。我在练习。'),
      tell('保险柜开着。前六格放着钱，第七格放着一张发黄的纸。'),
      chat(
        '这一笔查了七年。卖出一条船，收入一栏，我看不懂。',
        answer('写错了吧', '是不是写错了？', say('我也盼着它写错。可它一笔一画，很有把握。')),
        answer('给我看看', '给我看看？', say('再等等。我还没学会给人看算不清的东西。')),
      ),
      say('请您去买一样用不着的东西。发票……不必带回来。'),
    ],
    useless: [
      tell('他把你买的东西摆在桌子正中，绕着它走了一圈，忍住了，没有问价。'),
      chat(
        '它有什么用？',
        answer('没有用', '一点用也没有。', say('好。请让它在这儿坐一会儿，我看着它，心里松。')),
        answer('以后会有用', '以后说不定有用。', say('请别告诉我是哪天。我会记在日历上的。')),
      ),
      tell('他看了看表。到了点，只要没人找他，他一分钟也不多站，领带歪着也照走。'),
    ],
    rest: from(
      15,
      say('小数点让你来的？他自己怎么不来。……对，他一来我就喊坐下。'),
      ask(
        '你告诉他：休止符也算拍子。空着的那一格，有人唱过。',
        answer('他能懂吗？', '他听得懂吗？', say('他不懂，他会数。数到第三遍，就懂了。')),
        answer('他及格了吗', '他那年及格了吗？', say('早及格了。我忘了改分，他就一直在算。')),
      ),
    ),
    deed: [
      tell('他把那张纸铺平。卖船契。卖出：渡船一条。价钱一栏写着：一个孩子。'),
      say('七年了，我一直在查，一个孩子等于多少钱。'),
      chat(
        '刚才我数到第三遍。……不用查了。这笔是对的。',
        answer('记哪一栏？', '那记在哪一栏？', say('跟晚霞放一起。那一栏，今年盈利。')),
        answer('您领带更歪了', '您的领带更歪了。', say('谢谢。我今天进步很大。')),
      ),
      say('船契归卖船票的人收着。本行第一次弄丢文件，我亲手弄丢的。请走侧门。'),
      say('到了点，没人找我，我就走。今天，领带就不扶了。'),
    ],
    bottomDrawer: from(
      8,
      tell('他把船契放进最底下那格，关上，又拉开，看看它躺得舒不舒服。'),
      chat(
        '那年我票都卖好了，船没了。今天倒好，船自己找来了。',
        answer('票还算数吗？', '那些票还算数吗？', say('算。票什么都不会，就会等人。')),
        answer('要锁上吗？', '要不要锁上？', say('不锁。一上锁，老太婆就知道里面有好东西。')),
      ),
      say('这帽子是小方落在我这儿的。他说丢一样也是丢，丢两样，手就熟了。'),
    ),
  },
  chains: [
    {
      id: 1611,
      line: SIDE_LINE,
      trigger: offeredBy('NPCYinHangRen', 'day>=6'),
      steps: [
        {
          title: '多出来的一分钱',
          shortDesc: '吵赢方敬明',
          desc: '一分钱的架，也是架。请带上三句好话，一句也别找零。',
          firstTaskReceiveTip: '<color=#ffdf9a>方敬明</color>和一枚硬币对视了一早上',
          firstReceiveTitle: '它欠您钱吗？',
          begin: 'cent',
          task: count('MSG_FINISH_QUARREL', 1, '1_1'),
          receiveTaskPathPointId: 'NPCYinHangRen',
        },
        {
          title: '说不定是他的',
          shortDesc: '问问韩伯',
          desc: '一分钱揣在你口袋里，走一步响一声，像在问到了没有。先去彩票站看看。',
          ...talkTo('NPCZhaoDeYi', '这是您的钱吗', 'maybe'),
        },
        {
          title: '一个坐得住的人',
          shortDesc: '问问陈棋王',
          desc: '能把一分钱惦记得发亮，主人得很坐得住。全城最坐得住的人，在凉亭里。',
          ...talkTo('NPCJiaYiFang', '您丢钱了吗？', 'passbook'),
        },
        {
          title: '零号客户',
          shortDesc: '把它送回银行',
          desc: '原样放回去，别擦。上面那一圈不是锈，是四十年的茶。',
          ...talkTo('NPCYinHangRen', '它找到家了', 'balanced'),
          rewardItems: [
            [2021, 1],
            [2, 100],
          ],
        },
      ],
    },
    {
      id: 1621,
      line: SIDE_LINE,
      trigger: offeredBy('NPCYinHangRen', `day>=38&&mainTaskProgress>33&&${BANK_HOURS}`),
      steps: [
        {
          title: '用不着的东西',
          shortDesc: '买样用不着的',
          desc: '去超市买一样用不着的，多少钱都行。他说“都行”的时候，扶了一下桌子。',
          firstTaskReceiveTip: '<color=#ffdf9a>方敬明</color>的领带歪了，全行没人敢说',
          firstReceiveTitle: '您领带歪了',
          begin: 'tie',
          task: count('MSG_SUPERMARKET_BUY_ANY_MATERIAL', 1),
          receiveTaskPathPointId: 'BuildingSupermarket',
          ...tellAbout('NPCYinHangRen', '买来了，没用的', 'useless'),
        },
        {
          title: '小数点的提问',
          shortDesc: '请教梅老师',
          desc: '一道题，答案在，算式没了，能算对吗？他不敢自己去问，怕被叫坐下。',
          ...talkTo('ChangGe', '账平不了怎么办', 'rest'),
        },
        {
          title: '第七格',
          shortDesc: '把话带回银行',
          desc: '“休止符也算拍子。”七个字，不打折，不取整，原样带到。',
          ...talkTo('NPCYinHangRen', '空着的也算', 'deed'),
        },
        {
          title: '侧门',
          shortDesc: '请韩伯收着船契',
          desc: '侧门装了七年，第一次有人走。韩伯有一格抽屉，专放“说不定用得着”的东西。',
          ...talkTo('NPCZhaoDeYi', '帮忙收张纸', 'bottomDrawer'),
          rewardItems: [[9024, 1]],
        },
      ],
    },
  ],
};
