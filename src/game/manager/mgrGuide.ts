import type { GuideRow } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host, type SceneNode } from '../../engine';
import { layers } from '../../zbframework/layers';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrSound, SOUND } from '../../zbframework/manager/mgrSound';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import type { NamedView, ViewBase } from '../../zbframework/view/ViewBase';
import { mgrSdk } from './host/mgrSdk';
import { mgrGameTimer } from './mgrGameTimer';
import { asRecord } from './storedData';

const NONE = -1;
/** of the stages in the statistics */
const STAGE_TEXT = '0';

type Message = readonly unknown[];

/** what the step's view must be able to do */
type StepView = NamedView<ViewBase & { hideAndRemove(): void }>;

const send = ([name, value]: Message) => {
  if (name) MsgHandler.announce(String(name), value);
};

/**
 * The tutorials. Each is a row of steps that point at nodes of the screens. Screens name their nodes with
 * `registerGuideNode` and tell with `trySendMsg` what the player does; these points begin, complete and cancel steps.
 */
export class mgrGuide {
  /** tutorial → its steps by their numbers */
  static guideConfigs: Record<number, Record<number, GuideRow>> = {};
  static guideIds: number[] = [];
  static availableGuideIds: number[] = [];
  static completedGuideIds: Record<number, boolean> = {};
  static readonly registeredNodes = new Map<string, SceneNode>();

  /** the current step, which may still wait for a point that starts it */
  static activeGuideId = NONE;
  static activeGuideStep = NONE;
  /** the current step is shown */
  static bStart = false;
  /** a step that waits for its nodes, while nothing is current */
  static reactiveGuideId = NONE;
  static reactiveGuideStep = NONE;
  static guideView: StepView | null = null;
  /** no more tutorials until the game is opened again */
  static bDebugCloseGuide = false;

  /** tutorials whose target was not to be seen; they wait until a screen shows it again */
  private static readonly lostGuideIds = new Set<number>();
  private static bListening = false;

  static onLoad(): void {
    this.loadConfig();
    const { completedGuideIds } = asRecord(mgrGameTimer.getData('guide'));
    const ids: unknown[] = Array.isArray(completedGuideIds) ? completedGuideIds : [];
    this.completedGuideIds = Object.fromEntries(ids.map((id) => [Number(id), true]));
    this.refreshAvailable();
    if (this.bListening) return;
    this.bListening = true;
    mgrSdk.isGuiding = () => this.isGuiding();
    MsgHandler.registerListeners(this, { MSG_GUIDE_POINT: ({ id }: { id: string }) => this.onMsgGuidePoint(id) });
  }

  private static loadConfig(): void {
    this.guideConfigs = {};
    this.guideIds = [];
    cfg.forDb_guide_db((_id, row) => {
      if (!this.guideConfigs[row.guideId]) this.guideIds.push(row.guideId);
      this.guideConfigs[row.guideId] ??= {};
      this.guideConfigs[row.guideId][row.step] = row;
    });
  }

  private static refreshAvailable(): void {
    const open = this.guideIds.filter((id) => !this.completedGuideIds[id]);
    this.availableGuideIds = open.map(String).sort().map(Number);
  }

  private static saveRecord(): void {
    mgrGameTimer.setData('guide', { completedGuideIds: Object.keys(this.completedGuideIds).map(Number) });
  }

  // ---- questions

  static isGuiding(): boolean {
    return this.guideView?.isValid === true || this.activeGuideId !== NONE;
  }

  /** Whoever has skipped the tutorials needs none of them before the game is opened again. */
  static isGuideCompleted(guideId: number): boolean {
    return this.bDebugCloseGuide || this.completedGuideIds[guideId] === true;
  }

  static isStepGuiding(guideId: number, step: number): boolean {
    return this.bStart && this.activeGuideId === guideId && this.activeGuideStep === step;
  }
  static isStepWaiting(guideId: number, step: number): boolean {
    return this.reactiveGuideId === guideId && this.reactiveGuideStep === step;
  }
  static isGuideStepCompleted(guideId: number, step: number): boolean {
    return this.isGuideCompleted(guideId) || (this.activeGuideId === guideId && this.activeGuideStep > step);
  }

  static getGuideNode(name: string): SceneNode | null {
    const node = this.registeredNodes.get(name);
    return node?.isValid ? node : null;
  }
  static getGuideNodes(names: readonly string[]): SceneNode[] {
    return names.flatMap((name) => this.getGuideNode(name) ?? []);
  }

  // ---- what screens tell

  static registerGuideNode(name: string, node: SceneNode): void {
    const known = this.registeredNodes.get(name);
    if (known === node) return;
    if (!node?.isValid) {
      host.warn(`mgrGuide.registerGuideNode node is invalid! name = ${name}.`);
      return;
    }
    if (known) this.sendPoint(`${name}.unregister`);
    this.registeredNodes.set(name, node);
    this.lostGuideIds.clear();
    this.sendPoint(`${name}.register`);
    const step = this.stepOf(this.reactiveGuideId, this.reactiveGuideStep);
    if (step && !this.bStart && this.hasNodes(step)) this.startGuide(step.guideId, step.step);
  }

  /** what the player has just done; nobody asks while nothing is being taught */
  static trySendMsg(id: string): void {
    if (this.isGuiding()) this.sendPoint(id);
  }

  private static sendPoint(id: string): void {
    MsgHandler.announce('MSG_GUIDE_POINT', { id });
  }

  /** a point may end one step and begin the next */
  private static onMsgGuidePoint(id: string): void {
    if (this.bDebugCloseGuide) return;
    if (this.activeGuideId !== NONE) this.moveOn(id);
    if (this.activeGuideId === NONE) this.findStart(id);
  }

  private static moveOn(id: string): void {
    const { activeGuideId } = this;
    const step = this.stepOf(activeGuideId, this.activeGuideStep);
    if (this.bStart) {
      if (step?.cancelTrigger.includes(id)) {
        this.cancelGuide();
        return;
      }
      if (!step?.completeTrigger.includes(id)) return;
      this.completeGuide(activeGuideId, step.step);
    }
    const next = this.stepOf(this.activeGuideId, this.activeGuideStep);
    if (next?.guideId !== activeGuideId || this.bStart) return;
    if (this.canStart(next, id)) this.startGuide(next.guideId, next.step);
  }

  private static findStart(id: string): void {
    for (const guideId of this.availableGuideIds) {
      for (const step of Object.values(this.guideConfigs[guideId])) {
        if (step.bStartStep && this.canStart(step, id)) {
          this.startGuide(guideId, step.step);
          return;
        }
        if (step.startTrigger[0] === id) this.waitForNodes(guideId, step.step);
      }
    }
  }

  private static canStart(step: GuideRow, id: string): boolean {
    return step.startTrigger.includes(id) && this.hasNodes(step);
  }

  private static hasNodes({ nodeNames }: GuideRow): boolean {
    return !nodeNames.length || this.getGuideNodes(nodeNames).length > 0;
  }

  private static stepOf(guideId: number, step: number): GuideRow | undefined {
    return this.guideConfigs[guideId]?.[step];
  }

  private static waitForNodes(guideId: number, step: number): void {
    this.reactiveGuideId = guideId;
    this.reactiveGuideStep = step;
  }

  // ---- steps

  /** Shows a step at once. What nothing could end is not begun. */
  static startGuide(guideId: number, stepNumber: number): void {
    const step = this.stepOf(guideId, stepNumber);
    if (this.bDebugCloseGuide || !step || this.lostGuideIds.has(guideId)) return;
    host.log('开始引导', guideId, stepNumber);
    this.removeView();
    if (this.isStepWaiting(guideId, stepNumber)) this.waitForNodes(NONE, NONE);
    this.activeGuideId = guideId;
    this.activeGuideStep = stepNumber;
    this.bStart = true;
    const view = mgrDirector.createView<StepView>('vGuideView', { guideId, step: stepNumber });
    this.guideView = view;
    this.layerOf(this.getGuideNodes(step.nodeNames)[0]).addChild(view, layers.GLOBAL_ORDER_DIALOG);
    send(step.startMsg);
    this.reportStages(step.reportStage1, step.reportStage2);
  }

  /** over the scene or the dialog that holds the target, so that whatever opens later covers it */
  private static layerOf(target?: SceneNode): SceneNode {
    const homes = [mgrDirector.getSceneRoot(), mgrDirector.getUIRoot()];
    for (let node = target ?? null; node; node = node.parent) if (homes.includes(node)) return node;
    return mgrDirector.getRoot();
  }

  static completeGuide(guideId: number, stepNumber: number): void {
    const steps = this.guideConfigs[guideId];
    const step = steps?.[stepNumber];
    if (!step) {
      this.cancelGuide();
      return;
    }
    if (step.endReportEventId) mgrSdk.statisCommonEvent(step.endReportEventId, step.endReportEventDesc);
    this.reportStages(step.reportStage3, step.reportStage4);
    const next = steps[stepNumber + 1];
    if (!next && !steps[0]?.bRepeat) this.noteCompleted(guideId, true);
    if (step.tipContent) mgrSound.play(SOUND.ok);
    this.cancelGuide();
    send(step.endMsg);
    if (!next) MsgHandler.announce('MSG_END_GUIDE', guideId);
    // a listener may have begun something else
    else if (this.activeGuideId === NONE) this.goTo(next);
  }

  private static goTo(next: GuideRow): void {
    const { guideId, step, nodeNames, startTrigger } = next;
    if (!startTrigger.length && this.getGuideNodes(nodeNames).length === nodeNames.length) {
      this.startGuide(guideId, step);
    } else if (!startTrigger.length) this.waitForNodes(guideId, step);
    else {
      this.activeGuideId = guideId;
      this.activeGuideStep = step;
    }
  }

  private static reportStages(ended: number, begun: number): void {
    if (ended) mgrSdk.statisOnStageEnd(String(ended), 1, STAGE_TEXT);
    if (begun) mgrSdk.statisOnStageStart(String(begun), STAGE_TEXT);
  }

  private static noteCompleted(guideId: number, bCompleted: boolean): void {
    if (bCompleted) this.completedGuideIds[guideId] = true;
    else delete this.completedGuideIds[guideId];
    this.saveRecord();
    this.refreshAvailable();
  }

  /** drops the current step; its tutorial may begin again */
  static cancelGuide(): void {
    host.warn(' 取消引导');
    this.activeGuideId = NONE;
    this.activeGuideStep = NONE;
    this.bStart = false;
    this.removeView();
  }

  /** There has been nothing to point at for a while, and the clock stands still for it. */
  static giveUp(): void {
    this.lostGuideIds.add(this.activeGuideId);
    this.cancelGuide();
  }

  private static removeView(): void {
    const view = this.guideView;
    this.guideView = null;
    if (view?.isValid) view.hideAndRemove();
  }

  /** The node of a step has left for good. */
  static onGuideNodeUnregister(name: string): void {
    if (!this.stepOf(this.activeGuideId, this.activeGuideStep)?.nodeNames.includes(name)) return;
    host.warn("mgrGuide.onGuideNodeUnregister active guild's node unregister! cancel it!");
    this.cancelGuide();
  }

  // ---- for testers and for those who know the game

  /** No more tutorials in this run. Nothing of it is saved: those that are left begin again in the next one. */
  static _debugCancelDebug(): void {
    this.bDebugCloseGuide = true;
    this.cancelGuide();
    mgrTip.showMsgTip('取消新手引导');
  }

  static forceFinishAllGuides(): void {
    for (const guideId of this.guideIds) this.completedGuideIds[guideId] = true;
    this.saveRecord();
    this.refreshAvailable();
  }

  static resetGuide(guideId: number): void {
    this.noteCompleted(guideId, false);
  }
}
