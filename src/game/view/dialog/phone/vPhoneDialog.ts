/*
 * Builds a home page of app buttons and opens apps inside the phone's screen. A button leads to
 * openApp, which shows a view it has made before or creates one; a new view reports back through
 * onViewOpen and only then grows out of its icon. Both maps are keyed by app id: one finds the
 * icon to grow from and to put a badge on, the other keeps views alive between visits. A timer
 * renews the badges and the friends in the selfie each second while the phone is open.
 */
import { cfg } from '../../../../cfg';
import { animate, ease, Label, PageView, SceneNode, Sprite, scaleTo } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { NamedView, ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrGame } from '../../../manager/mgrGame';
import { plotChats } from '../../../manager/plot/plotChats';
import type { Phone, PhoneApp } from '../../node/phone/phoneApp';
import { vPhoneBtn } from '../../node/phone/vPhoneBtn';

const WECHAT = 1;
/** the settings have no icon */
const HOME_APPS = [WECHAT];
const APPS_ON_PAGE = 9;
const APPS_IN_ROW = 3;
const ICON = { width: 94, height: 92, across: 130, along: 150 };
const RISE = 700;
/** those who come into the selfie once they are contacts, by their numbers */
const FRIENDS = [1, 2, 3, 4];
const ADVERT = { x: 0.35, y: 0.5, id: 'vPhoneDialog', type: 'table', copStr: 'gridAdRadio7', advId: '30002' };

const Screen = withNodes(DialogBase, 'dialog/vPhoneDialog', {
  CC_nodeAllNode: SceneNode,
  CC_nodeShell: SceneNode,
  CC_nodeMain: SceneNode,
  CC_spriteBg: Sprite,
  CC_nodeTitle: SceneNode,
  CC_labelWeek: Label,
  CC_labelTime: Label,
  CC_nodePageMain: SceneNode,
  CC_nodePageView: PageView,
  CC_nodeLayout: SceneNode,
  CC_nodeIndicator: SceneNode,
  CC_nodeRoot: SceneNode,
  CC_nodeTouchMask: SceneNode,
  CC_nodeSelfie: SceneNode,
  CC_nodeGridAdHotGame: SceneNode,
  CC_buttonCloseMain: ScleableButton,
});

/** The player's phone: a home page with apps, which open on its screen. */
export class vPhoneDialog extends Screen implements Phone {
  static instace: vPhoneDialog | null = null;
  declare context: ViewContext & { chatWith?: number };
  override bToBeRead = true;

  /**
   * The contact to chat with, or 0 for none; apps can reach it through the dialogRef they are
   * given.
   */
  chatWith = 0;
  readonly btnViews = new Map<number, vPhoneBtn>();
  /**
   * Views stay in here after viewBackToMain, so an app is created once and later only shown again.
   */
  readonly phoneViews = new Map<number, PhoneApp>();

  override _getPreloadRess() {
    return ['vPhoneBtn', 'vPhoneBtnProgress'].map((name) => ({
      path: `view/node/${name}`,
      assetType: 'template' as const,
    }));
  }

  /** it has a way of its own to come */
  override onLoad(): void {
    // Set before super.onLoad, so that the base class finds it when it runs.
    this.context.bImmediately = true;
    super.onLoad();
    vPhoneDialog.instace = this;
  }

  override onDestroy(): void {
    super.onDestroy();
    // Another phone may have taken the place in the meantime; its entry must survive the end of
    // this one.
    if (vPhoneDialog.instace === this) vPhoneDialog.instace = null;
  }

  override playOpenDialogSound(): void {
    mgrSound.play(this.openSound);
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    if (Tools.random() <= mgrSdk.getCopNumberValueByKey('gridAdRadio7'))
      mgrGame.tryAddGridAdHotGame(this.nodeGridAdHotGame, 'int_vPhoneDialog', { ...ADVERT });
    const { y } = this.nodeAllNode;
    // Starts 700 below the place given by the template and rises back to it.
    this.nodeAllNode.y = y - RISE;
    this.nodeAllNode.run(animate(0.3, { y }, ease.backOut));
    MsgHandler.registerListeners(this, {
      MSG_AD_EVENT_SUCCESSD: this.onMsgAdEventSuccessd,
      MSG_CLOSE_PHONE: () => this.closeDialog(false),
    });
    this.onTap(this.buttonCloseMain, () => this.closeDialog(false));
    // The buttons must exist before refreshNews, which looks up the chat button to put a badge on
    // it.
    this.showApps(HOME_APPS);
    // Must stand before openApp at the end, since creating an app turns the mask on until its view
    // is ready.
    this.nodeTouchMask.active = false;
    this.refreshNews();
    Timer.callLoop(1, () => this.refreshNews(), this);
    // Stored before the app opens, so that a view created by openApp can already read it.
    this.chatWith = this.context.chatWith ?? 0;
    if (this.chatWith) this.openApp(WECHAT);
  }

  // ---- home page

  showApps(appIds: number[]): void {
    const { nodePageView, nodeLayout, nodeIndicator } = this;
    const pages = [nodeLayout];
    // The first page comes from the template, so the loop starts at the tenth app. Twenty apps
    // give steps at 9 and 18: two more pages, holding 9, 9 and 2.
    for (let i = APPS_ON_PAGE; i < appIds.length; i += APPS_ON_PAGE) {
      // Cloned while the first page has no buttons yet; pages are filled only after this loop, or
      // the copies would carry its buttons too.
      const page = nodeLayout.clone();
      nodePageView.addPage(page);
      pages.push(page);
      nodeIndicator.addChild(nodeIndicator.children[0].clone());
    }
    pages.forEach((page, i) => {
      this.fillPage(page, appIds.slice(i * APPS_ON_PAGE, (i + 1) * APPS_ON_PAGE));
    });
    nodeIndicator.active = pages.length > 1;
    nodePageView.node.on('pageturned', this.showPageNumber, this);
    this.showPageNumber();
  }

  /** rows of three, each in the middle: a single app looks meant */
  private fillPage(page: SceneNode, appIds: number[]): void {
    const top = page.height / 2 - ICON.height / 2;
    appIds.forEach((id, i) => {
      const button = new vPhoneBtn({ id, fOnClick: (appId: number) => this.openApp(appId) });
      button.setSize(ICON.width, ICON.height);
      const row = Math.floor(i / APPS_IN_ROW);
      // The last row may be shorter: with five apps, row 1 has min(3, 5 - 3) = 2.
      const inRow = Math.min(APPS_IN_ROW, appIds.length - row * APPS_IN_ROW);
      // Counts from the middle of the row. Three apps stand at -130, 0 and 130, two at -65 and 65,
      // a single one at 0.
      const x = ((i % APPS_IN_ROW) - (inRow - 1) / 2) * ICON.across;
      button.setPosition(x, top - row * ICON.along);
      page.addChild(button);
      this.btnViews.set(id, button);
    });
  }

  private showPageNumber(): void {
    this.nodeIndicator.children.forEach((dot, page) => {
      dot.opacity = page === this.nodePageView.currentPage ? 255 : 120;
    });
  }

  private refreshNews(): void {
    const chat = this.btnViews.get(WECHAT);
    if (chat) mgrTip.setCountBadgeValue(chat, plotChats.getMessageAmount(), 'vMark', 0, 0, 1.25);
    for (const id of FRIENDS) {
      const friend = this.nodeSelfie.getChildByName(`friend${id}`);
      const letter = this.nodeSelfie.getChildByName(`letter${id}`);
      const amount = plotChats.getNpcMessageAmount(id);
      if (friend) friend.active = plotChats.isHaveWeChat(id);
      // A friend may be in the picture without a letter node; there is then nothing to put a badge
      // on.
      if (!letter) continue;
      letter.active = amount > 0;
      mgrTip.setCountBadgeValue(letter, amount, 'vMark', 5, 5);
    }
  }

  refreshTheme(): void {
    for (const button of this.btnViews.values()) button.refreshIcon();
  }

  // ---- apps

  openApp(appId: number): void {
    // doShow is called on both paths, for a fresh view and for one shown again. If createApp made
    // nothing, the lookup finds nothing and the call falls away.
    const known = this.phoneViews.get(appId);
    if (known) this.showApp(known, appId);
    else this.createApp(appId);
    this.phoneViews.get(appId)?.doShow();
  }

  private createApp(appId: number): void {
    const name = cfg.get_phone_app_db(appId)?.appViewName;
    if (!name) return;
    const context = { id: appId, fOnViewOpen: (id: number) => this.onViewOpen(id), dialogRef: this };
    const view = mgrDirector.createView<NamedView<PhoneApp>>(name, context);
    if (!view) return;
    // Mask and map entry come before addChild: onViewOpen lifts the mask and looks the view up, so
    // both must be in place whenever the view reports.
    this.nodeTouchMask.active = true;
    this.phoneViews.set(appId, view);
    this.nodeRoot.addChild(view);
  }

  onViewOpen(appId: number): void {
    this.nodeTouchMask.active = false;
    const view = this.phoneViews.get(appId);
    if (view) this.showApp(view, appId);
  }

  /** grows out of its icon */
  private showApp(view: PhoneApp, appId: number): void {
    view.active = true;
    this.nodePageMain.active = false;
    const icon = this.btnViews.get(appId);
    // The icon hangs in a page and the view in nodeRoot, so the place goes through world
    // coordinates. An app without a button grows from the middle.
    const from = icon ? this.nodeRoot.toLocal(icon.toWorld(0, 0).x, icon.toWorld(0, 0).y) : { x: 0, y: 0 };
    // An app reopened quickly may still be moving; the old actions would pull against the new
    // ones.
    view.stopActions();
    view.scale = 0.3;
    view.position = from;
    view.run(animate(0.22, { x: 0, y: 0 }, ease.quadOut));
    view.run(scaleTo(0.22, 1, 1, ease.quadOut));
  }

  viewBackToMain(appId: number): void {
    // Only hidden, not removed, so the view keeps its state for the next openApp.
    const view = this.phoneViews.get(appId);
    if (view) view.active = false;
    this.nodePageMain.active = true;
  }

  // ---- messages

  private onMsgAdEventSuccessd({ userData }: { userData?: { bFirstAd?: boolean } }): void {
    // Other adverts send the same message; only a true bFirstAd closes the phone.
    if (userData?.bFirstAd !== true) return;
    MsgHandler.announce('MSG_START_FIRST_AD');
    this.closeDialog(true);
  }
}
