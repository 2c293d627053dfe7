/*
 * Lists the two apps of the phone, each with the name of its view and two button icons.
 */
import { table } from '../schema/table';

export default table('phone_app_db', [
  {
    id: 1,
    appName: '微聊',
    appViewName: 'vPhoneWeChat',
    appBtnIcon1: '2d/ui/phone/chat1',
    appBtnIcon2: '2d/ui/phone/chat2',
  },
  {
    id: 10,
    appName: '设置',
    appViewName: 'vPhoneSetting',
    appBtnIcon1: '2d/ui/phone/setting1',
    appBtnIcon2: '2d/ui/phone/setting2',
  },
]);
