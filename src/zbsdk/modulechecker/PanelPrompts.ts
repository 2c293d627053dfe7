/*
 * Puts up the SDK's small panels: prompts with buttons, a list to pick from, a passing tip and a
 * cover that blocks touches. They are drawn with the inherited helpers, and the look supplies what
 * varies. A panel ends when its root is destroyed; keepAlive tells an answer from any other
 * destruction and, if the look wants it, calls for the panel again after the latter. The
 * translucent cover alone is held in a field, so prompts and pickers may lie on top of each other.
 */
import { call, Mask, type SceneNode, sequence } from '../../engine';
import { ZBLog } from '../utils/ZBLog';
import { ZBTimer } from '../utils/ZBTimer';
import { ZBTools } from '../utils/ZBTools';
import type { ZBPickerEntry, ZBPromptCallback } from './IMCPanel';
import { PanelDrawing } from './PanelDrawing';

const BOX = { width: 460, height: 320 };
const BUTTON = { width: 160, height: 56, gap: 30, y: -110 };
/**
 * The pitch leaves a gap of 4 between two lines.
 */
const LINE = { height: 40, pitch: 44 };
/** until a prompt that something else took away comes back */
const RETURN_TIME = 0.1;

/** The small panels with which the SDK asks and tells. */
export class PanelPrompts extends PanelDrawing {
  translucentView: SceneNode | null = null;

  /**
   * The callback at index i answers for button i: a truthy result keeps the prompt, anything else
   * or no callback ends it. Without a canvas the whole call is tried again later.
   */
  showPromptDialog(title: string, content: string, buttonTexts: string[], callbacks: ZBPromptCallback[]): void {
    const again = () => this.showPromptDialog(title, content, buttonTexts, callbacks);
    const { prompt, levels, shade } = this.look;
    const root = this.layer('prompt', levels.panel);
    if (!root) {
      ZBLog.console.warn('MCPanelCreator.showPromptDialog nodeCanvas not found!');
      ZBTimer.callLater(RETURN_TIME, again);
      return;
    }
    this.swallow(root);
    this.fill(root, 0, shade);
    const answered = this.keepAlive(root, 'showPromptDialog nodeShadow', RETURN_TIME, again);
    const box = this.box(root, BOX);
    this.swallow(box);
    this.background(box, '_zbsdk_ui/bg_01');
    this.text(box, title || '标题', prompt.title);
    this.text(box, content || prompt.noContent, prompt.content);
    const { width, gap } = BUTTON;
    // Centres the row: two buttons take 160 * 2 + 30 = 350, so it starts at -175 and their middles
    // lie at -95 and 95.
    const left = -(width * buttonTexts.length + gap * (buttonTexts.length - 1)) / 2;
    buttonTexts.forEach((text, i) => {
      const button = this.box(box, { ...BUTTON, x: left + width * (i + 0.5) + gap * i });
      this.background(button, '_zbsdk_ui/btn_01');
      const overflow = prompt.shrinkCaptions ? 'shrink' : 'none';
      this.text(button, text || `按钮${i + 1}`, { width: width - 10, height: 46, size: 30, overflow });
      this.registerTouchHandler(button, ({ name, isClick }) => {
        // Set before the callback runs, so that a button whose prompt stays open is back at its
        // usual size.
        button.scale = name === 'began' || name === 'moved' ? 1.1 : 1;
        if (isClick && !callbacks[i]?.()) answered();
      });
    });
  }

  /**
   * Brings a panel back that goes without an answer. Gives the function that ends it for good.
   */
  protected keepAlive(root: SceneNode, name: string, seconds: number, again: () => void): () => void {
    let bAnswered = false;
    if (this.look.returns) {
      root.onPreDestroy(() => {
        if (bAnswered) return;
        ZBLog.console.warn(`MCPanelCreator.${name}被意外销毁，${seconds.toFixed(1)}秒后尝试重新创建提示`);
        ZBTimer.callLater(seconds, again);
      });
    }
    return () => {
      // Has to come before destroy, which sets off the listener above; otherwise an answered
      // prompt would return.
      bAnswered = true;
      root.destroy();
    };
  }

  /**
   * A tap beside the box closes the picker without calling onPick. With keepOpen that is the way
   * out, since picking a line then leaves it open.
   */
  showPickerDialog<T>(
    title: string,
    entries: ZBPickerEntry<T>[],
    onPick: ((value: T) => void) | null,
    keepOpen = false,
  ): void {
    const { picker, levels, shade } = this.look;
    const root = this.layer('picker', levels.panel);
    if (!root) return;
    this.onClick(root, () => root.destroy());
    this.fill(root, 0, shade);
    const width = root.width - 100;
    // Grows by 44 for each line, the pitch of the list, between 430 and 826: 13 lines give 430 +
    // 4.5 * 44 = 628.
    const height = ZBTools.scaleInRange(entries.length, 8.5, 17.5, 430, 826);
    const box = this.box(root, { width, height });
    this.swallow(box);
    this.fill(box, 0xa7a7a7);
    const { top, ...text } = picker.title;
    const titleBox = { anchorX: 0, x: 5 - width / 2, y: height / 2 - top - text.height! / 2, width: width - 10 };
    this.text(box, title || picker.noTitle, { ...text, ...titleBox });

    const area = { width: width - 10, height: height - picker.listRoom };
    const view = this.box(box, { ...area, y: height / 2 - picker.listTop - area.height / 2 });
    this.fill(view, 0x616161);
    view.addComponent(Mask);
    // At least as high as the view. With the main look 3 lines need 132 but get 380, while 30
    // lines take 1320 and scroll in 776.
    const contentHeight = Math.max(area.height, LINE.pitch * entries.length);
    const corner = { x: -area.width / 2, y: area.height / 2, anchorX: 0, anchorY: 1 };
    const list = this.box(view, { ...corner, width: area.width, height: contentHeight });
    entries.forEach((entry, i) => {
      // The list's origin is its upper left corner, so lines go down from there: the third has its
      // middle at -88 - 20 = -108.
      const place = { x: area.width / 2, y: -LINE.pitch * i - LINE.height / 2 };
      const line = this.box(list, { ...place, width: area.width, height: LINE.height });
      this.fill(line, 0, 63);
      this.text(line, entry.text, { x: 5 - area.width / 2, anchorX: 0, lineHeight: 20, align: 'left' });
      this.onClick(line, () => {
        onPick?.(entry.value);
        if (!keepOpen) root.destroy();
      });
    });
    this.scroll(view, list);
  }

  showMsgTip(text: string): void {
    const parent = this.getParent();
    if (!parent) return;
    const { width, height } = this.getCanvasSize();
    const { margin, align, motion } = this.look.tip;
    const box = { width: width - margin, height: 20, y: height * 0.25 };
    const tip = this.text(parent, text, { ...box, overflow: 'wrap', align });
    tip.z = this.look.levels.panel;
    tip.run(
      sequence(
        motion(),
        call(() => tip.destroy()),
      ),
    );
  }

  /** Blocks everything until it is closed; one at a time. */
  showTranslucentView(): void {
    // A cover that went with its scene is still in the field but no longer valid, and must not
    // prevent a new one.
    if (this.translucentView?.isValid) return;
    this.translucentView = this.cover('cover', this.look.levels.cover);
    if (!this.translucentView) return;
    this.swallow(this.translucentView);
    this.fill(this.translucentView, 0, 127);
  }

  closeTranslucentView(): void {
    this.translucentView?.destroy();
    this.translucentView = null;
  }
}
