/*
 * Describes what a template may contain, for the type checker and for the builder in
 * instantiate.ts. `Fields` derives the settable properties from a component class, and
 * `ComponentFields` and `ElementProps` tie these to class names and element tags. At run time just
 * two things remain: `NODE_PROPS`, the list by which `build` copies node properties, and `ref`,
 * whose placeholder is exchanged for a real node once the tree stands.
 */
import type { FrameAnimation } from '../animation/FrameAnimation';
import type { BlockTouch } from '../components/BlockTouch';
import type { Camera } from '../components/Camera';
import type { EditBox } from '../components/EditBox';
import type { Graphics } from '../components/Graphics';
import type { Label } from '../components/Label';
import type { Layout } from '../components/Layout';
import type { LightMap } from '../components/LightMap';
import type { Mask } from '../components/Mask';
import type { PageView } from '../components/PageView';
import type { ProgressBar } from '../components/ProgressBar';
import type { RichText } from '../components/RichText';
import type { ScrollView } from '../components/ScrollView';
import type { Slider } from '../components/Slider';
import type { Sprite } from '../components/Sprite';
import type { Widget } from '../components/Widget';
import type { Component } from '../core/Component';
import type { SceneNode } from '../core/SceneNode';
import type { Particles } from '../particles/Particles';
import type { BoxCollider, CircleCollider, PolygonCollider } from '../physics/Collider';
import type { RigidBody } from '../physics/RigidBody';
import type { Skeleton } from '../skeleton/Skeleton';

/** Fields of a component that a template may set. */
export type Fields<T> = {
  /**
   * Renaming a key to `never` drops it from the result. That removes everything inherited from
   * `Component`, `drawKind` and the methods, and leaves the class's own data fields, all optional
   * so that a template names just those it changes.
   */
  [K in keyof T as K extends keyof Component | 'drawKind'
    ? never
    : T[K] extends (...args: any[]) => any
      ? never
      : K]?: T[K];
};

/** Components that a node carries beside its own, by class name. Classes add themselves by declaration merging. */
export interface ComponentFields {
  /**
   * The keys here must equal the names given to `registerComponent`, because `build` looks up the
   * entries of `use` by that string.
   */
  BlockTouch: Fields<BlockTouch>;
  BoxCollider: Fields<BoxCollider>;
  Camera: Fields<Camera>;
  CircleCollider: Fields<CircleCollider>;
  EditBox: Fields<EditBox>;
  FrameAnimation: Fields<FrameAnimation>;
  Graphics: Fields<Graphics>;
  Label: Fields<Label>;
  Layout: Fields<Layout>;
  LightMap: Fields<LightMap>;
  Mask: Fields<Mask>;
  PageView: Fields<PageView>;
  Particles: Fields<Particles>;
  PolygonCollider: Fields<PolygonCollider>;
  ProgressBar: Fields<ProgressBar>;
  RichText: Fields<RichText>;
  RigidBody: Fields<RigidBody>;
  ScrollView: Fields<ScrollView>;
  Skeleton: Fields<Skeleton>;
  Slider: Fields<Slider>;
  Sprite: Fields<Sprite>;
  Widget: Fields<Widget>;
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
  /**
   * The `Partial` half checks the fields of known classes, while the `Record` half lets a template
   * name a component that is not declared above.
   */
  use?: Partial<ComponentFields> & Record<string, object>;
}

/**
 * Properties are assigned in this order, so `scale` comes before `scaleX` and `scaleY`. The type
 * checks the spelling but not completeness: a property added to `NodeProps` and forgotten here
 * would not reach the node, and `build` would hand it to the component as a field. `name` and
 * `use` are absent because `build` treats them separately.
 */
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
  /**
   * A plain node takes no component fields, as its tag stands for no component.
   */
  node: NodeProps;
  blocktouch: NodeProps & Fields<BlockTouch>;
  camera: NodeProps & Fields<Camera>;
  editbox: NodeProps & Fields<EditBox>;
  graphics: NodeProps & Fields<Graphics>;
  label: NodeProps & Fields<Label>;
  layout: NodeProps & Fields<Layout>;
  mask: NodeProps & Fields<Mask>;
  pageview: NodeProps & Fields<PageView>;
  particles: NodeProps & Fields<Particles>;
  progressbar: NodeProps & Fields<ProgressBar>;
  richtext: NodeProps & Fields<RichText>;
  scrollview: NodeProps & Fields<ScrollView>;
  skeleton: NodeProps & Fields<Skeleton>;
  slider: NodeProps & Fields<Slider>;
  sprite: NodeProps & Fields<Sprite>;
}

/** Points at a node of the same template, by its name or by names joined with "/"; for fields of components. */
export function ref(path: string): SceneNode {
  // The cast lets the placeholder pass where a field expects a node. `setField` recognises it as
  // the field's value or as a direct item of an array, not deeper inside objects.
  return { $ref: path } as unknown as SceneNode;
}
