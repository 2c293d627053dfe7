import { animate, call, ease, Label, type SceneNode, sequence } from '../../engine';
import { Timer } from '../../zbframework/utils/Timer';
import { mgrLifeStage } from '../manager/mgrLifeStage';
import type { vGameScene } from '../view/scene/vGameScene';
import { walkTo } from '../walkTo';

/** seconds */
const INTRODUCTION = 12;

/** What to live for next, with three places to begin. */
export class TargetPanel {
  private readonly buttons: [button: SceneNode, label: Label | null][];
  private introduction: Timer | null = null;

  constructor(private readonly scene: vGameScene) {
    const { buttonTargetAdvice1, buttonTargetAdvice2, buttonTargetAdvice3 } = scene;
    this.buttons = [buttonTargetAdvice1, buttonTargetAdvice2, buttonTargetAdvice3].map(({ node }) => [
      node,
      node.getChildByName('labelAdvice')?.getComponent(Label) ?? null,
    ]);
    // open it would lie over people and things: it waits at the edge until it is asked for
    this.fold();
  }

  /** shows a new player what there is to do, and where to find it again */
  introduce(): void {
    this.showTarget();
    this.introduction = Timer.callLater(INTRODUCTION, () => this.hideTarget(), this.scene);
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
    // whoever has folded it away opens it again for longer
    this.introduction?.stop();
    const { nodeTargetContent: content } = this.scene;
    if (!content.active) return;
    content.stopActions();
    content.run(
      sequence(
        animate(0.2, { scaleY: this.foldedScale }),
        call(() => this.fold()),
      ),
    );
  }

  /** a panel as high as the button that opens it again */
  private get foldedScale(): number {
    const { nodeTargetContent, buttonShowTaget } = this.scene;
    return buttonShowTaget.node.height / nodeTargetContent.height;
  }

  private fold(): void {
    const { nodeTargetContent: content, buttonShowTaget } = this.scene;
    content.scaleY = this.foldedScale;
    content.active = false;
    buttonShowTaget.setActionEnable(false);
    buttonShowTaget.node.active = true;
  }

  showTarget(): void {
    const { nodeTargetContent: content, buttonShowTaget } = this.scene;
    if (content.active) return;
    content.active = true;
    buttonShowTaget.node.active = false;
    content.run(animate(0.3, { scaleY: 1 }, ease.backOut));
  }
}
