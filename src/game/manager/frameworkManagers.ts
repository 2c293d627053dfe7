import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrPool } from '../../zbframework/manager/mgrPool';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { ChannelModuleVideoRecorder } from './host/ChannelModuleVideoRecorder';
import { mgrAd } from './host/mgrAd';
import { mgrAdNative } from './host/mgrAdNative';
import { mgrBannerInt } from './host/mgrBannerInt';
import { mgrChannel } from './host/mgrChannel';
import { mgrCop } from './host/mgrCop';
import { mgrNativeAdSdk } from './host/mgrNativeAdSdk';
import { mgrReview } from './host/mgrReview';
import { mgrShop } from './host/mgrShop';
import { mgrDebug } from './mgrDebug';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrPlayer } from './mgrPlayer';
import { mgrWordFilter } from './mgrWordFilter';

/** The long-lived services, in the order in which they start. The clock comes last: it loads the day. */
export const frameworkManagers = () => [
  mgrDirector,
  mgrPool,
  mgrTip,
  mgrWordFilter,
  mgrCop,
  mgrDebug,
  mgrPlayer,
  mgrShop,
  mgrSound,
  mgrAd,
  mgrNativeAdSdk,
  mgrAdNative,
  mgrBannerInt,
  ChannelModuleVideoRecorder,
  mgrChannel,
  mgrReview,
  mgrGameTimer,
];
