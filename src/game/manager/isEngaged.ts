import { mgrTip } from '../../zbframework/manager/mgrTip';
import { live } from '../live';
import { mgrLove } from './mgrLove';
import { mgrPerform } from './plot/mgrPerform';

/**
 * The player is with somebody, has the line in the water, has just come back from a film, is on the way to where an arrow
 * leads, or still to be shown what they have got: whoever comes unasked waits.
 */
export const isEngaged = (): boolean =>
  mgrLove.isBusy() ||
  mgrPerform.hasJustEnded() ||
  live.world?.role?.bOnTheWay === true ||
  live.world?.role?.isLineOut() === true ||
  mgrTip.isGotItemWaiting();
