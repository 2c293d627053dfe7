import { vSeriesTaskReceiveDialog } from './vSeriesTaskReceiveDialog';

/** Shows the slip of a task that the player has been given already. */
export class vTaskNewGetDialog extends vSeriesTaskReceiveDialog {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.labelContent.text = '收到了新任务!';
    this.labelBtn2.text = '知道了';
  }

  protected override accept(): void {}
}
