/*
 * Shows the gold in the bag and lets the number run to its new amount after a change. The number
 * on the screen may lag behind the bag while coins fly or the count runs; the tween moves it
 * through the value property, whose setter also writes the label.
 */
import { delay, sequence, tween } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { Const } from '../Const';
import { mgrBag } from '../manager/mgrBag';
import type { vGameScene } from '../view/scene/vGameScene';

const COIN = '2d/ui/kit/coin';
const TAG = 7302;
/** seconds: until the first coins arrive, and of the counting */
const FLIGHT = 0.45;
const COUNTING = 0.7;

const held = () => mgrBag.getItemAmount(Const.ITEM_ID_GOLD);

/** The money on the screen. What is earned flies there from the figure and is counted. */
export class MoneyCounter {
  private shown = held();

  constructor(private readonly scene: vGameScene) {
    // Goes through the setter to write the label, which the field's initial value alone doesn't
    // do.
    this.value = held();
    MsgHandler.registerListeners(scene.labelGold.node, {
      MSG_ITEM_AMOUNT_CHANGED: ({ itemId, amount }: { itemId: number; amount?: number }) => {
        if (itemId === Const.ITEM_ID_GOLD) this.count(amount ?? 0);
      },
    });
  }

  get value(): number {
    return this.shown;
  }
  set value(value: number) {
    this.shown = value;
    this.scene.labelGold.text = Tools.convertCoinString(value);
  }

  /** for whatever changes the bag without a word, such as a day that begins again */
  refresh(): void {
    // A running count is left to finish, since it would otherwise jump to its end and back.
    if (!this.scene.labelGold.node._actions.some(({ tag }) => tag === TAG)) this.value = held();
  }

  private count(gained: number): void {
    const { node } = this.scene.labelGold;
    const bFlies = gained > 0 && !DialogBase.hasDialogExists();
    if (bFlies) this.throwCoins(gained);
    // A new change replaces the running count and aims at the bag's total, so quick gains needn't
    // be added up. From 100 to 150 the coins fly for 0.45 seconds, then the number runs for 0.7;
    // spending starts the count at once.
    node.stopActions(TAG);
    node.run(sequence(delay(bFlies ? FLIGHT : 0), tween<MoneyCounter>(this, COUNTING, { value: held() })), TAG);
  }

  private throwCoins(gained: number): void {
    const { camera, nodeRoot, nodeUI, labelGold, gameController } = this.scene;
    const role = gameController.role;
    if (!role) return;
    const at = nodeRoot.toWorld(role.x, role.y + role.height / 2);
    // Writes its result back into at. The figure is seen through the camera and the label isn't,
    // so the start is carried over the screen into the world of nodeUI.
    camera.toScreen(at.x, at.y, at);
    const local = nodeUI.screenToLocal(at.x, at.y);
    const from = nodeUI.toWorld(local.x, local.y);
    mgrTip.showItemBoomTo(COIN, 30, 30, from, labelGold.node.toWorld(0, 0), gained, undefined, true);
  }
}
