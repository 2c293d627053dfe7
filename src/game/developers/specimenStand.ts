import { Graphics, SceneNode } from '../../engine';
import { DebugMouseControlNode } from '../component/DebugMouseControlNode';

const RED = 0xff0000;

/** Where a specimen stands, to be moved and zoomed with the mouse; a red mark shows its origin. */
export function specimenStand(holder: SceneNode, specimen: SceneNode): DebugMouseControlNode {
  const stand = new DebugMouseControlNode();
  const mark = new SceneNode('origin');
  mark.addComponent(Graphics).rect(-2, -2, 4, 4).fill(RED);
  stand.addChild(specimen);
  stand.addChild(mark);
  holder.addChild(stand);
  return stand;
}

export function resetZoom(stand: DebugMouseControlNode): void {
  stand.setPosition(0, 0);
  stand.scale = 1;
}
