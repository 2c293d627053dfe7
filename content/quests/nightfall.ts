/**
 * What the hours look like; the light of the city stands in content/city/index.ts. Texts that speak of the evening go by
 * these.
 */

/** lamps and windows are lit by then, and the sky is still red */
export const LAMPS_LIT = 18.5;
/** the last daylight has gone */
export const DARK = 20;
