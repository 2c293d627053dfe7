/**
 * Beginnings of asset paths that the tables name already, but whose pictures and templates come with a later feature.
 * Whoever builds the feature takes its line out.
 */
export const AWAITED: readonly string[] = [];
