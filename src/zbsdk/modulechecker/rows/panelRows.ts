import { ZBEventDispatcher } from '../../events/ZBEventDispatcher';
import { ZBConsts } from '../../ZBConsts';
import type { ZBPanelEntry } from '../IMCPanel';
import { channelRows } from './channelRows';
import { configRows } from './configRows';
import { copRows } from './copRows';
import { statisRows } from './statisRows';

/** What the SDK's own parts show in the information panel. Higher priorities stand further up. */
const PARTS: [priority: number, rows: () => ZBPanelEntry[]][] = [
  [10, copRows],
  [9, statisRows],
  [ZBConsts.PRIORITY_NONE, channelRows],
  [ZBConsts.PRIORITY_NONE, configRows],
];

/** Comes before the modules start: theirs stand below. */
export function listenForPanelRows(): void {
  const command = ZBConsts.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG;
  for (const [priority, rows] of PARTS) {
    ZBEventDispatcher.getInstance().addListener(command, priority, (event) => event.addToList(rows()));
  }
}
