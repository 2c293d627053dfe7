/*
 * Builds the table of small events that interrupt the day with a text and up to two buttons, or
 * with a ringing phone or a task. The helpers found, after, sure, some and at wrap each event with
 * its cause and, where needed, a draw or a place; since adds a chain of tasks that must be
 * finished first. rowOf then flattens the result into a row and joins the parts of its condition.
 * Events of the clock get one more condition there, which makes them wait, except for the bowl at
 * the door.
 */
import type { Condition, Effects, SpecialEventRow } from '../schema';
import { storyId, talks } from '../talks';
import { find } from '../talks/compile';
import { finished } from './finished';
import { LOVED } from './love';
import { DARK, LAMPS_LIT } from './nightfall';
import { GETS_WET } from './rain';
import { BEFORE_THE_VOYAGE } from './secrets';
import { paidBy, sumOf } from './sums';
import { HIS_GLASSES, LET_IT_REST } from './thoughts';

/**
 * Small things that happen to somebody who lives here. A joke must not come back tomorrow: those of the clock belong to
 * one day, the others to a few, or end with something that one gets once.
 */

type Choice = [button: string, answer: string, effect?: Effects];
/** there is room for two buttons */
type Choices = [first?: Choice, second?: Choice];

/**
 * Follows the row's own field, so the lists of places below are checked against what the table
 * accepts.
 */
type Places = NonNullable<SpecialEventRow['at']>;

/**
 * An event as it is written here, before rowOf flattens it. The helpers fill in id, cause, when,
 * text and choices; shows is added around a finished event by spreading it, as 176 does.
 */
interface Happening {
  /** saved games remember it by this */
  id: number;
  /**
   * What makes the game ask: 0 is an item picked up, 1 an action, 2 the clock; param holds the
   * number of the item or action. rowOf compares this object itself with BY_CLOCK, so an equal one
   * written by hand would not count as the clock.
   */
  cause: Pick<SpecialEventRow, 'triggerType' | 'param'>;
  /**
   * Joined to other parts with && and given no brackets on the way, so an alternative has to bring
   * its own, as event 5 does with [day==6||day==20]. Empty means that nothing more is asked, as in
   * 122.
   */
  when: Condition;
  /**
   * Becomes the row's desc. Events 176 and 179 leave it empty, because they ring the phone and the
   * words come from the story they name.
   */
  text: string;
  /**
   * Each has a button, the answer to it and perhaps an effect. Several effects are parted by
   * semicolons: addItem:6;mo+8 gives an item and raises mo by eight.
   */
  choices: Choices;
  /** it waits until the player is at one of these places, or sees one of these people and things */
  at?: Places;
  /** only once this chain of tasks has been finished */
  since?: number;
  /** rings the phone and tells a story, or begins a task, instead of asking */
  shows?: Pick<SpecialEventRow, 'showType' | 'showParam'>;
}

/**
 * Both ends count: days(10, 11) covers two days, and days(1, 4) covers four.
 */
const days = (from: number, to: number): Condition => `day>=${from}&&day<=${to}`;
/**
 * Empty parts are dropped, or the result would begin with && or hold two of them in a row. If
 * nothing is left, the condition is empty. The parts are joined as they stand, without brackets.
 */
const all = (...conditions: (Condition | number)[]): Condition => conditions.filter(Boolean).join('&&');
/**
 * The draw is part of the condition, so the real odds depend on how often the condition is asked.
 * That is why the clock gets a much smaller number below than an item or an action does.
 */
const chance = (percent: number): Condition => `RANDOM(1,100)<=${percent}`;
/** not for those who have it already */
const once = (itemId: number): Condition => `GETITEMAMOUNT(${itemId})==0`;

/** the bowl on the morning after the story: whatever else comes by the clock lets it go first */
const AT_THE_DOOR = 186;

/**
 * One shared object, because rowOf recognises clock events by it. Copies made by spreading an
 * event, as in some, at and since, still hold this same object and are recognised too.
 */
const BY_CLOCK = { triggerType: 2, param: '' };
const MORNING = 'hr<9';
/**
 * Begins where MORNING ends and stops where EVENING begins, so the three divide the day without a
 * gap or an overlap.
 */
const DAYTIME = 'hr>=9&&hr<17';
/**
 * Has no upper end. An event that needs one adds it, as 149 does with hr<19 for the sunset.
 */
const EVENING = 'hr>=17';
/**
 * Taken from the hour in nightfall, like AFTER_DARK below, so these events move along when the
 * hour there is changed.
 */
const WITH_LAMPS = `hr>=${LAMPS_LIT}`;
const LATE = 'hr>=19';
const AFTER_DARK = `hr>=${DARK}`;
/**
 * Being at the house is not enough for 150, 151 and 179, which tell of the floor above: they ask
 * for this item as well.
 */
const HAS_FLAT = 'GETITEMAMOUNT(2008)>0';

/** The player picks something up. */
function found(id: number, itemId: number, when: Condition, text: string, ...choices: Choices): Happening {
  // The draw is added for every pickup. Event 1 becomes day>=1&&day<=4&&RANDOM(1,100)<=5, asked
  // when item 102 is picked up.
  return { id, cause: { triggerType: 0, param: itemId }, when: all(when, chance(5)), text, choices };
}

/** The player does something: the name of an action in the talks. */
function after(id: number, action: string, when: Condition, text: string, ...choices: Choices): Happening {
  // The action is looked up by name, so the events don't have to know its number. Unlike found,
  // this adds no draw: an event that should be rare brings SOMETIMES along, while 118 can come
  // with any fitting action in its days.
  return { id, cause: { triggerType: 1, param: find(talks.actionIds, action) }, when, text, choices };
}
/**
 * Higher than the 5 for pickups. It is written into the events one by one, so leaving it out makes
 * an event certain as soon as the rest of its condition holds.
 */
const SOMETIMES = chance(15);

/**
 * Used by some together with a draw. Events 165, 173 and 175 pass it to at instead and so come
 * without one.
 */
const STREETS: Places = ['AreaCity', 'AreaRiver', 'AreaPark'];
const ROOMS: Places = ['AreaContainer', 'AreaHouse'];
/**
 * Also used alone, by 185, where the thing stands outside the door and can't be met from within.
 */
const DOORSTEP: Places = ['BuildingContainer', 'BuildingRiverApartment'];
/**
 * Covers the inside and the doorstep of both dwellings, so a morning event still reaches a player
 * who has just stepped out.
 */
const HOME: Places = [...ROOMS, ...DOORSTEP];

/** The clock is asked every minute of the game. */
function sure(id: number, when: Condition, text: string, ...choices: Choices): Happening {
  // The base of some and at. Without place or draw it comes in the first minute in which the whole
  // condition holds, which suits 126, 127 and 132: each is bound to one step of the main line and
  // not to a day.
  return { id, cause: BY_CLOCK, when, text, choices };
}
/** somewhere in the streets */
function some(id: number, when: Condition, text: string, ...choices: Choices): Happening {
  // Two in a hundred looks small but is drawn every minute: over an hour in the streets it adds up
  // to about 70 in a hundred, as 1 - 0.98^60 is roughly 0.70. A short window lowers that, so an
  // event that must not be missed belongs in sure or at.
  return { ...sure(id, all(when, chance(2)), text, ...choices), at: STREETS };
}
/** whoever doesn't come there misses it */
function at(places: Places, id: number, when: Condition, text: string, ...choices: Choices): Happening {
  // There is no draw here, since being at the place in time is already the hurdle. Event 138 wants
  // the player at the bank on day 12 between 9 and 17, and beyond that only the pause that rowOf
  // adds to clock events.
  return { ...sure(id, when, text, ...choices), at: places };
}
/**
 * Returns a copy with the chain's number, which rowOf turns into a condition. It can wrap the
 * result of any helper: 114 needs chain 401 finished, a day from 4 to 8 and a lucky draw, all at
 * once.
 */
const since = (chain: number, happening: Happening): Happening => ({ ...happening, since: chain });

/**
 * Ids have to be distinct and don't follow the order here: 185 and 186 stand before 181. A new
 * event needs a fresh number, because a saved game would take a reused one for the old event.
 * Events that stay open for long close themselves through their gift: 185 may come on any morning
 * after day 51, gives item 7521 and asks once(7521), so it can't return while the player holds it.
 * An answer without the gift leaves such an event open, as the second one of 105 does.
 */
const happenings: Happening[] = [
  // ---- the first ones
  found(
    1,
    102,
    days(1, 4),
    '纸团里包着一枚硬币，还有一行小字：“请你吃糖。”',
    ['收下', '你决定今天多笑一次，算是回礼。', 'mo+5'],
    ['放回去', '下一个弯腰的人，会很高兴的。'],
  ),
  found(
    2,
    104,
    days(5, 9),
    '瓶子里有一只迷路的瓢虫。',
    ['送它到草地上', '它在你手指上停了一下，飞走了。'],
    ['问它住哪儿', '它没回答，但是往左边飞了。'],
  ),
  after(3, 'NPCQiGai.soup', all(days(2, 7), SOMETIMES), '碗底沉着一颗荷包蛋。老七装作在看天。', [
    '谢谢您',
    '“谢什么？今天的天多好看。”',
  ]),
  some(
    4,
    all('day==4', DAYTIME),
    '一阵风把谁的帽子吹到了你的脚边。帽子的主人正气喘吁吁地跑过来。',
    ['按住帽子', '“谢谢！这十块钱，请你喝汽水！”', 'mo+10'],
    ['学风的样子', '帽子又飞了三米。你们追了半条街，笑得直不起腰。'],
  ),
  some(
    5,
    '[day==6||day==20]&&hr>=15&&hr<19',
    '放学了。一群小朋友问你：“大人，你今天的作业写完了吗？”',
    ['写完了', '“哇——”他们给你画了一朵小红花。'],
    ['还没有', '“那你要加油哦。”他们认真地拍了拍你的膝盖。'],
  ),
  some(6, 'day==9&&hr<11', '早餐铺多做了一个包子，老板朝你招手。', ['谢谢老板', '烫手的那种好吃。', 'addItem:1001']),

  // ---- things that lie in the street
  found(101, 101, days(1, 5), '杯底写着：“再来一杯。”', [
    '拿去酒馆',
    '阿树看了看字：“我写的。”又看了看你：“折成五块，先吃饭。”',
    'mo+5',
  ]),
  found(
    102,
    102,
    days(5, 9),
    '半封情书：“你笑起来像——”',
    ['写上“刚出笼”', '他正趴在地上找。看完，跑着去送了。'],
    ['原样放好', '风念了一遍，也没敢往下念。'],
  ),
  found(
    103,
    102,
    days(10, 14),
    '一张购物单：葱、姜、勇气。前两样划掉了。',
    ['写上“楼下借”', '风把它送了回来：“谢谢，用完了。”'],
    ['写上“缺货”', '背面多了一行：“那先用嗓门顶着。”'],
  ),
  found(
    104,
    103,
    days(2, 6),
    '一颗螺丝。三步外的长椅正缺一颗。',
    ['拧上', '它不叫了。你坐下试试，“吱”的一声。是你的膝盖。'],
    ['揣走', '走出三步，长椅叫了你一声。', 'mo+2'],
  ),
  found(
    105,
    104,
    all(days(15, 26), once(1129)),
    '漂流瓶里有张纸：“救命，作业在里面！”作业真的在里面，一题没写。',
    ['写第一题', '瓶底滚出一支铅笔，像早就准备好了。', 'addItem:1129'],
    ['放回河里', '它漂出去两米，又漂回来了。河也不会。'],
  ),
  found(106, 104, days(12, 16), '瓶里一行棋谱：“马八进七。”落款：对岸。', [
    '带给陈棋王',
    '他把瓶子藏到身后：“谁？不认识。……马八进七？”',
  ]),
  found(107, 102, all(days(15, 19), 'mainTaskProgress>14'), '又一张收据：“谱架六只。”没签名，只有一圈牛奶印。', [
    '闻一闻',
    '是豆浆。',
  ]),
  found(
    108,
    103,
    all(days(27, 31), 'mainTaskProgress>26', 'PLOTMAINSTATE(1723)<4'),
    '一枚铜钉，和超市那口钟上的一模一样。',
    ['问问罗大姐', '“别看钟！看苹果！”'],
  ),
  found(
    109,
    101,
    all(days(10, 11), 'mo>=3'),
    '纸杯里装着雪，插了吸管。杯上写着：“三块，不加冰。小凯。”',
    ['买一杯', '化了。杯底粘着一块钱：“冰钱，退你。”', 'mo-2'],
    ['太凉了', '背面还有一行：“那先拿手捂着，算加热。”'],
  ),
  found(
    110,
    104,
    // as long as his drawer is full of old tickets
    all('mainTaskProgress>33', 'PLOTMAINSTATE(1821)<2', BEFORE_THE_VOYAGE, once(1128)),
    '瓶里有只信封，装着一张三十八年前的船票。背面写着：没下船。',
    ['交给韩伯', '他把抽屉数了一遍：“二十八。齐了。”信封还给了你。', 'addItem:1128'],
  ),

  // ---- after something that the player does
  after(
    111,
    'NPCBike.ride',
    all(days(2, 6), SOMETIMES),
    '老马没动：“前面有只鸽子，让它先过。”鸽子走得很慢。',
    ['等它', '它走到对面，回头点了点头。'],
    ['按铃', '它停下来，也“咕”了一声。很有礼貌。'],
  ),
  after(
    112,
    'NPCBike.ride',
    all(days(13, 17), SOMETIMES),
    '“去哪儿？”“随便。”老马拉着你绕了一圈，回到原地：“随便到了。”',
    ['那……谢谢？', '他把车钱还给你：“‘随便’这条线，我一直亏本。”', 'mo+20'],
  ),
  after(113, 'NPCQiGai.soup', 'day==40&&isRain==1', '雨滴进碗里。老七给你添了一勺：“不然淡了。”', [
    '喝一口',
    '又滴了一滴。他又添了一勺。这碗汤，你们喝了很久。',
  ]),
  since(
    401,
    after(
      114,
      'NPCMaoBuBa.beer',
      all(days(4, 8), SOMETIMES),
      '邻座等人，等了一小时。门开了，进来的是煤球。他说：“来了。”',
      ['添把椅子', '煤球看看椅子，坐上了桌。'],
    ),
  ),
  after(
    115,
    'NPCMaoBuBa.beer',
    all('mainTaskProgress==22', AFTER_DARK),
    '天黑透了，全酒馆的手机都没响。阿树看你一眼，擦了擦一只已经很干净的杯子。',
    ['我没在等', '“嗯。”他又擦了一遍。'],
  ),
  after(
    116,
    'NPCDoctorQi.relax',
    all(days(3, 14), once(1140), SOMETIMES),
    '坐下以前，温医生从你肩上摘下一片叶子、一根线头、一声叹气。',
    ['叶子给我', '“线头我要了，正好缺颗扣子。叹气先晾在窗台上。”', 'addItem:1140'],
  ),
  after(
    117,
    'NPCTingGongZi.haul',
    all(days(5, 17), once(1046), SOMETIMES),
    '三十七号箱上贴着条：“领导，请轻放。”',
    ['放轻点', '它落地没出声。底下压着半包花生，大概是给你的。', 'addItem:1046'],
    ['领导好', '箱子没理你。领导都这样。'],
  ),
  after(118, 'NPCYeShuangEr.rose', days(28, 32), '花歪过头来，看了看你身后。顾青禾说：“它在记路。”', [
    '走慢一点',
    '每个路口你都停一停。它记性不太好。',
  ]),
  after(
    119,
    'NPCJiangNan.worms',
    all(days(6, 10), SOMETIMES),
    '一条蚯蚓爬出盒子，往家的方向去了。',
    ['送它一程', '它走了二十分钟，你也是。到了门口，它没留你，门太小。'],
    ['请它回来', '它停住，假装自己是根草。'],
  ),
  after(
    120,
    'CaoChangJiaoHu.swing',
    all(days(3, 7), SOMETIMES),
    '排队的小孩仰着头：“大人别荡太高，心事会掉下来砸到我。”',
    ['那我低一点', '“谢谢。昨天有个人的，可重了。”'],
  ),
  after(
    121,
    'BuildingPavilion.rest',
    all(days(8, 20), once(111), SOMETIMES),
    '醒来，身上盖着《河畔日报》。天气预报正好盖住肚子：晴。',
    ['叠好带走', '你的肚子晴了一整天。', 'addItem:111'],
  ),
  after(122, 'NPCGuiFuRen.card', '', '包阿姨给你钥匙，收回去，又给你：“没事，我就是跟它告个别。”', [
    '常带它来',
    '“谁要看它！……星期天来。”',
    'addItem:1116',
  ]),

  // ---- mornings
  at(HOME, 123, all('day==3', MORNING), '晾衣绳上的麻雀请了假，留了条：“今天自己醒。”', [
    '批准',
    '你签了字。它们在对面楼顶鼓掌，用翅膀。',
  ]),
  at(HOME, 124, all('day==19', MORNING), '阿飞把你的早饭送去了 302。302 热了一下，又送下来了。', [
    '趁热喝',
    '杯子外面裹着一层报纸。怕它烫你的手。',
    'addItem:1002',
  ]),
  some(125, all('day==17', MORNING), '星期一，全城走得慢半拍。只有鸭子准时。', [
    '跟上鸭子',
    '它们带你绕湖一圈，回到原地，下班了。',
  ]),
  sure(126, 'mainTaskProgress==8', '信箱里有封送错的信，收件人写着 302。里面掉出一张收据。', [
    '看一眼',
    `“灯泡一只、瓦两片、薄荷糖三斤、排骨。共${paidBy(7)}。”你正好还了${paidBy(7)}。`,
    'addItem:7007',
  ]),
  sure(127, 'mainTaskProgress==21', '醒来先看手机。没有未接来电。你又看了一遍，怕它不好意思响。', [
    '再看一遍',
    '屏幕黑了。里面有个人，头发翘着。',
  ]),
  since(
    2911,
    at(['NPCJiangJiang'], 128, all('day==23', MORNING), '罗大姐开门以前，先转了一圈。没人敢问。', [
      '我也转一圈',
      '“三百六！”她说，“你比我家那个，多十度！”',
    ]),
  ),
  at(['NPCYanShuai'], 129, all('day==7', 'hr<17'), '赵安隔着你的口袋看了看：“昨晚没吃饱。”', [
    '这也看得见？',
    '“看得见。口袋在咽口水。”他递来一颗茶叶蛋。',
    'addItem:1004',
  ]),
  at(HOME, 130, all('day==15', MORNING), '门口多了双棉拖鞋。尺码正好，颜色很吵。没有字条，有一圈牛奶印。', [
    '走两步',
    '左脚喊，右脚应。整条街都知道你换了拖鞋。',
  ]),
  at(HOME, 131, all('day==11', MORNING), '雪地上一行脚印，走到你门口，站了很久，又走了。鞋很大，步子很轻。', [
    '踩进去试试',
    '你的脚在里面，还能再装一只。',
  ]),
  sure(132, 'mainTaskProgress==27', `早报里夹着一张欠条：“今借到${sumOf(26)}。钱有财。”一笔一画，都在不好意思。`, [
    '翻过来看',
    '背面还有一行：“写了四张。这张最不歪。”',
  ]),

  // ---- by day
  some(
    133,
    all('day==39&&mo>=1', DAYTIME),
    '小朋友摆摊卖好话，一块一句。',
    ['买一句', '“你今天很像大人。”', 'mo-1'],
    ['能试听吗', '“你问得真好。”……试听结束。'],
  ),
  since(
    401,
    some(134, all('day==28', DAYTIME), '两位大爷让一张椅子，让了十分钟。椅子被煤球坐了。', [
      '请煤球让让',
      '煤球挪了半寸。大爷们开始让那半寸。',
    ]),
  ),
  some(135, all('day==9', DAYTIME), '有个人跟你打听从前的渡口。', [
    '没听说过',
    '他点点头：“那就是藏得好。”说完，往河边去了。',
  ]),
  some(136, all('mo<50', DAYTIME), '口袋空了。角落里有张小字条：“再摸摸。”', ['再摸摸', '有。还是热的。', 'mo+15']),
  some(137, all('day==16&&mo>=1500', DAYTIME), '一个小孩盯着你的口袋：“它在笑。”', ['捂住口袋', '“现在它在憋笑。”']),
  at(['BuildingBank'], 138, all('day==12', DAYTIME), '取款机吐出一张纸：“今天没人跟我说谢谢。”', [
    '谢谢',
    '“不客气，人类。我存起来。”',
  ]),
  since(
    401,
    at(
      ['NPCQiShiYu'],
      139,
      all('day==20', DAYTIME),
      '许知夏举着本子：“采访！昨天笑了几次？”',
      ['三次', '报上登了四次，配图为证。第四次，你在看自己的鞋。'],
      ['没数', '“没数，就是来不及数。”她写得飞快。'],
    ),
  ),
  at(['AreaPark'], 140, all('day==41', DAYTIME), '“请勿踩踏草坪”的牌子倒了，压着一块草。它也不想的。', [
    '扶起来',
    '草慢慢站直了。牌子看着别处。',
  ]),
  at(['AreaPark'], 141, all('day==18', DAYTIME), '滑梯前排着队，全是大人，都说替孩子占位。', [
    '我也占一个',
    '轮到你了。后面问：“孩子呢？”你说：“来了。”滑了下去。',
  ]),
  since(
    2311,
    at(['NPCTingGongZi'], 142, all('day==14', DAYTIME), '刘工头站着吃饭。板凳上煤球在打呼噜，他嚼得很轻。', [
      '您吃着呢',
      '他用口型说：“小声！说了八百一十遍！”',
    ]),
  ),
  at(
    ['BuildingPavilion'],
    143,
    all('day==27&&PLOTMAINSTATE(2623)==4', DAYTIME),
    '一圈人围着凉亭，看一部电话下棋。电话想了一天一夜。',
    ['支一招', '“别吵它。”陈棋王说，“它那边天黑得晚。”'],
  ),
  some(144, all('day==13', DAYTIME), '一辆板车贴着“易碎品”，上面坐着阿飞。', [
    '你碎哪儿了',
    '“碎？兄弟，我以为这仨字念好司机！”',
  ]),
  some(145, all('day==47', DAYTIME), '糖葫芦剩最后一串。老板不卖，要留给收摊的自己。', [
    '帮他收摊',
    '他分你一颗，最大的。又分一颗。最后你们俩让一根签子。',
    'addItem:1009',
  ]),
  some(146, all('day==15', DAYTIME), '导游举着小旗指你：“这位是本地人。”', [
    '点点头',
    '全团鼓掌。你来这儿，正好两个星期。',
  ]),
  since(
    1821,
    some(147, all('day==37', DAYTIME), '第九个人来问你：“那张票，穿什么去合适？”', [
      '好脱的鞋',
      '“前面八位也这么说。”他松了口气。',
    ]),
  ),
  some(148, all('day==22', DAYTIME), '有人问你面馆还开不开。你没说过自己开过面馆。', [
    '谁告诉你的？',
    '“一个不让说的人。”',
  ]),

  // ---- evenings
  some(149, all('day==43', EVENING, 'hr<19'), '晚霞太好，红绿灯看呆了，一直红着。没人按喇叭。', [
    '一起看',
    '晚霞散了，它才想起自己还会绿。',
  ]),
  at(
    ['AreaHouse', 'BuildingRiverApartment'],
    150,
    all('day==8&&hr>=20', HAS_FLAT),
    '公寓三楼“叮”的一声。八点整，有什么热好了。',
    ['三楼没人吧', '又“叮”了一声，比刚才小，像在改口。'],
  ),
  at(['AreaHouse'], 151, all('day==24', LATE, HAS_FLAT), '三楼的拖鞋走到窗边，停了。你也停了。两个人一起看了会儿河。', [
    '咳一声',
    '楼上也咳了一声，然后装作是水管。',
  ]),
  at(['AreaRiver'], 152, all('day==9', WITH_LAMPS), '对岸的灯眨了三下。', ['挥挥手', '它又眨了一下，像说晚安。']),
  at(['AreaRiver'], 153, all('day==33', LATE), '水里亮起几盏小灯。钓鱼的人都不说话，怕它们害羞。', [
    '蹲下来看',
    '有一盏游过来照了照你，回去跟别的说了。',
  ]),
  since(
    2731,
    at(['BuildingFerry'], 154, all('mainTaskProgress==53', LATE), '末班船。船篷底下有人问：“上吗？”是七叔的声音。', [
      '不上',
      '“那我也不急。”船又陪你站了一会儿。',
    ]),
  ),
  at(['AreaPub', 'BuildingPub'], 155, all('day==26', EVENING), '酒馆角落的桌上放着一只杯子，还是热的。人刚走。', [
    '闻一闻',
    '豆浆。这家酒馆不卖豆浆。',
  ]),
  some(156, all('day==42', EVENING), '有只狗在等红灯。它看不懂，它等你。', [
    '一起过',
    '过了街，它又陪你走了一段。它家不在这边。',
  ]),
  since(
    1721,
    some(157, all('day==29', LATE), '罗大姐喊打烊。河对岸回了一声：“知道啦！”', [
      '也应一声',
      '三条街都应了。灯一盏接一盏，关得像排好了队。',
    ]),
  ),
  some(158, all('mainTaskProgress==22', EVENING), '回家路上你算了三遍，真的不欠了。风很大，口袋很轻，有点不习惯。', [
    '再算一遍',
    '还是零。零也挺圆的。',
  ]),

  // ---- rain and snow
  some(
    159,
    'day==46&&isRain==1',
    '长椅上忘了把伞，撑着。下面的椅子是干的。',
    ['借走', '走出十步你回头：椅子湿了。你跑回去，把伞还给了它。'],
    ['挤一挤', '伞往你这边歪了一点。'],
  ),
  at(['NPCJiangJiang'], 160, all('day==5', GETS_WET), '罗大姐追出来，往你头顶看了看：“伞呢？来柜台借一把！”', [
    '不用送',
    '“谁说送了？借的！送的你就不来了！”',
  ]),
  at(['NPCJiaYiFang'], 161, 'day==13&&isRain==1', '陈棋王说雨天宜长考。其实是新瓦响得好听，他舍不得走。', [
    '坐下一起听',
    '“这声是左边那片。来得晚，响得卖力。”',
  ]),
  at(['NPCQiGai'], 162, 'day==10&&hr>=15', '第一片雪落在老七的锅里。他说：“正好，缺点水。”', [
    '尝一口',
    '有一点点天的味道。他说那是葱。',
  ]),
  at(['NPCHunHun'], 163, 'day==38&&isRain==1', '小凯摔进水坑，爬起来对裁判说：“这是跳水。”裁判是一只鸭子。', [
    '我也打分',
    '你和鸭子都给九分。扣的那分，在你裤腿上。',
  ]),
  since(
    2731,
    at(['AreaRiver'], 164, 'day==55&&isRain==1', '船停一班。对岸的人打着伞等，这边的人也打着伞等。', [
      '也站一会儿',
      '谁都没走。雨先走了。',
    ]),
  ),

  // ---- days that stand in the calendar
  at(STREETS, 165, 'day==1&&hr>=12', '新年第一天。路人说：“新年好！”你说：“我今晚要还债。”', [
    '新年好',
    '“那也新年好！”他往你手里塞了个红包，里面有八块。',
    'addItem:6;mo+8',
  ]),
  at(
    ['NPCQiGai'],
    166,
    'day==10&&hr>=9',
    '腊八。老七的锅前排了半条街。八样东西，第八样是你：“会什么？”',
    ['会洗碗', '“洗碗的，多一勺。”', 'addItem:1043'],
    ['会尝咸淡', '“怎么样？”“再尝尝。”你尝了三碗，还没说。', 'addItem:1043'],
  ),
  at(['NPCGuiFuRen'], 167, 'day==25&&hr>=9', '小年，灶王爷上天说好话。包阿姨往你嘴里塞了块糖：“你也少说两句。”', [
    '唔唔',
    '“对，就这样。”她又给你一块，“这块给三楼。三楼没人。”',
    'addItem:3004',
  ]),
  at(
    ['AreaHouse', 'BuildingRiverApartment'],
    168,
    'day==31&&hr>=18',
    '除夕。302 门口放着饺子，每家一盘，一共二十盘。',
    ['再放一盘', '门里面说：“太多了！……盘子明天还。”'],
  ),
  at(HOME, 169, 'day==32', '春节。门缝里有只信封，压着字条：“压岁。不用还。不是我。”', [
    '数一数',
    '十八块。正好一碗面。',
    'mo+18',
  ]),
  at(['NPCYinHangRen'], 170, 'day==35&&hr>=9', '立春。全城试着把鸡蛋立起来。方敬明立住了，没有告诉别人。', [
    '我看见了',
    '他把鸡蛋放进你手里：“封口费。不找零。”',
    'addItem:1004',
  ]),
  at(
    ['BuildingRiverApartment'],
    171,
    'day==36&&hr>=9',
    '初五迎财神。大家路过 302 窗下，都蹲下来系鞋带，顺便鞠了一躬。',
    ['也系鞋带', '你穿的鞋没有鞋带。窗帘后面笑了一声，赶紧改成咳嗽。'],
  ),
  at(['NPCYeShuangEr'], 172, 'day==45&&hr>=9', '满街是花。顾青禾的牌子：“单枝也卖。单身也送。”', [
    '我买……单枝',
    '“都一样。”她挑了最直的一枝给你。',
    'addItem:2001',
  ]),
  at(
    STREETS,
    173,
    all('day==46', WITH_LAMPS),
    '元宵，灯笼街亮了。灯谜：“越欠越近，打一种人。”',
    ['邻居', '对。奖汤圆一碗。', 'addItem:1033'],
    ['债主', '也对。出题的人改了答案，在后面添了你的。', 'addItem:1033'],
  ),
  at(['AreaRiver'], 174, 'day==50&&hr>=9', '雨水，河高了一尺。钓台上的人往后挪了一尺，谁也没抱怨。', [
    '我也挪',
    '河看了看，没再往前。',
  ]),
  at(
    STREETS,
    175,
    // people have slept over the voyage
    all('PLOTMAINSTATE(2732)==4&&TODAYEVENT(MSG_FINISH_PERFORM)==0&&hr>=7.5', once(7008)),
    '迟到的《河畔日报》，头版四个字：今日有船。下面全是白的。全城买空了。',
    ['写上名字', '后面的人接着写。这张报纸走了三条街，才回到你手里。', 'addItem:7008'],
  ),
  since(
    2731,
    at(
      DOORSTEP,
      185,
      all('day>51&&hr<12', once(7521)),
      '修船剩下的板子，连夜长出了四个轮子，停在你家门口。车头插着一面小旗：太阳管够。',
      ['推走', '它自己先走了两步，回头等你。', 'addItem:7521'],
    ),
  ),
  since(
    1521,
    at(
      HOME,
      AT_THE_DOOR,
      all('hr<12', once(HIS_GLASSES)),
      '门口放着一只碗，洗得发亮，里面又满了。碗底下压着一副墨镜：“借你。白天太亮。”',
      ['端进来', '面有点坨。他大概站了很久，没敢敲门。', `addItem:1006;addItem:${HIS_GLASSES}`],
    ),
  ),

  // ---- things that look for somebody
  at(HOME, 181, 'day==4&&mainTaskProgress>1&&hr<9', '门缝里有张账单：“第一笔，一百，已付。”一笔一画都在要钱。', [
    '翻过来',
    '背面还有一行，划掉了三遍，看得出是：“吃了吗？”',
    'addItem:7006',
  ]),
  some(182, all('day==18', DAYTIME), '阿飞把一个包裹塞进你怀里：“302！轻放！我去追另一个！”', [
    '我去放',
    '包裹很轻。摇一摇，里面有人叹了口气。大概是你。',
    'addItem:7002',
  ]),
  some(183, all('day==17&&ISHAVESOMEBODYWECHAT(1)==1', EVENING), '风把一只麦克风套吹到你脚边，上面绣着颗小星星。', [
    '捡起来',
    '星星有一角长了点。绣的人，大概在等一个拖拍。',
    'addItem:7001',
  ]),
  at(
    ROOMS,
    184,
    all('day==53', LOVED, MORNING),
    '枕头底下有封信。第一行划掉了，第二行也划掉了，第三行写着：“就是这个意思。”',
    ['收好', '你把划掉的两行，对着窗户看了一早上。', 'addItem:2015'],
  ),

  // ---- the phone rings, and a cat wants to be followed
  {
    ...some(176, 'mainTaskProgress==23&&hr>=17&&hr<20', ''),
    shows: { showType: 2, showParam: String(storyId('small.wrongNumber')) },
  },
  some(177, all('day==16', DAYTIME), '短信，陌生号码：“您订的护腰到了。”', ['我没订', '“那是谁这么细心？”']),
  since(401, {
    ...some(
      178,
      all('day==23', DAYTIME),
      '煤球叼着一只左脚的袜子，从你身后蹿过去，拐过街角就不见了。只留下一路碰掉的纸团。',
    ),
    shows: { showType: 6, showParam: '1231' },
  }),
  {
    ...at(['AreaHouse'], 179, all('day==34', EVENING, HAS_FLAT), ''),
    shows: { showType: 2, showParam: String(storyId('small.kettles')) },
  },
  since(
    2731,
    at(
      ['NPCJiaYiFang'],
      180,
      all('mainTaskProgress==54', DAYTIME),
      '老吴坐船来了。陈棋王等了三十八年。两个人都忘了带棋。',
      ['借他们瓶盖', '下到茶凉，和了。“明天再来。”“欠你一盘。”'],
    ),
  ),
];

/**
 * The usual way to show an event, as a question with buttons. An event's own shows replaces both
 * fields together, so no showParam is left over from here.
 */
const PROMPT = { showType: 1, showParam: '' };

/**
 * at and since get other names on the way in, because the module has helper functions called the
 * same. shows falls back to PROMPT when an event doesn't set it.
 */
function rowOf({
  id,
  cause,
  when,
  text,
  choices,
  at: places,
  since: chain,
  shows = PROMPT,
}: Happening): SpecialEventRow {
  // Missing choices and effects become empty texts, so a row never holds undefined. Event 3 has
  // one choice without an effect: option2, option2desc and both effects are empty. Event 178 has
  // no choice at all, and all six fields are empty.
  const [[option1, option1desc, effect1 = ''] = ['', ''], [option2, option2desc, effect2 = ''] = ['', '']] = choices;
  // The condition is put together from up to three parts. For 128 they are the finished chain
  // 2911, then day==23&&hr<9, then LET_IT_REST because it comes by the clock. Pickups and actions
  // don't get that last part, and neither does the bowl, which would otherwise be held back along
  // with the events that have to let it go first. A row without places has no at field, since
  // spreading undefined adds nothing.
  return {
    id,
    ...cause,
    condition: all(chain ? finished(chain) : '', when, cause === BY_CLOCK && id !== AT_THE_DOOR ? LET_IT_REST : ''),
    ...(places && { at: places }),
    weight: 10,
    ...shows,
    desc: text,
    option1,
    option2,
    option1desc,
    option2desc,
    effect1,
    effect2,
    insertAdEventId: '',
    itemStatisId: 52501,
  };
}

/**
 * One row for each happening, in the order of the list above.
 */
export const events = happenings.map(rowOf);
