import { expect, test } from 'vitest';
import { city } from './rig/city';
import { quietDay } from './rig/records';

test('banners come only where remote values ask for them, one at a time, and stay away once closed', async () => {
  const game = await city({ record: quietDay(9) });
  const { mgrCop } = await import('../src/game/manager/host/mgrCop');
  const { mgrBannerInt } = await import('../src/game/manager/host/mgrBannerInt');
  const { mgrDirector } = await import('../src/zbframework/manager/mgrDirector');
  const openBag = async () => {
    mgrDirector.openDialog('vBagDialog');
    await game.run(1);
    return [mgrBannerInt.isNativeBannerShowing(), Boolean(game.shown('vNativeBanner'))];
  };
  const closeBag = async () => {
    (globalThis as any).vBagDialog.closeDialog();
    await game.until(() => !game.shown('vBagDialog'));
  };
  expect(await openBag()).toEqual([false, false]);
  await closeBag();

  mgrCop.onReceiveSdkCop(JSON.stringify({ banner_vBagDialog: '100', b_native_banner_button_show11: '1' }));
  expect(await openBag()).toEqual([true, true]);
  expect(mgrBannerInt.bannerDialog?.opacity).toBe(255);
  await game.tap('CC_nodeParent/CC_buttonClose');
  expect(mgrBannerInt.isNativeBannerShowing()).toBe(false);
  await closeBag();
  expect(await openBag()).toEqual([false, false]);
  await closeBag();
  game.host.time += 61_000;
  expect(await openBag()).toEqual([true, true]);
  await closeBag();
  expect(mgrBannerInt.isNativeBannerShowing()).toBe(false);
}, 90_000);
