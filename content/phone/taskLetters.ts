/*
 * Scripts the letters that are tied to tasks, and adds one task row that a letter itself needs. A
 * letter opens on its conditions, runs through its lines and choices, and may carry effects on
 * single lines, such as beginning a task or dropping an item. Each letter id is the number of its
 * task followed by 00: 111100 begins 1111, and 111200 belongs to 1112. The longest thread is the
 * old newspaper: letter 121100 scatters three sheets, and 121300 has them brought back and then
 * waits for a night.
 */
import type { PersonName } from '../cast';
import { watch } from '../quests/watch';
import type { BaseTaskRow, PathPointId } from '../schema';
import { begins, drops, gives, keeps } from '../talks/effects';
import { type Letter, me, numbered, pick, slowly } from './Letter';

/**
 * Item id shared by both helpers below and by the condition text, which comes out as
 * "GETITEMAMOUNT(111)>0". Dropping, fetching and checking must mean the same item, so change the
 * number only here. The amounts are balanced by hand: letter 121100 uses blown three times, for
 * posPark, posHeBian1 and posTask1, and letter 121300 has three fetched lines, numbered 11 to 13.
 * Whoever adds a place for a sheet should add a fetched line as well, or the story's count of
 * pages no longer fits.
 */
const OLD_NEWSPAPER = 111;
/** the wind takes one there */
const blown = (place: PathPointId) => drops(OLD_NEWSPAPER, place);
/** the cat brings her one, from the player's bag or from where they have thrown it */
const fetched = (say: string) => ({ say, does: gives(OLD_NEWSPAPER), onlyIf: `GETITEMAMOUNT(${OLD_NEWSPAPER})>0` });

/**
 * Links two places that must agree: the id of the row in letterTasks and the waits entry in letter
 * 121300. There the pause stands between the line that says the papers are pasted up and the one
 * in which she passes by "today" and finds the glass wiped. Without the pause both would belong to
 * the same day and the second would make no sense. The number has to stay clear of the ids of
 * other tasks.
 */
const NIGHT_AFTER = 7101;
/**
 * Task rows stand in a list of their own because they have the shape of BaseTaskRow and not of a
 * Letter. This one listens for the start of a new day and is met at 1 or more, so a single night
 * is enough; a higher number would hold the rest of letter 121300 back for longer. No letter here
 * begins it through an effect: it is named only in that waits entry. If the number of nights
 * changes, the description and the words "再过一夜" beside the wait must change too.
 */
export const letterTasks: BaseTaskRow[] = [
  watch(NIGHT_AFTER, 'MSG_START_NEW_DAY', 'GREATOREQUAL', 1, { desc: '报纸在布告栏里过了一夜' }),
];

/** Conversations that tasks wait for, or that begin tasks: by the person who writes. */
export const taskLetters: Partial<Record<PersonName, Letter[]>> = {
  苏晚晴: [
    {
      id: 111100,
      when: 'day>=12&&NPCSTAGE(1)>=2',
      lines: [
        '在吗？我少了半首歌。',
        '唱到一半，前面就没有路了。',
        pick(
          me(2, '去报失', '去地铁站报失吧。', '问了。赵安说，高音算危险品，不代管。'),
          me(3, '长什么样', '它长什么样？', '不知道。只见过它的背影，往河那边去了。'),
        ),
        '梅老师每次也停在那儿，说要喝口水。',
        { say: '你去唱一段，替我听听是哪个音。', does: begins(1111) },
      ],
    },
    {
      id: 111200,
      during: 1112,
      lines: [
        '我给奶奶打了电话，问她会不会后半首。',
        '她说不会。',
        '然后就唱了。',
        pick(
          me(3, '唱得准吗', '唱得准吗？', '没一个音准。合起来，全对。'),
          me(3, '唱到哪儿了', '唱到哪儿了？', '唱到锅糊了。糊的那声是降 E。'),
        ),
        '我记在电费单背面了，刚好写满。',
        '可是站着唱不上去，它有个坡。你陪我走着唱。',
      ],
    },
    {
      id: 112100,
      since: 1111,
      when: 'day>=21&&NPCSTAGE(1)>=3',
      lines: [
        '昨晚我唱了一整场，全对。',
        '一个听众也没哭。',
        '第一排靠左，空着。',
        pick(
          me(1, '我在看石头', '对不起，我在三爷那儿看石头。', '没关系。石头唱得好吗？'),
          me(2, '我忘了', '对不起，我忘了。', '没关系。椅子也只等了一晚上。'),
        ),
        { say: '我没生气。我在休止。', does: begins(1121) },
      ],
    },
    {
      id: 252100,
      during: 2521,
      atOnce: true,
      lines: [
        '梅老师让你来的？',
        '她是不是说，她一来我就站直。',
        pick(
          me(2, '她怪粉笔', '她说是粉笔的质量问题。', '今天第五根了。'),
          me(3, '你现在站着吗', '你现在是不是站着？', '……坐下了。你怎么知道的。'),
        ),
        '后半首是奶奶唱的，我录了一段。',
        slowly('（语音，五十二秒。有锅铲，有河，有人在唱。）'),
        '最后一句没录上，水开了。奶奶说，留着下回唱。',
      ],
    },
  ],
  许知夏: [
    {
      id: 202300,
      when: 'PLOTMAINSTATE(2023)==2',
      lines: [
        '收到。你的拇指占了三分之一版。',
        '标题我想好了：《男孩肚子疼，照常营业》。',
        pick(
          me(2, '要登吗？', '要登吗？', '……不登。先不登。'),
          me(3, '拇指署名吗', '拇指署名吗？', '署。摄影：拇指。'),
        ),
        '照片背面是不是有铅笔字？',
        slowly('我对着灯看了半天。水泡过，只剩两个字：“别怕”。'),
        '字写得很大。像写给一个离得很远的人。',
      ],
    },
    {
      id: 121100,
      when: 'day>=14&&PLOTMAINSTATE(402)==4',
      lines: [
        '急！我在报社仓库翻到一份老报纸！',
        '三十八年前的。头版五个字：今日无大事。',
        '可是每一页，都是湿过又晾干的。',
        pick(
          me(2, '那天下雨？', '那天下雨？', '天气预报那一栏，被人剪掉了。'),
          me(3, '写得真好', '五个字，写得真好。', '太好了。好得像练过一晚上。'),
        ),
        { say: '我正要抄，起风了……', does: begins(1211) },
        { say: '头版上滑梯了！', does: blown('posPark') },
        { say: '第二版看船去了！', does: blown('posHeBian1') },
        { say: '第三版在路口等红灯！快！', does: blown('posTask1') },
      ],
    },
    {
      id: 121300,
      during: 1213,
      lines: [
        '一张都没卖？全城一家一张？',
        '那不叫发行。那叫盖被子。',
        pick(
          me(3, '给谁盖的？', '给谁盖的？', '不知道。盖得真严，连脚都没露。'),
          me(3, '你要写吗？', '你要写出来吗？', '写。写完先放着。被子不能从头上掀。'),
        ),
        numbered(10, '报纸我来贴。煤球去叼。'),
        numbered(11, fetched('头版到了，有牙印。')),
        numbered(12, fetched('第二版到了，没牙印。它在学。')),
        numbered(13, fetched('第三版到了。它睡在上面，我等它翻身。')),
        '旧报纸贴进布告栏了，贴得很正。',
        { ...slowly('今天路过一看，玻璃有人擦过。'), waits: [NIGHT_AFTER, '再过一夜'] },
        '不是我。我只擦镜头。',
        '标题想好了：《有人擦玻璃》。',
      ],
    },
    {
      id: 122100,
      since: 1211,
      when: 'day>=29&&NPCSTAGE(2)>=3&&mainTaskProgress>26',
      lines: [
        '我写完了。整版，真名，三十八年。',
        '明天见报。',
        pick(
          me(1, '再等等', '再等等。让他们自己说。', '他们三十八年都没说！'),
          me(1, '先别登', '先别登。大家瞒了这么久，挺辛苦。', '我写得也挺辛苦！'),
        ),
        '你拦的不是稿子，是我。',
        { say: '明天头版改登天气。阴。', does: begins(1221) },
      ],
    },
  ],
  顾青禾: [
    {
      id: 131100,
      when: 'day>=10&&NPCSTAGE(3)>=2',
      lines: [
        '我有一只盆，空了两年。',
        '从前开店的时候，它住橱窗。',
        pick(
          me(3, '它还好吗', '它还好吗？', '还好。就是一有人路过，它就坐直。'),
          me(2, '种点什么？', '种点什么吧？', '它挑。太漂亮的不要，说坐不久。'),
        ),
        { say: '你带包花种来吧。挑一包不着急的。', does: begins(1311) },
      ],
    },
    {
      id: 131300,
      during: 1313,
      lines: [
        slowly('（照片：花店的招牌。角落里有半个“面”字，在冒热气。）'),
        '对街那家面馆，“面”字是歪的。',
        pick(
          me(3, '那是我写的', '那是我写的。', '我知道。你一走近，我就闻到葱了。'),
          me(3, '它在躲热气', '它在躲热气。', '我想的也是这句！……原来是你教它的。'),
        ),
        '我天天闻着，一直没进去。',
        '想等赚了钱，再去吃一碗。',
        { say: '后来我先关的门。就隔一条街。', does: keeps('顾青禾', 5) },
        '葱，你现在还是放早了。',
      ],
    },
    {
      id: 132100,
      since: 1311,
      when: 'day>=46&&NPCSTAGE(3)>=3&&BASESTATE(1216)>=3',
      lines: [
        '听说房东给你便宜两成。',
        '早班车六点二十，靠窗的位子好。',
        pick(
          me(1, '你在赶我？', '你在赶我走？', '我在练习。'),
          me(2, '你说得好快', '你今天打字好快。', '慢了就发不出去了。'),
        ),
        '机会跟花期一样，过了只剩叶子。',
        { say: '我没事。我就是……水浇多了。', does: begins(1321) },
      ],
    },
  ],
  江小渔: [
    {
      id: 191200,
      when: 'PLOTMAINSTATE(1912)==2',
      lines: [
        '你在钓左脚？！',
        '它不在水里！它在我家吃早饭！',
        pick(
          me(3, '怎么上来的', '它怎么上来的？', '咬钩！天天咬！放回去又来！'),
          me(2, '有人在等它', '有人在等它。', '我就说！它睡觉，脚尖都朝着酒馆！'),
        ),
        '我爸敲了一下船板，是“吃饭”！吃完就让它走！',
        slowly('（照片：钓台的桩子上，一只鞋坐得笔直。鞋带系成了蝴蝶结。）'),
        '快来接！别拎鞋带！它怕痒！',
      ],
    },
    {
      id: 141100,
      when: 'day>=9&&NPCSTAGE(4)>=2&&PLOTMAINSTATE(202)==4',
      lines: [
        '我想了一晚上！左脚的鞋都到了！',
        '右脚呢！肯定在后面！',
        pick(
          me(3, '它得单腿跳', '它得单腿跳过来。', '那更慢了！我给它留灯！'),
          me(2, '去接它', '要不要去接它？', '它不认识我！……它认识左脚！'),
        ),
        { say: '我去老地方等！你替我钓三竿！别说我不在！', does: begins(1411) },
      ],
    },
    {
      id: 141200,
      during: 1412,
      lines: [
        '等到了！！',
        '是一只手套！',
        '右手的！',
        pick(
          me(3, '右边是对的', '至少右边是对的。', '就是！对了一半！'),
          me(3, '跟它握个手', '跟它握个手。', '握了！手心好凉！鱼排队来握！'),
        ),
        { say: '它游了好久！五个指头都游皱了！', does: keeps('江小渔', 5) },
        '它还没逛过岸上！你来，我们三只手一起走！',
      ],
    },
    {
      id: 142100,
      during: 1421,
      lines: ['船和我出门了！', '别找！', '在第二座桥下面！'],
    },
  ],
};
