import { SceneBase } from '../view/SceneBase';
import { type UpdaterMessage, UpdaterScript } from './UpdaterScript';

/** A scene that settles the game's version before anything else. What follows is up to the scene made from it. */
export class vUpdaterSceneBase extends SceneBase {
  readonly updater = new UpdaterScript(this, (name, value) => this.onUiMsgCallback(name, value));

  startUpdate(): void {
    this.updater.startUpdate();
  }

  onUiMsgCallback(_name: UpdaterMessage, _value?: unknown): void {}

  override onDestroy(): void {
    this.updater.stopTimeoutTimer();
    super.onDestroy();
  }
}
