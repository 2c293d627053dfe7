/*
 * Keeps one panel entry with defaults filled in, next to the node drawn for it, so that layout and
 * lookups need no checks.
 */
import type { SceneNode } from '../../engine';
import type { ZBPanelEntry } from './IMCPanel';

/** An entry of the open information panel. */
export class MCItem {
  type = 'newLine';
  name = '';
  text = '';
  width = 0;
  height = 0;
  fOnClick: (() => void) | null = null;
  fOnTextChanged: ((text: string) => void) | null = null;
  renderNode: SceneNode | null = null;

  initByData(entry: ZBPanelEntry): this {
    this.type = entry.type ?? 'newLine';
    this.name = entry.name ?? '';
    this.text = String(entry.text ?? '');
    this.width = entry.width ?? 0;
    this.height = entry.height ?? 0;
    this.fOnClick = entry.onClick ?? null;
    this.fOnTextChanged = entry.onTextChanged ?? null;
    return this;
  }

  setText(text: string): void {
    this.text = text;
    // Typing and `setItemText` both come through here, so the entry's owner hears of changes made
    // by code too.
    this.fOnTextChanged?.(text);
  }

  triggerOnClick(): void {
    this.fOnClick?.();
  }
}
