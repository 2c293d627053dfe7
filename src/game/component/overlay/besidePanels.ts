import type { Rect, Vec2 } from '../../../engine';

/**
 * Where a box stands that would lie under a panel of the screen: at the nearest place where as much as possible of it
 * is seen. `leash` brings a place so near that one sees whose box it is; null when something else is there. The box's x
 * is its middle, y the lower edge.
 */
export function besidePanels(box: Rect, panels: readonly Rect[], leash: (place: Rect) => Rect | null): Rect {
  const over = panels.filter((panel) => hidden(box, panel));
  const places = over
    .flatMap(({ x, y, width }): Vec2[] => [
      { x: x + width + box.width / 2, y: box.y },
      { x: x - box.width / 2, y: box.y },
      { x: box.x, y: y - box.height },
    ])
    .flatMap((place) => leash({ ...box, ...place }) ?? []);
  const cover = (place: Rect) => panels.reduce((sum, panel) => sum + hidden(place, panel), 0);
  const way = ({ x, y }: Vec2) => Math.abs(x - box.x) + Math.abs(y - box.y);
  return [box, ...places].sort((a, b) => cover(a) - cover(b) || way(a) - way(b))[0];
}

/** how much of a box over somebody lies under a panel, which is measured from its lower left corner */
function hidden({ x, y, width, height }: Rect, panel: Rect): number {
  const across = Math.min(x + width / 2, panel.x + panel.width) - Math.max(x - width / 2, panel.x);
  const up = Math.min(y + height, panel.y + panel.height) - Math.max(y, panel.y);
  return Math.round(Math.max(0, across) * Math.max(0, up));
}
