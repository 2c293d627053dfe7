/** Seconds until a finger that goes on tapping one place has seen what came up there. Whatever else there is counts at once. */
export const SEEN_AFTER = {
  /** one chooses, or a countdown runs */
  choice: 1,
  /** something is paid or used up */
  cost: 5,
  /** the game asks first, since a day, an auction or a life ends with it */
  end: 10,
};
