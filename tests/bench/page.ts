/*
 * Opens the page of a scene, waits until it sets a global result, and returns that as plain data.
 */
import { Game, type GameOptions } from '../rig/Game';
import type { Served } from '../rig/servers';

/** opens a test scene and waits for what it reports */
export async function openScene<T>(sources: Served, scene: string, options: Partial<GameOptions> = {}): Promise<T> {
  // The scene goes in as it is, so more parameters can follow it after an &.
  const game = await Game.open({ url: `${sources.url}preview.html?scene=${scene}`, ...options });
  const result = await game.page.waitForFunction(() => (globalThis as { result?: unknown }).result, null, {
    timeout: 120_000,
  });
  const value = (await result.jsonValue()) as T;
  await game.close();
  return value;
}
