import { registerViews } from '../zbframework/view/viewClasses';

/**
 * Makes every view of the game known by its name. They are one large part of the program: import this file only once
 * the first screen is up.
 */
export function registerGameViews(): void {
  registerViews(import.meta.glob(['./**/v[A-Z]*.ts', '!./**/*.test.ts'], { eager: true }));
}
