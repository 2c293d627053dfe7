/*
 * Drives the settings screen on a test stage with taps and finger paths, and checks its switches,
 * the parts that remote values uncover, the two hidden entrances and the choice of a prepared
 * record. Each test opens the dialog through openSettings, which hands over the remote values
 * first. What is open is read from DialogBase.CUR_VIEWS, which the tests share, so the scene is
 * removed after each one.
 */
import { afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { assets } from '../../../../engine';
import type { TestStage } from '../../../../engine/test/TestStage';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrChannel } from '../../../manager/host/mgrChannel';
import { mgrCop } from '../../../manager/host/mgrCop';
import { startTestGame } from '../../../test/startTestGame';
import { vDebugPickerDialog } from '../developers/vDebugPickerDialog';
import { vSettingDialog } from './vSettingDialog';

let stage: TestStage;
const opened = () => Object.keys(DialogBase.CUR_VIEWS);

beforeAll(() => loadTemplates('dialog/vSettingDialog', 'dialog/vDebugPickerDialog'));
beforeEach(() => {
  startTestGame({ item_template_db: {} });
  stage = openTestScreen();
  // Dialogs are opened by the name under which they were registered, so two empty classes with the
  // right names are enough to show that the hidden entrances lead there.
  class vDebugInfoDialog extends DialogBase {}
  class vRecordShowDialog extends DialogBase {}
  for (const view of [vSettingDialog, vDebugPickerDialog, vDebugInfoDialog, vRecordShowDialog]) {
    registerView(view.name, view);
  }
});
afterEach(() => {
  mgrDirector.removeCurScene();
  mgrCop.onReceiveSdkCop('');
});

function openSettings(remote: object = {}): vSettingDialog {
  // The remote values must arrive before the dialog opens, because it decides about the service
  // text and the record button while it loads.
  mgrCop.onReceiveSdkCop(JSON.stringify(remote));
  const dialog = mgrDirector.openDialog<vSettingDialog>('vSettingDialog');
  stage.run(0.3);
  return dialog;
}

it('switches music off and on again, from whatever volume', () => {
  const dialog = openSettings();
  mgrSound.setMusicVomue(0.5);
  stage.tapNode(dialog.nodeMusicOpen);
  expect([mgrSound.getMusicVolmue(), dialog.nodeMusicOpen.active, dialog.nodeMusicClose.active]).toEqual([
    0,
    false,
    true,
  ]);
  // Switching on gives the full volume of 1 and not the earlier 0.5: the switch asks only whether
  // the volume is above zero.
  stage.tapNode(dialog.nodeMusicClose);
  expect([mgrSound.getMusicVolmue(), dialog.nodeMusicOpen.active]).toEqual([1, true]);
});

it('shows what is for testers and for help only when it is switched on', () => {
  const plain = openSettings();
  expect([plain.buttonRecordChoose.node.active, plain.labelKeFu.node.active]).toEqual([false, false]);
  expect(plain.buttonLogin.node.active).toBe(false);
  // Twelve touches would be enough for the record viewer, but without the testers' value none of
  // them is counted.
  for (let i = 0; i < 12; i++) stage.tapNode(plain.nodeTitle);
  expect(opened()).toEqual(['vSettingDialog']);
  plain.closeDialog(true);
  const testing = openSettings({ b_driving_douyin_switch: '1', kefu_text: '客服' });
  expect([testing.buttonRecordChoose.node.active, testing.labelKeFu.text]).toEqual([true, '客服']);
  MsgHandler.sendMsg('MSG_SDK_USER_LOGIN_RESULT', { bSuccessful: false });
  expect(testing.buttonLogin.node.active).toBe(true);
});

it('opens the record viewer after ten quick touches on the title', () => {
  const dialog = openSettings({ b_driving_douyin_switch: '1' });
  const touch = (times: number) => {
    for (let i = 0; i < times; i++) stage.tapNode(dialog.nodeTitle);
  };
  touch(9);
  // The count is cleared every 2 seconds from the first touch on, so the first nine are forgotten
  // here and nine more do not add up to ten.
  stage.run(2.1);
  touch(9);
  expect(opened()).toEqual(['vSettingDialog']);
  touch(1);
  expect(opened()).toEqual(['vRecordShowDialog']);
});

it('lets testers in after five turns across the point of touch, the first to the left', () => {
  mgrChannel.setChannelName('web');
  const dialog = openSettings({ b_can_open_debug: '1' });
  const swing = (...path: number[]) => {
    stage.touches.start(1, 288, 900);
    for (const x of path) stage.touches.move(1, 288 + x, 900);
    stage.touches.end(1, 288, 900);
  };
  // The first 30 counts for nothing, as a turn to the left must come first. The other four moves
  // make four turns, one too few.
  swing(30, -30, 30, -30, 30);
  // A new touch starts again from zero, so this turn is not the fifth of the swing before.
  swing(-30);
  // Moves of 19 stay within the range of 20, which leaves three turns.
  swing(-19, 30, -30, 30, -30, 19);
  expect(opened()).toEqual(['vSettingDialog']);
  // The last -30 is the fifth turn and opens the dialog. The 30 after it is a sixth turn in the
  // same touch and must not open another.
  swing(30, -30, 30, -30, 30, -30, 30);
  expect(opened()).toEqual(['vSettingDialog', 'vDebugInfoDialog']);
  expect(dialog.isValid).toBe(true);
});

it('stays in the running game when a prepared record is broken', () => {
  assets.put('cfg/record_local', 'json', [{ desc: '第5天', recordStr: 'H8KLbroken' }]);
  const dialog = openSettings({ b_driving_douyin_switch: '1' });
  stage.tapNode(dialog.buttonRecordChoose.node);
  const picker = DialogBase.CUR_VIEWS.vDebugPickerDialog as vDebugPickerDialog;
  expect(picker.context.conf.map((row) => row.text)).toEqual(['关闭', '第5天']);
  stage.run(0.3);
  stage.tapText('第5天');
  expect(picker.isValid).toBe(false);
  expect(dialog.isValid).toBe(true);
  stage.run(0.1);
  // The one tip under tipRoot is the answer to the broken text, while the settings dialog stays
  // open.
  expect(mgrDirector.getUIRoot().getChildByName('tipRoot')?.childCount).toBe(1);
});
