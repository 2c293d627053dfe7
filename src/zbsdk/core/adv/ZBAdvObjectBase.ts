import type { ZBEvent } from '../../events/ZBEvent';
import type { ZBRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTimer } from '../../utils/ZBTimer';
import { ZBConsts } from '../../ZBConsts';
import { zbHost } from '../../ZBHost';
import { sdk } from '../sdk';
import { ZBModuleBase } from '../ZBModuleBase';
import type { ZBAdvError } from './ZBAdvTrimErrorManager';

/** What the game asked for: advId, userData and tag, and whatever else it sent. */
export type ZBAdvRequest = ZBRecord;

/** One advert unit of a channel's network. The channel's class loads, shows and closes it and reports every step. */
export abstract class ZBAdvObjectBase extends ZBModuleBase {
  private preLoad = ZBConsts.ADV_PRELOAD_STATE_NOAD;
  private supportLoadType: number[] = [];
  private loadType: number | undefined;
  isOpened = false;
  /** the request being shown */
  showData: ZBAdvRequest | null = null;
  onLoadFailErr: ZBAdvError = { code: '', msg: '' };
  statisticsAdvertiser = '';
  /** told to the statistics instead of the type, when there is one */
  statisticsType = '';
  isReportLoading = false;
  isDispose = false;
  readonly advKey_2_lastRequestTime = new Map<string, number>();

  constructor(
    readonly arg: string,
    readonly advType: string,
    readonly advKey: string,
  ) {
    super(advKey);
  }

  abstract getMainClassName(): string;
  abstract receiveInitState(state: boolean): void;
  abstract loadAdv(): void;
  abstract showAdv(data: ZBAdvRequest): void;
  abstract closeAdv(data: ZBAdvRequest): void;

  get preLoadState(): number {
    return this.preLoad;
  }
  set preLoadState(state: number) {
    if (state === this.preLoad) return;
    this.preLoad = state;
    sdk().advManager.onAdvObjectPreloadStateChanged(this.advKey);
  }

  get getSupportLoadType(): number[] {
    return this.supportLoadType;
  }
  set setSupportLoadType(types: number[]) {
    this.supportLoadType = types;
  }
  get getLoadType(): number | undefined {
    return this.loadType;
  }
  set setLoadType(type: number | undefined) {
    if (type !== undefined) this.loadType = type;
  }

  override onDisposeModule(): void {
    super.onDisposeModule();
    this.isDispose = true;
    ZBLog.console.log('ZBAdvObjectBase-onDisposeModule arg:', this.arg);
  }

  getMainClassNameString(): string {
    return this.getMainClassName();
  }

  receiveMainClassInitState(state: boolean): void {
    this.receiveInitState(state);
  }

  preLoadAdv(): void {
    const manager = sdk().advManager;
    this.onLoadFailErr = { code: '', msg: '' };
    this.preLoadState = ZBConsts.ADV_PRELOAD_STATE_LOADING;
    manager.onAdvObjectLifeCycleRequest(this.advKey);
    const cooldown = manager.getRcdByAdvKey(this.advKey);
    if (cooldown) {
      const now = zbHost.now();
      const last = this.advKey_2_lastRequestTime.get(this.advKey);
      if (last !== undefined && now - last < cooldown) {
        ZBLog.console.warn(`${this.constructor.name}-preLoadAdv:${this.advKey} in cd`);
        this.preLoadState = ZBConsts.ADV_PRELOAD_STATE_NOAD;
        this.reLoadAdv();
        return;
      }
      this.advKey_2_lastRequestTime.set(this.advKey, now);
    }
    this.loadAdv();
  }

  reLoadAdv(): void {
    ZBTimer.callLater(sdk().advManager.getAdvReloadTime() / 1000, () => {
      if (!this.isDispose) this.preLoadAdv();
    });
  }

  /** this unit can't show: the next one may */
  advSkip(data: ZBAdvRequest, error: ZBAdvError): void {
    sdk().advManager.onAdvObjectLifeCycleSkip(this.advKey, error, data);
  }
}

/** An advert that the game or the SDK draws from its data. */
export abstract class ZBAdvNativeObjectBase extends ZBAdvObjectBase {
  nativeShowState: unknown;
  nativeData: ZBRecord | null = null;

  constructor(arg: string, advType: string, advKey: string) {
    super(arg, advType, advKey);
    this.listen(ZBConsts.CMD_SDK_CLICK_NATIVE_ADV, ZBConsts.PRIORITY_NONE, (event) => this.clickNativeAdv(event));
    this.listen(ZBConsts.CMD_SDK_CLOSE_NATIVE_ADV, ZBConsts.PRIORITY_NONE, (event) => this.closeNativeAdv(event));
  }

  abstract clickNativeAdv(event: ZBEvent): void;
  /** an event of the bus, or the data of a command */
  abstract closeNativeAdv(event: ZBEvent | ZBAdvRequest): void;
}

/** A channel's network as a whole: whether it is ready for its adverts. */
export abstract class ZBAdvBase extends ZBModuleBase {
  /** set before `onInitModule`, so subclasses must not give it a value of its own */
  initState: boolean;

  constructor(className: string) {
    super(className);
    this.initState = false;
    this.onInitModule();
  }

  abstract onInitModule(): void;
}
