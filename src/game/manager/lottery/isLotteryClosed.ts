import { mgrSdk } from '../host/mgrSdk';

/** The remote switch renames the lottery; it closes nothing. */
export const isLotteryClosed = () => mgrSdk.getCopNumberValueByKey('b_close_lottery') === 1;
