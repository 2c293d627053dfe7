/*
 * Drives views, scenes, dialogs and tips through a simulated screen and checks what a player or a
 * listener would notice. Each test gets a fresh stage, and time passes only when a test runs it,
 * so delays can be checked to a fraction of a second. Templates and picture pages come from the
 * shared asset store, which some tests fill or replace for themselves. Messages flow into one log
 * that is emptied before each test. The managers are shared by the whole run, so a test has to
 * close what it opened and put back the ports and asset functions it swapped.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { assets, call, Label, SceneNode } from '../../engine';
import { jsx } from '../../engine/jsx-runtime';
import type { TestStage } from '../../engine/test/TestStage';
import type { SceneTouch } from '../component/EventTouchEx';
import { ScleableButton } from '../component/ScleableButton';
import { Manager } from '../manager/Manager';
import { MsgHandler } from '../manager/MsgHandler';
import { mgrDirector } from '../manager/mgrDirector';
import { mgrTip } from '../manager/mgrTip';
import { installPorts } from '../ports';
import { loadTemplates, openTestScreen } from '../test/openTestScreen';
import { Timer } from '../utils/Timer';
import { DialogBase } from './DialogBase';
import { SceneBase } from './SceneBase';
import { LONGEST_WAIT } from './showComplete';
import { type BindingConfig, ViewBase } from './ViewBase';
import type { vGotItemDialog } from './vGotItemDialog';
import { registerView } from './viewClasses';
import type { vPromptDialog } from './vPromptDialog';

let stage: TestStage;
/**
 * Messages in order of arrival, each with its value, so that tests can check both which came and
 * in what sequence.
 */
const heard: [name: string, value: any][] = [];

/**
 * The owner of the four log handlers. Its flag stays false for the whole run, unlike the clumsy
 * owners further down, which are marked destroyed once their test is done with them.
 */
const listener = { destroyed: false };
MsgHandler.registerListeners(
  listener,
  Object.fromEntries(
    ['MSG_WARP_SCENE_START', 'MSG_WARP_SCENE_COMPLETED', 'MSG_DIALOG_ONLOAD', 'MSG_DIALOG_CLOSE'].map((name) => [
      name,
      (value: unknown) => heard.push([name, value]),
    ]),
  ),
);

beforeAll(() => loadTemplates());
beforeEach(() => {
  // The log is emptied after the screen has been opened, so a message sent during opening would
  // not count towards a test.
  stage = openTestScreen();
  heard.length = 0;
});
// Only the table port is put back here. A test that sets another port has to undo it itself, as
// the one with sceneInsteadOf does before it ends.
afterEach(() => {
  mgrDirector.removeCurScene();
  installPorts({ tableEntry: () => undefined });
});

class vCell extends ViewBase {
  labelTitle!: Label;
  buttonSkip!: ScleableButton;
  skipped = 0;
  /**
   * Keeps loading and filling in one list, so that a single comparison proves their order.
   */
  filled: string[] = [];

  /**
   * Calls to fillData made before the template is bound are kept and run later in the order they
   * were made. Without this the method would reach for a label that is not there yet.
   */
  static {
    this.requireResourceLoaded('fillData');
  }
  override _getResourceName() {
    return 'node/vCell';
  }
  /**
   * Keys are node names in the template. The field name is the key without CC_ and without an edge
   * mark, so CC_LRB_buttonSkip fills buttonSkip. The second entry of the pair names the method
   * that hears the touches. CC_nodeMissing has no node in the template below: a view must still
   * load without it.
   */
  override _getResourceBindingConfig(): BindingConfig {
    return {
      CC_labelTitle: [Label],
      CC_nodeMissing: [SceneNode],
      CC_LRB_buttonSkip: [ScleableButton, 'onTouchSkip'],
    };
  }
  /**
   * Runs before the waiting calls do, so 'loaded' has to be the first entry in the list.
   */
  override onResourceLoaded() {
    super.onResourceLoaded();
    this.filled.push('loaded');
  }
  fillData(text: string) {
    this.labelTitle.text = text;
    this.filled.push(text);
  }
  /**
   * Touches that turned into a drag arrive here too, hence the question to the touch before
   * counting.
   */
  onTouchSkip(touch: { isClick(): boolean }) {
    if (touch.isClick()) this.skipped++;
  }
}

/**
 * Builds a new template on each call, so no test sees nodes that another has used. The root stands
 * at 10, 20 on purpose: a view has to set it back to 0, 0.
 */
const cellTemplate = () =>
  jsx('node', {
    name: 'vCell',
    x: 10,
    y: 20,
    children: [
      jsx('label', { name: 'CC_labelTitle' }),
      jsx('node', { name: 'CC_LRB_buttonSkip', x: 200, y: -400, width: 80, height: 60 }),
    ],
  });

describe('views', () => {
  beforeEach(() => registerView('vCell', vCell));

  it('bind their template when it arrives, then run the calls that waited', async () => {
    // Removes any copy of the template and offers it as a module instead, which makes loading
    // asynchronous. The tests that use put have the template at hand within createView.
    assets.unload('view/node/vCell', 'template');
    assets.addTemplates({ 'view/node/vCell': { default: cellTemplate() } });
    const cell = mgrDirector.createView<vCell>('vCell');
    // One call comes before the view is on the stage and one after it; both have to wait, as the
    // template is still missing.
    cell.fillData('one');
    stage.canvas.addChild(cell);
    cell.fillData('two');
    expect(cell.isResourceLoaded()).toBe(false);
    // A timeout of zero fires after the pending promise callbacks, so the template has been bound
    // by the next line.
    await new Promise((resolve) => setTimeout(resolve));
    expect(cell.filled).toEqual(['loaded', 'one', 'two']);
    expect(cell.labelTitle.text).toBe('two');
    expect(cell.nodeResource?.position).toEqual({ x: 0, y: 0 });
    // A living view holds its template once and gives the hold back when destroyed. A count that
    // stays up would keep the template in memory.
    expect(assets.holdCount('view/node/vCell', 'template')).toBe(1);
    cell.destroy();
    expect(assets.holdCount('view/node/vCell', 'template')).toBe(0);
  });

  it('keep edge buttons at the edges, and hear of taps on what is seen', () => {
    // Replaces the stage from beforeEach with one larger than the 576 by 1024 that the template's
    // positions are meant for.
    stage = openTestScreen(768, 1152);
    assets.put('view/node/vCell', 'template', cellTemplate());
    const cell = mgrDirector.createView<vCell>('vCell');
    stage.canvas.addChild(cell);
    const { node } = cell.buttonSkip;
    // The extra size is shared between both sides: (768 - 576) / 2 = 96 moves x from 200 to 296,
    // and (1152 - 1024) / 2 = 64 moves y from -400 to -464.
    expect(node.position).toEqual({ x: 296, y: -464 });
    const { x, y } = stage.centreOf(node);
    // The tap and the drag of 19 both count as clicks, which makes two. The drag of 21 below does
    // not, so the limit lies between them.
    stage.tapNode(node);
    stage.drag(x, y, x + 19, y);
    expect(cell.skipped).toBe(2);
    stage.drag(x, y, x + 21, y);
    expect(cell.skipped).toBe(2);
    // its pictures are still on their way
    cell.nodeResource!.drawn = false;
    // As long as the view is not drawn, a tap on its button must do nothing; the count stays at 2.
    stage.tapNode(node);
    expect(cell.skipped).toBe(2);
    // Back at the design size the button is exactly where the template put it, so the shift is
    // worked out anew and does not add up over several resizes.
    stage.resize(576, 1024);
    expect(node.position).toEqual({ x: 200, y: -400 });
  });

  it('count their time for statistics', () => {
    const reports: unknown[] = [];
    // The first follow field names a key of the view's context. Its value is reported behind the
    // field's number: npcId 3 gives '1_3'.
    const entry = { pointEventId: 7, followContextFiled1: 'npcId', followContextFiled2: '', followContextFiled3: 'x' };
    installPorts({
      tableEntry: (table, id) => (table === 'ui_open_close_point_event_db' && id === 'vCell' ? entry : undefined),
      stageStart: (...report) => reports.push(report),
      stageEnd: (...report) => reports.push(report),
    });
    assets.put('view/node/vCell', 'template', cellTemplate());
    const cell = mgrDirector.createView('vCell');
    stage.canvas.addChild(cell);
    // Set only after the view has come onto the stage. The start report therefore says '1_0', and
    // the end report, which reads the context again, says '1_3'.
    cell.context.npcId = 3;
    cell.destroy();
    expect(reports).toEqual([
      ['7', '1_0'],
      ['7', 1, '1_3'],
    ]);
  });

  // No class is registered under this name. The caller gets undefined rather than an exception,
  // one error is logged, and no dialog is counted as open.
  it('without a class cost one line', () => {
    expect(mgrDirector.openDialog('vTurntableDialog')).toBeUndefined();
    expect(stage.host.errors()).toHaveLength(1);
    expect(DialogBase.hasDialogExists()).toBe(false);
  });
});

describe('scenes', () => {
  class vTown extends SceneBase {}
  class vHome extends SceneBase {}
  beforeEach(() => {
    registerView('vTown', vTown);
    registerView('vHome', vHome);
  });

  // Lists all children of the scene root, so a scene left behind beside the new one would show up.
  const sceneNames = () => mgrDirector.getSceneRoot().children.map((node) => node.name);

  it('replace each other at once', () => {
    mgrDirector.enterScene('vTown');
    // A prompt left open in the first scene must go with it, or it would stand over the next one.
    mgrTip.alertPrompt('a', 'b', 'c');
    mgrDirector.enterScene('vHome');
    expect(sceneNames()).toEqual(['vHome']);
    expect(DialogBase.hasDialogExists()).toBe(false);
    // The prompt's own messages are filtered out. A start message carries no view name, while the
    // completed one names the scene that has come.
    expect(heard.filter(([name]) => name.includes('WARP')).map(([name, value]) => [name, value?.viewName])).toEqual([
      ['MSG_WARP_SCENE_START', undefined],
      ['MSG_WARP_SCENE_COMPLETED', 'vTown'],
      ['MSG_WARP_SCENE_START', undefined],
      ['MSG_WARP_SCENE_COMPLETED', 'vHome'],
    ]);
    expect(heard[1][1].warpDelayTime).toBe(0);
  });

  it('warp behind a cover that takes all touches', () => {
    mgrDirector.enterScene('vTown');
    // Drops the messages of entering vTown, so that only those of the warp are compared below.
    heard.length = 0;
    let ended = 0;
    mgrDirector.warpSceneWithEffect1('vHome', null, () => ended++);
    expect(sceneNames()).toEqual([]);
    // The old scene is gone at once and the new one comes after about a second: not yet at 0.95 s,
    // but there at 1.05 s.
    stage.run(0.95);
    expect(sceneNames()).toEqual([]);
    stage.run(0.1);
    expect(sceneNames()).toEqual(['vHome']);
    // The new scene already stands underneath, yet the topmost node that takes touches is still
    // the cover, so nothing can be tapped too early.
    expect(stage.touches.nodeAt(300, 500, (node) => node.hasListener('touchstart'))?.name).toBe('warpBlocker');
    // Completion is told later than the scene's arrival: not at 1.65 s, but by 1.85 s. By then the
    // cover has been removed and the callback has run once.
    stage.run(0.6);
    expect(heard.map(([name]) => name)).toEqual(['MSG_WARP_SCENE_START']);
    stage.run(0.2);
    expect(heard.map(([name]) => name)).toEqual(['MSG_WARP_SCENE_START', 'MSG_WARP_SCENE_COMPLETED']);
    expect(ended).toBe(1);
    expect(mgrDirector.getRoot().childCount).toBe(0);
  });

  it.each([['that arrives', true] as const, ['that never comes', false] as const])(
    'stay hidden while they wait for a picture %s',
    async (_name, bArrives) => {
      class vLate extends SceneBase {
        override _getResourceName() {
          return 'scene/vLate';
        }
      }
      registerView('vLate', vLate);
      // Kept to be put back at the end of the test, since the asset store is shared with the tests
      // that follow.
      const { list, loadPage, stalled } = assets;
      let arrive = (_page: unknown) => {};
      const path = `late/${bArrives}`;
      // a page of its own for each: they are kept
      const p = Number(bArrives);
      // Number(true) is 1 and Number(false) is 0, so the list needs two entries for both cases to
      // find their page.
      const pages = [0, 1].map(() => ({ url: path, scale: 1 }));
      assets.list = { pages, frames: { [path]: { p, r: [0, 0, 9, 9] } }, files: {} };
      // The page stays under way until the test calls arrive, which stands for a slow line.
      assets.loadPage = () =>
        new Promise((resolve) => {
          arrive = resolve;
        });
      assets.put('view/scene/vLate', 'template', jsx('node', { children: jsx('sprite', { frame: path }) }));
      mgrDirector.warpSceneWithEffect('vLate');
      // Long enough for the scene to have been created, but its picture is missing: it must be
      // neither drawn nor announced.
      stage.run(1.75);
      const scene = mgrDirector.getSceneRoot().children[0] as vLate;
      const seen = () => [scene.nodeResource?.drawn, heard.some(([name]) => name === 'MSG_WARP_SCENE_COMPLETED')];
      expect(seen()).toEqual([false, false]);
      stage.run(LONGEST_WAIT);
      // however slow the line is; only a silent one is not waited for
      expect(seen()[1]).toBe(false);
      // The two ways out of the wait: the page comes, or the store reports that the line has
      // stalled. Either one has to let the scene appear.
      if (bArrives) arrive({});
      else assets.stalled = () => true;
      // Lets the promise callbacks run first; the stage time after it then covers the rest of the
      // warp.
      await new Promise((resolve) => setTimeout(resolve));
      stage.run(0.8);
      expect(seen()).toEqual([true, true]);
      Object.assign(assets, { list, loadPage, stalled });
    },
  );

  it('never stand side by side when code warps twice', () => {
    mgrDirector.warpSceneWithEffect('vTown');
    // The second warp begins 1.2 s after the first. Whatever the first still had to do must
    // neither bring vTown back nor leave its cover behind.
    stage.run(1.2);
    mgrDirector.warpSceneWithEffect('vHome');
    stage.run(3);
    expect(sceneNames()).toEqual(['vHome']);
    expect(mgrDirector.getRoot().childCount).toBe(0);
  });

  it('change although a listener, a scene or what was to follow fails', () => {
    class vBroken extends SceneBase {
      constructor() {
        super();
        throw new Error('broken');
      }
    }
    registerView('vBroken', vBroken);
    // Names the scene to take when the wanted one cannot be built. Both the warp and the direct
    // entry to vBroken end in vHome this way.
    installPorts({ sceneInsteadOf: () => 'vHome' });
    const clumsy = { destroyed: false };
    const fail = () => {
      throw new Error('clumsy');
    };
    MsgHandler.registerListeners(clumsy, { MSG_WARP_SCENE_START: fail, MSG_WARP_SCENE_COMPLETED: fail });
    mgrDirector.warpSceneWithEffect1('vBroken', null, fail);
    stage.run(3);
    expect(sceneNames()).toEqual(['vHome']);
    expect(mgrDirector.getRoot().childCount).toBe(0);
    mgrDirector.enterScene('vBroken');
    expect(sceneNames()).toEqual(['vHome']);
    clumsy.destroyed = true;
    installPorts({ sceneInsteadOf: () => '' });
    // Each of the two changes logs three errors: the start listener, the constructor and the
    // completed listener. The callback of the warp is the seventh.
    expect(stage.host.errors()).toHaveLength(7);
  });

  // Even without a scene to show, the cover must be lifted, or the player would be locked out
  // behind it.
  it('open the screen again when there is no such scene', () => {
    mgrDirector.warpSceneWithEffect('vNowhere');
    stage.run(2);
    expect(mgrDirector.getRoot().childCount).toBe(0);
    expect(stage.host.errors()).toHaveLength(1);
  });
});

describe('dialogs and prompts', () => {
  // Looks up the prompt listed under its name at the time of the call, so calling it again later
  // may give another dialog.
  const prompt = () => DialogBase.CUR_VIEWS.vPromptDialog as vPromptDialog;

  it('run a button once, however fast the player taps', () => {
    let bought = 0;
    // The callbacks follow the texts: none for the left button, the purchase for the right one.
    // The last argument makes the advert mark visible.
    mgrTip.alertPrompt2('提示', '买吗?', '取消', '购买', null, () => bought++, true);
    const dialog = prompt();
    const dim = dialog.layerShadow?.nodeSprite;
    expect(dim?.opacity).toBe(0);
    stage.run(0.4);
    expect([dialog.bOpenCompleted, dim?.opacity]).toEqual([true, 220]);
    expect(dialog.spriteAd.active).toBe(true);
    // Three taps within a moment, two on the same button and one on the other. Only the first may
    // act, although the dialog is still on screen while it closes.
    stage.tapNode(dialog.button2.node);
    stage.tapNode(dialog.button2.node);
    stage.run(0.05);
    stage.tapNode(dialog.button1.node);
    expect(bought).toBe(1);
    stage.run(0.3);
    expect(dialog.isValid).toBe(false);
    expect(heard.map(([name]) => name)).toEqual(['MSG_DIALOG_ONLOAD', 'MSG_DIALOG_CLOSE']);
    expect(DialogBase.hasDialogExists()).toBe(false);
  });

  it('open once for two thumbs on two buttons', () => {
    const button = (x: number) => {
      const node = new SceneNode();
      node.setSize(80, 80);
      node.x = x;
      mgrDirector.getSceneRoot().addChild(node);
      const open = (touch: SceneTouch) =>
        touch.isClick() && mgrDirector.openDialog('vPromptDialog', { bImmediately: true });
      node.addComponent(ScleableButton).registerOnTouchCallback(open);
    };
    button(-100);
    button(100);
    // The stage is 576 wide with its middle at 288, so the buttons at -100 and 100 lie at 188 and
    // 388. Both fingers are down before either is lifted; the first release opens the dialog, and
    // the second must not open another.
    stage.touches.start(1, 188, 512);
    stage.touches.start(2, 388, 512);
    stage.touches.end(1, 188, 512);
    stage.touches.end(2, 388, 512);
    expect(DialogBase.GLOBAL_DIALOG_COUNT).toBe(1);
  });

  it('with one text show the right button alone; empty texts have stand-ins', () => {
    let done = 0;
    mgrTip.alertPrompt('', '', '确定', () => done++);
    const dialog = prompt();
    stage.run(0.3);
    // A single button uses the right one of the pair, moved to the middle of the screen: 576 / 2 =
    // 288.
    expect([dialog.button1.node.active, dialog.button2.node.active]).toEqual([false, true]);
    expect([dialog.labelTitle.text, dialog.labelContent.text, dialog.labelBtn2.text]).toEqual(['标题', '内容', '确定']);
    expect(stage.centreOf(dialog.button2.node).x).toBeCloseTo(288);
    stage.tapNode(dialog.button2.node);
    expect(done).toBe(1);
  });

  it('that fill the screen begin with their pictures, or when the line has fallen silent', async () => {
    class vGame extends DialogBase {
      override bFullScreen = true;
      override _getResourceName() {
        return 'dialog/vGame';
      }
      /**
       * Pictures to wait for besides those in the template. 'game/none' is in no page of the list
       * and must not hold the dialog up for good.
       */
      protected override morePictures() {
        return ['game/ball', 'game/none'];
      }
    }
    registerView('vGame', vGame);
    const { list, loadPage, stalled } = assets;
    // One entry for each page asked for, oldest first; calling it delivers that page.
    const arrive: (() => void)[] = [];
    // Pages 2 and 3 are used because loaded pages are kept and the scene test above has taken 0
    // and 1.
    const frame = (p: number) => ({ p, r: [0, 0, 9, 9] as [number, number, number, number] });
    assets.list = {
      pages: [0, 1, 2, 3].map((page) => ({ url: String(page), scale: 1 })),
      frames: { 'game/table': frame(2), 'game/ball': frame(3) },
      files: {},
    };
    assets.loadPage = () => new Promise((resolve) => arrive.push(() => resolve({})));
    const template = jsx('node', { children: jsx('sprite', { frame: 'game/table' }) });
    assets.put('view/dialog/vGame', 'template', template);
    // Gives promise callbacks their turn before stage time passes, so that a delivered page is
    // noticed within these seconds.
    const settle = async (seconds: number) => {
      await new Promise((resolve) => setTimeout(resolve));
      stage.run(seconds);
    };
    let dialog = mgrDirector.openDialog('vGame');
    // Closed while still waiting for its pictures. It must not come to life later, when the wait
    // of the other one ends.
    const closed = mgrDirector.openDialog('vGame');
    closed.closeDialog(true);
    await settle(4 * LONGEST_WAIT);
    // Only the first of two pages arrives, so the dialog goes on waiting and does not yet count as
    // covering the screen.
    arrive.shift()?.();
    await settle(0.1);
    expect([dialog.isResourceLoaded(), DialogBase.isFullScreen()]).toEqual([false, false]);
    // With a silent line the dialog begins after LONGEST_WAIT without its last picture, and
    // bAwaitsPictures records that it is still lacking.
    assets.stalled = () => true;
    await settle(LONGEST_WAIT);
    expect([dialog.isResourceLoaded(), closed.isResourceLoaded()]).toEqual([true, false]);
    expect(dialog.bAwaitsPictures).toBe(true);
    dialog.closeDialog(true);

    assets.stalled = stalled;
    dialog = mgrDirector.openDialog('vGame');
    await settle(LONGEST_WAIT);
    expect(dialog.isResourceLoaded()).toBe(false);
    // The page left over from the first dialog arrives now. Everything is there, so the second one
    // begins and lacks nothing.
    arrive.shift()?.();
    await settle(0);
    expect([dialog.isResourceLoaded(), DialogBase.isFullScreen()]).toEqual([true, true]);
    expect(dialog.bAwaitsPictures).toBe(false);
    // with everything there it begins at once
    dialog.closeDialog(true);
    expect(mgrDirector.openDialog('vGame').isResourceLoaded()).toBe(true);
    Object.assign(assets, { list, loadPage, stalled });
  });

  it('are listed under their names as long as they live', () => {
    expect(DialogBase.isTimeLapse()).toBe(true);
    // The button opens a second prompt under the same name while the first is closing. When the
    // first one ends, it must not strike out the entry of the second.
    mgrTip.alertPrompt('1', '', 'ok', () => mgrTip.alertPrompt('2', '', 'ok'));
    const first = prompt();
    expect(DialogBase.isTimeLapse()).toBe(false);
    stage.run(0.3);
    stage.tapNode(first.button2.node);
    stage.run(0.3);
    expect(first.isValid).toBe(false);
    expect(prompt().context.title).toBe('2');
    expect(prompt().isValid).toBe(true);
    const older = prompt();
    // The third prompt takes over the entry and removes it on closing. The older one is then no
    // longer found by name but still counts as open, which is why the two questions get different
    // answers.
    mgrTip.alertPrompt('3', '', 'ok').closeDialog(true);
    expect(DialogBase.isDialogExist()).toBe(false);
    expect(DialogBase.hasDialogExists()).toBe(true);
    older.closeDialog(true);
    expect(DialogBase.hasDialogExists()).toBe(false);
  });

  it('give up their shadow in the moment in which they hide the world', () => {
    const dialog = mgrDirector.openDialog('vPromptDialog');
    dialog.bFullScreen = true;
    // The steps run in this order: first with the content hidden, then drawn, with one frame after
    // each. The shadow has to stay until the very frame in which the dialog covers the world, or
    // the world would flash up undimmed.
    const seen = [false, true].map((drawn) => {
      dialog.nodeResource!.drawn = drawn;
      stage.run(1 / 60);
      return [DialogBase.isFullScreen(), dialog.layerShadow!.opacity > 0];
    });
    expect(seen).toEqual([
      [false, true],
      [true, false],
    ]);
  });

  it('open and close although those who hear of it fail', () => {
    const clumsy = { destroyed: false };
    const fail = () => {
      throw new Error('clumsy');
    };
    MsgHandler.registerListeners(clumsy, { MSG_DIALOG_ONLOAD: fail });
    const dialog = mgrDirector.openDialog('vPromptDialog', { fOnDialogClose: fail });
    stage.run(0.3);
    clumsy.destroyed = true;
    expect(dialog.bOpenCompleted).toBe(true);
    dialog.closeDialog();
    stage.run(0.3);
    expect(dialog.isValid).toBe(false);
    expect(heard.map(([name]) => name)).toEqual(['MSG_DIALOG_ONLOAD', 'MSG_DIALOG_CLOSE']);
    // One error comes from the listener and one from the close callback. Neither may stop the
    // dialog from opening or closing.
    expect(stage.host.errors()).toHaveLength(2);
  });

  it('go when something in them fails, unless the player can close them', () => {
    const fail = () => {
      throw new Error('clumsy');
    };
    let closed = 0;
    const open = () => mgrDirector.openDialog('vPromptDialog', { fOnDialogClose: () => closed++ });
    // Four places where a dialog's own code can fail: a timer tied to its node, an action it runs,
    // its update on each frame, and its handler for a message.
    for (const breakDown of [
      (dialog: DialogBase) => void Timer.callLater(0.1, fail, dialog.nodeResource),
      (dialog: DialogBase) => void dialog.run(call(fail)),
      (dialog: DialogBase) => void (dialog.update = fail),
      (dialog: DialogBase) => MsgHandler.registerListeners(dialog, { MSG_BREAK_DOWN: fail }),
    ]) {
      // Without a close button the player would be stuck, so the failing dialog is removed. With a
      // node of one of these three names it stays, and the player can leave it.
      for (const wayOut of ['', 'CC_buttonClose', 'CC_buttonCloseMain', 'CC_buttonBack']) {
        const dialog = open();
        if (wayOut) dialog.nodeResource?.addChild(new SceneNode(wayOut));
        breakDown(dialog);
        MsgHandler.announce('MSG_BREAK_DOWN');
        stage.run(0.3);
        expect([wayOut, dialog.isValid]).toEqual([wayOut, wayOut !== '']);
        dialog.closeDialog(true);
      }
    }
    const broken = mgrDirector.openDialog('vPromptDialog', { fOnLoadFinished: fail, fOnDialogClose: () => closed++ });
    // Four failures times four ways out make 16 dialogs, and the one that fails while loading is
    // the 17th. Each close is told once, even for those that had already gone when closeDialog was
    // called.
    expect([broken.isValid, closed]).toEqual([false, 17]);
  });

  it('close at once in the middle of opening, and still tell their owner', () => {
    const calls: string[] = [];
    const dialog = mgrDirector.openDialog('vPromptDialog', { globalDialogzIndex: 1100 });
    expect(dialog.z).toBe(1100);
    // Set after opening, so the context is read at the time of closing. The count has already gone
    // down when the owner is told, and the second close tells nothing.
    dialog.context.fOnDialogClose = () => calls.push(`closed, ${DialogBase.GLOBAL_DIALOG_COUNT} open`);
    stage.run(0.1);
    dialog.closeDialog(true);
    dialog.closeDialog(true);
    expect(calls).toEqual(['closed, 0 open']);
  });
});

it('leaves nothing behind after hundreds of screens', () => {
  class vTown extends SceneBase {}
  registerView('vTown', vTown);
  // Goes through scene, prompts, loading cover and messages, then returns counts of all that could
  // pile up: nodes, listeners, message owners, timers and template holds.
  const round = () => {
    mgrDirector.enterScene('vTown');
    mgrTip.alertPrompt2('a', 'b', 'c', 'd');
    mgrTip.showLoadingTip('soak');
    stage.run(0.3, 0.1);
    mgrTip.hideLoadingTip('soak');
    mgrTip.alertPrompt('a', 'b', 'c').closeDialog(true);
    mgrDirector.removeCurScene();
    MsgHandler.sendMsg('MSG_NOBODY');
    const { canvas, root } = stage;
    let nodes = 0;
    let listeners = root.listenerCount() + canvas.listenerCount();
    canvas.walk((node) => {
      nodes++;
      listeners += node.listenerCount();
    });
    return [
      nodes,
      listeners,
      MsgHandler.ownerCount,
      stage.host.timerCount,
      assets.holdCount('view/dialog/vPromptDialog', 'template'),
    ];
  };
  // The first round is the measure, since it may create things that stay for good. Anything that
  // leaks once a round would be 301 higher at the end.
  const first = round();
  for (let i = 0; i < 300; i++) round();
  expect(round()).toEqual(first);
});

describe('tips', () => {
  const texts = () =>
    mgrTip.getTipRootNode().children.map((node) => (node as unknown as { labelContent: Label }).labelContent.text);

  it('come one a second, equal ones once', () => {
    // Three equal tips at once give one. The timer is null after a second, so nothing has stayed
    // in the queue.
    for (let i = 0; i < 3; i++) mgrTip.showMsgTip('A');
    expect(texts()).toEqual(['A']);
    stage.run(1.01);
    expect(mgrTip.msgTipTimer).toBeNull();
    mgrTip.showMsgTip('A');
    expect(texts()).toEqual(['A', 'A']);
    // the same words stand there once
    stage.run(0.5);
    expect(texts()).toEqual(['A']);
    stage.run(3);
    // The first is shown at once and the others wait: after 1.01 s the second stands beside it,
    // and the third has its turn later.
    for (const text of ['1', '2', '3']) mgrTip.showMsgTip(text);
    expect(texts()).toEqual(['1']);
    stage.run(1.01);
    expect(texts()).toEqual(['1', '2']);
    stage.run(5);
    expect(texts()).toEqual([]);
    expect(stage.host.timerCount).toBe(0);
  });

  it('stay as long as they take to read, and make room for those that follow', () => {
    const long = '存储空间不足，进度暂时无法保存，请清理设备空间后继续游戏';
    for (const text of [long, '一', '二', '三']) mgrTip.showMsgTip(text);
    // The long text must still be there at full opacity after 4 s, although three more tips have
    // come since; by 7 s all are gone.
    stage.run(4);
    const { children } = mgrTip.getTipRootNode();
    expect(texts()).toContain(long);
    // Only the first child is tested: for the others the index is not zero, which already counts
    // as true.
    expect(children.every(({ opacity }, i) => i || opacity === 255)).toBe(true);
    const edges = children.map((node) => {
      const { nodeBg } = node as unknown as { nodeBg: SceneNode };
      return [node.y - nodeBg.height / 2, node.y + nodeBg.height / 2];
    });
    edges.sort(([a], [b]) => a - b);
    // Sorted by lower edge, each tip must begin at or above the upper edge of the one below.
    // Because of slice(1), edges[i] is that lower neighbour and not the tip itself.
    expect(edges.slice(1).every(([bottom], i) => bottom >= edges[i][1])).toBe(true);
    stage.run(3);
    expect(texts()).toEqual([]);
  });

  it('go away, shown or still waiting, when a result comes up; what matters is told when it closes', () => {
    mgrTip.onLoad();
    for (const text of ['一', '二']) mgrTip.showMsgTip(text);
    stage.run(0.5);
    mgrTip.tellAfterwards('三');
    const dialog = mgrDirector.openDialog('vPromptDialog');
    // Clears the tip on screen and the one still in the queue. The text given to tellAfterwards is
    // kept until the dialog has closed.
    dialog.becomeResult();
    stage.run(0.4);
    expect(texts()).toEqual([]);
    stage.run(2);
    expect(texts()).toEqual([]);
    // the answer to what is tapped there is seen
    mgrTip.showMsgTip('四');
    expect(texts()).toEqual(['四']);
    dialog.closeDialog(true);
    // A tip was shown just before, so the kept one may have to wait for its turn; a little over a
    // second covers that.
    stage.run(1.2);
    expect(texts()).toContain('三');
  });

  it('show received items one after another, also after a change of scene', () => {
    Manager.loadAllManagers();
    installPorts({ tableEntry: (_table, id) => ({ name: `item ${id}`, desc: '', icon: '' }) });
    mgrTip.addGotItemTip(5, 2);
    mgrTip.addGotItemTipGroup([
      { itemId: 6, amount: 1 },
      { itemId: 7, amount: 30000 },
    ]);
    const shown = () =>
      (DialogBase.CUR_VIEWS.vGotItemDialog as vGotItemDialog)?.context.items.map((item: any) => item.itemId);
    expect(shown()).toEqual([5]);
    // Takes the open dialog down with the scene, but the group still waiting is kept. The next
    // item added sets the queue going again, and 6 and 7 come before 8.
    mgrDirector.removeCurScene();
    expect(shown()).toBeUndefined();
    mgrTip.addGotItemTip(8, 1);
    expect(shown()).toEqual([6, 7]);
    DialogBase.CUR_VIEWS.vGotItemDialog.closeDialog(true);
    expect(shown()).toEqual([8]);
    DialogBase.CUR_VIEWS.vGotItemDialog.closeDialog(true);
    const words = mgrTip.alertPrompt('', 'first read this', 'ok');
    // An open prompt holds received items back however long it is read; the item follows shortly
    // after it closes.
    mgrTip.addGotItemTip(9, 1);
    stage.run(3);
    expect(shown()).toBeUndefined();
    words.closeDialog(true);
    stage.run(0.2);
    expect(shown()).toEqual([9]);
    DialogBase.CUR_VIEWS.vGotItemDialog.closeDialog(true);
  });

  it('hold what was received back until the story is over', () => {
    let bTelling = true;
    installPorts({ tableEntry: () => ({ name: '', desc: '', icon: '' }), isTelling: () => bTelling });
    mgrTip.addGotItemTip(5, 1);
    mgrTip.addGotItemTip(6, 1);
    stage.run(3);
    // While the story is told nothing is shown, but both items are still waiting. They then come
    // in the order received, each in a dialog of its own.
    expect([DialogBase.CUR_VIEWS.vGotItemDialog, mgrTip.isGotItemWaiting()]).toEqual([undefined, true]);
    bTelling = false;
    stage.run(1);
    for (const itemId of [5, 6]) {
      const shown = DialogBase.CUR_VIEWS.vGotItemDialog as vGotItemDialog;
      expect(shown.context.items).toMatchObject([{ itemId }]);
      shown.closeDialog(true);
    }
    expect([mgrTip.isGotItemWaiting(), stage.host.timerCount]).toEqual([false, 0]);
  });

  it('put counts on buttons', () => {
    const button = new SceneNode();
    button.setSize(100, 60);
    stage.canvas.addChild(button);
    mgrTip.setCountBadgeValue(button, 3, 'vMark');
    mgrTip.setCountBadgeValue(button, 5, 'vMark');
    // The second value replaces the first on the same badge. On a button of 100 by 60 the top
    // right corner is at 50, 30, so the badge sits 15 inward and 11 down.
    expect(button.children.map((node) => [node.x, node.y])).toEqual([[35, 19]]);
    expect(button.getComponentInChildren(Label)?.text).toBe('5');
    // Zero takes the badge away altogether instead of showing a 0.
    mgrTip.setCountBadgeValue(button, 0, 'vMark');
    expect(button.childCount).toBe(0);
    mgrTip.setCountBadgeValue(button, 1, 'vMark', null, null, 1.25);
    expect(button.children.map((node) => [node.x, node.y, node.scale])).toEqual([[40, 24, 1.25]]);
  });

  it('let icons fly, at most ten, and report once', () => {
    let arrived = 0;
    mgrTip.showItemBoomTo('2d/none', 38, 30, { x: 100, y: 100 }, { x: 400, y: 900 }, 20, () => arrived++);
    // Twenty are asked for and ten fly. The callback runs once for all of them, not once per icon.
    expect(mgrTip.getTipRootNode().childCount).toBe(10);
    stage.run(1.2);
    expect([mgrTip.getTipRootNode().childCount, arrived]).toEqual([0, 1]);
  });

  it('keep the loading cover while anyone needs it', () => {
    mgrTip.showLoadingTip('advertisement');
    // Two names ask for the cover but share one node. Hiding answers false while another name
    // still needs it and true when the last one lets go.
    mgrTip.showLoadingTip('vloadingScene', null, 0);
    expect(mgrDirector.getRoot().childCount).toBe(1);
    expect(mgrTip.hideLoadingTip('advertisement')).toBe(false);
    expect(mgrTip.isShowingLoadingTip()).toBe(true);
    expect(mgrTip.hideLoadingTip('vloadingScene')).toBe(true);
    expect(mgrDirector.getRoot().childCount).toBe(0);
  });
});
