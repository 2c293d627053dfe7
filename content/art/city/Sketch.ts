import { circle, ellipse, group, icon, path, rect, shade, stroke } from '../draw';
import { lettering, textWidth } from '../lettering';

/** Pixels for a unit of what stands in the city: all that a large phone shows. Its pages are the largest of the game. */
export const CITY_SCALE = 1.5;

/** panes of a lit window: one, two side by side, or four */
export type Panes = 'one' | 'two' | 'four';

export interface LitWindow {
  /** upper left corner of the glass */
  x: number;
  y: number;
  width: number;
  height: number;
  panes: Panes;
  /** behind glass with goods in it the light is only a shimmer */
  soft?: boolean;
}

/** warm light on the ground and the walls at night */
export interface Glow {
  x: number;
  y: number;
  radius: number;
  colour: string;
}

interface WindowStyle {
  frame?: string;
  panes?: Panes;
  sill?: boolean;
  flowers?: boolean;
  /** light by day too: pubs and shops */
  lit?: boolean;
  /** never lit */
  dark?: boolean;
}

interface SignStyle {
  fill?: string;
  letters?: string;
  line?: string;
  size?: number;
  spacing?: number;
  icon?: string;
  width?: number;
}

const GLASS = '#9bd8f7';
const STREAK = '#d4f1ff';
const LIT = '#ffdd86';
const UNDER = '#3a2030';

/**
 * A drawing of something that stands on the ground. The origin is the middle of its base line, y points down: what
 * stands has negative y. Besides the picture it notes which windows are lit at night, and where light falls.
 */
export class Sketch {
  readonly windows: LitWindow[] = [];
  readonly glows: Glow[] = [];
  /** the light of a street lamp */
  lamp: Glow | null = null;
  private readonly parts: string[] = [];
  private count = 0;

  get svg(): string {
    return this.parts.join('');
  }

  add(...parts: string[]): this {
    this.parts.push(...parts);
    return this;
  }

  glow(x: number, y: number, radius: number, colour = '#ffd27a'): this {
    this.glows.push({ x, y, radius, colour });
    return this;
  }

  lampAt(x: number, y: number, radius: number, colour = '#ffd27a'): this {
    this.lamp = { x, y, radius, colour };
    return this;
  }

  /** soft shadow along the foot */
  shadow(width: number): this {
    return this.add(rect(-width / 2 + 4, -10, width + 18, 22, 11, '#4a3a52', 'opacity=".18"'));
  }

  wall(width: number, height: number, colour: string): this {
    return this.add(
      rect(-width / 2, -height, width, height, 4, colour),
      rect(width / 2 - width * 0.09, -height, width * 0.09, height, 3, shade(colour, 0.88)),
      rect(-width / 2, -12, width, 12, 2, shade(colour, 0.78)),
    );
  }

  /** roof with four slopes over a wall of the given size */
  hipRoof(width: number, height: number, rise: number, colour: string): this {
    const half = width / 2;
    const dark = shade(colour, 0.86);
    this.add(
      path(
        `M${-half - 14} ${-height + 10}L${-half + 26} ${-height - rise}H${half - 26}L${half + 14} ${-height + 10}z`,
        colour,
        `stroke="${colour}" stroke-width="8" stroke-linejoin="round"`,
      ),
      path(`M${half - 26} ${-height - rise}L${half + 14} ${-height + 10}H${half - 22}z`, dark),
    );
    const lines = Math.round(rise / 22);
    for (let i = 1; i < lines; i++) {
      const x = half - 26 + (40 * i) / lines;
      const y = -height - rise + ((rise + 10) * i) / lines;
      this.add(stroke(`M${-x} ${y}H${x}`, dark, 3.5, 'opacity=".75"'));
    }
    return this.add(
      rect(-half - 19, -height + 6, width + 38, 11, 5.5, shade(colour, 0.76)),
      rect(-half - 2, -height + 17, width + 4, 8, 0, UNDER, 'opacity=".14"'),
    );
  }

  /** flat roof with a parapet */
  flatRoof(width: number, height: number, colour: string, rise = 44): this {
    const left = -width / 2;
    return this.add(
      rect(left - 7, -height - rise, width + 14, rise + 14, 6, shade(colour, 0.82)),
      rect(left + 6, -height - rise + 10, width - 12, rise - 12, 4, shade(colour, 0.95)),
      rect(left - 7, -height - 4, width + 14, 16, 5, shade(colour, 1.35)),
      rect(left, -height + 12, width, 7, 0, UNDER, 'opacity=".13"'),
    );
  }

  window(x: number, y: number, width: number, height: number, style: WindowStyle = {}): this {
    const { frame = '#ffffff', panes = 'two', sill = true, flowers, lit, dark } = style;
    this.add(rect(x - 4, y - 4, width + 8, height + 8, 5, frame), rect(x, y, width, height, 2.5, lit ? LIT : GLASS));
    if (!lit)
      this.add(
        path(
          `M${x} ${y + height * 0.62}L${x + width * 0.62} ${y}h${width * 0.22}L${x} ${y + height * 0.86}z`,
          STREAK,
          'opacity=".75"',
        ),
      );
    if (panes !== 'one') this.add(rect(x + width / 2 - 1.8, y, 3.6, height, 0, frame));
    if (panes === 'four') this.add(rect(x, y + height / 2 - 1.8, width, 3.6, 0, frame));
    if (sill) this.add(rect(x - 8, y + height + 3, width + 16, 7, 3, shade(frame, 0.88)));
    if (flowers) {
      this.add(rect(x - 5, y + height - 2, width + 10, 13, 4, '#a3623c'));
      for (let i = 0; i < 4; i++)
        this.add(circle(x + 2 + (i * (width - 4)) / 3, y + height - 6, 6.5, i % 2 ? '#ff7d9d' : '#4fb45f'));
    }
    // the same seven of ten every night
    if (lit || (!dark && (this.count++ * 7) % 10 < 7)) this.windows.push({ x, y, width, height, panes });
    return this;
  }

  /** a shop front whose goods stay visible at night */
  shimmer(x: number, y: number, width: number, height: number): this {
    this.windows.push({ x, y, width, height, panes: 'one', soft: true });
    return this;
  }

  door(
    x: number,
    width: number,
    height: number,
    colour: string,
    style: { frame?: string; glass?: boolean } = {},
  ): this {
    const { frame = shade(colour, 0.72), glass } = style;
    this.add(
      rect(x - width / 2 - 6, -height - 6, width + 12, height + 6, 6, frame),
      rect(x - width / 2, -height, width, height, 3, colour),
    );
    if (glass) {
      const pane = width / 2 - 10;
      for (const left of [x - width / 2 + 7, x + 3]) {
        this.add(rect(left, -height + 8, pane, height - 20, 3, '#a9def8'));
        this.windows.push({ x: left, y: -height + 8, width: pane, height: height - 20, panes: 'one' });
      }
      this.add(rect(x - 7, -height * 0.52, 4, 22, 2, '#fff'), rect(x + 3, -height * 0.52, 4, 22, 2, '#fff'));
    } else
      this.add(
        rect(x - width / 2 + 9, -height + 10, width - 18, height * 0.34, 4, shade(colour, 1.18)),
        rect(x - width / 2 + 9, -height * 0.5, width - 18, height * 0.36, 4, shade(colour, 1.1)),
        circle(x + width / 2 - 9, -height * 0.5, 4, '#ffd54a'),
      );
    return this.add(rect(x - width / 2 - 12, -5, width + 24, 9, 4, '#cfc0ab'));
  }

  /** striped cloth over a shop front */
  awning(x: number, y: number, width: number, height: number, colours: [string, string], stripes = 8): this {
    const step = width / stripes;
    this.add(rect(x + 4, y + height - 2, width - 8, 10, 3, UNDER, 'opacity=".16"'));
    for (let i = 0; i < stripes; i++)
      this.add(
        path(
          `M${x + i * step} ${y}h${step + 0.6}v${height - step * 0.5}a${step / 2} ${step / 2} 0 0 1 ${-step - 0.6} 0z`,
          colours[i % 2],
        ),
      );
    return this.add(rect(x - 3, y - 5, width + 6, 9, 4, shade(colours[0], 0.82)));
  }

  /** plate with the name of the place; x is its middle, y its upper edge */
  sign(x: number, y: number, text: string, style: SignStyle = {}): this {
    const { fill = '#fff', letters = '#fff', line = '#fff', size = 30, spacing = 3 } = style;
    const written = textWidth(text, { size, spacing });
    const width = style.width ?? written + 42 + (style.icon ? size + 10 : 0);
    const height = size + 22;
    const left = x - width / 2;
    this.glow(x, y + height / 2, Math.round(width * 0.62), '#fff0c8');
    this.add(
      rect(left + 3, y + 5, width, height, 10, UNDER, 'opacity=".2"'),
      rect(left, y, width, height, 10, fill),
      rect(left + 4, y + 4, width - 8, height - 8, 7, 'none', `stroke="${line}" stroke-width="2" opacity=".65"`),
    );
    if (style.icon) this.add(icon(style.icon, left + 16, y + height / 2 - size * 0.58, size * 1.16));
    return this.add(
      lettering(text, x + (style.icon ? size * 0.5 + 3 : 0), y + height / 2, {
        size,
        fill: letters,
        align: 'center',
        spacing,
      }),
    );
  }

  airCon(x: number, y: number): this {
    return this.add(
      rect(x, y, 40, 28, 4, '#e8ecef'),
      rect(x + 32, y, 8, 28, 3, '#cdd4da'),
      circle(x + 16, y + 14, 10, '#c3ccd3'),
      circle(x + 16, y + 14, 3.5, '#8e99a3'),
    );
  }

  pot(x: number, y: number, size = 44): this {
    return this.add(
      ellipse(x + 3, y, size * 0.36, size * 0.1, '#4a3a52', 'opacity=".18"'),
      icon('potted-plant', x - size / 2, y - size * 0.95, size),
    );
  }

  /** an open box of goods */
  crate(x: number, y: number, goods: string, colour = '#c98a4b'): this {
    return this.add(
      rect(x, y - 24, 50, 24, 4, colour),
      rect(x, y - 24, 50, 5, 2, shade(colour, 1.2)),
      rect(x, y - 11, 50, 4, 0, shade(colour, 0.84)),
      ...[0, 1, 2].map((i) => icon(goods, x + 1 + i * 15, y - 42, 22)),
    );
  }

  /** another sketch inside this one, its lights and windows included */
  place(x: number, y: number, other: Sketch): this {
    for (const window of other.windows) this.windows.push({ ...window, x: window.x + x, y: window.y + y });
    for (const glow of other.glows) this.glows.push({ ...glow, x: glow.x + x, y: glow.y + y });
    return this.add(group(x, y, other.svg));
  }
}
