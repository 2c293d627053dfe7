/*
 * Starts the host managers on a bare stage: the stage is opened and native and manager connections
 * are made before the SDK is initialised and told that loading is complete.
 */
import type { Stage } from '../../src/engine';
import { connectManagers } from '../../src/game/manager/connectManagers';
import { mgrNative } from '../../src/game/manager/host/mgrNative';
import { mgrSdk } from '../../src/game/manager/host/mgrSdk';
import { mgrDirector } from '../../src/zbframework/manager/mgrDirector';

/** The game's bridge to its host, without the game. */
export default function sdk(stage: Stage): void {
  mgrDirector.openStage(stage);
  mgrNative.init();
  connectManagers();
  mgrSdk.init();
  mgrSdk.onLoadingComplete();
}
