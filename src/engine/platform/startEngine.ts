import { assets } from '../assets/Assets';
import { audio } from '../audio/AudioOutput';
import { WebAudio } from '../audio/WebAudio';
import { EditBox } from '../components/EditBox';
import { Stage } from '../core/Stage';
import { installHost } from '../host';
import { measureText } from '../render/font';
import { Renderer } from '../render/Renderer';
import { registerBuiltins } from '../template/builtins';
import { browserStorage } from './browserStorage';
import { downloads } from './Downloads';
import { FrameLoop } from './FrameLoop';
import { giveUp } from './failure';
import { fitScreen } from './fitScreen';
import { Fonts } from './fonts';
import { listenToKeys } from './Keys';
import { installLoaders } from './loaders';
import { showNetworkTrouble } from './networkLine';
import { Pointers } from './Pointers';
import { Sharpness } from './Sharpness';
import { PageTextEntry } from './TextEntry';

export interface EngineOptions {
  /** where the game's files lie, ending in "/" */
  base: string;
  /** modules whose default export is a template, by path */
  templates?: Record<string, unknown>;
  /** 0xrrggbb behind everything */
  background?: number;
  /** a fixed design size instead of the window's, for previews */
  size?: { width: number; height: number };
}

export interface Engine {
  stage: Stage;
  renderer: Renderer;
  canvas: HTMLCanvasElement;
  /** the list of files and the first font are there: pictures, templates and texts can be asked for */
  ready: Promise<void>;
}

/**
 * Puts a running, empty scene on the page. Where the game can't run at all the page says so, and the promises stay
 * open.
 */
export async function startEngine(options: EngineOptions): Promise<Engine> {
  installHost({ storage: browserStorage(), measureText });
  registerBuiltins();
  const canvas = document.createElement('canvas');
  canvas.className = 'game';
  canvas.setAttribute('role', 'img');
  canvas.setAttribute('aria-label', document.title);
  document.body.append(canvas);
  const stage = new Stage();
  if (options.templates) assets.addTemplates(options.templates);
  showNetworkTrouble(downloads);
  const list = installLoaders(assets, options.base).catch((error) => giveUp('files', error));
  const renderer = await Renderer.create(stage, canvas, options.background ?? 0xf3e2c7).catch((error) =>
    giveUp('webgl', error),
  );
  const sharpness = keepFitting(stage, renderer, canvas, options.size);
  new Pointers(stage, canvas);
  listenToKeys(stage);
  playSounds(stage);
  EditBox.entry = new PageTextEntry(canvas);
  const draw = (dt: number) => {
    sharpness.frame(dt);
    renderer.draw();
  };
  new FrameLoop(stage, draw).start();
  const fonts = new Fonts(assets, () => renderer.textsChanged());
  stage.loadFonts = () => fonts.loadWhole();
  const ready = list.then(() => fonts.loadFirst());
  return { stage, renderer, canvas, ready };
}

function playSounds(stage: Stage): void {
  const output = new WebAudio();
  audio.output = output;
  stage.root.on('hidden', () => output.setHidden(true));
  stage.root.on('shown', () => output.setHidden(false));
}

function keepFitting(
  stage: Stage,
  renderer: Renderer,
  canvas: HTMLCanvasElement,
  size: EngineOptions['size'],
): Sharpness {
  const refit = () => {
    const { width, height, scale } = size ? { ...size, scale: 1 } : fitScreen(window.innerWidth, window.innerHeight);
    if (width !== stage.width || height !== stage.height) stage.resize(width, height);
    renderer.resize(scale, densityFor(scale) * sharpness.share);
    canvas.style.width = `${width * scale}px`;
    canvas.style.height = `${height * scale}px`;
  };
  const smallest = () => Math.min(1, 1 / densityFor(canvas.clientWidth / stage.width));
  const sharpness = new Sharpness(smallest, refit);
  refit();
  window.addEventListener('resize', refit);
  return sharpness;
}

/**
 * Pixels drawn for one screen pixel. Pictures are made for two pixels a unit: more only costs time. Far fewer would let
 * their fine lines flicker, so a small window on a plain screen is drawn twice as large and shrunk.
 */
function densityFor(scale: number): number {
  const device = window.devicePixelRatio || 1;
  if (device * scale < 0.85) return device * 2;
  return Math.min(device, Math.max(1, 2 / scale));
}
