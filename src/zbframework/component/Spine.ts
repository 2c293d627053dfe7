import { assets, SceneNode, Skeleton, type SkeletonData } from '../../engine';
import { ports } from '../ports';
import { loadRes } from '../utils/resources';
import { Tools } from '../utils/Tools';

type SkeletonTexts = Record<string, unknown> & { __customDecompress?: boolean };

/** A figure by its table id. It may be placed, dressed and asked to play before its data are there. */
export class Spine extends SceneNode {
  readonly spineData: any;
  readonly skeleton: Skeleton;
  bLoaded = false;
  skinName = 'normal';
  private _skDataRef: string | null = null;

  constructor(
    readonly spineId: string,
    private readonly loadCompletedCallback?: (id: string, node: Spine) => void,
  ) {
    super(`spine_${spineId}`);
    this.spineData = ports.tableEntry('spine_db', spineId);
    this.skeleton = this.addComponent(Skeleton);
    this.onPreDestroy(() => {
      if (this._skDataRef) assets.release(this._skDataRef, 'skeleton');
      this._skDataRef = null;
    });
    const path = this.spineData.jsonFileName;
    loadRes(path, 'skeleton', (error, data) => this.onData(path, error, data));
  }

  /** plays for ever unless told otherwise; `onEnd` belongs to this request and runs once */
  play(name: string, loop = true, onEnd?: () => void): void {
    this.skeleton.play(name, loop, onEnd);
  }

  setTimeScale(scale: number): void {
    this.skeleton.timeScale = scale;
  }

  getCurAnimation(): string {
    return this.bLoaded ? this.skeleton.animation : '';
  }

  isLoaded(): boolean {
    return this.bLoaded;
  }

  /** calls back as soon as there is a skeleton component, which may still wait for its data */
  waitLoadingFinished(callback: () => void): void {
    callback();
  }

  /** hangs a node on a bone */
  link(node: SceneNode, boneName: string): void {
    this.skeleton.attachedNode(boneName)?.addChild(node);
  }

  trySetEntryTime(_time: number): void {}

  /** back to the state in which a new one is handed out */
  reset(): void {
    this.active = true;
    this.opacity = 255;
    this.angle = 0;
    this.scale = 1;
    this.color = 0xffffff;
    this.skeleton.timeScale = 1;
    this.skeleton.clearAttachments();
    this.skeleton.setSkin(this.skinName);
  }

  unregisterEventCallback(): void {
    this.skeleton.stop();
    this.off('animationend');
    this.off('skeletonevent');
  }

  private onData(path: string, error: Error | null, data: SkeletonData): void {
    if (!error && this.isValid) {
      assets.hold(path, 'skeleton');
      this._skDataRef = path;
      if (ports.compressedSkeletons) unpack(data as unknown as SkeletonTexts);
      this.skeleton.setSkin(this.skinName);
      this.skeleton.premultipliedAlpha = this.spineData.bPremultipliedAlpha === true;
      this.skeleton.data = data;
      this.bLoaded = true;
    }
    this.loadCompletedCallback?.(this.spineId, this);
  }
}

/** Packs may carry everything but the bones as packed texts; each is unpacked once, for all who share it. */
function unpack(data: SkeletonTexts): void {
  if (data.__customDecompress) return;
  for (const key of Object.keys(data)) {
    const part = data[key];
    if (key !== 'skeleton' && key !== 'bones' && typeof part === 'string')
      data[key] = JSON.parse(Tools.decompress(part));
  }
  data.__customDecompress = true;
}
