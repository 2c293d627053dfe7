import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';

type Line = Tables['update_notice_db'];
/** the lines of one notice, in the order of the table */
export type Notice = Line[];

/** What has changed in the game: the latest notice, and those before it. */
export class mgrUpdateNotice {
  private static updateCur: Notice = [];
  private static updateHistorys: Notice[] = [];

  static onLoad(): void {
    const notices: Notice[] = [];
    let lastId = 0;
    cfg.forDb_update_notice_db((_id, line) => {
      if (line.noticeId !== lastId) notices.push([]);
      lastId = line.noticeId;
      notices.at(-1)?.push(line);
    });
    this.updateCur = notices.pop() ?? [];
    this.updateHistorys = notices;
  }

  static getUpdateCur(): Notice {
    return this.updateCur;
  }
  static getUpdateHistroys(): Notice[] {
    return this.updateHistorys;
  }
}
