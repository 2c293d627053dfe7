import { Label, type SceneNode, Sprite } from '../../engine';
import { SEEN_AFTER } from '../../zbframework/utils/seenAfter';
import type { ExtraOption } from '../game/framework/interaction';

export type OptionFace = Pick<ExtraOption, 'content' | 'bTask' | 'bAd' | 'bCosts'>;

/** A tap may still be meant for the words before. Where there is only one answer nobody chooses. */
export const answerSeenAfter = (bCosts: boolean | undefined, answers: number): number =>
  bCosts ? SEEN_AFTER.cost : answers > 1 ? SEEN_AFTER.choice : 0;

const LOOKS = {
  blue: { frame: '2d/ui/kit/optionBlue', color: 0xffffff, outline: 0x1779bd },
  yellow: { frame: '2d/ui/kit/optionYellow', color: 0x7a4200, outline: 0xffe28a },
  grey: { frame: '2d/ui/kit/optionGrey', color: 0xffffff, outline: 0xa99b87 },
};

/** Gives the button and its text the colours that belong together. */
export function dressOption(button: SceneNode, label: Label | null | undefined, look: keyof typeof LOOKS): void {
  const { frame, color, outline } = LOOKS[look];
  const face = button.findDeep('face')?.getComponent(Sprite);
  if (face) face.frame = frame;
  if (!label) return;
  label.node.color = color;
  label.outline = outline;
}

/** Writes one of so many answers on a button that the template has made with `<Option marks>`. */
export function showOption(button: SceneNode, { content, bTask, bAd, bCosts }: OptionFace, answers: number): void {
  button.seenAfter = answerSeenAfter(bCosts, answers);
  const part = (name: string) => button.findDeep(`${button.name}${name}`);
  const label = part('Text')?.getComponent(Label);
  if (label) label.text = content;
  dressOption(button, label, bTask ? 'yellow' : 'blue');
  const marks = { Advert: bAd, Task: bTask };
  for (const [name, bShown] of Object.entries(marks)) {
    const mark = part(name);
    if (mark) mark.active = bShown;
  }
}
