import { Sprite } from '../../engine';
import { gameDate, isNight } from '../manager/gameCalendar';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrWeather } from '../manager/mgrWeather';
import type { vGameScene } from '../view/scene/vGameScene';
import { MoneyCounter } from './MoneyCounter';

const twoDigits = (value: number) => String(value).padStart(2, '0');
/** before its first step the clock of a new game stands at 0, but the player has woken up in the morning */
const now = () => gameDate(mgrGameTimer.getCurTime() + (mgrGameTimer.isNewGame() ? mgrGameTimer.dayStartTime : 0));

/** Money, day and time. */
export class ClockPlate {
  private readonly mark: Sprite | null;
  private readonly money: MoneyCounter;

  constructor(private readonly scene: vGameScene) {
    this.mark = scene.nodeStates.findDeep('clockMark')?.getComponent(Sprite) ?? null;
    this.money = new MoneyCounter(scene);
    this.updateTime();
    this.fillData();
  }

  /** the phone's own clock, whose letters have no colon */
  updateTime(): void {
    const { hours, minutes } = now();
    this.scene.labelTimeHour.text = `${twoDigits(hours)}m${twoDigits(minutes)}`;
  }

  fillData(): void {
    const { scene } = this;
    const { hours, minutes } = now();
    this.money.refresh();
    scene.labelDay.text = `第${mgrGameTimer.getCurDayIndex()}天`;
    scene.labelHour.text = twoDigits(hours);
    scene.labelMinute1.text = String(Math.floor(minutes / 10));
    scene.labelMinute2.text = String(minutes % 10);
    const sky = isNight(hours) ? 'moon' : 'sun';
    if (this.mark) this.mark.frame = `2d/ui/kit/${mgrWeather.isRain() ? 'rain' : sky}`;
  }
}
