import type { Stage } from '../core/Stage';

const NAMES: Record<string, string> = { ' ': 'space', arrowleft: 'left', arrowright: 'right', arrowup: 'up' };
NAMES.arrowdown = 'down';

/** Keys reach the scene by name, "a", "1", "enter", once for each press. */
export function listenToKeys(stage: Stage): void {
  const pass = (type: 'keydown' | 'keyup') => (event: KeyboardEvent) => {
    if (event.repeat || event.isComposing) return;
    const key = event.key.toLowerCase();
    stage.key(type, NAMES[key] ?? key, { ctrl: event.ctrlKey, alt: event.altKey, shift: event.shiftKey });
  };
  window.addEventListener('keydown', pass('keydown'));
  window.addEventListener('keyup', pass('keyup'));
}
