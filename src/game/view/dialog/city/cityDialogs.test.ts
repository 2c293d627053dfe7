/*
 * Checks several dialogs, and the keys and mouse control for developers, on a test stage with
 * small made-up tables and actors. Each test builds the state it needs, opens the dialog through
 * mgrDirector and then acts by taps, drags, keys or messages. The map tests put a bare list of
 * actors in place of the game controller and set the player's position before opening, since both
 * decide what the map offers. After each test the scene is removed and the spies are restored.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { Vec2 } from '../../../../engine';
import type { TestStage } from '../../../../engine/test/TestStage';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { DebugMouseControlNode } from '../../../component/DebugMouseControlNode';
import { GameController } from '../../../component/GameController';
import { mgrChannel } from '../../../manager/host/mgrChannel';
import { mgrDebug } from '../../../manager/mgrDebug';
import { mgrGame } from '../../../manager/mgrGame';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrRecord } from '../../../manager/mgrRecord';
import { mgrPlot } from '../../../manager/plot/mgrPlot';
import { registerComponents } from '../../../registerComponents';
import { startTestGame } from '../../../test/startTestGame';
import type { vEndingDialog } from '../night/vEndingDialog';
import type { vSmallMapDialog } from './vSmallMapDialog';
import type { vUpdateNoticeDialog } from './vUpdateNoticeDialog';

/**
 * The texts are empty by default and spread last, so a test names only those it needs. The day
 * equals the notice id, which makes the dates tell the notices apart.
 */
const notice = (noticeId: number, id: number, texts: object = {}) => ({
  id,
  noticeId,
  year: 2026,
  month: 1,
  day: noticeId,
  update: '',
  optimize: '',
  bug: '',
  ...texts,
});
/**
 * Notices 1 to 7 have one row each, while notice 8 is spread over the rows 8 and 9. That gives one
 * latest notice made of two rows, and seven older ones.
 */
const tables = {
  item_template_db: {},
  update_notice_db: Object.fromEntries([
    ...Array.from({ length: 7 }, (_, i) => [i + 1, notice(i + 1, i + 1, { bug: '修' })]),
    [8, notice(8, 8, { bug: '一' })],
    [9, notice(8, 9, { update: '二', bug: '三' })],
  ]),
};

let stage: TestStage;

beforeAll(() =>
  loadTemplates(
    'dialog/vUpdateNoticeDialog',
    'dialog/vSmallMapDialog',
    'dialog/vEndingDialog',
    'dialog/vDebugInfoDialog',
  ),
);
beforeEach(() => {
  startTestGame(tables);
  stage = openTestScreen();
  registerComponents();
});
afterEach(() => {
  mgrDirector.removeCurScene();
  vi.restoreAllMocks();
});

function tap(name: string): void {
  const node = stage.root.findDeep(name);
  // Fails with the name that was looked for; otherwise a missing button would surface as an
  // unclear error in the tap.
  if (!node) throw new Error(`no ${name}`);
  stage.tapNode(node);
}

it('shows the latest news, and the older ones page by page, the newest first', () => {
  const dialog = mgrDirector.openDialog<vUpdateNoticeDialog>('vUpdateNoticeDialog');
  stage.run(0.3);
  const blocks = (view: 'nodeView1' | 'nodeView3') => dialog[view].content?.children ?? [];
  // Row 8 has no update text, so 二 from row 9 comes without a heading. Its bug text 一 does bring
  // one, and 三 follows under the same heading.
  const lines = blocks('nodeView1')[0].children.map((line) => (line.components[0] as unknown as { text: string }).text);
  // a heading needs a text in the first line of its notice
  expect(lines.slice(1)).toEqual(['二', '[bug修复]', '一', '三']);
  // The list of older notices stays empty until its button is tapped.
  expect([dialog.nodeView2.active, blocks('nodeView3').length]).toEqual([true, 0]);
  tap('CC_buttonNotice3');
  expect(blocks('nodeView3').map(({ name }) => name)).toEqual(['2026-1-7', '2026-1-6']);
  // The first page holds two notices, and reaching the bottom brings the remaining five. A second
  // time nothing is left to add, so the count stays at 7.
  for (const count of [7, 7]) {
    dialog.nodeView3.node.emit('bouncebottom');
    expect(blocks('nodeView3')).toHaveLength(count);
  }
});

it('offers the stands of the rickshaws, and hands over the one that is tapped', () => {
  const thing = (name: string, x: number, y: number) => ({ name, x, y });
  const things = [
    thing('BuildingBank', -257.5, 1186),
    thing('BuildingClinic', 647.5, -494),
    thing('NPCBike', -240, -658),
    thing('NPCBike', -240, -300),
  ];
  GameController.ins = { staticActors: things } as unknown as GameController;
  // The player stands 100 units from the stand at y = -300 and 258 from the one at -658, so only
  // the farther one is offered.
  mgrGame.setRolePos({ x: -240, y: -400 });
  const chosen: unknown[] = [];
  const open = (bUseBike: boolean) => {
    const context = { bUseBike, callback: (position?: object) => chosen.push(position) };
    const dialog = mgrDirector.openDialog<vSmallMapDialog>('vSmallMapDialog', context);
    stage.run(0.4);
    return dialog;
  };
  const plain = open(false);
  expect(plain.points).toEqual([]);
  // A drag far beyond the map has to stop at its border, which is half of what the map's height
  // exceeds 1024.
  stage.drag(288, 300, 288, -5000);
  expect(plain.nodeRoot.y).toBe(-(plain.nodeRoot.height - 1024) / 2);
  tap('CC_LLT_buttonClose');
  stage.run(0.4);
  const [stand] = open(true).points;
  // On the map this stand lies at half of its world coordinates: -240 and -658 become -120 and
  // -329.
  expect([stand.x, stand.y].map(Math.round)).toEqual([-120, -329]);
  stage.tapNode(stand);
  // The undefined comes from the plain map: closing without a choice calls back with no position.
  expect(chosen).toEqual([undefined, { x: -240, y: -658 }]);
});

it('marks where tasks go on, one for each place', () => {
  const thing = (name: string, x: number, y: number) => ({ name, x, y });
  const landmarks = [thing('BuildingBank', -257.5, 1186), thing('BuildingClinic', 647.5, -494)];
  GameController.ins = { staticActors: landmarks } as unknown as GameController;
  mgrGame.setRolePos({ x: -200, y: -558 });
  // `beside` lies 17.5 and 6 units from the bank and has to share its mark. The task without a
  // place gets none, so four tasks leave two marks.
  const places: Record<string, Vec2> = { bank: landmarks[0], beside: { x: -240, y: 1180 }, clinic: landmarks[1] };
  const tasks = ['bank', 'beside', '', 'clinic'].map((place, i) => ({ curTaskId: i + 1, place }));
  vi.spyOn(mgrPlot, 'getAllNeedShowTaskIds').mockReturnValue(tasks as never);
  // The task ids begin at 1, so the matching entry is at id - 1.
  vi.spyOn(mgrPlot, 'getAwaitedStep').mockImplementation(
    (id) => ({ condition: '', executeTaskNpcTag: tasks[id - 1].place }) as never,
  );
  vi.spyOn(mgrGame, 'getPathPointData').mockImplementation((name) => places[name]);
  const map = mgrDirector.openDialog<vSmallMapDialog>('vSmallMapDialog', {});
  const marks = map.nodeRoot.children.filter(({ name, active }) => name === 'CC_nodeTarget' && active);
  expect(marks.map(({ position }) => position)).toEqual([map.nodeSmallBank.position, map.nodeSmallClinic.position]);
});

it('shows all stands of the rickshaws at once, each to be tapped but that where the player is', () => {
  const thing = (name: string, x: number, y: number) => ({ name, x, y });
  const stands = [thing('NPCBike', -1002.5, 1128), thing('NPCBike', -246.5, -558), thing('NPCBike', 417.5, -562)];
  const landmarks = [thing('BuildingBank', -257.5, 1186), thing('BuildingClinic', 647.5, -494)];
  GameController.ins = { staticActors: [...landmarks, ...stands] } as unknown as GameController;
  // The second stand, at x = -246.5, is 46.5 units away and counts as the place where the player
  // is. The other two have to be reachable.
  mgrGame.setRolePos({ x: -200, y: -558 });
  for (const [i, stand] of stands.entries()) {
    const chosen: unknown[] = [];
    const callback = (position?: object) => chosen.push(position);
    const { points } = mgrDirector.openDialog<vSmallMapDialog>('vSmallMapDialog', { bUseBike: true, callback });
    stage.run(0.4);
    const places = points.map((point) => point.localToScreen(0, 0));
    for (const { x, y } of places) {
      // Every point must keep clear of the screen's edges, or a finger could not reach it.
      expect([x > 30 && x < 546, y > 190 && y < 924]).toEqual([true, true]);
    }
    stage.tapNode(points[i]);
    stage.run(0.4);
    // The points come in the order of the stands, so index i checks the right pair. The tap at
    // index 1 must do nothing, which is why that map is then closed by its button.
    expect(chosen).toEqual(i === 1 ? [] : [{ x: stand.x, y: stand.y }]);
    if (i === 1) tap('CC_LLT_buttonClose');
  }
});

it('lets a lost day be lived again three times, then for a video', () => {
  // Stops the scene change, so only the call for it is checked.
  const warp = vi.spyOn(mgrDirector, 'warpSceneWithEffect').mockImplementation(() => {});
  mgrGameTimer.setDayAndTime(3, 30000);
  mgrGameTimer.tryOpenNewDay();
  mgrGameTimer.setDayAndTime(4, 60000);
  // One restart is already used, which leaves 3 - 1 = 2 without a video.
  mgrGameTimer.setData('gameRestartTodayCount', 1);
  const dialog = mgrDirector.openDialog<vEndingDialog>('vEndingDialog');
  stage.run(0.6);
  expect([dialog.labelLeftCount.text, dialog.nodeAdTag.active]).toEqual(['重启剩余次数:2次', false]);
  tap('CC_buttonResetToday');
  // The day stays the same and only its time goes back, from 60000 to 24000.
  expect([mgrGameTimer.getCurDayIndex(), mgrGameTimer.getTodayTime()]).toEqual([4, 24000]);
  expect(warp).toHaveBeenCalledWith('vGameScene');
  dialog.destroy();
  // With three restarts used, the plain button and the count disappear. The finished video still
  // grants a restart, which raises the count to 4.
  mgrGameTimer.setData('gameRestartTodayCount', 3);
  const last = mgrDirector.openDialog<vEndingDialog>('vEndingDialog');
  expect([last.buttonResetToday.node.active, last.labelLeftCount.node.active]).toEqual([false, false]);
  MsgHandler.sendMsg('MSG_AD_EVENT_SUCCESSD', { adEventId: 'video_restart_today' });
  expect(mgrGameTimer.getGameRestartTodayCount()).toBe(4);
});

it('opens the developers panel by its key on the demo channel alone', () => {
  const keys: string[] = [];
  // Keys go down in the given order and come up in reverse, the way a hand holds a modifier around
  // a key.
  const press = (...names: string[]) => {
    for (const name of names) mgrDebug.onSystemKeyDown(name);
    for (const name of names.toReversed()) mgrDebug.onSystemKeyUp(name);
  };
  MsgHandler.registerListeners(keys, { MSG_ON_KEY_DOWN: (key) => keys.push(key) });
  // On this channel the combination arrives as a bare q and opens nothing.
  mgrChannel.setChannelName('web');
  press('control', 'q');
  expect(Object.keys(DialogBase.CUR_VIEWS)).toEqual([]);
  mgrChannel.setChannelName('zbsdkdemo');
  // With shift held as well, the key gets a different name and the panel stays closed. Of the two
  // plain combinations that follow, the first opens it and the second closes it again.
  press('control', 'shift', 'q');
  press('control', 'q');
  expect(Object.keys(DialogBase.CUR_VIEWS)).toEqual(['vDebugInfoDialog']);
  press('control', 'q');
  expect(keys).toEqual(['q', 'ctrl_shift_q', 'ctrl_q', 'ctrl_q']);
  // a key is released as it was pressed, or the figure would walk on
  MsgHandler.registerListeners(keys, { MSG_ON_KEY_UP: (key) => keys.push(`-${key}`) });
  // Shift joins while w is held. The release still has to be named w, and shift itself sends no
  // message.
  mgrDebug.onSystemKeyDown('w');
  mgrDebug.onSystemKeyDown('shift');
  mgrDebug.onSystemKeyUp('w');
  mgrDebug.onSystemKeyUp('shift');
  mgrChannel.setChannelName('');
  expect(keys.slice(4)).toEqual(['w', '-w']);
  expect(DialogBase.GLOBAL_DIALOG_COUNT).toBe(0);
});

it('sends a day that was set back to the cloud, or the later one would return', () => {
  // The replaced upload sends nothing and reports success. A single call is expected for the one
  // day stepped back from 5 to 4.
  const upload = vi.spyOn(mgrRecord, 'automaticUpload').mockReturnValue(true);
  mgrGameTimer.setDayAndTime(5, 30000);
  mgrDirector.openDialog('vDebugInfoDialog');
  stage.run(0.3);
  stage.tapText('天数-1');
  expect([mgrGameTimer.getCurDayIndex(), upload.mock.calls.length]).toEqual([4, 1]);
});

it('moves and zooms a specimen with the right and the middle mouse button alone', () => {
  const specimen = new DebugMouseControlNode();
  stage.canvas.addChild(specimen);
  // The buttons are 0 for left, 1 for middle and 2 for right, and all three drag by 30 and 200.
  // The specimen is shared, so the states build up: left changes nothing, middle doubles the
  // scale, and right moves it while the scale of 2 remains.
  const seen = [0, 1, 2].map((button) => {
    stage.touches.start(button, 100, 100, button);
    stage.touches.move(button, 130, 300);
    stage.touches.end(button, 130, 300);
    return [specimen.x, specimen.y, specimen.scale];
  });
  expect(seen).toEqual([
    [0, 0, 1],
    [0, 0, 2],
    [30, 200, 2],
  ]);
});
