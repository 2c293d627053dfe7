import sharp from 'sharp';

/** Colours of a screenshot, as "rrggbb". */
export class Pixels {
  private constructor(
    private readonly data: Buffer,
    readonly width: number,
    readonly height: number,
    private readonly channels: number,
  ) {}

  static async of(png: Buffer): Promise<Pixels> {
    const { data, info } = await sharp(png).raw().toBuffer({ resolveWithObject: true });
    return new Pixels(data, info.width, info.height, info.channels);
  }

  at(x: number, y: number): string {
    const i = (Math.round(y) * this.width + Math.round(x)) * this.channels;
    return this.data.subarray(i, i + 3).toString('hex');
  }

  /** whether a colour lies close to another: smooth edges and rounding differ a little between browsers */
  near(x: number, y: number, color: string, tolerance = 12): boolean {
    const found = Buffer.from(this.at(x, y), 'hex');
    return Buffer.from(color, 'hex').every((value, i) => Math.abs(value - found[i]) <= tolerance);
  }
}
