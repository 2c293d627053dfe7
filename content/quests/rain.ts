import type { Condition } from '../schema';

/** the buff that opens an umbrella over the player for the rest of the day, whoever it came from */
export const UMBRELLA_BUFF = 4;
/** caught in the rain without one … */
export const GETS_WET: Condition = `isRain==1&&isHaveBuffId(${UMBRELLA_BUFF})==0`;
/** … and else */
export const STAYS_DRY: Condition = `[isRain==0||isHaveBuffId(${UMBRELLA_BUFF})==1]`;
