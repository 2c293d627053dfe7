import { SceneNode, Sprite } from '../../engine';

/** A node with a picture, as large as it is unless told otherwise. */
export function pictureOf(frame: string, size?: number): SceneNode {
  const node = new SceneNode('picture');
  const sprite = node.addComponent(Sprite, { frame, fitNode: false });
  if (!size) return node;
  sprite.fitNode = true;
  node.setSize(size, size);
  return node;
}

/** something to try the editors on */
export const sample = () => pictureOf('2d/painting/zhujue');
