/*
 * Lists the buffs, each written as one line of positional values that buff turns into a full row.
 */
import type { BuffRow } from '../schema';
import { table } from '../schema/table';

/**
 * Hours and days travel as one pair, so that two bare numbers are not swapped unnoticed. The icon
 * is a bare name: 'speed' becomes 2d/bufficon/speed.
 */
function buff(
  id: number,
  type: number,
  addtionValue: number,
  [duration, dayDuration]: [hours: number, days: number],
  name: string,
  icon: string,
  desc: string,
): BuffRow {
  return { id, type, addtionType: 1, addtionValue, duration, dayDuration, name, icon: `2d/bufficon/${icon}`, desc };
}

/**
 * Ids are given by hand and have gaps, so don't number them by position. Where a text names an
 * amount or a time, it repeats the values: 0.2 is the 20% of buff 10, and its 3 the three hours.
 */
export default table('buff_db', [
  buff(1, 1, 0.2, [24, 1], '加速buff', 'speed', '神清气爽，提高20%的城镇移动速度，持续24小时。'),
  buff(2, 1, -0.2, [24, 1], '减速buff', 'slow', '下雨天道路湿滑，举步维艰。'),
  buff(3, 1, 0.5, [24, 1], '加速buff', 'drink', '喝了运动饮料,状态很好。'),
  buff(4, 2, 0.2, [24, 1], '抵消下雨的buff', 'umbrella', '打了雨伞'),
  buff(6, 1, 0, [24, 0], '幸运图标', 'lucky', ''),
  buff(7, 1, 0.5, [24, 1], '加速buff', 'drink', '喝了运动饮料,状态很好。'),
  buff(8, 4, 0.2, [24, 1], '抵消下雨的buff', 'umbrella', '打了雨伞'),
  buff(9, 5, 0.2, [24, 1], '抵消下雨的buff', 'umbrella', '打了雨伞'),
  buff(10, 1, 0.2, [3, 0], '加速buff', 'speed', '神清气爽，提高20%的城镇移动速度，持续3小时。'),
  buff(11, 7, 0.05, [24, 1], '所有收益buff', 'income', '提高所有工作收益'),
  buff(30, 1, 0.2, [-1, 0], '加速buff', 'speed', '神清气爽，提高20%的城镇移动速度'),
  buff(31, 18, -0.2, [6, 1], '疲惫buff', 'tired', '疲惫，也许泡个澡能缓解一下'),
  buff(32, 1, 0.2, [24, 1], '加速buff', 'excited', '亢奋状态，提高20%的城镇移动速度'),
]);
