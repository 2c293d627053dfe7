/*
 * Holds the talks of the people behind the counters, with goods and prices as actions and the
 * haggling as stories. A meeting lists the actions to offer by name, a story's answers may name
 * more of them, and each action carries its own condition. Some conditions are shared between a
 * meeting and an action, or are opposites of each other, and the fish stall builds one from a
 * table. Prices stand twice, in the sale and on the button, and `lines.test.ts` compares them.
 */
import { BACK_ASHORE, BEFORE_IT_SAILS, NOT_BACK_ASHORE } from '../quests/lastFerry';
import { GETS_WET, STAYS_DRY, UMBRELLA_BUFF } from '../quests/rain';
import { BEFORE_THE_VOYAGE } from '../quests/secrets';
import stalls from '../tables/sea_food_market';
import { consumes, feels, gets, opens, sellsFish, tells } from './effects';
import { act, answer, ask, type PersonTalk, sale, say, tale, tell } from './Talk';

/**
 * One answer for two places: the question that 罗大姐 asks at once in the rain, and her story
 * `snacksAndUmbrellas`. It names the action `umbrella`, which is hers, so the answer can't be
 * moved to somebody who lacks an action of that name. `umbrella` has no text of its own, because
 * it is never listed in `offers`, and it carries the condition `GETS_WET`. The meeting in the rain
 * offers `snacksAndUmbrellas` instead of `snacks`; that story leads on to the same goods, so they
 * stay within reach.
 */
const borrowing = act('我来借伞', '我来借伞，明天就还。', 'umbrella', say('大的小的，自己挑！明早它自己认路回来！'));

/** The people behind the counters of the middle of the city. */
const luoDajie: PersonTalk = {
  remarks: [
    '新到的西瓜，拍一拍会说话！',
    '别捏桃子！桃子也会疼的！',
    '买三送一个笑脸，童叟无欺。',
    ['isRain==1', '雨伞雨伞！不淋雨的人生从这里开始！'],
    ['hr<9', '早市的葱最精神，跟我一样。'],
    ['hr>19', '快打烊啦，最后一把青菜找主人。'],
    ['PLOTMAINSTATE(1812)==4', '韩伯睡着了！他老伴没有，他打呼噜！'],
    ['PLOTMAINSTATE(1723)==4&&hr>=19', '我吸口气，你们先扶好灯！'],
  ],
  actions: {
    shop: { text: '买点东西', does: opens('supermarket') },
    sell: { text: '卖点东西', does: opens('returns') },
    about: tale('最近生意怎么样？', 'business', { when: 'PLOTMAINSTATE(1711)<4', topic: true }),
    snacks: tale('柜台边的小东西', 'snacks'),
    shelf: { does: tells('shelf') },
    soymilk: sale(1002, 3),
    candle: sale(1105, 5),
    headlamp: sale(107, 30, { when: 'GETITEMAMOUNT(107)==0' }),
    frame: sale(1114, 30),
    chocolates: sale(2004, 45),
    honey: sale(1041, 25),
    cake: sale(1029, 15),
    film: sale(2006, 60),
    notebook: sale(1130, 12),
    umbrella: { does: feels(UMBRELLA_BUFF), when: GETS_WET },
    snacksAndUmbrellas: tale('柜台边的小东西', 'snacksAndUmbrellas'),
  },
  meetings: [
    {
      when: 'day<=2&&hr<12',
      beats: [say('哟，新邻居！吃了没？没吃先看看，看看不要钱。')],
      offers: ['shop', 'sell', 'snacks', 'about'],
    },
    {
      when: `${BACK_ASHORE}&&hr>=17`,
      beats: [say('店门没开！我把店揣来了！要什么，说！')],
      offers: ['shop', 'sell', 'snacks', 'about'],
    },
    {
      when: `${GETS_WET}&&${NOT_BACK_ASHORE}`,
      // asked at once: among her offers it would take the place of one, as soon as errands lead to her
      beats: [
        ask(
          '哎哟！鞋都会游泳了！伞呢？',
          borrowing,
          answer('淋着凉快', '不用了，淋着凉快。', say('行！伞在柜台边！打喷嚏离苹果远点！')),
        ),
      ],
      // once a day: whoever would rather get wet knows where they are
      again: [say('还淋着呢？伞在柜台边，它不急！')],
      offers: ['shop', 'sell', 'snacksAndUmbrellas', 'about'],
    },
    {
      when: `hr>=17&&${NOT_BACK_ASHORE}&&${STAYS_DRY}`,
      beats: [say('下班啦？瞧你瘦的，进来进来。')],
      offers: ['shop', 'sell', 'snacks', 'about'],
    },
    { beats: [say('惠民超市，惠的就是你这样的民！')], offers: ['shop', 'sell', 'snacks', 'about'] },
  ],
  stories: {
    snacksAndUmbrellas: [
      ask('伞挂上头，吃的在底下！别拿反了！', borrowing, act('看看底下的', '看看底下的。', tells('snacks'))),
    ],
    snacks: [
      ask(
        '这些不上架，留给熟人的！说过两句话就算熟！要哪个？',
        act('蜂蜜，25 块', '来一罐蜂蜜。', 'honey', say('润嗓子的！唱歌的姑娘最爱这个。')),
        act('小蛋糕，15 块', '来一块小蛋糕。', 'cake', say('谁过生日？没人？那也要吃！')),
        act('胶卷，60 块', '来一卷胶卷。', 'film', say('全城就一个人还用这个，你猜是谁？')),
        act('笔记本，12 块', '来一本笔记本。', 'notebook', say('第一页别写太用力，后面会透。')),
        act('最底下那一层', '最底下那层是什么？', 'shelf'),
        answer('下次吧', '下次吧。', say('下次可就不是熟人价啦！开玩笑的。')),
      ),
    ],
    shelf: [
      ask(
        '最底下这层，蹲得下来的人才看得见！',
        act('豆浆，3 块', '一杯豆浆。', 'soymilk', say('纸杯的！要玻璃杯的那位……没有那位！')),
        act('蜡烛，5 块', '来一支蜡烛。', 'candle', say('停电用？过生日用？算了，都先吹一口试试！')),
        act('头灯，30 块', '来一盏头灯。', 'headlamp', say('天黑了戴头上！它憋了一冬天的亮！')),
        act('相框，30 块', '来一只相框。', 'frame', say('里头那家人是印的！别往家里带！')),
        act('巧克力礼盒，45 块', '来一盒巧克力。', 'chocolates', say('十二颗！送人以前别数，数着数着就十一颗了！')),
        answer('腿麻了', '腿麻了，先站起来。', say('你才蹲了一会儿！它们蹲了三年！')),
      ),
    ],
    business: [
      say('好着呢！就是有个人，每天来把每个苹果都转一遍，一个也不买。'),
      ask(
        '我问他图啥，他说：“我在找最圆的。”你说气不气人？',
        answer('找到了吗？', '那他找到最圆的了吗？', say('找到了！然后他说太圆了，怕它滚走！')),
        answer('送他一个方的', '下次送他一个方的。', say('哈哈哈哈！你这孩子，有前途！')),
      ),
    ],
  },
};

/** The great tickets have to wait until the debts are over, unless 韩伯 himself has asked for one to be scratched. */
const TOO_RICH = 'mo>=100000&&day<=60&&PLOTMAINSTATE(1811)!=2';

/**
 * `lottery` has the exact opposite of `TOO_RICH` as its condition. At `mo` 100000 on day 60 the
 * tickets are refused; at 99999, on day 61, or with task 1811 in state 2 they are sold. A change
 * to a limit has to be made in both, and in the bracketed part of the meeting before the ferry
 * sails. That meeting also starts at `mo>=100`, so it overlaps neither with the one below 100 nor
 * with the refusal. The two remarks about 5018 are a pair too: held or not held, one of them fits.
 */
const hanBo: PersonTalk = {
  remarks: [
    '刮之前，先洗手。',
    '运气这东西，你不找它，它就来找你。',
    '我每天买一张，从来不刮。攒着。',
    ['hr>18', '今天的好运还剩一点点，谁要？'],
    ['isRain==1', '下雨天中奖，叫“水到渠成”。'],
    ['PLOTMAINSTATE(1812)==4&&GETITEMAMOUNT(5018)>0', '那张票，忍住没有？'],
    ['PLOTMAINSTATE(1812)==4&&GETITEMAMOUNT(5018)==0', '没忍住？那它现在是张什么？'],
    ['PLOTMAINSTATE(1824)==4&&PLOTMAINSTATE(2731)<2', '都来问哪天开船。我说，说不定。'],
    ['PLOTMAINSTATE(2732)==4&&PLOTMAINSTATE(1824)==4', '抽屉最底下空了。空的，也是个说不定。'],
  ],
  actions: {
    lottery: { text: '看看彩票', does: opens('tickets'), when: 'mo<100000||day>60||PLOTMAINSTATE(1811)==2' },
    why: tale('您自己刮不刮？', 'unscratched'),
    limit: tale('我手气不好', 'luck'),
  },
  meetings: [
    {
      when: 'mo<100',
      beats: [say('小朋友，口袋里没钱就先别玩。来，喝口水，坐会儿。')],
      offers: ['why', 'limit', 'lottery'],
    },
    {
      when: `${BEFORE_IT_SAILS}&&mo>=100&&[mo<100000||day>60]`,
      beats: [say('来啦？今天不卖票，剪票。……也卖，我怕你手空着。')],
      offers: ['lottery', 'why', 'limit'],
    },
    {
      when: TOO_RICH,
      beats: [say('十万块的口袋，我这小窗口可装不下。等口袋瘦一点，再来碰运气。')],
      offers: ['why', 'limit'],
    },
    { beats: [say('来啦？今天这叠票，我闻着挺香。')], offers: ['lottery', 'why', 'limit'] },
  ],
  stories: {
    unscratched: [
      tell('韩伯拉开抽屉。里面整整齐齐，全是没刮过的票。'),
      say('没刮的票，每一张都可能是大奖。刮开了，就只是一张纸了。'),
      ask(
        '我这抽屉里，装着三千个“说不定”。富不富？',
        answer('真富', '真富。您是全市最富的人。', say('哈哈，那当然！你可别告诉我家老太婆。')),
        answer('万一真有大奖呢', '万一里面真有大奖呢？', say('那它就一直是大奖，多好。')),
      ),
    ],
    luck: [say('手气不好？那说明好的还没来，排着队呢。'), say('不过记住啊：玩是玩，饭是饭。饭钱不能拿来玩。')],
  },
};

/**
 * Below `mo` 300 he greets differently, puts the advice before the stones and leaves out the
 * bracelet; at exactly 300 the usual meeting applies. That limit is only about what he mentions:
 * the bracelet still costs 900. It is sold while none is held, so a second one can't be bought as
 * long as the first is in the bag. The rule told in `howTo`, that a new price cancels the old one,
 * describes the game behind `stones`, and the words have to follow if that game changes.
 */
const shiSanye: PersonTalk = {
  remarks: [
    '石头不会说谎，说谎的是切石头的人。',
    '一刀天堂，一刀……也还是石头。',
    '这块嘛，我看了三十年，还没看透。',
    ['hr<9', '早晨的石头凉，像刚睡醒。'],
    ['PLOTMAINSTATE(1713)==4', '那个苹果？不卖。它还没坐热。'],
    ['PLOTMAINSTATE(2113)==4', '我走眼了！你听说没有？'],
    ['PLOTMAINSTATE(2123)==4', '看，整个摊子都在点头。'],
  ],
  actions: {
    bracelet: sale(2005, 900, { text: '那条银手链怎么卖？', when: 'GETITEMAMOUNT(2005)==0' }),
    stones: { text: '看看石头', does: opens('stones') },
    learn: tale('怎么看石头？', 'howTo'),
  },
  meetings: [
    { when: 'mo<300', beats: [say('看可以，摸可以，买嘛……先把饭吃饱。')], offers: ['learn', 'stones'] },
    { beats: [say('来了？今天这几块，皮相都不错。')], offers: ['stones', 'learn', 'bracelet'] },
  ],
  stories: {
    howTo: [
      say('一看皮，二看色，三看天。'),
      say('下了刀，一刀一个价。新价一出，旧价作废。收手，也是门手艺。'),
      ask(
        '懂了没有？',
        answer('看天是看天气？', '看天，是看天气吗？', say('是看天意！……顺便也看看，要不要打伞。')),
        answer('懂了', '懂了，就是全靠猜。', say('嘘！你这孩子，别说这么大声！')),
      ),
    ],
  },
};

/** his second list is for whoever has something for it: with it there would be no room for all of his goods */
const HAS_A_RARE_FISH = stalls[2].willBuyFishIds.map((id) => `GETITEMAMOUNT(${id})>0`).join('||');

/**
 * The conditions of the two rods exclude each other: `rod` needs no 6002 in the bag, `best` needs
 * one and no 6001. So a beginner sees the rod for 800, its owner the one for 6800, and of the
 * seven names at most six can be offered together. `rare` takes its condition from row 2 of the
 * stalls and opens `sellsFish(2)`; both numbers have to stay the same. For fish 11 and 12 it would
 * read `GETITEMAMOUNT(11)>0||GETITEMAMOUNT(12)>0`. All three meetings repeat the list of offers,
 * so a new action belongs in each.
 */
const zhouDahai: PersonTalk = {
  remarks: [
    '活蹦乱跳！昨晚还在跟我吵架呢！',
    '鱼要看眼睛，人要看良心。',
    '别问新不新鲜，你问它自己！',
    ['isRain==1', '下雨鱼才精神！人也一样！'],
  ],
  actions: {
    sell: { text: '卖鱼，看看行情', does: sellsFish(1) },
    bait: { text: '买五份秘制鱼饵', does: gets(6011, 5), coin: 40 },
    rod: sale(6002, 800, { text: '买一根碳素竿', when: 'GETITEMAMOUNT(6002)==0' }),
    best: sale(6001, 6800, { text: '买那根龙须竿', when: 'GETITEMAMOUNT(6002)>0&&GETITEMAMOUNT(6001)==0' }),
    rare: { text: '稀罕河鲜的行情', does: sellsFish(2), when: HAS_A_RARE_FISH },
    chime: sale(2009, 120, { text: '买一串贝壳风铃', when: 'GETITEMAMOUNT(2009)==0' }),
    legend: tale('你钓过最大的鱼？', 'biggest', { topic: true }),
  },
  meetings: [
    {
      when: 'hr<10',
      beats: [say('赶早市的人，都吃得上最肥的那条！')],
      offers: ['sell', 'rare', 'bait', 'rod', 'best', 'chime', 'legend'],
    },
    {
      when: `${BACK_ASHORE}&&hr>=17`,
      beats: [say('兄弟！岸上风大，我把你们的晕都晕完了！')],
      offers: ['sell', 'rare', 'bait', 'rod', 'best', 'chime', 'legend'],
    },
    {
      beats: [say('兄弟！手里有鱼没有？有多少，海哥收多少！')],
      offers: ['sell', 'rare', 'bait', 'rod', 'best', 'chime', 'legend'],
    },
  ],
  stories: {
    biggest: [
      say('最大的？哈！从这儿，到那根柱子！'),
      tell('他张开双臂，量到一半，被鱼篓绊了一下。'),
      ask(
        '……你不信？',
        answer('信', '信，柱子也信。', say('哈哈哈！够意思！下次多送你一根葱！')),
        answer('那鱼呢？', '那条鱼后来呢？', say('放了。它看我的眼神，像我丈母娘。')),
      ),
    ],
  },
};

/**
 * The day the ferry sails is split at hr 16 into two meetings that can't both apply: before it he
 * buys and tells as usual, from then on there is only soup. After task 2732 he offers nothing at
 * all until 2733 reaches state 4. `story` disappears by its own condition once `BEFORE_THE_VOYAGE`
 * no longer holds, though the usual meeting still lists it. The soup costs 3 here, and 老马 in
 * `places.ts` sells it for 5, explaining that three are for the soup and two for not spilling it:
 * a new price would spoil his line.
 */
const laoQi: PersonTalk = {
  remarks: [
    '瓶瓶罐罐，都是走丢了的宝贝。',
    '汤在锅里，故事在汤里。',
    '地上的瓶子，弯一弯腰就是钱。',
    ['hr>18', '晚上凉，来，喝口热的。'],
    ['isRain==1', '下雨好，雨把街扫了，我少扫一半。'],
  ],
  actions: {
    sell: { text: '卖捡来的东西', does: opens('finds') },
    soup: { text: '来一碗汤', does: consumes(), coin: 3, minutes: 10 },
    story: tale('您以前是做什么的？', 'before', { when: BEFORE_THE_VOYAGE }),
  },
  meetings: [
    {
      when: 'day==1&&PLOTMAINSTATE(102)<3',
      beats: [say('新来的？别慌。这城里饿不死勤快人，瓶子、纸团、废铁，都能拿来给我。')],
      offers: ['sell', 'soup', 'story'],
    },
    {
      when: `${BEFORE_IT_SAILS}&&hr>=16`,
      beats: [tell('他没再添水。手放在凳子上，凳子先站起来了。')],
      offers: ['soup'],
      brief: true,
    },
    {
      when: `${BEFORE_IT_SAILS}&&hr<16`,
      beats: [say('坐。今天这条凳子也要上船，它有点紧张。')],
      offers: ['sell', 'soup', 'story'],
    },
    {
      when: 'PLOTMAINSTATE(2732)==4&&PLOTMAINSTATE(2733)<4',
      beats: [tell('船拴好了。他夹着凳子站在锅边，空着的那只手还在掌舵。'), say('……不晃了，是吧。')],
      offers: [],
      brief: true,
    },
    { beats: [say('坐，坐。凳子不干净，心干净。')], offers: ['sell', 'soup', 'story'] },
  ],
  stories: {
    before: [
      say('以前？以前我是开船的。后来河改了道，船没改。'),
      ask(
        '现在我收破烂。都是把别人不要的东西，送到要它的地方去。',
        answer('那还是在开船', '那您还是在开船啊。', say('……嘿，你小子。汤不收你钱了。下次，下次一定不收。')),
        answer('辛苦吗？', '辛苦吗？', say('腰辛苦，心不辛苦。')),
      ),
    ],
  },
};

/**
 * `index.ts` takes these keys as names of residents and finds everything else about a person by
 * them, so they have to match the cast to the letter. None of these talks has `news` of its own,
 * which is why `townNews` is used for them; a list added here would replace it, not extend it.
 */
export const market = { 罗大姐: luoDajie, 韩伯: hanBo, 石三爷: shiSanye, 周大海: zhouDahai, 老七: laoQi };
