import { table } from '../schema/table';

/** The themes are items; the bag holds those that one owns. */
export default table('phone_theme_db', [
  { id: 8001, idx: 1, settingIcon: '2d/ui/phone/theme1' },
  { id: 8002, idx: 2, settingIcon: '2d/ui/phone/theme2' },
]);
