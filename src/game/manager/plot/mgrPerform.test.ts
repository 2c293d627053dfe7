/*
 * Plays small scripts in a started test game and checks what the performers were told, when each
 * stage came and what was reported. stage turns nested lists into the two tables, enter registers
 * a performer that takes notes, and run feeds updatePerforming equal frames, so scene time passes
 * only there. Tables come first, then performers, then playScript, which only prepares the stages:
 * the first frame after it begins the first one.
 */
import { expect, it, vi } from 'vitest';
import type { FakeHost } from '../../../engine/test/FakeHost';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { Database } from '../../game/_BT/Database';
import type { Actor, ExecutingBehavior } from '../../game/framework/Actor';
import { startTestGame } from '../../test/startTestGame';
import { mgrPerform } from './mgrPerform';

type Command = [who: string, name: string, content: string[], duration?: number];

/** starts the game with these scripts, each a list of stages */
function stage(scripts: Command[][][]): FakeHost {
  const perform_behavior_db: Record<number, object> = {};
  const perform_script_db: Record<number, object> = {};
  let id = 0;
  scripts.forEach((stages, i) => {
    const behaviors = stages.map((commands) =>
      commands.map(([npcTag, cmdName, cmdContent, duration = 0]) => {
        // Ids count on from 1 through all scripts in reading order, so an expected error can name
        // a command by its place. effId 0 keeps beginStage from sending the mask message.
        perform_behavior_db[++id] = { id, npcTag, cmdName, cmdContent, duration, effId: 0 };
        return id;
      }),
    );
    perform_script_db[i + 1] = { id: i + 1, behaviors };
  });
  return startTestGame({ item_template_db: {}, perform_behavior_db, perform_script_db });
}

/** somebody who notes what they are told, and says themselves when they have arrived */
function enter(name: string) {
  const heard: string[] = [];
  const performer = {
    name,
    opacity: 0,
    database: new Database(),
    executingBehavior: null as ExecutingBehavior | null,
    isVailed: () => true,
    playBubble: (text: string, _kind: string, seconds: number) => heard.push(`${text} ${seconds}`),
    playAnim: (animation: string, _dt: number, loop: boolean) => heard.push(`${animation} ${loop}`),
  };
  mgrPerform.registerPerform(performer as unknown as Actor);
  const arrive = () => {
    // The stage holds this same object, so the flag set here is the one that isDone reads.
    if (performer.executingBehavior) performer.executingBehavior.executed = true;
  };
  return { performer, heard, arrive };
}

/** frames of a tenth of a second */
const run = (seconds: number) => {
  for (let i = 0; i < Math.round(seconds * 10); i++) mgrPerform.updatePerforming(0.1);
};

it('plays stage after stage: the slowest of a stage sets the pace, then its pause', () => {
  stage([
    [
      [
        ['role', '移动位置', ['a', 'walk', 'idle', '80'], 1],
        ['NPCA', '播放气泡', ['早', '2.5']],
      ],
      [['role', '播放动作', ['sleep', 'FALSE']]],
      [['role', '播放动作', ['idle']]],
    ],
  ]);
  const role = enter('role');
  const a = enter('NPCA');
  const ended = vi.fn();
  mgrPerform.playScript(1, ended);
  expect([mgrPerform.isPerforming('NPCA'), mgrPerform.isPerforming('NPCB'), role.performer.opacity]).toEqual([
    true,
    false,
    255,
  ]);
  // The bubble counts as done at once, but the walk does not, and passTime stays at 0 until it is.
  run(3);
  expect([a.heard, role.heard, role.performer.database.getData('targetPoint')]).toEqual([['早 2'], [], 'a']);
  role.arrive();
  run(0.8);
  expect(role.heard).toEqual([]);
  // The pause is 1, and ten frames of 0.1 add up to 0.9999999999999999. So stage two begins with
  // the eleventh frame, the third of these four, and stage three with the fourth.
  run(0.4);
  expect([role.heard, ended.mock.calls.length]).toEqual([['sleep false', 'idle true'], 0]);
  run(0.1);
  expect([ended.mock.calls.length, mgrPerform.isPerforming(), mgrPerform.isScriptPlayed(1)]).toEqual([1, false, true]);
});

it('refuses a second script meanwhile, but its end may begin the next one', () => {
  stage([[[['role', '播放气泡', ['一'], 1]]], [[['role', '播放气泡', ['二'], 1]]]]);
  const { heard } = enter('role');
  const second = vi.fn();
  const tip = vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  // finishScript clears bPerforming before it calls back, so script 2 is accepted there, while the
  // direct call below is refused with a tip.
  mgrPerform.playScript(1, () => mgrPerform.playScript(2, second));
  mgrPerform.playScript(2);
  run(0.2);
  expect([heard, tip.mock.calls]).toEqual([['一 1.5'], [['正在表演剧本1!']]]);
  run(3);
  expect([heard, second.mock.calls.length]).toEqual([['一 1.5', '二 1.5'], 1]);
});

it('comes to its end whoever is missing, stuck, or told two things at once', () => {
  const host = stage([
    [
      [['NPCNobody', '移动位置', ['a']]],
      [['role', '移动位置', ['a']]],
      [
        ['NPCA', '移动位置', ['a']],
        ['NPCA', '播放气泡', ['慢着']],
      ],
      [['NPCA', '播放表情', ['2']]],
    ],
  ]);
  enter('role');
  enter('NPCA');
  const ended = vi.fn();
  mgrPerform.playScript(1, ended);
  // Enough for the 40 seconds that command 2 is waited for. Command 3 costs no such wait, because
  // command 4 marks it as executed on replacing it.
  run(60);
  mgrPerform.playScript(9, ended);
  expect(ended).toHaveBeenCalledTimes(2);
  expect(host.errors()).toEqual([
    '没有表演者NPCNobody,命令id:1',
    'role的命令没有执行完,命令id:2',
    'NPCA的命令还在执行中,却收到了新的命令!命令id:4',
    '错误',
    '不存在剧本id9',
  ]);
});
