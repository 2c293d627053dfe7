/*
 * Holds the talks of five people as data, together with the conditions that decide what they
 * offer. A meeting gives the opening beats and lists in `offers` the names of actions; an action
 * either does something or tells a story, and an answer in a story can name a further action.
 * Actions missing from `offers`, such as the drinks to take away, are therefore reached through a
 * story. The conditions are strings put together while the module loads, and several come in pairs
 * that have to stay opposites.
 */
import { stepsOf } from '../quests/chapters';
import { LAMPS_LIT } from '../quests/nightfall';
import { NOBODY_AT_302 } from '../quests/secrets';
import { consumes, opens, playsChess, quarrels, tells } from './effects';
import { act, answer, ask, onlyIf, type PersonTalk, sale, say, tale, tell } from './Talk';

/** Those whom one visits after work. */
const aShu: PersonTalk = {
  remarks: [
    '杯子擦干净了，心事才装得下。',
    '今天的花生米，炒得有点骄傲。',
    '这棵树，比酒馆老；酒馆，比我会劝人。',
    ['hr<12', '白天不卖酒，卖安静。'],
    ['isRain==1', '雨声配热酒，不用点歌了。'],
  ],
  actions: {
    beer: { text: '来一杯麦芽啤酒', does: consumes(), coin: 12, minutes: 30 },
    togo: tale('打包带走', 'togo'),
    tea: sale(1011, 10),
    skewer: sale(1040, 18),
    juice: sale(1015, 6),
    bottle: sale(1014, 12, { when: 'hr>=17' }),
    drumstick: sale(1035, 16),
    match: { text: '和阿飞斗斗嘴', does: quarrels(3), when: 'PLOTMAINSTATE(3022)==2' },
    rival: {
      text: '和阿飞斗斗嘴',
      does: quarrels(3),
      when: 'ISHAVESOMEBODYWECHAT(20)==1&&PLOTMAINSTATE(3022)!=2',
    },
    rumour: tale('最近有什么传闻？', 'rumour', { topic: true }),
    listen: tale('我有点累', 'tired', { topic: true }),
    unknown: onlyIf(NOBODY_AT_302),
  },
  meetings: [
    {
      when: 'hr>=17',
      beats: [say('靠灯那个位子空着。今天想喝点什么，还是想说点什么？')],
      offers: ['match', 'beer', 'togo', 'rumour', 'listen', 'rival'],
    },
    { beats: [say('这么早？那就先喝口水，酒要等月亮。')], offers: ['match', 'togo', 'rumour', 'listen', 'rival'] },
  ],
  stories: {
    togo: [
      ask(
        '带给谁？我好决定放几块糖。',
        act('奶茶，10 块', '一杯奶茶。', 'tea', say('三分糖。跑新闻的人，都爱这个甜度。')),
        act('烤鱼串，18 块', '一串烤鱼。', 'skewer', say('刚离火，走快点，别让河里的亲戚看见。')),
        act('果汁，6 块', '一杯果汁。', 'juice', say('鲜榨的，榨的时候它还在笑。')),
        act('麦芽啤酒，12 块', '一瓶啤酒。', 'bottle', say('抱稳。里面的泡沫，有一半还没说完。')),
        act('炸鸡腿，16 块', '一只炸鸡腿。', 'drumstick', say('左腿。右腿让安检的人买走了，又自己没收了。')),
        answer('不带了', '不带了，我自己吃过就好。', say('也好。下次两个人来。')),
      ),
    ],
    rumour: [
      ask(
        '传闻都温着呢。想听哪一条？',
        act(
          '关于钱老板的',
          '关于钱老板的。',
          'unknown',
          say('他啊，打完电话，就坐在角落里喝牛奶，热的。'),
          say('别看他凶，他小时候也欠过别人一条命。'),
        ),
        answer('关于拍卖行的', '关于拍卖行的。', say('听说有个箱子，打开是另一个箱子。曼姐说，那叫“惊喜的惊喜”。')),
        answer('关于我的', '有没有关于我的？', say('有。说你还没站稳，就有人等着你站稳了。')),
      ),
    ],
    tired: [
      say('累了就坐着，不点东西也行。'),
      tell('他没问为什么，放了一首很慢的歌。'),
      say('我从前也在大城市跑过，跑得鞋都丢了。后来发现，想去的地方，走着也能到。'),
    ],
  },
};

/** after the longest quarrel of her life */
const VOICELESS = 'PLOTMAINSTATE(2012)==2';
/**
 * The exact opposite of `VOICELESS`: whoever changes the task or its state in one has to change
 * the other. Otherwise she could talk in a meeting where she has no voice, or have neither kind of
 * meeting.
 */
const HAS_A_VOICE = 'PLOTMAINSTATE(2012)!=2';

/** a box that nobody wants has its turn, and is waited for */
const NOTHING_UP = 'PLOTMAINSTATE(2021)!=2&&PLOTMAINSTATE(2022)!=2';

/** one container a day */
const HAS_BID = 'TODAYEVENT(MSG_PLAY_BLIND_CONTAINER)';

/**
 * `speaks` and the first meeting split on the same state: without a voice she only nods and offers
 * nothing. The second meeting, after a bid, leaves out `auction`, whose own condition would fail
 * there. The third, at `mo<500`, leaves out the yukata, which costs 1200. `yukata` only opens the
 * story; the sale is `yukataSold`, named by the answer, so the 1200 on that button and the 1200 in
 * the sale have to change together. Its condition hides the offer as soon as one 9605 is held.
 */
const shenMan: PersonTalk = {
  speaks: HAS_A_VOICE,
  remarks: [
    '三百一次，三百两次……咦，你没举手？',
    '箱子里装的不是东西，是心跳。',
    '我的锤子，落下就不反悔。',
    [`hr>=${LAMPS_LIT}`, '夜场的灯一开，人人都像有钱人。'],
  ],
  actions: {
    auction: { text: '参加集装箱拍卖', does: opens('auction'), when: `${HAS_BID}==0` },
    rival: { text: '和她比比口才', does: quarrels(2) },
    yukata: {
      text: '墙上那件浴衣',
      does: tells('yukata'),
      when: 'day>=10&&GETITEMAMOUNT(9605)==0',
    },
    yukataSold: sale(9605, 1200),
    rules: tale('拍卖怎么玩？', 'rules'),
  },
  meetings: [
    {
      when: VOICELESS,
      beats: [tell('她张了张嘴，没有声音，点了三下头。')],
      offers: [],
    },
    {
      when: `${HAS_BID}==1&&${HAS_A_VOICE}&&${NOTHING_UP}`,
      beats: [say('今天的锤子落过了，再敲就敲到自己。明天有新箱子，带着心跳来。')],
      offers: ['rival', 'yukata', 'rules'],
    },
    {
      when: `mo<500&&${HAS_BID}==0&&${HAS_A_VOICE}`,
      beats: [say('看热闹免费。不过要小心，热闹看多了，手会自己举起来。')],
      offers: ['rules', 'rival', 'auction'],
    },
    { beats: [say('今天的箱子是从海上漂来的，锁都生锈了。心动吗？')], offers: ['auction', 'rules', 'rival', 'yukata'] },
  ],
  stories: {
    yukata: [
      ask(
        '浴衣一件，一千二。元宵穿。平时穿，会被围观一次、两次……',
        act('我举手，1200 块', '（举了手。）', 'yukataSold', say('三次。成交！袖子里缝着一阵晚风，别洗掉了。')),
        answer('我就看看', '我就看看。', say('它也在看你。它说，你肩膀合适。')),
      ),
    ],
    rules: [
      say('箱子不开，价先出。举得最高的人，把惊喜带回家。'),
      ask(
        '赢了叫眼光，输了叫缘分。',
        answer(
          '您自己买过吗？',
          '您自己买过吗？',
          say('买过一个。里面是一张全家福，不是我家的。我找了三年，把它还回去了。'),
        ),
        answer('明白了', '明白了，主要靠心脏。', say('聪明。记得带上它来。')),
      ),
    ],
  },
};

/** so many songs a day are enough, unless a task waits for one */
const SONG_STEPS = stepsOf('MSG_PLAY_CHORUS');
/**
 * Alternatives, to be joined with `||`: nothing sung yet today, or one of the steps that wait for
 * a song is in state 2. For a single step 7 this gives
 * `TODAYEVENT(MSG_SONGS_SUNG)==0||PLOTMAINSTATE(7)==2`. `stepsOf` is called while this module
 * loads, so the chapters have to be evaluated before it; an import that leads from there back to
 * here could break that.
 */
const CAN_SING = ['TODAYEVENT(MSG_SONGS_SUNG)==0', ...SONG_STEPS.map((id) => `PLOTMAINSTATE(${id})==2`)];
/**
 * The same parts turned round and joined with `&&`, which makes the whole the opposite of
 * `CAN_SING` as long as the event reads 0 or 1. For the step 7 above:
 * `TODAYEVENT(MSG_SONGS_SUNG)==1&&PLOTMAINSTATE(7)!=2`. A part added to one list needs its
 * counterpart in the other, or she would refuse a song while offering it.
 */
const SUNG_OUT = ['TODAYEVENT(MSG_SONGS_SUNG)==1', ...SONG_STEPS.map((id) => `PLOTMAINSTATE(${id})!=2`)];

/**
 * `sing` puts its alternatives in square brackets, so that they stay one group beside other
 * conditions. The meeting for `SUNG_OUT` doesn't list `sing`, since its condition can't hold
 * there. The score is sold while none is held: with one 2007 in the bag, `GETITEMAMOUNT(2007)==0`
 * fails and the offer goes.
 */
const meiLaoshi: PersonTalk = {
  remarks: [
    '肚子用力！不是让你吸进去！',
    '哆——来——咪——那位同学，你在“发”什么？',
    '跑调没关系，跑回来就行。',
    ['hr<9', '清晨开嗓，鸟都来当学生。'],
  ],
  actions: {
    sing: {
      text: '跟着合唱团唱一段',
      does: opens('choir'),
      when: `[${CAN_SING.join('||')}]`,
    },
    about: tale('我五音不全', 'tune'),
    score: sale(2007, 80, { text: '请她抄一份歌谱', when: 'GETITEMAMOUNT(2007)==0' }),
  },
  meetings: [
    { beats: [say('站直，微笑，张嘴！来都来了，唱一个吧！')], offers: ['sing', 'score', 'about'] },
    {
      when: SUNG_OUT.join('&&'),
      beats: [say('今天唱够了。嗓子先下课，明天别迟到。')],
      offers: ['score', 'about'],
    },
  ],
  stories: {
    tune: [
      say('五音不全？那就先借你三个。'),
      say('我教了四十年书，没见过不会唱歌的人，只见过不敢唱的。'),
      ask(
        '来，跟我哼一声。',
        answer('嗯——', '嗯——', say('你看！这不就是“嗯”大调嘛！')),
        answer('下次吧', '下次吧，下次一定。', say('“下次”是全世界最忙的人。好，我等你。')),
      ),
    ],
  },
};

/**
 * One remark tells the stake of twenty in words, and `paid` takes it as `coin: 20`; nothing ties
 * the two together, so they have to be changed together. `playsChess` gets his name as a string,
 * the same as his key in `leisure`. He has no `stories`, because none of his actions tells one.
 * Both meetings offer the same three games and differ only in the greeting before and from hr 11.
 */
const chenQiwang: PersonTalk = {
  remarks: [
    '观棋不语……啊呀，跳马呀！',
    '这步棋，我想了三天。',
    '输棋不输茶。',
    '茶钱棋，押二十。赢了我，拿一百走。',
    ['isRain==1', '雨打凉亭，正好长考。'],
  ],
  actions: {
    chess: { text: '解一局残棋', does: playsChess('陈棋王') },
    paid: { text: '下一局茶钱棋', does: opens('chessForTea'), coin: 20, minutes: 30 },
    challenge: { text: '闯擂台残局', does: opens('chessForHonour'), minutes: 30 },
  },
  meetings: [
    { when: 'hr<11', beats: [say('早茶，早棋，早点认输。坐！')], offers: ['chess', 'paid', 'challenge'] },
    { beats: [say('来得巧，正缺一个肯输的人。')], offers: ['chess', 'paid', 'challenge'] },
  ],
};

/**
 * The excuse about school holds on weekdays from hr 8 up to, but not including, 15, while the
 * remark about the way to school ends before 8, so the two never meet. At 15 the usual greeting is
 * back. The board, 4100, is sold for 600 and only while none is held. `trick` is both the name of
 * an action and of the story it tells; the two are separate lists, and renaming the story means
 * changing the second argument of `tale` as well.
 */
const xiaoKai: PersonTalk = {
  remarks: [
    '看好了！三百六十——哎哟！',
    '膝盖说疼，心说再来！',
    '让一让！刹车是昨天的事了！',
    ['isRain==1', '雨天不能滑……那就练习摔。'],
    ['hr<8&&weekDay>=1&&weekDay<=5', '上学路上顺便拯救一下世界。'],
  ],
  actions: {
    board: sale(4100, 600, { text: '买下他的旧滑板', when: 'GETITEMAMOUNT(4100)==0' }),
    trick: tale('教我一招', 'trick'),
    gobang: { text: '下一盘五子棋', does: opens('fiveInARow'), minutes: 20 },
  },
  meetings: [
    {
      when: 'hr>=8&&hr<15&&weekDay>=1&&weekDay<=5',
      beats: [say('嘘！今天……学校放假。真的，就我们班放。')],
      offers: ['trick', 'gobang', 'board'],
    },
    { beats: [say('哥！姐！算了，大侠！看我新动作不？')], offers: ['trick', 'gobang', 'board'] },
  ],
  stories: {
    trick: [
      say('第一招，叫“优雅地站起来”。'),
      ask(
        '摔倒不丢人，躺着不起来才丢人。这是我妈说的，她说的是起床。',
        answer('你妈妈真厉害', '你妈妈真厉害。', say('那当然！她跑得比我滑得还快！')),
        answer('我先学摔', '那我先学摔吧。', say('有悟性！你出师了！')),
      ),
    ],
  },
};

/**
 * The keys are more than labels: `index.ts` spreads this object into its record of residents and
 * looks up id, tag, nods, wishes and news by the same key. A misspelt key would leave that
 * resident without a talk. None of the five brings `news`, so theirs comes from `townNews`.
 */
export const leisure = { 阿树: aShu, 沈曼: shenMan, 梅老师: meiLaoshi, 陈棋王: chenQiwang, 小凯: xiaoKai };
