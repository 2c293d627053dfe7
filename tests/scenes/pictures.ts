/*
 * Paints numbered squares on one shared canvas and registers each as a frame of its own.
 */
import { assets, type Frame } from '../../src/engine';
import { frameOf, sourceOf } from '../../src/engine/render/textures';

/** a page of coloured pictures under "PREFIX0", "PREFIX1" …, as an atlas would bring them */
export function makeAtlas(prefix: string, count: number, size = 32): void {
  // The smallest square grid that holds them: 10 pictures need 4 columns, so a canvas of 128 at
  // size 32.
  const columns = Math.ceil(Math.sqrt(count));
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = columns * size;
  const brush = canvas.getContext('2d') as CanvasRenderingContext2D;
  const source = sourceOf(canvas);
  for (let i = 0; i < count; i++) {
    const x = (i % columns) * size;
    const y = Math.floor(i / columns) * size;
    brush.fillStyle = `hsl(${(i * 360) / count} 60% 60%)`;
    brush.fillRect(x + 1, y + 1, size - 2, size - 2);
    const frame: Frame = frameOf(`${prefix}${i}`, source);
    // The source is the whole page, so size and rectangle are narrowed to one cell.
    frame.width = frame.height = size;
    frame.entry = { p: -1, r: [x, y, size, size] };
    assets.put(frame.path, 'frame', frame);
  }
}
