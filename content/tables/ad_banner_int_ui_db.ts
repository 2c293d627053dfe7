import type { AdViewName } from '../schema/ids';
import { table } from '../schema/table';

/** Screens with a place for a banner at the lower edge. */
const views: AdViewName[] = ['vBagDialog', 'vPhoneDialog', 'vTaskDialog', 'vLotterySelectDialog', 'vSuperMarketDialog'];

export default table('ad_banner_int_ui_db', [
  ...views.map((id) => ({
    id,
    bannerEventId: `banner_${id}` as const,
    nativeExtraBtnCop: '',
    nativeExtraBtnOffsetY: 0,
  })),
  {
    id: 'vPromptDialog',
    bannerEventId: 'banner_vPromptDialog',
    nativeExtraBtnCop: 'b_native_banner_button_show11',
    nativeExtraBtnOffsetY: 80,
  },
]);
