/*
 * Turns game time into the weekday and clock text of a phone, written anew on each update.
 */
import { Component, Label, type SceneNode } from '../../../../engine';
import { gameDate } from '../../../manager/gameCalendar';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';

/**
 * Sunday comes first, so weekday 0 reads 日 and 6 reads 六.
 */
const DAYS = '日一二三四五六';

/** "06:40" */
export function phoneTime(seconds = mgrGameTimer.getCurTime()): string {
  const { hours, minutes } = gameDate(seconds);
  return [hours, minutes].map((part) => String(part).padStart(2, '0')).join(':');
}

/** Weekday and time at the upper edge of a phone. */
export class PhoneClock extends Component {
  day: SceneNode | null = null;
  time: SceneNode | null = null;

  override onLoad(): void {
    // Writes at once, so that the template's own text doesn't stand there until the first update.
    this.update();
  }

  override update(): void {
    write(this.day, `星期${DAYS[mgrGameTimer.getWeekDay()]}`);
    write(this.time, phoneTime());
  }
}

function write(node: SceneNode | null, text: string): void {
  const label = node?.getComponent(Label);
  if (label) label.text = text;
}
