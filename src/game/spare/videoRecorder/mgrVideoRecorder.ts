/*
 * Records the game's picture through the SDK and decides whether the result may be shared.
 * Requests go out through start and stop, but the state follows only from the host's answers,
 * which arrive as messages. A loop counts the seconds while recording and asks for the stop at the
 * limit. The length and the minimum that applied outlive the stop, because sharing is judged by
 * them.
 */
import { Manager } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { Timer } from '../../../zbframework/utils/Timer';
import { RECORD_STATUS } from '../../manager/host/ChannelModuleVideoRecorder';
import { mgrChannel } from '../../manager/host/mgrChannel';
import { mgrSdk } from '../../manager/host/mgrSdk';

/** seconds */
const LONGEST = 250;
const SHORTEST_AUTOMATIC = 15;
const SHORTEST_MANUAL = 3;

/**
 * The recorder before `ChannelModuleVideoRecorder`: it obeys the player's switch for recordings, and knows no pause and
 * no reward. Whoever wants it starts it with `init`, instead of the other.
 */
export class mgrVideoRecorder extends Manager {
  private static state = RECORD_STATUS.PRE_RECORD;
  private static seconds = 0;
  private static shortest = SHORTEST_MANUAL;

  static override onLoad(): void {
    super.onLoad();
    Timer.callLoop(1, () => this.count(), true);
    MsgHandler.registerListeners(this, { SDK_RECORD_GAME_VIDEO_RESULT: this.onResult });
  }

  static getState(): RECORD_STATUS {
    return this.state;
  }

  static start(bAutomatic = false): void {
    if (!mgrChannel.canUseVideoRecord()) return;
    // Remembered from the start, since by the time of sharing nobody knows any more how the
    // recording was begun.
    this.shortest = bAutomatic ? SHORTEST_AUTOMATIC : SHORTEST_MANUAL;
    mgrSdk.recordGameVideo('start', true, LONGEST);
  }

  static stop(): void {
    if (mgrChannel.canUseVideoRecord()) mgrSdk.recordGameVideo('stop');
  }

  static canShare(): boolean {
    return this.state === RECORD_STATUS.RECORD_FINISH && this.seconds >= this.shortest;
  }

  static share(): void {
    if (this.canShare() && mgrChannel.canUseVideoRecord()) mgrSdk.shareGameVideo();
  }

  private static count(): void {
    // The count goes on until the host confirms the stop. Comparing for equality therefore sends
    // the stop once, at 250, and not again at 251.
    if (this.state === RECORD_STATUS.RECORDING && ++this.seconds === LONGEST) this.stop();
  }

  private static onResult({ bSuccessful, action }: { bSuccessful: boolean; action: string }): void {
    // A failure of either action discards the recording: after a failed stop there is nothing to
    // share.
    if (!bSuccessful) this.setState(RECORD_STATUS.PRE_RECORD);
    else if (action === 'start') {
      this.seconds = 0;
      this.setState(RECORD_STATUS.RECORDING);
    } else if (action === 'stop') this.setState(RECORD_STATUS.RECORD_FINISH);
  }

  private static setState(state: RECORD_STATUS): void {
    // Stored before the message goes out, so that a listener who asks getState already gets the
    // new state.
    this.state = state;
    MsgHandler.sendMsg('MSG_VIDEO_RECORDER_STATE_CHANGE', { state });
  }
}
