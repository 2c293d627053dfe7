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
  MSG_MONEY_NUM: 'MSG_MONEY_NUM',
  MSG_CURRENT_GARBAGE_AMOUNT: 'MSG_CURRENT_GARBAGE_AMOUNT',
  MSG_WECHAT_CONTACTS_NUM: 'MSG_WECHAT_CONTACTS_NUM',
  MSG_FAVORITE_GREATER_30_NUM: 'MSG_FAVORITE_GREATER_30_NUM',
  MSG_FAVORITE_GREATER_60_NUM: 'MSG_FAVORITE_GREATER_60_NUM',
  MSG_PLOT_NPC_FAVORABILITY: 'MSG_PLOT_NPC_FAVORABILITY',
} as const;

export enum E_TASK_STATE {
  locked = 1,
  Executing = 2,
  Finished = 3,
  GetedReward = 4,
}

export enum MAIN_TASK_TYPE {
  GUIDE = 0,
  CONDITION = 1,
  NIGHT = 2,
  NIGHT_DELAY = 3,
}

export enum MAIN_TASK_STATE {
  EXECUTING = 1,
  DELAY = 2,
}

/** Tasks. There are none yet: reports are taken and count for nothing. */
export class mgrTask {
  static commitData(_message: string, _amount: number, _param = ''): void {}
  static finishBaseTask(_baseTaskId: number): void {}
  static tryAddMainTaskProgress(): void {}
  /** [done, wanted] */
  static getBaseTaskProgress(_baseTaskId: number): [number, number] {
    return [0, 1];
  }

  // ---- the main line: what the player owes. Nobody calls yet.

  static getMainTaskProgress(): number {
    return 0;
  }
  static getMainTaskRuningState(): MAIN_TASK_STATE {
    return MAIN_TASK_STATE.EXECUTING;
  }
  static isMainTaskFinished(_mainTaskId: number): boolean {
    return true;
  }
  /** whether a payment that was put off is due today */
  static isTodayReplayment(): boolean {
    return false;
  }
  static unlockMainTaskId(_mainTaskId: number): void {}
}
