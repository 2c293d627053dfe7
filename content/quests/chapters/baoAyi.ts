/*
 * Gives one person, NPCGuiFuRen, two chains: three socks to be found and brought home, and the
 * people of a house to be called back so that all its windows are lit. Both are offered only
 * before 19 o'clock, the first from day 18 to those who have item 2008, the second from day 30 and
 * with enough progress in the main tasks. The first chain depends on its opening talk, since the
 * answers there put the socks into the streets that the step then counts. Steps, stories and
 * actions are joined by name.
 */
import { drops } from '../../talks/effects';
import { act, answer, ask, chat, from, onlyIf, say, tell } from '../../talks/Talk';
import { type Chapter, count, offeredBy, SIDE_LINE, talkTo } from '../Chain';
import { DARK } from '../nightfall';
import { NOBODY_AT_302 } from '../secrets';

/**
 * The three actions that drop a sock and the step that counts them use the same number. The count
 * takes it as a string, because the `param` of `count` is text. If one of them changed alone, the
 * player would pick up socks and the count would stay where it is.
 */
const SOCK = 112;

/**
 * Each question in `wind` has two answers with the same action, so whatever the player says, one
 * sock falls in the park, one at posHeBian1 and one at posTask4. That makes exactly the 3 which
 * the first step of chain 2811 asks for; an answer without its action would leave the count at 2.
 * As `wind` is the step's `begin` story, the socks lie there before the search starts. In chain
 * 2821 the last step, 2824, waits for DARK, since the windows are counted by their light, and
 * `wait` offers to pass the hours together. The action `unknown` ties the question about 302 to
 * NOBODY_AT_302.
 */
export const baoAyi: Chapter = {
  actions: {
    unknown: onlyIf(NOBODY_AT_302),
    greySock: { does: drops(SOCK, 'posPark') },
    plaidSock: { does: drops(SOCK, 'posHeBian1') },
    flowerySock: { does: drops(SOCK, 'posTask4') },
  },
  stories: {
    // socks that have gone for a walk
    wind: [
      say('刚才一阵风！晾衣竿上跑了三只袜子！'),
      chat(
        '灰的那只，往哪边去了？',
        act('往公园', '往公园去了。', 'greySock', say('散心。它破了个洞，最近想得多。')),
        act('没看清', '没看清，它走得急。', 'greySock', say('八成是公园。它一直说想踩踩草。')),
      ),
      chat(
        '格子的呢？',
        act('去河边了', '顺着风去河边了。', 'plaidSock', say('它又不会水。它连脚盆都怕。')),
        act('跟着灰的', '跟着灰的，到路口分开了。', 'plaidSock', say('我就知道！……我这人从不打听。')),
      ),
      ask(
        '还有只花的。它是不是回头看了我一眼？',
        act('看了', '看了，还挥了挥。', 'flowerySock', say('那就是后悔了。你快去，它走不远。')),
        act('头也没回', '头也没回。', 'flowerySock', say('有骨气，像我年轻那会儿。……快去追。')),
      ),
    ],
    threeLefts: from(
      14,
      tell('三只袜子并排躺在筐里。机器走得很慢，像怕吵醒它们。'),
      say('三个人的。可是来我这儿以前，它们去过同一个地方。'),
      ask(
        '那地方有鱼干。东道主不爱说话，爱收藏。',
        answer('是包阿姨？', '是包阿姨？', say('她是爱打听，不拿。这位是爱拿，不打听。')),
        answer('它高兴吗？', '东道主高兴吗？', say('机器说：非常满意。还问有没有右脚，说不要。')),
      ),
    ),
    group: [
      say('左脚，左脚，左脚。……那右脚们在家干什么呢？'),
      tell('她把三只挂成一排，中间空开一点，方便它们说话。'),
      chat(
        '建个群，让丢了左脚的都来认亲。',
        answer('右脚也拉上', '把右脚也拉进来。', say('不行。右脚一来就要配对，伤感情。')),
        act('有302的吗？', '这里面有302的吗？', 'unknown', say('302啊……你看今天这夹子，夹得多紧。')),
      ),
      // in the evening she has only waited for this
      say('天一黑，广场上就有人唱歌。我从不打听唱得怎么样，我听完再说！'),
    ],

    // twenty windows
    nine: [
      say('九扇。二十扇窗，昨晚就亮了九扇。'),
      chat(
        '都在外头忙。楼黑着一半，像个掉了牙的。',
        answer('我去开灯', '我替他们去开灯。', say('灯认人。不是自己家的手，亮得不踏实。')),
        answer('九扇也够亮', '九扇也挺亮的。', say('亮是亮。剩下那十一扇，不就看着人家亮？')),
      ),
      say('你去叫他们早点回家。别说我想看，就说今晚电费打折。'),
    ],
    barkeeper: from(
      9,
      say('早点关门？客人的话，都才说到一半。'),
      ask(
        '……行。就说今晚，酒也想回家睡。',
        answer('你的灯呢？', '你自己那盏灯呢？', say('坏了三年了。每天回去都闭着眼，没发现。')),
        answer('话怎么办？', '那说到一半的怎么办？', say('带回去，在自己灯下说完。我少记几行。')),
      ),
    ),
    nightDuty: from(
      21,
      say('我得值夜班。万一有人半夜里想家呢？'),
      ask(
        '这病一到晚上就重，看不见灯，还会传染。',
        answer('那你开灯呀', '那你把家里的灯打开呀。', say('……隔着街给人看一眼，算远程门诊。我去。')),
        answer('你也病了？', '你是不是也病了？', say('医生不能给自己开药。还好，薄荷糖不是药。')),
      ),
    ),
    lampNearWindow: from(
      '门铃',
      tell('门铃响过，里面的水壶不响了，拖鞋也不响了。你对着门说：今晚，大家都开灯。'),
      chat(
        '“……”',
        answer('天黑一起开', '天一黑，一起开。', tell('里面“嗯”了一声，赶紧接着咳嗽，想把“嗯”盖过去。')),
        answer('电费打折', '今晚电费打折。', tell('门缝里塞出一张纸条：“几折？”')),
      ),
      tell('你下楼的时候，听见有人把什么搬到了窗边。纸条从楼上飘下来：“天黑再说。”'),
    ),
    twenty: [
      tell('一盏，两盏。有的刚亮，就睡下了，也算。十八，十九。最后一扇在三楼，它犹豫了一下，也亮了。'),
      say('你替我数数，是二十吧？我眼睛里进灯了。'),
      chat(
        '从这头，数到那头。',
        answer('是二十', '二十，一扇不少。', tell('三楼那扇灭了，又亮了，像眨了眨。')),
        answer('二十一', '我数出来二十一。', say('多的那个是月亮。它不交房租，天天来。')),
      ),
      say('行了，都到家了。等没人找我了，我就去广场听两句，给我留着灯！'),
    ],
  },
  chains: [
    {
      id: 2811,
      line: SIDE_LINE,
      trigger: offeredBy('NPCGuiFuRen', 'day>=18&&hr<19&&GETITEMAMOUNT(2008)>0'),
      steps: [
        {
          title: '出走的袜子',
          shortDesc: '单只袜子 %c/%m',
          desc: '一只在公园散心，一只在河边看水，一只走到公寓南面的路口，不认得路了。',
          firstTaskReceiveTip: '<color=#ffdf9a>包阿姨</color>在对一根空晾衣竿发火',
          firstReceiveTitle: '衣服呢？',
          begin: 'wind',
          task: count('MSG_TAKE_APPOINT_GARBAGE', 3, String(SOCK)),
        },
        {
          title: '三只都是左脚',
          shortDesc: '请赵安看看袜子',
          desc: '三个尺码，三种花色，一个方向。赵安看得穿饭盒，应该也看得穿袜子。',
          ...talkTo('NPCYanShuai', '看看这是谁的', 'threeLefts'),
        },
        {
          title: '认亲大会',
          shortDesc: '把袜子还给她',
          desc: '赵安的机器不肯说出东道主的名字。它说，收过人家一条小鱼干。',
          ...talkTo('NPCGuiFuRen', '都是左脚的', 'group'),
          rewardItems: [
            [9602, 1],
            [2, 80],
          ],
        },
      ],
    },
    {
      id: 2821,
      line: SIDE_LINE,
      trigger: offeredBy('NPCGuiFuRen', 'day>=30&&hr<19&&mainTaskProgress>26'),
      steps: [
        {
          title: '电费打折',
          shortDesc: '叫阿树早点回',
          desc: '阿树住四楼，窗帘三年没拉开过。他说有月亮替他看着，月亮说没有这回事。',
          firstTaskReceiveTip: '<color=#ffdf9a>包阿姨</color>仰着头数窗户，数到九就叹气',
          firstReceiveTitle: '您数到几了？',
          begin: 'nine',
          ...talkTo('NPCMaoBuBa', '今晚早点关门', 'barkeeper'),
        },
        {
          title: '远程门诊',
          shortDesc: '叫温医生早点回',
          desc: '温医生的窗台上有盆薄荷，替她值了一年的家。',
          ...talkTo('NPCDoctorQi', '今晚早点回家', 'nightDuty'),
        },
        {
          title: '第二十扇',
          shortDesc: '敲敲302的门',
          desc: '十九扇都答应了。剩下一扇在三楼，从来不说自己在家。',
          ...talkTo('BuildingRiverApartment', '302，有空吗？', 'lampNearWindow'),
        },
        {
          title: '每扇窗',
          shortDesc: '去楼下一起数',
          desc: '要站在外面数。在里面的人，看不见自己家亮着。',
          condition: `hr>=${DARK}`,
          wait: ['一起等天黑', '你们仰着头。天一格一格暗下去，脖子一格一格酸起来。', '亮了一扇！'],
          tip: '等天黑了再数',
          ...talkTo('NPCGuiFuRen', '都回来了', 'twenty'),
          rewardItems: [
            [2014, 1],
            [2, 300],
          ],
        },
      ],
    },
  ],
};
