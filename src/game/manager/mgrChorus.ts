import { cfg } from '../../cfg';
import { publish } from '../../zbframework/manager/Manager';

/** The choir's pay. Nothing about it is kept. */
export class mgrChorus {
  static config: ReturnType<typeof cfg.get_chorus_config_db> = undefined;

  static onLoad(): void {
    this.config = cfg.get_chorus_config_db(1);
    publish('mgrChorus', mgrChorus);
  }

  static saveRecord(): void {}
}
