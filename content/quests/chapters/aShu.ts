/*
 * Holds three chains that begin with the same person, NPCMaoBuBa, and the stories told in them: a
 * lost shoe, a lamp that is given away, and soup carried to three people. Each trigger names him
 * with a condition of its own, the first from day 6, the second from day 34, the third from day
 * 52. The opening step of a chain plays its `begin` story when the task is given, and the later
 * talks hang on the steps through `talkTo`. Steps refer to stories, and answers to actions, by
 * name, so a renamed key has to be followed up in both places.
 */
import { act, answer, ask, chat, from, giving, say, tell } from '../../talks/Talk';
import { bringing, type Chapter, fishing, offeredBy, SIDE_LINE, talkTo } from '../Chain';
import { DARK } from '../nightfall';

/**
 * Stands in two places that must mean the same thing: the action `candle` hands it over, and
 * `bringing` tells the first step of chain 1921 what is wanted and where it is to be had. With two
 * different numbers the player would be sent for something that the talk doesn't take.
 */
const CANDLE = 1105;

/**
 * The step with the candle has `until: 'given'`, and only the answer that hands it over carries
 * that mark. Whoever says he hasn't gone yet ends the talk without it, so the step stays open and
 * he can come again; without the mark the first visit would finish it empty-handed. `fishing(3)`
 * brings a whole set of columns, among them the task, a condition for hours before 21 and its own
 * `tip`, so a `tip` written above that spread would be lost. The step after the candle can set
 * `tip` before `talkTo`, which has none. Its `condition` holds it back until DARK, and `wait` lets
 * the player pass the time.
 */
export const aShu: Chapter = {
  actions: {
    candle: giving(CANDLE),
  },
  stories: {
    // half a pair
    rightShoe: [
      tell('吧台底下摆着一只右脚的鞋，擦得很亮。旁边空着一格，也擦得很亮。'),
      say('那年追末班车，跑丢了一只。我到了，它没到。'),
      chat(
        '后来我不追了。这一格，给它留着。',
        answer('它认得路吗？', '它认得路吗？', say('河认得。河就是爱绕弯。')),
        answer('小渔钓到过', '小渔钓到过一只左脚的。', tell('他手里那只杯子，擦了第二遍，又擦了第三遍。')),
      ),
      say('你去河边坐坐。碰见了也别追问，它走了六年，脸皮薄。'),
    ],
    sixYears: [
      tell('你把鞋捧给他，没拎鞋带。他接过去，先扶正了蝴蝶结。'),
      tell('他从鞋里倒出半杯河水，贴上标签：“到了”。还有一粒沙，他也给了一只杯子。'),
      say('它比我晚到六年。走水路。'),
      chat(
        '你看，并排一放，左边大了一号。',
        answer('泡大的', '是泡大的吧。', say('走大的。右边这六年，净坐着了。')),
        answer('您还穿吗？', '您还穿吗？', say('不穿。一穿上，它俩又要赶路。')),
      ),
      say('给花住吧。这首歌你拿着，慢的，走路也跟得上。'),
    ],

    // a lamp that has only ever lit one side
    oneSide: [
      tell('他踮着脚，两只手托着一盏灯，像在劝它下楼。'),
      say('有人来借。你看，它从来只照一边。从前那一边，是水。'),
      chat(
        '它一走，今晚大家得摸黑喝。',
        answer('我去买蜡烛', '我去买蜡烛。', say('一支就够。多了，像过生日。')),
        answer('摸黑也好', '摸黑也好。', say('好是好。就怕花生米走错了嘴。')),
      ),
      say('罗大姐有，在最底下那层。她要是问，就说停电。'),
    ],
    flame: [
      ask(
        '火柴找着了，就剩一根。她问了吗？',
        act('问了，停电', '问了，我说停电。（把蜡烛递给他。）', 'candle', {
          tell: '罗大姐的声音隔着两条街传过来：“停电啦！”半条街的人，体贴地关了灯。',
          mark: 'given',
        }),
        answer('还没去', '我还没去。', say('不急。就这一根，它也想多待会儿。')),
      ),
    ],
    dark: [
      tell('一支蜡烛，十九个人。有人掏出手机，亮得像要报幕。全酒馆等着他开口，他收了回去。'),
      say('六年了。头一回，没人看手机。'),
      chat(
        '方经理多付了三块。他说今晚才看清，对面坐的是谁。',
        answer('是谁？', '对面坐的是谁？', say('梅老师。坐了六年了。')),
        answer('三块退他吗？', '那三块退他吗？', say('退过。他说太暗，看不见。')),
      ),
      say('灯拿走吧。照了六年酒，该照照水了。'),
    ],

    // a counter that can't sleep
    nightCounter: [
      tell('他把一把钥匙放进你的杯子里，杯子上贴着：“还没睡”。'),
      say('打烊以后，这柜台空着。它睡不着，你也睡不着。'),
      chat(
        '锅刷过了。房租的事，不归你算。',
        answer('我的店关过', '我的店关过一次。', say('我也是。关过的门，再开就不响了。')),
        answer('煮什么？', '煮什么？', say('先煮汤。面在后头，它走得慢。')),
      ),
      say('这城里有三位，老是没吃饱。他们不会说的，你得端过去。'),
    ],
    twice: from(
      14,
      tell('他没揭盖子，隔着锅看了看。'),
      say('萝卜，排骨，还有……一个包子？我要双份。'),
      ask(
        '第一天早上少吃了一顿，一直饿到现在。',
        answer('包子还您', '包子，还给您的。', say('还半个。那半个你得欠着，不然我猜谁的晚饭？')),
        answer('它自己来的', '包子是它自己来的。', say('十八道褶，是它。我数完了，才给你的。')),
      ),
    ),
    receipt: from(
      6,
      say('请开发票。抬头写：没什么。'),
      ask(
        '内容，汤一碗。数量，还想要。',
        answer('那是几碗？', '“还想要”是几碗？', say('请先填一。后面留点地方。')),
        answer('我没有发票', '我没有发票。', say('我带了。章也是我的。您只管出汤。')),
      ),
    ),
    onCredit: from(
      16,
      tell('他喝完，摸出三块钱，看了看，又放了回去。'),
      ask(
        '欠着。不欠着，我明晚去你那儿干什么？',
        answer('来下棋呀', '来下棋呀。', say('下棋要先想三天。喝汤，天天不用想。')),
        answer('来还钱呀', '来还钱呀。', say('还了，那后天呢？年轻人，你只看了一步。')),
      ),
    ),
    crown: [
      tell('他把六年的菜单折成一顶皇冠。每一张的最后一行都是：“例汤：没有”。'),
      say('戴上。掌勺的，头发不能掉锅里。'),
      chat(
        '它还遮耳朵。有人夸你，你可以没听见。',
        answer('有人夸吗？', '有人夸吗？', say('锅底朝天，三个人都说是自己洗的。')),
        answer('汤叫什么？', '这汤叫什么名字？', say('他们叫它“明晚”。我没改。')),
      ),
      tell('小黑板擦过了。最后一行，他写得很慢：“例汤：有了”。'),
    ],
  },
  chains: [
    {
      id: 1911,
      line: SIDE_LINE,
      // 小渔 has told of her catch
      trigger: offeredBy('NPCMaoBuBa', 'day>=6&&BASESTATE(7001)>=3'),
      steps: [
        {
          title: '左脚',
          shortDesc: '去河边钓 %c/%m',
          desc: '那只鞋掉进了另一座城的河。河往这边流，鞋也没有别的事。',
          firstTaskReceiveTip: '<color=#ffdf9a>阿树</color>在擦一只鞋，只有一只',
          firstReceiveTitle: '另一只呢？',
          begin: 'rightShoe',
          ...fishing(3),
        },
        {
          title: '它在吃早饭',
          shortDesc: '看小渔的消息',
          desc: '三竿都不是它。倒是手机响了，有人在水上喊你，喊得鱼都抬了头。',
          task: { exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', symbol: 'EQUAL', exeValue: 191206, param: '4' },
        },
        {
          title: '晚到六年',
          shortDesc: '把鞋带给阿树',
          desc: '别拎鞋带，它怕痒。路过鞋店的时候走快一点，它容易自卑。',
          ...talkTo('NPCMaoBuBa', '有人找您', 'sixYears'),
          rewardItems: [
            [2007, 1],
            [2, 80],
          ],
        },
      ],
    },
    {
      id: 1921,
      line: SIDE_LINE,
      trigger: offeredBy('NPCMaoBuBa', 'day>=34&&mainTaskProgress>33'),
      steps: [
        {
          title: '换一盏灯',
          shortDesc: '带支蜡烛给阿树',
          desc: '要一支。两支会聊天，三支就像有人过生日，得请全酒馆吃蛋糕。',
          firstTaskReceiveTip: '<color=#ffdf9a>阿树</color>仰着头，跟一盏灯商量事情',
          firstReceiveTitle: '灯怎么了？',
          begin: 'oneSide',
          ...talkTo('NPCMaoBuBa', '蜡烛的事', 'flame'),
          ...bringing(CANDLE, 'NPCJiangJiang'),
          until: 'given',
        },
        {
          title: '看得清人',
          shortDesc: '天黑了去坐坐',
          desc: '阿树说，今晚看得清人，看不清账单。来的人都说，正好。',
          condition: `hr>=${DARK}`,
          wait: ['坐到天黑', '太阳在瓶子里下山，从左边那瓶，落到右边那瓶。', '落完了'],
          tip: '等天黑了再来',
          ...talkTo('NPCMaoBuBa', '好暗啊', 'dark'),
          rewardItems: [[2, 400]],
        },
      ],
    },
    {
      id: 1931,
      line: SIDE_LINE,
      trigger: offeredBy('NPCMaoBuBa', 'day>=52&&PLOTMAINSTATE(1524)==4'),
      steps: [
        {
          title: '夜里那口锅',
          shortDesc: '给赵安端碗汤',
          desc: '第一位没吃饱的，在看别人的包。他看见三只鸡腿、两碗馄饨，全都不是他的。',
          firstTaskReceiveTip: '<color=#ffdf9a>阿树</color>多配了一把钥匙',
          firstReceiveTitle: '这是谁的钥匙？',
          begin: 'nightCounter',
          ...talkTo('NPCYanShuai', '汤，趁热', 'twice'),
        },
        {
          title: '抬头：没什么',
          shortDesc: '给方敬明端碗汤',
          desc: '第二位说他不饿。他的肚子说了别的，他请它出示证件。',
          ...talkTo('NPCYinHangRen', '您的汤', 'receipt'),
        },
        {
          title: '只看了一步',
          shortDesc: '给陈棋王端碗汤',
          desc: '第三位已经把棋子收了，桌上摆着一只空碗、一双筷子，正在长考。',
          ...talkTo('NPCJiaYiFang', '将，汤', 'onCredit'),
        },
        {
          title: '今日例汤',
          shortDesc: '把空锅还给阿树',
          desc: '收入：半个包子、一张发票、三块欠款。你从前不会算账，这一次，算得过来。',
          ...talkTo('NPCMaoBuBa', '锅空了', 'crown'),
          rewardItems: [[10002, 1]],
        },
      ],
    },
  ],
};
