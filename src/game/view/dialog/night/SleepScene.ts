import { cfg } from '../../../../cfg';
import {
  call,
  delay,
  ease,
  fadeTo,
  Label,
  LightMap,
  moveTo,
  SceneNode,
  Skeleton,
  scaleTo,
  sequence,
} from '../../../../engine';
import type { SceneTouch } from '../../../../zbframework/component/EventTouchEx';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { FSMDialogBase } from '../../../../zbframework/view/FSMViews';
import type { BindingConfig, ViewContext } from '../../../../zbframework/view/ViewBase';
import { live_pos } from '../../../Const';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { showPart } from '../../parts';

/** where each lodging shows its sleeper */
export const SLEEP_SCENES: Record<number, string> = {
  [live_pos.container]: 'vLightEventContainerDialog',
  [live_pos.house]: 'vLightEventHouseDialog',
};

interface SleepContext extends ViewContext {
  /** the player is there already */
  bQuickSleep?: boolean;
}

enum STATE {
  ST_INIT_SCENE = 1,
  ST_GOTO_DOOR = 2,
  ST_SLEEP_PEACE_FULLY = 4,
  ST_SETTLEMENT = 7,
}

/** seconds of the way to bed, and of a look at the sleeper */
const SPAN = 3;
const NIGHT = 0x7a7fc0;
const LAMP = { radius: 330, color: 0xffcf8a, strength: 0.85, flatness: 0.9 };

/** The player goes to bed, says something nice, and the light goes out. */
export abstract class SleepScene extends FSMDialogBase {
  declare context: SleepContext;
  override bImmediately = true;
  buttonSkip!: ScleableButton;
  labelPaoao!: Label;
  nodeDoor!: SceneNode;
  nodeMask!: SceneNode;
  nodeNightTitle21!: SceneNode;
  nodePaopao!: SceneNode;
  nodeQuilt!: SceneNode;
  nodeRole!: SceneNode;
  /** the light of the room, which falls on everything below it */
  nodeLamp!: SceneNode;
  protected skeleton: Skeleton | null = null;

  protected abstract readonly livePos: live_pos;
  /** takes the player into the bed */
  protected abstract lieDown(): void;

  override _getResourceBindingConfig(): BindingConfig {
    return {
      CC_LRB_buttonSkip: [ScleableButton, 'onTouchButtonSkip'],
      CC_labelPaoao: [Label],
      CC_nodeDoor: [SceneNode],
      CC_nodeMask: [SceneNode],
      CC_nodeNightTitle21: [SceneNode],
      CC_nodePaopao: [SceneNode],
      CC_nodeQuilt: [SceneNode],
      CC_nodeRole: [SceneNode],
      CC_nodeLamp: [SceneNode],
    };
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.buttonSkip.node.active = false;
    this.nodeLamp.addComponent(LightMap, { tint: NIGHT }).addSpot(LAMP);
    this.fsm.setStates({
      [STATE.ST_INIT_SCENE]: { enter: () => this.dressRole() },
      [STATE.ST_GOTO_DOOR]: { enter: () => this.goToBed() },
      [STATE.ST_SLEEP_PEACE_FULLY]: { enter: () => this.sleep() },
      [STATE.ST_SETTLEMENT]: { enter: () => this.wakeUp() },
    });
    this.fsm.setNextState(STATE.ST_INIT_SCENE);
    this.fsm.update(0);
  }

  // ---- the states

  private dressRole(): void {
    this.skeleton = this.nodeRole.getChildByName('role')?.getComponent(Skeleton) ?? null;
    if (this.skeleton) mgrRoleComponent.updateRoleComponent(this.skeleton);
    this.nodeMask.active = false;
    this.nodeQuilt.opacity = 0;
    this.fsm.setNextState(STATE.ST_GOTO_DOOR);
  }

  private goToBed(): void {
    this.labelPaoao.text = Tools.randomOne(cfg.get_live_pos_db(this.livePos)?.words ?? []) ?? '';
    this.nodePaopao.scale = 0;
    this.nodePaopao.run(sequence(delay(1), scaleTo(0.3, 1, 1, ease.backOut), delay(4), scaleTo(0.3, 0)));
    if (this.context.bQuickSleep) {
      this.goUnderQuilt();
      this.fsm.setNextState(STATE.ST_SLEEP_PEACE_FULLY);
      return;
    }
    this.skeleton?.play('walk', true);
    const { x, y } = this.nodeDoor;
    const arrive = () => {
      this.goUnderQuilt();
      this.goOn(STATE.ST_GOTO_DOOR, STATE.ST_SLEEP_PEACE_FULLY);
    };
    this.nodeRole.run(sequence(moveTo(SPAN, x, y), call(arrive)));
  }

  private goUnderQuilt(): void {
    this.lieDown();
    this.nodeQuilt.run(fadeTo(0.2, 255));
  }

  private sleep(): void {
    showPart(this.nodeRole, 'yz', false);
    this.skeleton?.play('ty_sleep', true);
    this.nodeMask.active = true;
    this.nodeMask.opacity = 0;
    this.nodeMask.run(fadeTo(1, 255));
    Timer.callLater(SPAN, () => this.goOn(STATE.ST_SLEEP_PEACE_FULLY, STATE.ST_SETTLEMENT), this);
  }

  private wakeUp(): void {
    this.buttonSkip.node.active = false;
    this.closeDialog(true);
  }

  /** unless the player has gone on already */
  private goOn(from: STATE, to: STATE): void {
    if (this.fsm.getCurState() === from) this.fsm.setNextState(to);
  }

  onTouchButtonSkip(touch: SceneTouch): void {
    if (!touch.isClick()) return;
    this.buttonSkip.node.active = false;
    this.fsm.setNextState(STATE.ST_SETTLEMENT);
  }
}
