/*
 * Plays small made-up stories in a test world and checks what the story dialog shows, when it
 * accepts taps and how it ends. The stories and options come from the tables below, put in place
 * afresh for each test. Time moves only through stage.run, so the waits in the tests are measured
 * against typing speed and the delays of the dialog. Most tests start a story through GameProxy,
 * tap by visible text, then look at the texts or at whether the dialog is still open.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { GameProxy } from '../../../game/GameProxy';
import { openTestWorld } from '../../../test/openTestWorld';
import { vStoryDialog } from './vStoryDialog';

/**
 * A row without answers; the fields in more come last and replace these defaults.
 */
const node = (id: number, more: object) => ({
  id,
  talker: '梅老师',
  conversation: `第${id}句`,
  textOptions: [],
  textOptionTitles: [],
  optionEffects: [],
  optionJumpId: [],
  optionSoundIds: [],
  ...more,
});

/**
 * Turns one tuple per answer into the parallel columns of the table: ['唱歌', 0, 11] gives the title
 * 唱歌, the spoken text 唱歌吧, no effect and a jump to node 11.
 */
const answers = (...list: [title: string, effect: number, jump: number][]) => ({
  textOptions: list.map(([title]) => `${title}吧`),
  textOptionTitles: list.map(([title]) => title),
  optionEffects: list.map(([, effect]) => effect),
  optionJumpId: list.map(([, , jump]) => jump),
  optionSoundIds: list.map(() => 0),
});

/**
 * Option 1 begins story 20, and option 2 has a condition that can't hold, so its answer is left
 * out. Options 3 and 4 serve the two answers that a tapping finger must not give quickly.
 */
const tables = {
  fix_NPC_option_db: {
    1: { id: 1, type: 97, param: [[20]], Condition: '' },
    2: { id: 2, type: 97, param: [[20]], Condition: '1==2' },
    3: { id: 3, type: 18, param: [[1, -1]], Condition: '', needCoin: 60 },
    4: { id: 4, type: 18, param: [[1, 1]], Condition: '' },
  },
  story_db: {
    10: node(10, answers(['唱歌', 0, 11], ['听故事', 1, 12], ['没门', 2, 0])),
    11: node(11, {}),
    12: node(12, {}),
    13: node(13, { overDelay: 5 }),
    20: node(20, {}),
    30: node(30, answers(['好', 0, 0])),
    31: node(31, answers(['好', 0, 0], ['不好', 0, 0])),
    32: node(32, answers(['买一卷', 3, 0], ['不买', 0, 0])),
    33: node(33, answers(['给您', 4, 0])),
  },
};

/**
 * With said, the player speaks a line before the story ends; without it the story ends at once.
 */
const extra = (content: string, said?: string) => ({
  content,
  said,
  bTask: !!said,
  bAd: false,
  bDelivery: false,
  callback: vi.fn(),
});

let stage: TestStage;
beforeAll(() => loadTemplates('dialog/vStoryDialog'));
beforeEach(() => {
  ({ stage } = openTestWorld({}, tables));
  registerView('vStoryDialog', vStoryDialog);
});
afterEach(() => mgrDirector.removeCurScene());

const open = () => 'vStoryDialog' in DialogBase.CUR_VIEWS;

it('types what is said, shows it at once for a tap, and leads on by the chosen answer', () => {
  const ended = vi.fn();
  const dialog = GameProxy.playStory(10, '', [], ended);
  // Long enough for only part of 第10句 to be typed.
  stage.run(0.3);
  expect(stage.texts()).toContain('梅老师：第1');
  stage.tapText('梅老师：第1');
  // an answer whose condition fails is not offered
  expect(stage.texts().slice(0, 2)).toEqual(['唱歌', '听故事']);
  expect(stage.findText('没门')).toBeNull();
  stage.run(0.4);
  stage.tapText('唱歌');
  stage.run(2);
  expect(stage.texts()).toEqual(expect.arrayContaining(['梅老师：第10句', '我：唱歌吧', '梅老师：第11句']));
  stage.run(2);
  // The callback gets the answer chosen, the dialog and the last node played.
  expect([open(), ended.mock.calls]).toEqual([false, [[1, dialog, 11]]]);
});

it('a story that an answer begins comes first, then the other one goes on and both end once', () => {
  const ended = vi.fn();
  GameProxy.playStory(10, '', [], ended);
  stage.run(1);
  stage.tapText('听故事');
  stage.run(1.2);
  const texts = () => stage.texts().filter((text) => text.startsWith('梅老师：'));
  // Node 12 is missing here: the jump to it waits until story 20 has ended.
  expect(texts()).toEqual(['梅老师：第10句', '梅老师：第20句']);
  stage.run(2.4);
  expect([texts().at(-1), ended.mock.calls.length]).toEqual(['梅老师：第12句', 0]);
  stage.run(2);
  // Answer 2 and node 12 belong to the outer story; the one in between leaves no trace in them.
  expect([open(), ended.mock.calls.map(([option, , last]) => [option, last])]).toEqual([false, [[2, 12]]]);
});

// Story, answer and the seconds that it must resist steady tapping. A lone answer goes at once, a
// choice takes 1 s, and the costly ones take 10 s.
it.each([
  [30, '好', 0],
  [31, '好', 1],
  [32, '买一卷', 10],
  [32, '不买', 1],
  [33, '给您', 10],
])('story %i: a finger that goes on tapping gives the answer "%s" after %i s', (storyId, answer, seconds) => {
  GameProxy.playStory(storyId);
  stage.run(1);
  // The first showing only serves to find where the answer will stand; the story is then started
  // over.
  const { x, y } = stage.centreOf(stage.findText(answer)!);
  DialogBase.destroyAll();
  GameProxy.playStory(storyId);
  stage.run(0.1);
  // the words are shown at once for a tap
  stage.tap(x, y);
  let waited = 0;
  // Taps every 0.25 s until the answer is gone, adding up the time it held out.
  for (stage.tap(x, y); stage.findText(answer); stage.tap(x, y)) {
    stage.run(0.25);
    waited += 0.25;
  }
  expect(waited).toBeGreaterThanOrEqual(seconds);
  // One tapping interval of leeway, but none for 0, where the expression stays 0 and the first tap
  // must do.
  expect(waited).toBeLessThanOrEqual(seconds && seconds + 0.25);
});

it.each([0.05, 0.2, 0.35])('a tap that was meant for the words gives no answer that came up %s s before', (seconds) => {
  GameProxy.playStory(31);
  // Steps frame by frame, so the delay that follows counts from the moment the answer appears.
  while (!stage.findText('好')) stage.run(1 / 60);
  stage.run(seconds);
  stage.tapText('好');
  expect(stage.findText('好')).not.toBeNull();
  stage.run(0.9);
  stage.tapText('好');
  expect(stage.findText('好')).toBeNull();
});

it('shows the offers of the caller at the end, and stays open for the story that one of them tells', () => {
  const options = [extra('买菜'), extra('帮忙', '帮忙')];
  // Offer 2 begins another story from inside the callback, which must keep the ending one from
  // closing the dialog.
  GameProxy.playStory(11, '', options, (number, dialog) => {
    if (number === 2) dialog?.showNewStory(20, '', [], undefined, false, '');
  });
  stage.run(1);
  stage.tapText('帮忙');
  stage.run(1);
  expect(stage.texts()).toEqual(expect.arrayContaining(['我：帮忙', '梅老师：第20句']));
  expect(open()).toBe(true);
  stage.run(2);
  expect(open()).toBe(false);
});

it('keeps the last words as long as the table says, or until a tap that comes after them', () => {
  GameProxy.playStory(13);
  stage.run(0.7);
  const tap = () => stage.tapText('梅老师：第13句');
  // this one was still meant for the typing
  tap();
  stage.run(0.2);
  expect(open()).toBe(true);
  // Together with the 0.2 s before, this puts the next tap beyond the reaction time of 0.5 s.
  stage.run(0.5);
  tap();
  stage.run(0.5);
  expect(open()).toBe(false);
  GameProxy.playStory(13);
  // The 5 s of overDelay start only once the line has been typed, so the dialog is still open
  // after 5.3 s and gone after 6.3 s.
  stage.run(5.3);
  expect(open()).toBe(true);
  stage.run(1);
  expect(open()).toBe(false);
});

it('closes when the story does not exist', () => {
  GameProxy.playStory(99);
  stage.run(2);
  // A missing node is reported exactly once, and the dialog closes by itself a second later.
  expect([open(), stage.host.errors()]).toEqual([false, ['startStoryId: 99 没有对应的剧情配置!']]);
});
