import { publish } from '../../zbframework/manager/Manager';
import { type DayManager, dayManagers, firstDayManagers } from './dayManagers';

/** Loads the day managers: at start-up and whenever another day record takes the place of the current one. */
export class mgrLoadOrder {
  static onLoad(): void {
    this.loadManagerOrder();
  }

  static loadManagerOrder(): void {
    this.loadFirstManager();
    this.loadNormalManager();
  }

  /** the others may ask for items and tasks while they load */
  static loadFirstManager(): void {
    load(firstDayManagers());
  }

  static loadNormalManager(): void {
    load(dayManagers());
  }
}

function load(managers: Record<string, DayManager>): void {
  for (const name in managers) {
    managers[name].onLoad();
    publish(name, managers[name]);
  }
}
