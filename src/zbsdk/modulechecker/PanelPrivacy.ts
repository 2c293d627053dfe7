/*
 * Draws a consent notice and a viewer for policy texts as node trees built in code. The notice
 * lists one link for each policy above a row of answer buttons. A tap on a link goes to
 * showWebView, which puts up a cover of its own, fetches the text and adds it as one paragraph
 * once the reply is there. Each of the two keeps its root in a field, but uses it differently: a
 * notice that is up turns a further request away, while a new viewer replaces the one before.
 */
import { assets, Layout, Mask, type SceneNode } from '../../engine';
import { ZBConfig } from '../core/ZBConfig';
import { ZBLog } from '../utils/ZBLog';
import { ZBTimer } from '../utils/ZBTimer';
import { ZBTools } from '../utils/ZBTools';
import type { ZBPolicy, ZBPromptCallback } from './IMCPanel';
import { PanelPrompts } from './PanelPrompts';

/**
 * In milliseconds, and for the web request alone; loading from the build has no limit here.
 */
const POLICY_TIMEOUT = 5000;
const INDENT = ' '.repeat(8);
const OPENING = '感谢您对本公司游戏的支持，在体验我们的游戏前，请仔细阅读开发商的';
/** as wide as its frame, which would cut off whatever hangs over */
const TEXT = { size: 18, lineHeight: 26, hanging: false };

/**
 * A function, so that the mail address is read from the configuration when a notice is drawn and
 * not when the module loads.
 */
const closing = () =>
  [
    '中的所有条款，包括',
    `${INDENT}1.为了您有良好的游戏体验，我们会基于具体的场景收集您的个人信息`,
    `${INDENT}2.我们会基于先进的技术和管理措施保证您的个人信息安全`,
    `${INDENT}3.基于您的授权，我们会收集以下权限`,
    '设备信息：包括设备标识符、MAC、机型、品牌、App包名、App版本号、IP地址、设备分辨率及像素密度。',
    '网络信息：网络连接状态、接入网络的方式和类型、IP地址。',
    '使用信息：包括广告内容的展现、点击、下载。',
    `${INDENT}如果您对本隐私政策有任何疑问,请通过${ZBConfig.get('s_sdk_customer_service_email') ?? ''}与我们联系。`,
    INDENT,
  ].join('\n');

/** The notice that asks for consent, and the viewer in which a policy is read. */
export class PanelPrivacy extends PanelPrompts {
  showPrivacyNode: SceneNode | null = null;
  showWebViewNode: SceneNode | null = null;

  /**
   * The callback at index i belongs to the button at index i. A truthy result keeps the dialog
   * open; a falsy one, or no callback at that index, closes it for good. Without a canvas the same
   * call is repeated every 0.1 seconds until there is one.
   */
  showPrivacyDialog(title: string, policies: ZBPolicy[], buttonTexts: string[], callbacks: ZBPromptCallback[]): void {
    if (this.showPrivacyNode) return;
    const again = () => this.showPrivacyDialog(title, policies, buttonTexts, callbacks);
    const { privacy, levels } = this.look;
    const root = this.cover('privacy', levels.panel);
    if (!root) {
      ZBLog.console.warn('MCPanelCreator.showPrivacyDialog nodeCanvas not found!');
      ZBTimer.callLater(0.1, again);
      return;
    }
    this.showPrivacyNode = root;
    // Runs however the root goes, by an answer or with its scene. If the field kept the old node,
    // the check at the top would turn away the new call that keepAlive plans.
    root.onPreDestroy(() => {
      this.showPrivacyNode = null;
    });
    const answered = this.keepAlive(root, 'showPrivacyDialog nodeShadow', 1 / 60, again);
    const shade = this.fill(root, 0, 127);
    if (privacy.blocks) this.swallow(shade);
    const { size } = privacy;
    const box = this.box(root, { width: size, height: size });
    this.background(box, '_zbsdk_ui/bg_01');
    const overflow = privacy.ownTitle ? 'shrink' : 'none';
    const titleBox = { y: size / 2 - 40, width: size - 10, height: 40, size: 32, color: privacy.titleColor };
    this.text(box, privacy.ownTitle ? '隐私政策' : title || '标题', { ...titleBox, overflow });
    this.drawNotice(box, policies);
    buttonTexts.forEach((text, i) => {
      const button = this.drawAnswer(box, text, i, buttonTexts.length);
      this.onClick(button, () => {
        if (!callbacks[i]?.()) answered();
      });
    });
  }

  private drawNotice(box: SceneNode, policies: ZBPolicy[]): void {
    const { area, noticeColor, linkColor } = this.look.privacy;
    // Keyed by name, so two policies of the same name both open the later one's address.
    const urls = new Map(policies.map(({ name = '', url = '' }) => [name, url]));
    const content = this.textArea(box, area);
    this.paragraph(content, OPENING, noticeColor);
    for (const { name = '' } of policies) {
      const link = this.paragraph(content, `《${name}》`, linkColor);
      this.onClick(link, () => this.showWebView(name, urls.get(name) ?? ''));
    }
    this.paragraph(content, closing(), noticeColor);
  }

  /** The last of two is the one that we hope for. */
  private drawAnswer(box: SceneNode, text: string, i: number, count: number): SceneNode {
    const { size, outlined } = this.look.privacy;
    const step = (size - 20) / count;
    // Each button stands in the middle of its share of the width. With size 450 and two answers
    // the step is 215, which gives x = -107.5 and 107.5 and a width of 120; with three the step is
    // about 143 and the width about 115.
    const place = {
      x: (i - count / 2) * step + step / 2,
      y: 40 - size / 2,
      width: Math.min(0.8 * step, 120),
      height: 40,
    };
    const bStrong = count === 1 || i % 2 === 1;
    const button = this.box(box, place);
    this.fill(button, bStrong ? 0x6495ed : 0xe6e6e6);
    const look = bStrong ? { color: 0xffffff } : { color: 0x9cb0de, outline: outlined ? 0xe6e6e6 : -1 };
    this.text(button, text, { width: place.width, height: 40, size: 22, overflow: 'shrink', ...look });
    return button;
  }

  showPrivacyContent(title: string, url: string): void {
    this.showWebView(title, url);
  }

  showWebView(title: string, url: string): void {
    this.closeWebView();
    const { viewer, levels } = this.look;
    const root = this.cover('policy', levels.panel);
    if (!root) return;
    ZBLog.console.log('showWebView title:', title, ' url:', url);
    this.showWebViewNode = root;
    this.onClick(this.fill(root, 0, 127), () => this.closeWebView());
    const { width: screenWidth, height: screenHeight } = this.getCanvasSize();
    // A square screen counts as upright. On 576 by 1024 the box becomes 460.8 wide, held by the
    // 0.8, and 800 high, held by the limit.
    const [mostWidth, mostHeight] = screenWidth <= screenHeight ? [500, 800] : [800, 500];
    const width = Math.min(0.8 * screenWidth, mostWidth);
    const height = Math.min(0.8 * screenHeight, mostHeight);
    const box = this.box(root, { width, height });
    this.background(box, '_zbsdk_ui/bg_01');
    const titleBox = { y: height / 2 - 40, width: width - 10, height: 40, size: 32, color: 0x262626 };
    this.text(box, title || viewer.noTitle, { ...titleBox, overflow: viewer.shrinkTitle ? 'shrink' : 'none' });
    // Shifts the text area so that it keeps both margins: with top 60, bottom 20 and a height of
    // 800 it is 720 high around y = -20, from 340 down to -380.
    const y = (viewer.bottom - viewer.top) / 2;
    const content = this.textArea(box, { width: width - 50, height: height - viewer.top - viewer.bottom, y });
    this.fetchPolicy(url, (reply) => {
      // its reader may have closed it meanwhile
      if (root.isValid) this.paragraph(content, this.policyText(reply), viewer.color);
    });
  }

  closeWebView(): void {
    this.showWebViewNode?.destroy();
    this.showWebViewNode = null;
  }

  /** Policies lie on the web or in the game's own build. */
  private fetchPolicy(url: string, show: (reply: unknown) => void): void {
    // The same string is asset name and web address; the build is asked first. If loading from it
    // fails, nothing is shown and the column stays empty.
    if (assets.has(url, 'json')) {
      assets.load(url, 'json', (error, policy) => {
        if (!error) show(policy);
      });
    } else ZBTools.httpGet({ url, timeoutMillisecond: POLICY_TIMEOUT, success: show });
  }

  private policyText(reply: unknown): string {
    let policy = reply;
    try {
      if (typeof reply === 'string') policy = JSON.parse(reply);
    } catch {
      return this.look.viewer.jsonOnly ? '' : String(reply);
    }
    const bRecord = !!policy && typeof policy === 'object' && !Array.isArray(policy);
    // A record gives its policyText, or nothing if it has none. Other valid JSON is shown as it
    // arrived: the reply "[1]" stays "[1]", where the parsed array would turn into "1".
    const text = bRecord ? ((policy as { policyText?: unknown }).policyText ?? '') : reply;
    ZBLog.console.log('content:', text);
    return String(text);
  }

  /** a scrolled column of texts */
  private textArea(box: SceneNode, place: { width: number; height: number; y: number }): SceneNode {
    const view = this.box(box, place);
    view.addComponent(Mask);
    // Hangs by its upper edge from the upper edge of the view, so that paragraphs added later
    // extend it downwards.
    const content = this.box(view, { y: place.height / 2, width: place.width, anchorY: 1 });
    content.addComponent(Layout, { direction: 'vertical' });
    this.scroll(view, content);
    return content;
  }

  private paragraph(content: SceneNode, text: string, color: number): SceneNode {
    const options = { ...TEXT, width: content.width, anchorY: 1, color, align: 'left', overflow: 'wrap' } as const;
    return this.text(content, text, options);
  }
}
