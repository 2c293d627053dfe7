/*
 * The few things every part of a simulated life does: count and change gold, read and advance the
 * game's clock, take a chance and watch a video. They work on the shared managers, so they act on
 * whichever life is being played.
 */
import { mgrAd } from '../../../src/game/manager/host/mgrAd';
import { mgrBag } from '../../../src/game/manager/mgrBag';
import { mgrGameTimer } from '../../../src/game/manager/mgrGameTimer';
import { Tools } from '../../../src/zbframework/utils/Tools';

const GOLD = 2;

export const gold = (): number => mgrBag.getItemAmount(GOLD);
/**
 * a negative amount spends, as Player does for pleasures
 */
export const earn = (amount: number): void => void mgrBag.addItemAmount(GOLD, amount, '');

export const hour = (): number => mgrGameTimer.getHour();
/**
 * the timer takes seconds: half an hour is 1,800
 */
export const pass = (hours: number): void => mgrGameTimer.trySkipTime(3600 * hours);

/** with this chance */
export const happens = (chance: number): boolean => Tools.randomFloat(0, 1) < chance;

// ---- videos

let watched = 0;

export const canWatch = (adEventId: string): boolean => mgrAd.preCheckCanTriggerAdEvent(adEventId);

/** to its end; false when none may be had */
export function watch(adEventId: string): boolean {
  if (!canWatch(adEventId)) return false;
  // reports a finished video straight to the manager, without showing one; the serial number grows
  // with each, over all lives
  mgrAd.onMsgSdkOpenAdvResult({ code: 1, userData: JSON.stringify({ adEventId, serialNumber: ++watched }) });
  return true;
}
