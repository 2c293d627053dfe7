import { Label, type SceneNode } from '../../../../engine';
import { showPart } from '../../parts';

const GAIN = 0x8df2a6;
const LOSS = 0xff9d92;
/** neither gained nor lost, or not known */
const PLAIN = 0xffffff;
const LARGER = 1.05;

/** a plate of the evil eye, and the percent that it tells; null for what even the eye can't see */
export type Rate = readonly [plate: SceneNode | null, percent: number | null];

/** Writes what the evil eye sees on the goods of one stall. The best of several shines. */
export function showRates(rates: Rate[]): void {
  const best = rates.length > 1 ? Math.max(0, ...rates.map(([, percent]) => percent ?? 0)) : 0;
  for (const [plate, percent] of rates) {
    const label = plate?.getChildByName('labelReturnRate');
    if (!plate || !label) continue;
    const bBest = percent !== null && percent > 0 && percent === best;
    const text = label.getComponent(Label);
    if (text) text.text = percent === null ? '未知' : `${percent}%`;
    label.color = !percent ? PLAIN : percent < 0 ? LOSS : GAIN;
    plate.scale = bBest ? LARGER : 1;
    showPart(plate, 'edge', bBest);
  }
}
