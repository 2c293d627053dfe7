/*
 * Dresses an option button in blue, or in yellow for a task, writes its text and switches its
 * marks for video and task.
 */
import { Label, type SceneNode, Sprite } from '../../../../engine';
import type { ExtraOption } from '../../../game/framework/interaction';

export type OptionFace = Pick<ExtraOption, 'content' | 'bTask' | 'bAd'>;

const LOOKS = {
  blue: { frame: '2d/ui/kit/optionBlue', color: 0xffffff, outline: 0x1779bd },
  yellow: { frame: '2d/ui/kit/optionYellow', color: 0x7a4200, outline: 0xffe28a },
};

/** Writes on a button that the template has made with `<Option marks>`. */
export function showOption(button: SceneNode, { content, bTask, bAd }: OptionFace): void {
  const { frame, color, outline } = bTask ? LOOKS.yellow : LOOKS.blue;
  // Parts carry the button's own name in front: a button called option1 has its label in
  // option1Text. Parts that a template lacks are skipped, so simpler buttons work too.
  const part = (name: string) => button.findDeep(`${button.name}${name}`);
  const face = button.findDeep('face')?.getComponent(Sprite);
  if (face) face.frame = frame;
  const label = part('Text')?.getComponent(Label);
  if (label) {
    label.text = content;
    label.node.color = color;
    label.outline = outline;
  }
  const marks = { Advert: bAd, Task: bTask };
  for (const [name, bShown] of Object.entries(marks)) {
    const mark = part(name);
    if (mark) mark.active = bShown;
  }
}
