import { mgrGameTimer } from '../mgrGameTimer';
import { asRecord, toNumber } from '../storedData';
import { type ChatInfos, readChatInfos } from './chatRecords';

/** A chain of tasks that has begun; it goes by the number of its first step. */
export interface ShownTask {
  /** the step that it stands at */
  curTaskId: number;
  /** game time at which that step began, in seconds */
  taskStartTime: number;
  /** 2 for the chain that the player has put on top, 1 for the one before it */
  sortOrder: number;
}

/** What the day record keeps of the plot. */
export class PlotRecord {
  static taskInfos: Record<string, ShownTask> = {};
  /** what has been written with each person, and in each group */
  static npcInfos: ChatInfos = {};
  static groupChatInfos: ChatInfos = {};

  static loadRecord(): void {
    const { taskInfos, npcInfos, groupChatInfos } = asRecord(mgrGameTimer.getData('mgrPlot'));
    this.npcInfos = readChatInfos(npcInfos);
    this.groupChatInfos = readChatInfos(groupChatInfos);
    this.taskInfos = {};
    for (const [chainId, info] of Object.entries(asRecord(taskInfos))) {
      const { curTaskId, taskStartTime, sortOrder } = asRecord(info);
      this.taskInfos[chainId] = {
        curTaskId: toNumber(curTaskId),
        taskStartTime: toNumber(taskStartTime),
        sortOrder: toNumber(sortOrder),
      };
    }
  }

  /** in the day record; the next flush that anybody asks for stores it */
  static saveRecord(): void {
    const { taskInfos, npcInfos, groupChatInfos } = this;
    mgrGameTimer.setData('mgrPlot', { taskInfos, npcInfos, groupChatInfos });
  }
}
