import type { Glow, Panes, Sketch } from '../../content/art/city/Sketch';
import type { Thing } from '../../content/city/Thing';
import type { Spec } from '../../src/engine/jsx-runtime';
import type { Edges } from '../content/renderPicture';

/** from dusk to dawn: before the sky is dark */
const NIGHT = { startHour: 18.4, endHour: 6 };
const SHIMMER = 115;
const WINDOW_LIGHT = '#ffd27a';

const picture = (panes: Panes) => `game/city/_lit/${panes}`;

function spec(type: string, props: Spec['props'], children: Spec[] = []): Spec {
  return { type, props, children };
}

const colourOf = (hex: string) => Number.parseInt(hex.slice(1), 16);

/** The light that lit windows and lamps throw around them, measured as the drawing is. */
export function glowsOf({ windows, glows }: Sketch): Glow[] {
  const halos = windows
    .filter(({ soft }) => !soft)
    .map(({ x, y, width, height }) => ({
      x: x + width / 2,
      y: y + height / 2,
      radius: Math.round(Math.max(width, height) * 1.25),
      colour: WINDOW_LIGHT,
    }));
  return [...halos, ...glows];
}

/** What shines at night, in a child of its own that comes on by the clock: windows, and the light around them. */
function litPart(sketch: Sketch): Spec[] {
  const { windows, glows } = sketch;
  if (!windows.length && !glows.length) return [];
  const panes = windows.map(({ x, y, width, height, panes: kind, soft }) =>
    spec('sprite', {
      frame: picture(kind),
      x: x + width / 2,
      y: -(y + height / 2),
      width,
      height,
      ...(soft ? { opacity: SHIMMER } : {}),
    }),
  );
  const spots = glowsOf(sketch).map(({ x, y, radius, colour }) => ({ x, y: -y, radius, color: colourOf(colour) }));
  return [spec('node', { name: 'lit', opacity: 0, use: { LitAtNight: { ...NIGHT, glows: spots } } }, panes)];
}

/** street lamps, the nearest of which the world's light knows one by one */
function lampLight({ lamp }: Sketch): Spec[] {
  if (!lamp) return [];
  const { x, y, radius, colour } = lamp;
  // a third of the brightness is left at the radius
  const light = { color: colourOf(colour), kl: Math.round(20_000 / radius) / 10_000, identity: 1, ...NIGHT };
  return [spec('node', { name: 'light', x, y: -y, use: { ZBPointLight: light } })];
}

export interface Measures {
  width: number;
  height: number;
  anchorX: number;
  anchorY: number;
}

export function measuresOf(thing: Thing, reach: Edges | null): Measures {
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
  const { sketch, solid, clip } = thing;
  const use = {
    ...(solid && { PolygonCollider: { points: solid.map(({ x, y }) => ({ x, y: -y })) } }),
    ...(clip && { FrameAnimation: { clip } }),
  };
  const props = { name, ...measures, ...(solid || clip ? { use } : {}) };
  const children = Object.entries(parts).map(([part, size]) =>
    spec('sprite', { name: part, frame: `game/city/${name}/${part}`, ...size }),
  );
  for (const [child, node] of Object.entries(thing.nodes ?? {}))
    children.push(spec(node.path ? 'skeleton' : node.frame ? 'sprite' : 'node', { name: child, ...node }));
  if (thing.skeleton) return spec('skeleton', { path: thing.skeleton, animation: 'idle', ...props }, children);
  if (!sketch) return spec('node', props, children);
  return spec('sprite', { frame: `game/city/${name}`, ...props }, [
    ...children,
    ...litPart(sketch),
    ...lampLight(sketch),
  ]);
}
