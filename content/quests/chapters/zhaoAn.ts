/*
 * Carries two errands from a security guard at a station: a melon that needs a ticket, and a watch
 * left in an old locker. Each opens with a begin talk and a round of parcel checks, then passes
 * from person to person until it returns to NPCYanShuai. What one talk reveals is taken up by the
 * next, so the order of steps matters: the label read in numberOne leads to the question about the
 * third row, and the delay heard in fourMinutes is spoken of again in keepsGoing and closed.
 * Rewards wait on the last step of each chain.
 */
import { answer, ask, chat, from, say, tell } from '../../talks/Talk';
import { type Chapter, checkingParcels, offeredBy, SIDE_LINE, talkTo, tellAbout } from '../Chain';

/**
 * The first step of 2421 has three parts: ticking opens it, checkingParcels(1) is the task, and
 * tellAbout brings the player back for numberOne. The first step of 2411 has just two, with
 * checkingParcels(2), and its result is told at the next person instead. Some facts live in
 * several texts and must be changed together: the gourd is three months old and weighs eighteen
 * jin in both gourd and the desc of the last step, and the watch is four minutes slow in three
 * stories. The later trigger needs mainTaskProgress above 26, so 27 is the first value that
 * passes.
 */
export const zhaoAn: Chapter = {
  stories: {
    // the granddaughter of an old man
    letter: [
      say('带西瓜的那位大爷来信了。说孙女长得快，这回要补票。'),
      chat(
        '可是规定里没写，西瓜从几斤起，算成人。',
        answer('按个头', '按个头，一米二以下免票。', say('它要是长到一米二，我们站得先拆墙。')),
        answer('看它甜不甜', '看它甜不甜。', say('那得切开。切开就是一车人，算团体。')),
      ),
      say('我去门口迎一迎。屏幕您替我看两班，见到圆的，请先问好。'),
    ],
    gourd: from(
      7,
      say('冬瓜？三个月大！身高四十！'),
      ask(
        '跟西瓜不是亲的。一个棚里长大的，比亲的还挤。',
        answer('那买儿童票', '那就买儿童票。', say('要靠窗的！它没见过外面！')),
        answer('它多重？', '它多重？', say('十八斤，全是水。跟你刚来那天差不多。')),
      ),
    ),
    sister: [
      tell('大爷抱着冬瓜过了安检。冬瓜上贴着一张纸：“我姐姐上回坐过。”'),
      ask(
        '他下车以后，座位上多了这张公交卡。我喊他落东西了，他说没落，是留下的。',
        answer('里面有多少？', '里面有多少钱？', say('两块四。够去，不够回。所以他每回都得有人接。')),
        answer('追上去还他', '快追上去还给他。', say('追了。他给冬瓜捂上耳朵，说孩子睡了。')),
      ),
    ],

    // what nobody has fetched
    ticking: [
      say('嘘。第一格，在走。'),
      tell('滴答。……滴答。每一下都先想一想，才肯落下来。'),
      ask(
        '这柜子是从老渡口搬来的。别的格都领空了，就它，连钥匙也没人领。',
        answer('撬开看看', '撬开看看？', say('撬，要填表。先让它过一遍安检，免填。')),
        answer('先敲敲门', '先敲敲门吧。', say('敲过了。它停了一下，又走。意思是：有人。')),
      ),
    ],
    numberOne: [
      say('是块怀表。不算危险品，就是有点舍不得。'),
      tell('抽屉自己松开一条缝。标签上写着：一号。末班船，第三排，靠右。'),
      say('去问问韩伯。那时候的票，都从他手里过。'),
    ],
    fourMinutes: from(
      8,
      tell('韩伯没有看表。他把它贴在耳朵上，听了很久。'),
      say('慢四分钟。'),
      chat(
        '那晚的末班船，晚开了四分钟。它就再没追上来。',
        answer('船在等谁？', '船在等谁？', say('在等人下船。……你渴不渴？我去倒水。')),
        answer('我来调准', '我帮您调准？', say('别。准了，它就只是块表了。')),
      ),
      say('拿给老七听听。别的不用说，就说，捡的。'),
    ),
    keepsGoing: from(
      17,
      tell('老七在围裙上擦了擦手，擦了三遍，才把表接过去。'),
      say('这个，我不收。'),
      ask(
        '放你那儿走着，别停就行。',
        answer('它慢四分钟', '它慢四分钟。', say('它不慢。是你们急。')),
        answer('您认得它？', '您认得它？', say('面熟。它大概也看我面熟。')),
      ),
    ),
    closed: [
      tell('第一格空了，里面留着一圈没落灰的木头，正好是一块表。'),
      say('师傅交班那天说：守着，别让它等急了。'),
      ask(
        '失物招领，今天关门大吉。',
        answer('它没等急', '它没急，它慢四分钟。', say('是啊。急的是我。……今晚我能睡个整觉了。')),
        answer('柜子怎么办？', '那柜子怎么办？', say('放我的早饭。到点没人来领，我就自己领。')),
      ),
    ],
  },
  chains: [
    {
      id: 2411,
      line: SIDE_LINE,
      trigger: offeredBy('NPCYanShuai', 'day>=3'),
      steps: [
        {
          title: '西瓜的孙女票',
          shortDesc: '看安检 %c/%m',
          desc: '替赵安看两班安检机。白天一班，其余赶早晚高峰。圆的、凉的、贴着纸条的，都是老熟人。',
          firstTaskReceiveTip: '<color=#ffdf9a>赵安</color>把一张儿童票翻过来，又翻过去',
          firstReceiveTitle: '票上写了什么？',
          begin: 'letter',
          ...checkingParcels(2),
        },
        {
          title: '长大了，换了个瓜',
          shortDesc: '问冬瓜算几岁',
          desc: '大爷到了。孙女没来，来的是个冬瓜。票价得问一个跟它家里熟的人：罗大姐。',
          ...talkTo('NPCJiangJiang', '冬瓜算小孩吗', 'gourd'),
        },
        {
          title: '靠窗，不占座',
          shortDesc: '回去给冬瓜补票',
          desc: '十八斤，三个月，没见过外面。票根上写不下，赵安写到了手背上。',
          ...talkTo('NPCYanShuai', '它才三个月', 'sister'),
          rewardItems: [
            [2020, 1],
            [2, 80],
          ],
        },
      ],
    },
    {
      id: 2421,
      line: SIDE_LINE,
      trigger: offeredBy('NPCYanShuai', 'day>=30&&mainTaskProgress>26'),
      steps: [
        {
          title: '一号失物',
          shortDesc: '给柜子做安检',
          desc: '一只柜子过安检，要六个人抬，一个人看屏幕。你运气好，看屏幕。',
          firstTaskReceiveTip: '<color=#ffdf9a>赵安</color>把耳朵贴在一只旧柜子上',
          firstReceiveTitle: '柜子说什么了',
          begin: 'ticking',
          ...checkingParcels(1),
          ...tellAbout('NPCYanShuai', '里面是什么？', 'numberOne'),
        },
        {
          title: '第三排，靠右',
          shortDesc: '拿去给韩伯听',
          desc: '韩伯记得渡口的每一张票。至于老伴今天让他买什么，你别问，他会慌。',
          ...talkTo('NPCZhaoDeYi', '谁坐第三排？', 'fourMinutes'),
        },
        {
          title: '捡的',
          shortDesc: '拿去给老七听',
          desc: '一个字也别多说。要是忍不住，就让表先说。',
          ...talkTo('NPCQiGai', '我捡了块表', 'keepsGoing'),
        },
        {
          title: '关门大吉',
          shortDesc: '回赵安那儿销号',
          desc: '登记本第一页，第一行，等一个勾。笔已经换了十九支。',
          ...talkTo('NPCYanShuai', '一号有着落了', 'closed'),
          rewardItems: [
            [2013, 1],
            [9703, 1],
          ],
        },
      ],
    },
  ],
};
