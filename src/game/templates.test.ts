/*
 * Compares what code and templates say of each other by name, which no type checks: views with
 * their templates, nodes and handlers, quoted paths with the drawn assets, quoted screen names
 * with view files, and buttons over the city with their rows. Sources are taken in twice, as
 * modules to look at the view classes and as plain text to search for names. Each test gathers its
 * misses in a list and expects it to be empty, so one run reports them together.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { instantiate, type Spec } from '../engine';
import type { AssetList } from '../engine/assets/AssetList';
import { ScleableButton } from '../zbframework/component/ScleableButton';
import { openTestScreen } from '../zbframework/test/openTestScreen';
import type { ViewBase } from '../zbframework/view/ViewBase';
import { HUD_BUTTONS } from './hud/hudButtons';
import { registerComponents } from './registerComponents';

const templates = import.meta.glob('../../content/views/{dialog,node,scene,_devtest}/*.tsx', { eager: true });
const sources = import.meta.glob(
  ['./view/**/*.ts', './developers/view/*.ts', '../zbframework/view/v[A-Z]*.ts', '!**/*.test.ts'],
  { eager: true },
);

/** what can be done although no button of the template does it */
const WITHOUT_BUTTON = ['onTouchButtonAdvancedSetting'];

/** screens of features that the city doesn't have: who asks for them hears so, or their button stays hidden */
const NOT_YET = `vGarbageSaleDialog vRentDialog vHotelSelectDialog vFirstStallGiveDialog vRecruitDialog vFourGridDialog
vNumberBoardDialog vAlphaTestGiftDialog vAdTownSpeedDialog vAdTrialDialog vAdFreeEnergyDialog vTurntableDialog
vPlayerGroupDialog vBugReportDialog vCdkDialog vAchievementSystemDialog vLoyaltyDialog vEmotionDialog
vPersonallnformationDialog`.split(/\s/);

/** the views by name, each as it stands before its template arrives */
function views(): [name: string, view: ViewBase][] {
  return Object.entries(sources).flatMap(([path, module]): [string, ViewBase][] => {
    const name = path.slice(path.lastIndexOf('/') + 1, -'.ts'.length);
    // A view is exported under the name of its file; a module without such a class, or one whose
    // class names no resource, is passed over.
    const type = (module as Record<string, any>)[name];
    const template = type?.prototype?._getResourceName;
    return template ? [[name, type.prototype]] : [];
  });
}

test('every view finds its template, the nodes that it names and the methods that its buttons call', () => {
  openTestScreen();
  // Templates refer to components by name, so these have to be known before the first template is
  // instantiated.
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
    // Some templates are functions of their props; they are called with none.
    const root = instantiate((typeof template === 'function' ? template({}) : template) as Spec);
    const nodes = new Set([root.name]);
    root.walk((node) => void nodes.add(node.name));
    const bindings = view._getResourceBindingConfig();
    // Own names only: a handler inherited from a base class isn't asked for a button in each view.
    for (const method of Object.getOwnPropertyNames(view)) {
      // The button's name is derived from the method's: onTouchButtonClose gives buttonClose, and
      // a binding that ends in _buttonClose has to exist.
      const button = method.match(/^onTouchButton\w+/)?.[0].replace('onTouchB', 'b');
      if (!button || WITHOUT_BUTTON.includes(method)) continue;
      if (!Object.keys(bindings).some((node) => node.endsWith(`_${button}`))) missing.push(`${name}: ${method}`);
    }
    // The other direction: each bound node must be in the template, and its handler, if it has
    // one, must be a method, which here may be inherited.
    for (const [node, [, handler]] of Object.entries(bindings)) {
      if (!nodes.has(node)) missing.push(`${name}: ${node}`);
      if (handler && typeof (view as any)[handler] !== 'function') missing.push(`${name}: ${handler}()`);
    }
  }
  // If the file patterns matched nothing, the loop would find nothing missing and the test would
  // pass; this number prevents that.
  expect(views().length).toBeGreaterThan(30);
  expect(missing).toEqual([]);
});

const code: Record<string, string> = import.meta.glob(['./**/*.ts', '../zbframework/**/*.ts', '!**/*.test.ts'], {
  eager: true,
  query: '?raw',
  import: 'default',
});
/**
 * Only the keys are used, so the prefabs themselves are not loaded.
 */
const prefabs = Object.keys(import.meta.glob('../../content/prefabs/**/*.tsx'));
/**
 * Finds whole paths in single or double quotes. One put together in a template string escapes it.
 */
const PATHS = /["']((?:2d|chess|sound|font|_zbsdk_ui)\/[^"'\n]*)["']/g;

test('every picture and sound that a screen names is there', () => {
  const { frames, files } = JSON.parse(readFileSync('generated/assets.json', 'utf8')) as AssetList;
  const templatePaths = prefabs.map((path) => path.slice('../../content/prefabs/'.length, -'.tsx'.length));
  const paths = [...Object.keys(frames), ...Object.keys(files), ...templatePaths];
  // code also names folders, to load them whole
  const known = new Set(paths.flatMap((path) => [path, path.slice(0, path.lastIndexOf('/'))]));
  // As JSON a template becomes text with its strings in double quotes, so the same pattern works
  // for templates and for code.
  const texts = Object.entries(templates).map(([path, module]): [string, string] => {
    const { default: template } = module as { default: Spec | ((props: object) => Spec) };
    return [path, JSON.stringify(typeof template === 'function' ? template({}) : template)];
  });
  const missing = [...texts, ...Object.entries(code)].flatMap(([file, text]) =>
    [...text.matchAll(PATHS)].flatMap(([, path]) =>
      known.has(path) ? [] : `${file}: "${path}" is drawn nowhere in content/art/, or "npm run content" hasn't run yet`,
    ),
  );
  expect(missing).toEqual([]);
});

test('every screen that code opens by its name is there', () => {
  // Names on the list of screens still to come count as known, so code may already mention them.
  const named = new Set([...views().map(([name]) => name), ...NOT_YET]);
  // Any quoted word made of a small v and a capital is taken for a screen, so other strings of
  // that form would be reported too.
  const unknown = Object.entries(code).flatMap(([file, text]) =>
    [...text.matchAll(/'(v[A-Z]\w*)'/g)].flatMap(([, name]) => (named.has(name) ? [] : `${file}: no file ${name}.ts`)),
  );
  expect(unknown).toEqual([]);
});

test('every button over the city has its row, and every row its button', () => {
  const { default: template } = templates['../../content/views/scene/vGameScene.tsx'] as { default: Spec };
  const buttons: string[] = [];
  // Buttons are recognised by their component, not by their name.
  instantiate(template).walk((node) => void (node.getComponent(ScleableButton) && buttons.push(node.name)));
  // the glass eye answers its own, on every screen that has it
  const rows = [...Object.keys(HUD_BUTTONS), 'buttonEvilEye', 'buttonAdEvilEye'];
  // Checked both ways: a button without a row, and a row whose button was renamed or removed.
  const lonely = [
    ...buttons.filter((name) => !rows.includes(name)).map((name) => `${name} has no row in hudButtons.ts`),
    ...rows.filter((name) => !buttons.includes(name)).map((name) => `${name} has no button in vGameScene.tsx`),
  ];
  expect(lonely).toEqual([]);
});
