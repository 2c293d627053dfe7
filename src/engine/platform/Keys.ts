import type { Stage } from '../core/Stage';

const NAMES: Record<string, string> = {
  ' ': 'space',
  arrowleft: 'left',
  arrowright: 'right',
  arrowup: 'up',
  arrowdown: 'down',
};

/** Keys reach the scene by name, "a", "1", "enter", once for each press; no release without its press. */
export function listenToKeys(stage: Stage): void {
  const held = new Map<string, string>();
  const pass = (type: 'keydown' | 'keyup', name: string, event: KeyboardEvent) =>
    stage.key(type, name, { ctrl: event.ctrlKey, alt: event.altKey, shift: event.shiftKey });
  window.addEventListener('keydown', (event) => {
    if (event.repeat || event.isComposing || held.has(event.code)) return;
    const key = event.key.toLowerCase();
    const name = NAMES[key] ?? key;
    held.set(event.code, name);
    pass('keydown', name, event);
  });
  window.addEventListener('keyup', (event) => {
    const name = held.get(event.code);
    held.delete(event.code);
    // the same name as at the press, even when Shift went up first
    if (name !== undefined) pass('keyup', name, event);
  });
  // releases outside the page are never heard
  window.addEventListener('blur', () => {
    for (const name of held.values()) stage.key('keyup', name, { ctrl: false, alt: false, shift: false });
    held.clear();
  });
}
