import { live } from '../live';
import { mgrLove } from './mgrLove';

/**
 * The player is with somebody, or on the way to where an arrow leads, and a talk would end that way: whoever comes unasked
 * waits.
 */
export const isEngaged = (): boolean => mgrLove.isBusy() || live.world?.role?.bOnTheWay === true;
