import { fadeTo, Label, repeatForever, rotateBy, SceneNode } from '../../engine';
import { Timer } from '../utils/Timer';
import { type BindingConfig, ViewBase, type ViewContext } from './ViewBase';

/** Covers the screen and turns a wheel while something takes its time. */
export class vLoadingTip extends ViewBase {
  declare context: ViewContext & { delay?: number; opacity?: number; tip?: string };
  nodeBg!: SceneNode;
  nodeMid!: SceneNode;
  labelText!: Label;
  labelTip!: Label;

  override _getResourceName(): string {
    return 'node/vLoadingTip';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return { CC_nodeBg: [SceneNode], CC_nodeMid: [SceneNode], CC_labelText: [Label], CC_labelTip: [Label] };
  }

  override onLoad(): void {
    const { delay = 0 } = this.context;
    if (delay) {
      this.opacity = 0;
      Timer.callLater(delay, () => this.run(fadeTo(0.2, 255)), this);
    }
    super.onLoad();
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { opacity = 150, tip } = this.context;
    this.nodeBg.opacity = opacity;
    this.nodeMid.run(repeatForever(rotateBy(3, -360)));
    this.labelText.text = '';
    this.labelTip.text = tip ?? '';
    this.labelTip.node.active = !!tip;
  }

  setText(_text: string): void {}
}
