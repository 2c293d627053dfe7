import type { Rect, Vec2 } from '../../../engine';

/**
 * Where a box stands that would lie under a panel of the screen: at the nearest free place that still shows whose it
 * is, and half covered where there is none. The box's x is its middle, y the lower edge.
 */
export function besidePanels(box: Rect, panels: readonly Rect[], isAllowed: (place: Rect) => boolean): Rect {
  const over = panels.filter((panel) => overlap(box, panel));
  const places = over
    .flatMap(({ x, y, width }): Vec2[] => [
      { x: x + width + box.width / 2, y: box.y },
      { x: x - box.width / 2, y: box.y },
      { x: box.x, y: y - box.height },
    ])
    .map((place) => ({ ...box, ...place }))
    .filter((place) => isAllowed(place) && !panels.some((panel) => overlap(place, panel)));
  const way = ({ x, y }: Vec2) => Math.abs(x - box.x) + Math.abs(y - box.y);
  return places.sort((a, b) => way(a) - way(b))[0] ?? box;
}

/** of a box over somebody, and a panel that is measured from its lower left corner */
function overlap({ x, y, width, height }: Rect, panel: Rect): boolean {
  return (
    y < panel.y + panel.height &&
    y + height > panel.y &&
    x - width / 2 < panel.x + panel.width &&
    x + width / 2 > panel.x
  );
}
