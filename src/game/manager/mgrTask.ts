export { E_TASK_MESSEGE } from './E_TASK_MESSEGE';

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
  static onLoad(): void {}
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
