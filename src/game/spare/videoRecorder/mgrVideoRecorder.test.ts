/*
 * Plays the host's part for the recorder: calls to the SDK are caught by spies, the answers are
 * sent by hand as messages, and the stage's clock is moved on in between. State carries over from
 * one recording to the next, since the recorder is static.
 */
import { expect, it, vi } from 'vitest';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrChannel } from '../../manager/host/mgrChannel';
import { mgrSdk } from '../../manager/host/mgrSdk';
import { startBridge } from '../../test/startBridge';
import { mgrVideoRecorder as recorder } from './mgrVideoRecorder';

it('records as long as the player and the host allow, and shares what is long enough', () => {
  const { stage, hear, take } = startBridge();
  const sent = vi.spyOn(mgrSdk, 'recordGameVideo').mockReturnValue();
  const shared = vi.spyOn(mgrSdk, 'shareGameVideo').mockReturnValue();
  // The recorder changes its state on this answer, not on its own request, so each start and stop
  // here needs one.
  const answer = (action: string, bSuccessful = true) =>
    MsgHandler.sendMsg('SDK_RECORD_GAME_VIDEO_RESULT', { bSuccessful, action });
  const record = (seconds: number, bAutomatic = false) => {
    recorder.start(bAutomatic);
    answer('start');
    stage.host.advance(seconds * 1000);
    recorder.stop();
    answer('stop');
    return recorder.canShare();
  };
  recorder.onLoad();
  recorder.start();
  expect(sent).not.toHaveBeenCalled();

  mgrChannel._isSupportRecordShare = true;
  // The shortest length itself is enough: 3 seconds by hand and 15 when automatic.
  expect([record(2), record(3), record(14, true), record(15, true)]).toEqual([false, true, false, true]);
  recorder.share();
  expect(shared).toHaveBeenCalledTimes(1);

  sent.mockClear();
  hear('MSG_VIDEO_RECORDER_STATE_CHANGE');
  recorder.start();
  answer('start');
  // One second before the limit the start is still the only call; the next second brings the stop
  // without anybody asking.
  stage.host.advance(249_000);
  expect(sent).toHaveBeenCalledTimes(1);
  stage.host.advance(1000);
  expect(sent).toHaveBeenLastCalledWith('stop');
  answer('stop', false);
  // Recording is state 2. The failed stop leads back to 1, the state before any recording, instead
  // of to a finished one.
  expect(take().map(([, { state }]) => state)).toEqual([2, 1]);
});
