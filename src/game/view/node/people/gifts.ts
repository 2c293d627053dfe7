import { cfg } from '../../../../cfg';
import { delay, fadeTo, Label, type SceneNode, sequence } from '../../../../engine';
import type { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { Condition } from '../../../manager/Condition';

/** seconds in which a tapped lock fades, and shows what lies beneath */
const FADE = 0.3;
const PEEK = 2;

/** What a lover gives the player's eye; the lock lies over it until she has. Returns whether she has, if there is any. */
export function fillGift(slot: SceneNode, lock: ScleableButton, effectId: number | undefined): boolean | undefined {
  const effect = effectId ? cfg.get_evil_eye_strengthen_eff_db(effectId) : undefined;
  const bGiven = effect && Condition.tryAnalysisCondition(effect.condition);
  lock.node.active = bGiven === false;
  write(slot, effect?.desc);
  write(lock.node, effect?.unlockDesc);
  return bGiven;
}

function write(node: SceneNode, text = ''): void {
  const label = node.find('labelDesc')?.getComponent(Label);
  if (label) label.text = text;
}

export function peekUnder(lock: SceneNode): void {
  for (const part of [lock.find('bg'), lock.find('labelDesc')]) {
    part?.stopActions();
    part?.run(sequence(fadeTo(FADE, 0), delay(PEEK), fadeTo(FADE, 255)));
  }
}
