import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { Tools } from '../../zbframework/utils/Tools';
import { mgrBag } from './mgrBag';

type Find = Tables['inertial_click_reward_pool'];

const REASON = '52320';

/** Gives the player what lies in a box that was found in the street; null when there is nothing. */
export function openFoundBox(): Find | null {
  const groups = new Map<number, Find[]>();
  cfg.forDb_inertial_click_reward_pool((_, entry) => {
    groups.set(entry.group, [...(groups.get(entry.group) ?? []), entry]);
  });
  // every group has the same chance, however much is in it
  const group = Tools.randomOne([...groups.values()]);
  const find = group && Tools.RoundTableProbability(group, 'weight');
  if (!find) return null;
  mgrBag.addItemAmount(find.itemId, find.amount, REASON);
  return find;
}
