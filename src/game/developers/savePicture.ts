import type { Stage } from '../../engine';

const CHANNELS = 4;

/** Turns a picture whose lines count from below; the given one stays as it is. */
export function filpYImage(pixels: Uint8Array, width: number, height: number): Uint8Array<ArrayBuffer> {
  const line = CHANNELS * width;
  const turned = new Uint8Array(line * height);
  for (let k = 0; k < height; k++) {
    const from = (height - 1 - k) * line;
    turned.set(pixels.subarray(from, from + line), k * line);
  }
  return turned;
}

/** Saves a part of the screen as a file; x and y are its lower left corner, in units of the design. */
export function savePicture(
  stage: Stage,
  rect: { x: number; y: number; width: number; height: number },
  name: string,
): void {
  stage.root.once('beforedraw', () => {
    // the picture is there as soon as this frame is drawn, and gone with the next
    queueMicrotask(() => {
      const canvas = document.querySelector<HTMLCanvasElement>('canvas.game');
      const gl = canvas?.getContext('webgl2');
      if (!canvas || !gl) return;
      const density = canvas.width / stage.width;
      const [x, y, width, height] = [rect.x, rect.y, rect.width, rect.height].map((n) => Math.round(n * density));
      const pixels = new Uint8Array(CHANNELS * width * height);
      gl.readPixels(x, y, width, height, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
      download(filpYImage(pixels, width, height), width, height, name);
    });
  });
}

function download(pixels: Uint8Array<ArrayBuffer>, width: number, height: number, name: string): void {
  const sheet = document.createElement('canvas');
  sheet.width = width;
  sheet.height = height;
  sheet.getContext('2d')?.putImageData(new ImageData(new Uint8ClampedArray(pixels.buffer), width, height), 0, 0);
  const link = document.createElement('a');
  link.href = sheet.toDataURL('image/png');
  link.download = `${name}.png`;
  link.click();
}
