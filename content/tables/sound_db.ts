/*
 * Lists the game's sounds under one series of numbers, which music and effects share. Two small
 * helpers build the rows, so that an entry needs only its number, its name and the bare file name;
 * the helper chosen decides both folder and type.
 */
import type { SoundRow } from '../schema';
import { table } from '../schema/table';

/**
 * The file name is given without folder or extension: 'hub' becomes 'sound/music/hub'.
 */
const music = (id: number, name: string, file: string): SoundRow => ({
  id,
  name,
  fileName: `sound/music/${file}`,
  type: 1,
});
/**
 * Differs from music in folder and type, so picking the wrong helper changes the path as well.
 */
const effect = (id: number, name: string, file: string): SoundRow => ({
  id,
  name,
  fileName: `sound/effect/${file}`,
  type: 2,
});

/**
 * Music and effects are mixed here, so a new number must be free in both. The eight notes are
 * generated near the end: note 1 gets id 351 and file 'note1', note 8 gets 358 and 'note8'.
 */
export default table('sound_db', [
  effect(101, '点击', 'click'),
  effect(102, '金币', 'coin'),
  effect(103, '一把金币', 'coins'),
  effect(104, '确定', 'ok'),
  effect(105, '不行', 'wrong'),
  effect(106, '提示', 'tip'),
  effect(107, '得到物品', 'gotItem'),
  effect(108, '升级', 'levelUp'),
  effect(109, '完成任务', 'task'),
  effect(110, '心动', 'heart'),
  effect(111, '失败', 'lose'),
  effect(112, '新消息', 'message'),
  effect(113, '来电', 'ring'),
  effect(114, '打开', 'open'),
  effect(115, '关上', 'close'),
  music(121, '清晨', 'morning'),
  music(122, '晚风', 'night'),

  effect(131, '捡起', 'take'),
  effect(132, '吃东西', 'eat'),
  effect(133, '开门', 'door'),
  effect(134, '门铃', 'doorBell'),
  effect(135, '脚步', 'step'),
  effect(136, '树叶', 'leaves'),
  effect(137, '喇叭', 'horn'),
  effect(138, '车铃', 'bicycle'),
  effect(139, '小猫', 'cat'),
  effect(140, '开箱', 'box'),
  effect(141, '快门', 'camera'),
  effect(142, '说话', 'words'),

  music(201, '河畔小日子', 'hub'),
  music(202, '晴天街', 'city'),
  music(203, '小屋', 'room'),
  music(205, '老树酒馆', 'pub'),
  music(206, '慢慢流', 'river'),

  effect(225, '吃子', 'chessTake'),
  effect(226, '落子', 'chessMove'),
  effect(231, '刮奖', 'scratch'),
  effect(232, '摇球', 'balls'),
  effect(233, '落槌', 'hammer'),
  effect(234, '切石', 'saw'),
  effect(235, '扫描', 'scanner'),
  effect(236, '警报', 'alarm'),
  effect(237, '命中', 'hit'),
  effect(238, '出价', 'bid'),
  effect(239, '传送带', 'belt'),
  effect(240, '掌声', 'applause'),

  effect(335, '收竿', 'reel'),
  effect(336, '水花', 'splash'),
  effect(337, '咬钩', 'bite'),
  effect(338, '空竿', 'emptyRod'),
  effect(339, '抛竿', 'cast'),
  effect(340, '拉一把', 'pull'),

  ...[1, 2, 3, 4, 5, 6, 7, 8].map((note) => effect(350 + note, `音符${note}`, `note${note}`)),
  effect(360, '跑调', 'wrongNote'),
]);
