import type { Condition } from '../schema/common';

/**
 * How long the secrets of the city keep. Players pay late, and do things in any order: whoever speaks of one of these
 * says from when on, and until when.
 */

/** the creditor calls in his money; later nobody speaks of a debt any more */
export const OWES: Condition = 'mainTaskProgress<21';
/** the debt is paid, and his calls are missed, until he asks for a loan */
export const SILENCE: Condition = 'mainTaskProgress>20&&mainTaskProgress<27&&BASESTATE(7226)<3';
/** … in which he writes nothing either */
export const HE_WRITES: Condition = '[mainTaskProgress<21||mainTaskProgress>26||BASESTATE(7226)>=3]';
/** nobody has seen who lives behind the door of 302 */
export const NOBODY_AT_302: Condition = 'PLOTMAINSTATE(1524)<4';

/** everybody mends the ferry, and 七叔 mustn't hear of it */
export const FERRY_IS_SECRET: Condition = 'mainTaskProgress>26&&PLOTMAINSTATE(2721)<4';
/** he has known all along, and has said that he doesn't want it */
export const NOBODY_KNOWS_WHAT_TO_SAY: Condition = 'PLOTMAINSTATE(2721)==4&&PLOTMAINSTATE(2722)<4';
/** everybody looks forward to the day on which it sails; what letters and side tasks say of it is also heard later */
export const BEFORE_THE_VOYAGE: Condition = 'PLOTMAINSTATE(2732)<4';

/** 煤球 has been found; before, nobody has seen it for days */
export const CAT_IS_BACK: Condition = 'PLOTMAINSTATE(402)==4';
