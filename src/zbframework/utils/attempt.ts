import { host } from '../../engine';

/** Runs a step that others follow: a fault costs this step and a line in the console, and nothing after it. */
export function attempt<T>(what: string, step: () => T): T | undefined {
  try {
    return step();
  } catch (error) {
    host.error(`${what} failed:`, error);
    return undefined;
  }
}
