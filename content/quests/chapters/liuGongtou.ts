/*
 * Sets out two side quests around a warehouse, each a talk that opens the case, some work and
 * visits to others, and a closing talk back with NPCTingGongZi, where the rewards are given. The
 * begin field names the opening story, while talkTo and tellAbout name the one that ends a step.
 * These names are plain strings matching the keys under stories, so both ends must change
 * together. No actions are used: the answers change what is said, not what happens next, and
 * either choice leads on through the same steps.
 */
import { answer, ask, chat, from, say, tell } from '../../talks/Talk';
import { type Chapter, count, hauling, offeredBy, SIDE_LINE, talkTo, tellAbout } from '../Chain';

/**
 * Talks with NPCTingGongZi are plain arrays, while those held elsewhere are wrapped in from with
 * their speaker: 17 goes with NPCQiGai, 14 with NPCYanShuai, 6 with NPCYinHangRen. Moving a step
 * to someone else means changing both. An answer holds its label, the spoken line and then replies
 * for that choice alone; lines after the question follow either one, as 你来搬趟货 does in warm.
 * tellAbout shares a step with work, so hook is told once five pieces are gathered, and that 5 is
 * repeated as 五块 in the desc and in hook. Progress 33 does not open chain 2321, because > is
 * strict.
 */
export const liuGongtou: Chapter = {
  stories: {
    // a stool that is warm
    warm: [
      say('有人坐过我的板凳！是热的！'),
      chat(
        '它跟了我二十年，只认得我一个人的腰。',
        answer('太阳晒的吧', '是太阳晒的吧？', say('太阳坐不出一个圆坑！')),
        answer('不是我', '不是我，我一路站着来的。', say('知道。你腿上没有板凳味。')),
      ),
      say('你来搬趟货。手管箱子，眼管板凳，各干各的。'),
    ],
    upright: from(
      17,
      say('看见了。它坐得端正，比老刘端正。'),
      ask(
        '还喝了我一碗汤。账上写着呢：黑的，一碗。',
        answer('谁是黑的？', '“黑的”是谁？', say('没问名字。人家睡着呢。')),
        answer('它给钱了吗', '它给钱了吗？', say('给了条鱼尾巴。我找了它一个鱼头。')),
      ),
    ),
    hair: from(
      14,
      tell('他挑了最大的一只筐，把那根毛放在正中间，慢慢送进机器。'),
      say('没有危险品。昨晚吃的鱼，今天打算再睡一会儿。'),
      ask(
        '它没有作案动机。它只有困。',
        answer('是煤球！', '是煤球！', say('我可没说。我只说，它在报社有份工作。')),
        answer('再过一遍？', '要不要再过一遍？', say('过了三遍了。一遍比一遍蓬松。')),
      ),
    ),
    culprit: [
      tell('煤球睡在板凳上，睡得很圆。刘工头站在一旁，用最小的声音喊着口号。'),
      say('都轻点！这话我说了八百零五遍了，这遍最轻。'),
      ask(
        '二十年了，头一回有人坐得这么踏实。',
        answer('那您坐哪儿？', '那您坐哪儿？', say('我站着。它一睁眼，就知道这儿有人管。')),
        answer('我抱走它？', '要不，我把它抱走？', say('你敢！……抱走了，板凳凉了怎么办。')),
      ),
    ],

    // what holds the door
    doorstop: [
      tell('卷帘门底下顶着一块大铁，两只钩，一身锈，看着像一把很久没撑开的伞。'),
      say('门挡！顶了二十年！原来是只锚，得还给船。'),
      ask(
        '它走了，我这门谁顶？',
        answer('我找人来顶', '我去找个顶门的。', say('要力气大的，话少的，不请假的。像它那样的。')),
        answer('门自己站着', '门不能自己站着吗？', say('它试过！站了半天，是我记错了，是半秒。')),
      ),
    ],
    hook: [
      tell('钩子挂上去，门停住了。三秒以后，门想起来自己是门。'),
      say('三秒！不怪它们！五块铁，昨天还不认识。'),
      say('你去问问银行。他们那门，三十年没倒过，肯定有人教。'),
    ],
    spring: from(
      6,
      say('本行的门有弹簧。弹簧有编制。'),
      chat(
        '贵仓库的门，每天开关几次？',
        answer('两次', '早上一次，晚上一次。', say('每次扶两秒。那么，你们缺的不是锚，是四秒钟。')),
        answer('没数过', '没人数过。', say('我可以去数。……只是去数。')),
      ),
      tell('他在本子上写下“扶门”，金额那一栏，他想了想，画了一扇小门。'),
    ),
    farewell: [
      tell('你扶着门。刘工头蹲下去，把那块铁上的灰吹了吹。'),
      say('顶住啊，老伙计。这回顶的是河。'),
      ask(
        '看什么看！灰进眼睛了！',
        answer('门有点沉', '我没看。这门有点沉。', say('谁路过谁扶！扶过的，都算我仓库的人。')),
        answer('它会回来吗', '它还回来吗？', say('锚嘛。扔出去，就是为了不走远。')),
      ),
    ],
  },
  chains: [
    {
      id: 2311,
      line: SIDE_LINE,
      trigger: offeredBy('NPCTingGongZi', 'day>=8&&PLOTMAINSTATE(402)==4'),
      steps: [
        {
          title: '谁坐了我的板凳',
          shortDesc: '边搬货边盯着',
          desc: '去刘工头那儿搬一趟货。箱子用手，板凳用眼，谁坐上去都算现行。',
          firstTaskReceiveTip: '<color=#ffdf9a>刘工头</color>弯下腰，摸了摸自己的板凳',
          firstReceiveTitle: '板凳怎么了？',
          begin: 'warm',
          ...hauling(),
        },
        {
          title: '二十箱眨一次眼',
          shortDesc: '问问隔壁的老七',
          desc: '搬到第二十箱，你眨了下眼，板凳又热了。老七的锅离这儿十步，锅里有倒影。',
          ...talkTo('NPCQiGai', '谁坐了板凳？', 'upright'),
        },
        {
          title: '物证一根',
          shortDesc: '请赵安看看物证',
          desc: '板凳缝里夹着一根黑毛。赵安那台机器，连饭盒的心事都看得出来。',
          ...talkTo('NPCYanShuai', '帮我看根毛', 'hair'),
        },
        {
          title: '案子破了，别出声',
          shortDesc: '回去报告刘工头',
          desc: '人证喝了汤，物证洗过澡。进仓库的时候，请把鞋跟提起来。',
          ...talkTo('NPCTingGongZi', '找到了，嘘……', 'culprit'),
          rewardItems: [
            [9603, 1],
            [2, 80],
          ],
        },
      ],
    },
    {
      id: 2321,
      line: SIDE_LINE,
      trigger: offeredBy('NPCTingGongZi', 'day>=39&&mainTaskProgress>33'),
      steps: [
        {
          title: '门挡',
          shortDesc: '废旧金属 %c/%m',
          desc: '锚要走了，先试试拧一只钩子。五块废铁抱在一起，也许能想起怎么当一块大铁。',
          firstTaskReceiveTip: '<color=#ffdf9a>刘工头</color>抱着门口那块铁，谁劝也不松手',
          firstReceiveTitle: '你抱着什么？',
          begin: 'doorstop',
          task: count('MSG_TAKE_APPOINT_GARBAGE', 5, '103'),
          ...tellAbout('NPCTingGongZi', '钩子拧好了', 'hook'),
        },
        {
          title: '有编制的弹簧',
          shortDesc: '问问银行的门',
          desc: '方敬明的门每天准时开，准时关，中间从不打瞌睡。去请教一下，带着尊敬。',
          ...talkTo('NPCYinHangRen', '您的门怎么站', 'spring'),
        },
        {
          title: '少了它的一天',
          shortDesc: '再搬一趟货',
          desc: '锚走以前，刘工头想让它亲眼看看：没有它，货也进得来。就是进得难看一点。',
          ...hauling(),
          ...tellAbout('NPCTingGongZi', '门我扶着', 'farewell'),
          rewardItems: [[2, 400]],
        },
      ],
    },
  ],
};
