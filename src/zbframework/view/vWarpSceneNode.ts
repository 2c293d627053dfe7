import {
  type AssetType,
  animate,
  assets,
  call,
  delay,
  fadeTo,
  host,
  Label,
  parallel,
  repeatForever,
  rotateBy,
  rotateTo,
  SceneNode,
  scaleTo,
  sequence,
} from '../../engine';
import { downloadText } from '../utils/downloadText';
import { LONGEST_WAIT } from './showComplete';
import { type BindingConfig, ViewBase, type ViewContext } from './ViewBase';

const OPEN = 8;
/** seconds in which nobody asks what is going on */
const SHORT_WAIT = 1;
/** what is seen of a scene */
const VISIBLE: AssetType[] = ['template', 'skeleton', 'frame'];

/** Closes over the old scene like an eye and opens again once the new one is there. */
export class vWarpSceneNode extends ViewBase {
  declare context: ViewContext & { enterCb?: () => void };
  nodeBg: SceneNode | null = null;
  nodeMid: SceneNode | null = null;
  nodeCircle: SceneNode | null = null;
  labelWait: Label | null = null;
  _bEnterFinish = false;
  _bLoadFinish = false;
  _finishCb: (() => void) | null = null;
  private bOpening = false;
  /** seconds for which nothing has been seen, and those since the new scene is there */
  private closed = 0;
  private waited = 0;

  override _getResourceName(): string {
    return 'node/vWarpSceneNode';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return { CC_nodeBg: [SceneNode], CC_nodeMid: [SceneNode], CC_nodeCircle: [SceneNode], CC_labelWait: [Label] };
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.playRunEnter();
  }

  /** runs when the screen is covered */
  setEnterCb(callback: () => void): void {
    this.context.enterCb = callback;
  }
  /** runs at the very end */
  setFinishCb(callback: () => void): void {
    this._finishCb = callback;
  }

  loadFinish(): void {
    this._bLoadFinish = true;
  }

  enterFinish(): void {
    this._bEnterFinish = true;
    this.context.enterCb?.();
  }

  override update(dt: number): void {
    this.checkFinish(dt);
  }

  /** opens on a scene that has what it shows, however slow the line is; only when nothing comes any more, without */
  checkFinish(dt: number): void {
    if (!this._bEnterFinish || this.bOpening) return;
    this.closed += dt;
    if (this.labelWait && this.closed > SHORT_WAIT) this.labelWait.text = downloadText();
    if (!this._bLoadFinish) return;
    this.waited += dt;
    const bComing = this.waited < LONGEST_WAIT || !assets.stalled();
    if (bComing && VISIBLE.some((type) => assets.isLoading(type))) return;
    this.bOpening = true;
    this.playRunOut();
  }

  playRunEnter(): void {
    const { nodeBg, nodeMid, nodeCircle } = this;
    if (!nodeBg || !nodeMid || !nodeCircle) return;
    nodeBg.scale = OPEN;
    nodeBg.opacity = 0;
    nodeBg.run(
      sequence(
        parallel(fadeTo(0.2, 255), sequence(delay(0.2), scaleTo(0.5, 1))),
        delay(0.3),
        call(() => {
          host.log('    fOnFadeInCompleted');
          this.enterFinish();
        }),
      ),
    );
    nodeMid.opacity = 0;
    nodeMid.run(sequence(delay(0.5), fadeTo(0.5, 255)));
    nodeCircle.angle = -90;
    nodeCircle.run(sequence(delay(0.5), rotateTo(0.5, 0), repeatForever(rotateBy(6, 360))));
  }

  playRunOut(): void {
    const { nodeBg, nodeMid } = this;
    if (!nodeBg || !nodeMid) return;
    nodeBg.stopActions();
    nodeBg.scale = 1;
    nodeBg.opacity = 255;
    nodeBg.run(
      sequence(
        animate(0.5, { scale: OPEN }),
        fadeTo(0.2, 0),
        delay(0.01),
        call(() => {
          host.log('    _finishCb');
          this._finishCb?.();
        }),
      ),
    );
    nodeMid.stopActions();
    nodeMid.run(fadeTo(0.2, 0));
  }
}
