/** The largest screen in design units. Tall phones show all of its height, tablets all of its width. */
export const SCREEN = { width: 768, height: 1400 };
