// a page may forbid code made from texts, which PixiJS otherwise uses
import 'pixi.js/unsafe-eval';
import {
  Container,
  DOMAdapter,
  extensions,
  getTestContext,
  Matrix,
  RenderTexture,
  StencilMaskPipe,
  Texture,
  WebGLRenderer,
} from 'pixi.js';
import type { Frame } from '../assets/Assets';
import type { Graphics } from '../components/Graphics';
import type { Label } from '../components/Label';
import type { LightMap } from '../components/LightMap';
import type { Mask } from '../components/Mask';
import type { RichText } from '../components/RichText';
import { TextBase } from '../components/TextBase';
import { Dirty, type SceneNode } from '../core/SceneNode';
import type { Stage } from '../core/Stage';
import { Clearing } from './Clearing';
import { cullThroughLens } from './culling';
import { Drawing } from './Drawing';
import { paintParticles, paintSkeleton } from './figurePainter';
import { forgetWidths } from './font';
import { GlyphAtlas } from './GlyphAtlas';
import { LightLayer } from './LightLayer';
import { lookBatchers } from './lookBatchers';
import { MaskPipe } from './MaskPipe';
import { paintMask } from './maskPainter';
import { build, lensed, type NodeObject } from './NodeObject';
import { arePagesWaiting, sendPages } from './PicturePage';
import { registerPainter } from './painters';
import { ShapeHolder } from './ShapeHolder';
import { ShapePipe } from './ShapePipe';
import { paintSprite } from './spritePainter';
import { TextPainter } from './textPainter';

extensions.remove(StencilMaskPipe);
extensions.add(ShapePipe, MaskPipe, ...lookBatchers);

/**
 * Textures of one draw call. Every pixel asks which of them is meant, so that a longer list costs more than the few
 * draw calls that it saves.
 */
const TEXTURES = 4;

const LOOKS = ['gray', 'flat', 'cutout'] as const;
/** the first frames belong to what moves first */
const WARM_UP_FRAME = 20;

/** seconds for which the scene stays unseen after a loss; pictures that take longer come one by one */
const LONGEST_WAIT = 2.5;

const CONTEXT: WebGLContextAttributes = { alpha: false, antialias: false, stencil: true };

/**
 * PixiJS opens a second context only to ask how exactly shaders count, and on slow devices the player waits for it.
 * With WebGL 2 the answer is known.
 */
function answerPrecision(): void {
  const browser = DOMAdapter.get();
  const context = { isContextLost: () => false, getShaderPrecisionFormat: () => ({ precision: 23 }) };
  DOMAdapter.set({ ...browser, createCanvas: () => ({ getContext: () => context }) as never });
  getTestContext();
  DOMAdapter.set(browser);
}

/** Draws the scene: copies what changed since the last frame into its own tree, then draws that. */
export class Renderer {
  private readonly world = new Container();
  private readonly atlas: GlyphAtlas;
  private readonly texts: TextPainter;
  private readonly clearing: Clearing;
  private readonly lights = new Set<LightLayer>();
  private atlasAge = 0;
  private drawnFrames = 0;
  private captured: RenderTexture | null = null;
  /** the stage's time when lost graphics memory came back, until the scene is seen again */
  private restoredAt: number | null = null;

  private constructor(
    readonly stage: Stage,
    readonly pixi: WebGLRenderer,
  ) {
    this.atlas = new GlyphAtlas(pixi);
    this.texts = new TextPainter(this.atlas);
    this.clearing = new Clearing(pixi);
    this.registerPainters();
    stage.capture = (node) => this.capture(node);
  }

  /** fails where the browser has no WebGL */
  static async create(stage: Stage, canvas: HTMLCanvasElement, background: number): Promise<Renderer> {
    if (canvas.getContext('webgl2', CONTEXT)) answerPrecision();
    const pixi = new WebGLRenderer();
    const options = {
      canvas,
      background,
      antialias: false,
      skipExtensionImports: true,
      width: 16,
      height: 16,
    };
    await pixi.init(options as Parameters<WebGLRenderer['init']>[0]);
    const limitTextures = () => {
      pixi.limits.maxBatchableTextures = Math.min(TEXTURES, pixi.limits.maxBatchableTextures);
    };
    limitTextures();
    const renderer = new Renderer(stage, pixi);
    canvas.addEventListener('webglcontextlost', () => {
      canvas.style.opacity = '0';
    });
    canvas.addEventListener('webglcontextrestored', () => {
      // PixiJS has asked the chip for its limits again, but its programs still look at a few textures only
      limitTextures();
      renderer.atlas.clear();
      renderer.restoredAt = stage.time;
    });
    return renderer;
  }

  /** `scale`: screen pixels for one design unit; `density`: device pixels for one screen pixel */
  resize(scale: number, density: number): void {
    const { width, height } = this.stage;
    this.pixi.resize(width * scale, height * scale, density);
    this.world.scale.set(scale);
    this.world.position.set(0, height * scale);
    const resolution = scale * density;
    if (this.texts.resolution === resolution) return;
    this.texts.resolution = resolution;
    this.atlas.clear();
  }

  /** a font has arrived: every text is measured and drawn again */
  textsChanged(): void {
    forgetWidths();
    this.atlas.clear();
    for (const text of this.stage.root.getComponentsInChildren(TextBase)) text.remeasure();
  }

  draw(): void {
    // phones take the graphics memory away now and then, and give it back later
    if (this.pixi.gl.isContextLost()) return;
    this.flush();
    this.prepare();
    this.pixi.render(this.world);
    this.clearing.sceneDrawn();
    if (this.restoredAt !== null) this.showComplete(this.restoredAt);
  }

  /** The memory comes back empty, and only drawing tells which pictures are missing: until they are there nobody sees it. */
  private showComplete(since: number): void {
    if (arePagesWaiting() && this.stage.time < since + LONGEST_WAIT) return;
    this.pixi.canvas.style.opacity = '';
    this.restoredAt = null;
  }

  /** Builds the programs of all looks while the game still loads: later the first use would stand still for it. */
  private warmUp(): void {
    const holder = new ShapeHolder();
    for (const [i, batcher] of LOOKS.entries()) {
      holder.quadAt(i, Texture.WHITE).wear(Texture.WHITE, { tint: 0, batcher });
    }
    holder.finishShapes(LOOKS.length);
    const target = RenderTexture.create({ width: 1, height: 1 });
    this.pixi.render({ container: holder, target });
    target.destroy(true);
    holder.destroy();
  }

  /** what has to be drawn before the scene itself */
  private prepare(): void {
    if (++this.drawnFrames === WARM_UP_FRAME) this.warmUp();
    this.atlas.upload();
    sendPages(this.pixi);
    for (const light of this.lights) light.render(this.pixi);
  }

  private capture(node: SceneNode): Frame | null {
    const { width, height } = this.stage;
    const hidden: Container[] = [];
    this.flush();
    for (let child = node; child.parent; child = child.parent) {
      for (const sibling of child.parent.children) {
        const object = sibling.view as NodeObject | null;
        if (sibling === child || !object?.visible) continue;
        object.visible = false;
        hidden.push(object);
      }
    }
    this.captured ??= RenderTexture.create({ width, height });
    this.captured.resize(width, height);
    this.prepare();
    const transform = new Matrix(1, 0, 0, 1, 0, height);
    this.pixi.render({ container: this.world, target: this.captured, transform, clear: true });
    for (const object of hidden) object.visible = true;
    return { path: '', texture: this.captured, width, height, entry: null };
  }

  /** brings the renderer's tree in line with the scene */
  flush(): void {
    const { stage } = this;
    const list = stage.dirtyNodes;
    stage.dirtyNodes = [];
    if (!stage.root.view) this.world.addChild(build(stage.root));
    for (let i = 0; i < list.length; i++) this.update(list[i]);
    if (this.atlasAge !== this.atlas.age) this.repaintAll();
    for (const object of lensed) {
      object.followLens();
      cullThroughLens(object);
    }
  }

  private update(node: SceneNode): void {
    const bits = node._dirty;
    if (bits === 0) return;
    node._dirty = 0;
    const object = node.view as NodeObject | null;
    if (!object) {
      // never seen so far: its parent makes the twin when it is shown
      const parent = node.parent?.view as NodeObject | null | undefined;
      if (parent && node.active) parent.arrange();
      return;
    }
    if (bits & Dirty.transform) object.moved();
    if (bits & Dirty.look) object.looksChanged();
    if (bits & (Dirty.content | Dirty.size)) {
      if (lensed.size > 0 && object.outOfView) object.stale = true;
      else object.repaint();
    }
    if (bits & Dirty.children || (node.lens !== null) !== (object.lensed !== null)) object.arrange();
    if (bits & (Dirty.children | Dirty.size)) object.forgetReach();
  }

  private registerPainters(): void {
    const { texts } = this;
    registerPainter('sprite', paintSprite);
    registerPainter('skeleton', paintSkeleton);
    registerPainter('particles', paintParticles);
    registerPainter<Label>('label', (label, object, at) => texts.paintLabel(label, object, at));
    registerPainter<RichText>('richtext', (richText, object, at) => texts.paintRichText(richText, object, at));
    registerPainter<Mask>('mask', (mask, object, at) => {
      paintMask(mask, object, texts.resolution);
      return at;
    });
    registerPainter<Graphics>('graphics', (graphics, object, at) => {
      const drawing = object.belonging('graphics', () => new Drawing());
      if (!drawing.update(graphics, texts.resolution) || !drawing.texture) return at;
      const quad = object.quadAt(at, drawing.texture);
      quad.wear(drawing.texture, { tint: 0xffffff });
      drawing.place(quad);
      return at + 1;
    });
    registerPainter<LightMap>('light', (light, object, at) => {
      object.belonging('light', () => {
        const layer = new LightLayer(light, object);
        this.lights.add(layer);
        return {
          destroy: () => {
            this.lights.delete(layer);
            layer.destroy();
          },
        };
      });
      return at;
    });
  }

  private repaintAll(): void {
    this.atlasAge = this.atlas.age;
    this.stage.root.walk((node) => {
      const object = node.view as NodeObject | null;
      if (object?.shapes.length) object.repaint();
    });
  }
}
