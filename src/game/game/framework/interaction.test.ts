/*
 * Checks what the player is shown and offered when the figure meets an actor: titles, the story
 * with its options, plot tasks and the question mark. Each test opens a world over the small
 * tables below and makes one actor in it. Titles and marks are compared as the lines collected in
 * `shown`, in order of the calls. Managers that decide about adverts, passes and tasks are spied
 * on, so each case sets just the answers it needs.
 */
import { expect, it, vi } from 'vitest';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { mgrAd } from '../../manager/host/mgrAd';
import { mgrSdk } from '../../manager/host/mgrSdk';
import { mgrFollow } from '../../manager/mgrFollow';
import { mgrGame } from '../../manager/mgrGame';
import { mgrTask } from '../../manager/mgrTask';
import { mgrPlot } from '../../manager/plot/mgrPlot';
import { openTestWorld } from '../../test/openTestWorld';
import { GameProxy } from '../GameProxy';
import { Actor } from './Actor';
import type { ExtraOption } from './interaction';

const feedback = (npcTag: string, more = {}) => ({
  npcTag,
  npcName: '超市',
  interactiveDisX: 100,
  interactiveDisY: 60,
  titleOffsetX: 1,
  titleOffsetY: 2,
  statisPoint: 9,
  ...more,
});

/**
 * Greeting 3 and option 4 carry a condition that does not hold, and option 99 of greeting 2 has no
 * entry, so all three have to drop out.
 */
const tables = {
  fix_NPC_feedback_db: { shop: feedback('shop'), door: feedback('door', { loadingPosId: 4 }) },
  fix_NPC_option_condition_db: {
    1: { id: 1, npcTag: 'shop', Condition: '', bMinimumGuarantee: true, storyId: 1, option: [1] },
    2: { id: 2, npcTag: 'shop', Condition: '', bMinimumGuarantee: true, storyId: 2, option: [1, 2, 3, 4, 99] },
    3: { id: 3, npcTag: 'shop', Condition: '1==2', storyId: 3, option: [] },
  },
  fix_NPC_option_db: {
    1: { id: 1, name: '看看', type: 1, Condition: '' },
    2: { id: 2, name: '租车', type: 9, Condition: '', needCoin: 5 },
    3: { id: 3, name: '看广告', type: 2, Condition: '', adEventId: 'video' },
    4: { id: 4, name: '没有', type: 2, Condition: '1==2' },
  },
  plot_main_task_db: {
    50: { id: 50, title: '帮忙', finishTaskPathPoint: 'far', fishTaskRange: 10, baseTaskId: 7 },
    51: {
      id: 51,
      title: '鼓手',
      executeTitle: '找鼓手',
      executeTaskStoryId: 8,
      executeTaskStoryEndId: 88,
      baseTaskId: 7,
    },
    52: { id: 52, title: '到岸了', baseTaskId: 7 },
  },
};

function meet(name = 'shop') {
  // `far` lies at x = 900, which puts a step bound to it with range 10 out of reach of a figure
  // near the origin.
  const world = openTestWorld({ pathPointDatas: { far: { x: 900, y: 0 } } }, tables);
  return { ...world, actor: Actor.make(name, 0, world.node) };
}

const optionsOf = (actor: Actor, ids: number[]) => {
  const list: ExtraOption[] = [];
  // `getOptions` appends to the list it is handed, so every call starts with an empty one.
  actor.getOptions(ids, list);
  return list;
};

it('shows its title only to a figure that is near, and to none when it is not seen itself', () => {
  const { actor, role, shown } = meet();
  role.x = 99;
  expect(actor.showGenerallInteractiveTitle()).toBe(true);
  // The distance has to be smaller than `interactiveDisX`: 99 < 100 shows the title, 100 does not.
  role.x = 100;
  expect(actor.showGenerallInteractiveTitle()).toBe(false);
  role.x = 0;
  actor.opacity = 0;
  actor.showGenerallInteractiveTitle();
  expect(shown).toEqual(['showNpcTitle shop, talk, 超市, 1, 2', 'hideNpcTitle shop', 'hideNpcTitle shop']);
});

it('a way out says so and opens the transfer', () => {
  const { actor, shown } = meet('door');
  const open = vi.spyOn(mgrDirector, 'openDialog').mockReturnValue(undefined as never);
  actor.showGenerallInteractiveTitle();
  actor.startInteractive();
  // `loadingPosId` replaces the name 超市 with 离开, and a tap then opens the transfer and returns
  // before any story is played.
  expect(shown).toEqual(['showNpcTitle door, talk, 离开, 1, 2']);
  expect(open).toHaveBeenCalledWith('vCurrencyLoadingDialog', { loadingId: 4 });
});

it('a tap plays the story of the last fallback with its options, and the chosen one takes effect', () => {
  const { actor } = meet();
  vi.spyOn(mgrAd, 'preCheckCanTriggerAdEvent').mockReturnValue(true);
  const report = vi.spyOn(mgrSdk, 'statisCommonEvent').mockReturnValue();
  const play = vi.spyOn(GameProxy, 'playStory').mockReturnValue(null);
  const use = vi.spyOn(GameProxy, 'tryUseOption').mockReturnValue();
  actor.startInteractive();
  const [storyId, , options, choose] = play.mock.calls[0];
  expect([storyId, options?.map(({ content, bAd }) => [content, bAd])]).toEqual([
    2,
    [
      ['看看', false],
      ['租车[5块]', false],
      ['看广告', true],
      // whoever wants nothing can go
      ['下次再说', false],
    ],
  ]);
  // Choices count from 1: 2 is option 2, 4 is the farewell, which does nothing, and 7 is past the
  // end and is ignored. So one effect is used in all.
  choose?.(2);
  choose?.(4);
  choose?.(7);
  expect(use.mock.calls.map(([{ id }, tag]) => [id, tag])).toEqual([[2, 'shop']]);
  expect(report).toHaveBeenCalledWith(9);
});

it('offers an advert only when it may run, and a bicycle for nothing to those with a pass', () => {
  const { actor } = meet();
  const report = vi.spyOn(mgrSdk, 'statisVideoPointEvent').mockReturnValue();
  vi.spyOn(mgrAd, 'preCheckCanTriggerAdEvent').mockReturnValue(false);
  vi.spyOn(mgrGame, 'isBycycleVip').mockReturnValue(true);
  // Option 2 costs 5, but its type 9 is covered by the pass, hence 免费 in place of 5块. Option 3 is
  // dropped before its showing is counted.
  expect(optionsOf(actor, [2, 3]).map(({ content }) => content)).toEqual(['租车[免费]']);
  expect(report).not.toHaveBeenCalled();
});

it('puts the offers of tasks first; a task counts only when its story ends where it should', () => {
  const { actor } = meet();
  vi.spyOn(mgrPlot, 'getNeedNpcExecuteTasks').mockReturnValue([50, 51]);
  const finish = vi.spyOn(mgrTask, 'finishBaseTask').mockReturnValue();
  const play = vi.spyOn(GameProxy, 'playStory').mockReturnValue(null);
  // Step 50 waits at `far` and is left out, so the first offer is step 51 under its
  // `executeTitle`.
  const [offer, option] = optionsOf(actor, [1]);
  expect([offer.content, offer.bTask, option.content]).toEqual(['找鼓手', true, '看看']);
  // chosen without a dialog: the story still has to be told
  offer.callback(null);
  const [storyId, , , ended] = play.mock.calls[0];
  // Step 51 names 88 as its closing node: ending at 87 finishes nothing, ending at 88 finishes
  // base task 7.
  ended?.(1, null, 87);
  expect([storyId, finish.mock.calls.length]).toEqual([8, 0]);
  ended?.(1, null, 88);
  expect(finish).toHaveBeenCalledWith(7);
  const chained = vi.fn();
  // With a dialog at hand the story goes on inside it instead of opening through `playStory`.
  offer.callback({ showNewStory: chained } as never);
  expect(chained).toHaveBeenCalledOnce();
  vi.spyOn(mgrFollow, 'isInFollow').mockReturnValue(true);
  // While following, task offers are skipped and just the fixed option is left.
  expect([optionsOf(actor, [1]).length, actor.isHaveTask()]).toEqual([1, false]);
});

it('lets the main story go on before anything else, and alone where nothing else is offered', () => {
  const { actor } = meet();
  vi.spyOn(mgrPlot, 'getNeedNpcFinishedTasks').mockReturnValue([51]);
  vi.spyOn(mgrPlot, 'getNeedNpcExecuteTasks').mockReturnValue([52]);
  const main = vi.spyOn(mgrPlot, 'isMainLine').mockImplementation((id) => id === 52);
  const titles = (ids: number[]) => optionsOf(actor, ids).map(({ content }) => content);
  // Step 52 is main story and precedes 51, though finished steps are gathered before those to
  // execute. With no option ids the other offers are dropped as well.
  expect([titles([1]), titles([])]).toEqual([['到岸了', '鼓手', '看看'], ['到岸了']]);
  main.mockReturnValue(false);
  // Without a main story nothing is held back, and the order of gathering shows: finished 51, then
  // 52.
  expect(titles([])).toEqual(['鼓手', '到岸了']);
});

it('carries a question mark while a plot step waits for it', () => {
  const { actor, shown } = meet();
  // One entry with code '1' anywhere in the nested lists is enough, here the second one. The actor
  // has no dialogue offsets, so the mark sits at 0 - 30 and 0 - 35.
  mgrPlot.npcParams = { shop: [[['2'], ['1', 'x']]] };
  actor.update(0.1);
  mgrPlot.npcParams = {};
  actor.update(0.1);
  expect(shown).toEqual(['showProblem shop, , -30, -35', 'hideNpcProblem shop']);
});
