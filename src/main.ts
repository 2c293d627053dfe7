import { Component, host, installHost, MAX_Z, MIN_Z } from './engine';
import { connectFramework } from './game/connectFramework';
import { mgrNative } from './game/manager/host/mgrNative';
import { registerComponents as registerGame } from './game/registerComponents';
import { mgrDirector } from './zbframework/manager/mgrDirector';
import { registerComponents as registerFramework } from './zbframework/registerComponents';
import { zbHost } from './zbsdk/ZBHost';

/** The first code of the game: sits on the canvas and enters the loading scene. */
export class main extends Component {
  override onLoad(): void {
    // warnings are for those who build the game: `npm run dev` and tests show them, a built one prints what matters
    if (import.meta.env?.PROD) installHost({ warn: () => {} });
    registerFramework();
    registerGame();
    connectFramework();
    if (this.node.stage) mgrDirector.openStage(this.node.stage);
  }

  override start(): void {
    host.log('native:', zbHost.isAndroid() || zbHost.isApple(), 'in a page:', mgrNative.isHtml5Platform());
    host.log('z from', MIN_Z, 'to', MAX_Z);
    mgrDirector.refreshSceneSize();
    mgrDirector.enterScene('vLoadingScene');
  }
}
