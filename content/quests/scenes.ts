/*
 * Turns cut-scenes written as nested lists into two flat tables. Small helpers build one command
 * each, and `scenes` arranges these by scene and stage. At the end a single pass gives each
 * command an id, puts it into `behaviors` and leaves only the id in the stage of its script, so
 * the two exports belong together and must come from the same pass. Because the ids come from a
 * running count, the order of the scenes and of the commands in them decides the numbers.
 */
import type { PathPointId, PerformBehaviorRow, PerformScriptRow } from '../schema';
import { speakingTime } from '../talks/reading';

/** Cut-scenes: stages one after the other; what stands in one stage happens together. */

type Command = Omit<PerformBehaviorRow, 'id'>;

/**
 * `cmdContent` is a list of strings whose places have a meaning that depends on `cmdName`, so the
 * helpers below fix the order and turn numbers into text.
 */
const command = (npcTag: string, cmdName: Command['cmdName'], cmdContent: string[], duration = 0): Command => ({
  npcTag,
  duration,
  cmdName,
  cmdContent,
  effId: 0,
});
/** it grows dark while this happens */
const fainting = (one: Command): Command => ({ ...one, effId: 1 });
const place = (who: string, point: PathPointId) => command(who, '设置位置', [point]);
/**
 * The duration stays 0, so the row gives the speed but not how long the walk takes.
 */
const walk = (who: string, point: PathPointId, speed = 90) =>
  command(who, '移动位置', [point, 'walk', 'idle', String(speed)]);
const speak = (who: string, text: string) => {
  // Rounded up, so that the bubble never stays for less than the speaking time: 2.4 seconds become
  // 3, and the row lasts 3.3.
  const seconds = Math.ceil(speakingTime(text));
  // The time stands here twice, as text for the bubble and as the duration of the row. The
  // duration is 0.3 longer than the bubble, and both must come from the same `seconds`.
  return command(who, '播放气泡', [text, String(seconds)], seconds + 0.3);
};
/**
 * A looped animation leaves the second argument out; only a single run says 'FALSE'. Where many
 * play in one stage, one row carries the time and the others get 0: when the ferry sails it has 11
 * seconds, and the fifteen people with it have none.
 */
const play = (who: string, animation: string, seconds: number, loop = true) =>
  command(who, '播放动作', loop ? [animation] : [animation, 'FALSE'], seconds);

/** aboard the last ferry; 老七 is at the helm */
const PASSENGERS = [
  'role',
  'NPCWuChuMan',
  'NPCQiShiYu',
  'NPCYeShuangEr',
  'NPCJiangNan',
  'NPCZhaoDeYi',
  'NPCJiaYiFang',
  'NPCJiangJiang',
  'NPCHunHun',
];
/**
 * The same six whom scene 11 places at `sceneFarewell1` to `sceneFarewell6`. None of them is among
 * `PASSENGERS`, so joining both lists gives nobody two animations at once; whoever is added here
 * also needs a place there.
 */
const WAVING = ['NPCTingGongZi', 'NPCGuiFuRen', 'NPCDoctorQi', 'NPCMrSan', 'NPCYanShuai', 'NPCYinHangRen'];

/**
 * The key is the id of the script and also the hundreds in the ids of its commands. Whole-number
 * keys are read in ascending order, however they are written down, so a scene put in between moves
 * the count for all that follow.
 */
const scenes: Record<number, Command[][]> = {
  // the first morning: a night on the bus was one night too many
  1: [
    [place('role', 'posTask9')],
    [walk('role', 'role', 80)],
    [speak('role', '坐了一整夜的车……')],
    [speak('role', '这里，就是河畔市吗？')],
    [speak('role', '怎么有点……头晕……')],
    [play('role', 'sleep', 1.2)],
    [walk('NPCYanShuai', 'posHelper', 170)],
    [speak('NPCYanShuai', '喂！醒醒！快来人，给他一个包子！')],
    [fainting(play('role', 'sleep', 2.4))],
  ],
  // a new bulb at the station
  2: [
    [place('role', 'role'), place('NPCYanShuai', 'posHelper')],
    [speak('NPCYanShuai', '前两天这儿还黑着。')],
    [speak('role', '谁换的？')],
    [speak('NPCYanShuai', '不知道。梯子的脚印，是拖鞋。')],
    [speak('NPCYanShuai', '换完还擦了灯罩。路过的人，不擦灯罩。')],
  ],
  // a window of one's own
  3: [
    [place('role', 'BuildingRiverApartment'), place('NPCGuiFuRen', 'NPCGuiFuRen')],
    [speak('NPCGuiFuRen', '楼上没人，很安静。')],
    [speak('role', '（咚。）')],
    [speak('role', '……没人？')],
    [speak('NPCGuiFuRen', '没人的脚，比较重。')],
  ],
  // eight things in one pot
  4: [
    [
      place('role', 'sceneSoup1'),
      place('NPCTingGongZi', 'sceneSoup2'),
      place('NPCHunHun', 'sceneSoup3'),
      place('NPCDoctorQi', 'sceneSoup4'),
      place('NPCJiangJiang', 'sceneSoup5'),
    ],
    [speak('NPCHunHun', '我替影子也领一碗！')],
    [speak('NPCTingGongZi', '排队！第八百零九遍！')],
    [speak('NPCJiangJiang', '葱是我家的！我先闻！')],
    [speak('NPCDoctorQi', '锅底呢？谁见过锅底？')],
    [speak('role', '……我以为您见过。')],
  ],
  // the blue notebook
  5: [
    [
      place('role', 'posjiuguan'),
      place('NPCYanShuai', 'scenePub1'),
      place('NPCDoctorQi', 'scenePub2'),
      place('NPCYeShuangEr', 'scenePub3'),
    ],
    [speak('NPCMaoBuBa', '他当年，也跟我说过一句话。')],
    ['NPCYanShuai', 'NPCDoctorQi', 'NPCYeShuangEr'].map((who) => speak(who, '河畔市缺人手。去吧，慢慢还。')),
    [speak('role', '你们也是？')],
    [speak('NPCMaoBuBa', '第一页是我。')],
    [speak('NPCMaoBuBa', '你那页，我们等好久了。')],
  ],
  // each of the four, when they have grown fond of the player
  6: [
    [place('role', 'NPCWuChuMan1'), place('NPCWuChuMan', 'PerformCiShanHui3')],
    [speak('NPCWuChuMan', '啦——啦——啦————')],
    [speak('NPCWuChuMan', '……')],
    [speak('NPCWuChuMan', '后面那一秒安静，以前我最怕。')],
    [speak('NPCWuChuMan', '现在，它是你的。')],
  ],
  7: [
    [place('role', 'posPark'), place('NPCQiShiYu', 'NPCQiShiYu')],
    [speak('role', '照好了？')],
    [speak('NPCQiShiYu', '照好了。')],
    [speak('role', '那你怎么还举着？')],
    [speak('NPCQiShiYu', '还没看够。')],
  ],
  8: [
    [place('role', 'posQiYiShen1'), place('NPCYeShuangEr', 'posPark')],
    [speak('NPCYeShuangEr', '埋多深？')],
    [speak('role', '到第二个指节。')],
    [speak('NPCYeShuangEr', '你以前说，你不会种花。')],
    [speak('role', '我会种葱。')],
  ],
  9: [
    [place('role', 'poshepan'), place('NPCJiangNan', 'sceneQuay8')],
    [speak('NPCJiangNan', '系好了！你走两步试试！')],
    [walk('role', 'sceneQuay1', 60)],
    [speak('role', '绳子这么短？')],
    [speak('NPCJiangNan', '不短！够到晚饭！')],
  ],
  // everything is tried in its old place; those who use it still need it until the day
  10: [
    [
      place('role', 'sceneQuay4'),
      place('NPCMrSan', 'sceneQuay2'),
      place('NPCJiaYiFang', 'sceneQuay3'),
      place('NPCTingGongZi', 'walkMiddle3'),
      place('NPCGuiFuRen', 'sceneQuay7'),
      place('NPCHunHun', 'sceneQuay6'),
      place('NPCJiangJiang', 'sceneQuay5'),
      place('NPCJiangNan', 'sceneQuay9'),
    ],
    [walk('NPCTingGongZi', 'sceneQuay1', 60)],
    [speak('NPCTingGongZi', '锚认得路了！……门谁扶着？')],
    [speak('NPCGuiFuRen', '我扶着呢。')],
    [speak('NPCGuiFuRen', '……那我怎么在这儿？')],
    [speak('NPCMrSan', '原来它不是石头，是座位。')],
    [speak('NPCHunHun', '左满舵！……哪边是左！')],
    [speak('NPCJiangJiang', '打烊！……开船！喊顺口了！')],
    [speak('NPCJiangNan', '都合适！先搬回去吧！门还等着呢！')],
  ],
  // the last ferry, thirty-eight years late
  11: [
    [fainting(play('role', 'idle', 1.6))],
    [
      place('role', 'ferryLanding'),
      place('NPCTingGongZi', 'sceneFarewell1'),
      place('NPCGuiFuRen', 'sceneFarewell2'),
      place('NPCDoctorQi', 'sceneFarewell3'),
      place('NPCMrSan', 'sceneFarewell4'),
      place('NPCYanShuai', 'sceneFarewell5'),
      place('NPCYinHangRen', 'sceneFarewell6'),
    ],
    [
      play('Ferry', 'board', 2.4),
      ...PASSENGERS.map((who) => play(who, 'idle', 0)),
      ...['NPCGuiFuRen', 'NPCYinHangRen', 'NPCMrSan'].map((who) => play(who, 'wave', 0)),
    ],
    [speak('NPCJiaYiFang', '这票过期没有？')],
    [speak('NPCZhaoDeYi', '船没开，就不算过期。')],
    [speak('NPCYeShuangEr', '“明天”坐第一排。它怕晕。')],
    [speak('NPCQiShiYu', '看这边！……算了，都看那边。')],
    [play('Ferry', 'firstLamp', 2)],
    [speak('NPCWuChuMan', '呜——我是汽笛。')],
    [speak('NPCJiangNan', '开船！')],
    [play('Ferry', 'pull', 1.4)],
    [speak('NPCJiangNan', '……绳子！绳子还没解！')],
    [speak('NPCTingGongZi', '说了九百遍！')],
    [speak('NPCTingGongZi', '先解绳子！')],
    [play('NPCTingGongZi', 'baoan_laji', 0.9, false)],
    [play('Ferry', 'sail', 11), ...[...PASSENGERS, ...WAVING].map((who) => play(who, 'happy', 0))],
    [fainting(play('role', 'happy', 1.7))],
  ],
  // the morning of that day: he only passes by
  12: [
    [fainting(play('role', 'idle', 1.6))],
    [place('role', 'ferryLanding'), place('NPCJiangNan', 'ferryPlank'), place('NPCQiShiYu', 'posJiangNan1')],
    [play('Ferry', 'wait', 3.8), ...['NPCHunHun', 'NPCJiangJiang', 'NPCJiaYiFang'].map((who) => play(who, 'idle', 0))],
    [speak('Ferry', '我只是路过。')],
    [speak('NPCHunHun', '第六次！')],
    [speak('Ferry', '……路短，得多走几趟。')],
    [speak('NPCJiangJiang', '他不上来，谁也不许开船！')],
    [speak('NPCJiangNan', '傍晚你去请！他听你的！')],
    [fainting(play('role', 'idle', 1.7))],
  ],
};

/**
 * Empty until `scripts` below is built, which fills it on the way. It has to be declared first,
 * since that happens as soon as the module loads.
 */
export const behaviors: PerformBehaviorRow[] = [];
export const scripts: PerformScriptRow[] = Object.entries(scenes).map(([id, stages]) => ({
  id: Number(id),
  behaviors: stages.map((stage) =>
    stage.map((one) => {
      // The count runs on through all scenes and doesn't start again at 1. Scene 1 has nine
      // commands, 101 to 109, so scene 2 begins with 210. Both parts only ever grow, which keeps
      // the ids unique even after more than a hundred commands. A command added or removed shifts
      // the ids of all later ones.
      const row = { id: Number(id) * 100 + (behaviors.length + 1), ...one };
      // The id above is taken from the length before this push; pushing first would move each
      // number up by one.
      behaviors.push(row);
      return row.id;
    }),
  ),
}));
