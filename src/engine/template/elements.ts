import type { Label } from '../components/Label';
import type { Sprite } from '../components/Sprite';
import type { Component } from '../core/Component';
import type { SceneNode } from '../core/SceneNode';

/** Fields of a component that a template may set. */
export type Fields<T> = {
  [K in keyof T as K extends keyof Component | 'drawKind'
    ? never
    : T[K] extends (...args: any[]) => any
      ? never
      : K]?: T[K];
};

/** Components that a node carries beside its own, by class name. Classes add themselves by declaration merging. */
export interface ComponentFields {
  Sprite: Fields<Sprite>;
  Label: Fields<Label>;
}

export interface NodeProps {
  name?: string;
  x?: number;
  y?: number;
  z?: number;
  width?: number;
  height?: number;
  anchorX?: number;
  anchorY?: number;
  scale?: number;
  scaleX?: number;
  scaleY?: number;
  angle?: number;
  skewX?: number;
  opacity?: number;
  /** 0xrrggbb */
  color?: number;
  active?: boolean;
  drawn?: boolean;
  group?: string;
  use?: Partial<ComponentFields> & Record<string, object>;
}

export const NODE_PROPS: readonly (keyof NodeProps)[] = [
  'anchorX',
  'anchorY',
  'width',
  'height',
  'x',
  'y',
  'z',
  'scale',
  'scaleX',
  'scaleY',
  'angle',
  'skewX',
  'opacity',
  'color',
  'active',
  'drawn',
  'group',
];

/** What can be written in a template: every element is a node with one component. */
export interface ElementProps {
  node: NodeProps;
  sprite: NodeProps & Fields<Sprite>;
  label: NodeProps & Fields<Label>;
}

/** Points at a node of the same template, by its name or by names joined with "/"; for fields of components. */
export function ref(path: string): SceneNode {
  return { $ref: path } as unknown as SceneNode;
}
