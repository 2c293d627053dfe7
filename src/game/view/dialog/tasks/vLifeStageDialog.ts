/*
 * Shows up to three life stages as stations along a way, with a figure at the player's place and a
 * panel for the chosen stage. The field chosen ties these together: choose() toggles it, fills the
 * panel and redraws the stations. Progress is not kept here but read from mgrLifeStage and mgrTask
 * at each redraw. A reward is booked with mgrLifeStage first, and only if that succeeds are panel
 * and way redrawn and the figure sent walking.
 */
import { cfg } from '../../../../cfg';
import { animate, call, ease, Label, SceneNode, Skeleton, Sprite, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrShader } from '../../../../zbframework/manager/mgrShader';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrEvilEye } from '../../../manager/mgrEvilEye';
import { mgrLifeStage } from '../../../manager/mgrLifeStage';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { mgrTask } from '../../../manager/mgrTask';
import { showPart, writePart } from '../../parts';

const REWARD_SOUND = 108;
const UNLOCK_SOUND = 140;
const WALK = 0.8;
/**
 * How far below its resting place the panel starts when it slides in.
 */
const HIDDEN_BELOW = 340;
/** the number of finished tasks lies on one of these */
const OPEN = 0xb99b6f;
const FULL = 0x36c26b;

const Screen = withNodes(DialogBase, 'dialog/vLifeStageDialog', {
  CC_buttonClose: ScleableButton,
  CC_nodeLifeStage1: SceneNode,
  CC_nodeLifeStage2: SceneNode,
  CC_nodeLifeStage3: SceneNode,
  CC_nodeStagePos1: SceneNode,
  CC_nodeStagePos2: SceneNode,
  CC_nodeStagePos3: SceneNode,
  CC_nodeStagePos4: SceneNode,
  CC_nodeWay1: SceneNode,
  CC_nodeWay2: SceneNode,
  CC_nodeWay3: SceneNode,
  CC_nodeRole: Skeleton,
  CC_nodeStageInfo: SceneNode,
  CC_labelTitle: Label,
  CC_nodeCount: SceneNode,
  CC_labelCount: Label,
  CC_labelMemoryName: Label,
  CC_nodeEvilEyeEff: SceneNode,
  CC_labelEvilEyeEff: Label,
  CC_spriteMemory: Sprite,
  CC_nodeTask1: SceneNode,
  CC_nodeTask2: SceneNode,
  CC_nodeRewarded: SceneNode,
  CC_buttonMemory: ScleableButton,
  CC_buttonReward: ScleableButton,
});

/** The stages of the player's life, and the rewards that wait on the way. */
export class vLifeStageDialog extends Screen {
  /** the stage whose panel is open; 0 none */
  private chosen = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrRoleComponent.updateRoleComponent(this.nodeRole);
    // Stage ids begin at 1 and the array at 0, hence i + 1 throughout. A station without a row in
    // the table is hidden and gets no tap handler.
    this.stations.forEach((station, i) => {
      const stage = cfg.get_life_stage_db(i + 1);
      station.active = !!stage;
      if (!stage) return;
      writePart(station, 'title', stage.title);
      this.onTap(station, () => {
        mgrSound.play(SOUND.click);
        this.choose(i + 1);
      });
    });
    this.onTap(this.buttonReward, () => this.takeReward());
    this.onTap(this.buttonMemory, () => this.openMemory());
    // Must come before choose() below, which slides the panel in only if it finds it closed.
    this.nodeStageInfo.active = false;
    this.showWay();
    this.placeFigure();
    // a life that has seen them all looks back at the last
    this.choose(Math.min(mgrLifeStage.getLifeStage(), mgrLifeStage.getMaxLifeStage()));
  }

  override onOpenDialogCompleted(): void {
    this.bFullScreen = true;
  }

  private get stations(): SceneNode[] {
    return [this.nodeLifeStage1, this.nodeLifeStage2, this.nodeLifeStage3];
  }

  // ---- the way

  private showWay(): void {
    const now = mgrLifeStage.getLifeStage();
    this.stations.forEach((station, i) => {
      // With the player at stage 2, station 1 is Done, station 2 is Now and station 3 is Lock.
      // Past the last stage all of them are Done.
      const kind = i + 1 < now ? 'Done' : i + 1 === now ? 'Now' : 'Lock';
      for (const part of ['base', 'plate']) {
        const sprite = station.getChildByName(part)?.getComponent(Sprite);
        if (sprite) sprite.frame = `2d/ui/lifeStage/${part}${kind}`;
      }
      showPart(station, 'select', this.chosen === i + 1);
      showPart(station, 'lock', now < i + 1);
    });
    // A piece of the way appears once the stage before it is done: at stage 3 the first two pieces
    // show.
    [this.nodeWay1, this.nodeWay2, this.nodeWay3].forEach((way, i) => {
      way.active = i + 1 < now;
    });
  }

  /**
   * There is one place more than there are stations: stage 4 stands at the fourth, beyond the last
   * station. Outside 1 to 4 this is undefined, and both callers then leave the figure where it is.
   */
  private get figurePlace(): SceneNode | undefined {
    const places = [this.nodeStagePos1, this.nodeStagePos2, this.nodeStagePos3, this.nodeStagePos4];
    return places[mgrLifeStage.getLifeStage() - 1];
  }

  private placeFigure(): void {
    if (this.figurePlace) this.nodeRole.node.position = this.figurePlace.position;
  }

  /** The best moment of a life so far: nobody disturbs it. */
  private walkOn(): void {
    // The life stage is read after the reward was booked, so place is the destination while the
    // figure still stands at the old spot.
    const { figurePlace: place, nodeRole: role } = this;
    if (!place) return;
    // The piece that leads to the new stage has the index stage - 2: arriving at stage 2 fades in
    // nodeWay1. showWay() must have run before, since it is what makes that piece active.
    const walked = [this.nodeWay1, this.nodeWay2, this.nodeWay3][mgrLifeStage.getLifeStage() - 2];
    if (walked) {
      walked.opacity = 0;
      walked.run(animate(WALK, { opacity: 255 }));
    }
    // Math.abs drops the flip left by an earlier walk, so the sign depends on this walk alone and
    // the size is kept. A target further left gives -1.
    role.node.scaleX = Math.abs(role.node.scaleX) * (place.x < role.node.x ? -1 : 1);
    role.play('walk');
    mgrSound.play(SOUND.step);
    const arrive = call(() => {
      role.play('happy');
      mgrSound.play(UNLOCK_SOUND);
    });
    role.node.run(sequence(animate(WALK, { x: place.x, y: place.y }, ease.sineInOut), arrive));
  }

  // ---- one stage

  private choose(id: number): void {
    // An id beyond the last stage is ignored silently, while an existing stage not reached yet
    // answers with a sound and a tip. Neither changes what is chosen.
    if (id > mgrLifeStage.getMaxLifeStage()) return;
    if (id > mgrLifeStage.getLifeStage()) {
      mgrSound.play(SOUND.wrong);
      mgrTip.showMsgTip('完成上一阶段目标后解锁！');
      return;
    }
    // With stage 2 open, tapping 2 gives 0 and closes the panel, while tapping 1 switches to stage
    // 1.
    this.chosen = id === this.chosen ? 0 : id;
    const { nodeStageInfo: panel } = this;
    // Has to be worked out before active is set on the next line. Switching from one stage to
    // another leaves it false, so the panel changes its content without sliding again.
    const bOpened = !panel.active && !!this.chosen;
    panel.active = !!this.chosen;
    if (this.chosen) this.fillPanel();
    if (bOpened) this.slideIn(panel);
    this.showWay();
  }

  private slideIn(panel: SceneNode): void {
    // Ask for the resting height before moving the panel, because the first call takes it from the
    // panel's current y.
    const y = this.homeOfPanel(panel);
    panel.stopActions();
    panel.y = y - HIDDEN_BELOW;
    panel.run(animate(0.25, { y }, ease.quadOut));
  }

  /**
   * Resting height of the panel, taken once at its first opening. Reading it again during a slide
   * would make a halfway height the new home.
   */
  private panelY: number | undefined;
  /** it may be on its way */
  private homeOfPanel(panel: SceneNode): number {
    this.panelY ??= panel.y;
    return this.panelY;
  }

  private fillPanel(): void {
    const stage = cfg.get_life_stage_db(this.chosen);
    if (!stage) return;
    const memory = cfg.get_normal_memory_db(stage.memoryId);
    this.labelTitle.text = stage.title;
    this.labelMemoryName.text = memory?.name ?? '';
    if (memory?.picture) this.spriteMemory.frame = memory.picture;
    this.nodeEvilEyeEff.active = mgrEvilEye.isFound();
    this.labelEvilEyeEff.text = cfg.get_evil_eye_strengthen_eff_db(stage.evilEyeEffId)?.desc ?? '';
    [this.nodeTask1, this.nodeTask2].forEach((slot, i) => {
      // A stage with a single base task has no second id; the lookup then uses 0, and the slot is
      // hidden when no row comes back.
      const task = cfg.get_base_task_db(stage.baseTaskIds[i] ?? 0);
      slot.active = !!task;
      if (!task) return;
      const bDone = mgrTask.isBaseTaskFinised(task.id);
      writePart(slot, 'labelTask', task.desc);
      showPart(slot, 'executing', !bDone);
      showPart(slot, 'finished', bDone);
    });
    // Counts all base tasks of the stage, even if there were more than the two slots can show. One
    // of two finished gives 1/2 in the OPEN colour; 2/2 turns it to FULL.
    const done = stage.baseTaskIds.filter((id) => mgrTask.isBaseTaskFinised(id)).length;
    this.labelCount.text = `${done}/${stage.baseTaskIds.length}`;
    this.nodeCount.color = done < stage.baseTaskIds.length ? OPEN : FULL;
    const bRewarded = mgrLifeStage.isLifeStageRewarded(stage.id);
    const bReady = mgrLifeStage.checkCanReward(stage.id);
    this.buttonReward.node.active = !bRewarded;
    this.nodeRewarded.active = bRewarded;
    // Disabling through the shader does not stop taps: the handlers still run, so takeReward() and
    // openMemory() have to check the state themselves and can answer with a tip.
    mgrShader.setEnabled(this.buttonReward.node, bReady);
    mgrShader.setEnabled(this.buttonMemory.node, bReady || bRewarded);
  }

  private takeReward(): void {
    // A refused reward leaves the dialog untouched. After a granted one, chosen stays the same, so
    // the panel shows that stage as rewarded while the figure walks on.
    if (!mgrLifeStage.rewardLifeStageReward(this.chosen)) return;
    mgrSound.play(REWARD_SOUND);
    this.fillPanel();
    this.showWay();
    this.walkOn();
  }

  private openMemory(): void {
    const { chosen } = this;
    const memoryId = cfg.get_life_stage_db(chosen)?.memoryId;
    // The memory opens as soon as the reward could be taken and stays open to the player
    // afterwards; this is the same condition that lights the button in fillPanel().
    if (mgrLifeStage.checkCanReward(chosen) || mgrLifeStage.isLifeStageRewarded(chosen))
      mgrDirector.openDialog('vMemoryNormalDialog', { memoryId });
    else mgrTip.showMsgTip('需要先完成前置任务!');
  }
}
