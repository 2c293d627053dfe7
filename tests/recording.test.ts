/*
 * Switches the game's video recording on and off through its settings and notes the actions that
 * arrive at the recorder's event. They are collected in order in one list, which goes on growing
 * through both parts of the test: first a recording that is under way, then one that is stopped as
 * it starts.
 */
import { expect, test } from 'vitest';
import { city } from './rig/city';
import { quietDay } from './rig/records';

test('whoever switches recordings off ends the one that runs, and one that is just about to begin', async () => {
  const { run, until, tap, shown, stage } = await city({ record: quietDay(9) });
  const { mgrCop } = await import('../src/game/manager/host/mgrCop');
  const { ChannelModuleVideoRecorder: recorder } = await import('../src/game/manager/host/ChannelModuleVideoRecorder');
  const { ZBEventDispatcher } = await import('../src/zbsdk/events/ZBEventDispatcher');
  const asked: string[] = [];
  const note = ({ data }: { data?: { action: string } }) => void asked.push(data!.action);
  ZBEventDispatcher.getInstance().addListener('/c/recorderGameVideo', 9, note);
  mgrCop.onReceiveSdkCop('{"b_record_video":"1"}');
  await tap('CC_buttonStart');
  await until(() => shown('CC_buttonStop'));
  await run(10);
  await tap('CC_buttonSetting');
  await tap('CC_buttonVideoRecord');
  await run(1);
  expect([asked, recorder.isRecording()]).toEqual([['start', 'stop'], false]);
  // nothing runs, and nothing is stopped
  for (let time = 0; time < 2; time++) await tap('CC_buttonVideoRecord');
  expect(asked).toHaveLength(2);

  await tap('CC_buttonVideoRecord');
  recorder.startRecordGameVideo();
  // Tapped straight on the stage, with no await since startRecordGameVideo, so the switch comes
  // before the start has had time to go further.
  stage.tapNode(shown('CC_buttonVideoRecord')!);
  await run(1);
  expect([asked.slice(2), recorder.isRecording()]).toEqual([['start', 'stop'], false]);
});
