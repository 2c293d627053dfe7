import { animate, call, ease, Label, type SceneNode, sequence } from '../../engine';
import { mgrLifeStage } from '../manager/mgrLifeStage';
import type { vGameScene } from '../view/scene/vGameScene';
import { walkTo } from './walkTo';

/** What to live for next, with three places to begin. */
export class TargetPanel {
  private readonly buttons: [button: SceneNode, label: Label | null][];

  constructor(private readonly scene: vGameScene) {
    const { buttonTargetAdvice1, buttonTargetAdvice2, buttonTargetAdvice3 } = scene;
    this.buttons = [buttonTargetAdvice1, buttonTargetAdvice2, buttonTargetAdvice3].map(({ node }) => [
      node,
      node.getChildByName('labelAdvice')?.getComponent(Label) ?? null,
    ]);
  }

  refreshTarget(): void {
    const target = mgrLifeStage.getCurTarget();
    if (!target) return;
    this.scene.labelTargetTitle.text = target.title;
    this.buttons.forEach(([button, label], i) => {
      const advice = target.advices[i];
      button.active = !!advice;
      if (advice && label) label.text = `推荐：${advice[0]}`;
    });
  }

  tryToAdvicePoint(index: number): void {
    const pathPoint = mgrLifeStage.getCurTarget()?.advices[index]?.[1];
    if (pathPoint) walkTo(pathPoint);
  }

  hideTarget(): void {
    const { nodeTargetContent: content, buttonShowTaget } = this.scene;
    if (!content.active) return;
    buttonShowTaget.setActionEnable(false);
    const fold = () => {
      content.active = false;
      buttonShowTaget.node.active = true;
    };
    content.stopActions();
    content.run(sequence(animate(0.2, { scaleY: buttonShowTaget.node.height / content.height }), call(fold)));
  }

  showTarget(): void {
    const { nodeTargetContent: content, buttonShowTaget } = this.scene;
    if (content.active) return;
    content.active = true;
    buttonShowTaget.node.active = false;
    content.run(animate(0.3, { scaleY: 1 }, ease.backOut));
  }
}
