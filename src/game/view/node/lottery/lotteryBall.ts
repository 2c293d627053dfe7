import { Label, type SceneNode, Sprite } from '../../../../engine';
import '../../../../zbframework/component/SpriteEx';

const COLOURS = 6;

/** gives a ball its number and the colour that goes with it */
export function numberBall(ball: SceneNode, number: number): void {
  ball.getComponent(Sprite)?.loadSpriteFrame(`2d/ui/lotteryShakeBall/ball${1 + ((number - 1) % COLOURS)}`);
  const label = ball.getChildByName('labelNum')?.getComponent(Label);
  if (label) label.text = String(number);
}
