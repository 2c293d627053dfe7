import { Label, type SceneNode } from '../../engine';

/** Entries of lists have parts with plain names. What a template lacks is left out. */

export function showPart(entry: SceneNode, name: string, bShown: boolean): void {
  const part = entry.getChildByName(name);
  if (part) part.active = bShown;
}

export function writePart(entry: SceneNode, name: string, text: string): void {
  const label = entry.getChildByName(name)?.getComponent(Label);
  if (label) label.text = text;
}
