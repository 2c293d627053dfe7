import { animate, ease, type Label, moveTo, type SceneNode, type Skeleton } from '../../engine';
import { Timer } from '../../zbframework/utils/Timer';
import { DialogBase } from '../../zbframework/view/DialogBase';

const POP = 0.3;
const SHOWN = 2;
const WALK = 3;
const OUTSIDE = 500;
/** seconds between two looks whether the player has answered */
const PATIENCE = 0.1;

/**
 * Leads through the auction. She says one thing at a time; a new line drops what was to follow the old one. While the
 * player is asked something nothing follows.
 */
export class Hostess {
  private timer: Timer | null = null;

  constructor(
    private readonly node: SceneNode,
    readonly skeleton: Skeleton | null,
    private readonly bubble: SceneNode,
    private readonly label: Label,
  ) {
    bubble.active = false;
  }

  walkIn(): void {
    const { node, skeleton } = this;
    const { x, y } = node;
    skeleton?.play('walk');
    node.x = x - OUTSIDE;
    node.run(moveTo(WALK, x, y));
  }

  /** whoever looks for something needs no words before it */
  hush(): void {
    this.timer?.stop();
    this.bubble.active = false;
  }

  say(text: string, then?: () => void): void {
    const { bubble } = this;
    this.timer?.stop();
    this.label.text = text;
    bubble.active = true;
    bubble.stopActions();
    bubble.scale = 0;
    bubble.run(animate(POP, { scale: 1 }, ease.backOut));
    const end = () => {
      if (DialogBase.CUR_VIEWS.vPromptDialog) {
        this.timer = Timer.callLater(PATIENCE, end, bubble.parent);
        return;
      }
      bubble.active = false;
      then?.();
    };
    this.timer = Timer.callLater(POP + SHOWN, end, bubble.parent);
  }
}
