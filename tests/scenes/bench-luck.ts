/** The games of luck while something moves on them: a finger scratches, the drum turns, townsfolk bid. */
import { assets, type Stage } from '../../src/engine';
import type { Engine } from '../../src/engine/platform/startEngine';
import { mgrBag } from '../../src/game/manager/mgrBag';
import { mgrDirector } from '../../src/zbframework/manager/mgrDirector';
import type { DialogBase } from '../../src/zbframework/view/DialogBase';
import data from './data';
import { median, nextFrame, report } from './timing';

const FRAMES = 180;
/**
 * Frames 0 to 29 count for neither the rate nor the median, so both rest on the other 150.
 */
const WARM_UP = 30;
const ENTRANCE = 440;

/** what happens in a frame */
type Play = (dialog: any, count: number) => void;

export default async function benchLuck(stage: Stage, { renderer }: Engine): Promise<void> {
  await data(stage);
  mgrBag.addItemAmount(2, 90_000, '');
  stage.paused = true;
  // The bound original is kept for the benchmark alone. With the method replaced, a call to
  // renderer.draw from elsewhere draws nothing and adds nothing to the times.
  const draw = renderer.draw.bind(renderer);
  renderer.draw = () => {};

  // Moves the game on by exactly 1/60 s per call, whatever the real clock says, and leaves the
  // stage paused again.
  const step = () => {
    stage.paused = false;
    stage.frame(1 / 60);
    stage.paused = true;
  };
  const frame = () => {
    const before = performance.now();
    step();
    draw();
    return performance.now() - before;
  };

  const measure = async (view: string, context: object, play: Play) => {
    const dialog = mgrDirector.openDialog<DialogBase>(view, context);
    do {
      await nextFrame();
      frame();
    } while (assets.loading);
    // everybody comes in and stands still
    for (let i = 0; i < ENTRANCE; i++) step();
    const script: number[] = [];
    const whole: number[] = [];
    let started = 0;
    for (let i = 0; i < FRAMES; i++) {
      const now = await nextFrame();
      if (i === WARM_UP) started = now;
      play(dialog, i);
      script.push(frame());
    }
    // Between the start of frame 30 and this extra wait lie 150 intervals: 2,500 ms would give a
    // rate of 60.
    const rate = (FRAMES - WARM_UP) / (((await nextFrame()) - started) / 1000);
    const { gl } = renderer.pixi;
    // Reading a pixel back makes the script wait until the GPU has finished, so these 20 frames
    // time the drawing too. They come after the rate is taken, because that wait would lower it.
    for (let i = 0; i < 20; i++) {
      await nextFrame();
      play(dialog, FRAMES + i);
      const before = performance.now();
      frame();
      gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
      whole.push(performance.now() - before);
    }
    dialog.closeDialog(true);
    return { rate, script: median(script.slice(WARM_UP)), whole: median(whole) };
  };

  /** to and fro along a row, slowly enough that the ticket lasts */
  const scratch: Play = (_dialog, count) => {
    // A triangle wave: count 0 gives 480, 30 gives 60 and 60 gives 480 again, while y drops by 72
    // every 80 frames.
    const x = 60 + 420 * Math.abs(((count / 30) % 2) - 1);
    const y = 680 - Math.floor(count / 80) * 72;
    if (!count) stage.touches.start(1, x, y);
    else stage.touches.move(1, x, y);
  };
  const shake: Play = (dialog, count) => {
    if (count) return;
    dialog.selectedInfo = { 1: 3, 2: 8, 3: 14, 4: 21, 5: 29 };
    dialog.shake();
  };
  const bid: Play = (dialog, count) => {
    if (!count) dialog.AUCTION_FSM.setNextState(3);
    // With 200 counts in all, bids fall on 30, 90 and 150; the frames between them show what each
    // one sets off.
    if (count % 60 !== 30) return;
    const bidder = dialog.auctionNpcs[count % dialog.auctionNpcs.length];
    Object.assign(dialog, { bidNpcId: bidder.npcId, bidTime: 9 });
    dialog.AUCTION_FSM.setNextState(5);
  };
  report({
    scratch: await measure('vLottery2Dialog', { ticketId: 2 }, scratch),
    shake: await measure('vLotteryShakeBallDialog', {}, shake),
    bid: await measure('vContainerDialog', {}, bid),
  });
}
