/*
 * Each late update clamps a point above the target, moves the node there and lays two rects around
 * that same point. isOutViewRect asks the wider one, so its answer is as old as the last update
 * that had both a map and a target.
 */
import { Component, type Rect, type SceneNode } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { holds, surround } from '../rects';

const HEADWAY = 100;
const MARGIN = 256;

/** Keeps its node, a camera's, over a target and within the picture of a map around the origin. */
export class ComCameraFollow extends Component {
  map: SceneNode | null = null;
  target: SceneNode | null = null;
  readonly visibleRect: Rect = { x: 0, y: 0, width: 0, height: 0 };
  readonly cacheRect: Rect = { x: 0, y: 0, width: 0, height: 0 };

  override lateUpdate(): void {
    const { map, target, node } = this;
    if (!map || !target) return;
    const { fullWidth, fullHeight } = mgrDirector;
    // A map 2000 wide on a screen 720 wide gives a limit of 640, so a target at x 900 leaves the
    // camera at 640.
    const x = within(target.x, map.width / 2 - fullWidth / 2);
    const y = within(target.y + HEADWAY, map.height / 2 - fullHeight / 2);
    node.setPosition(x, y);
    surround(this.visibleRect, x, y, fullWidth, fullHeight);
    surround(this.cacheRect, x, y, fullWidth + 2 * MARGIN, fullHeight + 2 * MARGIN);
  }

  isOutViewRect(x: number, y: number): boolean {
    return !holds(this.cacheRect, { x, y });
  }
}

const within = (value: number, limit: number) => Math.min(Math.max(value, -limit), limit);
