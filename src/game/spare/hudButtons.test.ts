/*
 * Plays the spare HUD buttons in a test world and checks what they set off: flyers by the messages
 * that reach a listener, the end of the day by the prompts shown and the game clock.
 */
import { expect, it, vi } from 'vitest';
import { SceneNode } from '../../engine';
import { ScleableButton } from '../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { openTestWorld } from '../test/openTestWorld';
import { discardFlyersWith, SPARE_BUTTONS } from './hudButtons';

it('flyers fly while their button is held, and no longer', () => {
  const { stage } = openTestWorld();
  const node = new SceneNode('button');
  node.setSize(80, 80);
  discardFlyersWith(node.addComponent(ScleableButton));
  stage.canvas.addChild(node);
  let flown = 0;
  MsgHandler.registerListeners(node, { LOVE_DISCARD_FLYER: () => flown++ });
  // One flyer at once and one each at 0.1, 0.2, 0.3 and 0.4 seconds make 5.
  stage.hold(node, 0.45);
  expect(flown).toBe(5);
  stage.run(1);
  expect(flown).toBe(5);
});

it('the first day cannot be ended early, any other when the player means it', () => {
  openTestWorld();
  const tip = vi.spyOn(mgrTip, 'showMsgTip').mockReturnValue(undefined);
  const ask = vi.spyOn(mgrTip, 'alertPrompt2');
  mgrGameTimer.setDayAndTime(1, 30000);
  SPARE_BUTTONS.CC_buttonStopAllDay.tap();
  expect([tip.mock.calls.length, ask.mock.calls.length]).toEqual([1, 0]);
  mgrGameTimer.setDayAndTime(2, 30000);
  SPARE_BUTTONS.CC_buttonStopAllDay.tap();
  // Asking alone must not move the clock; only the callback of the confirm button, the fifth
  // argument, does.
  expect(mgrGameTimer.getTodayTime()).toBe(30000);
  const [, , , , end] = ask.mock.calls[0];
  end?.();
  expect(mgrGameTimer.getTodayTime()).toBe(mgrGameTimer.dayEndTime);
});
