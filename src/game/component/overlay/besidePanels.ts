import type { Rect } from '../../../engine';

/** The panels of the screen, and the x of its middle: whatever hangs over actors keeps out from under them. */
export interface Panels {
  boxes: readonly Rect[];
  middle: number;
}

/**
 * Where a box stands that would lie under a panel. It steps towards the middle of the screen, as panels hang at the
 * edges; where there is no room it stands below them. The box's x is its middle, its y the lower edge.
 */
export function besidePanels(box: Rect, { boxes, middle }: Panels): Rect {
  const aside = { ...box };
  for (const panel of boxes) {
    if (!isUnder(aside, panel)) continue;
    const bLeft = panel.x + panel.width / 2 < middle;
    aside.x = bLeft ? panel.x + panel.width + box.width / 2 : panel.x - box.width / 2;
  }
  if (!boxes.some((panel) => isUnder(aside, panel))) return aside;
  const below = boxes.filter((panel) => isUnder(box, panel)).map((panel) => panel.y - box.height);
  return { ...box, y: Math.min(...below) };
}

function isUnder({ x, y, width, height }: Rect, panel: Rect): boolean {
  return (
    y < panel.y + panel.height &&
    y + height > panel.y &&
    x - width / 2 < panel.x + panel.width &&
    x + width / 2 > panel.x
  );
}
