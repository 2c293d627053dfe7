import type { Tables } from '../../../../../content/schema';
import { cfg } from '../../../../cfg';
import { Label, type SceneNode, Sprite } from '../../../../engine';
import '../../../../zbframework/component/SpriteEx';

/** Shows what a step brings in as many places as there are, each with a picture and a label. */
export function showRewards(places: SceneNode[], step: Tables['plot_main_task_db'] | undefined, sign = ''): void {
  places.forEach((place, i) => {
    const [itemId, amount] = step?.rewardItems[i] ?? [];
    const icon = itemId && cfg.get_item_template_db(itemId)?.icon;
    place.active = !!icon;
    if (!icon) return;
    place.getComponentInChildren(Sprite)?.loadSpriteFrameAdaptDouble(icon);
    const label = place.getComponentInChildren(Label);
    if (label) label.text = `${sign}${amount}`;
  });
}
