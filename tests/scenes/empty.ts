/**
 * Offers an empty scene that adds nothing to the stage.
 */
export const engineOnly = true;

export default function empty(): void {}
