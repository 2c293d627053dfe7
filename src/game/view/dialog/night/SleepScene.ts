import { cfg } from '../../../../cfg';
import {
  animate,
  call,
  delay,
  ease,
  fadeTo,
  Label,
  moveTo,
  SceneNode,
  Skeleton,
  scaleTo,
  sequence,
} from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { FSMDialogBase } from '../../../../zbframework/view/FSMViews';
import type { BindingConfig, ViewContext } from '../../../../zbframework/view/ViewBase';
import { live_pos } from '../../../Const';
import { LitAtNight } from '../../../light/LitAtNight';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { mgrWeather } from '../../../manager/mgrWeather';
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
/** seconds in which the last words of the day come, can be read and go */
const WORDS = { after: 1, grow: 0.3, stay: 4 };
const ALL_WORDS = WORDS.after + WORDS.grow + WORDS.stay + WORDS.grow;
/** units of the room that fill the screen, and those that at least fit on it: the bed, and the window above */
const WHOLE = { width: 720, height: 1384 };
const NEAR = { width: 480, height: 853 };
const MIDDLE = 384;
/** from the upper edge of the screen to that of the room; who looks from near sees less of the ceiling */
const ABOVE = 72;
const CEILING = 70;
/** the clock stands over the room */
const TITLE = 30;
/** seconds in the dark until the lamp goes out */
const LAMP_OUT = 0.9;
/** from the figure's feet to the words over its head */
const HEIGHT = 144;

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
  nodeLamp!: SceneNode;
  /** in the middle of the screen when the player lies in bed */
  nodeNear!: SceneNode;
  nodeRain!: SceneNode;
  nodeRoom!: SceneNode;
  protected skeleton: Skeleton | null = null;

  protected abstract readonly livePos: live_pos;
  /** takes the player into the bed */
  protected abstract lieDown(): void;

  override _getResourceBindingConfig(): BindingConfig {
    return {
      CC_LRB_buttonSkip: [ScleableButton],
      CC_labelPaoao: [Label],
      CC_nodeDoor: [SceneNode],
      CC_nodeMask: [SceneNode],
      CC_nodeNightTitle21: [SceneNode],
      CC_nodePaopao: [SceneNode],
      CC_nodeQuilt: [SceneNode],
      CC_nodeRole: [SceneNode],
      CC_nodeLamp: [SceneNode],
      CC_nodeNear: [SceneNode],
      CC_nodeRain: [SceneNode],
      CC_nodeRoom: [SceneNode],
    };
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.buttonSkip.node.active = false;
    this.onTap(this.buttonSkip, () => this.skip());
    this.nodeNightTitle21.y = mgrDirector.height / 2 - ABOVE + TITLE;
    this.nodeRain.active = mgrWeather.isRain();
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
    const { nodePaopao: bubble, nodeRole: role } = this;
    this.labelPaoao.text = Tools.randomOne(cfg.get_live_pos_db(this.livePos)?.words ?? []) ?? '';
    bubble.scale = 0;
    const { after, grow, stay } = WORDS;
    bubble.run(sequence(delay(after), scaleTo(grow, 1, 1, ease.backOut), delay(stay), scaleTo(grow, 0)));
    if (this.context.bQuickSleep) {
      this.lookNear();
      this.goUnderQuilt();
      this.fsm.setNextState(STATE.ST_SLEEP_PEACE_FULLY);
      return;
    }
    this.lookAround();
    this.lookNear(SPAN);
    this.skeleton?.play('walk', true);
    const { x, y } = this.nodeDoor;
    const arrive = () => {
      this.goUnderQuilt();
      this.goOn(STATE.ST_GOTO_DOOR, STATE.ST_SLEEP_PEACE_FULLY);
    };
    // his words go with him
    const atBed = bubble.position;
    bubble.setPosition(role.x, role.y + HEIGHT);
    bubble.run(moveTo(SPAN, atBed.x, atBed.y));
    role.run(sequence(moveTo(SPAN, x, y), call(arrive)));
  }

  private lookAround(): void {
    const { fullWidth, fullHeight } = mgrDirector;
    this.look(MIDDLE, 0, Math.max(fullWidth / WHOLE.width, fullHeight / WHOLE.height));
  }

  private lookNear(seconds = 0): void {
    const { fullWidth, fullHeight } = mgrDirector;
    const scale = Math.min(fullWidth / NEAR.width, fullHeight / NEAR.height);
    // no farther than to the wall
    const farthest = 2 * MIDDLE - fullWidth / scale / 2;
    this.look(Math.min(this.nodeNear.x, farthest), CEILING, scale, seconds);
  }

  /** shows the room with `x` in the middle of the screen, and without so much of its upper edge */
  private look(x: number, top: number, scale: number, seconds = 0): void {
    const view = { x: -x * scale, y: mgrDirector.height / 2 - ABOVE + top * scale, scale };
    if (seconds) this.nodeRoom.run(animate(seconds, view, ease.sineInOut));
    else Object.assign(this.nodeRoom, view);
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
    Timer.callLater(LAMP_OUT, () => this.putLampOut(), this);
    // whoever has walked to bed has been read on the way
    const span = this.context.bQuickSleep ? ALL_WORDS : SPAN;
    Timer.callLater(span, () => this.goOn(STATE.ST_SLEEP_PEACE_FULLY, STATE.ST_SETTLEMENT), this);
  }

  private putLampOut(): void {
    mgrSound.play(SOUND.click);
    for (const node of [this.nodeLamp, this.nodeRole])
      for (const light of node.getComponentsInChildren(LitAtNight)) light.on = false;
  }

  private wakeUp(): void {
    this.buttonSkip.node.active = false;
    this.closeDialog(true);
  }

  /** unless the player has gone on already */
  private goOn(from: STATE, to: STATE): void {
    if (this.fsm.getCurState() === from) this.fsm.setNextState(to);
  }

  private skip(): void {
    this.buttonSkip.node.active = false;
    this.fsm.setNextState(STATE.ST_SETTLEMENT);
  }
}
