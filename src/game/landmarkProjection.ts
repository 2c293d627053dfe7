import type { Vec2 } from '../engine';

/** what both maps of the city are drawn by */
export const LANDMARKS = ['BuildingBank', 'BuildingClinic'] as const;

/**
 * The way from the city to a picture of it, given by two landmarks: on each axis the straight line through both, so
 * that the marks on the picture stand exactly where the landmarks are.
 */
export function landmarkProjection(
  [worldA, markA]: [world: Vec2, mark: Vec2],
  [worldB, markB]: [world: Vec2, mark: Vec2],
): (at: Vec2) => Vec2 {
  const axis = (key: 'x' | 'y') => {
    const slope = (markB[key] - markA[key]) / (worldB[key] - worldA[key]);
    return (value: number) => markA[key] + (value - worldA[key]) * slope;
  };
  const x = axis('x');
  const y = axis('y');
  return (at) => ({ x: x(at.x), y: y(at.y) });
}
