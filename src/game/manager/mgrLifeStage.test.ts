/*
 * Tests the life stages and the advice of mgrLifeStage against small tables handed to
 * startTestGame. An advice row holds the text, the path point, the option id or 0, the condition,
 * and a text for strangers. The tests move the clock or send messages, then compare the texts that
 * getAdvices returns, in their order.
 */
import { expect, test, vi } from 'vitest';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { startTestGame } from '../test/startTestGame';
import { Condition } from './Condition';
import { mgrChance } from './mgrChance';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrLifeStage } from './mgrLifeStage';
import { mgrTask } from './mgrTask';

const task = (id: number, exeMsg: string) => ({ id, exeMsg, param: '', symbol: 'NONE', exeValue: 1, desc: '' });

test('stages count from the first day, are rewarded once, and stay so after a reload', () => {
  startTestGame({
    base_task_db: { 1: task(1, 'MSG_FISHING'), 2: task(2, 'MSG_PLAY_CHORUS') },
    life_stage_db: { 1: { id: 1, baseTaskIds: [1] }, 2: { id: 2, baseTaskIds: [2] } },
  });
  const tip = vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  expect([mgrLifeStage.isHaveRewardCanReceive(), mgrLifeStage.rewardLifeStageReward(1)]).toEqual([false, false]);
  expect(tip).toHaveBeenCalledWith('未达到领取条件!');
  // Stage 2 can be claimed while the player still stands at stage 1, because onLoad opens the
  // tasks of all stages.
  mgrTask.commitData('MSG_PLAY_CHORUS', 1);
  expect([mgrLifeStage.isHaveRewardCanReceive(), mgrLifeStage.checkCanReward(2)]).toEqual([true, true]);
  mgrTask.commitData('MSG_FISHING', 1);
  // The first claim puts id 1 among the rewarded ones, so the second is refused.
  expect([1, 1].map((id) => mgrLifeStage.rewardLifeStageReward(id))).toEqual([true, false]);
  // A claim stores itself; the progress of the tasks is saved here, before the managers load
  // again.
  mgrTask.trySaveRecord();
  mgrGameTimer.initAllManager();
  expect([mgrLifeStage.getLifeStage(), mgrLifeStage.getMaxLifeStage(), mgrLifeStage.checkCanReward(2)]).toEqual([
    2,
    2,
    true,
  ]);
  expect(Condition.tryAnalysisCondition('ISLIFESTAGEREWARDED(1)==1&&ISLIFESTAGEREWARDED(2)==0')).toBe(true);
});

test('advice names the goal first, and keeps a place for what is new', () => {
  const goal = [
    ['work', 'warehouse'],
    ['not now', 'pier', 0, 'day==9'],
    ['the same door', 'warehouse'],
    ['look', 'home'],
    ['sing', 'square'],
  ];
  const news = [
    ['over', 'bank', 0, 'day==9'],
    ['gossip', 'market', 0, 'hr<12'],
  ];
  startTestGame({
    life_target_db: {
      1: { id: 1, condition: 'day==1', title: 'goal', advices: goal },
      2: { id: 2, condition: '', title: 'always', advices: news },
    },
  });
  const advised = () => mgrLifeStage.getAdvices().map(([text]) => text);
  mgrGameTimer.setDayAndTime(1, 0);
  // The goal may fill two places: work and look, since 'not now' waits for day 9 and 'the same
  // door' shares the warehouse. The third goes to gossip.
  expect(advised()).toEqual(['work', 'look', 'gossip']);
  mgrGameTimer.setDayAndTime(1, 13 * 3600);
  // At 13 o'clock no news fits, so a second pass over the goal fills the third place with sing.
  expect(advised()).toEqual(['work', 'look', 'sing']);
  mgrGameTimer.setDayAndTime(9, 0);
  // On day 9 the first row no longer holds, so the last row is both goal and news; its places are
  // still listed once.
  expect(advised()).toEqual(['over', 'gossip']);
});

test('advice names nobody who has not been talked to', () => {
  const advices = [['help Liu', 'NPCLiu', 0, '', 'help the foreman']];
  startTestGame({ life_target_db: { 1: { id: 1, condition: '', title: 'goal', advices } } });
  const advised = () => mgrLifeStage.getAdvices().map(([text]) => text);
  expect(advised()).toEqual(['help the foreman']);
  // Once something has happened at the path point NPCLiu, asKnown leaves the row as it is, name
  // included.
  mgrChance.settle('NPCLiu', () => 'hello');
  expect(advised()).toEqual(['help Liu']);
  mgrGameTimer.initAllManager();
  expect(advised()).toEqual(['help Liu']);
});

test('advice can ask whether it has been followed today, and nobody is sent to what is over when they come', () => {
  const [SELLS, SINGS] = [1, 2];
  const option = (id: number, Condition: string) => ({ id, type: 0, name: String(id), Condition, param: [] });
  startTestGame({
    fix_NPC_option_db: { [SELLS]: option(SELLS, ''), [SINGS]: option(SINGS, 'hr<12') },
    fix_NPC_option_condition_db: {
      1: { id: 1, npcTag: 'shop', Condition: '', option: [SELLS] },
      2: { id: 2, npcTag: 'square', Condition: '', option: [SINGS] },
    },
    life_target_db: {
      1: {
        id: 1,
        condition: '',
        title: 'goal',
        advices: [
          ['sell', 'shop', SELLS, `TODAYEVENT(ADVICE_${SELLS})==0`],
          ['sing', 'square', SINGS],
        ],
      },
    },
  });
  const advised = () => mgrLifeStage.getAdvices().map(([text]) => text);
  mgrGameTimer.setDayAndTime(1, 11 * 3600);
  expect(advised()).toEqual(['sell', 'sing']);
  mgrGameTimer.setDayAndTime(1, 11.8 * 3600);
  // The option is still open at 11.8, but half an hour's way makes it 12.3, which fails hr<12. At
  // 11 the arrival was 11.5.
  expect(advised()).toEqual(['sell']);
  // A row advises this option, so noteFollowed counts ADVICE_1 and the condition of sell fails for
  // the rest of the day.
  MsgHandler.sendMsg('MSG_SELECT_OPTION', SELLS);
  expect(advised()).toEqual([]);
  mgrGameTimer.setDayAndTime(2, 0);
  mgrTask.commitData('MSG_SURVIVAL_DAYS', 2);
  // The count belongs to one day, so sell is back; arrival at 0.5 is early enough for sing.
  expect(advised()).toEqual(['sell', 'sing']);
});
