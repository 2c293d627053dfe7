/** Seconds until a finger that goes on tapping one place has seen what came up there. Whatever else there is counts at once. */
export const SEEN_AFTER = {
  /** one chooses, a countdown runs, or it lies over the city, where windows close */
  choice: 1,
  /** something is paid, used up or ended: whoever means it pauses long before */
  cost: 10,
};
