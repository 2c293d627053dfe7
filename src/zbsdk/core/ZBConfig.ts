import { cConfig } from '../assets/cConfig';
import { copyOf, toRecord, type ZBRecord } from '../utils/values';
import { ZBConsts } from '../ZBConsts';

/**
 * The SDK's current settings: the built-in table with the latest remote values laid over it. Read by key at every use,
 * because each new remote configuration replaces the whole map.
 */
export class ZBConfig {
  private static currConfig: ZBRecord | null = null;

  static getConfig(): ZBRecord {
    ZBConfig.currConfig ??= ZBConfig.copyTable();
    return ZBConfig.currConfig;
  }

  static get(key: string): any {
    return ZBConfig.getConfig()[key];
  }

  /** Overlays start from the table each time: a key that the server no longer sends has its own value again. */
  static updateValueByCop(cop: ZBRecord): void {
    const config = ZBConfig.copyTable();
    // servers that can't send an empty text send "nil"
    for (const [key, value] of Object.entries(cop)) config[key] = value === 'nil' ? '' : value;
    ZBConfig.currConfig = config;
    ZBConsts.B_INNER_DEBUG = Number(config.i_sdk_debug_mode) >= ZBConsts.CONSOLE_OUTPUT_LEVEL_INNER_DEBUG;
  }

  /** A tester's choice: holds over later remote values, unless they name a level themselves. */
  static setDebugMode(level: number): void {
    cConfig.i_sdk_debug_mode = level;
    ZBConfig.getConfig().i_sdk_debug_mode = level;
    ZBConsts.B_INNER_DEBUG = level >= ZBConsts.CONSOLE_OUTPUT_LEVEL_INNER_DEBUG;
  }

  private static copyTable(): ZBRecord {
    return toRecord(copyOf(cConfig));
  }
}
