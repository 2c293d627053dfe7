import { Tools } from '../../../../zbframework/utils/Tools';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { ZBConsts } from '../../../../zbsdk/ZBConsts';
import { mgrSdk } from '../../../manager/host/mgrSdk';

interface GridContext extends ViewContext {
  /** fractions of the screen */
  x: number;
  y: number;
  /** the screen that it belongs to */
  id: string;
  type: string;
  /** the remote value with its chance in percent */
  copStr: string;
  advId: string;
}

/** Keeps an advert of the host open over a screen. It draws nothing itself. */
export class vGridAd extends ViewBase {
  declare context: GridContext;
  _bRadioPass = false;
  _bShow = false;

  /** without a template there is nothing to wait for */
  override onLoad(): void {
    this._bRadioPass = Tools.random(1, 100) <= mgrSdk.getCopNumberValueByKey(this.context.copStr);
    this.show();
  }

  show(): void {
    if (!this._bRadioPass || this._bShow) return;
    this._bShow = true;
    const { advId, x, y } = this.context;
    mgrSdk.sendMsgToSdk({ cmd: ZBConsts.CMD_OPEN_ADV, data: { advId, layout: { x, y } } });
  }

  hide(): void {
    if (!this._bRadioPass || !this._bShow) return;
    this._bShow = false;
    mgrSdk.sendMsgToSdk({ cmd: ZBConsts.CMD_CLOSE_ADV, data: { advId: this.context.advId } });
  }

  override onDestroy(): void {
    this.hide();
    super.onDestroy();
  }
}
