/*
 * Measures what drawing a dialog costs and which nodes cause it. Each chosen dialog is opened, run
 * forward by hand until it has settled, and timed as a whole; then nodes are hidden one after
 * another and the time saved is noted. The lines are reported together at the end, so nothing is
 * handed over while measuring.
 */
import { assets, type SceneNode, type Stage } from '../../src/engine';
import type { Engine } from '../../src/engine/platform/startEngine';
import { mgrBag } from '../../src/game/manager/mgrBag';
import { mgrDirector } from '../../src/zbframework/manager/mgrDirector';
import data from './data';
import { median, nextFrame, report } from './timing';

export default async function cost(stage: Stage, { renderer }: Engine): Promise<void> {
  await data(stage);
  mgrBag.addItemAmount(2, 90_000, '');
  stage.paused = true;
  const draw = renderer.draw.bind(renderer);
  // The real draw is kept above, bound to its renderer. With the stage paused and this one
  // emptied, frames advance and pictures are drawn just where this code asks for it.
  renderer.draw = () => {};
  const step = () => {
    stage.paused = false;
    stage.frame(1 / 60);
    stage.paused = true;
  };
  const { gl } = renderer.pixi;
  const lines: string[] = [];
  const cost = async (n = 50) => {
    const whole: number[] = [];
    for (let i = 0; i < n; i++) {
      await nextFrame();
      const before = performance.now();
      draw();
      // Reading a pixel back makes the processor wait for the graphics work, so the time covers
      // the drawing and not just the issuing of commands.
      gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
      whole.push(performance.now() - before);
    }
    // The value a tenth of the way up the sorted times, index 5 of 50, keeps slow outliers from
    // other work out of the result.
    return [...whole].sort((a, b) => a - b)[Math.floor(n / 10)];
  };
  const open = async (view: string, context: object, prep: (d: any) => void) => {
    const dialog: any = mgrDirector.openDialog(view, context as any);
    // Steps and draws go on while files load, since a frame may ask for more of them.
    do {
      await nextFrame();
      step();
      draw();
    } while (assets.loading);
    // 440 steps of 1/60 second are a good 7 seconds, played without drawing.
    for (let i = 0; i < 440; i++) step();
    prep(dialog);
    for (let i = 0; i < 60; i++) {
      step();
      if (i % 10 === 0) draw();
    }
    const all = await cost(120);
    lines.push(`== ${view}: ${all.toFixed(1)} ms  (canvas ${gl.drawingBufferWidth}x${gl.drawingBufferHeight})`);
    const tryNode = async (node: SceneNode, depth: number) => {
      if (!node.active) return;
      node.active = false;
      const c = await cost();
      // The node is shown again before its children are tried, as each saving is measured against
      // the whole dialog.
      node.active = true;
      const saved = all - c;
      if (saved > 0.3) {
        lines.push(
          `${'  '.repeat(depth)}${node.name || '?'} ${Math.round(node.width)}x${Math.round(node.height)} ${(node as any).components.map((x: any) => x.drawKind ?? '').join(',')} saves ${saved.toFixed(1)}`,
        );
        if (depth < 5) for (const child of [...node.children]) await tryNode(child, depth + 1);
      }
    };
    for (const child of [...stage.root.children]) await tryNode(child, 1);
    dialog.closeDialog(true);
    for (let i = 0; i < 10; i++) step();
    lines.push(`   without: ${(await cost(120)).toFixed(1)}`);
  };
  const which = new URLSearchParams(location.search).get('which') ?? 'abc';
  if (which.includes('a'))
    await open('vLottery2Dialog', { ticketId: 2 }, () => {
      stage.touches.start(1, 60, 680);
      for (let i = 1; i < 40; i++) {
        // x sweeps from near 480 down to 60 at i = 30 and turns back; y moves up by 72 from i = 20
        // on, from 680 to 608.
        stage.touches.move(1, 60 + 420 * Math.abs(((i / 30) % 2) - 1), 680 - Math.floor(i / 20) * 72);
        step();
      }
    });
  if (which.includes('b'))
    await open('vLotteryShakeBallDialog', {}, (d) => {
      d.selectedInfo = { 1: 3, 2: 8, 3: 14, 4: 21, 5: 29 };
      d.shake();
    });
  if (which.includes('c'))
    await open('vContainerDialog', {}, (d) => {
      d.AUCTION_FSM.setNextState(3);
    });
  report(lines);
}
void median;
