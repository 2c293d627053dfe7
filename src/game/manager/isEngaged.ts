import { mgrTip } from '../../zbframework/manager/mgrTip';
import { live } from '../live';
import { mgrLove } from './mgrLove';

/**
 * The player is with somebody, on the way to where an arrow leads, or still to be shown what they have got: whoever comes
 * unasked waits.
 */
export const isEngaged = (): boolean =>
  mgrLove.isBusy() || live.world?.role?.bOnTheWay === true || mgrTip.isGotItemWaiting();
