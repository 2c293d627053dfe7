/*
 * Builds the five kinds of panel entry as plain objects; only an input box must have a name, since
 * its text is read back by it.
 */
import type { ZBPanelEntry } from '../IMCPanel';

export const newLine = (): ZBPanelEntry => ({ type: 'newLine' });
export const label = (text: string, name?: string): ZBPanelEntry => ({ type: 'label', text, name });
export const area = (text: string, name?: string): ZBPanelEntry => ({ type: 'labelArea', text, name });
export const button = (text: string, onClick: () => void, name?: string): ZBPanelEntry => ({
  type: 'button',
  text,
  name,
  onClick,
});
export const input = (name: string, text = ''): ZBPanelEntry => ({ type: 'inputBox', text, name });
