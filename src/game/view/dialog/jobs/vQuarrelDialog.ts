/*
 * Plays a timed duel of words as a state machine. After an introduction each round shows a banner,
 * lets the rival speak, offers shuffled answers and plays out the chosen one, which may take a
 * third off one of the two bars. goTo is the gate for every change of state: once ST_SETTLE has
 * been asked for, it refuses all others, and onlyInDuel drops the callbacks still waiting.
 * enterSettle then decides the result, reports it to the task and closes the dialog.
 */
import { cfg } from '../../../../cfg';
import {
  animate,
  call,
  delay,
  ease,
  Label,
  moveTo,
  ProgressBar,
  repeatForever,
  rotateTo,
  SceneNode,
  Skeleton,
  Sprite,
  scaleTo,
  sequence,
  tween,
} from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import type { Spine } from '../../../../zbframework/component/Spine';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrPool } from '../../../../zbframework/manager/mgrPool';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SFSM } from '../../../../zbframework/utils/SFSM';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { UITools } from '../../../../zbframework/utils/UITools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { E_TASK_MESSEGE } from '../../../manager/E_TASK_MESSEGE';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { mgrTask } from '../../../manager/mgrTask';
import { typedLetters } from '../../../story/typedLetters';
import { throwPaper } from '../../cheer';
import { FLIGHT, throwWords } from './FlyingWords';

/**
 * A round runs from ST_ACTION to ST_SELECT_OVER and back to ST_ACTION, until enterAction or the
 * clock asks for ST_SETTLE.
 */
export enum QUARREL_STATE {
  ST_INIT = 1,
  ST_ACTION = 2,
  ST_GIRLFRIEND_SAY = 3,
  ST_SELECT = 4,
  ST_SELECT_OVER = 5,
  ST_SETTLE = 6,
}

/** what an answer does */
const HITS_RIVAL = 1;
const HITS_PLAYER = 2;
/**
 * An answer lands one hit at most and there are only three banners, so winning takes a hit with
 * each of the three answers.
 */
const MOST_HITS = 3;
const WON = 1;
const LOST = 2;

const LETTER_TIME = 0.1;
const READ_TIME = 1;
const AFTER_HIT = 1.7;
const BAR_TIME = 0.6;
const WALK_TIME = 2.1;
const ABOVE = 180;
/** from a bubble's text to the edge of the screen */
const BESIDE = 24;
const PLAYER_X = -180;
const RIVAL_X = 160;
const CHEST = 110;
const PADDLE_RISE = 410;
const SOUND_HIT = 237;
const SOUND_GAVEL = 233;
const SOUND_WON = 108;
const SOUND_LOST = 111;
const ORANGE = 0xe2582c;
const PURPLE = 0x6b41b8;

const Screen = withNodes(DialogBase, 'dialog/vQuarrelDialog', {
  CC_nodeRoot: SceneNode,
  CC_spriteBg: Sprite,
  CC_nodeRole: SceneNode,
  CC_nodeMyInfo: SceneNode,
  CC_nodeHerInfo: SceneNode,
  CC_progressBarMy: ProgressBar,
  CC_progressBarHer: ProgressBar,
  CC_labelNameMe: Label,
  CC_labelNameHer: Label,
  CC_spriteHeadHer: Sprite,
  CC_nodeTime: SceneNode,
  CC_labelCountDown: Label,
  CC_nodeBtns: SceneNode,
  CC_buttonOption1: ScleableButton,
  CC_buttonOption2: ScleableButton,
  CC_buttonOption3: ScleableButton,
  CC_nodeRound1: SceneNode,
  CC_nodeRound2: SceneNode,
  CC_nodeRound3: SceneNode,
  CC_nodeState1: SceneNode,
  CC_nodeState2: SceneNode,
  CC_nodeState3: SceneNode,
  CC_nodeAnim1: SceneNode,
  CC_nodeAnim2: SceneNode,
  CC_nodeAnim3: SceneNode,
  CC_nodePaddle1: SceneNode,
  CC_nodePaddle2: SceneNode,
  CC_nodePaopao: SceneNode,
  CC_nodeResult1: SceneNode,
  CC_nodeResult2: SceneNode,
  CC_nodeBlock: SceneNode,
});

/** A duel of words: three challenges, three answers each, and a bar of three hits on either side. */
export class vQuarrelDialog extends Screen {
  declare context: ViewContext & { stageId?: number };
  readonly fsm = new SFSM();
  npcId = 0;
  restTime = 0;
  bStart = false;
  questionIds: number[] = [];
  curQuestionIdx = 0;
  curOptionIds: number[] = [];
  myHurtCount = 0;
  herHPHurtCount = 0;
  selectIndex = 0;
  private rival: Spine | null = null;
  private bubble: SceneNode | null = null;
  private bubbleTimer: Timer | null = null;
  /** asked for once, and final */
  private bSettling = false;

  private get stageId(): number {
    return this.context.stageId || 1;
  }

  protected override beginsComplete(): boolean {
    return true;
  }

  private get buttons(): ScleableButton[] {
    return [this.buttonOption1, this.buttonOption2, this.buttonOption3];
  }

  private get marks(): SceneNode[] {
    return [this.nodeState1, this.nodeState2, this.nodeState3];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const nothing = () => {};
    const states: [state: QUARREL_STATE, enter: () => void][] = [
      [QUARREL_STATE.ST_INIT, this.enterInit],
      [QUARREL_STATE.ST_ACTION, this.enterAction],
      [QUARREL_STATE.ST_GIRLFRIEND_SAY, this.enterRivalSay],
      [QUARREL_STATE.ST_SELECT, this.enterSelect],
      [QUARREL_STATE.ST_SELECT_OVER, this.enterSelectOver],
      [QUARREL_STATE.ST_SETTLE, this.enterSettle],
    ];
    // The enter methods are passed unbound, with the dialog as the last argument for them to run
    // on. All states are registered before the first goTo.
    for (const [state, enter] of states) this.fsm.rgState(state, enter, nothing, nothing, this);
    this.buttons.forEach((button, index) => {
      this.onTap(button, () => this.doSelect(index));
    });
    this.goTo(QUARREL_STATE.ST_INIT);
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this.isResourceLoaded()) return;
    this.fsm.update(dt);
    // nobody can leave a duel: it goes on without its pictures, and only the clock waits for them
    const bRuns = this.bStart && !this.bAwaitsPictures && this.fsm.getCurState() !== QUARREL_STATE.ST_SETTLE;
    if (bRuns) this.restTime -= dt;
    this.labelCountDown.text = String(Math.max(0, Math.floor(this.restTime)));
    // Once the time is up this asks again on each update, and goTo lets only the first request
    // through.
    if (this.bStart && this.restTime <= 0) this.goTo(QUARREL_STATE.ST_SETTLE);
  }

  private goTo(state: QUARREL_STATE): void {
    // The check stands before the flag is set, so the first request for ST_SETTLE passes and
    // whatever comes later is dropped.
    if (this.bSettling) return;
    this.bSettling = state === QUARREL_STATE.ST_SETTLE;
    this.fsm.setNextState(state);
  }

  /** what was under way when the duel ended must not go on */
  private onlyInDuel(act: () => void): () => void {
    return () => {
      // bSettling is read when the callback runs and not when it is wrapped, so steps that were
      // already waiting are dropped as well.
      if (!this.bSettling) act();
    };
  }

  private later(seconds: number, act: () => void): Timer {
    return Timer.callLater(seconds, this.onlyInDuel(act), this);
  }

  private fill(bar: ProgressBar, progress: number, done?: () => void): void {
    // The tween runs on the bar's own node, which is where enterSettle stops it.
    bar.node.run(sequence(tween(bar, BAR_TIME, { progress }), call(this.onlyInDuel(() => done?.()))));
  }

  private playRole(animation: string, timeScale = 1): void {
    const skeleton = this.nodeRole.getComponentInChildren(Skeleton);
    if (!skeleton) return;
    // Set on each call, so the doubled speed of the walk doesn't carry over into the idle.
    skeleton.timeScale = timeScale;
    skeleton.play(animation);
  }

  private playRival(animation: string, timeScale = 1): void {
    this.rival?.setTimeScale(timeScale);
    this.rival?.play(animation);
  }

  // ---- introduction

  private enterInit(): void {
    // Without a base config the time is 0, and the duel is settled as lost on the first update
    // after bStart is set.
    this.restTime = cfg.get_quarrel_base_config_db(1)?.countDownDuration ?? 0;
    const stage = cfg.get_quarrel_db(this.stageId);
    this.npcId = stage?.npcId ?? 0;
    this.questionIds = stage?.questionIds ?? [];
    this.labelNameHer.text = stage?.name ?? '';
    this.spriteHeadHer.loadSpriteFrame(stage?.headIcon ?? '');
    this.progressBarMy.progress = this.progressBarHer.progress = 0;
    this.nodeBtns.active = false;

    const skeleton = this.nodeRole.getComponentInChildren(Skeleton);
    if (skeleton) mgrRoleComponent.updateRoleComponent(skeleton);
    this.callRival();
    this.playRole('walk', 2);
    this.nodeRole.run(
      sequence(
        animate(WALK_TIME, { x: PLAYER_X }),
        call(() => this.playRole('idle')),
      ),
    );

    // their places are the upper corners of any screen
    UITools.widgetLeftMC(this.nodeMyInfo);
    UITools.widgetRightMC(this.nodeHerInfo);
    // The order matters: the corners are worked out first, then kept as targets, and only then are
    // the panels and the clock moved out of sight.
    const { x: herX } = this.nodeHerInfo;
    const { x: myX } = this.nodeMyInfo;
    const { y: timeY } = this.nodeTime;
    this.nodeHerInfo.x = 850;
    this.nodeMyInfo.x = -850;
    this.nodeTime.y = 800;
    // Walk, panels, clock and bars follow one another, 2.1 + 0.4 + 0.4 + 0.6, so the first round
    // and the countdown begin after about 3.5 s.
    const wait = delay(WALK_TIME);
    this.nodeMyInfo.run(sequence(wait, animate(0.4, { x: myX }, ease.backOut)));
    const dropClock = call(() => {
      this.nodeTime.run(
        sequence(
          animate(0.4, { y: timeY }, ease.backOut),
          call(() => this.fillBars()),
        ),
      );
    });
    // This sequence gets a delay of its own, because it runs at the same time as the one on
    // nodeMyInfo.
    this.nodeHerInfo.run(sequence(wait.copy(), animate(0.4, { x: herX }, ease.backOut), dropClock));
  }

  private callRival(): void {
    const spineId = cfg.get_plot_npc_db(this.npcId)?.spineId;
    // The duel also works without a figure: rival stays null, playRival does nothing and
    // rivalPlace gives a fixed spot.
    this.rival = spineId ? mgrPool.get('spine', spineId) : null;
    if (!this.rival) return;
    this.rival.setPosition(500, this.nodeRole.y);
    this.rival.scale = 1.5;
    this.nodeRoot.addChild(this.rival);
    this.playRival('walk', 2);
    this.rival.run(
      sequence(
        animate(WALK_TIME, { x: RIVAL_X }),
        call(() => this.playRival('idle')),
      ),
    );
  }

  private fillBars(): void {
    this.fill(this.progressBarMy, 1);
    // Both bars fill together, but only this one carries the callback, so the duel is started
    // once.
    this.fill(this.progressBarHer, 1, () => {
      this.bStart = true;
      this.goTo(QUARREL_STATE.ST_ACTION);
    });
  }

  // ---- question and answers

  private enterAction(): void {
    const banner = [this.nodeRound1, this.nodeRound2, this.nodeRound3][this.curQuestionIdx];
    const isOver = this.myHurtCount >= MOST_HITS || this.herHPHurtCount >= MOST_HITS;
    // The duel ends when the banners or the questions run out or when either side has taken
    // MOST_HITS. A win that has become impossible doesn't end it early.
    if (!banner || !this.questionIds[this.curQuestionIdx] || isOver) {
      this.goTo(QUARREL_STATE.ST_SETTLE);
      return;
    }
    banner.active = true;
    const shake = [rotateTo(0.15, 10), rotateTo(0.3, -10), rotateTo(0.15, 0)];
    const gone = call(() => {
      banner.active = false;
      this.goTo(QUARREL_STATE.ST_GIRLFRIEND_SAY);
    });
    banner.run(sequence(animate(0.3, { x: 0 }), ...shake, animate(0.3, { x: 800 }), gone));
  }

  private enterRivalSay(): void {
    const question = cfg.get_quarrel_question_db(this.questionIds[this.curQuestionIdx])?.questionDesc ?? '';
    // With bKeep the question stays up while the player chooses. It goes when the chosen answer is
    // spoken, because showDialogue first removes the bubble before it.
    this.showDialogue(question, this.rivalPlace(), undefined, true);
    // Allows one LETTER_TIME per letter and then time to read: the answers to a question of 20
    // letters come after 3 s.
    this.later([...question].length * LETTER_TIME + READ_TIME, () => this.goTo(QUARREL_STATE.ST_SELECT));
  }

  private enterSelect(): void {
    const question = cfg.get_quarrel_question_db(this.questionIds[this.curQuestionIdx]);
    // Copied because shuffle works in place and the config entry must keep its order. Button i
    // then stands for curOptionIds[i], which is how selectIndex leads back to the answer.
    this.curOptionIds = [...(question?.optionIds ?? [])];
    Tools.shuffle(this.curOptionIds);
    this.nodeBtns.active = true;
    this.buttons.forEach((button, i) => {
      const option = cfg.get_quarrel_option_db(this.curOptionIds[i]);
      button.node.active = !!option;
      const label = button.node.findDeep('label')?.getComponent(Label);
      if (label) label.text = option?.optionTitle ?? '';
      button.node.scale = 0.6;
      button.node.run(sequence(delay(0.05 * i), scaleTo(0.2, 1, 1, ease.backOut)));
    });
  }

  doSelect(index: number): void {
    // Both states are checked because a change takes effect later. After a first tap the current
    // state can still be ST_SELECT while the next is ST_SELECT_OVER, and a second tap must not
    // replace the choice.
    if (this.fsm.getCurState() !== QUARREL_STATE.ST_SELECT || this.fsm.getNextState() !== QUARREL_STATE.ST_SELECT)
      return;
    this.selectIndex = index;
    this.goTo(QUARREL_STATE.ST_SELECT_OVER);
  }

  private enterSelectOver(): void {
    this.hideMarks();
    this.nodeBtns.active = false;
    const option = cfg.get_quarrel_option_db(this.curOptionIds[this.selectIndex]);
    if (!option) return;
    const { optionTitle, optionSay, optionRivalSay, type } = option;
    // The steps are chained through the done callbacks: the player speaks, the mark drops and the
    // rival reacts, the rival answers, and only then does the blow follow.
    this.showDialogue(optionSay, this.nodeRole, () => {
      this.showMark(type);
      if (type === HITS_RIVAL) this.playRival('happy');
      if (type === HITS_PLAYER) this.playRival('wave');
      this.showDialogue(optionRivalSay, this.rivalPlace(), () => {
        this.playRival('idle');
        // When the player is hit, the rival's reply flies; in the other cases the title of the
        // answer does. A type that is neither HITS_RIVAL nor HITS_PLAYER flies without landing and
        // costs nobody anything.
        if (type === HITS_PLAYER) this.hitPlayer(optionRivalSay);
        else this.strike(optionTitle, type === HITS_RIVAL);
      });
    });
  }

  private nextQuestion(): void {
    this.curQuestionIdx++;
    this.hideMarks();
    this.goTo(QUARREL_STATE.ST_ACTION);
  }

  // ---- blows

  /** the player's own words fly over */
  private strike(words: string, lands: boolean): void {
    const to = this.chestOf(this.rivalPlace());
    this.nodeAnim2.active = true;
    throwWords(this.nodeAnim2, words, { from: this.chestOf(this.nodeRole, 40), to, outline: ORANGE });
    if (!lands) {
      this.later(AFTER_HIT, () => this.nextQuestion());
      return;
    }
    // The hit is counted only AFTER_HIT seconds after it lands, so one still under way when the
    // time runs out doesn't count. The first hit lowers the bar to 1 - 1/3, about 0.67.
    this.later(FLIGHT, () => {
      this.land(to, this.rival, -13);
      this.raisePaddles();
      this.later(AFTER_HIT, () => {
        this.herHPHurtCount++;
        this.fill(this.progressBarHer, 1 - this.herHPHurtCount / MOST_HITS, () => this.nextQuestion());
      });
    });
  }

  private hitPlayer(words: string): void {
    const to = this.chestOf(this.nodeRole);
    this.playRole('ty_tf_idle');
    this.nodeAnim1.active = true;
    throwWords(this.nodeAnim1, words, { from: this.chestOf(this.rivalPlace(), -40), to, outline: PURPLE });
    // Both waits start with the throw, unlike in strike, where the second starts on landing. The
    // hit shows before it is counted only as long as FLIGHT is shorter than AFTER_HIT.
    this.later(FLIGHT, () => this.land(to, this.nodeRole, 13));
    this.later(AFTER_HIT, () => {
      this.myHurtCount++;
      this.fill(this.progressBarMy, 1 - this.myHurtCount / MOST_HITS, () => {
        this.playRole('ty_idle');
        this.nextQuestion();
      });
    });
  }

  private land(place: { x: number; y: number }, hit: SceneNode | null, lean: number): void {
    mgrSound.play(SOUND_HIT);
    this.nodeAnim3.active = true;
    this.nodeAnim3.position = place;
    this.nodeAnim3.scale = 0;
    this.nodeAnim3.run(sequence(scaleTo(0.1, 1.2), scaleTo(0.05, 1), delay(0.3), scaleTo(0.12, 0)));
    hit?.run(sequence(rotateTo(0.15, lean), rotateTo(0.5, 0, ease.sineOut)));
    const hall = this.nodeResource as SceneNode;
    // The last move goes to x 0, so the scene's root has to rest there or the shake would leave it
    // shifted.
    const shakes = [8, -8, 6, -6, 0].map((x) => moveTo(0.04, x, 0));
    hall.run(sequence(delay(0.06), ...shakes));
  }

  private raisePaddles(): void {
    for (const paddle of [this.nodePaddle1, this.nodePaddle2]) {
      // Up, hold and down take 2.15 s, while the next question is at least 2.3 s away (AFTER_HIT
      // plus BAR_TIME). So y is read with the paddles at rest.
      const { y } = paddle;
      paddle.run(sequence(animate(0.25, { y: y + PADDLE_RISE }, ease.backOut), delay(1.6), animate(0.3, { y })));
    }
  }

  private chestOf(figure: { x: number; y: number }, aside = 0): { x: number; y: number } {
    return { x: figure.x + aside, y: figure.y + CHEST };
  }

  private rivalPlace(): { x: number; y: number } {
    return this.rival ?? { x: RIVAL_X, y: this.nodeRole.y };
  }

  private showMark(type: number): void {
    // Types 1 to 3 pick the mark in that place; any other number falls back to the first.
    const mark = this.marks[type - 1] ?? this.marks[0];
    this.dropIn(mark);
    const pulse = repeatForever(sequence(scaleTo(0.5, 1.05), scaleTo(0.5, 0.95)));
    // The pulse waits out the 0.3 s of dropIn, since both change the scale. It runs until
    // hideMarks stops it.
    mark.run(sequence(delay(0.3), pulse));
  }

  private hideMarks(): void {
    for (const mark of this.marks) {
      mark.stopActions();
      mark.active = false;
    }
  }

  private dropIn(node: SceneNode): void {
    node.active = true;
    node.scale = 10;
    node.run(scaleTo(0.3, 1));
  }

  // ---- what is said

  showDialogue(text: string, speaker: { x: number; y: number }, done?: () => void, bKeep = false): void {
    // This also stops the reading timer of the bubble before, so if a new line cuts in, the old
    // done isn't called.
    this.removeBubble();
    const bubble = this.nodePaopao.clone();
    this.bubble = bubble;
    bubble.active = true;
    bubble.setPosition(speaker.x, speaker.y + ABOVE);
    const label = bubble.findDeep('label')?.getComponent(Label) ?? null;
    bubble.scale = 0;
    this.nodeRoot.addChild(bubble);
    bubble.run(scaleTo(0.3, 1, 1, ease.backOut));
    if (!label) return;
    label.text = text || '没有找到对话!';
    // How far the bubble may stand from the middle with its text still on the screen. At a width
    // of 750 and a label of 500 that is 125 - 24 = 101, so the bubble of a speaker at 160 moves in
    // to 101.
    const room = (mgrDirector.fullWidth - label.node.width) / 2 - BESIDE;
    bubble.x = Tools.clamp(speaker.x, -room, room);
    this.showWord(label, () => {
      if (bKeep) return;
      this.bubbleTimer = this.later(READ_TIME, () => {
        this.removeBubble();
        done?.();
      });
    });
  }

  /** types what the label says */
  private showWord(label: Label, done: () => void): void {
    // The letters have to be taken before the text is emptied.
    const letters = typedLetters(label);
    label.text = '';
    let count = 0;
    const type = (timer: Timer) => {
      // A bubble destroyed in mid-sentence stops the typing without calling done. Otherwise done
      // comes one tick after the last letter.
      if (!label.node.isValid) timer.stop();
      else if (count < letters.length) label.text = letters.slice(0, ++count).join('');
      else {
        timer.stop();
        done();
      }
    };
    Timer.callLoop(LETTER_TIME, type, this);
  }

  private removeBubble(): void {
    this.bubbleTimer?.stop();
    this.bubbleTimer = null;
    this.bubble?.destroy();
    this.bubble = null;
  }

  // ---- the end

  private enterSettle(): void {
    this.nodeBlock.active = true;
    this.nodeBtns.active = false;
    // A bar still filling or falling stays where it is, since the duel is already decided.
    for (const bar of [this.progressBarMy, this.progressBarHer]) bar.node.stopActions();
    // Three hits don't win once the time has run out. In that case neither figure changes its
    // animation below.
    const result = this.restTime > 0 && this.herHPHurtCount >= MOST_HITS ? WON : LOST;
    // whoever wins, the rival has enjoyed it
    if (this.restTime > 0) {
      this.playRival('happy');
      if (result === LOST) this.playRole('ty_bk_idle');
    }
    // The last argument joins stage and result: stage 2 gives "2_1" when won and "2_2" when lost.
    mgrTask.commitData(E_TASK_MESSEGE.MSG_FINISH_QUARREL, 1, `${this.stageId}_${result}`);
    const picture = result === WON ? this.nodeResult1 : this.nodeResult2;
    this.dropIn(picture);
    if (result === WON) throwPaper(picture);
    mgrSound.play(SOUND_GAVEL);
    mgrSound.play(result === WON ? SOUND_WON : SOUND_LOST);
    // The closing isn't wrapped in onlyInDuel, because bSettling is set by now and would swallow
    // it, leaving the dialog open.
    picture.run(
      sequence(
        delay(2.3),
        call(() => {
          this.closeDialog();
          this.tellEnd(result === WON);
        }),
      ),
    );
  }

  /** the picture is soon gone: whoever has looked away reads it back in the city */
  private tellEnd(bWon: boolean): void {
    // Called after closeDialog, so it relies on npcId and the config table and touches no node.
    const name = cfg.get_plot_npc_db(this.npcId)?.name ?? '';
    mgrTip.showMsgTip(bWon ? `你说赢了${name}，对方还在想怎么回嘴` : `没说过${name}，好词总是散了场才想起来`);
  }
}
