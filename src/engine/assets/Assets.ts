import { AudioClip } from '../audio/AudioClip';
import { host } from '../host';
import type { Spec } from '../jsx-runtime';
import type { AssetList, FileType, FrameEntry, PackedFile } from './AssetList';

const WEB = /^(https?:|data:image\/|blob:)/;

export type AssetType = FileType | 'frame';
const SEEN: AssetType[] = ['frame', 'template', 'skeleton'];
export type Loaded = (error: Error | null, asset: any) => void;
export type Progress = (done: number, total: number) => void;

/** A picture ready to draw: an entry of the asset list, or a picture from elsewhere. */
export interface Frame {
  path: string;
  /** what the renderer draws from */
  texture: unknown;
  /** full size in design units */
  width: number;
  height: number;
  entry: FrameEntry | null;
}

/** Fetches and decodes one file; the page and the tests bring their own. */
export type Fetcher = (url: string, type: FileType, path: string) => Promise<unknown>;
/** Makes the texture of an atlas page or of a picture file. */
export type PageLoader = (url: string, scale: number) => Promise<unknown>;

interface Waiting {
  done: Loaded[];
  /** nobody sees it yet */
  ahead: boolean;
}

/**
 * All files of the game, by path and type. A cached asset answers inside the call, a file under way is shared by
 * everyone who asks for it. `load`, `loadFolder` and `loadList` may be replaced by wrappers.
 */
export class Assets {
  fetch: Fetcher = () => Promise.reject(new Error('no file loader installed'));
  loadPage: PageLoader = () => Promise.resolve(null);
  /** told of every file that somebody waits for */
  hurry: (url: string) => void = () => {};
  /** bytes of the files under way: how many are there and, if known, how many there will be; null when none is */
  progress: () => { received: number; total: number } | null = () => null;
  /** whether nothing has come for a while of something that is under way */
  stalled: () => boolean = () => false;
  /** whether the graphics chip has a loaded picture: it gives up what nobody has seen for minutes */
  isDrawable: (frame: Frame) => boolean = () => true;
  /** whether pictures are on their way to the chip */
  returning: () => boolean = () => false;

  private allFiles: AssetList = { pages: [], frames: {}, files: {} };
  private readonly cache = new Map<string, unknown>();
  private readonly waiting = new Map<string, Waiting>();
  private readonly holders = new Map<string, number>();
  private readonly pages = new Map<number, Promise<unknown>>();
  private readonly templates = new Map<string, unknown>();

  get list(): AssetList {
    return this.allFiles;
  }
  /** the files that travel inside the list are there with it */
  set list(list: AssetList) {
    this.allFiles = list;
    for (const [path, file] of Object.entries(list.files))
      if ('data' in file) this.put(path, file.type, this.unpack(path, file));
  }

  /** files under way */
  get loading(): number {
    return this.waiting.size;
  }

  /** whether somebody waits for a file of this type; what doesn't exist is not waited for */
  isLoading(type: AssetType): boolean {
    const prefix = `${type}:`;
    for (const [key, { ahead }] of this.waiting) {
      if (!ahead && key.startsWith(prefix) && this.has(key.slice(prefix.length), type)) return true;
    }
    return false;
  }

  /** whether nothing that is to be seen now is missing */
  get complete(): boolean {
    return !this.returning() && !SEEN.some((type) => this.isLoading(type));
  }

  /** the asset if it is there already */
  peek<T = any>(path: string, type: AssetType): T | undefined {
    return this.cache.get(`${type}:${path}`) as T | undefined;
  }

  has(path: string, type: AssetType): boolean {
    if (this.cache.has(`${type}:${path}`)) return true;
    if (type === 'frame') return Object.hasOwn(this.list.frames, path);
    if (type === 'template' && this.templates.has(path)) return true;
    return Object.hasOwn(this.list.files, path) && serves(this.list.files[path].type, type);
  }

  /** size of a picture in design units, known before the picture is loaded */
  frameSize(path: string): { width: number; height: number } | null {
    const entry = Object.hasOwn(this.list.frames, path) ? this.list.frames[path] : null;
    if (!entry) {
      const frame = this.peek<Frame>(path, 'frame');
      return frame ? { width: frame.width, height: frame.height } : null;
    }
    if (entry.t) return { width: entry.t[2], height: entry.t[3] };
    const scale = this.list.pages[entry.p]?.scale ?? 1;
    return { width: entry.r[2] / scale, height: entry.r[3] / scale };
  }

  /** `ahead`: nobody waits for it yet, so that all other files may come first */
  load(path: string, type: AssetType, done: Loaded, ahead = false): void {
    const key = `${type}:${path}`;
    if (this.cache.has(key)) {
      this.answer(done, null, this.cache.get(key));
      return;
    }
    const url = ahead ? '' : this.urlOf(path, type);
    if (url) this.hurry(url);
    const waiting = this.waiting.get(key);
    if (waiting) {
      waiting.ahead &&= ahead;
      waiting.done.push(done);
      return;
    }
    const entry: Waiting = { done: [done], ahead };
    this.waiting.set(key, entry);
    this.produce(path, type).then(
      (asset) => {
        this.cache.set(key, asset);
        this.finish(key, entry, null, asset);
      },
      (error) => this.finish(key, entry, error instanceof Error ? error : new Error(String(error)), null),
    );
  }

  /** loads several and reports once; the first error is passed on, the others still load */
  loadList(
    items: { path: string; type: AssetType; ahead?: boolean }[],
    done: (error: Error | null) => void,
    progress?: Progress,
  ): void {
    let left = items.length;
    let failure: Error | null = null;
    if (!left) {
      done(null);
      return;
    }
    const count: Loaded = (error) => {
      failure ??= error;
      left--;
      progress?.(items.length - left, items.length);
      if (left === 0) done(failure);
    };
    for (const { path, type, ahead } of items) this.load(path, type, count, ahead);
  }

  /** everything whose path begins with the folder */
  loadFolder(folder: string, type: AssetType, done: (error: Error | null) => void, progress?: Progress): void {
    const names = type === 'frame' ? Object.keys(this.list.frames) : Object.keys(this.list.files);
    const prefix = folder.endsWith('/') ? folder : `${folder}/`;
    const items = names.filter((path) => path.startsWith(prefix)).map((path) => ({ path, type }));
    this.loadList(items, done, progress);
  }

  /** Fetches pictures that will be seen later, single ones or whole folders. Whatever is needed now comes first. */
  fetchAhead(...paths: string[]): void {
    const { frames } = this.list;
    const pictures = paths.flatMap((path) =>
      Object.hasOwn(frames, path) ? [path] : Object.keys(frames).filter((name) => name.startsWith(`${path}/`)),
    );
    for (const path of pictures) if (!this.cache.has(`frame:${path}`)) this.produceFrame(path).catch(() => {});
  }

  /** puts an asset into the cache, made in code or taken from the web */
  put(path: string, type: AssetType, asset: unknown): void {
    this.cache.set(`${type}:${path}`, asset);
  }

  /** modules whose default export is a template, by path */
  addTemplates(modules: Record<string, unknown>): void {
    for (const path in modules) this.templates.set(path, modules[path]);
  }

  templatePaths(): string[] {
    return [...this.templates.keys()];
  }

  hold(path: string, type: AssetType): void {
    const key = `${type}:${path}`;
    this.holders.set(key, (this.holders.get(key) ?? 0) + 1);
  }

  /** Lowers the count. The pack is small, so that nothing is thrown away at zero unless `unload` asks for it. */
  release(path: string, type: AssetType): void {
    const key = `${type}:${path}`;
    const count = (this.holders.get(key) ?? 0) - 1;
    if (count > 0) this.holders.set(key, count);
    else this.holders.delete(key);
  }

  holdCount(path: string, type: AssetType): number {
    return this.holders.get(`${type}:${path}`) ?? 0;
  }

  /** forgets a cached asset that nobody holds */
  unload(path: string, type: AssetType): boolean {
    if (this.holdCount(path, type) > 0) return false;
    return this.cache.delete(`${type}:${path}`);
  }

  /** "" for what comes without a request */
  private urlOf(path: string, type: AssetType): string {
    if (type === 'frame') {
      const entry = Object.hasOwn(this.list.frames, path) ? this.list.frames[path] : null;
      if (!entry) return WEB.test(path) ? path : '';
      return this.list.pages[entry.p].url;
    }
    const file = Object.hasOwn(this.list.files, path) ? this.list.files[path] : null;
    return file && 'url' in file ? file.url : '';
  }

  private async produce(path: string, type: AssetType): Promise<unknown> {
    if (type === 'frame') return this.produceFrame(path);
    if (type === 'template' && this.templates.has(path)) return templateOf(path, this.templates.get(path));
    const file = Object.hasOwn(this.list.files, path) ? this.list.files[path] : null;
    if (!file || !serves(file.type, type)) throw new Error(`no ${type} at "${path}"`);
    if ('data' in file) return this.unpack(path, file);
    return this.fetch(file.url, file.type, path);
  }

  private unpack(path: string, { type, data, parts = {} }: PackedFile): unknown {
    const shared = Object.entries(parts).map(([name, index]) => [name, this.list.parts?.[index]]);
    return assetOf(path, type, shared.length ? { ...(data as object), ...Object.fromEntries(shared) } : data);
  }

  private async produceFrame(path: string): Promise<Frame> {
    const entry = Object.hasOwn(this.list.frames, path) ? this.list.frames[path] : null;
    if (!entry && WEB.test(path)) return this.produceWebFrame(path);
    if (!entry) throw new Error(`no picture at "${path}"`);
    let page = this.pages.get(entry.p);
    if (!page) {
      const { url, scale } = this.list.pages[entry.p];
      page = this.loadPage(url, scale).then((texture) => {
        this.cacheFrames(entry.p, texture);
        return texture;
      });
      this.pages.set(entry.p, page);
      page.catch(() => this.pages.delete(entry.p));
    }
    const texture = await page;
    return this.peek<Frame>(path, 'frame') ?? this.frameIn(path, entry, texture);
  }

  /** pictures from elsewhere on the web go by their address */
  private async produceWebFrame(url: string): Promise<Frame> {
    const texture = (await this.loadPage(url, 1)) as { width: number; height: number } | null;
    return { path: url, texture, width: texture?.width ?? 0, height: texture?.height ?? 0, entry: null };
  }

  /** a page brings all its frames at once: later lookups answer inside the call */
  private cacheFrames(page: number, texture: unknown): void {
    for (const path in this.list.frames) {
      const entry = this.list.frames[path];
      if (entry.p === page && !this.peek(path, 'frame')) this.put(path, 'frame', this.frameIn(path, entry, texture));
    }
  }

  private frameIn(path: string, entry: FrameEntry, texture: unknown): Frame {
    const { width, height } = this.frameSize(path) as { width: number; height: number };
    return { path, texture, width, height, entry };
  }

  private finish(key: string, entry: Waiting, error: Error | null, asset: unknown): void {
    this.waiting.delete(key);
    for (const done of entry.done) this.answer(done, error, asset);
  }

  private answer(done: Loaded, error: Error | null, asset: unknown): void {
    try {
      done(error, asset);
    } catch (failure) {
      host.error('handling a loaded file failed:', failure);
    }
  }
}

/** what the rest of the game gets for a file's data */
export function assetOf(path: string, type: FileType, data: any): unknown {
  return type === 'sound' ? new AudioClip(path, { score: data }) : data;
}

/** whoever asks for audio gets recordings and scores alike */
function serves(file: FileType, wanted: AssetType): boolean {
  return file === wanted || (wanted === 'audio' && file === 'sound');
}

function templateOf(path: string, module: unknown): Spec {
  const content = (module as { default?: unknown }).default ?? module;
  const spec = typeof content === 'function' ? content({}) : content;
  if (!spec || typeof (spec as Spec).type !== 'string') throw new Error(`"${path}" holds no template`);
  return spec as Spec;
}

export const assets = new Assets();
