/*
 * Plays whole auctions in vContainerDialog on a test stage, with simulated seconds, taps and
 * touches, and checks state, price and gold. The states seen here are 1 and 2 up to the scan, 3
 * for bidding, 4 for the calls and 7 once it is decided. Each test starts from a fresh game;
 * openAuction() restarts it with its own bidders and prices and stops at the bidding. The variable
 * auction is shared, so state() and bid() work only after a dialog has been opened.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrPool } from '../../../../zbframework/manager/mgrPool';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrContainerAuction, worthOf } from '../../../manager/mgrContainerAuction';
import { registerComponents } from '../../../registerComponents';
import { luckTables } from '../../../test/luckTables';
import { startTestGame } from '../../../test/startTestGame';
import type { vContainerDialog } from './vContainerDialog';

let stage: TestStage;
let tips: string[];
let auction: vContainerDialog;

beforeAll(() => loadTemplates('dialog/vContainerDialog', 'dialog/vContainerResultDialog', 'node/vMsgTip'));
beforeEach(() => {
  vi.restoreAllMocks();
  startTestGame(luckTables, { mgrGameTimer: { curRecord: { time: 30000 } } });
  stage = openTestScreen();
  registerComponents();
  mgrPool.onLoad();
  tips = [];
  // Tips are collected here instead of being shown, so a test looks for them in tips and not among
  // the texts on the stage.
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void tips.push(text));
  vi.spyOn(mgrAd, 'preCheckCanTriggerAdEvent').mockReturnValue(false);
  own(50000);
  // Draws until box 2 comes up, because openAuction() changes the prices of that box only. If
  // luckTables never offered box 2, this loop would not end.
  while (mgrContainerAuction.getContainerInfo().boxId !== 2) mgrContainerAuction.generateContainerInfo();
});
afterEach(() => {
  // The dialogs are destroyed first, so that errors raised on the way out are caught by the check
  // as well.
  DialogBase.destroyAll();
  expect(stage.host.errors()).toEqual([]);
});

/**
 * Sets the gold to an amount by adding the difference: own(2499) with 50000 in the bag adds
 * -47501.
 */
const own = (gold: number) => mgrBag.addItemAmount(2, gold - mgrBag.getItemAmount(2), '');
const gold = () => mgrBag.getItemAmount(2);
const state = () => auction.AUCTION_FSM.getCurState();

/** opens the hall with bidders who raise as often as told, and goes on to the bidding */
function openAuction(ratio: number[], bidders: [number, number] = [2, 2]): void {
  const boxes = {
    ...luckTables.container_blind_box_db,
    2: { ...luckTables.container_blind_box_db[2], originPrice: 2000, perAddPrice: 500 },
  };
  // An empty list leaves the bidders silent; a list of ones makes as many raises certain.
  boxes[2].addPriceRatio = ratio;
  // A range such as [2, 2] leaves no chance in the number of bidders.
  const base = { 1: { ...luckTables.container_base_config_db[1], auctionNpcNumRange: bidders } };
  // The drawn container is copied and handed to the new game as its record, so the restart keeps
  // box 2 and the prices set above apply.
  const kept = structuredClone(mgrContainerAuction.getContainerInfo());
  const record = { mgrGameTimer: { curRecord: { time: 30000, mgrContainerAuction: { containerInfo: kept } } } };
  stage.host.install();
  startTestGame({ ...luckTables, container_blind_box_db: boxes, container_base_config_db: base }, record);
  stage.host.install();
  own(50000);
  auction = mgrDirector.openDialog<vContainerDialog>('vContainerDialog');
  // The change to state 2 comes between 6.9 and 7.2 seconds, which the two checks enclose.
  stage.run(6.9);
  expect(state()).toBe(1);
  stage.run(0.3);
  expect(state()).toBe(2);
  // The scan is ended by its button, so the tests need not wait for it to run out.
  stage.tapText('结束扫描');
  stage.run(0.1);
  expect(state()).toBe(3);
}

/** after a look at what is for sale */
function bid(): void {
  // A bid tapped right after the scan is not accepted, as the first test below shows, so every
  // helper bid waits first.
  stage.run(0.75);
  stage.tapNode(auction.buttonBid.node);
}

test('a finger that goes on tapping as the scan ends has not bid, and bids once it has seen the price', () => {
  openAuction([]);
  const { x, y } = stage.centreOf(auction.buttonBid.node);
  const hurry = () => {
    stage.tap(x, y);
    stage.run(0.4);
  };
  // Three taps 0.4 seconds apart leave the count at 0; the fourth is the first to bid.
  for (let taps = 0; taps < 3; taps++) hurry();
  expect([auction.bidCount, auction.bMySelfBid]).toEqual([0, false]);
  hurry();
  expect([auction.bidCount, auction.bMySelfBid]).toEqual([1, true]);
});

test('what has been said about the torch leaves the price free', () => {
  // The real tips are needed here, since the text would otherwise never reach the stage and the
  // check would prove nothing.
  vi.mocked(mgrTip.showMsgTip).mockRestore();
  openAuction([]);
  stage.run(0.5);
  expect(stage.findText('现在可以滑动手电观察集装箱内部!')).toBeNull();
});

test('a container that nobody else wants costs the first bid, and another one takes its place', () => {
  openAuction([]);
  const { itemIds } = auction.containerInfo;
  bid();
  stage.run(0.1);
  // The first bid is 2000 + 500 = 2500. It hides the bid button but takes no gold yet.
  expect([auction.price, auction.bMySelfBid, auction.buttonBid.node.active, gold()]).toEqual([
    2500,
    true,
    false,
    50000,
  ]);
  // With no further bid the calls begin about ten seconds later.
  stage.run(10.1);
  expect([state(), stage.texts().includes('2500一次，还有出价没？')]).toEqual([4, true]);
  stage.run(6.7);
  expect([state(), gold()]).toEqual([4, 50000]);
  // The price is taken only when the container is sold: 50000 - 2500 = 47500. That falls between
  // 16.9 and 17.3 seconds after the bid.
  stage.run(0.4);
  expect([state(), gold()]).toEqual([7, 47500]);
  stage.run(4);
  // nobody sighs who never bid
  const sighs = ['早知道再加一口！', '唉，手慢了。', '下一箱一定是我的。'];
  expect(sighs.filter((words) => stage.texts().includes(words))).toEqual([]);
  stage.tapText('卖出');
  stage.run(0.5);
  // Selling adds the worth of the goods to what was left after paying.
  expect([gold(), DialogBase.hasDialogExists()]).toEqual([47500 + worthOf(itemIds), false]);
  expect(mgrContainerAuction.getContainerInfo().itemIds).not.toBe(itemIds);
});

test('nothing is sold while the player is called away', () => {
  openAuction([]);
  stage.run(10.5);
  expect(state()).toBe(4);
  // A minute away would be enough for all the calls, yet the count still stands at 1 on return.
  stage.host.hidden = true;
  stage.host.advance(60_000);
  stage.host.hidden = false;
  stage.run(0.1);
  expect([state(), auction.callCount]).toEqual([4, 1]);
});

test('whoever leaves with the highest bid is asked, and meanwhile nothing is sold', () => {
  openAuction([]);
  bid();
  stage.run(11);
  expect([state(), auction.callCount, auction.bMySelfBid]).toEqual([4, 1, true]);
  const ask = (calls: number) => {
    stage.tapNode(auction.buttonClose.node);
    // Thirty seconds would be plenty for the sale, so an unchanged count shows that the open
    // question holds the auction.
    stage.run(30);
    expect([state(), auction.callCount, gold()]).toEqual([4, calls, 50000]);
  };
  ask(1);
  stage.tapText('取消');
  // After the cancel the calls go on, and within this second the second one is made.
  stage.run(1);
  ask(2);
  stage.tapText('确定');
  stage.run(0.5);
  // Leaving gives up the highest bid without paying for it.
  expect([DialogBase.hasDialogExists(), gold()]).toEqual([false, 50000]);
});

test('the hostess says how the torch is held until somebody holds it', () => {
  // Opened directly and not through openAuction(), because that would end the scan that this test
  // watches.
  auction = mgrDirector.openDialog<vContainerDialog>('vContainerDialog');
  const bTold = () => stage.texts().some((text) => text.startsWith('按住手电筒'));
  stage.run(12);
  expect([state(), bTold()]).toEqual([2, true]);
  // Half a second of holding is enough to end the hint, while the scan itself goes on.
  stage.hold(auction.nodeTorch, 0.5);
  stage.run(5);
  expect([state(), bTold()]).toEqual([2, false]);
});

test('the torch shows what the finger points at, and every corner', () => {
  auction = mgrDirector.openDialog<vContainerDialog>('vContainerDialog');
  stage.run(8);
  const { nodeTorch, nodeInside, nodeHole } = auction;
  const { width, height } = nodeInside;
  // A point near the middle and two opposite corners stand for the whole inside.
  for (const [x, y] of [
    [0, -30],
    [-width / 2, height / 2],
    [width / 2, -height / 2],
  ]) {
    // The start is measured anew in each round, as the torch may have moved in the one before.
    const start = stage.centreOf(nodeTorch);
    const finger = nodeInside.localToScreen(x, y);
    stage.touches.start(1, start.x, start.y);
    stage.touches.move(1, finger.x, finger.y);
    // The hole need not be centred on the finger, but the finger has to lie within half its width.
    expect(Math.hypot(nodeHole.x - x, nodeHole.y - y)).toBeLessThan(nodeHole.width / 2);
    stage.touches.end(1, finger.x, finger.y);
    stage.run(0.5);
  }
});

test('what is kept lies in the bag once, however often one taps', () => {
  openAuction([]);
  const { itemIds } = auction.containerInfo;
  bid();
  // By 22 seconds after the bid the container has been sold to the player.
  stage.run(22);
  const keep = stage.findText('留下');
  // The node is looked up once and then tapped up to three times; a tap that removes it ends the
  // tapping.
  for (let i = 0; i < 3; i++) if (keep?.isValid) stage.tapNode(keep);
  // A container may hold the same thing twice, so the expected amount is how often the id occurs
  // in it.
  for (const id of itemIds) expect(mgrBag.getItemAmount(id)).toBe(itemIds.filter((other) => other === id).length);
  expect(gold()).toBe(47500);
});

test('two bidders take turns; one alone never bids against himself', () => {
  openAuction(Array(5).fill(1));
  const order: string[] = [];
  // 1800 steps of 1/30 second make a limit of 60 seconds, so a missing bid fails the test instead
  // of hanging it.
  for (let i = 0; i < 1800 && auction.bidCount < 5; i++) {
    const before = auction.bidCount;
    // One frame at a time, so that lastBidNpcId is read after each single bid.
    stage.run(1 / 30, 1 / 30);
    if (auction.bidCount > before) order.push(auction.lastBidNpcId);
  }
  expect(order).toHaveLength(5);
  for (let i = 1; i < order.length; i++) expect(order[i]).not.toBe(order[i - 1]);
  // Five raises from 2000 give 4500.
  expect(auction.price).toBe(2000 + 5 * 500);
  auction.closeDialog();

  // Nine raises would be certain, but the only bidder already holds the highest bid after his
  // first, so the count stays at 1 and he gets the container.
  openAuction(Array(9).fill(1), [1, 1]);
  stage.run(40);
  expect([auction.bidCount, state(), gold()]).toEqual([1, 7, 50000]);
  // everybody has seen its goods: it is not for sale again, whatever day it is
  const { containerInfo } = auction;
  expect(mgrContainerAuction.getContainerInfo()).not.toBe(containerInfo);
  mgrContainerAuction.loadRecord();
  // Loading the record may build a new object, so here the contents are compared and not the
  // identity.
  expect(mgrContainerAuction.getContainerInfo()).not.toEqual(containerInfo);
  stage.tapText('好的');
  stage.run(0.5);
  expect(DialogBase.hasDialogExists()).toBe(false);
});

test.each([
  [4, 6.1],
  [0, 10.1],
  [-2, 12.5],
])('a bidder whose time is %i bids after %d seconds', (bidTime, seconds) => {
  openAuction([]);
  // Nobody has been set to bid after openAuction([]), so the bidder and his time are put in by
  // hand.
  auction.bidNpcId = auction.auctionNpcs[0].npcId;
  auction.bidTime = bidTime;
  // The bid must fall within half a second: for 6.1 there is none after 5.75 seconds and one after
  // 6.25.
  stage.run(seconds - 0.35);
  expect(auction.bidCount).toBe(0);
  stage.run(0.5);
  // With -2 the calls have already begun, and the bid brings the auction back from state 4 to 3.
  expect([auction.bidCount, state(), auction.bMySelfBid]).toEqual([1, 3, false]);
});

test('nobody pays more than he has, and nobody at all leaves the container where it is', () => {
  openAuction([]);
  // One gold less than the first bid of 2500.
  own(2499);
  bid();
  stage.run(0.1);
  expect([tips.at(-1), auction.bidCount]).toEqual(['余额不足！', 0]);
  // Enough time for the bidding and all the calls to pass without a bid.
  stage.run(18);
  expect(stage.texts()).toContain('商品无人竞拍,已经流拍了!');
  expect([auction.nodeDeal.active, tips.includes('成交！')]).toEqual([false, false]);
  stage.tapText('好的');
  stage.run(0.5);
  expect([gold(), auction.isValid]).toEqual([2499, false]);
});

test('a container holds as much as was drawn, the rare things first', () => {
  const draw = (all: number, rare: number) => {
    // A single entry in each weight table makes the drawn numbers certain.
    const box = { ...luckTables.container_blind_box_db[1], allNumWeight: [[all, 1]], rareNumWeight: [[rare, 1]] };
    startTestGame({ ...luckTables, container_blind_box_db: { 1: box } });
    const rareIds = box.rareItemWeight.map(([id]) => id);
    return mgrContainerAuction.openBlindBox(1).map((id) => rareIds.includes(id));
  };
  // With two places and three rare things drawn, the places set the limit and both are rare; with
  // three places and one rare thing, the rest is filled with others.
  expect([draw(2, 3), draw(3, 1), draw(2, 0)]).toEqual([
    [true, true],
    [true, false, false],
    [false, false],
  ]);
  const rate = (value: number, price: number) => {
    startTestGame({ ...luckTables, supermarket_sell_db: { 3002: { id: 3002, sellPrice: value } } });
    return mgrContainerAuction.calcReturnRate([3002], price);
  };
  // The rate is the gain in percent of the price: (1000 - 800) / 800 gives 25, and (2000 - 3000) /
  // 3000 gives -33.33, rounded to two places.
  expect([rate(1000, 800), rate(700, 800), rate(2000, 3000), rate(500, 500)]).toEqual([25, -12.5, -33.33, 0]);
  stage.host.install();
});
