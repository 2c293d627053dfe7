import type { Advice } from '../../../content/schema';
import { animate, call, ease, Label, type SceneNode, sequence, type Vec2 } from '../../engine';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrGuide } from '../manager/mgrGuide';
import { mgrLifeStage } from '../manager/mgrLifeStage';
import { mgrTask } from '../manager/mgrTask';
import type { vGameScene } from '../view/scene/vGameScene';
import { leadTo } from './leadTo';

/** frames after which somebody who moves is on the way; being taken somewhere takes one */
const SETTING_OUT = 10;
/** its hand points at the second button, and means what the glass eye has asked for */
const LESSON = 102;
const EDGE = 8;
/** a new look at what fits the moment */
const FRAMES_OF_ADVICE = 20;

/** What to live for next, with three places to begin. */
export class TargetPanel {
  private readonly buttons: [button: SceneNode, label: Label | null][];
  /** goal and day for which the panel was last opened by itself */
  private told = '';
  /** day of the lesson about advice */
  private taught = -1;
  private advices: (Advice | undefined)[] = [];
  private frames = 0;
  private position: Vec2 = { x: 0, y: 0 };
  private steps = 0;

  constructor(private readonly scene: vGameScene) {
    const { buttonTargetAdvice1, buttonTargetAdvice2, buttonTargetAdvice3 } = scene;
    this.buttons = [buttonTargetAdvice1, buttonTargetAdvice2, buttonTargetAdvice3].map(({ node }) => [
      node,
      node.getChildByName('labelAdvice')?.getComponent(Label) ?? null,
    ]);
    this.fold();
  }

  refreshTarget(): void {
    const target = mgrLifeStage.getCurTarget();
    if (!target) return;
    this.openForNews(`${target.id} ${mgrGameTimer.getCurDayIndex()}`);
    this.foldOnTheWay();
    if (this.frames++ % FRAMES_OF_ADVICE) return;
    const debt = mgrTask.getDebtOfTonight();
    this.scene.labelTargetTitle.text = target.title + (debt ? `\n钱老板今晚来电\n还他 ${debt} 块` : '');
    this.advices = this.findAdvices();
    this.buttons.forEach(([button, label], i) => {
      const advice = this.advices[i];
      button.active = !!advice;
      if (advice && label) label.text = `推荐：${advice[0]}`;
    });
    this.fit();
  }

  /** what the lesson has pointed at stays in its place for that day, until it is followed */
  private findAdvices(): (Advice | undefined)[] {
    const today = mgrGameTimer.getCurDayIndex();
    if (this.bTeaching) this.taught = today;
    const wish = this.taught === today ? mgrLifeStage.getWishOfEye() : undefined;
    const advices = mgrLifeStage.getAdvices();
    if (!wish) return advices;
    const [first, ...others] = advices.filter(([, pathPoint]) => pathPoint !== wish[1]);
    return [first, wish, others[0]];
  }

  private get bTeaching(): boolean {
    return mgrGuide.isStepGuiding(LESSON, 0);
  }

  /** as high as what it advises */
  private fit(): void {
    const { nodeTargetContent: content } = this.scene;
    const advices = content.getChildByName('advices');
    const box = content.getChildByName('box');
    if (!advices || !box) return;
    advices.arranger?.settle();
    content.height = box.height = advices.height - advices.y + EDGE;
  }

  /** a new goal and a new morning are worth a look; who goes on in the middle of a day knows the goal */
  private openForNews(news: string): void {
    if (this.told === news || DialogBase.hasDialogExists()) return;
    if (this.told) this.showTarget();
    this.told = news;
  }

  /** open it would lie over people and things */
  private foldOnTheWay(): void {
    const { x, y } = this.scene.gameController?.role ?? this.position;
    const bMoves = x !== this.position.x || y !== this.position.y;
    this.position = { x, y };
    this.steps = bMoves ? this.steps + 1 : 0;
    if (this.steps === SETTING_OUT && !this.bTeaching) this.hideTarget();
  }

  tryToAdvicePoint(index: number): void {
    const pathPoint = this.advices[index]?.[1];
    if (!pathPoint) return;
    leadTo(pathPoint);
    // the list folds as the figure sets out, and the other rows pass under the finger
    this.scene.stage?.touches.uncover();
  }

  /** what the hand points at has to be seen, and at once */
  teach(): void {
    this.frames = 0;
    this.showTarget();
  }

  hideTarget(): void {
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
    // it may just be folding away
    content.stopActions();
    content.active = true;
    buttonShowTaget.node.active = false;
    content.run(animate(0.3, { scaleY: 1 }, ease.backOut));
  }
}
