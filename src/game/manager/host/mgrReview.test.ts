/*
 * Checks whom mgrReview asks for a rating and what holds it back. The review page is replaced by a
 * spy, whose calls are counted.
 */
import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { host } from '../../../engine';
import { startTestGame } from '../../test/startTestGame';
import { mgrRecord } from '../mgrRecord';
import { mgrCop } from './mgrCop';
import { mgrNetwork } from './mgrNetwork';
import { mgrReview } from './mgrReview';
import { mgrSdk } from './mgrSdk';

let asked: MockInstance;

beforeEach(() => {
  startTestGame({});
  asked = vi.spyOn(mgrSdk, 'openReview').mockReturnValue();
  mgrReview.loadRecord();
  mgrReview.markUnreview();
});
afterEach(() => {
  // Clears the remote ratio so that it doesn't reach the next test.
  mgrCop.onReceiveSdkCop('');
  vi.restoreAllMocks();
});

/**
 * Returns the total of calls since the test began, not those of this offer alone.
 */
function offer(percent: number): number {
  mgrCop.onReceiveSdkCop(JSON.stringify({ pop_review_ratio: percent }));
  mgrReview.tryShowReviewDialog();
  return asked.mock.calls.length;
}

it('asks the wanted share of players, each of them once', () => {
  expect(offer(0)).toBe(0);
  expect(offer(100)).toBe(1);
  expect([offer(100), mgrReview.isReview()]).toEqual([1, false]);
  // Reading the record again shows that the answer was saved and not just held in memory.
  mgrReview.loadRecord();
  expect(mgrReview.isReview()).toBe(false);
  mgrReview.markUnreview();
  expect(offer(100)).toBe(2);
});

it('waits for the network, and for the next day after an invitation', () => {
  const offline = vi.spyOn(mgrNetwork, 'tryCheckNetwork').mockImplementation((_yes, no) => no());
  // An attempt without a network doesn't use up the player's one invitation.
  expect([offer(100), mgrReview.isReview()]).toEqual([0, true]);
  offline.mockRestore();
  // With `lastReviewTime` at 0 the player may still be asked, so only the alert earlier today can
  // stop the offer. The times are in seconds, hence the division.
  mgrRecord.setData('mgrReview', { lastAlertTime: host.now() / 1000, lastReviewTime: 0 });
  mgrReview.loadRecord();
  expect(offer(100)).toBe(0);
});
