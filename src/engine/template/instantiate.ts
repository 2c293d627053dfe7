/*
 * Turns a template into a tree of scene nodes in two passes. `build` walks the spec recursively,
 * creates nodes and components and sets their fields, while `setField` collects the placeholders
 * made by `ref` in one shared list. When the whole tree stands, `instantiate` looks up each path
 * from the root and writes the node found into the waiting field, so a reference may point to a
 * node that comes later in the template.
 */
import type { ComponentClass } from '../core/Component';
import { SceneNode } from '../core/SceneNode';
import { host } from '../host';
import type { Spec } from '../jsx-runtime';
import { NODE_PROPS } from './elements';

const classes = new Map<string, ComponentClass<any>>();
/**
 * null marks a known tag without a component, whereas a missing entry yields undefined and is
 * reported as unknown.
 */
const elements = new Map<string, ComponentClass<any> | null>([['node', null]]);

/** Makes a component class known to templates under its name. */
export function registerComponent(name: string, type: ComponentClass<any>, element?: string): void {
  classes.set(name, type);
  if (element) elements.set(element, type);
}

type Reference = [holder: any, key: string | number, path: string];

/** Builds the nodes of a template. Unknown elements and components cost one line each, the rest is built. */
export function instantiate(template: Spec): SceneNode {
  const references: Reference[] = [];
  const root = build(template, references);
  for (const [holder, key, path] of references) {
    // A joined path such as "panel/title" goes to `find`, a single name to `findDeep`.
    const node = path.includes('/') ? root.find(path) : root.findDeep(path);
    if (!node) host.warn(`template "${root.name}": no node "${path}"`);
    holder[key] = node;
  }
  return root;
}

function build(spec: Spec, references: Reference[]): SceneNode {
  const { props } = spec;
  const node = new SceneNode(props.name ?? '');
  const type = elements.get(spec.type);
  if (type === undefined) host.error(`template: unknown element <${spec.type}>`);
  // Values left undefined are skipped, so the node keeps its own defaults.
  for (const key of NODE_PROPS) if (props[key] !== undefined) (node as any)[key] = props[key];
  if (type) {
    const component = node.addComponent(type);
    // says whether text or template gives the size, before the text is laid out
    if (props.overflow !== undefined) component.overflow = props.overflow;
    for (const key in props) if (!isNodeProp(key)) setField(component, key, props[key], references);
    // a picture without a given size brings its own
    if (spec.type === 'sprite' && props.width === undefined && props.height === undefined) component.fitNode = false;
  }
  // When `use` is missing the loop simply runs zero times.
  for (const name in props.use) {
    const extra = classes.get(name);
    if (!extra) {
      host.error(`template: unknown component "${name}" on "${node.name}"`);
      continue;
    }
    const component = node.addComponent(extra);
    const fields = props.use[name];
    for (const key in fields) setField(component, key, fields[key], references);
  }
  for (const child of spec.children) node.addChild(build(child, references));
  return node;
}

/**
 * These names belong to the node or the template and must not end up as fields of the component.
 */
const nodeProps = new Set<string>([...NODE_PROPS, 'name', 'use', 'key']);

function isNodeProp(key: string): boolean {
  return nodeProps.has(key);
}

function setField(holder: any, key: string, value: any, references: Reference[]): void {
  if (isReference(value)) references.push([holder, key, value.$ref]);
  else if (Array.isArray(value) && value.some(isReference)) {
    // The copy keeps the template's own array with its placeholders intact, so it can be built
    // again. The holder must keep this very list, since the nodes are written into it later.
    const list: unknown[] = [...value];
    value.forEach((item, i) => {
      if (isReference(item)) references.push([list, i, item.$ref]);
    });
    holder[key] = list;
  } else {
    // An assignment may run a setter that throws; then one field is lost and building goes on.
    try {
      holder[key] = value;
    } catch (error) {
      host.error(`template: ${holder.constructor.name}.${key} can't be ${JSON.stringify(value)}:`, error);
    }
  }
}

function isReference(value: any): value is { $ref: string } {
  return value !== null && typeof value === 'object' && typeof value.$ref === 'string';
}
