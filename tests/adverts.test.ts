/*
 * Plays the city through its dialogs and buttons and checks when banners show, what they cover,
 * and what visits and videos pay. play() starts a game and adds helpers to open and close dialogs
 * and to feed in remote values as JSON. revival() builds on it for the offer to go on: it records
 * the outcomes in a list and can hold a video's answer back. Each test starts its own game, then
 * moves time forward with run or until before it looks at the result.
 */
import { expect, test } from 'vitest';
import type { SceneNode } from '../src/engine';
import { city } from './rig/city';
import { quietDay } from './rig/records';

const DIAMOND = 1;
const SCREENS = [
  [576, 1024],
  [768, 1024],
  [576, 1247],
];
/** the prompt that can be closed, and the plain one */
const PROMPTS = ['vPromptDialogWithNativeBannerButton', 'vPromptDialog'];

/**
 * The managers are imported after city() has resolved, so they load no sooner than the game they
 * belong to. openDialogs is handed out as a function because the list has to be read at the moment
 * of asking.
 */
async function play() {
  const game = await city({ record: quietDay(9) });
  const { cfg } = await import('../src/cfg');
  const { mgrCop } = await import('../src/game/manager/host/mgrCop');
  const { mgrBannerInt } = await import('../src/game/manager/host/mgrBannerInt');
  const { DialogBase } = await import('../src/zbframework/view/DialogBase');
  const open = async (name: string) => {
    const dialog = game.mgrDirector.openDialog(name, { btnTexts: ['不了', '好'], btnText: '好' });
    await game.run(1);
    return dialog;
  };
  const close = async () => {
    for (const dialog of DialogBase.openDialogs) dialog.closeDialog(true);
    await game.run(0.5);
  };
  const receive = (values: object) => mgrCop.onReceiveSdkCop(JSON.stringify(values));
  return { ...game, cfg, receive, mgrBannerInt, open, close, openDialogs: () => DialogBase.openDialogs };
}

test('banners come only where remote values ask for them, one at a time, and stay away once closed', async () => {
  const { receive, mgrBannerInt, open, close, shown, tap, host } = await play();
  const [prompt] = PROMPTS;
  // Three views of one fact: what the manager says, whether the banner is on the stage, and
  // whether the extra button of the prompt is there. They have to change together.
  const state = () =>
    [mgrBannerInt.isNativeBannerShowing(), shown('vNativeBanner'), shown('CC_buttonNative')].map(Boolean);
  await open(prompt);
  expect(state()).toEqual([false, false, false]);
  await close();

  receive({ banner_vPromptDialog: '100', b_native_banner_button_show11: '1' });
  await open(prompt);
  expect(state()).toEqual([true, true, true]);
  expect(mgrBannerInt.bannerDialog?.opacity).toBe(255);
  // With two answers the buttons mirror each other about the middle, so their x values differ in
  // sign alone.
  expect(shown('CC_button2GrayPack')!.x).toBe(-shown('CC_nodeBtnNative')!.x);
  await tap('CC_nodeParent/CC_buttonClose');
  // the answer that is left stands in the middle
  expect([state(), shown('CC_button2GrayPack')!.x]).toEqual([[false, false, false], 0]);
  // Closing the banner outlives the dialog: a prompt opened straight afterwards still comes
  // without one.
  await close();
  await open(prompt);
  expect(state()).toEqual([false, false, false]);
  await close();
  // The host's clock jumps by 61_000 while no game time is played. The same prompt had no banner
  // before the jump and has one after it.
  host.time += 61_000;
  await open(prompt);
  expect(state()).toEqual([true, true, true]);
  // This time the dialog is closed and not the banner, which has to go along with it.
  await close();
  expect(state()).toEqual([false, false, false]);
});

test('a banner makes room for the water and for the settings of the host', async () => {
  const { receive, mgrBannerInt, shown, tap, until, stage } = await play();
  const { MsgHandler } = await import('../src/zbframework/manager/MsgHandler');
  const { MESSAGE } = await import('../src/game/MESSAGE');
  receive({ b_advanced_setting: '1' });
  const leave = [
    async () => {
      await tap('CC_buttonZQ');
      // their code comes late: they would open in the next test's game
      await until(() => stage.findText('返回'), "the host's settings");
    },
    () => MsgHandler.sendMsg(MESSAGE.MSG_START_FISH, { id: 1, pos: { x: 0, y: 0 } }),
  ];
  // The banner is shown anew for each way of leaving, so the second way can't pass on what the
  // first has hidden.
  for (const go of leave) {
    mgrBannerInt.showBanner('banner_vGameScene', 'vGameScene');
    expect(Boolean(shown('vNativeBanner'))).toBe(true);
    await go();
    expect(Boolean(shown('vNativeBanner'))).toBe(false);
  }
});

test('no banner lies over a button, on any screen', async () => {
  const { cfg, receive, mgrBannerInt, open, close, stage } = await play();
  // The set drops prompts that the table names as well, so no dialog is opened twice on one
  // screen.
  const names = [...new Set([...PROMPTS, ...Object.keys(cfg.get_ad_banner_int_ui_db_map())])];
  const remote = {
    b_native_banner_button_show11: '1',
    b_native_banner_button: '1',
    b_open_jump_other_game_number12: '1',
  };
  receive({ ...remote, ...Object.fromEntries(names.map((name) => [`banner_${name}`, '100'])) });
  // Lower and upper edge on the screen. With anchorY 0.5 and height 80 the lower edge is taken 40
  // below the node's origin, and the upper one is 80 above that.
  const edges = (node: SceneNode) => {
    const bottom = node.localToScreen(0, -node.anchorY * node.height).y;
    return [bottom, bottom + node.height];
  };
  for (const [width, height] of SCREENS) {
    stage.resize(width, height);
    for (const name of names) {
      const dialog = await open(name);
      // The assertions on bannerDialog and its frame make the test fail where a dialog gets no
      // banner, so a missing banner doesn't count as one that covers nothing.
      const [bottom, top] = edges(mgrBannerInt.bannerDialog!.findDeep('CC_nodeParent')!);
      dialog.walk((node) => {
        // Hidden nodes and nodes without a button part may lie under the banner.
        if (!node.activeInTree || !node.components.some((part) => part.constructor.name === 'ScleableButton')) return;
        const [low, high] = edges(node);
        // A button passes when it ends at or below the banner's lower edge or begins at or above
        // its upper one; touching is allowed. For a banner from 0 to 100, a button from 100 to 160
        // passes and one from 90 to 150 fails.
        expect(high <= bottom || low >= top, `${node.name} of ${name}, ${width} × ${height}`).toBe(true);
      });
      await close();
    }
  }
});

test('a visit to another game pays the diamonds that its picture promises, once', async () => {
  const { open, tap, run } = await play();
  const { mgrPlayer } = await import('../src/game/manager/mgrPlayer');
  const before = mgrPlayer.getItemAmount(DIAMOND);
  await open('vWelfareDialog');
  // Both rounds expect the same sum, before + 10: the first visit pays and the second adds
  // nothing.
  for (let visit = 0; visit < 2; visit++) {
    await tap('CC_button1');
    await run(1);
    expect(mgrPlayer.getItemAmount(DIAMOND)).toBe(before + 10);
    (globalThis as any).vGotItemDialog?.closeDialog(true);
  }
});

/** the offer to go on for a video, with the channel's own answers; `wait` keeps the next one back */
async function revival() {
  const game = await play();
  const { ZBEventDispatcher } = await import('../src/zbsdk/events/ZBEventDispatcher');
  const { ZBSdkManager } = await import('../src/zbsdk/core/ZBSdkManager');
  const outcomes: string[] = [];
  const offer = () =>
    game.mgrDirector.openDialog('vRebornDialog', {
      sureCallback: () => outcomes.push('on'),
      cancleCallback: () => outcomes.push('end'),
    });
  const wait = () => {
    let request: object | undefined;
    // Has to be registered before the tap that asks for the video. It takes one request and stops
    // the event there, so that listeners after it don't answer; later requests pass as usual.
    ZBEventDispatcher.getInstance().once('/c/openAdv', 3, (event) => {
      event.stopImmediatePropagation();
      request = event.data;
    });
    // The answer carries the fields of the caught request along, and its own fields win where both
    // have one. The request is read when the answer is given, not when wait() is called.
    return (answer: object) => ZBSdkManager.getInstance().response('/c/openAdvResult', { ...request, ...answer });
  };
  return { ...game, outcomes, offer, wait, left: () => game.stage.texts(game.shown('CC_labelTime')!).join() };
}

test('the offer to go on ends by itself, and waits while the video plays', async () => {
  const { outcomes, offer, wait, left, run, stage, shown } = await revival();
  offer();
  // Nothing has happened after 4.9 and the end has come by 5.9, so the offer lasts about five
  // seconds.
  await run(4.9);
  expect(outcomes).toEqual([]);
  await run(1);
  expect(outcomes).toEqual(['end']);
  const answer = wait();
  offer();
  await run(2.1);
  // The second tap must not ask for another video: wait() holds back one request, and a second
  // would get past it to the channel's own answer.
  for (let tap = 0; tap < 2; tap++) stage.tapNode(shown('CC_buttonSure')!);
  await run(20);
  // 2.1 of 5 seconds are gone, so the label reads 3 for the 2.9 that are left. The 20 seconds of
  // video don't count.
  expect(left()).toBe('3');
  // Code 0 doesn't count as a watched video: no outcome is added, and the countdown goes on from
  // where it stood.
  answer({ code: 0, msg: '' });
  await run(2.9);
  expect([left(), outcomes]).toEqual(['1', ['end']]);
  stage.tapNode(shown('CC_buttonSure')!);
  await run(1);
  expect(outcomes).toEqual(['end', 'on']);
});

test('whoever wants to go on again too soon is told so, and has the rest of the time to try once more', async () => {
  const { outcomes, offer, left, run, until, tap, tapText, stage, shown, mgrBag } = await revival();
  const goOn = async () => {
    offer();
    await until(() => shown('CC_buttonSure'));
    stage.tapNode(shown('CC_buttonSure')!);
  };
  await goOn();
  await until(() => outcomes.length);
  // The second attempt follows the first success at once and is refused with the message that it
  // is too soon.
  await goOn();
  await until(() => stage.findText('冷却中,请稍后再试'));
  // The refusal leaves the offer open and its countdown running: after 3.1 of 5 seconds 1.9 are
  // left, shown as 2. By then another tap succeeds.
  await run(3.1);
  expect([left(), outcomes]).toEqual(['2', ['on']]);
  stage.tapNode(shown('CC_buttonSure')!);
  await until(() => outcomes.length > 1);
  expect(outcomes).toEqual(['on', 'on']);

  // the same for whoever keeps their ticket
  mgrBag.addItemAmount(12, 1, '');
  // With a ticket (item 12) in the bag, the button leads to a choice between video and ticket.
  // Choosing the video too soon is refused as before, and here the time is left to run out.
  await goOn();
  await tapText('看广告');
  await until(() => stage.findText('冷却中,请稍后再试'));
  await until(() => outcomes.length > 2);
  expect(outcomes).toEqual(['on', 'on', 'end']);
  // Paying with the ticket works although the video has just been refused, and it uses the ticket
  // up.
  await goOn();
  await tap('CC_button1');
  await until(() => outcomes.length > 3);
  expect([outcomes.at(-1), mgrBag.getItemAmount(12)]).toEqual(['on', 0]);
});

test('free gold is as much as the screen promises', async () => {
  const { open, tap, until, shown, stage } = await play();
  const { mgrPlayer } = await import('../src/game/manager/mgrPlayer');
  const before = mgrPlayer.getItemAmount(2);
  const screen = await open('vFreeGoldDialog');
  // The promise is the first text on the screen that starts with a plus. The gain is written the
  // same way, so a gain of 500 must have been announced as exactly "+500".
  const [promise] = stage.texts(screen).filter((text) => text.startsWith('+'));
  await tap('CC_buttonSure');
  await until(() => !shown('vFreeGoldDialog'));
  expect(`+${mgrPlayer.getItemAmount(2) - before}`).toBe(promise);
});
