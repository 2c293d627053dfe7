/*
 * Builds two errands around a boy on wheels: in the first his mother is fetched to watch a spin,
 * in the second a ship's helm he has been riding is to go back. Talks and counted deeds take
 * turns, and a counted step can end in a talk of its own through tellAbout, as the metal scraps
 * lead to replaced. Stories told at NPCHunHun are bare arrays, the others are wrapped in from with
 * the number of whoever is visited. The second errand also leans on HELM_IS_ASHORE from lastFerry,
 * so a change to that condition reaches into this one.
 */
import { answer, ask, chat, from, say, tell } from '../../talks/Talk';
import { type Chapter, count, offeredBy, SIDE_LINE, talkTo, tellAbout } from '../Chain';
import { HELM_IS_ASHORE } from '../lastFerry';

/**
 * HELM_IS_ASHORE is asked twice, in the trigger of 2921 and again as the condition of its last
 * step, because days can pass between them and the helm may be on board by then; the tip says so.
 * In around two people speak in one talk: lines with by: 7 are the mother's, the same number that
 * from gets for tenMinutes, and the mark has to be set line by line, even on a reply inside an
 * answer. The plasters must add up: 26 on the left knee and 15 on the right make the 41 in the
 * desc.
 */
export const xiaoKai: Chapter = {
  stories: {
    // once around
    unseen: [
      say('三百六十度！昨天转满了！没人看见！'),
      chat(
        '我妈要是看见一次，我能记到一百岁。',
        answer('叫她来看呀', '叫她来看呀。', say('叫过。我每次都叫得很小声。')),
        answer('我看见了', '我看见了。', say('你不算。你看谁都说好。')),
      ),
      say('你去请她。别说是我请的。'),
    ],
    tenMinutes: from(
      7,
      say('关店十分钟？三条街还等着我下班呢！'),
      chat(
        '他摔哪儿了？你直说！',
        answer('没摔', '没摔。他有个东西想给您看。', say('……上回他有东西给我看，是学会了走路。')),
        answer('还没摔', '还没摔。现在去，赶得上。', say('那得快！他摔跤比上学准时！')),
      ),
      say('等我送走最后一个客人。……你杵着干什么？你就是！'),
    ),
    around: [
      tell('起跳，转身，落地。鸽子不飞了，罗大姐的围裙还在飘。'),
      say('转满了！三百六！', { by: 7 }),
      say('……妈，是三百五。我转到看见你，就停了。'),
      {
        by: 7,
        ...ask(
          '四舍五入！我天天给别人抹零，就不能抹你十度！',
          answer('抹了', '抹了抹了。', say('不行！要抹得正规！要盖章的那种！')),
          answer('这得问银行', '这种事，得问银行。', say('对！找方经理！他要是不抹，我去跟他转！', { by: 7 })),
        ),
      },
    ],
    rounding: from(
      6,
      say('三百五十度，取整到百位，是四百。'),
      ask(
        '他多转了。多出来的，要不要存进本行？',
        answer('存着吧', '存着吧，哪天没转满再取。', say('好。户名“闪电”。利息按圈计算。')),
        answer('写三百六行吗', '写三百六，行吗？', say('……行。请不要告诉“四百”，它刚才很高兴。')),
      ),
    ),
    stamped: [
      tell('纸上写着：三百六十度，整。红章盖得比纸还正。'),
      ask(
        '我要贴冰箱上！贴到我妈眼睛那么高！',
        answer('你够得着吗？', '你够得着吗？', say('够得着！……咦，我什么时候够得着的？')),
        answer('贴低一点', '贴低点，你也看得见。', say('我和她一样高了！上星期的事！她还不知道！')),
      ),
    ],

    // a wheel with a will of its own
    helm: [
      say('闪电四号！八个把手！就是老往一边拐！'),
      chat(
        '它本来是船上的舵！怪不得我老拐弯，是它想拐！',
        answer('该还给船了', '该还给船了。', say('还！明天就……今天就还。让我再拐一个。')),
        answer('它想去哪儿？', '它想拐去哪儿？', say('河边。回回都是河边。我还以为是我想去。')),
      ),
      say('先给四号找个新心脏。五块铁就行，它胃口不大。'),
    ],
    replaced: [
      tell('墙边靠着一只崭新的大轮子，上面别着字条：“赔你的。别摔。摔了我不赔。”'),
      say('早上开门就有了！字好凶！轮子好圆！'),
      say('他们说，让我当见习舵手！就一个问题。'),
      say('……左是哪边？'),
    ],
    knees: from(
      21,
      tell('她翻开小凯的病历。很厚，垫过桌脚，桌子后来一直很想它。'),
      say('左膝二十六张创可贴，右膝十五张。'),
      ask(
        '让他记住：疼得多的那边，是左。',
        answer('两边都疼呢', '要是两边都疼呢？', say('那是直行。')),
        answer('要是好了呢？', '要是膝盖好了呢？', say('那就是长大了。长大的人，只好戴手表。')),
      ),
    ),
    hardToPort: [
      say('左满舵！……哎哟。对！是这边！'),
      tell('他把舵轮擦了一遍，交到你手里，又伸手摸了一下，又一下。'),
      ask(
        '八个把手我都起了名字！让船别叫错！',
        answer('都叫什么？', '都叫什么？', say('闪电一，到闪电八。我就会起这一种。')),
        answer('你舍得？', '你舍得？', say('舍得。它拐了那么多回，总算拐到了。')),
      ),
    ],
  },
  chains: [
    {
      id: 2911,
      line: SIDE_LINE,
      trigger: offeredBy('NPCHunHun', 'day>=19&&PLOTMAINSTATE(302)==4'),
      steps: [
        {
          title: '没人看见的一圈',
          shortDesc: '去请罗大姐',
          desc: '惠民超市白天只关过一次门：小凯出生那天，关了一上午，罗大姐至今嫌久。',
          firstTaskReceiveTip: '<color=#ffdf9a>小凯</color>转了一圈，左右看看，叹了口气',
          firstReceiveTitle: '刚才那是什么？',
          begin: 'unseen',
          ...talkTo('NPCJiangJiang', '能关店十分钟吗', 'tenMinutes'),
        },
        {
          title: '最后一位客人',
          shortDesc: '去超市买样东西',
          desc: '买什么都行，快。等卷帘门一响，三条街会一起跑出来，问是不是停电了。',
          task: count('MSG_SUPERMARKET_BUY_ANY_MATERIAL', 1),
          receiveTaskPathPointId: 'BuildingSupermarket',
        },
        {
          title: '三百六十度',
          shortDesc: '去广场看他转',
          desc: '罗大姐已经跑在前面了。请站到不会被撞着的地方。没有这种地方，那就站稳。',
          ...talkTo('NPCHunHun', '你妈妈来了！', 'around'),
        },
        {
          title: '抹掉十度',
          shortDesc: '请方敬明抹个零',
          desc: '十度能不能抹，全城只有一个人说了算。他抹零的时候，会先请零坐下。',
          ...talkTo('NPCYinHangRen', '三百五能抹吗？', 'rounding'),
          ...tellAbout('NPCHunHun', '章盖好了', 'stamped'),
          rewardItems: [
            [116, 1],
            [2, 150],
          ],
        },
      ],
    },
    {
      id: 2921,
      line: SIDE_LINE,
      // its helm is on board on that day
      trigger: offeredBy('NPCHunHun', `day>=42&&mainTaskProgress>41&&${HELM_IS_ASHORE}`),
      steps: [
        {
          title: '闪电四号',
          shortDesc: '废旧金属 %c/%m',
          desc: '一号是他，二号在脚下，三号在树上，还没下来。四号要改行，缺五块铁当心脏。',
          firstTaskReceiveTip: '<color=#ffdf9a>小凯</color>骑着一只木轮子，怎么也拐不直',
          firstReceiveTitle: '轮子哪儿来的？',
          begin: 'helm',
          task: count('MSG_TAKE_APPOINT_GARBAGE', 5, '103'),
          ...tellAbout('NPCHunHun', '心脏找齐了', 'replaced'),
        },
        {
          title: '先得有个左',
          shortDesc: '请教温医生',
          desc: '左满舵之前，得先找到左。温医生给他贴过四十一张创可贴，也许知道哪边多。',
          ...talkTo('NPCDoctorQi', '他分不清左右', 'knees'),
        },
        {
          title: '实习航线',
          shortDesc: '陪他坐趟车',
          desc: '小凯坐在老马车上，一路喊左、喊右。老马负责一个也不听。你付车钱，算考试费。',
          task: count('MSG_TAKE_RICKSHAW_COUNT', 1),
        },
        {
          title: '左满舵',
          shortDesc: '告诉他哪边是左',
          desc: '口诀：很疼是左，有点疼是右，不疼了，就是靠岸了。',
          condition: HELM_IS_ASHORE,
          tip: '舵今天在船上',
          ...talkTo('NPCHunHun', '疼的那边是左', 'hardToPort'),
          rewardItems: [[6503, 1]],
        },
      ],
    },
  ],
};
