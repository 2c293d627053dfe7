export interface ScreenFit {
  /** size of the design space */
  width: number;
  height: number;
  /** screen pixels for one design unit */
  scale: number;
}

const NARROW = 576;
const WIDE = 768;
const LOW = 1024;
const HIGH = 1400;

/**
 * The design space for a window: at least 576 × 1024 units are always seen, up to 768 on wide and up to 1400 on tall
 * windows. What is left over becomes a border.
 */
export function fitScreen(windowWidth: number, windowHeight: number): ScreenFit {
  const scale = Math.max(0.05, Math.min(windowWidth / NARROW, windowHeight / LOW));
  return {
    width: Math.round(Math.min(WIDE, Math.max(NARROW, windowWidth / scale))),
    height: Math.round(Math.min(HIGH, Math.max(LOW, windowHeight / scale))),
    scale,
  };
}
