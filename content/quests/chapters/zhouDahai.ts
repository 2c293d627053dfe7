/*
 * Spins two errands out of a fishmonger's tall tales: one has a catch measured and certified, the
 * other sends a mooring rope through the streets as a fish. The player fishes in both, then
 * carries the outcome on to others, and the stories are keyed in the order in which the steps use
 * them. Those told at NPCHeiMao are bare arrays; the rest go through from, where 7 goes with
 * NPCJiangJiang, 6 with NPCYinHangRen and 17 with NPCQiGai. A later talk relies on an earlier one:
 * onItsWay repeats the words that notary has just put on paper.
 */
import { answer, ask, chat, from, say, tell } from '../../talks/Talk';
import { type Chapter, fishing, offeredBy, SIDE_LINE, talkTo, tellAbout } from '../Chain';

/**
 * The helper fishing is used in two ways. With an object it sets a test on the catch, here
 * MSG_FISHING_WEIGHT with GREATOREQUAL 5 at 'pierDown', so a value of 5 passes and 4 doesn't; with
 * a plain number, as in fishing(3), it asks for that many, the three casts in the desc. Both steps
 * close with tellAbout, so the player still has to come back and talk. In notary the first answer
 * has no reply of its own, and the talk goes straight on to the line after the chat, which
 * therefore has to make sense after either answer.
 */
export const zhouDahai: Chapter = {
  stories: {
    // a fish that nobody has seen
    pillar: [
      say('我那条鱼！从这儿，到那根柱子！没人信！'),
      tell('他张开双臂量到一半，不够长，又借了旁边客人的一只手。'),
      ask(
        '他们没见过五斤以上的。你去钓一条，让大家开开眼。',
        answer('钓到算谁的？', '钓到了，算谁的？', say('鱼算你的。五斤以上的部分，算我的。')),
        answer('让柱子作证', '柱子不是在这儿吗？让它作证。', say('它？它收过隔壁摊的葱。')),
      ),
    ],
    heavy: [
      tell('他抱起鱼，跟柱子比了比，又用脚把自己悄悄往柱子那边挪了半步。'),
      say('得有人量！我自己量的，他们非说我手会长！'),
    ],
    tape: from(
      7,
      say('尺子？我只有量腰的软尺！'),
      ask(
        '它这辈子只会说真话，我三年没敢打开了。',
        answer('说说鱼的真话', '那让它去说说鱼的真话。', say('拿走拿走！量完别急着送回来！')),
        answer('您又不胖', '您又不胖。', say('你看！你也没敢看刻度！')),
      ),
    ),
    notary: from(
      6,
      tell('他戴上白手套，从头量到尾，又从尾量到头，怕它中途变卦。'),
      say('七十一厘米零四毫米。四毫米，是尾巴在动。'),
      chat(
        '周先生那条，本行也可以登记。请出示鱼。',
        answer('它游走了', '它游走了。'),
        answer('出示柱子行吗', '出示柱子行不行？', say('柱子是市政的。请它先来开个户。')),
      ),
      say('那么，鱼记作“在途”。'),
    ),
    onItsWay: [
      tell('正面他看了一眼。背面那两个字，他看了很久。'),
      say('在途！听见没有！银行都说，它在路上了。'),
      ask(
        '兄弟，这牌子你拿着。哪天它到了，我分你一头。',
        answer('鱼头？', '鱼头，还是鱼尾？', say('柱子那头！')),
        answer('它认得路吗', '它还认得路吗？', say('认得。这么大的河，它一转身就到了。')),
      ),
    ],

    // a rope with three knots
    rope: [
      tell('绳子有胳膊那么粗，打着三个结。每个结旁边都写着“大鱼”。'),
      say('量鱼的！有人一看，说是从前拴渡船的。船想把它要回去。'),
      chat(
        '我给！可没了它，我往后拿什么量？',
        answer('量条真的', '那就量一条真的。', say('……真的在水里。我在岸上。十年了。')),
        answer('接着用手', '接着用手量。', say('手会累。累了，就短了。')),
      ),
      say('你小声点。我不是怕水。是水一晃，岸也跟着晃。'),
    ],
    seasick: from(
      17,
      say('谁晕？'),
      chat(
        '是嗓门大的那个吧。今天这半天，我听见他没说话。',
        answer('一个普通朋友', '一个普通的、安静的朋友。', say('那得快点治。他一安静，就是要吐了。')),
        answer('他船漏了', '他不晕，他是船漏了。', say('漏了十年，我去看过。那个洞，叫舱门。')),
      ),
      say('看远处，别看水。水也头一回见他，也在慌。'),
      tell('他往碗里多切了三片姜，盖上盖子：“就说我盛多了。”'),
    ),
    finger: [
      tell('他还抱着救生圈，裤腿湿到脚踝，慢慢张开手。鱼躺在掌心，跟手指一样长。'),
      chat(
        '你看。从这儿，到这儿。',
        answer('真大', '真大。', say('别哄我。……是吧？你也觉得吧？')),
        answer('要量一下吗？', '要不要量一下？', say('不量。它还在长呢。')),
      ),
      say('绳子拿走吧。轻点！上面有三条大鱼的长度！'),
    ],
    hairtail: from(
      7,
      tell('你抱着一卷胳膊粗的绳子进了门，绳子上盖着一片葱。'),
      say('哟！这么大一条带鱼！'),
      ask(
        '谁要问，我就说一斤三百，没人问第二句。',
        answer('它有点硬', '它有点硬，得多炖会儿。', say('都晒了三十八年了，还差你这一锅！')),
        answer('藏哪儿？', '藏哪儿？', say('冰柜。旁边那条也是假的，你海哥去年送的。')),
      ),
    ),
  },
  chains: [
    {
      id: 2211,
      line: SIDE_LINE,
      trigger: offeredBy('NPCHeiMao', 'day>=11&&PLOTMAINSTATE(601)==4'),
      steps: [
        {
          title: '从这儿到那根柱子',
          shortDesc: '钓条五斤以上的',
          desc: '海哥那条大鱼，缺一个见过世面的证人。下游水最深，鱼也最沉得住气。',
          firstTaskReceiveTip: '<color=#ffdf9a>周大海</color>张着双臂，卡在了两个摊子中间',
          firstReceiveTitle: '您在量什么？',
          begin: 'pillar',
          ...fishing({ exeMsg: 'MSG_FISHING_WEIGHT', symbol: 'GREATOREQUAL', exeValue: 5 }, 'pierDown'),
          ...tellAbout('NPCHeiMao', '证人来了', 'heavy'),
        },
        {
          title: '只说真话的尺子',
          shortDesc: '找罗大姐借尺子',
          desc: '海哥的尺子只有十厘米，量一条鱼要搬九次家。罗大姐有一把长的，平时锁着。',
          ...talkTo('NPCJiangJiang', '借把尺子', 'tape'),
        },
        {
          title: '白手套',
          shortDesc: '请方敬明作证',
          desc: '软尺上多了三片鳞，也没改口。现在只缺一个从来不打折的人，签个字。',
          ...talkTo('NPCYinHangRen', '给鱼开个证明', 'notary'),
        },
        {
          title: '在途',
          shortDesc: '把证明带给海哥',
          desc: '正面：鱼一条，属实。背面是海哥那条，只有两个字，盖了更大的章。',
          ...talkTo('NPCHeiMao', '证明开好了', 'onItsWay'),
          rewardItems: [
            [2024, 1],
            [2, 120],
          ],
        },
      ],
    },
    {
      id: 2221,
      line: SIDE_LINE,
      trigger: offeredBy('NPCHeiMao', 'day>=37&&mainTaskProgress>33'),
      steps: [
        {
          title: '替一个朋友问的',
          shortDesc: '向老七讨个方子',
          desc: '海哥要下水，可是他晕船。老七开过船，应该有办法。记住：晕的是一个朋友。',
          firstTaskReceiveTip: '<color=#ffdf9a>周大海</color>把一根绳子解下来，又系了回去',
          firstReceiveTitle: '绳子怎么了？',
          begin: 'rope',
          ...talkTo('NPCQiGai', '晕船怎么治？', 'seasick'),
        },
        {
          title: '海哥下水',
          shortDesc: '陪他钓鱼 %c/%m',
          desc: '水到脚踝。他说不是下水，是在试救生圈。你在旁边钓三竿，让河看起来很忙。',
          ...fishing(3),
          ...tellAbout('NPCHeiMao', '你钓到没有？', 'finger'),
        },
        {
          title: '一条很老的带鱼',
          shortDesc: '把绳子交给罗姐',
          desc: '这么粗的缆绳过街，得扮成别的，不然谁都要量一量。海哥说它有演带鱼的底子。',
          ...talkTo('NPCJiangJiang', '带鱼到了', 'hairtail'),
          rewardItems: [
            [9509, 1],
            [2, 300],
          ],
        },
      ],
    },
  ],
};
