import type { Stage } from '../core/Stage';

const NAMES: Record<string, string> = { ' ': 'space', arrowleft: 'left', arrowright: 'right', arrowup: 'up' };
NAMES.arrowdown = 'down';

/** Keys reach the scene by name, "a", "1", "enter", once for each press and once for each release. */
export function listenToKeys(stage: Stage): void {
  const held = new Set<string>();
  const pass = (type: 'keydown' | 'keyup') => (event: KeyboardEvent) => {
    if (event.repeat || event.isComposing) return;
    const key = event.key.toLowerCase();
    const name = NAMES[key] ?? key;
    if (type === 'keydown') held.add(name);
    else held.delete(name);
    stage.key(type, name, { ctrl: event.ctrlKey, alt: event.altKey, shift: event.shiftKey });
  };
  window.addEventListener('keydown', pass('keydown'));
  window.addEventListener('keyup', pass('keyup'));
  // releases outside the page are never told
  window.addEventListener('blur', () => {
    for (const name of held) stage.key('keyup', name, { ctrl: false, alt: false, shift: false });
    held.clear();
  });
}
