import { Drawable } from '../core/Component';

/** What labels and rich texts share: size and lines are right as soon as a property is set. */
export abstract class TextBase extends Drawable {
  /** the node's size is being changed from here */
  protected laying = false;
  private _text = '';
  private _fontSize = 24;
  private _lineHeight = 0;
  private stale = true;

  get text(): string {
    return this._text;
  }
  set text(value: string) {
    const text = String(value ?? '');
    if (this._text === text) return;
    this._text = text;
    this.remeasure();
  }

  get fontSize(): number {
    return this._fontSize;
  }
  set fontSize(value: number) {
    if (this._fontSize === value) return;
    this._fontSize = value;
    this.remeasure();
  }

  /** distance of the lines; 1.3 times the font size when 0 */
  get lineHeight(): number {
    return this._lineHeight || Math.round(this._fontSize * 1.3);
  }
  set lineHeight(value: number) {
    this._lineHeight = value;
    this.remeasure();
  }

  /** after every change, and when the font has arrived */
  remeasure(): void {
    this.stale = true;
    // the node's size has to be right for whoever reads it next
    this.layOut();
    this.redraw();
  }

  protected layOut(): void {
    if (!this.stale || this.laying || !this.node) return;
    this.stale = false;
    this.laying = true;
    this.fitLines();
    this.laying = false;
  }

  /** breaks the text into lines and gives the node its size */
  protected abstract fitLines(): void;
}
