/*
 * Runs `UpdaterScript` against a pretend app whose calls land in one log together with the UI
 * messages, so each test checks what happened and in which order. `start` opens a stage, installs
 * the app's functions, starts the update and hands back stage, log and updater. The tests differ
 * in the patch info they give and in when and how `done` is called; the stored keys are compared
 * at the end.
 */
import { expect, it } from 'vitest';
import { host } from '../../engine';
import { openTestScreen } from '../test/openTestScreen';
import { UpdaterScript } from './UpdaterScript';
import { installUpdaterHost, type PatchInfo } from './updaterHost';

/**
 * A key that was never written gives null, an emptied one gives ''; the tests below rely on that
 * difference.
 */
const stored = (...keys: string[]) => keys.map((key) => host.storage.getItem(key));

/**
 * Without `update` the patching succeeds inside `startUpdate` itself, so the log is already
 * complete when this returns.
 */
function start(info: PatchInfo | null, update?: (updater: UpdaterScript, done: (ok: boolean) => void) => void) {
  const stage = openTestScreen();
  const log: string[] = [];
  installUpdaterHost({
    isNativeApp: () => true,
    readPatchInfo: () => info,
    updatePatches: update ?? ((_updater, done) => done(true)),
    cancelUpdate: () => log.push('cancel'),
    removePatches: (folder) => log.push(`remove ${folder}`),
    restart: () => log.push('restart'),
    setVersion: (version) => log.push(`version ${version}`),
    setProduct: (pid) => log.push(`product ${pid}`),
  });
  const updater = new UpdaterScript(stage.canvas, (name) => log.push(name.replace('UPDATER_UI_MSG_', '')));
  updater.startUpdate();
  return { stage, log, updater };
}

it('settles the version and lets the game load', () => {
  expect(start(null).log).toEqual(['cancel', 'ENTER_NEXT_SCENE']);
  const { log } = start({ VERSION: '001' });
  expect(log).toEqual(['GET_VERSION', 'version 001', 'cancel', 'ENTER_NEXT_SCENE']);
  expect(stored('GAME_VERSION', 'FORCE_PATCH_CHANNEL_NAME_KEY')).toEqual(['001', '']);
});

it('starts the game once, also when the update never ends or ends too late', () => {
  let finish = (_ok: boolean) => {};
  const { stage, log } = start({ VERSION: '002' }, (_updater, done) => {
    finish = done;
  });
  // 9 seconds stay below the limit of 10, so only the first message is out; 2 more make 11 and the
  // timeout starts the game. The late `finish(true)` then meets a started game and adds nothing.
  stage.run(9);
  expect(log).toEqual(['GET_VERSION']);
  stage.run(2);
  finish(true);
  expect(log).toEqual(['GET_VERSION', 'cancel', 'ENTER_NEXT_SCENE']);
  // The timeout counts as no success, so the delivered '002' is neither stored nor reported.
  expect(stored('GAME_VERSION')).toEqual([null]);
});

it('restarts the app with another identity instead of loading', () => {
  const { log } = start({ PATCH_PATH: 'cc_patch' }, (updater, done) => {
    // Must come before `done`: the restart flag it sets is read only when the game is about to
    // start. That is why even `done(false)` ends in a restart here.
    updater.resetPatch('reset', '3', '9', 'beta');
    done(false);
  });
  expect(log).toEqual(['GET_VERSION', 'remove cc_patch', 'product 9', 'cancel', 'restart']);
  expect(stored('PATCH_PID', 'PATCH_CHANNEL', 'GAME_VERSION', 'B_SKIP_LOGO_ONCE')).toEqual(['9', 'beta', '', 'true']);
});
