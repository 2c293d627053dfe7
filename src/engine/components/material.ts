/**
 * How a picture is drawn, beside its colour. The renderer knows the names and reads the parameters by name; one
 * material may be shared by many pictures.
 *
 * - "gray": parameter `amount` 0–1
 * - "tint": the picture in one colour; `color` 0xrrggbb, `amount` 0–1
 * - "flash": a bright band across the picture; `position` 0–1, `width` 0–1, `color`, `angle` in degrees
 */
export class Material {
  constructor(
    readonly name: string,
    readonly params: Record<string, number | readonly number[]> = {},
  ) {}

  set(name: string, value: number | readonly number[]): this {
    this.params[name] = value;
    return this;
  }

  number(name: string, otherwise: number): number {
    const value = this.params[name];
    return typeof value === 'number' ? value : otherwise;
  }
}

export const grayMaterial = new Material('gray', { amount: 1 });
export const tintMaterial = (color: number, amount = 1) => new Material('tint', { color, amount });
export const flashMaterial = (color = 0xffffff, width = 0.2, angle = 20) =>
  new Material('flash', { position: 0, width, color, angle });
