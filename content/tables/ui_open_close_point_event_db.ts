import { table } from '../schema/table';

/** Screens whose opening is counted, with the context fields that tell more about it. */
const views: [id: string, pointEventId: number, field?: string][] = [
  ['vBagDialog', 71001, 'loverNpcId'],
  ['vPhoneDialog', 71002],
  ['vTaskDialog', 71003, 'curTaskId'],
  ['vStoryDialog', 71004, 'storyId'],
  ['vChatDialog', 71005, 'chatId'],
  ['vSettingDialog', 71006],
  ['vLotterySelectDialog', 71007],
  ['vSuperMarketDialog', 71008],
  ['vSmallMapDialog', 71009],
];

export default table(
  'ui_open_close_point_event_db',
  views.map(([id, pointEventId, field = '']) => ({
    id,
    pointEventId,
    followContextFiled1: field,
    followContextFiled2: '',
    followContextFiled3: '',
  })),
);
