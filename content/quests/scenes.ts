import type { PathPointId, PerformBehaviorRow, PerformScriptRow } from '../schema';

/** Cut-scenes: stages one after the other; what stands in one stage happens together. */

type Command = Omit<PerformBehaviorRow, 'id'>;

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
const walk = (who: string, point: PathPointId, speed = 90) =>
  command(who, '移动位置', [point, 'walk', 'idle', String(speed)]);
const speak = (who: string, text: string) => {
  const seconds = Math.max(2, Math.ceil(text.length * 0.2));
  return command(who, '播放气泡', [text, String(seconds)], seconds + 0.3);
};
const play = (who: string, animation: string, seconds: number, loop = true) =>
  command(who, '播放动作', loop ? [animation] : [animation, 'FALSE'], seconds);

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
};

export const behaviors: PerformBehaviorRow[] = [];
export const scripts: PerformScriptRow[] = Object.entries(scenes).map(([id, stages]) => ({
  id: Number(id),
  behaviors: stages.map((stage) =>
    stage.map((one) => {
      const row = { id: Number(id) * 100 + (behaviors.length + 1), ...one };
      behaviors.push(row);
      return row.id;
    }),
  ),
}));
