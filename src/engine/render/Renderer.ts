import { Container, extensions, WebGLRenderer } from 'pixi.js';
import type { Label } from '../components/Label';
import type { Sprite } from '../components/Sprite';
import type { SceneNode } from '../core/SceneNode';
import { Dirty } from '../core/SceneNode';
import type { Stage } from '../core/Stage';
import { forgetWidths } from './font';
import { GlyphAtlas } from './GlyphAtlas';
import { GrayBatcher } from './GrayBatcher';
import { build, lensed, type NodeObject } from './NodeObject';
import { registerPainter } from './painters';
import { ShapePipe } from './ShapePipe';
import { paintSprite } from './spritePainter';
import { TextPainter } from './textPainter';

extensions.add(ShapePipe, GrayBatcher);

/** Draws the scene: copies what changed since the last frame into its own tree, then draws that. */
export class Renderer {
  /** nodes in the last flush */
  changed = 0;
  private readonly world = new Container();
  private readonly atlas: GlyphAtlas;
  private readonly texts: TextPainter;
  private atlasAge = 0;

  private constructor(
    readonly stage: Stage,
    readonly pixi: WebGLRenderer,
  ) {
    this.atlas = new GlyphAtlas(pixi);
    this.texts = new TextPainter(this.atlas);
    registerPainter<Sprite>('sprite', paintSprite);
    registerPainter<Label>('label', (label, object, at) => this.texts.paintLabel(label, object, at));
  }

  /** fails where the browser has no WebGL */
  static async create(stage: Stage, canvas: HTMLCanvasElement, background: number): Promise<Renderer> {
    const pixi = new WebGLRenderer();
    await pixi.init({
      canvas,
      background,
      antialias: false,
      skipExtensionImports: true,
      width: 16,
      height: 16,
      preference: 'webgl',
    } as Parameters<WebGLRenderer['init']>[0]);
    const renderer = new Renderer(stage, pixi);
    canvas.addEventListener('webglcontextrestored', () => renderer.textsChanged());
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
    this.textsChanged();
  }

  /** the font or the pixels of the screen changed: every text is drawn again */
  textsChanged(): void {
    forgetWidths();
    this.atlas.clear();
  }

  draw(): void {
    this.flush();
    this.atlas.upload();
    this.pixi.render(this.world);
  }

  /** brings the renderer's tree in line with the scene */
  flush(): void {
    const { stage } = this;
    const { root } = stage;
    const list = stage.dirtyNodes;
    stage.dirtyNodes = [];
    this.changed = list.length;
    if (!root.view) this.world.addChild(build(root));
    for (let i = 0; i < list.length; i++) this.update(list[i]);
    if (this.atlasAge !== this.atlas.age) this.repaintTexts();
    for (const object of lensed) object.followLens();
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
    if (bits & (Dirty.content | Dirty.size)) object.repaint();
    if (bits & Dirty.children || (node.lens !== null) !== object.hasLens) object.arrange();
  }

  private repaintTexts(): void {
    this.atlasAge = this.atlas.age;
    this.stage.root.walk((node) => {
      const object = node.view as NodeObject | null;
      if (object?.shapes.length) object.repaint();
    });
  }
}
