/** Names of the reports that features make to the task system. */
export const E_TASK_MESSEGE = {
  MSG_GOT_ITEM: 'MSG_GOT_ITEM',
  MSG_SURVIVAL_DAYS: 'MSG_SURVIVAL_DAYS',
  MSG_ALIVE_TO_DAYINDEX: 'MSG_ALIVE_TO_DAYINDEX',
  MSG_START_NEW_DAY: 'MSG_START_NEW_DAY',
  MSG_TAKE_OUT_FOOD_FALL_COUNT: 'MSG_TAKE_OUT_FOOD_FALL_COUNT',
  MSG_FINISH_STROY: 'MSG_FINISH_STROY',
  MSG_SLELECT_OPTION: 'MSG_SLELECT_OPTION',
  MSG_NPC_INTERACTIVE: 'MSG_NPC_INTERACTIVE',
} as const;

export enum E_TASK_STATE {
  locked = 1,
  Executing = 2,
  Finished = 3,
  GetedReward = 4,
}

/** Tasks. There are none yet: reports are taken and count for nothing. */
export class mgrTask {
  static commitData(_message: string, _amount: number, _param = ''): void {}
  static finishBaseTask(_baseTaskId: number): void {}
  static tryAddMainTaskProgress(): void {}
}
