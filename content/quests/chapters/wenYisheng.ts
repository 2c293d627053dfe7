/*
 * Puts together two errands from a doctor: one follows a gift of sweets back to its giver, the
 * other settles an old bill. Steps name their stories by key, and a single step may hold two
 * talks, as when twoFingers is played at the apartment door and tellAbout then brings the player
 * back to the doctor for standing. Talks at NPCDoctorQi are bare arrays; those held elsewhere go
 * through from, which gets a number for a person and the text '门铃' for the door. The actions hand
 * over a bottle or pay the doctor.
 */
import { paysDoctor } from '../../talks/effects';
import { act, answer, ask, chat, from, giving, say, tell } from '../../talks/Talk';
import { bringing, type Chapter, count, offeredBy, SIDE_LINE, talkTo, tellAbout } from '../Chain';

/**
 * Shared by the 'bottle' action and by bringing in the first step of chain 3111, so that the thing
 * fetched from BuildingSupermarket is the thing given to the doctor. Change it here and both
 * follow; written out twice, the two could drift apart.
 */
const DISINFECTANT = 2072;

/**
 * In washed the mark 'unstuck' sits on the last line after the bottle is given, so the step's
 * until is met once that line is reached; the "not yet" answer sets no mark and the talk can be
 * had again. The reward of 500 on that step equals the price its desc names, so they change
 * together. The same goes for the fee: paysDoctor(5) and the count of 5 for MSG_GIVE_DOCTOR_MONEY.
 * Both triggers have hr<19, so an offer can come at 18 but not at 19, while the steps themselves
 * carry no such hour.
 */
export const wenYisheng: Chapter = {
  actions: {
    bottle: giving(DISINFECTANT),
    fee: { does: paysDoctor(5) },
  },
  stories: {
    // a jar that everybody likes
    stuck: [
      tell('她的手粘在糖罐上，病历粘在手肘上。她看起来很镇定。'),
      say('来拿糖的人太多，把罐子拿黏了。'),
      chat(
        '医学上，这叫“太受欢迎”。',
        answer('我拉您一把', '我拉您一把。', say('一、二……好。现在是我们两个人。')),
        answer('用热水？', '用热水泡泡？', say('泡过。泡成了一杯糖水，手还在里面。')),
      ),
      say('超市有消毒液。公家报销，我就是公家。'),
    ],
    washed: [
      ask(
        '瓶子带来了？我数三下。',
        act(
          '给您',
          '给您。一、二……',
          'bottle',
          tell('“啵”的一声。她、你、糖罐，三个都松了口气。'),
          // in the evening she has only waited for this
          say('天黑以后，广场上有人唱歌，对心脏好。看完最后一位，我带这只手去透透气。', { mark: 'unstuck' }),
        ),
        answer('还没买到', '还没买到。', say('不急。下一位是来看“下午”的，一只手也看得了。')),
      ),
    ],
    slippers: from(
      7,
      say('薄荷糖？不知道！今天苹果特别圆！'),
      ask(
        '……你别这么看我。是风买的！',
        answer('风穿什么鞋？', '风穿什么鞋？', say('拖鞋！……苹果！你到底买不买苹果！')),
        answer('风付现金？', '风付现金吗？', say('付！数了三遍！还说我找多了！')),
      ),
    ),
    twoFingers: from(
      '门铃',
      tell('你把糖从门缝推进去。拖鞋走过来，停住了。糖纸响了一声，很轻。'),
      ask(
        '“……谁让你们乱花钱的。”',
        answer('就一颗', '就一颗，不花钱。', say('“我知道一颗多少钱。……再放一颗。”')),
        answer('要加一颗吗？', '想家的话，加一颗。', tell('过了很久，门缝里伸出来两根手指。')),
      ),
    ),
    standing: [
      say('两颗？'),
      tell('她拿过处方，在“一次一颗”下面添了两个字：长期。'),
      say('这包茶给你。陪别人想家，也是费嗓子的。'),
    ],

    // a bill of long ago
    paidWithBoat: [
      tell('药箱底下压着一张病历。三十八年前，急诊，八岁，肚子疼。'),
      say('那晚开刀的是我爸。费用这一栏，你看：已付（船）。'),
      chat(
        '他说这是他收过最贵的一笔，找不开。',
        answer('孩子好了吗？', '那孩子好了吗？', say('好了。现在还打电话问我，牛奶凉了能不能喝。')),
        answer('船值多少？', '一条船值多少？', say('够两个人绕着走，走三十八年。')),
      ),
      say('就是漏了挂号费，五块。不补上，这张单子合不拢。'),
    ],
    fee: [
      ask('五块。现金，还是船？', act('五块', '五块，整的。', 'fee')),
      tell('她在“已付（船）”后面，工工整整添上：另，五块。单子合上了。'),
      say('药箱送回船上吧，它想家。里面那颗糖三十八年了，别吃。'),
      chat(
        '……甜吗？',
        answer('甜', '……甜。', say('嗯。我七岁偷吃过另一颗，也是这么说的。')),
        answer('我没吃', '我没吃。', say('你说话有薄荷味。张嘴，啊——')),
      ),
      say('晚上来广场听歌吧。对心脏好，不用挂号。'),
    ],
    relative: from(
      17,
      say('肚子疼的又不是我。'),
      chat(
        '家属也要复诊？',
        answer('单子上有您', '单子上写着呢，家属：老七。', say('我看看。……家属。这两个字，写得挺好。')),
        answer('就听听心跳', '就听听心跳。', say('听吧。那是汤，心在汤后面。')),
      ),
      tell('你照着单子问：夜里睡得好吗？他想了想，说：“他睡得好，我就睡得好。”'),
    ),
    prescription: [
      tell('签名那一栏，按着一圈碗底的印子。她对着光看了看，盖上笔帽。'),
      say('处方：少盐，多见人。'),
      ask(
        '复诊晚了三十八年。我爸说过，晚不要紧，来了就算准时。',
        answer('他不肯少盐', '他不会少盐的。', say('那就多见一个人，抵掉。')),
        answer('复诊多少钱？', '复诊多少钱？', say('已付。这回不用船。')),
      ),
    ],
  },
  chains: [
    {
      id: 3111,
      line: SIDE_LINE,
      trigger: offeredBy('NPCDoctorQi', 'day>=17&&hr<19'),
      steps: [
        {
          title: '太受欢迎',
          shortDesc: '带瓶消毒液来',
          desc: '罗大姐那儿五百一瓶。别心疼，公家报销。公家说这话的时候，正粘在罐子上。',
          firstTaskReceiveTip: '<color=#ffdf9a>温医生</color>在用手肘写病历',
          firstReceiveTitle: '您的手怎么了？',
          begin: 'stuck',
          ...talkTo('NPCDoctorQi', '消毒液的事', 'washed'),
          until: 'unstuck',
          ...bringing(DISINFECTANT, 'BuildingSupermarket'),
          rewardItems: [[2, 500]],
        },
        {
          title: '风穿什么鞋',
          shortDesc: '打听糖的来历',
          desc: '罐子刚洗干净，一转身又满了。温医生想谢谢风。罗大姐卖糖，应该见过它本人。',
          ...talkTo('NPCJiangJiang', '谁买走了薄荷糖', 'slippers'),
        },
        {
          title: '一次一颗',
          shortDesc: '把糖送到302',
          desc: '处方：“给风。一次一颗，想家加一颗。”没地址，河景公寓的拖鞋谁都认得。',
          ...talkTo('BuildingRiverApartment', '302，您的药', 'twoFingers'),
          ...tellAbout('NPCDoctorQi', '风要了两颗', 'standing'),
          rewardItems: [
            [2011, 1],
            [2, 150],
          ],
        },
      ],
    },
    {
      id: 3121,
      line: SIDE_LINE,
      trigger: offeredBy('NPCDoctorQi', 'day>=43&&hr<19&&mainTaskProgress>41'),
      steps: [
        {
          title: '差五块',
          shortDesc: '补交挂号费',
          desc: '三十八年前的挂号费，没涨价。找温医生交，记得要收据，有人会想裱起来。',
          firstTaskReceiveTip: '<color=#ffdf9a>温医生</color>擦一只旧药箱，擦着擦着停了',
          firstReceiveTitle: '这是谁的药箱？',
          begin: 'paidWithBoat',
          task: count('MSG_GIVE_DOCTOR_MONEY', 5),
          receiveTaskPathPointId: 'NPCDoctorQi',
        },
        {
          title: '一周后复诊',
          shortDesc: '请老七复诊',
          desc: '病历最后一行：一周后复诊。这一周走得慢，刚刚才到。',
          ...talkTo('NPCQiGai', '您该复诊了', 'relative'),
        },
        {
          title: '已付',
          shortDesc: '把单子交回诊所',
          desc: '老七不肯签名，说手上有油。他用碗签的。',
          ...talkTo('NPCDoctorQi', '他复诊过了', 'prescription'),
          rewardItems: [[2, 400]],
        },
      ],
    },
  ],
};
