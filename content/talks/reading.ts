const FIRST_LOOK = 1.2;
const A_CHARACTER = 0.12;

/** Seconds that a text stays after its last character: nobody has to read faster than children do. */
export const readingTime = (text: string): number =>
  Math.round((FIRST_LOOK + A_CHARACTER * [...text].length) * 10) / 10;

/** The same for words over somebody's head, whose bubble needs a moment to come and to go. */
export const speakingTime = (text: string): number => readingTime(text) + 0.5;
