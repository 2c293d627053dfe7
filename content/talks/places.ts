/*
 * Describes things and passers-by as complete talks, which the list of residents doesn't supply:
 * id, tag, title, where they stand and how they look are all given here. `index.ts` puts them
 * behind the people and compiles both together. The flow is the same as with people: a meeting
 * offers actions, an action tells a story or has an effect, and answers name further actions,
 * mostly sales. The ids also enter the numbers that saved games remember, 20000 + 62 * 60 + 4 =
 * 23724 for the dog's bun, so an id must be neither changed nor shared.
 */
import { FARE, STANDS } from '../city/rickshaws';
import { AT_HER_PIER, HOME, IN_REPAIR, SAILS_AGAIN } from '../quests/lastFerry';
import { CAT_IS_BACK, NOBODY_AT_302 } from '../quests/secrets';
import { thoughts } from '../quests/thoughts';
import { endsDay, enters, nothing, opens, rides, ridesFreely, swaps, tells } from './effects';
import { act, answer, ask, sale, say, type Talk, tale, tell } from './Talk';

/**
 * The face of both beds. They share more than that: each spreads `thoughts` into its actions and
 * the keys of `thoughts` into its offers, so a new thought turns up at both without a change here.
 * Both spreads are needed, for an action that isn't offered stays out of reach and an offer needs
 * its action. `sleep` stands before the spread, so a thought of that name would replace the end of
 * the day. The beds differ in room, reach and words, and keep separate ids.
 */
const pillow = { name: '枕头', icon: 'bed', card: '#e2d6fa' };

/**
 * The face of the pub and of the clinic. The pub's board shows a pattern used often below: two
 * actions with the same text and opposite conditions, here task 1934 below state 4 and at 4, so
 * that the player sees one button whose story changes. The mailbox does it at day 7, where
 * `day<=7` still shows the old note and day 8 the new one, and the rickshaw swaps breakfast for
 * snacks at hr 12. Moving a limit means moving both halves, or there will be a gap or two buttons
 * alike.
 */
const doorplate = { name: '门牌', icon: 'door', card: '#ffe6c4' };

/** what lies outside the supermarket, and its price */
const AT_THE_DOOR = {
  apple: sale(1016, 3),
  pear: sale(1017, 4),
  watermelon: sale(1018, 15),
  grapes: sale(1020, 10),
  strawberries: sale(1019, 15),
  peach: sale(1021, 8),
  pineapple: sale(1023, 9),
  mango: sale(1024, 8),
  cherries: sale(1025, 16),
  loaf: sale(1026, 5),
  croissant: sale(1027, 6),
  doughnut: sale(1028, 5),
  haws: sale(1009, 6),
  moonCake: sale(1031, 4),
  zongzi: sale(1032, 4),
};

/** Things that one can use. They speak for themselves. */
export const places: Talk[] = [
  {
    id: 30,
    tag: 'NPCBike',
    stands: {
      at: STANDS.map(({ at }) => at),
      size: [72, 115],
      skeleton: '2d/spine/chefu',
    },
    title: '人力车',
    speaker: '车夫老马',
    reach: [100, 100],
    height: 140,
    actions: {
      ride: { text: '坐车', does: rides(), coin: FARE },
      pass: { text: '听个故事，包车七天', does: ridesFreely(7), advert: 'video_add_speed_in_town' },
      breakfast: tale('车斗里有早饭？', 'breakfast', { when: 'hr<12' }),
      snacks: tale('车斗里热着什么？', 'snacks', { when: 'hr>=12' }),
      bun: sale(1001, 3),
      flatbread: sale(1003, 4),
      pancake: sale(1044, 8),
      egg: sale(1004, 2),
      sportDrink: sale(1042, 30),
      potato: sale(1008, 5),
      corn: sale(1045, 4),
      chestnuts: sale(1047, 12),
      peanuts: sale(1046, 5),
      soup: sale(1043, 5),
      scooter: {
        text: '那辆平衡车怎么卖？',
        does: tells('scooter'),
        when: 'day>=8&&GETITEMAMOUNT(110)==0',
      },
      scooterSold: sale(110, 900),
    },
    meetings: [
      {
        beats: [say('去哪儿？拖开地图点个车站，天涯海角除外！')],
        offers: ['ride', 'pass', 'breakfast', 'snacks', 'scooter'],
      },
    ],
    stories: {
      breakfast: [
        ask(
          '有。客人在后面坐，早饭在前面坐，它先上车的。',
          act('肉包子，3 块', '一个肉包子。', 'bun', say('六点半上的车。一路没说话，有点馅。')),
          act('葱油饼，4 块', '一张葱油饼。', 'flatbread', say('闻着它，我抄近路都走直线。')),
          act('煎饼，8 块', '一套煎饼。', 'pancake', say('加蛋加肠。再加，得买两张车票。')),
          act('茶叶蛋，2 块', '一颗茶叶蛋。', 'egg', say('过减速带的时候裂的，入味。')),
          act('运动饮料，30 块', '一瓶运动饮料。', 'sportDrink', say('贵是贵。喝了它，你坐车都坐得直。')),
          answer('我吃过了', '我吃过了。', say('那它们再坐两站。')),
        ),
      ],
      snacks: [
        ask(
          '下午的客人凉，得拿炉子捂着。要哪位？',
          act('烤红薯，5 块', '一个烤红薯。', 'potato', say('先揣着。到家再吃，路上它管暖气。')),
          act('玉米，4 块', '一根玉米。', 'corn', say('啃的时候往左走，啃完正好到头。')),
          act('炒栗子，12 块', '一包炒栗子。', 'chestnuts', say('拉着它们跑，像后座坐了一窝松鼠。')),
          act('花生，5 块', '一包花生。', 'peanuts', say('红灯长的时候，我数过，一百零六颗。')),
          act('七叔的汤，5 块', '一份汤。', 'soup', say('三块是汤，两块是我没洒。')),
          answer('不饿', '我不饿。', say('你肚子刚才跟我打过招呼了。')),
        ),
      ],
      scooter: [
        say('九百。自己会走的车，搁我车上，让我拉着。你说它像话吗？'),
        ask(
          '客人拿它抵的车钱。快不过你两条腿，就图站得高一截，有面子。',
          act('让它自己走，900 块', '我买。让它自己走。', 'scooterSold', say('往前倾，它就走。往后倒，你就坐下了。')),
          answer('您留着吧', '您留着吧。', say('留着留着，我腿就闲了。')),
        ),
      ],
    },
  },
  {
    id: 31,
    tag: 'BuildingGarbageCan',
    stands: {
      at: [
        [716, 1394],
        [1606, 2238],
        [1034, 554],
        [1916, 1394],
        [664, 2238],
        [2362, 2702],
        [766, 3064],
      ],
      size: [44, 50],
    },
    title: '垃圾桶',
    face: { name: '垃圾桶', icon: 'wastebasket', card: '#d3f1dc' },
    reach: [70, 70],
    height: 150,
    actions: { look: tale('往里看一眼', 'inside') },
    meetings: [{ beats: [tell('垃圾桶张着嘴，好像有话要说。')], offers: ['look'] }],
    stories: {
      inside: [
        ask(
          '你好，今天也请分类哦。',
          answer('你会说话？', '你、你会说话？！', tell('原来是桶后面的清洁工阿姨。她笑得扫帚都掉了。')),
          answer('好的', '好的，辛苦了。', tell('桶盖“啪嗒”一声，像在点头。')),
        ),
      ],
    },
  },
  // the plates of houses hang beside their signs, which say the same
  {
    id: 32,
    tag: 'BuildingRiverApartment',
    stands: { at: [[2130, 514]], size: [120, 130] },
    title: '河景公寓',
    face: { name: '门铃', icon: 'bell', card: '#cfe0f7' },
    reach: [90, 90],
    height: 190,
    actions: {
      enter: { text: '回家', does: enters(7), when: 'GETITEMAMOUNT(2008)>0' },
      names: tale('看看门牌', 'names', { when: NOBODY_AT_302 }),
      newNames: tale('看看门牌', 'newNames', { when: 'PLOTMAINSTATE(1524)==4' }),
      parcel: tale('放下302的快递', 'parcel', { when: 'GETITEMAMOUNT(7002)>0' }),
      parcelLeft: {
        does: swaps(7002, 1002),
      },
    },
    meetings: [
      {
        when: 'GETITEMAMOUNT(2008)>0',
        beats: [tell('门卡“滴”了一声。这声音真好听。')],
        offers: ['enter', 'parcel', 'names', 'newNames'],
      },
      {
        beats: [tell('玻璃门关着，里面看起来很暖和。也许包阿姨肯租一间。')],
        offers: ['parcel', 'names', 'newNames'],
      },
    ],
    stories: {
      parcel: [
        ask(
          '“放着。”',
          act('放好了', '放好了，没摔。', 'parcelLeft', tell('你下了楼，杯子比你先到：一杯豆浆，坐电梯下来的。')),
        ),
      ],
      names: [tell('201 练小提琴，请多包涵。302 收快递，请大声。404 此房不存在。')],
      newNames: [tell('201 练小提琴，请多包涵。302，请敲门。404 此房不存在，正在考虑。')],
    },
  },
  {
    id: 33,
    tag: 'BuildingBank',
    stands: { at: [[1225, 514]], size: [120, 130] },
    title: '河畔银行',
    face: { name: '取款机', icon: 'credit-card', card: '#cfe0f7' },
    reach: [100, 90],
    height: 242,
    actions: {
      count: tale('看看余额', 'balance'),
      drinks: tale('取点热的', 'drinks'),
      coffee: sale(1012, 6),
      tea: sale(1013, 4),
    },
    meetings: [{ beats: [say('欢迎使用。请不要拍打屏幕，屏幕也有自尊。')], offers: ['count', 'drinks'] }],
    stories: {
      drinks: [
        ask(
          '天冷，本机内部温度七十度。请选择取出的内容。',
          act('热咖啡，6 块', '热咖啡。', 'coffee', say('请当面点清，一共一杯。')),
          act('绿茶，4 块', '绿茶。', 'tea', say('已按河畔市标准，倒至离杯口一厘米。')),
          answer('取钱', '我想取钱。', say('钱是凉的。您确定吗？')),
        ),
      ],
      balance: [
        ask(
          '您的余额是：很有希望。',
          answer('能取吗？', '希望能取出来吗？', say('希望不支持提现，但可以每天使用。')),
          answer('谢谢', '谢谢你，机器。', say('不客气，人类。')),
        ),
      ],
    },
  },
  {
    id: 34,
    tag: 'BuildingPavilion',
    stands: { at: [[330, 334]], size: [160, 130] },
    title: '公园凉亭',
    face: { name: '柱子', icon: 'classical-building', card: '#ece0cc' },
    reach: [100, 90],
    height: 170,
    actions: {
      sit: tale('坐下歇一会儿', 'seated'),
      rest: { does: nothing(), minutes: 30 },
      read: tale('看看柱子上的字', 'carved'),
    },
    meetings: [{ beats: [tell('风从四面来，正好在这里碰头。')], offers: ['sit', 'read'] }],
    stories: {
      seated: [
        tell('石凳凉凉的，像刚从河里捞上来。', {
          answers: [
            act('眯半个小时', '就眯一小会儿……', 'rest', tell('醒来时，肩上多了一片叶子。大概是谁怕你着凉。')),
            answer('还是走吧', '还是走吧，坐久了会长在这儿。'),
          ],
        }),
      ],
      carved: [tell('“小明到此一游。”下面有人补了一行：“小明，回家吃饭。——妈妈”')],
    },
  },
  {
    id: 35,
    tag: 'Bed1',
    stands: { room: 'AreaContainer', at: [[600, 720]], size: [150, 90] },
    title: '小床',
    face: pillow,
    reach: [80, 80],
    height: 150,
    actions: { sleep: { text: '结束今天', does: endsDay() }, ...thoughts },
    meetings: [
      { beats: [tell('被子叠得像一块豆腐，一块有点歪的豆腐。')], offers: ['sleep', ...Object.keys(thoughts)] },
    ],
  },
  {
    id: 36,
    tag: 'Bed2',
    stands: { room: 'AreaHouse', at: [[600, 720]], size: [150, 90] },
    title: '大床',
    face: pillow,
    reach: [90, 90],
    height: 150,
    actions: { sleep: { text: '结束今天', does: endsDay() }, ...thoughts },
    meetings: [{ beats: [tell('床软得像一句“没关系”。')], offers: ['sleep', ...Object.keys(thoughts)] }],
  },
  {
    id: 40,
    tag: 'TiaoJiuZuo',
    stands: { room: 'AreaPub', at: [[384, 440]], size: [90, 60] },
    title: '吧台',
    face: { name: '酒单', icon: 'cocktail-glass', card: '#f0cfc4' },
    reach: [80, 70],
    height: 160,
    actions: {
      read: tale('看看酒单', 'menu'),
      order: tale('翻到背面', 'order'),
      burger: sale(1036, 18),
      fries: sale(1037, 8),
      pizza: sale(1038, 35),
      sushi: sale(1039, 28),
      popcorn: sale(1034, 6),
    },
    meetings: [{ beats: [tell('台面擦得发亮，照得见你今天的表情。')], offers: ['read', 'order'] }],
    stories: {
      menu: [say('“晚风”：一杯气泡水，加一片晚霞。“再见”：喝完才发现，舍不得走。')],
      order: [
        ask(
          '背面是给饿着肚子来谈心的人看的。先吃，再谈。',
          act('汉堡，18 块', '一个汉堡。', 'burger', say('“一口咬不下”：请分两次，中间可以叹气。')),
          act('薯条，8 块', '一份薯条。', 'fries', say('“最后一根”：请提前商量好归谁。')),
          act('比萨，35 块', '一张比萨。', 'pizza', say('“八个人”：一个人点，也按八块切，怕你显得孤单。')),
          act('寿司，28 块', '一份寿司。', 'sushi', say('“别告诉海哥”：吃的时候背对河鲜市场。')),
          act('爆米花，6 块', '一桶爆米花。', 'popcorn', say('“没有电影”：请看隔壁桌。')),
          answer('先谈心', '我先谈心。', say('本单不会安慰人。请翻回正面。')),
        ),
      ],
    },
  },
  {
    id: 41,
    tag: 'BuildingSupermarket',
    stands: { at: [[225, 1354]], size: [130, 130] },
    title: '惠民超市',
    face: { name: '广播', icon: 'loudspeaker', card: '#d3f1dc' },
    reach: [80, 80],
    height: 250,
    actions: {
      shop: { text: '进去买东西', does: opens('supermarket') },
      sell: { text: '去回收柜台', does: opens('returns') },
      fruit: tale('门口的水果', 'fruit'),
      bread: tale('门口的面包', 'bread'),
      secondRow: { does: tells('secondRow') },
      offSeason: { does: tells('offSeason') },
      ...AT_THE_DOOR,
    },
    meetings: [
      { beats: [say('欢迎光临惠民超市！今日特价：快乐，不要钱。')], offers: ['shop', 'sell', 'fruit', 'bread'] },
    ],
    stories: {
      fruit: [
        ask(
          '水果在门口排好了队。请轻声挑选，它们刚睡着。',
          act('苹果，3 块', '一个苹果。', 'apple', say('您拿的是第二圆的。最圆的那个，有人惦记。')),
          act('香梨，4 块', '一个香梨。', 'pear', say('请勿分梨。两个人吃，请买两个。')),
          act('西瓜，15 块', '一个西瓜。', 'watermelon', say('冬天的西瓜，见过大世面。')),
          act('葡萄，10 块', '一串葡萄。', 'grapes', say('三十一颗。刚才是三十二颗，广播员道歉。')),
          act('看看后排', '后排是什么？', 'secondRow'),
          answer('不打扰了', '我不打扰它们了。', say('谢谢。西瓜翻了个身。')),
        ),
      ],
      secondRow: [
        ask(
          '后排的比较害羞，所以比较贵。',
          act('草莓，15 块', '一盒草莓。', 'strawberries', say('请从侧面看它，正面它会更红。')),
          act('水蜜桃，8 块', '一个水蜜桃。', 'peach', say('从暖棚来的。它以为现在是七月，请别说破。')),
          act('菠萝，9 块', '一个菠萝。', 'pineapple', say('脾气在外面，里面没有。')),
          act('芒果，8 块', '一个芒果。', 'mango', say('本店提供毛巾。')),
          act('樱桃，16 块', '一把樱桃。', 'cherries', say('它们是一对一对来的，请别拆散。')),
          answer('前排也不错', '前排也不错。', say('前排听见了，香梨很高兴。')),
        ),
      ],
      bread: [
        ask(
          '烤箱刚响过。请闻到香味的顾客，不要假装路过。',
          act('面包，5 块', '一个面包。', 'loaf', say('热的那头是今天，凉的那头是昨天。')),
          act('牛角包，6 块', '一个牛角包。', 'croissant', say('掉的渣也算您的，请一起带走。')),
          act('甜甜圈，5 块', '一个甜甜圈。', 'doughnut', say('中间的部分，本店替您保管。')),
          act('糖葫芦，6 块', '一串糖葫芦。', 'haws', say('七颗。请从酸的那头开始。')),
          act('角落里那筐', '角落里那筐呢？', 'offSeason'),
          answer('真的路过', '我真的只是路过。', say('您已经路过三次了。')),
        ),
      ],
      offSeason: [
        ask(
          '去年的月饼，明年的粽子。它们都觉得自己很准时。',
          act('月饼，4 块', '一块月饼。', 'moonCake', say('五仁的。勇气另算，不收钱。')),
          act('粽子，4 块', '一个粽子。', 'zongzi', say('绳子打了十字结，它怕自己等不到端午。')),
          answer('让它们等吧', '让它们再等等吧。', say('月饼说，它不急，它已经等了五个月。')),
        ),
      ],
    },
  },
  {
    id: 42,
    tag: 'BuildingPub',
    stands: { at: [[1215, 1354]], size: [110, 120] },
    title: '老树酒馆',
    face: doorplate,
    reach: [80, 70],
    height: 170,
    actions: {
      board: tale('看看门口的小黑板', 'board', { when: 'PLOTMAINSTATE(1934)<4' }),
      newBoard: tale('看看门口的小黑板', 'newBoard', { when: 'PLOTMAINSTATE(1934)==4' }),
    },
    meetings: [{ beats: [tell('门没锁，踩进那圈光里就到了。')], offers: ['board', 'newBoard'] }],
    stories: {
      board: [say('今日例汤：没有。今日例酒：有。今日心情：你来了就好。')],
      newBoard: [say('今日例汤：有了。今日例酒：有。今日心情：锅还热着。')],
    },
  },
  {
    id: 43,
    tag: 'BuildingClinic',
    stands: { at: [[2130, 2194]], size: [120, 120] },
    title: '诊所',
    face: doorplate,
    reach: [80, 70],
    height: 170,
    actions: { hours: tale('看看门诊时间', 'hours') },
    meetings: [{ beats: [tell('绿色的十字亮着，像一片叶子。')], offers: ['hours'] }],
    stories: { hours: [say('门诊时间：难受的时候。休息时间：大家都好的时候。')] },
  },
  {
    id: 44,
    tag: 'BuildingWarehouse',
    stands: { at: [[131, 3024]], size: [150, 120] },
    title: '货运仓库',
    face: { name: '卷帘门', icon: 'package', card: '#ffe9b0' },
    reach: [90, 80],
    height: 130,
    actions: {
      knock: tale('敲一敲卷帘门', 'knock'),
      lunch: tale('里面有饭香', 'lunch'),
      bento: sale(1005, 15),
      friedRice: sale(1007, 12),
    },
    meetings: [{ beats: [tell('卷帘门里有人走动，走得很轻，像怕踩疼箱子。')], offers: ['knock', 'lunch'] }],
    stories: {
      knock: [tell('咚、咚、咚。里面也回了三下。大概是搬箱子的回声。')],
      lunch: [
        tell('门抬起一条缝，伸出一只戴手套的手，比了个“几份”。', {
          answers: [
            act('盒饭，15 块', '（比了个“一”。）', 'bento', tell('饭出来了，还冒着气。盒盖上写着：轻拿轻放。')),
            act('蛋炒饭，12 块', '（比了个圆。）', 'friedRice', tell('蛋炒饭出来了，码得四四方方，不愧是搬箱子的。')),
            answer('握个手', '（握了握那只手。）', tell('手愣了一下，也握了握你。然后缩回去，跟里面说了好久。')),
          ],
        }),
      ],
    },
  },
  {
    id: 45,
    tag: 'BuildingAuction',
    stands: { at: [[1260, 3024]], size: [130, 130] },
    title: '拍卖行',
    face: { name: '红毯', icon: 'ticket', card: '#e2d6fa' },
    reach: [90, 70],
    height: 148,
    actions: { poster: tale('看看今晚的海报', 'poster') },
    meetings: [{ beats: [tell('红毯从门里一直铺到你的脚边。')], offers: ['poster'] }],
    stories: { poster: [say('今晚拍品：一个打不开的箱子，一把打不开它的钥匙。')] },
  },
  {
    id: 46,
    tag: 'BuildingContainer',
    stands: { at: [[2105, 3004]], size: [110, 120] },
    title: '集装箱小屋',
    face: { name: '信箱', icon: 'closed-mailbox-with-raised-flag', card: '#ffd9a8' },
    reach: [110, 70],
    height: 140,
    actions: {
      mail: tale('看看信箱', 'mail', { when: 'day<=7' }),
      oldMail: tale('看看信箱', 'oldMail', { when: 'day>7' }),
    },
    meetings: [{ beats: [tell('铁皮小屋站得笔直，串灯晃来晃去。')], offers: ['mail', 'oldMail'] }],
    stories: {
      mail: [
        tell('信箱里有一张纸条：“欢迎新邻居。——对面晾衣绳上的麻雀”', {
          answers: [answer('回一张', '回一张：“谢谢，早上请小点声。”', tell('对面的麻雀看完了，果然小声了三分钟。'))],
        }),
      ],
      oldMail: [tell('信箱里垫着一圈干草。对面晾衣绳上的麻雀，装作不认识你。')],
    },
  },
  {
    id: 47,
    tag: 'CaoChangJiaoHu',
    stands: { at: [[592, 252]], size: [110, 100] },
    title: '秋千',
    face: { name: '秋千', icon: 'kite', card: '#d6ecfb' },
    reach: [80, 70],
    height: 124,
    actions: { sit: tale('坐上去', 'seated'), swing: { does: nothing(), minutes: 15 }, wind: tale('闭上眼睛', 'wind') },
    meetings: [{ beats: [tell('秋千自己晃了一下，像在拍拍座位。')], offers: ['sit', 'wind'] }],
    stories: {
      seated: [
        tell('铁链吱呀一声，算是同意了。', {
          answers: [
            act('荡一刻钟', '再高一点！', 'swing', tell('最高的地方，看得见河对岸。落地时，心事还挂在半空。')),
            answer('让给小朋友', '让给小朋友，后面排着队呢。'),
          ],
        }),
      ],
      wind: [tell('风从左边来，又从右边回去。有那么一会儿，你什么也不急着还。')],
    },
  },
  {
    id: 48,
    tag: 'CaoChangJiaoHu1',
    stands: { at: [[712, 262]], size: [110, 100] },
    title: '滑梯',
    face: { name: '滑梯', icon: 'playground-slide', card: '#ffdfeb' },
    reach: [80, 70],
    actions: { slide: tale('滑下去', 'slide') },
    meetings: [{ beats: [tell('上面写着：限十二岁以下，及心情不好的大人。')], offers: ['slide'] }],
    stories: { slide: [tell('呲溜——！三秒钟。可是笑了三分钟。')] },
  },
  {
    id: 49,
    tag: 'CaoChangJiaoHu2',
    stands: { at: [[1092, 2092]], size: [110, 100] },
    title: '布告栏',
    face: { name: '布告栏', icon: 'pushpin', card: '#ffe7a6' },
    reach: [80, 70],
    height: 160,
    actions: {
      read: tale('看看贴了什么', 'notices', { when: 'PLOTMAINSTATE(402)<4' }),
      readAgain: tale('看看贴了什么', 'found', { when: CAT_IS_BACK }),
      lolly: tale('“冬季冰棍，自取”', 'lolly'),
      lollySold: sale(1010, 3),
    },
    meetings: [{ beats: [tell('纸条一层叠着一层，像一棵纸做的树。')], offers: ['read', 'readAgain', 'lolly'] }],
    stories: {
      lolly: [
        ask(
          '“冰棍，三块，在背面挂着。冬天卖冰棍，一根也没化，从不亏本。”',
          act(
            '拿一根，3 块',
            '（放下三块钱，拿了一根。）',
            'lollySold',
            tell('钱罐里有张纸条：“谢谢第四位顾客。前三位也是我。”'),
          ),
          answer('太冷了', '太冷了。', tell('最底下一行小字：“它也这么觉得。”')),
        ),
      ],
      found: [
        ask(
          '“寻猫”两个字划掉了，改成：“它在睡觉，请小声路过。”',
          answer('下一张', '再看下一张。', say('合唱团招人：会呼吸即可。'), say('出售：一把只淋过一次雨的伞。')),
          answer('小声路过', '（踮起脚，小声路过。）', tell('身后好像有什么翻了个身。')),
        ),
      ],
      notices: [
        ask(
          '寻猫：煤球，黑色，会应声，但不一定想应。',
          answer('下一张', '再看下一张。', say('合唱团招人：会呼吸即可。'), say('出售：一把只淋过一次雨的伞。')),
          answer('记住煤球', '黑色的猫，叫煤球。我记住了。', tell('身后好像有什么喵了一声。回头，什么也没有。')),
        ),
      ],
    },
  },
  {
    id: 50,
    tag: 'BuildingFerry',
    stands: { at: [[2506, 1830]], size: [110, 100] },
    title: '小渔家的船',
    face: { name: '船板', icon: 'wood', card: '#c5eef2' },
    visible: AT_HER_PIER,
    reach: [110, 80],
    height: 96,
    actions: {
      knock: tale('敲敲船板', 'knock', { when: HOME }),
      repairs: tale('看看修得怎样', 'repairs', { when: IN_REPAIR }),
      name: tale('看看船名', 'name', { when: SAILS_AGAIN }),
    },
    meetings: [{ beats: [tell('船晃了一下，算是抬了抬头。')], offers: ['knock', 'repairs', 'name'] }],
    stories: {
      knock: [tell('咚咚。里面也回了两下，接着飘出一股饭香。')],
      repairs: [
        tell('新木头挨着旧木头，像一排人在照合影。漆还没干，上面有个手指印。'),
        tell('旁边还有一个，又一个。看大小，全城都来试过了。'),
      ],
      name: [tell('“河畔号”。漆是新的，字是老的。写字的人，手有一点抖。')],
    },
  },
  {
    id: 61,
    tag: 'waters',
    title: '',
    face: { name: '河水', icon: 'water-wave', card: '#c5eef2' },
    unseen: true,
    stories: {
      upper: [tell('上游的水又清又急，能看见石头在下面散步。')],
      middle: [tell('中游的水慢悠悠的，像刚吃完午饭。')],
      lower: [tell('下游的水又深又宽，什么都可能有，包括故事。')],
      closed: [tell('太晚了，鱼都睡了，连浮漂都在打哈欠。')],
    },
  },
  {
    id: 62,
    tag: 'walker1',
    title: '遛狗的大爷',
    speaker: '遛狗的大爷',
    reach: [80, 80],
    actions: { dog: tale('摸摸狗', 'dog'), hungry: tale('它在闻什么？', 'hungry') },
    wishes: [
      {
        number: 4,
        item: 1001, // 肉包子
        gives: 1121,
        title: '喂它一个肉包子',
        beats: [
          say('肉包子打狗，有去无回！……咦，它叼回来一半。'),
          '留给您的',
          say('它平时可不这样！……好吧，它谁都让。飞盘给你，它扔累了。'),
        ],
      },
    ],
    meetings: [{ beats: [say('你好你好。别看它凶，它连影子都怕。')], offers: ['dog', 'hungry'] }],
    stories: {
      dog: [tell('狗狗闻了闻你的手，郑重地批准了你。'), say('它平时不让人摸的！……好吧，它谁都让摸。')],
      hungry: [say('它想吃肉包子。每天路过老马的车，它都要送人家半条街。')],
    },
  },
  {
    id: 63,
    tag: 'walker2',
    title: '跑步的小伙子',
    speaker: '跑步的小伙子',
    reach: [80, 80],
    actions: { far: tale('还有多远？', 'far'), thirsty: tale('你要喝水吗？', 'thirsty') },
    wishes: [
      {
        number: 4,
        item: 1042, // 运动饮料
        gives: 1111,
        title: '给你，运动饮料',
        beats: [
          say('谢……你先……帮我……拿着……我停不……下来……'),
          '我陪你跑',
          say('喝到了……！这个给你……毛线团……有只猫，拿它追了我……三条街……'),
        ],
      },
    ],
    meetings: [{ beats: [say('呼……呼……你、好……')], offers: ['far', 'thirsty'] }],
    stories: {
      far: [say('不远了！我从昨天……就说不远了！')],
      thirsty: [say('水……追不上我……得是……运动……饮料……')],
    },
  },
];
