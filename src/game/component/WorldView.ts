import type { Rect, Vec2 } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrGame } from '../manager/mgrGame';
import { keepWithin, surround } from '../rects';

/** the figure stands a little below the middle of the screen */
const HEADWAY = 130;
const FAR_AWAY = -100000;

/** What the camera shows of the world, and the areas around it in which things load and live. */
export class WorldView {
  /** the middle of the view */
  readonly at: Vec2 = { x: 0, y: 0 };
  /** nothing is in view until the camera has been placed */
  readonly visibleRect: Rect = { x: FAR_AWAY, y: 0, width: 10, height: 10 };
  readonly cacheResRect: Rect = { x: FAR_AWAY, y: 0, width: 10, height: 10 };
  readonly lazyUpdateRect: Rect = { x: 0, y: 0, width: 0, height: 0 };
  cacheExRange = 256;
  lazyUpdateRangeW = 2048;
  lazyUpdateRangeH = 1152;

  /** follows a point, and stops where the city or the room ends; a close-up sees less, and gets nearer to the edge */
  follow(point: Vec2, zoom = 1): void {
    const { fullWidth, fullHeight } = mgrDirector;
    const room = mgrGame.isIndoor(point) ? mgrGame.getCurInArea(point)?.rect : undefined;
    const bounds = room ?? wholeMap();
    const { at } = this;
    at.x = keepWithin(point.x, bounds.x, bounds.width, fullWidth / zoom);
    at.y = keepWithin(point.y + HEADWAY, bounds.y, bounds.height, fullHeight / zoom);
    this.surround(room?.width ?? fullWidth, room?.height ?? fullHeight);
  }

  /** shows a place from near or far, and what lies beyond the river if need be */
  lookAt({ x, y }: Vec2, zoom: number): void {
    const width = mgrDirector.fullWidth / zoom;
    const height = mgrDirector.fullHeight / zoom;
    const map = wholeMap();
    this.at.x = x;
    this.at.y = keepWithin(y, map.y, map.height, height);
    this.surround(width, height);
  }

  private surround(width: number, height: number): void {
    const { at } = this;
    surround(this.visibleRect, at.x, at.y, width, height);
    surround(this.cacheResRect, at.x, at.y, width + 2 * this.cacheExRange, height + 2 * this.cacheExRange);
    surround(this.lazyUpdateRect, at.x, at.y, width + 2 * this.lazyUpdateRangeW, height + 2 * this.lazyUpdateRangeH);
  }
}

export function wholeMap(): Rect {
  const { mapWidth, mapHeight } = mgrGame;
  return { x: -mapWidth / 2, y: -mapHeight / 2, width: mapWidth, height: mapHeight };
}
