/*
 * Describes the talk of five people as data: remarks, actions, meetings and stories. A meeting
 * lists in its offers the keys of actions; an action made with tale names a story, and an act
 * inside a story can name an action again or carry an effect directly. Actions without a text,
 * such as 'worn' or 'fresh', stand in no offers and are reached through an act. All these links
 * are strings within one person's table, so a renamed key must change at both ends. Conditions are
 * strings too, put together from shared constants.
 */
import { AT_LUNCH, BANK_HOURS, IN_THE_EVENING } from '../quests/bankHours';
import { RENT } from '../quests/sums';
import { feels, gets, hauls, joins, opens, quarrels, tells, tellsForCoins } from './effects';
import { type Answer, act, answer, ask, chat, type PersonTalk, sale, say, tale, tell } from './Talk';

/** Those who give work, money or good advice. */
const fangJingming: PersonTalk = {
  remarks: [
    '您好，请取号。没有号？那……您好。',
    '存钱要趁早，花钱要趁晚。',
    '我的领带是利率的颜色。',
    ['hr<9', '九点开门。现在还差一会儿，又十七秒。'],
  ],
  actions: {
    quarrel: { text: '为一分钱利息吵一架', does: quarrels(1) },
    advice: tale('怎么才能有钱？', 'rich'),
  },
  meetings: [
    {
      when: `mo>=5000&&${BANK_HOURS}`,
      beats: [say('贵宾您好！给您倒杯水，温的，四十二度。')],
      offers: ['quarrel', 'advice'],
    },
    { beats: [say('欢迎光临河畔银行。本行的水是免费的，笔是拴着的。')], offers: ['quarrel', 'advice'] },
    {
      when: `[${AT_LUNCH}||${IN_THE_EVENING}]`,
      beats: [say('柜台在银行，我在这儿。这段时间，请叫我小方。')],
      offers: ['quarrel', 'advice'],
    },
  ],
  stories: {
    rich: [
      say('很简单：每天记账。'),
      tell('他翻开自己的小本子：早餐三块，公交两块，偷看晚霞，零块。'),
      ask(
        '您看，最好的一项，总是零块。',
        answer('晚霞也要记？', '晚霞也要记进去？', say('当然，不然怎么知道自己赚了呢。')),
        answer('受教了', '受教了，方经理。', say('请叫我小方。经理是牌子上写的。')),
      ),
    ],
  },
};

/** yes to two hours of boxes, and the wage after them */
const haulFor = (wage: number, haul: string): Answer =>
  act(
    '干！',
    '干！箱子在哪儿？',
    haul,
    tell('两个小时以后，你认识了三十七个箱子，每个都比上一个重一点。'),
    chat('腰还在吗？', act('在，在后面走着', '在。它在后面慢慢走。', 'worn')),
    ask('好样的！工钱拿着，腰带勒紧点。', act('谢谢刘工头', '谢谢刘工头！', gets(2, wage), say('明天还有！别迟到！'))),
  );
/** days for which a beginner is paid less, so that the first debts are felt */
const TRIAL = 3;

/**
 * The hauling story holds both wages, and the conditions on haul and tryOut let one through: days
 * 1 to 3 give tryOut with 240, day 4 onwards haul with 800. The wage comes from gets in the last
 * act of haulFor, after the boxes and the talk about the back. The question speaks of three days
 * and both sums in fixed words, so change it together with TRIAL and the haulFor calls. The event
 * count splits work (0, before 18) from tired (1), so listing both in offers shows one at most.
 */
const liuGongtou: PersonTalk = {
  remarks: [
    '安全帽！安全帽！说了八百遍了！',
    '箱子要抱在怀里，像抱孩子。',
    '力气是井水，打完了还会有。',
    ['hr>=18', '收工！谁也别抢我的板凳！'],
    ['isRain==1', '雨天路滑，慢一点，箱子又不会跑。'],
  ],
  actions: {
    haul: { does: hauls(), minutes: 120, when: `day>${TRIAL}` },
    tryOut: { does: hauls(), minutes: 120, when: `day<=${TRIAL}` },
    worn: { does: feels(31) },
    work: tale('有活干吗？', 'hauling', { when: 'TODAYEVENT(MSG_OPEN_GARBAGE_COUNT)==0&&hr<18' }),
    tired: tale('今天已经搬过了', 'rest', { when: 'TODAYEVENT(MSG_OPEN_GARBAGE_COUNT)==1' }),
    helmet: sale(9510, 120, { text: '买一顶安全帽', when: 'GETITEMAMOUNT(9510)==0' }),
  },
  meetings: [
    {
      when: 'TODAYEVENT(MSG_OPEN_GARBAGE_COUNT)==1',
      beats: [say('又来了？今天的货，你那份搬完了。坐，喝口水。')],
      offers: ['work', 'tired', 'helmet'],
    },
    {
      when: 'day==1&&hr<18&&TODAYEVENT(MSG_OPEN_GARBAGE_COUNT)==0',
      beats: [say('新来的？手给我看看。……嗯，能搬。')],
      offers: ['work', 'tired', 'helmet'],
    },
    { beats: [say('仓库今天又到了两车货。你来得正好，车刚熄火。')], offers: ['work', 'tired', 'helmet'] },
    {
      when: 'hr>=18&&TODAYEVENT(MSG_OPEN_GARBAGE_COUNT)==0',
      beats: [say('收工了！箱子刚睡下，说话轻点！明早再来！')],
      offers: ['helmet'],
    },
  ],
  stories: {
    hauling: [
      ask(
        '两个钟头，管一顿水。头三天，一天两百四；往后，八百。干不干？',
        haulFor(240, 'tryOut'),
        haulFor(800, 'haul'),
        answer('今天不行', '今天腰不同意。', say('那就听腰的。腰最大。')),
      ),
    ],
    rest: [say('一天一趟！身体不是租来的，要爱惜！')],
  },
};

/** the first parcels of a day at any hour, more of them when everybody is on the way */
const RUSH_HOURS = { morning: 9, evening: 18 };
/**
 * A piece of condition text, not a boolean: it gets its meaning from the ==0 or ==1 put after it.
 */
const HAS_CHECKED = 'TODAYEVENT(MSG_SUBWAY_CHECK_PEOPLE)';

/**
 * The condition on check and the second meeting are counterparts and share RUSH_HOURS so that they
 * stay so. With one check done, hour 14 closes the action and brings the sleepy-machine words;
 * hour 8 or 18 opens it again. From hour 20 the closing meeting offers only 'odd', although the
 * condition on check would still hold.
 */
const zhaoAn: PersonTalk = {
  remarks: [
    '请把包放平，把心情也放平。',
    '水可以喝一口，喝两口也行。',
    '我这双眼睛，能看穿饭盒。',
    ['hr<9', '早高峰！大家不要挤，屏幕会累的。'],
  ],
  actions: {
    check: {
      text: '帮忙看安检机',
      does: opens('parcelCheck'),
      when: `${HAS_CHECKED}==0||hr<${RUSH_HOURS.morning}||hr>=${RUSH_HOURS.evening}`,
    },
    odd: tale('查到过什么怪东西？', 'odd'),
  },
  meetings: [
    { when: 'hr>=20', beats: [say('末班车快到了，机器也要睡觉啦。')], offers: ['odd'] },
    {
      when: `${HAS_CHECKED}==1&&hr>=${RUSH_HOURS.morning}&&hr<${RUSH_HOURS.evening}`,
      beats: [say('白天没几个包，机器自己都快睡着了。六点晚高峰，等你来叫醒它！')],
      offers: ['odd'],
    },
    { beats: [say('来得太好了！搭把手吧，看对一个包，给你十五块！')], offers: ['check', 'odd'] },
  ],
  stories: {
    odd: [
      say('有位大爷，包里装着一整个西瓜，西瓜上贴着一张纸：“这是我孙女”。'),
      ask(
        '你猜怎么着？',
        answer('放行了', '你放行了。', say('当然！我还给“孙女”买了一张儿童票。')),
        answer('切了', '你们切了吃了。', say('你怎么这样！……不过出站的时候，大爷确实分了我一块。')),
      ),
    ],
  },
};

/**
 * The massage is started by tellsForCoins with a coin of 30 rather than by tale, and the relief
 * comes only at the end of that story, when its act calls 'fresh'. Both meetings offer the same
 * four actions; fee drops out by its own condition unless the plot state is 2 and mo is at least
 * 5.
 */
const wenYisheng: PersonTalk = {
  remarks: [
    '多喝热水，是真的有用。',
    '心跳正常，就是有点想家，对吧？',
    '熬夜的人，我一眼就看得出来。',
    ['isRain==1', '淋雨了吧？毛巾在这里。'],
  ],
  actions: {
    relax: { text: '按摩一下肩膀', does: tellsForCoins('massage'), coin: 30 },
    fresh: { does: feels(10) },
    tea: sale(2011, 30, { text: '买一包花草茶' }),
    advice: tale('我总是睡不好', 'sleep', { topic: true }),
    fee: { text: '补交挂号费，5 块', does: tells('tasks21.fee'), when: 'PLOTMAINSTATE(3121)==2&&mo>=5' },
  },
  meetings: [
    {
      when: 'isHaveTiredBuff==1',
      beats: [say('黑眼圈都快挂到下巴了。坐下，先别说话。')],
      offers: ['fee', 'relax', 'tea', 'advice'],
    },
    { beats: [say('哪里不舒服？……没有？那太好了，来吃颗薄荷糖。')], offers: ['fee', 'relax', 'tea', 'advice'] },
  ],
  stories: {
    massage: [
      tell('肩膀上传来“咔”的一声，好像有什么烦恼掉在了地上。'),
      ask('好了，走两步试试。', act('轻了五斤！', '哇，轻了五斤！', 'fresh', say('那五斤叫“担心”，我替你扔了。'))),
    ],
    sleep: [
      ask(
        '睡前在想什么？',
        answer('明天的钱', '想明天还钱的事。', say('那就写在纸上。纸记着，你就不用记着了。')),
        answer('今天的人', '想今天遇见的人。', say('那不是失眠，那是在回味。不用治。')),
      ),
    ],
  },
};

/**
 * Item 2008 divides this talk: without it card and look are open, with it the group is. The price
 * spoken in the flat story is fixed text and does not follow RENT, so the two must be changed
 * together. The tangerines are given through the act that closes the praise story.
 */
const baoAyi: PersonTalk = {
  remarks: [
    '谁又把花盆搬到我的车位上了！',
    '三楼的！袜子掉下来啦！',
    '我这栋楼，哪儿都好，就是我太忙。',
    ['hr>19', '晚上十点以后，请轻轻地高兴。'],
  ],
  actions: {
    card: sale(2008, RENT, { text: '租下河景公寓', when: 'GETITEMAMOUNT(2008)==0' }),
    look: tale('房子什么样？', 'flat', { when: 'GETITEMAMOUNT(2008)==0' }),
    scarf: sale(2012, 90, { text: '买条绒毛围巾', when: 'GETITEMAMOUNT(2012)==0' }),
    group: { text: '加入邻居群', does: joins(1), when: 'GETITEMAMOUNT(2008)>0', once: 21 },
    chat: tale('包阿姨，今天气色真好', 'praise', { topic: true, daily: true }),
    tangerine: { does: gets(1022) },
  },
  meetings: [
    {
      when: 'GETITEMAMOUNT(2008)>0',
      beats: [say('住得惯吧？水龙头往左是热的，往右是更热的。')],
      offers: ['group', 'scarf', 'chat'],
    },
    { beats: [say('看房子？先说好，会唱歌的不租，除非唱得好。')], offers: ['card', 'look', 'scarf', 'chat'] },
  ],
  stories: {
    flat: [
      say('朝东！一睁眼就是河！床是真的床，不是两把椅子拼的！'),
      say('一口价一千五，住到你不想住为止。阿姨我，就是心软。'),
    ],
    praise: [
      say('哎哟——！嘴真甜！租金不打折啊。'),
      ask(
        '……不过这袋橘子你拿着，吃不完要坏的。',
        act('谢谢阿姨', '谢谢阿姨！您比橘子还甜！', 'tangerine', say('去去去！快去忙你的！')),
      ),
    ],
  },
};

/**
 * The names serve as keys; 赵安 and 包阿姨 stand under the same ones in sceneTalks, so spell them
 * alike.
 */
export const workers = { 方敬明: fangJingming, 刘工头: liuGongtou, 赵安: zhaoAn, 温医生: wenYisheng, 包阿姨: baoAyi };
