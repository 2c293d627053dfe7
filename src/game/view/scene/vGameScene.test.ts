/*
 * Drives the whole city scene on a test stage, with simulated frames and touches, a tiny map and
 * hand-made tables. The templates are loaded once, while the world is opened anew before each test
 * and the scene is removed after it. enter sets the clock and brings the scene up; the tests then
 * let time pass with stage.run and look at nodes, dialogs and managers. Spies stand in for
 * managers where a test needs a certain state. The tests of the night share fallNight and sleepIn,
 * which lead over the end of the day and into the morning.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import skeletons from '../../../../content/skeletons/people.skeletons';
import { assets, Label, SceneNode, Skeleton } from '../../../engine';
import type { TestStage } from '../../../engine/test/TestStage';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { loadTemplates } from '../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../zbframework/view/DialogBase';
import { registerView } from '../../../zbframework/view/viewClasses';
import { connectFramework } from '../../connectFramework';
import { GameProxy } from '../../game/GameProxy';
import { mgrBag } from '../../manager/mgrBag';
import { mgrBuff } from '../../manager/mgrBuff';
import { mgrGame } from '../../manager/mgrGame';
import { mgrGameTimer } from '../../manager/mgrGameTimer';
import { mgrGuide } from '../../manager/mgrGuide';
import { mgrHideAndSeek } from '../../manager/mgrHideAndSeek';
import { mgrLifeStage } from '../../manager/mgrLifeStage';
import { E_TASK_STATE, mgrTask } from '../../manager/mgrTask';
import { mgrPerform } from '../../manager/plot/mgrPerform';
import { mgrPlot } from '../../manager/plot/mgrPlot';
import type { ShownTask } from '../../manager/plot/PlotRecord';
import { registerComponents } from '../../registerComponents';
import { openTestWorld } from '../../test/openTestWorld';
import { vGameScene } from './vGameScene';

/**
 * A box 80 wide and 60 high with x in its middle and y at its lower edge: at(-257.5, 1186) gets
 * xMin -297.5 and yMin 1186.
 */
const at = (x: number, y: number, id = 0) => ({ x, y, xMin: x - 40, yMin: y, width: 80, height: 60, id });
/**
 * AreaHome reaches from (-9500, -500) to (-8732, 652), so both the bed at (-9000, 100) and the
 * spot (-9100, 0) in the test at home lie inside it. The bank and the clinic lie so far apart that
 * a figure at one doesn't bring up the other.
 */
const map = {
  mapWidth: 2965,
  mapHeight: 3200,
  decorateInteractive: { BuildingBank: { 0: at(-257.5, 1186) }, BuildingClinic: { 0: at(647.5, -494) } },
  npcDatas: { role: { 0: at(0, 0) } },
  pathPointDatas: { role: at(0, 0), bed: at(-9000, 100), corner: at(300, 200) },
  areaDatas: { AreaHome: { x: -9500, y: -500, width: 768, height: 1152 } },
};
/**
 * Both sleeping places share the way point bed, so whichever is chosen, the figure wakes up at x
 * -9000.
 */
const word = { id: 1, wayPoint: 'bed', name: '小屋', desc: '', words: ['晚安'] };
/**
 * Just the rows that the tests reach. Main tasks 1 and 2 wait at progress 5, the value the test of
 * the lost call pretends, and task 1 leads to story 70. That story's single answer uses option 5,
 * whose 2000 minutes are more than the 1440 of a whole day.
 */
const tables = {
  live_pos_db: { 1: word, 2: { ...word, id: 2 } },
  map_area_db: { 1: { id: 1, areaName: 'AreaHome', bIndoor: true, soundId: 0, livePosId: 1 } },
  life_target_db: { 1: { id: 1, condition: 'day==1', title: '目标', advices: [['去那边', 'corner']] } },
  main_task_db: {
    1: { id: 1, type: 2, taskProgress: 5, condition: '', chatType: 1, storyId: 70 },
    2: { id: 2, type: 3, taskProgress: 5, condition: '', chatType: 2, storyId: 80 },
    3: { id: 3, type: 2, taskProgress: 6, condition: '', chatType: 9, storyId: 0 },
  },
  plot_main_task_db: {
    11: { id: 11, title: '一', shortDesc: '捡 %c/%m', baseTaskId: 4, bringItemIds: [] },
    12: { id: 12, title: '二', shortDesc: '二', bringItemIds: [] },
  },
  story_db: {
    70: {
      id: 70,
      talker: '阿树',
      conversation: '走吧',
      textOptions: ['好'],
      textOptionTitles: ['好'],
      optionEffects: [5],
      optionJumpId: [0],
      optionSoundIds: [0],
    },
  },
  fix_NPC_option_db: { 5: { id: 5, type: 39, needMins: 2000, param: [] } },
  role_conversation_db: {},
  buff_db: {
    1: { id: 1, type: 1, name: '轻快', desc: '', icon: '', duration: -1, dayDuration: 0 },
    2: { id: 2, type: 2, name: '疲惫', desc: '', icon: '', duration: -1, dayDuration: 0 },
  },
  state_animation_db: { 1: { id: 1, healthState: 'PERFECT', fullState: 'PERFECT', moveSpeed: 200 } },
};

let stage: TestStage;

beforeAll(async () => {
  const dialogs = [
    'LightEventDialog',
    'LightEventContainerDialog',
    'LightEventHouseDialog',
    'StoryDialog',
    'BagDialog',
  ];
  const nodes = ['vGlobalBuff', 'vGlobalBuffDetails'].map((name) => `node/${name}`);
  await loadTemplates(
    'scene/vGameScene',
    'dialog/vSmallMapDialog',
    ...dialogs.map((name) => `dialog/v${name}`),
    ...nodes,
  );
  // The figure is put into the assets by hand, under the keys its prefab and skeleton are asked
  // for with.
  const { default: role } = await import('../../../../content/prefabs/game/role');
  assets.put('game/role', 'template', role);
  assets.put('2d/spine/zhujue', 'skeleton', skeletons['2d/spine/zhujue']);
});

/**
 * The clock is set before the scene enters, because the scene shows it while loading. The short
 * run lets loading finish, after which the static ins holds the new scene.
 */
function enter(context: object = {}, time = 30000): vGameScene {
  mgrGameTimer.setDayAndTime(1, time);
  mgrDirector.enterScene('vGameScene', context);
  stage.run(0.1);
  return vGameScene.ins as vGameScene;
}

// openTestWorld comes first: it yields the stage that the helpers and tests use.
beforeEach(() => {
  ({ stage } = openTestWorld(map, tables));
  registerComponents();
  connectFramework();
});

// a scene that is left behind would live through the next nights too
afterEach(() => mgrDirector.removeCurScene());

/**
 * Names of the open dialogs. Two dialogs of one name make a single key, so a count needs
 * GLOBAL_DIALOG_COUNT.
 */
const opened = () => Object.keys(DialogBase.CUR_VIEWS);
const textOf = (node: SceneNode, child: string) => node.getChildByName(child)?.getComponent(Label)?.text;
const shown = ({ active }: { active: boolean }) => active;

it('starts the hidden HUD of a new life only when the eyes are open', () => {
  // The film never plays. Its done callbacks are kept here, so that the test decides when it ends
  // by calling ended[0].
  const ended: (() => void)[] = [];
  const play = vi
    .spyOn(mgrPerform, 'playScript')
    .mockImplementation((_id, done) => void ended.push(done ?? (() => {})));
  const told: string[] = [];
  for (const name of ['vMemoryNormalDialog', 'vOpenEyesDialog']) {
    // Empty dialogs are enough, since the test is about the order in which they open and close.
    registerView(name, class extends DialogBase {});
  }
  const scene = enter({ bFirst: true }, 0);
  // While the film runs the HUD is transparent, but the curtain is still up, or nobody would see
  // the film.
  expect([scene.nodeUI.opacity, scene.nodeMask.active, play.mock.calls[0][0]]).toEqual([0, false, 1]);
  const { labelHour, labelMinute1, labelMinute2 } = scene;
  expect([labelHour, labelMinute1, labelMinute2].map(({ text }) => text)).toEqual(['06', '4', '0']);
  ended[0]();
  told.push(...opened());
  expect(scene.nodeMask.active).toBe(true);
  // Closing the memory opens the next dialog at once, without a frame in between. told then holds
  // one name for each of the two moments, which proves that the dialogs follow one another and
  // never overlap.
  DialogBase.CUR_VIEWS.vMemoryNormalDialog.closeDialog(true);
  told.push(...opened());
  expect([told, scene.nodeUI.opacity]).toEqual([['vMemoryNormalDialog', 'vOpenEyesDialog'], 0]);
  // The curtain has gone up with the loading of the eyes dialog, not with its closing, while the
  // HUD goes on waiting.
  expect(scene.nodeMask.active).toBe(false);
  DialogBase.CUR_VIEWS.vOpenEyesDialog.closeDialog(true);
  expect([scene.nodeUI.opacity, scene.bCanTryGuide]).toEqual([255, true]);
});

it('moves on by a tenth of a second at most, and drops the time that a dialog has held', () => {
  const scene = enter();
  stage.run(1);
  const steps = vi.spyOn(scene.gameController, 'tryUpdate');
  // A single frame of half a second; the world may get 0.1 of it.
  stage.frame(0.5);
  expect(steps).toHaveBeenLastCalledWith(0.1);
  const before = mgrGameTimer.getTodayTime();
  mgrDirector.openDialog('vBagDialog');
  stage.run(5);
  expect(mgrGameTimer.getTodayTime()).toBe(before);
  DialogBase.CUR_VIEWS.vBagDialog.closeDialog(true);
  stage.run(3);
  // Three real seconds are 3 * 60 = 180 game seconds, which is below 200. If the five seconds
  // under the dialog were made up for, it would be about 480.
  expect(mgrGameTimer.getTodayTime() - before).toBeLessThan(200);
});

it('hides city and HUD behind a dialog that fills the screen', () => {
  const scene = enter();
  // In this order: the HUD, the picture of the city, and the controller of its actors.
  const seen = () => [scene.nodeUI.active, scene.nodeRoot.drawn, scene.gameController.active];
  expect(seen()).toEqual([true, true, true]);
  const dialog = mgrDirector.openDialog('vSmallMapDialog');
  stage.run(1);
  expect([dialog.bFullScreen, ...seen()]).toEqual([true, false, false, false]);
  const { nodeResource } = dialog;
  // The dialog stays open but its content is no longer drawn, so it covers nothing and the city
  // has to come back.
  if (nodeResource) nodeResource.drawn = false;
  stage.run(0.1);
  expect(seen()).toEqual([true, true, true]);
  dialog.closeDialog(true);
  stage.run(0.1);
  expect(seen()).toEqual([true, true, true]);
});

it('shows what each moment needs: tutorial, game, film, and the bag when the tutorial is over', () => {
  const completed = vi.spyOn(mgrGuide, 'isGuideCompleted').mockReturnValue(false);
  vi.spyOn(mgrGuide, 'isGuiding').mockReturnValue(true);
  const scene = enter();
  const { noderockeClickRange, nodeTarget, buttonBag, nodeStates, nodeHideAndSeek } = scene;
  // The order of the flags below: joystick, goal, bag, states, hide-and-seek panel.
  const modes = () => [noderockeClickRange, nodeTarget, buttonBag.node, nodeStates, nodeHideAndSeek].map(shown);
  expect(modes()).toEqual([true, true, false, false, false]);
  completed.mockReturnValue(true);
  stage.run(0.2);
  // The end of the tutorial changes only the bag and the states; joystick and goal were there
  // before.
  expect(modes()).toEqual([true, true, true, true, false]);
  const film = vi.spyOn(mgrPerform, 'isPerforming').mockReturnValue(true);
  stage.run(0.1);
  expect(modes()).toEqual([false, false, false, false, false]);
  vi.spyOn(mgrHideAndSeek, 'isInHideGame').mockReturnValue(true);
  stage.run(0.1);
  // The film is still reported as running here. The hiding game takes precedence over it and
  // brings back the joystick along with its own panel.
  expect(modes()).toEqual([true, false, false, false, true]);
  film.mockReturnValue(false);
});

it('fills the task bar, and lets finished tasks without an address reward themselves', () => {
  const scene = enter();
  // The spy hands out this same array at each call, so changing or emptying it changes what the
  // bar is told.
  const tasks: ShownTask[] = [{ curTaskId: 11, taskStartTime: 0, sortOrder: 0 }];
  vi.spyOn(mgrPlot, 'getAllNeedShowTaskIds').mockImplementation(() => tasks);
  vi.spyOn(mgrTask, 'getBaseTaskProgress').mockReturnValue([2.7, 5]);
  let state = E_TASK_STATE.Executing;
  // Only task 11 can be finished. If task 12 were too, it would be rewarded in turn, and the
  // single expected call would not hold.
  vi.spyOn(mgrPlot, 'getTaskState').mockImplementation((id) => (id === 11 ? state : E_TASK_STATE.Executing));
  const reward = vi.spyOn(mgrPlot, 'obtainTaskReward').mockImplementation(() => {
    tasks[0] = { ...tasks[0], curTaskId: 12 };
    return 12;
  });
  const texts = () => ['title', 'desc'].map((name) => textOf(scene.nodeMainTask1, name));
  stage.run(1);
  // The progress of 2.7 is cut down, not rounded: %c becomes 2 and %m becomes 5.
  expect([texts(), scene.nodeMainTask2.active, scene.tasks.taskFadingState]).toEqual([['一', '捡 2/5'], false, 'in']);
  state = E_TASK_STATE.Finished;
  stage.run(1.5);
  // In a second and a half of frames the finished task is rewarded exactly once, and the bar has
  // come back to x 0 with its successor.
  expect([reward.mock.calls, texts(), scene.nodeMainTask1.x]).toEqual([[[11]], ['二', '二'], 0]);
  tasks.length = 0;
  stage.run(1);
  expect(scene.tasks.taskFadingState).toBe('out');
});

it('counts what is earned, and shows at once what a new scene begins with', () => {
  const scene = enter();
  const gold = () => Number(scene.labelGold.text);
  const before = gold();
  // The amount is before + 500.6, but the label ends at before + 500, because fractions are not
  // shown.
  vi.spyOn(mgrBag, 'getItemAmount').mockReturnValue(before + 500.6);
  MsgHandler.sendMsg('MSG_ITEM_AMOUNT_CHANGED', { itemId: 2, amount: 500 });
  stage.run(0.2);
  // The label still holds the old number after 0.2 seconds, is on its way at 0.8 and has arrived
  // at 1.4.
  expect(gold()).toBe(before);
  stage.run(0.6);
  expect(gold()).toBeGreaterThan(before);
  expect(gold()).toBeLessThan(before + 500);
  stage.run(0.6);
  expect(gold()).toBe(before + 500);
});

it('unfolds the goal for a new morning, and folds it away when the figure sets out', () => {
  const scene = enter();
  const bOpen = () => scene.nodeTargetContent.active;
  expect(bOpen()).toBe(false);
  // A day other than the one the scene began with is what makes it a new morning.
  vi.spyOn(mgrGameTimer, 'getCurDayIndex').mockReturnValue(2);
  vi.spyOn(mgrLifeStage, 'getCurTarget').mockReturnValue(tables.life_target_db[1] as never);
  stage.run(0.5);
  // being taken home is no walk
  scene.gameController.transmitToPos(100, 0);
  stage.run(0.5);
  expect(bOpen()).toBe(true);
  const heightWith = (count: number) => {
    vi.spyOn(mgrLifeStage, 'getAdvices').mockReturnValue(Array(count).fill(['去河边', 'posTask13']));
    stage.run(1);
    return scene.nodeTargetContent.height;
  };
  // no empty box lies over the street
  expect(heightWith(3) - heightWith(1)).toBe(130);
  const setOut = () => {
    // Walks from 100 to 196 in 25 frames of 4 units. Small steps in successive frames count as
    // setting out, unlike the jump of transmitToPos above.
    for (let x = 100; x < 200; x += 4) {
      if (scene.gameController.role) scene.gameController.role.x = x;
      stage.run(1 / 60);
    }
    stage.run(0.5);
  };
  setOut();
  expect(bOpen()).toBe(false);
  // a lesson points at it, whatever it was about to do
  scene.target.showTarget();
  stage.run(0.5);
  scene.target.hideTarget();
  stage.run(0.1);
  // teach comes while the panel is still folding up. It must win over that movement, hence the
  // check for a scaleY of 1 and not just for an active node.
  scene.target.teach();
  stage.run(0.5);
  expect([bOpen(), scene.nodeTargetContent.scaleY]).toEqual([true, 1]);
  // While a tutorial step is running, the same walk must leave the panel open; without the step it
  // folds again.
  const lesson = vi.spyOn(mgrGuide, 'isStepGuiding').mockReturnValue(true);
  setOut();
  expect(bOpen()).toBe(true);
  lesson.mockRestore();
  setOut();
  expect(bOpen()).toBe(false);
});

it('keeps the marker in the middle of the little map until the city ends', () => {
  const scene = enter();
  // The first two numbers are the marker's place within the frame of the little map, (0, 0) being
  // its middle; the other two are its place on the plan.
  const look = (x: number, y: number) => {
    scene.gameController.transmitToPos(x, y);
    mgrGame.setRolePos({ x, y });
    stage.run(0.1);
    const { nodeSmallPoint: point, nodeSmallRoot: root } = scene;
    return [point.x + root.x, point.y + root.y, point.x, point.y].map(Math.round);
  };
  // The plan is drawn at about a ninth of the city: -257.5 becomes -29 and 1000 becomes 111.
  expect(look(-257.5, 1000)).toEqual([0, 0, -29, 111]);
  // The map is 2965 wide, so 1400 is close to its edge at 1482.5. The plan can't move on there,
  // and the marker leaves the middle instead.
  expect(look(1400, 0)[0]).toBeGreaterThan(30);
});

it('shows what stands around a figure that was taken elsewhere with the first frame', () => {
  const { gameController } = enter();
  const seen = () =>
    Object.values(gameController.staticActors)
      .filter(shown)
      .map(({ name }) => name);
  gameController.transmitToPos(647.5, -494);
  // One frame and no more: an actor that turned up a frame later would fail the check, and so
  // would one left over from the place before.
  stage.frame(1 / 60);
  expect(seen()).toEqual(['BuildingClinic']);
  gameController.transmitToPos(-257.5, 1186);
  stage.frame(1 / 60);
  expect(seen()).toEqual(['BuildingBank']);
});

it('leaves taps beside the buffs to the street below', () => {
  const street = new SceneNode('street');
  street.setSize(2000, 2000);
  let taps = 0;
  street.on('touchend', () => taps++);
  // Order -1 puts the street below everything else, so it counts just the taps that nothing above
  // has taken.
  stage.canvas.addChild(street, -1);
  mgrBuff.addBuff(1);
  const { nodeBuffs } = enter();
  stage.run(1.1);
  const [icon] = nodeBuffs.children;
  const at = stage.centreOf(icon);
  stage.tap(at.x, at.y);
  expect(taps).toBe(0);
  // Two icon widths to the side there is no buff, although the strip may reach that far. Such a
  // tap must fall through.
  stage.tap(at.x + 2 * icon.width, at.y);
  expect(taps).toBe(1);
});

it('says what a buff does while a finger is on it, and after a tap for as long as it takes to read', () => {
  for (const id of [1, 2]) mgrBuff.addBuff(id);
  const { nodeBuffs } = enter();
  stage.run(1.1);
  const [first, second] = nodeBuffs.children.map((icon) => stage.centreOf(icon));
  const readAfter = (seconds: number) => {
    // The run comes first, so the result is what can be read after that time, cut down to the
    // names of the two buffs.
    stage.run(seconds);
    return stage.texts().filter((text) => ['轻快', '疲惫'].includes(text));
  };
  stage.tap(first.x, first.y);
  expect(readAfter(4)).toEqual(['轻快']);
  // the end of the first text is not that of the second
  stage.tap(second.x, second.y);
  // The second tap comes four seconds after the first. Four seconds later its text still stands,
  // although the first one's time is up by then; after eight it has gone.
  expect([readAfter(4), readAfter(4)]).toEqual([['疲惫'], []]);

  stage.touches.start(1, first.x, first.y);
  // Ten seconds is longer than a tapped text stays, so it is the finger that holds it.
  expect(readAfter(10)).toEqual(['轻快']);
  stage.touches.end(1, first.x, first.y);
  // The text must go along with its buff.
  mgrBuff.removeBuff(1);
  expect(readAfter(1)).toEqual([]);

  // a film takes the signs away
  stage.tap(first.x, first.y);
  // The place of the first icon now shows the second buff, which has moved up.
  expect(readAfter(1)).toEqual(['疲惫']);
  vi.spyOn(mgrPerform, 'isPerforming').mockReturnValue(true);
  expect(readAfter(1)).toEqual([]);
});

// ---- the night

const time = () => [mgrGameTimer.getCurDayIndex(), mgrGameTimer.getTodayTime()];

/** the day's last minute passes */
function fallNight(): void {
  mgrGameTimer.setDayAndTime(1, 78590);
  // 78590 + 60 would be 78650, but the day ends at 78600 and the clock stops there.
  mgrGameTimer.updateTimer(60, false);
}

/** up to the first frame without a dialog */
function sleepIn(): void {
  // The limit of 300 frames, five seconds, ends the loop also when a dialog stays open, so a stuck
  // night fails a check and doesn't hang the run.
  for (let frames = 0; opened().length && frames < 300; frames++) stage.run(1 / 60);
}

it('asks where to sleep, and wakes the player up there on the next morning', () => {
  const scene = enter();
  mgrBag.addItemAmount(2008, 1, '');
  registerView('vNote', class extends DialogBase {});
  // Dialogs left open by the player; nightfall has to clear them away.
  for (let i = 0; i < 2; i++) mgrDirector.openDialog('vNote');
  fallNight();
  // Nightfall has already asked the question. Announcing the hour once more must not open a second
  // one, which the count of 1 confirms.
  MsgHandler.sendMsg('MSG_TIME_AT_9_PM');
  expect([opened(), DialogBase.GLOBAL_DIALOG_COUNT]).toEqual([['vLightEventDialog'], 1]);
  const ok = stage.root.findDeep('CC_buttonOk');
  stage.run(0.6);
  if (ok) stage.tapNode(ok);
  expect(opened()).toEqual(['vLightEventContainerDialog']);
  stage.run(4.5);
  const sleeper = stage.root.findDeep('CC_nodeRole')?.getChildByName('role')?.getComponent(Skeleton);
  expect([sleeper?.animation, stage.root.findDeep('CC_nodeQuilt')?.opacity]).toEqual(['ty_sleep', 255]);
  stage.run(0.5);
  // The figure sleeps, but the clock still stands at the end of the first day; the new day begins
  // later in the same dialog.
  expect(time()).toEqual([1, 78600]);
  sleepIn();
  // The bed is indoors, so the little map stays hidden.
  expect([scene.labelDay.text, scene.labelHour.text, scene.nodeSmallMapPa.active]).toEqual(['第2天', '06', false]);
  expect([mgrGameTimer.getCurDayIndex(), opened(), scene.night.bInLight]).toEqual([2, ['vOpenEyesDialog'], false]);
  expect(scene.gameController.role?.position).toEqual({ x: -9000, y: 100 });
  // The morning has hardly begun: the dialog of the opening eyes must not let the clock run far.
  expect(mgrGameTimer.getTodayTime()).toBeLessThan(24200);
});

it('goes to bed at once at home', () => {
  const scene = enter();
  scene.gameController.transmitToPos(-9100, 0);
  // Set by hand along with the figure, since no frame runs between this jump and nightfall.
  mgrGame.setRolePos({ x: -9100, y: 0 });
  fallNight();
  // Nobody asks where to sleep when the figure is in its own area.
  expect(opened()).toEqual(['vLightEventContainerDialog']);
  // the day's last words can be read to their end
  stage.run(5);
  expect(stage.root.findDeep('CC_nodePaopao')?.scale).toBe(1);
  sleepIn();
  expect([mgrGameTimer.getCurDayIndex(), scene.gameController.role?.x]).toEqual([2, -9000]);
  expect([scene.labelDay.text, scene.labelHour.text]).toEqual(['第2天', '06']);
});

// The night passes through three stages that wait for an answer. Each row removes one of them
// without its normal end; the first adds nothing, since the chat after the call is silenced in
// every row.
it.each<[string, () => void]>([
  ['the call', () => {}],
  ['the choice of a bed', () => DialogBase.CUR_VIEWS.vLightEventDialog?.destroy()],
  [
    'the way to bed',
    () => {
      // The bed is chosen properly, so that the dialog which follows can be destroyed in its
      // place.
      const ok = stage.root.findDeep('CC_buttonOk');
      if (ok) stage.tapNode(ok);
      DialogBase.CUR_VIEWS.vLightEventContainerDialog?.destroy();
    },
  ],
])('the morning comes although %s has vanished without an answer', (_name, vanish) => {
  // Progress 5 with an unfinished task selects the row with story 70, so that the night begins
  // with a call.
  vi.spyOn(mgrTask, 'getMainTaskProgress').mockReturnValue(5);
  vi.spyOn(mgrTask, 'isMainTaskFinished').mockReturnValue(false);
  // The chat does nothing and never reports its end, as if it had vanished.
  const call = vi.spyOn(GameProxy, 'playChat').mockImplementation(() => {});
  enter();
  fallNight();
  DialogBase.CUR_VIEWS.vMobileDialog.closeDialog(true);
  expect(call.mock.calls[0][0]).toBe(70);
  stage.run(2);
  expect(opened()).toEqual(['vLightEventDialog']);
  vanish();
  stage.run(2);
  // If the question has been asked again it is answered here; otherwise there is no button and the
  // night has to go on by itself.
  const ok = stage.root.findDeep('CC_buttonOk');
  if (ok) stage.tapNode(ok);
  stage.run(8);
  expect(mgrGameTimer.getCurDayIndex()).toBe(2);
});

it('an answer that takes the rest of the day ends its story, and the night goes its way', () => {
  // The answer takes 2000 minutes, 120000 seconds, far more than is left between 60000 and the
  // day's end at 78600.
  const scene = enter({}, 60000);
  // Set by hand, as if the night were waiting for this story. Unless the story ends properly the
  // flag stays true and no bed is offered.
  scene.night.bReceivingMainTask = true;
  GameProxy.playStory(70);
  stage.run(4);
  const answer = stage.root.findDeep('CC_buttonOption1');
  if (answer) stage.tapNode(answer);
  stage.run(3);
  expect([opened(), scene.night.bReceivingMainTask]).toEqual([['vLightEventDialog'], false]);
  expect(stage.host.errors()).toEqual([]);
});
