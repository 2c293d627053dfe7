/**
 * Types for the plain Node module, so that TypeScript can import it.
 */
export function findChromium(): string | null;
export function prepareBrowser(): string;
