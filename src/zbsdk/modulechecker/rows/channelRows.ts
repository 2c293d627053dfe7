import { sdk } from '../../core/sdk';
import type { ZBPanelEntry } from '../IMCPanel';
import { area, label, newLine } from './entries';

/** All that the game was told about its channel. */
export function channelRows(): ZBPanelEntry[] {
  const info = sdk().channelInfo.toResponseData();
  const keys = Object.keys(info).sort();
  const text = keys.map((key) => `[${key}] = [${JSON.stringify(info[key])}]\n`).join('');
  return [newLine(), label('渠道信息:'), newLine(), area(text), newLine()];
}
