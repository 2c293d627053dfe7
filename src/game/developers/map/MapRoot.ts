import { assets, Graphics, SceneNode, Sprite } from '../../../engine';
import { LAYERS, type MapElement, type MapLayer, type MapSource } from '../../MeshPathFind/builder/mapData';
import { nodePaNames } from '../../MeshPathFind/builder/placements';
import type { MeshPoint } from '../../MeshPathFind/MeshEdge';

const DOT = 14;
const DOTS: Partial<Record<string, number>> = {
  [LAYERS.pathPoints]: 0x2f6fed,
  [LAYERS.npc]: 0xb0308c,
  [LAYERS.puddles]: 0x1f9e9e,
};
const KEYS = Object.keys(LAYERS) as MapLayer[];

/** Something that stands on the map, under the name that the map files know. */
export class MapNode extends SceneNode {
  readonly collider?: readonly MeshPoint[];

  constructor(layer: string, element: MapElement) {
    super(element.name);
    this.collider = element.collider;
    this.setAnchor(element.anchorX, element.anchorY);
    this.setSize(element.width, element.height);
    this.setPosition(element.x, element.y);
    const frame = `game/city/${element.name.split('_')[0]}`;
    const dot = DOTS[layer];
    if (dot !== undefined) this.addComponent(Graphics).circle(0, 0, DOT).fill(dot);
    else if (assets.has(frame, 'frame')) this.addComponent(Sprite, { frame });
  }

  get element(): MapElement {
    const { name, x, y, width, height, anchorX, anchorY, collider } = this;
    return { name, x, y, width, height, anchorX, anchorY, ...(collider ? { collider } : {}) };
  }

  /** whether a finger on the map means this thing; areas and other things without a picture are never meant */
  isHit({ x, y }: MeshPoint, reach: number): boolean {
    if (this.getComponent(Graphics)) return Math.hypot(x - this.x, y - this.y) <= Math.max(DOT, reach);
    if (!this.getComponent(Sprite)) return false;
    const left = this.x - this.anchorX * this.width;
    const bottom = this.y - this.anchorY * this.height;
    return x >= left && x <= left + this.width && y >= bottom && y <= bottom + this.height;
  }
}

/** The whole map in its layers, each a node with its elements. The origin is the middle of the streets, y up. */
export class MapRoot extends SceneNode {
  constructor(readonly source: MapSource) {
    super('map');
    this.setSize(source.root.width, source.root.height);
    const ground = new SceneNode('ground');
    ground.setSize(source.map.width, source.map.height);
    ground.addComponent(Sprite, { frame: 'game/_mapBg/mapSmall/map' });
    this.addChild(ground);
    for (const key of KEYS) for (const element of source[key]) this.put(LAYERS[key], element);
  }

  /** the node of a layer, made when it is missing */
  layer(name: string): SceneNode {
    const found = this.getChildByName(name);
    if (found) return found;
    const layer = new SceneNode(name);
    this.addChild(layer, nodePaNames.indexOf(name) + 1);
    return layer;
  }

  elements(layer: string): MapNode[] {
    return (this.getChildByName(layer)?.children ?? []).filter((node) => node instanceof MapNode);
  }

  put(layer: string, element: MapElement): MapNode {
    const node = new MapNode(layer, element);
    this.layer(layer).addChild(node);
    return node;
  }

  /** what stands at a point, small things first */
  thingAt(point: MeshPoint, reach: number): MapNode | undefined {
    const hit = KEYS.flatMap((key) => this.elements(LAYERS[key])).filter((node) => node.isHit(point, reach));
    return hit.sort((a, b) => a.width * a.height - b.width * b.height)[0];
  }

  /** the map as it is now, for the tools that write it */
  toSource(): MapSource {
    const layers = KEYS.map((key) => [key, this.elements(LAYERS[key]).map(({ element }) => element)]);
    return { ...this.source, ...Object.fromEntries(layers) };
  }
}
