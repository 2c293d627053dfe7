import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Timer } from '../../zbframework/utils/Timer';
import type { ViewBase } from '../../zbframework/view/ViewBase';
import { parseRecord } from '../../zbsdk/utils/values';
import { Const } from '../Const';
import { mgrRecord } from '../manager/mgrRecord';

const ROUTER = 'moringAutomaticUpload';
/** seconds; the overlay takes every touch, so it must not wait for a lost answer */
const TIME_LIMIT = 15;

/** Keeps the player from touching anything while the morning's record travels to the cloud. */
export class MorningUpload {
  private readonly loadingTipRouters: string[] = [];
  private loadingTipNode: ViewBase | null = null;
  private limit: Timer | null = null;

  wait(): void {
    this.loadingTip(ROUTER);
    this.limit = Timer.callLater(TIME_LIMIT, () => this.finish(false));
  }

  onResult({ bSuccess, userData }: { bSuccess: boolean; userData?: string }): void {
    const { bMoringTip, bManual } = parseRecord(userData);
    if (bMoringTip === true) this.finish(bSuccess);
    else {
      // some hosts don't say which upload has succeeded: no other one is waited for
      if (bSuccess && bManual === undefined) this.limit?.stop();
      this.hideLoadingTip(ROUTER);
    }
  }

  private finish(bSuccess: boolean): void {
    this.limit?.stop();
    this.limit = null;
    this.hideLoadingTip(ROUTER);
    if (bSuccess) mgrTip.showMsgTip('自动存档成功');
    // nothing has failed where the player is about to choose what is kept
    else if (!mgrRecord.isCopyOffered())
      mgrTip.alertPrompt('提示', '上传云存档失败，请检查网络配置后，在主界面进行手动上传', '确定');
  }

  /** the overlay stays until everyone who asked for it has let go of it */
  loadingTip(router: string, opacity = 150, delay = 0.2): void {
    const bShown = this.loadingTipRouters.length > 0;
    if (!this.loadingTipRouters.includes(router)) this.loadingTipRouters.push(router);
    if (bShown) return;
    this.loadingTipNode = mgrDirector.createView('vLoadingTip', { delay, opacity, tip: '上传云存档中' });
    mgrDirector.getRoot().addChild(this.loadingTipNode, Const.GLOBAL_ORDER_WARP + 4);
  }

  hideLoadingTip(router: string): boolean {
    const index = this.loadingTipRouters.indexOf(router);
    if (index >= 0) this.loadingTipRouters.splice(index, 1);
    if (this.loadingTipRouters.length) return false;
    this.loadingTipNode?.destroy();
    this.loadingTipNode = null;
    return true;
  }
}
