import { animate, call, delay, ease, host, SceneNode, sequence } from '../../engine';
import type { ScleableButton } from '../../zbframework/component/ScleableButton';
import { restingScale } from '../../zbframework/utils/restingScale';
import { Tools } from '../../zbframework/utils/Tools';
import type { DialogBase } from '../../zbframework/view/DialogBase';

/** reaches beyond every screen */
const EVERYWHERE = 3000;
const ON_TOP = 1000;
const POP = 0.2;
/** seconds between two taps of a finger that still plays the game before the result */
const RUSH = 0.35;
const STEP = 0.05;
const LONGEST_SHOW = 10;

/**
 * How results are shown: the picture first, the buttons last. A tap before that ends the show and leaves everything to
 * be seen; only the next one can answer. Whoever was hammering a moment ago has to pause first.
 */
export class ResultShow {
  private readonly cover = new SceneNode('resultShow');
  private readonly answers: SceneNode[];
  private lastTap = host.uptime();
  private bOver = false;

  constructor(
    private readonly dialog: DialogBase,
    buttons: ScleableButton[],
    private readonly hurry = () => this.runAhead(),
  ) {
    dialog.becomeResult();
    this.answers = buttons.map(({ node }) => node).filter((node) => node.active);
    for (const node of this.answers) {
      restingScale(node);
      node.active = false;
    }
    this.cover.setSize(EVERYWHERE, EVERYWHERE);
    dialog.addChild(this.cover, ON_TOP);
    Tools.registerTouchHandler(this.cover, (touch) => touch.bBegin && this.onTap());
  }

  private onTap(): void {
    const pause = host.uptime() - this.lastTap;
    this.lastTap += pause;
    if (pause > RUSH && !this.bOver) this.hurry();
  }

  private runAhead(): void {
    const actions = this.dialog.stage?.actions;
    for (let time = 0; time < LONGEST_SHOW && !this.bOver; time += STEP) actions?.step(STEP, this.dialog);
  }

  end(): void {
    if (this.bOver) return;
    this.bOver = true;
    this.dialog.stage?.touches.cover();
    for (const node of this.answers) {
      const { x, y } = restingScale(node);
      node.active = true;
      node.scale = 0;
      node.run(animate(POP, { scaleX: x, scaleY: y }, ease.backOut));
    }
    this.cover.run(
      sequence(
        delay(POP),
        call(() => this.cover.destroy()),
      ),
    );
  }
}

/** for a show that takes so many seconds of actions */
export function showResult(dialog: DialogBase, seconds: number, ...buttons: ScleableButton[]): void {
  const show = new ResultShow(dialog, buttons);
  later(dialog, seconds, () => show.end());
}

/** as an action, so that a show which is cut short still comes to it */
export function later(node: SceneNode, seconds: number, act: () => void): void {
  node.run(sequence(delay(seconds), call(act)));
}
