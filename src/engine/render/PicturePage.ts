import { GlTextureSystem, TextureSource, type WebGLRenderer } from 'pixi.js';
import { host } from '../host';

/** Bytes handed over at once. The browser has room for about this much: with more it waits for the graphics chip. */
const PORTION = 400_000;
/** bytes handed over in one frame */
const MOST = 4_000_000;
/** milliseconds of a frame after which the rest waits for the next one */
const LONGEST = 3;

/** pages that the graphics chip doesn't hold yet, or no longer */
const waiting: PicturePage[] = [];

/**
 * A picture file that is drawn from. Its pixels lie in the graphics memory alone: the page keeps the packed file, and
 * unpacks it again when the texture has to return.
 */
export class PicturePage extends TextureSource {
  private bitmap: ImageBitmap | null = null;
  /** rows that the chip has */
  private rows = 0;
  /** the browser works through the whole picture for every portion */
  private costly = false;
  private whenReady: (() => void)[] = [];

  private constructor(
    private readonly file: Blob,
    bitmap: ImageBitmap,
    stays: boolean,
  ) {
    const { width, height } = bitmap;
    super({ width, height, alphaMode: 'premultiply-alpha-on-upload', autoGarbageCollect: !stays });
    this.uploadMethodId = 'page';
    this.bitmap = bitmap;
    // nobody has seen it for a while
    this.on('unload', () => {
      this.rows = 0;
    });
  }

  /** Comes back once it can be drawn. With `stays` the chip never gives it up. */
  static async open(file: Blob, stays = false): Promise<PicturePage> {
    const page = new PicturePage(file, await createImageBitmap(file), stays);
    waiting.push(page);
    await new Promise<void>((resolve) => page.whenReady.push(resolve));
    return page;
  }

  /** the chip has all of it */
  get complete(): boolean {
    return this.rows >= this.pixelHeight;
  }

  /** a texture was made for it, which is still empty */
  begin(): void {
    this.rows = 0;
    if (waiting.includes(this)) return;
    waiting.push(this);
    createImageBitmap(this.file).then(
      (bitmap) => {
        this.bitmap = bitmap;
      },
      (error) => {
        host.warn('a picture could not be unpacked again:', error);
        waiting.splice(waiting.indexOf(this), 1);
      },
    );
  }

  /** hands the next rows over and returns their bytes; 0 when it has none */
  send(renderer: WebGLRenderer): number {
    const { gl, texture: textures } = renderer;
    const { bitmap, pixelWidth: width, pixelHeight: height } = this;
    if (!bitmap) return 0;
    const { texture } = textures.getGlSource(this);
    gl.activeTexture(gl.TEXTURE0);
    gl.bindTexture(gl.TEXTURE_2D, texture);
    let rows = height;
    if (renderer.context.webGLVersion === 2) {
      const portion = this.costly ? height : Math.max(1, Math.floor(PORTION / (width * 4)));
      rows = Math.min(height - this.rows, portion);
      const started = performance.now();
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, this.rows);
      gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, this.rows, width, rows, gl.RGBA, gl.UNSIGNED_BYTE, bitmap);
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
      this.costly = performance.now() - started > LONGEST;
    } else gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, 0, gl.RGBA, gl.UNSIGNED_BYTE, bitmap);
    this.rows += rows;
    if (this.rows >= height) this.finish(bitmap);
    return rows * width * 4;
  }

  private finish(bitmap: ImageBitmap): void {
    bitmap.close();
    this.bitmap = null;
    waiting.splice(waiting.indexOf(this), 1);
    for (const ready of this.whenReady.splice(0)) ready();
  }
}

/** something is to be drawn whose picture the chip doesn't have */
export const arePagesWaiting = (): boolean => waiting.length > 0;

/** Hands waiting pages to the graphics chip in small portions; before every drawing. */
export function sendPages(renderer: WebGLRenderer): void {
  if (!waiting.length) return;
  const started = performance.now();
  let sent = 0;
  for (const page of waiting.slice()) {
    while (sent < MOST && performance.now() - started < LONGEST) {
      const bytes = page.send(renderer);
      sent += bytes;
      if (!bytes) break;
    }
  }
  if (sent) renderer.texture.resetState();
}

GlTextureSystem.uploadExtensions.page = {
  id: 'page',
  upload(source, texture, gl) {
    const { pixelWidth: width, pixelHeight: height } = source;
    gl.texImage2D(texture.target, 0, texture.internalFormat, width, height, 0, texture.format, texture.type, null);
    texture.width = width;
    texture.height = height;
    (source as PicturePage).begin();
  },
};
