import { E_TASK_STATE } from './mgrTask';

export interface ShownTask {
  curTaskId: number;
  taskStartTime: number;
  sortOrder: number;
}

/** Chains of plot tasks that characters offer. Nobody offers one yet. */
export class mgrPlot {
  static onLoad(): void {}
  /** NPC tag → ids of the chains that a talk with them, or their nearness, may start */
  static npcTag2SeriesTaskIds: Record<string, number[]> = {};
  /** NPC tag → the `param` lists of the steps that are waiting there */
  static npcParams: Record<string, string[][][]> = {};

  static isSeriesTaskCanStart(_chainId: number, _bNear = false): boolean {
    return false;
  }
  static getNeedNpcFinishedTasks(_npcTag: string): number[] {
    return [];
  }
  static getNeedNpcExecuteTasks(_npcTag: string): number[] {
    return [];
  }
  static unlockNewTaskId(_taskId: number): void {}
  /** returns the next task of the chain, or 0 */
  static obtainTaskReward(_taskId: number): number {
    return 0;
  }
  /** chains that the player has not looked at */
  static readonly newTaskIds: number[] = [];
  /** character id → what the player has to do with them */
  static npcInfos: Record<string, unknown> = {};

  /** what the task bar shows, the most urgent first */
  static getAllNeedShowTaskIds(): ShownTask[] {
    return [];
  }
  static getTaskState(_taskId: number): E_TASK_STATE {
    return E_TASK_STATE.locked;
  }
  /** 1 main line, 2 romance, 3 side line */
  static getTaskType(_taskId: number): number | undefined {
    return undefined;
  }
  /** characters with whom there is a chat */
  static getHaveChatNpcIds(): number[] {
    return [];
  }
  static tryUpdate(): void {}
}
