/** Chains of plot tasks that characters offer. Nobody offers one yet. */
export class mgrPlot {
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
  static obtainTaskReward(_taskId: number): void {}
}
