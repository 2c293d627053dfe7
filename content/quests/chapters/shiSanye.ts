/*
 * Sets up two errands for a stone seller, each a row of steps that send the player off and bring
 * them back to his stall. Talks at NPCMrSan are bare arrays, while those held elsewhere are
 * wrapped in from with a speaker number: freshness belongs to the talk at NPCHeiMao, arrivals to
 * the one at NPCTingGongZi. If a step is moved to another person, its tag and that number have to
 * move together. The first errand runs on a counted stone cut, the second on an item handed over
 * in the middle of a talk.
 */
import { act, answer, ask, chat, from, giving, say, tell } from '../../talks/Talk';
import { bringing, type Chapter, count, offeredBy, SIDE_LINE, talkTo } from '../Chain';

/**
 * The item is named once because two places must agree on it: the 'heart' action gives it away,
 * and the first step of chain 2121 asks the player to bring it. With different numbers, the stone
 * fetched wouldn't be the stone handed over.
 */
const HEART = 3006;

/**
 * The swap talk can be held more than once. Its "not yet" answer leaves no mark, while handing
 * over the stone sets 'swapped', the same word the step has in until; if the two spellings differ,
 * the talk can't meet the step's condition. In that step bringing is spread after talkTo, so it
 * wins on any key that both set. The second trigger compares strictly: mainTaskProgress>33 lets
 * the errand begin at 34, not at 33, and day>=35 has to hold as well.
 */
export const shiSanye: Chapter = {
  actions: {
    heart: giving(HEART),
  },
  stories: {
    // a mistake at last
    neverWrong: [
      say('三十年没走过眼。睡觉都得睁着一只，怕它走。'),
      ask(
        '你去挑一块。挑我最看不上的那块。',
        answer('哪块最差？', '哪块最差？', say('左边那块。空的，里头连个回声都没有。')),
        answer('万一挑对了', '万一让我挑对了呢？', say('那我得请客。三十年了，也不知道该请什么。')),
      ),
    ],
    freshness: from(
      12,
      tell('碎石的断口上，弯着一只小虾。透明的，还保持着要走的姿势。'),
      say('虾？！拿来我闻闻！……石头味！'),
      ask(
        '死了多久了？',
        answer('四亿年', '大概四亿年。', say('四亿年！不新鲜！打八折也不收！')),
        answer('它在睡觉', '它可能在睡觉。', say('那你小点声！我这儿的虾，都是被我吵醒的！')),
      ),
    ),
    wrong: [
      tell('他看了很久。先用左眼，再用右眼，最后两只一起。'),
      say('我说它是空的。'),
      tell('他又说了一遍，这回声音很大，隔壁摊都听见了。'),
      ask(
        '它不是空的！我走眼了！',
        answer('恭喜您', '恭喜您！', say('同喜同喜！这放大镜归你，我今天不想看清楚！')),
        answer('就当没看见', '我不告诉别人。', say('不行！你得告诉！先从嗓门大的那个告诉起！')),
      ),
    ],

    // what the stall sits on
    ballast: [
      say('老有人来借我压摊子的石头。说它压过船。'),
      tell('石头顶上磨得发亮，凹下去一块，正好是一个人坐着的形状。'),
      chat(
        '我这摊上，就它一文不值，也就它不能少。风一来，全靠它。',
        answer('换块贵的压', '换块贵的来压。', say('贵的压不住。贵的老想走。')),
        answer('您坐上去', '您自己坐上去压。', say('我轻。心里有事的人，才压得住。')),
      ),
      say('上游有种石头，长得像颗心，不值钱。你钓一块来换它。'),
    ],
    swap: [
      say('带来了？'),
      {
        ...ask(
          '心形的。冲了几百年，才冲出这一个尖。',
          act('给您，心形石头', '给您。它有点凉。', 'heart', tell('他把它捂在手里，捂了一会儿，才放下。'), {
            say: '旧的那块抱走。它坐着太舒服，我估不了价。',
            mark: 'swapped',
          }),
          answer('还没钓到', '还没钓到。', say('不急。它等鱼钩，也等了几百年。')),
        ),
      },
    ],
    arrivals: from(
      13,
      say('轻拿轻放！它坐……它被人坐了三十八年！'),
      tell('他在登记本上写：石头，一块。想了想，又补了两个字：温的。'),
      ask(
        '哪只箱子给它让个座！',
        answer('“领导”让', '请“领导”让一让。', say('“领导”说，它先来的！那就拼桌！')),
        answer('放您板凳上', '放您的板凳上吧。', say('我的板凳？！……放吧。轻点，它比我资格老。')),
      ),
    ),
    rocking: [
      tell('摊子轻轻地晃。满桌的石头跟着点头，像在同意什么。'),
      say('从前客人问：这块真吗？我不说话。现在，全摊替我点头。'),
      ask(
        '你猜，今天卖了几块？',
        answer('三块？', '三块？', say('五块。有一块是它自己滚进人家袋子的。')),
        answer('这不算骗人？', '这算不算骗人？', say('这叫流动资产。方经理教我的，他也在点头。')),
      ),
    ],
  },
  chains: [
    {
      id: 2111,
      line: SIDE_LINE,
      trigger: offeredBy('NPCMrSan', 'day>=16'),
      steps: [
        {
          title: '走眼',
          shortDesc: '买一块石头',
          desc: '买他最看不上的那块。要是切开真是空的，就对着里头说声“有人吗”，给三爷留点面子。',
          firstTaskReceiveTip: '<color=#ffdf9a>石三爷</color>对着一块石头打了个哈欠',
          firstReceiveTitle: '您没睡好？',
          begin: 'neverWrong',
          task: count('MSG_PLAY_STONE_CUT', 1),
          receiveTaskPathPointId: 'NPCMrSan',
        },
        {
          title: '里面有位客人',
          shortDesc: '问海哥认不认得',
          desc: '锯台下掉了块碎石，弯弯的，长着胡子。这不归玉石行管，归河鲜市场管。',
          ...talkTo('NPCHeiMao', '这虾新鲜吗？', 'freshness'),
        },
        {
          title: '三十年第一回',
          shortDesc: '把虾拿给三爷看',
          desc: '进门先扶他坐下。旁边最好有人，有人鼓掌更好。',
          ...talkTo('NPCMrSan', '您说它是空的', 'wrong'),
          rewardItems: [
            [1117, 1],
            [2, 200],
          ],
        },
      ],
    },
    {
      id: 2121,
      line: SIDE_LINE,
      trigger: offeredBy('NPCMrSan', 'day>=35&&mainTaskProgress>33'),
      steps: [
        {
          title: '压舱',
          shortDesc: '带一块心形石头',
          desc: '上游钓得到。它咬钩的时候一动不动，收竿的时候也一动不动，这就是它。',
          firstTaskReceiveTip: '<color=#ffdf9a>石三爷</color>扶着一块石头，不让风过去',
          firstReceiveTitle: '它不卖吗？',
          begin: 'ballast',
          ...talkTo('NPCMrSan', '换那块旧的', 'swap'),
          until: 'swapped',
          ...bringing(HEART, 'pierUpper'),
        },
        {
          title: '抱一块石头过街',
          shortDesc: '把石头送去仓库',
          desc: '有人问，就说是枕头。有人再问，就说落枕了，去换一个软的。',
          ...talkTo('NPCTingGongZi', '到了一件货', 'arrivals'),
        },
        {
          title: '流动资产',
          shortDesc: '看看三爷的摊子',
          desc: '少了一块石头，摊子会晃。隔着两条街，就看见好几个客人跟着它一起晃。',
          ...talkTo('NPCMrSan', '摊子在晃？', 'rocking'),
          rewardItems: [[2, 400]],
        },
      ],
    },
  ],
};
