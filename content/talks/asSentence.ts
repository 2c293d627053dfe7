/** What the player says ends like a sentence, also where it is what stands on the button. */
export const asSentence = (text: string): string => (/[。！？…—”）]$/.test(text) ? text : `${text}。`);
