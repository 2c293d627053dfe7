import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { Condition } from './Condition';

/** The stages of the player's life. There are no rewards yet, but there is always something to aim at. */
export class mgrLifeStage {
  static isHaveRewardCanReceive(): boolean {
    return false;
  }
  static getCurTarget(): Tables['life_target_db'] | undefined {
    let found: Tables['life_target_db'] | undefined;
    cfg.forDb_life_target_db((_id, row) => {
      if (Condition.tryAnalysisCondition(row.condition)) found = row;
      return found !== undefined;
    });
    return found;
  }
}
