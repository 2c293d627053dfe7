import { table } from '../schema/table';

/** Screens with room for a banner along the lower edge: no button of theirs lies there, on any screen. */
export default table('ad_banner_int_ui_db', [
  {
    id: 'vPromptDialog',
    bannerEventId: 'banner_vPromptDialog',
    nativeExtraBtnCop: 'b_native_banner_button_show11',
    nativeExtraBtnOffsetY: 80,
  },
]);
