/*
 * Decides when the game may start and with which version. `startUpdate` either starts at once,
 * when there is no patch info, or sets a timer and leaves the patching to the host. The host's
 * `done` and the timeout both end in `startGame`, where `bGameStarted` lets only the first one
 * through. `resetPatch` starts nothing by itself: it sets `bNeedRestart`, which turns the next
 * `startGame` into a restart, so it has to run before that.
 */
import { host, type SceneNode } from '../../engine';
import { publish } from '../manager/Manager';
import { Timer } from '../utils/Timer';
import { type PatchInfo, updaterHost } from './updaterHost';

export type UpdaterMessage =
  | 'UPDATER_UI_MSG_GET_VERSION'
  | 'UPDATER_UI_MSG_DOWNLOAD_PROGRESS'
  | 'UPDATER_UI_MSG_DOWNLOAD_SUCCESS'
  | 'UPDATER_UI_MSG_PLAY_LOGO_BEGIN'
  | 'UPDATER_UI_MSG_PLAY_LOGO_END'
  | 'UPDATER_UI_MSG_ENTER_NEXT_SCENE';

type Receiver = (name: UpdaterMessage, value?: unknown) => void;

const VERSION_KEY = 'GAME_VERSION';
/** seconds after which the game starts with whatever is there */
const TIME_LIMIT = 10;

/**
 * Settles which content an installed app runs with, before anything loads. The app itself fetches and checks patches;
 * whatever happens there, the start is handed over exactly once.
 */
export class UpdaterScript {
  bGameStarted = false;
  bNeedRestart = false;
  patchInfo: PatchInfo | null = null;
  private timeoutTimer: Timer | null = null;

  constructor(
    private readonly owner: SceneNode,
    private readonly onUiMsgCallback: Receiver,
  ) {}

  startUpdate(): void {
    // Outside a native app the info is not even read, and the game starts the same way as when
    // there is none.
    this.patchInfo = updaterHost.isNativeApp() ? updaterHost.readPatchInfo() : null;
    if (!this.patchInfo) {
      host.log('patch_info.json未找到，直接进入游戏');
      this.startGame(false);
      return;
    }
    host.log('发现patch_info.json，准备更新');
    // Set before the patching begins, because the host may call `done` at once; `startGame` then
    // finds the timer and stops it. Bound to the owner, it also ends with that node.
    this.timeoutTimer = Timer.callLater(TIME_LIMIT, () => this.onTimeout(), this.owner);
    this.sendUiMsg('UPDATER_UI_MSG_GET_VERSION');
    updaterHost.updatePatches(this, (bSuccess) => this.startGame(bSuccess));
  }

  sendUiMsg(name: UpdaterMessage, value?: unknown): void {
    this.onUiMsgCallback(name, value);
  }

  startGame(bSuccess: boolean): void {
    if (this.bGameStarted) {
      host.warn('vUpdataerSceneBase.startGame already started!');
      return;
    }
    // Set before any call to the outside, so that a `done` arriving during the steps below is
    // turned away.
    this.bGameStarted = true;
    this.stopTimeoutTimer();
    if (bSuccess && this.patchInfo) this.settleVersion(this.patchInfo.VERSION);
    publish('PATCH_INFO', this.patchInfo ?? undefined);
    updaterHost.cancelUpdate();
    if (this.bNeedRestart) {
      // This way out sends no ENTER_NEXT_SCENE and leaves FORCE_PATCH_CHANNEL_NAME_KEY as it was.
      host.storage.setItem('B_SKIP_LOGO_ONCE', 'true');
      updaterHost.stopSounds();
      updaterHost.restart();
      return;
    }
    host.storage.setItem('FORCE_PATCH_CHANNEL_NAME_KEY', '');
    this.sendUiMsg('UPDATER_UI_MSG_ENTER_NEXT_SCENE');
  }

  /** Throws away all patches and starts the app anew with another identity. */
  resetPatch(text: string, bid: string, pid: string, channel: string): void {
    host.log(text);
    updaterHost.removePatches(this.patchInfo?.PATCH_PATH ?? 'cc_patch');
    updaterHost.setProduct(String(pid));
    const stored = { PATCH_BID: bid, PATCH_PID: pid, PATCH_PACKAGE_PID: pid, PATCH_CHANNEL: channel };
    for (const [key, value] of Object.entries(stored)) host.storage.setItem(key, String(value));
    // An empty version counts as none in `settleVersion`, so the next successful start stores the
    // delivered one again.
    host.storage.setItem(VERSION_KEY, '');
    this.bNeedRestart = true;
  }

  onTimeout(): void {
    this.startGame(false);
  }

  /**
   * May be called repeatedly, and with no timer set; both `startGame` and a scene being destroyed
   * do so.
   */
  stopTimeoutTimer(): void {
    this.timeoutTimer?.stop();
    this.timeoutTimer = null;
  }

  /**
   * A stored version wins over the delivered one: with '005' stored and '001' delivered, '005' is
   * reported and storage stays unchanged. With nothing stored, '001' is written and reported; with
   * neither, the host hears nothing.
   */
  private settleVersion(delivered: string | undefined): void {
    const stored = host.storage.getItem(VERSION_KEY);
    if (!stored && delivered) host.storage.setItem(VERSION_KEY, delivered);
    const version = stored || delivered;
    if (version) updaterHost.setVersion(version);
  }
}
