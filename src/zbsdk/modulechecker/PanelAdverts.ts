/*
 * Draws named placeholder rectangles, the three kinds of advert that the game shows itself, and a
 * picture written in characters. Rectangles live in a map by name, and a node destroyed while the
 * map still holds it can be drawn again. An advert enters through `openNation`, which checks that
 * its kind is free and stores root and request; it is then drawn and reports `onShow` last. It
 * leaves through `closeNation`, which empties both fields and reports `onClose`. Callers'
 * fractions and pixels become places counted from the middle of the parent.
 */
import { Graphics, type SceneNode, Sprite } from '../../engine';
import { ZBLog } from '../utils/ZBLog';
import { ZBTimer } from '../utils/ZBTimer';
import { zbHost } from '../ZBHost';
import type { ZBNationRequest, ZBNationStyle } from './IMCPanel';
import type { PanelBox, PanelText } from './PanelDrawing';
import { PanelPrivacy } from './PanelPrivacy';

const GREEN = 0x64dc32;
const ICON_RED = 0xdc0032;
const ACTION = '点击查看';
/**
 * In seconds; the warning in `showReferenceRect` states the same time in words.
 */
const RETURN_TIME = 0.1;
/** width and height of a character of the company mark */
const CELL = { width: 2, height: 3 };
const MARK_COLORS: Record<string, number> = { ' ': 0xffffff, '@': 0x000000, '0': 0x404040 };

type NationKind = 'banner' | 'inter' | 'embedded';

/** What stands in for a channel's own controls, and adverts that the game draws itself. */
export class PanelAdverts extends PanelPrivacy {
  /**
   * The map entry, not the node, says that a rectangle is wanted.
   */
  readonly nodeReferenceRects = new Map<string, SceneNode>();
  /**
   * `openNation` and `closeNation` put these field names together from a `NationKind`, so a new
   * kind needs a pair named the same way.
   */
  bannerRootNode: SceneNode | null = null;
  bannerShowingObj: ZBNationRequest | null = null;
  interRootNode: SceneNode | null = null;
  interShowingObj: ZBNationRequest | null = null;
  embeddedRootNode: SceneNode | null = null;
  embeddedShowingObj: ZBNationRequest | null = null;

  // ---- named rectangles

  showReferenceRect(
    name: string,
    x: number,
    y: number,
    width: number,
    height: number,
    anchorX = 0.5,
    anchorY = 0.5,
  ): void {
    const again = () => this.showReferenceRect(name, x, y, width, height, anchorX, anchorY);
    // Stands before the hiding, so a call with NaN or an infinite number leaves the earlier
    // rectangle of that name in place.
    if (![x, y, width, height].every(Number.isFinite)) return;
    this.hideReferenceRect(name);
    const parent = this.getParent();
    if (!parent) {
      this.rectWithoutScreen(again);
      return;
    }
    const { levels, rect } = this.look;
    const at = this.pointOnScreen(x, y);
    const node = this.box(parent, { ...at, width, height, anchorX, anchorY });
    node.z = levels.panel;
    this.addFillerSprite(node, 0, rect.opacity);
    // Moves the name to the rectangle's middle whatever the anchor: with anchorX 0 and width 200
    // it sits at x 100.
    const middle = { x: (0.5 - anchorX) * width, y: (0.5 - anchorY) * height };
    this.text(node, name, { ...middle, size: rect.fontSize });
    this.nodeReferenceRects.set(name, node);
    if (!this.look.returns) return;
    node.onPreDestroy(() => {
      // Hidden or replaced on purpose: the map has let go of this node before it was destroyed.
      if (this.nodeReferenceRects.get(name) !== node) return;
      ZBLog.console.warn('MCPanelCreator.showReferenceRect nodeRect被意外销毁，0.1秒后尝试重新创建提示');
      ZBTimer.callLater(RETURN_TIME, () => {
        // shown or hidden anew since then
        if (this.nodeReferenceRects.get(name) === node) again();
      });
    });
  }

  /**
   * Gives up here; `MCPanelAlt` calls `_again` after a short wait until there is a root to draw
   * on.
   */
  protected rectWithoutScreen(_again: () => void): void {}

  /** fractions of the screen, from the lower left, as a place under the panels' parent */
  protected pointOnScreen(x: number, y: number): { x: number; y: number } {
    const { width, height } = this.getCanvasOriginSize();
    return { x: (x - 0.5) * width, y: (y - 0.5) * height };
  }

  /** the canvas, grown to the shape of the screen around it */
  getCanvasOriginSize(): { width: number; height: number } {
    const canvas = this.getCanvasSize();
    const screen = this.screenSize();
    // Above 1 the screen is wider in shape than the canvas. A canvas of 800 by 400 on a screen of
    // 1200 by 400 gives 1.5 and grows to 1200 by 400; on 400 by 400 it gives 0.5 and grows to 800
    // by 800.
    const share = screen.width / screen.height / (canvas.width / canvas.height);
    if (share < 1) return { width: canvas.width, height: Math.floor(canvas.height / share) };
    return { width: Math.floor(canvas.width * share), height: canvas.height };
  }

  /** pixels of the screen that the game fills */
  protected screenSize(): { width: number; height: number } {
    const size = zbHost.getScreenSize();
    // Falling back to the canvas keeps a screen size of zero out of the divisions that use this.
    return size.width > 0 && size.height > 0 ? size : this.getCanvasSize();
  }

  showReferenceRectFromViewPoint(
    name: string,
    px: number,
    py: number,
    width: number,
    height: number,
    anchorX?: number,
    anchorY?: number,
  ): void {
    const screen = this.screenSize();
    // Pixels count from the top, fractions from the bottom: 250 of 1000 becomes 0.75. Width and
    // height are passed on unscaled.
    this.showReferenceRect(name, px / screen.width, 1 - py / screen.height, width, height, anchorX, anchorY);
  }

  showReferenceRectFromScale(
    name: string,
    x: number,
    y: number,
    widthFraction: number,
    heightFraction: number,
    anchorX?: number,
    anchorY?: number,
  ): void {
    const { width, height } = this.scaleBase();
    this.showReferenceRect(name, x, y, width * widthFraction, height * heightFraction, anchorX, anchorY);
  }

  /**
   * Sizes are fractions of the plain canvas here, while `pointOnScreen` places by the grown one.
   */
  protected scaleBase(): { width: number; height: number } {
    return this.getCanvasSize();
  }

  hideReferenceRect(name: string): void {
    const node = this.nodeReferenceRects.get(name);
    // forgotten first: a rectangle that is still known comes back
    this.nodeReferenceRects.delete(name);
    node?.destroy();
  }

  hideAllReferenceRects(): void {
    for (const name of [...this.nodeReferenceRects.keys()]) this.hideReferenceRect(name);
  }

  // ---- adverts of the game's own drawing

  showNationBanner(request: ZBNationRequest | null, style: ZBNationStyle): void {
    const root = this.openNation('banner', request);
    if (!root) return;
    const { title = '', desc = '', icon, url, targetTitle } = request?.nationData ?? {};
    const { width: canvasWidth, height: canvasHeight } = this.getCanvasSize();
    const share = style.width;
    // The shorter side of the canvas counts and `style.height` is ignored: 0.875 on 1280 by 720
    // gives a banner of 630 by 180.
    const width = Math.min(canvasWidth, canvasHeight) * share;
    const height = width / 3.5;
    root.setSize(width, height);
    // x and y divide the room left over, so 0 and 1 touch the edges: at x 0 the middle is at -325
    // and the left edge at -640.
    root.setPosition((canvasWidth - width) * (style.x - 0.5), (canvasHeight - height) * (style.y - 0.5));
    this.fill(root, 0xffffff);
    const pictureWidth = (height * 16) / 9;
    const gutter = (width - pictureWidth) / 2;
    // Distance from the banner's middle to the middle of either gutter: at 630 by 180 the picture
    // is 320 wide, each gutter 155, and this is 237.5.
    const side = (gutter + pictureWidth) / 2;
    if (url) this.picture(root, url, { width: pictureWidth, height });

    const size = 0.6 * Math.min(height, gutter);
    // Lifts the icon by half the height of the action button, which is 5/16 of the icon's size.
    const iconY = (5 * size) / 32;
    this.drawIcon(root, icon, { x: -side, y: iconY, width: size, height: size });
    // Halfway between the icon's lower edge and the banner's, so the button has equal room above
    // and below.
    const actionY = -height / 2 + ((height - size) / 2 + iconY) / 2;
    const action = { x: -side, y: actionY, width: size, height: (size * 5) / 16 };
    this.drawAction(root, targetTitle, action, this.look.advert.shrink ? 18 : 18 * share);

    const texts = { x: side, width: 0.8 * gutter, color: 0x000000, align: 'left' } as const;
    // A shrinking look starts from a fixed size and fits the text to its box; the other scales the
    // font with the banner and cuts off the rest.
    const font = (fontSize: number, lineHeight: number): PanelText =>
      this.look.advert.shrink
        ? { size: fontSize, lineHeight, overflow: 'shrink' }
        : { size: fontSize * share, overflow: 'clip' };
    const titleHeight = 36 * share;
    const descHeight = 80 * share;
    this.text(root, title, { ...texts, ...font(24, 24), y: (size - titleHeight) / 2, height: titleHeight });
    // The description starts where the title ends: with an icon of 93 and a share of 0.875 both
    // edges are at 15.
    const descY = (size - descHeight) / 2 - titleHeight;
    this.text(root, desc, { ...texts, ...font(18, 20), y: descY, height: descHeight, valign: 'top' });
    this.drawCorners(root, 34 * share, 34 * share, () => this.closeNationBanner(true), 44 * share, 24 * share);
    this.onClick(root, () => request?.onClick?.());
    request?.onShow?.();
  }

  showNationInter(request: ZBNationRequest | null): void {
    const root = this.openNation('inter', request);
    if (!root) return;
    const { title, desc, icon, url, targetTitle } = request?.nationData ?? {};
    const canvas = this.getCanvasSize();
    const { advert } = this.look;
    root.setSize(canvas.width, canvas.height);
    this.swallow(root);
    this.fill(root, 0, 127);
    const size = 0.86 * Math.min(canvas.width, canvas.height);
    const box = this.box(root, { width: size, height: size });
    this.swallow(box);

    const pictureHeight = (size * 9) / 16;
    const area = this.box(box, { y: (size - pictureHeight) / 2, width: size, height: pictureHeight });
    // Without a picture the area is filled in either look, or the icon and corners would stand on
    // the bare shade.
    if (advert.whiteUnderPicture || !url) this.fill(area, 0xffffff);
    if (url) this.picture(area, url, { width: size, height: pictureHeight });
    this.onClick(area, () => request?.onClick?.());
    // Half the icon plus a margin of 2 percent, which puts it in the picture's upper left corner.
    const inset = size / 14 + 0.02 * size;
    const corner = { x: inset - size / 2, y: pictureHeight / 2 - inset };
    this.drawIcon(area, icon, { ...corner, width: size / 7, height: size / 7 });
    this.drawCorners(area, 34, 34, () => this.closeNationInter(true), 44, 24);

    const textTop = size / 2 - pictureHeight - 10;
    const look: PanelText = advert.textTop ? { valign: 'top', outline: 0x000000 } : {};
    const textBox = { y: textTop - 18, width: size, height: 36, size: 24, lineHeight: 24 };
    // Empty texts fall through as well as missing ones, so the line shows the look's own text at
    // the end.
    this.text(box, desc || title || advert.noText, { ...textBox, ...look, overflow: 'shrink' });
    const actionWidth = size / 2.5;
    const actionHeight = (actionWidth * 5) / 16;
    // Leaves 10 between text and button: with a size of 860 the text ends at -99.75 and the button
    // begins at -109.75.
    const action = { y: textTop - 46 - actionHeight / 2, width: actionWidth, height: actionHeight };
    this.onClick(this.drawAction(box, targetTitle, action, 24), () => request?.onClick?.());
    request?.onShow?.();
  }

  showNationEmbedded(request: ZBNationRequest | null, style: ZBNationStyle): void {
    const root = this.openNation('embedded', request);
    if (!root) return;
    const { icon, url } = request?.nationData ?? {};
    const canvas = this.getCanvasSize();
    const width = canvas.width * style.width;
    const height = canvas.height * style.height;
    root.setSize(width, height);
    root.setPosition((canvas.width - width) * (style.x - 0.5), (canvas.height - height) * (style.y - 0.5));
    this.fill(root, 0xffffff);
    // The icon stands in for a missing main picture; title, description and action text aren't
    // used in this kind.
    const picture = url || icon;
    if (picture) this.picture(root, picture, { width, height });
    this.drawCorners(root, 24, 24, () => this.closeNationEmbedded(true), 44, 24);
    this.onClick(root, () => request?.onClick?.());
    request?.onShow?.();
  }

  closeNationBanner(byUser = false): void {
    this.closeNation('banner', byUser);
  }

  closeNationInter(byUser = false): void {
    this.closeNation('inter', byUser);
  }

  closeNationEmbedded(byUser = false): void {
    this.closeNation('embedded', byUser);
  }

  /** One of each kind at a time; a second one is refused. */
  private openNation(kind: NationKind, request: ZBNationRequest | null): SceneNode | null {
    const method = `MCPanelCreator.showNation${kind[0].toUpperCase()}${kind.slice(1)}`;
    const refuse = (message: string) => {
      ZBLog.console.warn(method, message);
      request?.onError?.(message);
      return null;
    };
    const parent = this.getParent();
    if (!parent) return refuse('nodeCanvas not found!');
    // A root that is set but no longer valid doesn't block: its request hears `onClose(false)`
    // before the new root is made.
    const shown = this[`${kind}RootNode`];
    if (shown?.isValid)
      return refuse(`已经有 ${kind === 'embedded' ? this.look.advert.embeddedName : kind} 正在展示中`);
    // one that went with its scene was never closed
    if (shown) this.closeNation(kind, false);
    const root = this.box(parent, {});
    root.z = this.look.levels[kind === 'embedded' ? 'banner' : kind];
    this[`${kind}RootNode`] = root;
    this[`${kind}ShowingObj`] = request;
    return root;
  }

  private closeNation(kind: NationKind, byUser: boolean): void {
    const root = this[`${kind}RootNode`];
    if (!root) return;
    const request = this[`${kind}ShowingObj`];
    // Emptied before the callback, so that `onClose` may open the next advert of this kind without
    // being refused. A second close finds no root and reports nothing.
    this[`${kind}RootNode`] = null;
    this[`${kind}ShowingObj`] = null;
    root.destroy();
    request?.onClose?.(byUser);
  }

  private drawIcon(parent: SceneNode, icon: string | undefined, box: PanelBox): void {
    const node = this.box(parent, box);
    if (icon) node.addComponent(Sprite, { frame: icon });
    else this.addFillerSprite(node, ICON_RED);
  }

  private drawAction(parent: SceneNode, text: string | undefined, box: PanelBox, size: number): SceneNode {
    const { shrink, outlined } = this.look.advert;
    const node = this.box(parent, box);
    this.fill(node, GREEN);
    const { width, height } = box;
    const look: PanelText = { overflow: shrink ? 'shrink' : 'none', outline: outlined ? GREEN : -1 };
    this.text(node, text || ACTION, { width, height, size, ...look });
    return node;
  }

  /** the close button and the mark that says what this is */
  private drawCorners(
    parent: SceneNode,
    closeWidth: number,
    closeHeight: number,
    close: () => void,
    tagWidth: number,
    tagHeight: number,
  ): void {
    // The parent must have its size by now, as both places are worked out from its edges: the tag
    // lower right, the close button upper right.
    const { width, height } = parent;
    const tag = { x: (width - tagWidth) / 2, y: (tagHeight - height) / 2, width: tagWidth, height: tagHeight };
    this.picture(parent, '_zbsdk_ui/native_adv_tag', tag);
    const corner = { x: (width - closeWidth) / 2, y: (height - closeHeight) / 2 };
    const box = { ...corner, width: closeWidth, height: closeHeight };
    this.onClick(this.picture(parent, '_zbsdk_ui/native_adv_close', box), close);
  }

  // ---- the company's mark

  /** Draws a picture that is written in characters. */
  showCompanyMark(picture: string): void {
    const root = this.layer('company mark', this.look.levels.mark);
    if (!root) {
      ZBLog.console.warn('MCPanelCreator.showCompanyMark nodeCanvas not found!');
      return;
    }
    const shade = this.fill(root, 0, 127);
    this.onClick(shade, () => root.destroy());
    const size = 0.86 * Math.min(root.width, root.height);
    const height = (size * 9) / 16;
    const area = this.box(root, { y: this.look.markCentred ? 0 : (size - height) / 2, width: size, height });
    this.swallow(area);
    this.fill(area, 0xffffff);
    // Cells keep their 2 by 3 whatever the area measures: 100 characters by 40 lines cover 200 by
    // 120.
    const cells = this.box(area, { width: size, height }).addComponent(Graphics);
    for (const [color, list] of cellsByColor(picture)) {
      // One path for each colour, so a picture takes as many fills as it has colours, not one for
      // each character.
      cells.beginPath();
      for (const { x, y } of list) cells.rect(x - CELL.width / 2, y - CELL.height / 2, CELL.width, CELL.height);
      cells.fill(color);
    }
  }
}

/** the middle of each character's cell, from the middle of the picture */
export function cellsByColor(picture: string): Map<number, { x: number; y: number }[]> {
  const cells = new Map<number, { x: number; y: number }[]>();
  // A line break at the very end adds an empty line, which moves the picture up by 1.5.
  const lines = picture.split('\n');
  lines.forEach((line, row) => {
    [...line].forEach((char, place) => {
      if (char === '\r') return;
      const color = MARK_COLORS[char] ?? 0x808080;
      // Lines are centred by their own length: four characters stand at x -4, -2, 0 and 2, and two
      // lines at y 3 and 0.
      const cell = { x: CELL.width * (place - line.length / 2), y: CELL.height * (lines.length / 2 - row) };
      const list = cells.get(color);
      if (list) list.push(cell);
      else cells.set(color, [cell]);
    });
  });
  return cells;
}
