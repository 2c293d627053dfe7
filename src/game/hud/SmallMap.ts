/*
 * Projects the figure's place in the city onto the little map, puts the marker there and shifts
 * the map the opposite way. The projection is fixed once, in the constructor, from two landmarks.
 */
import { Mask, type SceneNode, type Vec2 } from '../../engine';
import { Tools } from '../../zbframework/utils/Tools';
import { LANDMARKS, landmarkProjection } from '../landmarkProjection';
import { mgrGame } from '../manager/mgrGame';
import type { vGameScene } from '../view/scene/vGameScene';

/** The little map in the corner: the figure stays in its middle for as long as the city's edge allows. */
export class SmallMap {
  private readonly project: (at: Vec2) => Vec2;

  constructor(private readonly scene: vGameScene) {
    const { nodeSmallBank, nodeSmallClinic, nodeSmallView } = scene;
    const [bank, clinic] = LANDMARKS.map((name) => mgrGame.getNpcPos(name) ?? { x: 0, y: 0 });
    // Each pair joins a landmark's place in the city with its place on the map. The order of
    // LANDMARKS must stay bank, then clinic.
    this.project = landmarkProjection([bank, nodeSmallBank.position], [clinic, nodeSmallClinic.position]);
    cutCorners(nodeSmallView);
  }

  updateSmallMap(): void {
    const { nodeSmallPoint: marker } = this.scene;
    const { x, y } = this.project(mgrGame.getRolePos());
    marker.active = true;
    marker.setPosition(x, y);
    this.setMapPos(x, y);
  }

  setMapPos(x: number, y: number): void {
    const { nodeSmallRoot: map, nodeSmallView: view } = this.scene;
    // room is how far the map may shift before its edge shows. A map 400 wide in a view of 160 has
    // 120: x = 50 shifts it by -50, x = 150 only by -120.
    const keep = (value: number, room: number) => Tools.clamp(value, -room, room);
    map.setPosition(-keep(x, (map.width - view.width) / 2), -keep(y, (map.height - view.height) / 2));
  }
}

/** the frame's corners are round */
function cutCorners(view: SceneNode): void {
  const mask = view.getComponent(Mask);
  if (!mask) return;
  const { width, height } = view;
  mask.shape = 'drawn';
  mask.graphics.roundRect(-width / 2, -height / 2, width, height, 22).fill();
}
