/** A world larger than the screen, with layers, and things that change while nobody sees them. */
import { Camera, Label, SceneNode, Sprite, type Stage } from '../../src/engine';
import { makeAtlas } from './pictures';

export const engineOnly = true;

export default function camera(stage: Stage): void {
  makeAtlas('dot', 4);
  const world = new SceneNode('world');
  const layer = new SceneNode('layer');
  world.addChild(layer);
  for (let i = 0; i < 50; i++) {
    const house = new SceneNode(`house${i}`);
    house.setSize(100, 100);
    // The row runs from 0 to 9,800, so just a few houses fit on the screen at once.
    house.x = i * 200;
    house.addComponent(Sprite, { frame: 'dot0' });
    layer.addChild(house);
    const sign = new SceneNode(`sign${i}`);
    sign.y = 80;
    sign.addComponent(Label, { text: `${i}` });
    house.addChild(sign);
  }
  const eye = new SceneNode('eye');
  world.addChild(eye);
  stage.canvas.addChild(world);
  // The eye is a child of the very world it targets, so its position is measured in that world's
  // coordinates.
  eye.addComponent(Camera, { target: world });
}
