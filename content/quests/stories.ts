import { answer, ask, say, type Talk, tell } from '../talks/Talk';

/** What is said when tasks are given, done and rewarded. `by` names the people of the cast. */
export const questStories: Talk = {
  id: 60,
  tag: 'quests',
  title: '',
  unseen: true,
  actions: {
    wheel: { type: 18, param: [[7005, -1]] },
    handOver: { type: 18, param: [[7005, 1]] },
    openWheel: { type: 187, param: [[351]] },
  },
  stories: {
    // the first day
    welcome: [
      say('捡了不少嘛。弯腰的样子，像个过日子的人。', { by: 17 }),
      say('记住：瓶子、纸团、废铁，都能拿来我这儿换钱。', { by: 17 }),
      say('这个面包你拿着。第一天，不能饿着肚子数星星。', { by: 17 }),
    ],
    // fishing
    learnFishing: [
      say('想学钓鱼？那得先通过我的考试！', { by: 4 }),
      {
        by: 4,
        ...ask(
          '第一题：鱼在哪里？',
          answer('在水里', '在水里。', say('满分！你出师……不对，你入门了！', { by: 4 })),
          answer('在锅里', '在锅里。', say('……也对，但是得先钓上来！', { by: 4 })),
        ),
      },
    ],
    firstFish: [
      say('让我看看！哇，它的眼睛跟你好像！', { by: 4, likes: 4 }),
      say('第一条鱼要记一辈子的。来，这些蚯蚓送你，它们都很想出名。', { by: 4 }),
    ],
    // the lost chess piece
    wheel: [
      say('啊？这个？我滑板上这个轮子？……它转得特别顺嘛。', { by: 19 }),
      {
        by: 19,
        ...ask(
          '上面是写了个“车”字。车，不就是轮子吗？',
          {
            title: '讲道理',
            say: '棋王三天没睡好了，他在用瓶盖下棋。',
            does: 'wheel',
            next: [say('……对不起。我这就拆给你。你别告诉我妈。', { by: 19 })],
          },
          {
            title: '答应帮他找新轮子',
            say: '你把它还给棋王，我帮你找个更好的轮子。',
            does: 'wheel',
            next: [
              {
                by: 19,
                ...ask('真的？拉钩！', {
                  title: '拉钩',
                  say: '拉钩。',
                  does: 'openWheel',
                  next: [say('大侠！你就是我大侠！', { by: 19 })],
                }),
              },
            ],
          },
        ),
      },
    ],
    pieceBack: [
      {
        by: 16,
        ...ask('这……这是我的“车”！你在哪儿找到的？', {
          title: '它去旅行了',
          say: '它去街上旅行了三天，现在回家了。',
          does: 'handOver',
        }),
      },
      tell('陈棋王把“车”放回棋盘，又把瓶盖也留下了，给它画了一个小小的“兵”。'),
      say('好。棋齐了，人也齐了。坐下，我教你一招“河边回马”。', { by: 16 }),
    ],
    newWheel: [say('哇！亮闪闪的！它叫什么？……我决定了，叫“闪电二号”。一号是我。', { by: 19 })],
    // the cat
    missingCat: [
      say('紧急！全城最重要的新闻：煤球丢了！', { by: 2 }),
      say('黑猫，黄眼睛，会应声，但不一定想应。它平时就睡在报社的打字机上。', { by: 2 }),
      {
        by: 2,
        ...ask(
          '没有它，我的稿子一个错别字都找不出来。帮帮我？',
          answer(
            '包在我身上',
            '包在我身上。我先在街上找找线索。',
            say('你是英雄！英雄的名字我会写对的！', { by: 2, likes: 3 }),
          ),
        ),
      },
    ],
    // work
    auctionInvite: [
      say('新来的，我观察你很久了。你看箱子的眼神，和别人不一样。', { by: 10 }),
      say('来参加一场。不用买，就来听听自己的心跳。', { by: 10 }),
    ],
    auctionDone: [
      say('怎么样，手心出汗了吧？', { by: 10 }),
      say('这张券送你。真正的好东西，是能让人少等一会儿。', { by: 10 }),
    ],
    fishOrder: [
      say('兄弟，帮海哥一个忙！酒馆要三条鱼，我的船漏了！', { by: 12 }),
      say('什么鱼都行！长得像鱼就行！', { by: 12 }),
    ],
    fishDelivered: [
      say('够意思！这几条比我钓的还大……咳，差不多大。', { by: 12 }),
      say('工钱，加一包秘制鱼饵。配方别问，问就是爱。', { by: 12 }),
    ],
    // the eye that sees more
    eyeFound: [
      tell('口袋里多了一颗玻璃珠。红色的，中间有一道黑线，像一只眯起来的眼睛。'),
      tell('它眨了一下。'),
      say('……别叫。我是一只眼睛，没有耳朵，你叫我也听不见。', { by: '玻璃眼睛' }),
      {
        by: '玻璃眼睛',
        ...ask(
          '我能看见别人看不见的数字。要不要带我去彩票站转转？',
          answer('你是坏人吗？', '你是坏人吗？', say('我连手都没有，怎么当坏人？', { by: '玻璃眼睛' })),
          answer(
            '好啊',
            '好啊，反正口袋空着。',
            say('聪明。韩伯那儿的票，我闭着……我睁着眼都能看穿。', { by: '玻璃眼睛' }),
          ),
        ),
      },
    ],
    eyeSleepy: [
      say('我困了。看东西很累的，特别是看数字。', { by: '玻璃眼睛' }),
      say('你朋友越多，我看得越久。别问为什么，眼睛也有心。', { by: '玻璃眼睛' }),
    ],
    eyeStronger: [
      say('喂，你感觉到了吗？我看得更清楚了。', { by: '玻璃眼睛' }),
      say('因为有人在想你。这比胡萝卜管用多了。', { by: '玻璃眼睛' }),
    ],
  },
};
