import type { TableSet } from '../../../content/schema';
import { cfg } from '../../cfg';
import { FakeHost } from '../../engine/test/FakeHost';
import { connectManagers } from '../manager/connectManagers';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrRecord } from '../manager/mgrRecord';

/** Brings up the data side of the game for a test: a few table rows, and a stored record as text or data. */
export function startTestGame(tables: object = {}, stored?: string | object): FakeHost {
  const host = new FakeHost().install();
  cfg.setAllDbs(structuredClone(tables) as TableSet);
  if (stored)
    host.storage.setItem(mgrRecord.storageKey(), typeof stored === 'string' ? stored : JSON.stringify(stored));
  connectManagers();
  mgrRecord.bNeedFlush = false;
  mgrRecord.recordSyncCalls.length = 0;
  mgrRecord.init();
  mgrGameTimer.loadRecord();
  mgrGameTimer.initAllManager();
  return host;
}

/** what the store holds now */
export function storedRecord(host: FakeHost): any {
  return JSON.parse(host.storage.getItem(mgrRecord.storageKey()) ?? 'null');
}
