import type { TextStyle } from '../host';
import { TextBase } from './TextBase';
import { balanceLines, breakLines, ellipsis, plainLines, type TextLine } from './textLayout';

/**
 * none: the node follows the text; shrink: the text gets smaller until it fits the node; wrap: fixed width, the node's
 * height follows; clip: wrapped and cut to the node; ellipsis: one line, cut with "…".
 */
export type Overflow = 'none' | 'shrink' | 'wrap' | 'clip' | 'ellipsis';

/** smaller texts can't be read on a phone */
const LEAST_SIZE = 16;

/** A text. Its size is right as soon as a property is set; the renderer only draws the ready lines. */
export class Label extends TextBase {
  readonly drawKind: string = 'label';
  private _bold = false;
  private _spacing = 0;
  private _align: 'left' | 'center' | 'right' = 'center';
  private _valign: 'top' | 'middle' | 'bottom' = 'middle';
  private _overflow: Overflow = 'none';
  private _outline = -1;
  private _outlineWidth = 0;
  private _maxWidth = Infinity;
  private _balanced = false;
  private _hanging = true;
  private ready: TextLine[] = [];
  private readySize = 24;

  get bold(): boolean {
    return this._bold;
  }
  set bold(value: boolean) {
    this._bold = value;
    this.remeasure();
  }

  get spacing(): number {
    return this._spacing;
  }
  set spacing(value: number) {
    this._spacing = value;
    this.remeasure();
  }

  get align(): 'left' | 'center' | 'right' {
    return this._align;
  }
  set align(value: 'left' | 'center' | 'right') {
    this._align = value;
    this.redraw();
  }

  get valign(): 'top' | 'middle' | 'bottom' {
    return this._valign;
  }
  set valign(value: 'top' | 'middle' | 'bottom') {
    this._valign = value;
    this.redraw();
  }

  get overflow(): Overflow {
    return this._overflow;
  }
  set overflow(value: Overflow) {
    this._overflow = value;
    this.remeasure();
  }

  /**
   * A text whose node follows it gets smaller rather than wider than this; lines with a fixed length set it. The node of
   * a wrapped text is as wide as the text, and at most this wide.
   */
  get maxWidth(): number {
    return this._maxWidth;
  }
  set maxWidth(value: number) {
    if (this._maxWidth === value) return;
    this._maxWidth = value;
    this.remeasure();
  }

  /** lines of like length, for short texts in the middle of something */
  get balanced(): boolean {
    return this._balanced;
  }
  set balanced(value: boolean) {
    this._balanced = value;
    this.remeasure();
  }

  /** whether a mark may stand beyond the end of a wrapped line */
  get hanging(): boolean {
    return this._hanging;
  }
  set hanging(value: boolean) {
    this._hanging = value;
    this.remeasure();
  }

  /** colour of the outline as 0xrrggbb, −1 for none */
  get outline(): number {
    return this._outline;
  }
  set outline(value: number) {
    this._outline = value;
    this.redraw();
  }
  /** width of the whole stroke */
  get outlineWidth(): number {
    return this._outlineWidth;
  }
  set outlineWidth(value: number) {
    this._outlineWidth = value;
    this.redraw();
  }

  /** the lines as they are drawn */
  get lines(): readonly TextLine[] {
    this.layOut();
    return this.ready;
  }
  /** the size in which they are drawn, smaller than `fontSize` when the text had to shrink */
  get drawnSize(): number {
    this.layOut();
    return this.readySize;
  }
  /** width of the widest line */
  get textWidth(): number {
    let width = 0;
    for (const line of this.lines) width = Math.max(width, line.width);
    return width;
  }

  override onLoad(): void {
    this.node.on('sizechanged', this.boxChanged, this);
    this.layOut();
  }

  private boxChanged(): void {
    if (!this.laying && this._overflow !== 'none') this.remeasure();
  }

  protected override fitLines(): void {
    const { node } = this;
    const style = { fontSize: this.fontSize, bold: this._bold, spacing: this._spacing };
    this.readySize = this.fontSize;
    if (this._overflow === 'none') {
      const width = this.fitWidth(style);
      node.setSize(width, this.ready.length * this.lineHeight);
    } else if (this._overflow === 'ellipsis') {
      this.ready = plainLines(ellipsis(this.text.replaceAll('\n', ' '), style, node.width), style);
    } else if (this._overflow === 'shrink') this.shrink(style);
    else if (this._overflow === 'wrap') {
      const follows = this._maxWidth < Infinity;
      this.ready = this.breakUp(style, follows ? this._maxWidth : node.width);
      const width = follows ? Math.max(0, ...this.ready.map((line) => line.width)) : node.width;
      node.setSize(width, this.ready.length * this.lineHeight);
    } else {
      this.ready = this.breakUp(style, node.width);
      this.ready.length = Math.min(this.ready.length, Math.max(1, Math.floor(node.height / this.lineHeight)));
    }
  }

  private breakUp(style: TextStyle, width: number): TextLine[] {
    if (this._balanced) return balanceLines(this.text, style, width);
    return breakLines(this.text, style, width, this._hanging);
  }

  /** one size for all lines, in which the widest is narrow enough; returns its width */
  private fitWidth(style: TextStyle): number {
    for (let size = this.fontSize; ; size--) {
      style.fontSize = size;
      this.readySize = size;
      this.ready = plainLines(this.text, style);
      const width = Math.max(0, ...this.ready.map((line) => line.width));
      if (width <= this._maxWidth) return width;
      if (size > LEAST_SIZE) continue;
      this.ready = this.ready.map(({ text }) => plainLines(ellipsis(text, style, this._maxWidth), style)[0]);
      return this._maxWidth;
    }
  }

  private shrink(style: TextStyle): void {
    const { node } = this;
    for (let size = this.fontSize; ; size--) {
      style.fontSize = size;
      const lineHeight = (this.lineHeight * size) / this.fontSize;
      const oneLine = node.height < lineHeight * 2;
      this.ready = oneLine ? plainLines(this.text, style) : this.breakUp(style, node.width);
      this.readySize = size;
      const fits =
        this.ready.every((line) => line.width <= node.width + 0.5) && this.ready.length * lineHeight <= node.height + 1;
      if (fits) return;
      if (size > LEAST_SIZE) continue;
      this.cut(style, oneLine ? 1 : Math.max(1, Math.floor((node.height + 1) / lineHeight)));
      return;
    }
  }

  /** what doesn't fit in the smallest size ends with "…" */
  private cut(style: TextStyle, most: number): void {
    const missing = this.ready.length > most;
    this.ready.length = Math.min(this.ready.length, most);
    this.ready = this.ready.map(({ text }, i) => {
      const whole = missing && i === most - 1 ? `${text}…` : text;
      return plainLines(ellipsis(whole, style, this.node.width), style)[0];
    });
  }
}
