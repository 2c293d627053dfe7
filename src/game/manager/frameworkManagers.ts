import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrPool } from '../../zbframework/manager/mgrPool';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { ChannelModuleVideoRecorder } from './ChannelModuleVideoRecorder';
import { mgrAd } from './mgrAd';
import { mgrAdNative } from './mgrAdNative';
import { mgrBannerInt } from './mgrBannerInt';
import { mgrChannel } from './mgrChannel';
import { mgrCop } from './mgrCop';
import { mgrDebug } from './mgrDebug';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrNativeAdSdk } from './mgrNativeAdSdk';
import { mgrPlayer } from './mgrPlayer';
import { mgrReview } from './mgrReview';
import { mgrShop } from './mgrShop';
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
