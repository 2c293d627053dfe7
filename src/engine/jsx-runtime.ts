/** Templates are trees of plain records, written as TSX. See `instantiate` for how they become nodes. */
import type { ElementProps } from './template/elements';

export interface Spec {
  type: string;
  props: Record<string, any>;
  children: Spec[];
}

type Child = Spec | Child[] | null | undefined | boolean;

export namespace JSX {
  export type Element = Spec;
  export interface ElementChildrenAttribute {
    children: unknown;
  }
  export type IntrinsicElements = { [K in keyof ElementProps]: ElementProps[K] & { children?: Child | Child[] } };
  export interface IntrinsicAttributes {
    key?: string | number;
  }
}

/**
 * Nested lists are walked in order and their records appended to `into`. Null, booleans and bare
 * text fall away, so a template may write a condition in front of a child.
 */
function flatten(children: Child | Child[], into: Spec[]): Spec[] {
  if (Array.isArray(children)) for (const child of children) flatten(child, into);
  else if (children && typeof children === 'object') {
    // One level is enough: the children of a fragment were already flattened when it was made.
    if (children.type === 'fragment') into.push(...children.children);
    else into.push(children);
  }
  return into;
}

export function jsx(type: string | ((props: any) => Spec), props: Record<string, any>): Spec {
  // A component runs at once and finds `children` unflattened among its props; for a tag they are
  // taken out of the props and flattened.
  if (typeof type === 'function') return type(props);
  const { children, ...rest } = props;
  return { type, props: rest, children: flatten(children, []) };
}

export const jsxs = jsx;
export const jsxDEV = jsx;
export const Fragment = (props: { children?: Child | Child[] }): Spec => ({
  type: 'fragment',
  props: {},
  children: flatten(props.children, []),
});
