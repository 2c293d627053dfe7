/*
 * Checks that the button leading to a banner takes its caption from the advert's data and falls
 * back to a fixed text when the advert names none.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrNativeAdSdk } from '../../../manager/host/mgrNativeAdSdk';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { startTestGame } from '../../../test/startTestGame';
import { vGarbageGotItemDialog } from './vGarbageGotItemDialog';

beforeAll(() => loadTemplates('dialog/vGarbageGotItemDialog'));

test('the button to a banner says what the advert wants', () => {
  startTestGame();
  const stage = openTestScreen();
  registerView('vGarbageGotItemDialog', vGarbageGotItemDialog);
  // The value 2 makes the dialog show its second group of buttons, the one whose native button has
  // a caption that changes.
  vi.spyOn(mgrSdk, 'getCopNumberValueByKey').mockReturnValue(2);
  mgrDirector.openDialog('vGarbageGotItemDialog', { itemId: 1, amount: 2 });
  stage.run(0.5);
  const texts = ['安装', undefined].map((targetTitle) => {
    // New data alone does not touch the label; the message sent next makes the dialog read it
    // again.
    mgrNativeAdSdk._onReceiveNativeData('2', { targetTitle }, {});
    MsgHandler.sendMsg('MSG_NATIVE_BAR_SHOW', { show: true });
    stage.run(0.1);
    return ['安装', '查看广告'].filter((text) => stage.findText(text));
  });
  // Each round lists which of the two captions is found, so a stale caption from the round before
  // would fail too.
  expect(texts).toEqual([['安装'], ['查看广告']]);
});
