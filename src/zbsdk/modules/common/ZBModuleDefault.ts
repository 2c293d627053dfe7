/*
 * Answers the clock question by passing the result of `checkServerTime` on to the game.
 */
import { sdk } from '../../core/sdk';
import { ZBModuleBase } from '../../core/ZBModuleBase';
import { ZBConsts } from '../../ZBConsts';
import { checkServerTime } from './serverTime';

/** Answers the game's question whether the device's clock was changed. */
export class ZBModuleDefault extends ZBModuleBase {
  constructor() {
    super('ZBModuleDefault');
  }

  override init(): void {
    super.init();
    this.listen(ZBConsts.CMD_CHECK_TIME_CHANGE, 1, this.onCmdCheckTimeChange);
  }

  onCmdCheckTimeChange(): void {
    this.checkTimeChange((bChange, serverTime, timeDeferenceLimit) => {
      const result = { bChange, serverTime, timeDeferenceLimit };
      sdk().response(ZBConsts.CMD_CHECK_TIME_CHANGE_RESULT, result, true);
    });
  }

  checkTimeChange(callback: (bChange: boolean, serverTime: number, limit: number) => void): void {
    // With true, a request that fails counts as a changed clock; the game then gets `bChange` true
    // and a `serverTime` of 0.
    checkServerTime(true, callback);
  }
}
