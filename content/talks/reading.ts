const seconds = (firstLook: number, aCharacter: number, text: string): number =>
  Math.round((firstLook + aCharacter * [...text].length) * 10) / 10;

const MOST = 7;

/** Seconds that the last words of a talk stay: slow readers have their time, and a tap ends it for all others. */
export const readingTime = (text: string): number => Math.min(MOST, seconds(1.8, 0.16, text));

/** The same for words over somebody's head, which nobody can tap away. The bubble needs a moment to come and to go. */
export const speakingTime = (text: string): number => seconds(1.7, 0.12, text);
