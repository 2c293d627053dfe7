import { MsgHandler } from '../manager/MsgHandler';
import { screen } from './screen';
import { ViewBase } from './ViewBase';

/** A view that fills the screen; there is one at a time. */
export class SceneBase extends ViewBase {
  override onLoad(): void {
    this.takeSize();
    MsgHandler.registerListeners(this, { MSG_VIEW_RESIZE: this.takeSize });
    super.onLoad();
  }

  private takeSize(): void {
    this.setSize(screen.size.width, screen.size.height);
  }
}
