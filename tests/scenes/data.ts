/*
 * Brings up the game's managers on a bare stage, in an order that matters. The stage and the
 * framework come first, then the files, whose text fills the configuration tables, then the saved
 * record, and last the managers' own onLoad. Only then does the page's query add items to the bag
 * and open a dialog, since both need all of that. Another scene can await the function and go on
 * with a running game.
 */
import { cfg } from '../../src/cfg';
import { assets, type Stage } from '../../src/engine';
import { connectFramework } from '../../src/game/connectFramework';
import { mgrBag } from '../../src/game/manager/mgrBag';
import { mgrBuff } from '../../src/game/manager/mgrBuff';
import { mgrGame } from '../../src/game/manager/mgrGame';
import { mgrGameTimer } from '../../src/game/manager/mgrGameTimer';
import { mgrPlayer } from '../../src/game/manager/mgrPlayer';
import { mgrRecord } from '../../src/game/manager/mgrRecord';
import { mgrDirector } from '../../src/zbframework/manager/mgrDirector';
import { mgrPool } from '../../src/zbframework/manager/mgrPool';
import { mgrTip } from '../../src/zbframework/manager/mgrTip';
import { Tools } from '../../src/zbframework/utils/Tools';

/**
 * The record, the clock and the bag without the city around them, for runs in a browser.
 * preview.html?scene=data&open=vBagDialog opens a dialog over them, with the context given as JSON.
 */
export default async function data(stage: Stage): Promise<void> {
  mgrDirector.openStage(stage);
  connectFramework();
  Object.assign(globalThis, { mgrBag, mgrBuff, mgrGame, mgrGameTimer, mgrPlayer, mgrRecord, mgrDirector, mgrTip, cfg });
  await new Promise<void>((resolve, reject) => {
    const files = [
      { path: 'cfg/cfg', type: 'text' },
      { path: 'cfg/buildingAndNpcData', type: 'json' },
      { path: 'cfg/navigationMeshData', type: 'json' },
      { path: '2d/animation/defaultDialogOpen', type: 'clip' },
      { path: '2d/animation/defaultDialogClose', type: 'clip' },
    ] as const;
    // Files that this build doesn't have are left out of the list; one that is listed and fails
    // rejects the promise and ends the scene.
    assets.loadList(
      files.filter(({ path, type }) => assets.has(path, type)),
      (error) => (error ? reject(error) : resolve()),
    );
  });
  cfg.setAllDbs(JSON.parse(Tools.decompress(assets.peek<string>('cfg/cfg', 'text') ?? '')));
  mgrRecord.init();
  // A page may set this global beforehand to start from a cloud record. It is taken in after init
  // and before the write timer starts.
  const { cloudCopy } = globalThis as { cloudCopy?: string };
  if (cloudCopy !== undefined) mgrRecord.receiveCloudRecord(cloudCopy, () => {});
  mgrRecord.beginRecordWriteTimer();
  mgrPool.onLoad();
  mgrPlayer.onLoad();
  mgrGameTimer.onLoad();

  const query = new URLSearchParams(location.search);
  // A list of pairs of item and amount: give=[[2,500]] adds 500 of item 2.
  for (const [itemId, amount] of JSON.parse(query.get('give') ?? '[]')) mgrBag.addItemAmount(itemId, amount, '');
  const view = query.get('open');
  if (view) mgrDirector.openDialog(view, JSON.parse(query.get('context') ?? '{}'));
}
