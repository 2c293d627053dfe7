/*
 * Plays the host's part against the recorder: requests are caught in `sent`, answers are given by
 * hand, and the test host's clock is moved forward to let seconds pass. The recorder is static and
 * loaded once, so its state carries over from one test to the next except for what `beforeEach`
 * resets.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { cfg } from '../../../cfg';
import { startBridge } from '../../test/startBridge';
import { RECORD_STATUS, ChannelModuleVideoRecorder as recorder } from './ChannelModuleVideoRecorder';
import { mgrChannel } from './mgrChannel';
import { mgrCop } from './mgrCop';
import { mgrSdk } from './mgrSdk';

let bridge: ReturnType<typeof startBridge>;
const sent: string[] = [];
const answer = (action: string, bSuccessful = true) =>
  recorder.onMsgRecordGameVideoResult({ bSuccessful, action, msg: '失败' });

beforeAll(() => {
  cfg.setAllDbs({ cop_db: {}, cop_process_db: {}, item_template_db: {} } as any);
  bridge = startBridge();
  vi.spyOn(mgrSdk, 'recordGameVideo').mockImplementation((action) => void sent.push(action));
  mgrChannel._isSupportRecordShare = true;
  // The switch counts as on only when its value is the number 1 and the channel supports
  // recording, hence both lines.
  mgrCop.onReceiveSdkCop('{"b_record_video":"1"}');
  recorder.onLoad();
});

beforeEach(() => {
  // Resets the status alone; the seconds counted go back to zero with the next confirmed start.
  recorder.setRecordStatus(RECORD_STATUS.PRE_RECORD);
  sent.length = 0;
  bridge.tips.take();
});

/**
 * Without the answer the recorder would stay in its old status and count nothing.
 */
function record(seconds: number): void {
  recorder.startRecordGameVideo();
  answer('start');
  bridge.stage.host.advance(seconds * 1000);
}

// Three seconds are the minimum for a recording started by hand, so 2 and 3 lie on either side of
// the limit.
it.each([
  [2, ['录屏时间不足，请重新录制！'], RECORD_STATUS.PRE_RECORD, false],
  [3, [], RECORD_STATUS.RECORD_FINISH, true],
])('a recording of %i s', (seconds, tips, status, bCanShare) => {
  record(seconds);
  recorder.stopRecordGameVideo(false);
  answer('stop');
  expect([bridge.tips.take(), recorder.getRecordStatus(), recorder.canShare()]).toEqual([tips, status, bCanShare]);
});

it('stops by itself after five minutes, and does not count pauses', () => {
  record(100);
  answer('pause');
  bridge.stage.host.advance(50000);
  answer('resume');
  expect(recorder.getLastRecordVideoTime()).toBe(100);
  bridge.stage.host.advance(200000);
  expect(sent.slice(0, 2)).toEqual(['start', 'stop']);
});

// Had the restart flag outlived the failed stop, the last stop would send another start and not
// finish.
it('starts anew when asked while recording, but not after a stop that failed', () => {
  record(10);
  recorder.startRecordGameVideo();
  answer('stop');
  expect(sent).toEqual(['start', 'stop', 'start']);
  answer('start');
  recorder.startRecordGameVideo();
  answer('stop', false);
  answer('start');
  bridge.stage.host.advance(5000);
  sent.length = 0;
  recorder.stopRecordGameVideo();
  answer('stop');
  expect([sent, recorder.getRecordStatus()]).toEqual([['stop'], RECORD_STATUS.RECORD_FINISH]);
});

// Leaves the switch off, so a test added below has to turn it on again.
it('does nothing while the remote switch is off', () => {
  mgrCop.onReceiveSdkCop('{}');
  record(1);
  recorder.shareGameVideo();
  expect(sent).toEqual([]);
});
