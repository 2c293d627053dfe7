/*
 * Runs a memory game in which a tune lights up note by note and the player taps it back before a
 * countdown ends. A state machine leads from the demonstration through waiting and an optional
 * change of places to the player's turn, and the result dialog's callbacks lead back to a
 * demonstration or close the game. Types other than 1 and 2 go to free play, which has no tune,
 * countdown or result. The states share the chosen stage, the order of the notes' places and the
 * list of taps, which is compared with the tune position by position. States must be registered
 * before the first one is chosen.
 */
import { cfg } from '../../../../cfg';
import {
  animate,
  call,
  delay,
  ease,
  Label,
  moveTo,
  repeatForever,
  rotateTo,
  SceneNode,
  Skeleton,
  Sprite,
  sequence,
} from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SFSM } from '../../../../zbframework/utils/SFSM';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrChorus } from '../../../manager/mgrChorus';
import { mgrPhone } from '../../../manager/mgrPhone';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { vChorusGameNote } from '../../node/jobs/vChorusGameNote';

/**
 * A song goes init, showHow, waitBegin, begin, game, result. From there it returns to showHow
 * directly for another try, or by way of restart for a new tune. Free play goes from init to
 * freeGame and stays there.
 */
export enum CHORUS_STATE {
  init = 1,
  showHow = 2,
  waitBegin = 3,
  begin = 4,
  game = 5,
  result = 6,
  restart = 7,
  freeGame = 8,
}

const RE_SHOW = cfg.AD_EVENT_DB_ID.kvideo_chorus_re_show;
const NOTE_SIZE = 96;
/**
 * Seconds between two steps of the demonstration. A tune of five notes takes 0.5 before the first,
 * 5 × 0.5 for the notes and 0.5 after them, 3.5 in all between the two titles.
 */
const BEAT = 0.5;
/**
 * Titles start at this x and leave at its negative, passing 0 in the middle.
 */
const OUTSIDE = 850;
const TOP_NOTES = 3;
/** by note, as the buttons show them */
const COLOURS = [0xf4524a, 0xff9430, 0xffc62e, 0x7ecb4f, 0x36c2a0, 0x2fabf0, 0x7b6ae6];
const BEAD = 30;
const DARK = 0x7a4524;
/** lies on the beads of notes that were sung wrong */
const CROSS = '2d/ui/kit/close';

type Stage = NonNullable<ReturnType<typeof cfg.get_chorus_stage_db>>;

const Screen = withNodes(DialogBase, 'dialog/vChorusGameDialog', {
  CC_nodeNoteRoot: SceneNode,
  CC_nodeSinger: SceneNode,
  CC_nodeRole: SceneNode,
  CC_nodeChoir: SceneNode,
  CC_nodeBeads: SceneNode,
  CC_labelCountDownGame: Label,
  CC_labelCountRight: Label,
  CC_nodeGray: SceneNode,
  CC_nodeShowHowBegin: SceneNode,
  CC_nodeShowHowEnd: SceneNode,
  CC_nodeBtns: SceneNode,
  CC_buttonBegin: ScleableButton,
  CC_buttonReShow: ScleableButton,
  CC_LRT_buttonClose: ScleableButton,
});

/** three places above, four below */
const placeOf = (index: number) =>
  index < TOP_NOTES ? { x: 150 * (index - 1), y: 55 } : { x: 145 * (index - 4.5), y: -55 };

/** Hear a tune, sing it back. In the hard one the notes change their places first. */
export class vChorusGameDialog extends Screen {
  /**
   * Types 1 and 2 are songs, and 2 also moves the notes before the player's turn. Anything else,
   * including a missing type, means free play.
   */
  declare context: ViewContext & { type?: number };
  override bFullScreen = true;
  override bImmediately = true;
  readonly fsm = new SFSM();
  stageData: Stage | null = null;
  noteItems: vChorusGameNote[] = [];
  /**
   * The index is a place on the screen and the value is the id of the note lying there. It holds
   * each id once, so indexOf turns a note back into its place.
   */
  notePosOrders: number[] = [];
  /**
   * Position in the tune during the demonstration; it also decides to which side the choir sways.
   */
  showHowIdx = 0;
  countDownGameDur = 0;
  /**
   * Ids in the order tapped, wrong ones included, so that index i always answers note i of the
   * tune.
   */
  noteClickOrders: number[] = [];
  /**
   * Set as soon as a turn is decided. It covers the time until the machine has really left the
   * game state, when a tap or the countdown could settle the turn again.
   */
  private bSettled = false;

  private get isSong(): boolean {
    return this.context.type === 1 || this.context.type === 2;
  }

  protected override morePictures(): string[] {
    return ['2d/ui/chorus/note1'];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The music would sound over the notes; onDestroy starts it again.
    mgrSound._stopMusic(false);
    const nothing = () => {};
    const states: [state: CHORUS_STATE, enter?: () => void, step?: (dt: number) => void, leave?: () => void][] = [
      [CHORUS_STATE.init, this.enterInit],
      [CHORUS_STATE.showHow, this.enterShowHow, nothing, () => this.playSinger('idle')],
      [CHORUS_STATE.waitBegin, this.enterWaitBegin, nothing, this.leaveWaitBegin],
      [CHORUS_STATE.begin, this.enterBegin],
      [CHORUS_STATE.game, this.enterGame, this.countDown, this.leaveGame],
      [CHORUS_STATE.result],
      [CHORUS_STATE.restart, () => this.showNotes(true)],
      [CHORUS_STATE.freeGame, this.enterFreeGame],
    ];
    // Left-out handlers become empty functions. The methods are passed unbound, so `this` has to
    // go along with them.
    for (const [state, enter = nothing, step = nothing, leave = nothing] of states)
      this.fsm.rgState(state, enter, step, leave, this);
    this.onTap(this.buttonBegin, () => this.isIn(CHORUS_STATE.waitBegin) && this.goTo(CHORUS_STATE.begin));
    // The tap merely asks for the ad. The tune is shown again when the success message below
    // arrives.
    this.onTap(
      this.buttonReShow,
      () => this.isIn(CHORUS_STATE.waitBegin) && mgrAd.triggerAdEvent(RE_SHOW, {}, true),
      SEEN_AFTER.cost,
    );
    this.onTap(this.buttonClose, () =>
      mgrTip.alertPrompt2('提示', '确定要退出吗?', '取消', '确定', undefined, () => this.closeDialog(true)),
    );
    // The state is tested again here because the answer comes later than the tap, and by then the
    // player may have begun.
    MsgHandler.registerListeners(this, {
      MSG_AD_EVENT_SUCCESSD: ({ adEventId }: { adEventId: string }) => {
        if (adEventId === RE_SHOW && this.isIn(CHORUS_STATE.waitBegin)) this.goTo(CHORUS_STATE.showHow);
      },
    });
    this.goTo(CHORUS_STATE.init);
    // A step of no time takes up the first state at once instead of on the next frame.
    this.fsm.update(0);
  }

  override update(dt: number): void {
    super.update(dt);
    // The machine stands still while the leave question is open or pictures are awaited, so the
    // countdown costs the player nothing meanwhile.
    if (!this.isResourceLoaded() || this.bAwaitsPictures || DialogBase.CUR_VIEWS.vPromptDialog) return;
    this.fsm.update(dt);
  }

  override onDestroy(): void {
    super.onDestroy();
    mgrPhone.playCurMusic();
  }

  private goTo(state: CHORUS_STATE): void {
    this.fsm.setNextState(state);
  }

  /**
   * Current and next state must agree. Once goTo has picked another state this is false, even
   * before the machine has switched, so a second quick tap on the begin button does nothing.
   */
  private isIn(state: CHORUS_STATE): boolean {
    return this.fsm.getCurState() === state && this.fsm.getNextState() === state;
  }

  // ---- people and notes

  private playSinger(animation: string): void {
    this.nodeSinger.getComponentInChildren(Skeleton)?.play(animation);
  }

  private playRole(animation: string): void {
    this.nodeRole.getComponentInChildren(Skeleton)?.play(animation);
  }

  /**
   * Hiding also puts out each note, so that a light from one phase doesn't reappear in the next.
   */
  private showNotes(bShown: boolean): void {
    this.nodeNoteRoot.active = bShown;
    if (!bShown) for (const note of this.noteItems) note.goOut();
  }

  private showCounters(bShown: boolean): void {
    // Beads and counters are hidden together through their common parent.
    const counters = this.nodeBeads.parent;
    if (counters) counters.active = bShown;
  }

  /**
   * Picks at random among the stages of the dialog's type. With no match stageData is null, which
   * is why its readers carry fallbacks.
   */
  private chooseStage(): void {
    const stages: Stage[] = [];
    cfg.forDb_chorus_stage_db((_, stage) => {
      if (stage.type === this.context.type) stages.push(stage);
    });
    this.stageData = Tools.randomOne(stages) ?? null;
  }

  private createNotes(): void {
    cfg.forDb_chorus_note_db((_, { id }) => {
      const note = new vChorusGameNote({ id });
      note.setSize(NOTE_SIZE, NOTE_SIZE);
      // The number of notes made so far is the place of the next one. Indices 0 to 2 give x -150,
      // 0 and 150 in the upper row; 3 to 6 give -217.5, -72.5, 72.5 and 217.5 in the lower.
      note.position = placeOf(this.noteItems.length);
      this.nodeNoteRoot.addChild(note);
      this.noteItems.push(note);
      this.notePosOrders.push(id);
      Tools.registerTouchHandler(note, (touch) => {
        // Just the start of a touch counts; its later events would enter the same note again.
        if (touch.bBegin) this.onNote(note);
      });
    });
  }

  /**
   * Deals out the places anew and lets the notes travel there. They all need 0.8 seconds, so the
   * first one alone reports the arrival and the callback runs once.
   */
  private moveNotes(arrived: () => void): void {
    Tools.shuffle(this.notePosOrders);
    Tools.shuffle(this.notePosOrders);
    this.noteItems.forEach((note, i) => {
      // If the order begins 3, 1, 2, note 3 goes to place 0 at x -150 and note 1 to place 1 at x
      // 0.
      const { x, y } = placeOf(this.notePosOrders.indexOf(note.noteId));
      note.stopActions();
      note.run(
        sequence(
          delay(0.5),
          moveTo(0.3, x, y, ease.sineInOut),
          call(() => i === 0 && arrived()),
        ),
      );
    });
  }

  // ---- states

  private enterInit(): void {
    const skeleton = this.nodeRole.getComponentInChildren(Skeleton);
    if (skeleton) mgrRoleComponent.updateRoleComponent(skeleton);
    this.playSinger('idle');
    this.playRole('ty_idle02');
    this.showCounters(false);
    this.labelCountDownGame.text = '';
    this.showNotes(false);
    this.createNotes();
    // Free play needs no one to sing first: the singer is hidden, the player's figure takes the
    // middle, and the notes stay in the order of their creation.
    if (!this.isSong) {
      this.nodeSinger.active = false;
      this.nodeRole.x = 0;
      this.goTo(CHORUS_STATE.freeGame);
      return;
    }
    this.chooseStage();
    // Needs createNotes to have run, as that fills the order. The notes are hidden at this point,
    // so they are placed directly without a journey.
    Tools.shuffle(this.notePosOrders);
    for (const note of this.noteItems) note.position = placeOf(this.notePosOrders.indexOf(note.noteId));
    this.goTo(CHORUS_STATE.showHow);
  }

  /** a title flies through from right to left */
  private slide(title: SceneNode, done: () => void): void {
    title.active = true;
    title.stopActions();
    title.x = OUTSIDE;
    // The title is hidden before the callback runs, 1.5 seconds after the start, since the
    // callback may already change the state.
    const finish = call(() => {
      title.active = false;
      done();
    });
    const way = [animate(0.5, { x: 0 }, ease.backOut), delay(0.5), animate(0.5, { x: -OUTSIDE }, ease.backIn)];
    title.run(sequence(...way, finish));
  }

  private enterShowHow(): void {
    this.showNotes(false);
    this.nodeGray.active = true;
    this.slide(this.nodeShowHowBegin, () => {
      this.nodeGray.active = false;
      this.showHowIdx = 0;
      this.playSinger('sing');
      this.showNotes(true);
      // Ends a chain of beats left from an earlier demonstration; two chains at once would both
      // push showHowIdx forward.
      this.nodeNoteRoot.stopActions();
      this.nodeNoteRoot.run(
        sequence(
          delay(BEAT),
          call(() => this.lightNext()),
        ),
      );
    });
  }

  /**
   * Lights one note and calls itself again a beat later, until the index reaches the tune's
   * length. Then it waits one more beat, darkens the screen and sends the closing title through
   * before the player is asked to begin.
   */
  private lightNext(): void {
    const notes = this.stageData?.notes ?? [];
    const next = (step: () => void) => this.nodeNoteRoot.run(sequence(delay(BEAT), call(step)));
    if (this.showHowIdx < notes.length) {
      // The tune stores note ids, not places, so this works however the notes have been shuffled.
      this.noteItems.find(({ noteId }) => noteId === notes[this.showHowIdx])?.light();
      this.swayChoir();
      next(() => {
        this.showHowIdx++;
        this.lightNext();
      });
      return;
    }
    next(() => {
      this.nodeGray.active = true;
      this.showNotes(false);
      this.slide(this.nodeShowHowEnd, () => this.goTo(CHORUS_STATE.waitBegin));
    });
  }

  private enterWaitBegin(): void {
    this.nodeBtns.active = true;
    // The button appears just when the check allows the ad, and the offer is counted under the
    // same condition.
    const bOffered = mgrAd.preCheckAdNoCd(RE_SHOW);
    this.buttonReShow.node.active = bOffered;
    if (bOffered) mgrSdk.statisVideoPointEvent(RE_SHOW, 1);
  }

  private leaveWaitBegin(): void {
    this.nodeBtns.active = false;
    // The shade was put up at the end of the demonstration and has stayed through the waiting.
    this.nodeGray.active = false;
  }

  private enterBegin(): void {
    if (this.context.type !== 2) {
      this.goTo(CHORUS_STATE.game);
      return;
    }
    // The demonstration ended with the notes hidden. They are shown before they move, so that the
    // player can follow them; the turn starts on arrival.
    this.showNotes(true);
    this.moveNotes(() => this.goTo(CHORUS_STATE.game));
  }

  private enterGame(): void {
    this.bSettled = false;
    this.countDownGameDur = this.stageData?.countDown ?? 0;
    // Has to be emptied before showRights, which draws the beads from this list.
    this.noteClickOrders = [];
    this.showRights();
    this.playRole('sing');
    this.showCounters(true);
    this.showNotes(true);
  }

  private countDown(dt: number): void {
    if (this.bSettled) return;
    this.countDownGameDur -= dt;
    // Rounded for display and held at 0, so the label can show 0 while up to half a second is
    // still left.
    this.labelCountDownGame.text = String(Math.max(0, Math.round(this.countDownGameDur)));
    if (this.countDownGameDur <= 0) this.settle();
  }

  private leaveGame(): void {
    this.playRole('ty_idle02');
    this.showCounters(false);
    this.showNotes(false);
  }

  private enterFreeGame(): void {
    this.showNotes(true);
    this.playRole('sing');
  }

  // ---- the player's turn

  private isRight(index: number): boolean {
    return this.noteClickOrders[index] === this.stageData?.notes[index];
  }

  private get rights(): number {
    return this.noteClickOrders.filter((_, index) => this.isRight(index)).length;
  }

  private onNote(note: vChorusGameNote): void {
    if (this.isIn(CHORUS_STATE.freeGame)) {
      note.light();
      this.swayChoir();
      return;
    }
    if (!this.isIn(CHORUS_STATE.game) || this.bSettled) return;
    this.noteClickOrders.push(note.noteId);
    if (this.isRight(this.noteClickOrders.length - 1)) {
      note.light();
      this.swayChoir();
      this.letFly(note);
    } else {
      note.showWrong();
      this.shockChoir();
    }
    this.showRights();
    // The turn ends with as many taps as the tune has notes, right or wrong, without waiting for
    // the countdown.
    if (this.noteClickOrders.length >= (this.stageData?.notes.length ?? 0)) this.settle();
  }

  /**
   * Reached from the last tap or from the countdown, whichever comes first. The guard makes sure
   * that payTurn runs once per turn.
   */
  private settle(): void {
    if (this.bSettled) return;
    this.bSettled = true;
    this.goTo(CHORUS_STATE.result);
    const { rights } = this;
    mgrDirector.openDialog('vChorusResultDialog', {
      bSuc: rights >= (this.stageData?.sucNum ?? 0),
      rewardScore: mgrChorus.payTurn(this.context.type ?? 0, rights),
      cbGoOn: () => this.goOn(),
      // Leaves stageData alone, so the same tune is shown again, whereas goOn picks a stage anew.
      cbReStart: () => this.goTo(CHORUS_STATE.showHow),
      cbClose: () => this.closeDialog(true),
    });
  }

  /**
   * Chooses a tune and moves the notes in sight before showing it, whatever the type; type 2 moves
   * them once more after the demonstration.
   */
  private goOn(): void {
    this.chooseStage();
    this.goTo(CHORUS_STATE.restart);
    this.showNotes(true);
    this.moveNotes(() => this.goTo(CHORUS_STATE.showHow));
  }

  // ---- what the hall sees

  /** one bead for each note of the tune: in its colour once it was sung right, crossed out once it was sung wrong */
  private showRights(): void {
    this.labelCountRight.text = String(this.rights);
    // Walks over a copy, because destroying beads may shorten the list of children.
    for (const bead of [...this.nodeBeads.children]) bead.destroy();
    const notes = this.stageData?.notes ?? [];
    notes.forEach((id, i) => {
      const bead = new SceneNode('bead');
      bead.setSize(26, 26);
      // Centres the row around 0: five beads lie at -60, -30, 0, 30 and 60.
      bead.x = (i - (notes.length - 1) / 2) * BEAD;
      // Ids start at 1 and the colour table at 0.
      bead.color = this.isRight(i) ? COLOURS[id - 1] : DARK;
      bead.addComponent(Sprite, { frame: '2d/ui/chorus/bead' });
      this.nodeBeads.addChild(bead);
      // A bead gets no cross while its note is still to be sung or if it was right.
      if (i >= this.noteClickOrders.length || this.isRight(i)) return;
      const cross = new SceneNode('cross');
      cross.setSize(18, 18);
      cross.addComponent(Sprite, { frame: CROSS });
      bead.addChild(cross);
    });
  }

  private swayChoir(): void {
    this.nodeChoir.children.forEach((singer, i) => {
      // Neighbours lean to opposite sides, and the sum changes by one with each step of the
      // demonstration or each tap of a turn, so the sides swap. In free play neither number moves,
      // and the lean stays the same.
      const side = (this.showHowIdx + this.noteClickOrders.length + i) % 2 ? 4 : -4;
      singer.stopActions();
      singer.run(sequence(rotateTo(0.2, side, ease.sineOut), rotateTo(0.3, 0, ease.sineInOut)));
    });
  }

  private shockChoir(): void {
    this.nodeChoir.children.forEach((singer, i) => {
      const look = (kind: string) =>
        call(() => singer.getComponent(Sprite)?.loadSpriteFrame(`2d/ui/chorus/${kind}${i + 1}`));
      singer.stopActions();
      singer.run(sequence(look('shocked'), delay(0.4), look('singer')));
    });
  }

  /** what was sung right flies up from the singer */
  private letFly({ noteId }: vChorusGameNote): void {
    const song = new SceneNode('song');
    song.setSize(38, 42);
    song.color = COLOURS[noteId - 1];
    song.addComponent(Sprite, { frame: '2d/ui/chorus/song' });
    song.setPosition(this.nodeRole.x + 20, this.nodeRole.y + 190);
    // Added beside the figure, not inside it, since the position was worked out in the parent's
    // coordinates.
    this.nodeRole.parent?.addChild(song);
    // The rocking has no end of its own and runs alongside the rise; destroying the node after 1.2
    // seconds stops both.
    song.run(repeatForever(sequence(rotateTo(0.3, 14), rotateTo(0.3, -14))));
    song.run(
      sequence(
        animate(1.2, { y: song.y + 180, opacity: 0 }),
        call(() => song.destroy()),
      ),
    );
  }
}
