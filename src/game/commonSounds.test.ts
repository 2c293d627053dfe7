/*
 * Sends item messages through the real message bus and checks which sound reaches mgrSound, whose
 * play is replaced so that nothing is heard.
 */
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { MsgHandler } from '../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../zbframework/manager/mgrSound';
import { Const } from './Const';
import { playCommonSounds } from './commonSounds';

beforeAll(playCommonSounds);
afterEach(() => vi.restoreAllMocks());

// 200 and 201 stand on both sides of the limit for much gold; a loss and another item still call
// play, but with SOUND.none.
it.each([
  [Const.ITEM_ID_GOLD, 200, SOUND.coin],
  [Const.ITEM_ID_GOLD, 201, SOUND.coins],
  [Const.ITEM_ID_GOLD, -50, SOUND.none],
  [101, 3, SOUND.none],
])('lets item %i sound when %i of it arrive', (itemId, amount, sound) => {
  const play = vi.spyOn(mgrSound, 'play').mockImplementation(() => {});
  MsgHandler.sendMsg('MSG_ITEM_AMOUNT_CHANGED', { itemId, amount });
  expect(play).toHaveBeenCalledWith(sound);
});
