import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { Condition } from './Condition';

/** The stages of the player's life. There are no rewards yet, but there is always something to aim at. */
export class mgrLifeStage {
  static onLoad(): void {}
  static isHaveRewardCanReceive(): boolean {
    return false;
  }
  static getCurTarget(): Tables['life_target_db'] | undefined {
    return Object.values(cfg.get_life_target_db_map()).find(({ condition }) =>
      Condition.tryAnalysisCondition(condition),
    );
  }
}
