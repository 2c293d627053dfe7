import { ZBTimer } from '../../utils/ZBTimer';
import { ZBConsts } from '../../ZBConsts';
import { ZBConfig } from '../ZBConfig';

/** Tells an advert of a channel that its network has been silent for too long. */
export class ZBAdvTimeOut {
  private timer: ZBTimer | null = null;

  constructor(
    private readonly callback: () => void,
    private readonly milliseconds = 0,
  ) {}

  createTimeOutTask(): void {
    this.destroyTimeOutTask();
    const span =
      this.milliseconds || Number(ZBConfig.get('i_sdk_adv_request_timeout')) || ZBConsts.ZB_ADV_DEFAULT_TIMEOUT_TIME;
    this.timer = new ZBTimer(span / 1000, 1, () => this.callback()).start();
  }

  destroyTimeOutTask(): void {
    this.timer?.stop();
    this.timer = null;
  }
}
