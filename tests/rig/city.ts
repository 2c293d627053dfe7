import { vi } from 'vitest';
import type { SceneNode } from '../../src/engine';
import type { TestStage } from '../../src/engine/test/TestStage';

export interface CityOptions {
  /** the saved game, as text or data; without one a new life begins */
  record?: string | object;
  /** of every random number that the game draws */
  seed?: number;
  /** the device's clock, in milliseconds since 1970 */
  time?: number;
  /** changes the world before the first code of the game runs: a full store, other content */
  before?: (stage: TestStage) => void;
  /** error lines that the run is about */
  allowed?: RegExp[];
  /** stays in the hub */
  hub?: boolean;
  /** leaves the first steps of the tutorial to the test */
  newcomer?: boolean;
  /** real seconds from one frame to the next; whoever doesn't watch how things move needs few */
  frame?: number;
}

const KEY = 'record_game518_v2';
const LEAVES = 20;
/** half the height of a plate */
const PLATE_HALF = 27;
const FRAME = 1 / 60;
/** real seconds that a look takes, beside those in which something stands still */
const GLANCE = 0.15;
/** real seconds between looks for files that have arrived */
const PORTION = 0.25;
/** the game reports each slow search for a way; a busy machine makes some */
const SLOW_WAY = /寻路耗时/;

/**
 * The whole game in plain Node, from the first screen into the city. Each call opens a new page with nothing in
 * memory; modules that a test imports after it (`await import`) are those of the running game.
 */
export function city(options: CityOptions = {}): Promise<City> {
  const stored = typeof options.record === 'object' ? JSON.stringify(options.record) : options.record;
  return enter(options, stored === undefined ? [] : [[KEY, stored]]);
}

type Page = Awaited<ReturnType<typeof openPage>>;

export interface City extends Page {
  /** the page is left and opened again with the same store, some seconds later */
  reload(changes?: CityOptions): Promise<City>;
}

async function enter(options: CityOptions, store: Iterable<[string, string]>): Promise<City> {
  const page = await openPage(options, store);
  await page.enterHub();
  if (!options.hub) await page.enterCity();
  const reload = (changes: CityOptions = {}) => {
    page.stage.root.emit('hidden');
    page.check();
    return enter({ ...options, time: page.host.time + 5000, ...changes }, page.host.storage.entries);
  };
  return Object.assign(page, { reload });
}

async function openPage(options: CityOptions, store: Iterable<[string, string]>) {
  vi.resetModules();
  const { TestStage } = await import('../../src/engine/test/TestStage');
  const { FakeHost } = await import('../../src/engine/test/FakeHost');
  const { useBuiltContent } = await import('../../src/engine/test/builtContent');
  const { assets } = await import('../../src/engine');
  const { templates } = await import('../../src/templates');
  const { main } = await import('../../src/main');
  const { mgrBag } = await import('../../src/game/manager/mgrBag');
  const { mgrGame } = await import('../../src/game/manager/mgrGame');
  const { mgrGameTimer } = await import('../../src/game/manager/mgrGameTimer');
  const { mgrRecord } = await import('../../src/game/manager/mgrRecord');
  const { mgrDirector } = await import('../../src/zbframework/manager/mgrDirector');
  const { GameController } = await import('../../src/game/component/GameController');

  const stage = new TestStage(576, 1024, new FakeHost(options.time, options.seed));
  const { host } = stage;
  for (const [key, text] of store) host.storage.setItem(key, text);
  assets.addTemplates(templates);
  await useBuiltContent();
  options.before?.(stage);
  stage.canvas.addComponent(main);

  const allowed = [SLOW_WAY, ...(options.allowed ?? [])];
  const check = () => {
    const errors = host.errors().filter((line) => !allowed.some((pattern) => pattern.test(line)));
    if (errors.length) throw new Error(`the game complained:\n${errors.join('\n')}`);
  };

  /** lets real seconds pass; a game minute is one of them */
  const run = async (seconds: number, frame = options.frame ?? FRAME): Promise<void> => {
    for (let left = seconds; left > 1e-6; left -= PORTION) {
      stage.run(Math.min(left, PORTION), frame);
      do await new Promise((resolve) => setImmediate(resolve));
      while (assets.loading);
    }
    check();
  };

  /** until something is so; what the game never does fails after some real seconds */
  const until = async <T>(look: () => T, what = String(look), seconds = 60): Promise<NonNullable<T>> => {
    for (let left = seconds; left > 0; left -= PORTION) {
      const found = look();
      if (found) return found;
      await run(PORTION);
    }
    throw new Error(`waited in vain for ${what}; there is: ${stage.texts().join(' | ')}`);
  };

  const shown = (path: string): SceneNode | null => {
    const [first, ...rest] = path.split('/');
    const top = stage.root.findDeep(first);
    const node = rest.length ? top?.find(rest.join('/')) : top;
    return node?.activeInTree ? node : null;
  };

  /** whether a finger on the middle of the node reaches it, or what lies in it or around it */
  const reachable = (node: SceneNode): boolean => {
    const { x, y } = stage.centreOf(node);
    const top = stage.touches.nodeAt(x, y, (one) => one.hasListener('touchstart') || one.hasListener('touchend'));
    return !!top && (isWithin(top, node) || isWithin(node, top));
  };

  const isOnScreen = ({ x, y }: { x: number; y: number }) => x > 0 && x < stage.width && y > 0 && y < stage.height;

  /** whether a finger reaches a plate over somebody in the city that reads so; its text is drawn beside it */
  const canTouchPlate = (text: string): boolean =>
    stage.findTexts(text).some((node) => {
      const at = stage.centreOf(node);
      const top = stage.touches.nodeAt(at.x, at.y, (one) => one.hasListener('touchstart'));
      return isOnScreen(at) && top?.parent === node.parent && Math.abs(stage.centreOf(top).y - at.y) < PLATE_HALF;
    });

  /** whether a text in the city lies on the screen, and under none of its panels */
  const isReadable = (text: string): boolean => {
    const node = stage.findText(text);
    if (!node) return false;
    const middle = stage.centreOf(node);
    const isUnder = (panel: SceneNode) => {
      const { x, y } = panel.screenToLocal(middle.x, middle.y);
      return panel.activeInTree && Math.abs(x) < panel.width / 2 && Math.abs(y) < panel.height / 2;
    };
    return isOnScreen(middle) && !GameController.ins?.scene?.panels?.some(isUnder);
  };

  /** waits as a player would: until the thing is there, stands still and has been looked at */
  const tapFound = async (find: () => SceneNode | null, what: string): Promise<void> => {
    let last = '';
    const node = await until(() => {
      const found = find();
      const place = found ? JSON.stringify(stage.centreOf(found)) : '';
      const still = place === last;
      last = place;
      return still ? found : null;
    }, `a tap on ${what}`);
    await run(GLANCE);
    stage.tapNode(node);
    await run(FRAME);
  };
  /** touches a node by its name, or by names joined with "/", once nothing lies over it */
  const tap = (name: string) => {
    const find = () => {
      const node = shown(name);
      return node && reachable(node) ? node : null;
    };
    return tapFound(find, name);
  };
  /** touches what reads exactly so: an answer, or a plate over somebody in the city */
  const tapText = (text: string) => tapFound(() => stage.findText(text), `"${text}"`);

  /** pushes the joystick that way for some real seconds */
  const steer = async (dx: number, dy: number, seconds: number): Promise<void> => {
    const { x, y } = stage.centreOf(await until(() => shown('CC_LB_noderockeClickRange/bg'), 'the joystick'));
    const length = Math.hypot(dx, dy) || 1;
    stage.touches.start(1, x, y);
    stage.touches.move(1, x + (72 * dx) / length, y + (72 * dy) / length);
    await run(seconds);
    stage.touches.end(1, x, y);
  };

  /** waits until the phone rings, and pushes its knob up */
  const answerCall = async (): Promise<void> => {
    const knob = await until(() => shown('CC_nodeKnob'), 'a call');
    await run(1);
    const { x, y } = stage.centreOf(knob);
    stage.drag(x, y, x, y + 220);
    await until(() => !shown('vMobileDialog'), 'the end of the ringing');
  };
  /** gives the nightly caller what he wants; the player needs to have it */
  const payTonight = async (): Promise<void> => {
    await answerCall();
    await tap('CC_buttonOption1');
    await tap('CC_buttonTransferOk');
  };

  const warped = () => until(() => !stage.root.findDeep('warpBlocker'), 'the end of the change of scene');
  const arrive = async (scene: string) => {
    await until(() => shown(scene), scene);
    await warped();
  };

  /** whoever touches the joystick has learned what the tutorial begins with */
  const learnToWalk = async (): Promise<void> => {
    await run(FRAME);
    if (!shown('vGuideView')) return;
    await steer(0, 0, FRAME);
    await until(() => !shown('vGuideView'), 'the end of the tutorial');
  };

  /** from the letter through the first memory to the first steps */
  const beginLife = async (): Promise<void> => {
    await tap('CC_buttonStart');
    // the scene on the street takes its time: few frames are enough for it
    for (let left = 60; left > 0 && !shown('vMemoryNormalDialog'); left -= 1) await run(1, PORTION / 3);
    await arrive('vMemoryNormalDialog');
    for (let leaf = 0; leaf < LEAVES && shown('vMemoryNormalDialog'); leaf++) {
      await tap('CC_nodeTouch');
      await run(1);
    }
    await until(() => !shown('vMemoryNormalDialog') && !shown('vOpenEyesDialog'), 'the first morning');
    if (options.newcomer) return;
    await learnToWalk();
    // newcomers are shown their first goal; folded away it covers nobody
    await tap('CC_buttonHideTaget');
    await until(() => !shown('CC_nodeTargetContent'), 'the folded goal');
  };

  const enterCity = async (): Promise<void> => {
    if (shown('CC_buttonContinue')) {
      await tap('CC_buttonContinue');
      await arrive('vGameScene');
      if (!options.newcomer) await learnToWalk();
    } else {
      await tap('CC_buttonNewGame');
      await beginLife();
    }
  };

  return {
    stage,
    host,
    run,
    until,
    tap,
    tapText,
    canTouchPlate,
    isReadable,
    steer,
    answerCall,
    payTonight,
    shown,
    beginLife,
    enterCity,
    enterHub: () => arrive('vHubScene'),
    /** lets the game's clock run for some hours, which are as many real minutes */
    hours: (count: number) => run(count * 60),
    /** moves the game's clock instead of waiting for it */
    skipTo: (hour: number) => mgrGameTimer.trySkipTime(hour * 3600 - mgrGameTimer.getTodayTime()),
    /** what the store holds now */
    record: (): any => JSON.parse(host.storage.getItem(KEY) ?? 'null'),
    /** fails on any error line so far; `run` does so by itself */
    check,
    get world() {
      return GameController.ins!;
    },
    mgrBag,
    mgrGame,
    mgrGameTimer,
    mgrRecord,
    mgrDirector,
  };
}

function isWithin(inner: SceneNode, outer: SceneNode): boolean {
  for (let node: SceneNode | null = inner; node; node = node.parent) if (node === outer) return true;
  return false;
}
