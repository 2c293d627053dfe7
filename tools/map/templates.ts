import type { Panes, Sketch } from '../../content/art/city/Sketch';
import type { Thing } from '../../content/city/Thing';
import type { Spec } from '../../src/engine/jsx-runtime';
import type { Reach } from './measure';

/** from dusk to dawn */
const NIGHT = { startHour: 19, endHour: 6 };
const SHIMMER = 115;

const picture = (panes: Panes) => `game/city/_lit/${panes}`;

function spec(type: string, props: Spec['props'], children: Spec[] = []): Spec {
  return { type, props, children };
}

/** windows that shine at night, in a child of their own that comes on by the clock */
function litWindows(sketch: Sketch): Spec[] {
  if (!sketch.windows.length) return [];
  const windows = sketch.windows.map(({ x, y, width, height, panes, soft }) =>
    spec('sprite', {
      frame: picture(panes),
      x: x + width / 2,
      y: -(y + height / 2),
      width,
      height,
      ...(soft ? { opacity: SHIMMER } : {}),
    }),
  );
  return [spec('node', { name: 'lit', opacity: 0, use: { LitAtNight: NIGHT } }, windows)];
}

function lights(sketch: Sketch): Spec[] {
  return sketch.glows.map(({ x, y, radius, colour }) => {
    const color = Number.parseInt(colour.slice(1), 16);
    // a third of the brightness is left at the radius
    const light = { color, kl: Math.round(20_000 / radius) / 10_000, identity: 0.8, ...NIGHT };
    return spec('node', { name: 'light', x, y: -y, use: { ZBPointLight: light } });
  });
}

export interface Measures {
  width: number;
  height: number;
  anchorX: number;
  anchorY: number;
}

export function measuresOf(thing: Thing, reach: Reach | null): Measures {
  if (!reach) {
    const { size = { width: 10, height: 10 }, anchor = { x: 0.5, y: 0.5 } } = thing;
    return { ...size, anchorX: anchor.x, anchorY: anchor.y };
  }
  const width = reach.right - reach.left;
  const height = reach.bottom - reach.top;
  return { width, height, anchorX: -reach.left / width, anchorY: reach.bottom / height };
}

/** The template of a thing: its picture around the origin, what lights up at night, and what the figure runs into. */
export function templateOf(name: string, thing: Thing, measures: Measures, parts: Record<string, Measures>): Spec {
  const { sketch, solid } = thing;
  const use = solid ? { PolygonCollider: { points: solid.map(({ x, y }) => ({ x, y: -y })) } } : undefined;
  const props = { name, ...measures, ...(use ? { use } : {}) };
  const children = Object.entries(parts).map(([part, size]) =>
    spec('sprite', { name: part, frame: `game/city/${name}/${part}`, ...size }),
  );
  for (const [child, node] of Object.entries(thing.nodes ?? {})) children.push(spec('node', { name: child, ...node }));
  if (thing.skeleton) return spec('skeleton', { path: thing.skeleton, animation: 'idle', ...props }, children);
  if (!sketch) return spec('node', props, children);
  return spec('sprite', { frame: `game/city/${name}`, ...props }, [
    ...children,
    ...litWindows(sketch),
    ...lights(sketch),
  ]);
}
