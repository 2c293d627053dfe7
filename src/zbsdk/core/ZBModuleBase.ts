import type { ZBEvent } from '../events/ZBEvent';
import { ZBEventDispatcher } from '../events/ZBEventDispatcher';
import type { ZBPanelEntry } from '../modulechecker/IMCPanel';
import { ZBLog } from '../utils/ZBLog';
import { ZBConsts } from '../ZBConsts';

/** Base of the SDK's modules: a feature that listens to commands, or a whole channel. */
export class ZBModuleBase {
  /** other parts look modules up by this name */
  constructor(readonly className: string) {}

  /** Adds the module's listeners; overrides call this first. */
  init(): void {
    this.listen(
      ZBConsts.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG,
      this.getCollectionModuleCheckerPriority(),
      this.onCmdSdkCollectionModuleCheckerConfig,
    );
  }

  onDisposeModule(): void {
    ZBLog.console.log('ZBModuleBase-onDisposeModule');
  }

  /** modules that this one brings along */
  loadSubModules(): ZBModuleBase[] {
    return [];
  }

  /** class names of the adverts that the module can make */
  getSubAdModuleClassName(): string[] {
    return [];
  }

  getAdMainClassName(): string {
    return '';
  }

  createSubAdObj(_advertClassName: string, _argument: string): any {
    return null;
  }

  createMainAdObj(): any {
    return null;
  }

  /** the module's rows of the debug panel */
  loadModuleCheckerConfig(): ZBPanelEntry[] {
    return [];
  }

  getCollectionModuleCheckerPriority(): number {
    return ZBConsts.PRIORITY_NONE;
  }

  onCmdSdkCollectionModuleCheckerConfig(event: ZBEvent): void {
    event.addToList(this.loadModuleCheckerConfig());
  }

  protected listen(command: string, priority: number, handler: (event: ZBEvent) => void): void {
    ZBEventDispatcher.getInstance().addListener(command, priority, handler.bind(this));
  }
}
