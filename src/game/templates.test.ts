import { expect, test } from 'vitest';
import { instantiate, type Spec } from '../engine';
import { openTestScreen } from '../zbframework/test/openTestScreen';
import type { ViewBase } from '../zbframework/view/ViewBase';
import { registerComponents } from './registerComponents';

const templates = import.meta.glob('../../content/views/{dialog,node,scene,_devtest}/*.tsx', { eager: true });
const sources = import.meta.glob(
  ['./view/**/*.ts', './developers/view/*.ts', '../zbframework/view/v[A-Z]*.ts', '!**/*.test.ts'],
  { eager: true },
);

/** what can be done although no button of the template does it */
const WITHOUT_BUTTON = ['onTouchButtonAdvancedSetting'];

/** the views by name, each as it stands before its template arrives */
function views(): [name: string, view: ViewBase][] {
  return Object.entries(sources).flatMap(([path, module]): [string, ViewBase][] => {
    const name = path.slice(path.lastIndexOf('/') + 1, -'.ts'.length);
    const type = (module as Record<string, any>)[name];
    const template = type?.prototype?._getResourceName;
    return template ? [[name, type.prototype]] : [];
  });
}

test('every view finds its template, the nodes that it names and the methods that its buttons call', () => {
  openTestScreen();
  registerComponents();
  const missing: string[] = [];
  for (const [name, view] of views()) {
    const path = view._getResourceName();
    if (!path) continue;
    const template = (templates[`../../content/views/${path}.tsx`] as { default: unknown } | undefined)?.default;
    if (!template) {
      missing.push(`${name}: content/views/${path}.tsx`);
      continue;
    }
    const root = instantiate((typeof template === 'function' ? template({}) : template) as Spec);
    const nodes = new Set([root.name]);
    root.walk((node) => void nodes.add(node.name));
    const bindings = view._getResourceBindingConfig();
    for (const method of Object.getOwnPropertyNames(view)) {
      const button = method.match(/^onTouchButton\w+/)?.[0].replace('onTouchB', 'b');
      if (!button || WITHOUT_BUTTON.includes(method)) continue;
      if (!Object.keys(bindings).some((node) => node.endsWith(`_${button}`))) missing.push(`${name}: ${method}`);
    }
    for (const [node, [, handler]] of Object.entries(bindings)) {
      if (!nodes.has(node)) missing.push(`${name}: ${node}`);
      if (handler && typeof (view as any)[handler] !== 'function') missing.push(`${name}: ${handler}()`);
    }
  }
  expect(views().length).toBeGreaterThan(30);
  expect(missing).toEqual([]);
});
