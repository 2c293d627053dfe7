/*
 * Queues drawing requests for a panel builder that is loaded on first need, and listens to touches
 * for hidden codes. Callers ask without waiting: draw() runs the request at once if the builder is
 * there, or else after it has loaded, while closing requests are dropped if no builder was ever
 * asked for. The debug lines need no builder; they are a node in the current scene. When a scene
 * ends, a timer looks for the next one, then registers the touches and draws the lines again.
 */
import { fadeTo, Label, MAX_Z, repeatForever, SceneNode, type SceneTouch, sequence } from '../../engine';
import { ZBEventDispatcher } from '../events/ZBEventDispatcher';
import type {
  IMCPanel,
  ZBNationRequest,
  ZBNationStyle,
  ZBPanelEntry,
  ZBPickerEntry,
  ZBPolicy,
  ZBPromptCallback,
} from '../modulechecker/IMCPanel';
import { findPanelRoot, makePanelRoot } from '../modulechecker/panelRoot';
import { ZBBase64 } from '../utils/ZBBase64';
import { ZBLog } from '../utils/ZBLog';
import { ZBTimer } from '../utils/ZBTimer';
import { ZBTools } from '../utils/ZBTools';
import { ZBConsts } from '../ZBConsts';
import { zbHost } from '../ZBHost';
import { ZBConfig } from './ZBConfig';

/** the upper corners of the screen that hear the codes */
const CORNER = { width: 100, height: 200 };
/** seconds without a tap after which a code has to begin anew */
const CODE_PAUSE = 2;
/**
 * Seconds between two looks for the next scene's screen.
 */
const SCENE_PAUSE = 0.1;
/**
 * Position and size are fractions of the screen, from 0 to 1; they stand in for whatever a channel
 * leaves out.
 */
const BANNER_STYLE: ZBNationStyle = { x: 0.5, y: 0, width: 1, height: 0 };
const EMBEDDED_STYLE: ZBNationStyle = { x: 0.5, y: 0.5, width: 0.4, height: 0.2 };

type Rect = [name: string, x: number, y: number, width: number, height: number, anchorX?: number, anchorY?: number];

/**
 * Everything that the SDK puts over the game goes through here: prompts, pickers, adverts of its own drawing, lines for
 * testers, and the information panel behind a code of taps in the upper corners.
 */
export class ZBModuleCheckerManager {
  /** taps in the left and right corner */
  panelTapCode = 'rrrlrrrl';
  /**
   * Neither code may begin with the other: input is cleared at the first match, so the longer one
   * could never be completed.
   */
  markTapCode = 'lrllrl';
  inputCode = '';
  lastInputTime = 0;
  /**
   * A map keeps the order of first entry, and so do the lines; a new text for a known key stays in
   * its place.
   */
  readonly debugInfos = new Map<string, string>();
  debugInfoRenderNode: SceneNode | null = null;
  panel: IMCPanel | null = null;
  /**
   * Set from the first request on, while panel is set when loading has succeeded; the time between
   * the two is when requests queue.
   */
  private opening: Promise<IMCPanel | null> | null = null;

  init(): void {
    this.registerTouchListener();
    this.refreshDebugInfo();
  }

  // ---- the builder

  /** Most players never see a panel, so its code comes with the first one. */
  getOrCreatePanel(): Promise<IMCPanel | null> {
    // Callers during loading share one promise, so the builder is made once.
    this.opening ??= this.createPanel().then((panel) => {
      this.panel = panel;
      // whoever asks next tries again
      if (!panel) this.opening = null;
      return panel;
    });
    return this.opening;
  }

  private async createPanel(): Promise<IMCPanel | null> {
    try {
      // A canvas goes before a stage if the host has both. The imports sit in the branches so that
      // just the matching builder is loaded.
      if (zbHost.getCanvas) return new (await import('../modulechecker/MCPanelCreator')).MCPanelCreator();
      if (zbHost.getStageRoot) return new (await import('../modulechecker/MCPanelAlt')).MCPanelAlt();
      ZBLog.console.warn('ZBModuleCheckerManager.getOrCreatePanel unknown platform!');
    } catch (error) {
      ZBLog.console.error('ZBModuleCheckerManager.getOrCreatePanel', error);
    }
    return null;
  }

  /** What is asked while the builder is under way happens in its order. */
  private draw(operation: (panel: IMCPanel) => void): void {
    if (this.panel) {
      operation(this.panel);
      return;
    }
    this.getOrCreatePanel()
      .then((panel) => panel && operation(panel))
      .catch((error) => ZBLog.console.error(error));
  }

  /** for what needs no builder when there is none */
  private drawIfOpen(operation: (panel: IMCPanel) => void): void {
    // Asks for opening and not for panel: a close that comes while the builder loads must queue
    // behind its show, or the dialog would appear afterwards and stay.
    if (this.opening) this.draw(operation);
  }

  // ---- the information panel

  showPanel(entries: ZBPanelEntry[] = []): void {
    const head: ZBPanelEntry[] = [
      { type: 'newLine' },
      { type: 'newLine' },
      { type: 'label', text: '小游戏模块调试器' },
      { type: 'button', text: '关闭', onClick: () => this.closePanel() },
      { type: 'newLine' },
      { type: 'button', text: '游戏版本号', onClick: () => this.showVersion() },
    ];
    const company = ZBTools.format(ZBConfig.get('s_sdk_company_line') ?? '', new Date(zbHost.now()).getFullYear());
    const lines = [1, 2, 3].map(() => ({ type: 'newLine' }));
    // Takes away a panel that is still open before the new one is drawn; both requests run in this
    // order.
    this.closePanel();
    this.draw((panel) => panel.show([...head, ...entries, ...lines, { type: 'label', text: company }]));
  }

  closePanel(): void {
    this.drawIfOpen((panel) => panel.close());
  }

  private showVersion(): void {
    // The defaults stand in for missing keys; an empty text is shown as it is.
    const { targetProjectBranch = '未设置', _target_project_log = '未设置' } = ZBConfig.getConfig();
    const text = `projectBranch: ${targetProjectBranch}\nprojectLog：${_target_project_log}`;
    this.alertPrompt('版本信息', text, '好的');
  }

  collectionConfig(): ZBPanelEntry[] {
    const command = ZBConsts.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG;
    // Each module adds its rows to the event's list; if there is no answer, the panel gets no
    // extra rows.
    return ZBEventDispatcher.getInstance().dispatchWithReturn(command, {}) ?? [];
  }

  moreGameAbTestConfig(): ZBPanelEntry[] {
    const command = ZBConsts.CMD_SDK_COLLECTION_MODULE_CHECKER_MORE_GAME_AB_TEST_CONFIG;
    return ZBEventDispatcher.getInstance().dispatchWithReturn(command, {}) ?? [];
  }

  getItemText(name: string): string {
    // Reading or setting a row doesn't load the builder: with no panel there is no row to find.
    return this.panel?.getItemText(name) ?? '';
  }

  setItemText(name: string, text: string): void {
    this.panel?.setItemText(name, text);
  }

  // ---- the code of taps

  /** The scene's screen hears every touch first, whoever takes it. */
  registerTouchListener(): void {
    const canvas = this.getScreen();
    if (!canvas) return;
    canvas.on('touchstart', this.onTouchStart, this, true);
    canvas.on('touchend', this.onTouchEnd, this, true);
    // A cancelled touch ends like a lifted finger, so listeners for the end don't miss it.
    canvas.on('touchcancel', this.onTouchEnd, this, true);
    // The listeners sit on this scene's node and go with it, so its end starts the search for the
    // next.
    canvas.onPreDestroy(() => this.awaitNextScene());
  }

  private awaitNextScene(): void {
    ZBTimer.callLoop(SCENE_PAUSE, (timer) => {
      // Between scenes the screen may be missing or already destroyed; the timer then tries again.
      if (!this.getScreen()?.isValid) return;
      // Stopped before registering, or the next tick would add the same listeners once more.
      timer.stop();
      this.registerTouchListener();
      // The old node belonged to the scene that ended; without it, refreshDebugInfo draws one in
      // the new scene.
      this.debugInfoRenderNode = null;
      this.refreshDebugInfo();
    });
  }

  private getScreen(): SceneNode | null {
    if (zbHost.getCanvas) return zbHost.getCanvas();
    const stage = zbHost.getStageRoot?.() ?? null;
    // Prepares the root under which drawDebugInfo later hangs its node.
    if (stage) makePanelRoot(stage);
    return stage;
  }

  private onTouchStart({ location }: SceneTouch): void {
    const screen = this.getScreen();
    if (!screen) return;
    const { x, y } = location;
    // Heights count from the lower edge. On a screen of 720 by 1280 the corners reach from y 1080
    // to 1280, the left from x 0 to 100 and the right from x 620 to 720.
    const bHigh = y >= screen.height - CORNER.height && y <= screen.height;
    if (bHigh && x >= 0 && x <= CORNER.width) this.onTouchSpecialArea('l');
    else if (bHigh && x >= screen.width - CORNER.width && x <= screen.width) this.onTouchSpecialArea('r');
    else this.onTouchSpecialArea(null);
  }

  private onTouchEnd(): void {
    const data = { lastTouchScreenEnd: ZBTools.time() };
    ZBEventDispatcher.getInstance().dispatch(ZBConsts.CMD_SDK_TOUCH_SCREEN_END, data);
  }

  onTouchSpecialArea(side: 'l' | 'r' | null): void {
    const now = ZBTools.time();
    // After a long pause the old taps are forgotten, but the present tap still counts as the first
    // of a new code.
    if (this.inputCode && now - this.lastInputTime >= CODE_PAUSE) this.forgetCode('touch gap is too long time');
    // A tap elsewhere breaks off a code, so ordinary play rarely completes one.
    if (!side) {
      if (this.inputCode) this.forgetCode('touch invalid area');
      return;
    }
    // The whole input is compared, not its end: one r too many at the start gives rrrrlrrrl, which
    // matches nothing until a pause or a tap elsewhere clears it.
    this.inputCode += side;
    this.lastInputTime = now;
    if (this.inputCode === this.panelTapCode) {
      // Cleared before the panel is built, so the next tap starts a fresh code.
      this.inputCode = '';
      this.showPanel([...this.moreGameAbTestConfig(), ...this.collectionConfig()]);
    } else if (this.inputCode === this.markTapCode) {
      this.inputCode = '';
      this.showCompanyMark(ZBBase64.decode(String(ZBConfig.get('s_sdk_common_copyright_str') ?? '')));
    }
  }

  private forgetCode(reason: string): void {
    this.inputCode = '';
    if (ZBConsts.B_INNER_DEBUG) ZBLog.console.log(`ZBModuleCheckerManager inputCode: ${reason}, cancel.`);
  }

  // ---- lines over the game, for testers

  addDebugInfo(key: string, text: string): void {
    this.debugInfos.set(key, text);
    this.refreshDebugInfo();
  }

  removeDebugInfo(key: string): void {
    this.debugInfos.delete(key);
    this.refreshDebugInfo();
  }

  refreshDebugInfo(): void {
    // With the last line gone the node goes too, and the next entry draws a new one.
    if (this.debugInfos.size === 0) {
      this.debugInfoRenderNode?.destroy();
      this.debugInfoRenderNode = null;
      return;
    }
    // Without a screen there is no node yet, but the lines stay in the map and show at a later
    // refresh.
    if (!this.debugInfoRenderNode?.isValid) this.debugInfoRenderNode = this.drawDebugInfo();
    const label = this.debugInfoRenderNode?.getComponent(Label);
    if (label) label.text = [...this.debugInfos.values()].join('\n');
  }

  private drawDebugInfo(): SceneNode | null {
    const screen = this.getScreen();
    if (!screen) return null;
    const node = new SceneNode('debug info');
    // Anchored at its upper edge, so the node's position marks the top of the text.
    node.setAnchor(0.5, 1);
    node.setSize(screen.width - 10, 0);
    node.color = 0xff0000;
    node.addComponent(Label, { overflow: 'wrap', fontSize: 24 });
    // On a canvas the node lies directly on the screen, at the highest level; on a stage it goes
    // under the panels' root.
    (zbHost.getCanvas ? screen : findPanelRoot(screen))?.addChild(node, MAX_Z);
    // Fades from 255 to 63 and back, one second each way, on hosts with a canvas.
    if (zbHost.getCanvas) node.run(repeatForever(sequence(fadeTo(1, 63), fadeTo(1, 255))));
    return node;
  }

  // ---- prompts, pickers and tips

  showMsgTip(text: string): void {
    this.draw((panel) => panel.showMsgTip(text));
  }

  alertPrompt(title: string, content: string, buttonText: string, callback?: ZBPromptCallback): void {
    // One button becomes two lists of length one; texts and callbacks belong together by their
    // position.
    this._alertPrompt(title, content, [buttonText], [callback]);
  }

  alertPrompt2(
    title: string,
    content: string,
    firstText: string,
    secondText: string,
    firstCallback?: ZBPromptCallback,
    secondCallback?: ZBPromptCallback,
  ): void {
    this._alertPrompt(title, content, [firstText, secondText], [firstCallback, secondCallback]);
  }

  _alertPrompt(title: string, content: string, buttonTexts: string[], callbacks: ZBPromptCallback[]): void {
    this.draw((panel) => panel.showPromptDialog(title, content, buttonTexts, callbacks));
  }

  showPickerDialog<T>(
    title: string,
    entries: ZBPickerEntry<T>[],
    onPick: ((value: T) => void) | null,
    keepOpen = false,
  ): void {
    this.draw((panel) => panel.showPickerDialog(title, entries, onPick, keepOpen));
  }

  /** Shows a text in pieces; each can be read as a whole. */
  showBigTextWithPickerDialog(title: string, text: string, size: number): void {
    // Spreading splits by code points, so a character made of two code units isn't torn apart
    // between pieces.
    const letters = [...text];
    // Keeps the step of the loop at 1 or more: 2.9 gives 2, while 0, NaN and negative sizes give
    // 1. A step of 0 would never end.
    const length = Math.max(1, Math.floor(size) || 1);
    const entries: ZBPickerEntry<string>[] = [];
    // Seven letters with size 3 give pieces of 3, 3 and 1; an empty text gives no entries.
    for (let i = 0; i < letters.length; i += length) {
      const piece = letters.slice(i, i + length).join('');
      entries.push({ text: piece, value: piece });
    }
    // The list stays open, so a tester can go from one piece to the next.
    this.showPickerDialog(title, entries, (piece) => this.alertPrompt('完整内容', piece, '好的'), true);
  }

  alertPrivacy(title: string, policies: ZBPolicy[], buttonTexts: string[], callbacks: ZBPromptCallback[]): void {
    this.draw((panel) => panel.showPrivacyDialog(title, policies, buttonTexts, callbacks));
  }

  showPrivacyContent(title: string, url: string): void {
    this.draw((panel) => panel.showPrivacyContent(title, url));
  }

  showTranslucentView(): void {
    this.draw((panel) => panel.showTranslucentView());
  }

  closeTranslucentView(): void {
    // If no builder was ever asked for, nothing can be showing, and loading one just to close
    // would be wasted.
    this.drawIfOpen((panel) => panel.closeTranslucentView());
  }

  showCompanyMark(picture: string): void {
    this.draw((panel) => panel.showCompanyMark(picture));
  }

  // ---- what stands in for a channel's controls and adverts; see the builder for the arguments

  showReferenceRect(...rect: Rect): void {
    this.draw((panel) => panel.showReferenceRect(...rect));
  }

  showReferenceRectFromViewPoint(...rect: Rect): void {
    this.draw((panel) => panel.showReferenceRectFromViewPoint(...rect));
  }

  showReferenceRectFromScale(...rect: Rect): void {
    this.draw((panel) => panel.showReferenceRectFromScale(...rect));
  }

  hideReferenceRect(name: string): void {
    this.drawIfOpen((panel) => panel.hideReferenceRect(name));
  }

  hideAllReferenceRects(): void {
    this.drawIfOpen((panel) => panel.hideAllReferenceRects());
  }

  showNationBanner(request: ZBNationRequest | null, style?: Partial<ZBNationStyle> | null): void {
    // The style is read when the builder draws, not when the channel asks; changes made to the
    // object while the builder loads still count.
    this.draw((panel) => panel.showNationBanner(request, normaliseStyle(style, BANNER_STYLE)));
  }

  closeNationBanner(): void {
    this.drawIfOpen((panel) => panel.closeNationBanner(false));
  }

  showNationInter(request: ZBNationRequest | null): void {
    // This kind takes no style, unlike the banner and the embedded advert.
    this.draw((panel) => panel.showNationInter(request));
  }

  closeNationInter(): void {
    this.drawIfOpen((panel) => panel.closeNationInter(false));
  }

  showNationEmbedded(request: ZBNationRequest | null, style?: Partial<ZBNationStyle> | null): void {
    this.draw((panel) => panel.showNationEmbedded(request, normaliseStyle(style, EMBEDDED_STYLE)));
  }

  closeNationEmbedded(): void {
    this.drawIfOpen((panel) => panel.closeNationEmbedded(false));
  }
}

/** Channels send what they like: only fractions of the screen go on. */
function normaliseStyle(style: Partial<ZBNationStyle> | null | undefined, defaults: ZBNationStyle): ZBNationStyle {
  // A copy, because the defaults are shared constants that later calls need unchanged.
  const normal = { ...defaults };
  for (const key of Object.keys(defaults) as (keyof ZBNationStyle)[]) {
    // Texts are accepted as well: '0.3' gives 0.3. A missing or unreadable part gives NaN and
    // keeps its default.
    const value = Number.parseFloat(String(style?.[key]));
    // Values outside the range move to its nearest end: 300 becomes 1 and -1 becomes 0.
    if (!Number.isNaN(value)) normal[key] = ZBTools.clampf(value, 0, 1);
  }
  ZBLog.console.log('ZBModuleCheckerManager style:', style, normal);
  return normal;
}
