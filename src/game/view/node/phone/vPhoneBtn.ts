/*
 * Shows an app's icon and name and reports taps with the app's id. `showProgress` puts a loading
 * bar on top and changes the name; while `bProgress` is set, taps are ignored. When the bar is
 * full, its callback undoes both.
 */
import { cfg } from '../../../../cfg';
import { Label, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrPhone } from '../../../manager/mgrPhone';
import { vPhoneBtnProgress } from './vPhoneBtnProgress';

const Screen = withNodes(ViewBase, 'node/vPhoneBtn', {
  CC_buttonItem: ScleableButton,
  CC_spriteIcon: Sprite,
  CC_labelName: Label,
});

/** An app on the home page. */
export class vPhoneBtn extends Screen {
  declare context: ViewContext & { id: number; fOnClick: (id: number) => void };
  bProgress = false;

  static {
    this.requireResourceLoaded('refreshIcon', 'showProgress');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.showName();
    this.refreshIcon();
    this.onTap(this.buttonItem, () => {
      if (!this.bProgress) this.context.fOnClick(this.context.id);
    });
  }

  private showName(): void {
    this.labelName.text = cfg.get_phone_app_db(this.context.id)?.appName ?? '';
  }

  refreshIcon(): void {
    this.spriteIcon.frame = mgrPhone.getAppIcon(this.context.id);
  }

  /** for apps that take a while */
  showProgress(): void {
    // A second call during loading adds no second bar.
    if (this.bProgress) return;
    this.bProgress = true;
    this.labelName.text = '正在加载...';
    // The callback may refer to `progress` because it runs after the bar has filled, long after
    // the constant is set. It takes the bar away, lets taps through again and brings back the
    // name.
    const progress = new vPhoneBtnProgress({
      fProgressOver: () => {
        progress.destroy();
        this.bProgress = false;
        this.showName();
      },
    });
    this.addChild(progress);
  }
}
