/*
 * Holds the first chains a new player meets, from picking up litter to renting a flat, and the
 * talks of many different people. This chapter is registered without a speaker, so every spoken
 * line sits inside a `from`. The chess piece is a real item, 7005: both answers in `wheel` run the
 * same action to get it, and `pieceBack` gives it away again, so the second step of that chain
 * relies on the first. Chain 351 has no trigger; it starts when the player hooks fingers with the
 * boy in `wheel`, and whoever picks the other answer doesn't get it.
 */
import { begins, gets, gives } from '../../talks/effects';
import { act, answer, ask, chat, from, say, tell } from '../../talks/Talk';
import {
  byTalk,
  type Chapter,
  checkingParcels,
  count,
  fishing,
  LOVE_LINE,
  MAIN_LINE,
  offeredAtOnce,
  offeredBy,
  SIDE_LINE,
} from '../Chain';
import { canSpare, RENT } from '../sums';

/**
 * The glass eye is passed to `from` by this name, where people are passed by number. Its three
 * stories share the constant, so the name over its lines can't differ from one to the next. In
 * `eyeFound` the two `tell` lines stand before the spread `from`, because the narrator has to
 * speak before the eye does; `from` returns a list of lines, which is why it can be spread into a
 * longer story, as `pieceBack` does too. No step of the chains below names these stories, so
 * following the steps won't lead to them.
 */
const EYE = '玻璃眼睛';

/** What the first days ask for, and what the glass eye says. People are named by their number in the cast. */
export const firstDays: Chapter = {
  actions: {
    wheel: { does: gets(7005) },
  },
  stories: {
    // the first day
    welcome: from(
      17,
      say('捡了不少嘛。弯腰的样子，像个过日子的人。'),
      say('记住：瓶子、纸团、废铁，都能拿来我这儿换钱。'),
      say('这个面包你拿着。刚来，不能饿着肚子数星星。'),
    ),
    // fishing
    learnFishing: from(
      4,
      say('想学钓鱼？那得先通过我的考试！钓台的位子一天一百，考不过也是这个价！'),
      ask(
        '第一题：鱼在哪里？',
        answer('在水里', '在水里。', say('满分！你出师……不对，你入门了！')),
        answer('在锅里', '在锅里。', say('……也对，但是得先钓上来！')),
      ),
    ),
    firstFish: from(
      4,
      say('让我看看！哇，长得跟你好像！', { likes: 4 }),
      say('第一次钓上来的，要记一辈子的。来，这些蚯蚓送你，它们都很想出名。'),
    ),
    // the lost chess piece
    lostPiece: from(
      16,
      say('两颗“车”，丢了一颗，三天了。现在用瓶盖顶着。'),
      chat(
        '你别说，这瓶盖下得还挺凶。',
        answer('我帮您留意', '我帮您留意着。', say('好，好。找到了，我教你一招“河边回马”。')),
        answer('瓶盖也不错', '瓶盖也不错，让它转正吧。', say('胡闹！……不过，给它画个字也行。')),
      ),
      say('听说小凯的滑板，换了个奇怪的轮子。我腿慢，追不上。'),
    ),
    wheel: from(
      19,
      say('啊？这个？我滑板上这个轮子？……它转得特别顺嘛。'),
      chat(
        '上面是写了个“车”字。车，不就是轮子吗？',
        act(
          '他三天没睡好',
          '棋王三天没睡好了，他在用瓶盖下棋。',
          'wheel',
          say('……对不起。我这就拆给你。你别告诉我妈。'),
        ),
        act(
          '帮你找个新的',
          '你把它还给棋王，我帮你找个更好的轮子。',
          'wheel',
          chat('真的？拉钩！', act('拉钩', '拉钩。', begins(351), say('大侠！你就是我大侠！'))),
        ),
      ),
      // he doesn't hide any more
      say('三个轮子也能滑！我回老地方啦！让一让——！'),
    ),
    pieceBack: [
      ...from(
        16,
        ask('这……这是我的“车”！你在哪儿找到的？', act('它去旅行了', '它去街上旅行了三天，现在回家了。', gives(7005))),
      ),
      tell('陈棋王把“车”放回棋盘，又把瓶盖也留下了，给它画了一个小小的“兵”。'),
      ...from(16, say('好。棋齐了，人也齐了。坐下，我教你一招“河边回马”。')),
    ],
    newWheel: from(19, say('哇！亮闪闪的！它叫什么？……我决定了，叫“闪电二号”。一号是我。')),
    // the cat
    missingCat: from(
      2,
      say('紧急！全城最重要的新闻：煤球丢了！'),
      say('黑猫，黄眼睛，会应声，但不一定想应。它平时就睡在报社的打字机上。'),
      chat(
        '没有它，我的稿子一个错别字都找不出来。帮帮我？',
        answer('包在我身上', '包在我身上。我先在街上找找线索。', say('你是英雄！英雄的名字我会写对的！', { likes: 3 })),
      ),
      say('街上归你，河边归我！我这就去喊它，它听见了会假装没听见。'),
    ),
    // work
    auctionInvite: from(
      10,
      say('新来的，我观察你一会儿了。你看箱子的眼神，和别人不一样。'),
      say('来参加一场。不用买，就来听听自己的心跳。'),
    ),
    auctionDone: from(
      10,
      say('怎么样，手心出汗了吧？'),
      say('这盏头灯送你。天黑戴上，照路一次，照路两次……照人，先敲门。'),
    ),
    fishOrder: from(
      12,
      say('兄弟，帮海哥一个忙！酒馆要三条鱼，我的船漏了！'),
      say('要现钓的！什么都行，从河里上来的，都算鱼！'),
    ),
    fishDelivered: from(
      12,
      say('够意思！这几条比我钓的还大……咳，差不多大。'),
      say('工钱，加一包秘制鱼饵。配方别问，问就是爱。'),
    ),
    // the eye that sees more
    eyeFound: [
      tell('口袋里多了一颗玻璃珠。红色的，中间有一道黑线，像一只眯起来的眼睛。'),
      tell('它眨了一下。'),
      ...from(
        EYE,
        say('……别叫。我是一只眼睛，没有耳朵，你叫我也听不见。'),
        ask(
          '别人看不见的数字，我看得见。就是睁一次，得歇一天：屏幕外面的一天，在这儿睡觉不算。去彩票站转转？',
          answer('你是坏人吗？', '你是坏人吗？', say('我连手都没有，怎么当坏人？叫我“恶魔之眼”吧，听着威风。')),
          answer(
            '好啊',
            '好啊，反正口袋空着。',
            say('聪明。韩伯那儿的票，我闭着……我睁着眼都能看穿。'),
            say('对了，我的大名叫“恶魔之眼”。自己取的，是不是很吓人？'),
          ),
        ),
      ),
    ],
    eyeSleepy: from(
      EYE,
      say('我困了。看东西很累的，特别是看数字。'),
      say('你朋友越多，我看得越久。别问为什么，眼睛也有心。'),
    ),
    eyeStronger: from(EYE, say('喂，你感觉到了吗？我看得更清楚了。'), say('因为有人在想你。这比胡萝卜管用多了。')),
  },
  chains: [
    {
      id: 101,
      line: MAIN_LINE,
      trigger: offeredAtOnce('day==1&&hr>6.8'),
      steps: [
        {
          title: '第一天',
          shortDesc: '捡杂物 %c/%m',
          desc: '晚上要还一百，口袋里只有几十。别慌，街上到处是宝贝：走近点一下，就捡起来了。',
          firstReceiveTitle: '开始新生活',
          task: count('MSG_TAKE_GARBAGE', 3),
          rewardItems: [[2, 20]],
        },
        {
          title: '收旧货的老七',
          shortDesc: '去仓库旁边找老七',
          desc: '听说仓库旁边有位老七，瓶子、纸团、废铁都收。',
          task: byTalk,
          executeTaskNpcTag: 'NPCQiGai',
          executeTitle: '您收旧货吗？',
          doing: 'welcome',
          receiveTaskPathPointId: 'NPCQiGai',
          rewardItems: [
            [2, 40],
            [1026, 1],
          ],
        },
        {
          title: '帮赵安看安检机',
          shortDesc: '去地铁站看完一班',
          desc: '赵安正缺人手：找危险品，看对一个十五块，看错要扣。早六点到晚八点；第二班等高峰。',
          ...checkingParcels(1),
          rewardItems: [[2, 50]],
        },
        {
          title: '第一个五百块',
          shortDesc: '攒钱 %c/%m',
          desc: '先还债，再吃饭。等你有了五百块，口袋就算认识你了。',
          task: { exeMsg: 'MSG_MONEY_NUM', symbol: 'GREATOREQUAL', exeValue: 500 },
          rewardItems: [[2, 100]],
        },
      ],
    },
    {
      id: 201,
      line: SIDE_LINE,
      trigger: offeredBy('NPCJiangNan', 'ISHAVESOMEBODYWECHAT(4)==1'),
      steps: [
        {
          title: '第一竿',
          shortDesc: '在钓台钓上第一竿',
          desc: '向小渔借根鱼竿，去钓台坐下，一天一百。抛竿、等浮漂、收竿。最难的是等。',
          ...fishing(1),
          firstReceiveTitle: '我想学钓鱼',
          begin: 'learnFishing',
          firstTaskReceiveTip: '<color=#ffdf9a>江小渔</color>好像在等人陪她钓鱼',
          finisTaskNpcTag: 'NPCJiangNan',
          finishTitle: '看，我钓到了！',
          done: 'firstFish',
          finishTaskPathPoint: 'NPCJiangNan',
          rewardItems: [
            [2, 60],
            [6012, 5],
          ],
        },
        {
          title: '鱼要趁新鲜',
          shortDesc: '去河鲜市场卖鱼',
          desc: '鱼放七天就不能卖了。去找周大海问问今天的行情。',
          task: count('MSG_SELL_FISH', 1),
          receiveTaskPathPointId: 'NPCHeiMao',
          rewardItems: [[2, 40]],
        },
      ],
    },
    {
      id: 301,
      line: SIDE_LINE,
      trigger: offeredBy('NPCJiaYiFang'),
      steps: [
        {
          title: '丢失的“车”',
          shortDesc: '问问滑滑板的小凯',
          desc: '陈棋王丢了一颗“车”，用瓶盖顶着。有人看见小凯的滑板换了个奇怪的轮子。',
          firstReceiveTitle: '您在找什么？',
          begin: 'lostPiece',
          firstTaskReceiveTip: '<color=#ffdf9a>陈棋王</color>在棋盘底下找什么',
          task: byTalk,
          executeTaskNpcTag: 'NPCHunHun',
          executeTitle: '你的轮子上有字',
          doing: 'wheel',
          receiveTaskPathPointId: 'NPCHunHun',
          param: [['1']],
        },
        {
          title: '物归原主',
          shortDesc: '把棋子还给陈棋王',
          desc: '瓶盖已经连赢三局了，再不还，它就要当棋王了。',
          task: byTalk,
          executeTaskNpcTag: 'NPCJiaYiFang',
          executeTitle: '您的“车”找到了',
          doing: 'pieceBack',
          receiveTaskPathPointId: 'NPCJiaYiFang',
          rewardItems: [
            [2, 80],
            [2023, 1],
          ],
        },
      ],
    },
    {
      id: 351,
      line: SIDE_LINE,
      steps: [
        {
          title: '闪电二号',
          shortDesc: '废旧金属 %c/%m',
          desc: '答应过小凯，要帮他做一个新轮子。街上的废旧金属，磨一磨也会发光。',
          task: count('MSG_TAKE_APPOINT_GARBAGE', 3, '103'),
          finisTaskNpcTag: 'NPCHunHun',
          finishTitle: '你的新轮子',
          finishTaskPathPoint: 'NPCHunHun',
          done: 'newWheel',
          rewardItems: [
            [2, 50],
            [109, 1],
          ],
        },
      ],
    },
    {
      id: 401,
      line: LOVE_LINE,
      trigger: offeredBy('NPCQiShiYu', 'ISHAVESOMEBODYWECHAT(2)==1'),
      steps: [
        {
          title: '寻找煤球',
          shortDesc: '捡废纸团 %c/%m',
          desc: '许知夏的猫丢了。风把寻猫启事揉成纸团，吹得到处都是。捡两团看看，也许有人写了线索。',
          task: count('MSG_TAKE_APPOINT_GARBAGE', 2, '102'),
          firstReceiveTitle: '你怎么愁眉苦脸的？',
          begin: 'missingCat',
          firstTaskReceiveTip: '<color=#ffdf9a>许知夏</color>在公园里喊一只猫的名字',
          rewardItems: [[7003, 1]],
        },
        {
          title: '手机里的线索',
          shortDesc: '看许知夏的消息',
          desc: '有张纸团背面写着：“黑猫，在船上。”快打开手机，和许知夏聊聊。',
          task: { exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', symbol: 'EQUAL', exeValue: 235, param: '2' },
          rewardItems: [
            [2, 100],
            [2006, 1],
          ],
        },
      ],
    },
    {
      id: 501,
      line: SIDE_LINE,
      trigger: offeredBy('NPCManagerWang', 'day>=2'),
      steps: [
        {
          title: '心跳的声音',
          shortDesc: '参加集装箱拍卖',
          desc: '沈曼邀请你去拍卖行。看好箱子，摸好钱包，手不要乱举。',
          task: count('MSG_PLAY_BLIND_CONTAINER', 1),
          receiveTaskPathPointId: 'NPCManagerWang',
          firstReceiveTitle: '您找我？',
          begin: 'auctionInvite',
          firstTaskReceiveTip: '<color=#ffdf9a>沈曼</color>朝你招了招手',
          finisTaskNpcTag: 'NPCManagerWang',
          finishTitle: '我听见心跳了',
          finishTaskPathPoint: 'NPCManagerWang',
          done: 'auctionDone',
          rewardItems: [[107, 1]],
        },
      ],
    },
    {
      id: 601,
      line: SIDE_LINE,
      trigger: offeredBy('NPCHeiMao', 'day>=2'),
      steps: [
        {
          title: '酒馆的订单',
          shortDesc: '现钓的鱼 %c/%m',
          desc: '周大海的船漏了。酒馆只要现钓的，篓里的不算。去任何一个钓台都行。',
          ...fishing(3),
          firstReceiveTitle: '海哥，怎么了？',
          begin: 'fishOrder',
          firstTaskReceiveTip: '<color=#ffdf9a>周大海</color>急得直转圈',
          finisTaskNpcTag: 'NPCHeiMao',
          finishTitle: '鱼来了！',
          finishTaskPathPoint: 'NPCHeiMao',
          done: 'fishDelivered',
          rewardItems: [
            [2, 150],
            [6011, 5],
          ],
        },
      ],
    },
    {
      id: 701,
      line: MAIN_LINE,
      trigger: offeredAtOnce('day>=3&&hr>8&&GETITEMAMOUNT(2008)==0'),
      steps: [
        {
          title: '一扇自己的窗',
          shortDesc: '租下河景公寓',
          desc: '包阿姨的公寓朝东，一睁眼就是河。只要一千五百块，铁皮屋也会为你高兴的。',
          task: { exeMsg: 'MSG_GOT_ITEM', symbol: 'GREATOREQUAL', exeValue: 1, param: '2008' },
          firstReceiveTitle: '还有空房吗？',
          receiveTaskPathPointId: 'NPCGuiFuRen',
          openCondition: canSpare(RENT),
          tip: '留够还债的钱再租',
          rewardItems: [
            [2014, 1],
            [1111, 1],
          ],
        },
        {
          title: '干净的街道',
          shortDesc: '捡杂物 %c/%m',
          desc: '街不会一直干净。它就是喜欢你弯腰的样子。',
          task: count('MSG_TAKE_GARBAGE', 10),
          rewardItems: [[2, 120]],
        },
      ],
    },
  ],
};
