/*
 * Holds, for some residents, the news that opens a talk and the actions that the talk ends in. The
 * condition of a news entry decides when it is open; its answers then lead to an act, whose last
 * argument is a key in the same resident's actions. Most of those actions play a scene by number,
 * while the two bun endings darken instead. The keys are plain strings, so rename both ends
 * together.
 */
import type { ResidentName } from '../cast';
import { NOBODY_AT_302 } from '../quests/secrets';
import { darkens, plays } from './effects';
import { type Action, act, answer, ask, type News, news, say, tell } from './Talk';

/** Who begins a cut-scene, and how. Scenes stand in quests/scenes.ts, by number. */
interface Beginning {
  /**
   * Keyed by the name that an act in this resident's news passes on, such as 'newBulb'.
   */
  actions: Record<string, Action>;
  news: News[];
}

/**
 * Sets no condition of its own: scene(2) is just { does: plays(2) }, so the news must do the
 * gating.
 */
const scene = (id: number): Action => ({ does: plays(id) });

/**
 * Partial, because residents without a cut-scene have no entry, and a lookup may give undefined.
 * Conditions are text, joined with &&: for 赵安, progress 61 at hour 9 opens the first news and hour
 * 10 does not, while progress 2 to 7 opens the second. With no item 1001, ownBun fails its
 * condition and lentBun, which has none, still leads to the end.
 */
export const sceneTalks: Partial<Record<ResidentName, Beginning>> = {
  赵安: {
    actions: {
      newBulb: scene(2),
      // the last words of the story
      ownBun: { does: darkens(10), when: 'GETITEMAMOUNT(1001)>0' },
      lentBun: { does: darkens(10) },
    },
    news: [
      news(
        6,
        'mainTaskProgress>60&&hr<10',
        '我来接个人',
        ask(
          '第一班车，六点四十。……包子带了吗？',
          act('带了', '带了，还热着。', 'ownBun'),
          answer('忘了带', '……忘了带。', ask('拿我的。早饭而已，下次还。', act('先欠着', '先欠着。', 'lentBun'))),
        ),
      ),
      news(
        7,
        'mainTaskProgress>1&&mainTaskProgress<8',
        '怎么了？',
        ask('您站过来一点。……往上看。', act('看什么？', '看什么？', 'newBulb')),
      ),
    ],
  },
  包阿姨: {
    actions: { ownWindow: scene(3) },
    news: [
      news(
        8,
        `GETITEMAMOUNT(2008)>0&&${NOBODY_AT_302}`,
        '上去看看？',
        ask('走。我让你听听，这楼有多安静。', act('听听', '我听听。', 'ownWindow')),
      ),
    ],
  },
  老七: {
    actions: { eightThings: scene(4) },
    news: [
      news(
        5,
        'day==10&&hr>=15',
        '排队吗？',
        ask('都说在排，就是没有队。你站直了，他们就有得排了。', act('我排着', '那我排着。', 'eightThings')),
      ),
    ],
  },
  阿树: {
    actions: { firstPage: scene(5) },
    news: [
      news(
        14,
        `mainTaskProgress>20&&${NOBODY_AT_302}`,
        '又看了眼手机',
        tell('你第三次看手机。他把一本蓝本子放在吧台上。'),
        say('他托我的。说你要是老看手机，就给你看。'),
        ask('第一页是我。借：一双鞋。还：开一家坐得下来的店。', { title: '利息呢？' }),
        say('他不收利息。他收理由，好打电话。'),
        ask('“河畔市缺人手”，他也跟你说了？', act('您也听过？', '……您也听过？', 'firstPage')),
      ),
    ],
  },
  苏晚晴: {
    actions: { lastNote: scene(6) },
    news: [
      news(
        40,
        'NPCSTAGE(1)>=4',
        '今天唱哪首？',
        ask('就一个音，最高的那个。你站那儿，别站门那边。', act('站好了', '我站好了。', 'lastNote')),
      ),
    ],
  },
  许知夏: {
    actions: { lastPicture: scene(7) },
    news: [
      news(
        41,
        'NPCSTAGE(2)>=4',
        '胶卷还有吗？',
        ask('有。有一卷只差最后一张，一直没舍得按。……你别动。', act('我不动', '我不动。', 'lastPicture')),
      ),
    ],
  },
  顾青禾: {
    actions: { oneSeed: scene(8) },
    news: [
      news(
        46,
        'NPCSTAGE(3)>=4',
        '手里是什么？',
        ask('一颗种子。小声点，它还没决定醒不醒。', act('种哪儿？', '种哪儿？', 'oneSeed')),
      ),
    ],
  },
  江小渔: {
    actions: { tightKnot: scene(9), allOnBoard: scene(10) },
    news: [
      news(
        44,
        'day>=48&&PLOTMAINSTATE(1422)==4&&PLOTMAINSTATE(2731)<2',
        '东西都到了？',
        ask('到了！人也到了！都站在我家门口不敢脱鞋！', act('搬上来吧', '搬上来吧。', 'allOnBoard')),
      ),
      news(
        45,
        'NPCSTAGE(4)>=4',
        '这是什么绳子？',
        ask('这叫解不开的结！我爸教的！手给我！', act('给你', '给你。', 'tightKnot')),
      ),
    ],
  },
};
