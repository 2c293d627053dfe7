/** Stacking of everything that lies over the scene; higher is in front. */
export const layers = {
  GLOBAL_ORDER_TIP_ICON: 900,
  GLOBAL_ORDER_DIALOG: 1000,
  GLOBAL_ORDER_TIP: 1100,
  GLOBAL_ORDER_NATIVE_BANNER: 1200,
  GLOBAL_ORDER_NATIVE_AD: 1300,
  GLOBAL_ORDER_CLOSE_PROMPT: 1400,
  GLOBAL_ORDER_WARP: 1500,
  GLOBAL_ORDER_WARP_SCENE_NODE: 10000,
  GLOBAL_ORDER_MASK: 10001,
} as const;

/** the screens that the game is made for, in design units */
export const RESOLUTION_RANGE = { minWidth: 576, maxWidth: 768, minHeight: 1024, maxHeight: 1152 } as const;
