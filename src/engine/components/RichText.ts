import { assets } from '../assets/Assets';
import { host, type TextStyle } from '../host';
import { parseMarkup, type Run } from './richMarkup';
import { TextBase } from './TextBase';
import { leastWidth, TOKENS } from './textLayout';

/** A stretch of one line in one style, or a picture, ready to draw. */
export interface RichPiece {
  text: string;
  icon: string;
  color: number;
  fontSize: number;
  bold: boolean;
  /** left edge, from the node's anchor point */
  x: number;
  /** middle of the line, from the node's anchor point */
  y: number;
  width: number;
  height: number;
}

interface Line {
  pieces: RichPiece[];
  width: number;
  height: number;
}

/** A text with colours, sizes and pictures, see `parseMarkup`. The node takes its size. */
export class RichText extends TextBase {
  readonly drawKind = 'richtext';
  private _maxWidth = 0;
  private _align: 'left' | 'center' | 'right' = 'left';
  private ready: RichPiece[] = [];

  /** lines break here and the node keeps this width; 0: they break only where the text says so */
  get maxWidth(): number {
    return this._maxWidth;
  }
  set maxWidth(value: number) {
    this._maxWidth = value;
    this.remeasure();
  }

  get align(): 'left' | 'center' | 'right' {
    return this._align;
  }
  set align(value: 'left' | 'center' | 'right') {
    this._align = value;
    this.remeasure();
  }

  get pieces(): readonly RichPiece[] {
    this.layOut();
    return this.ready;
  }

  override onLoad(): void {
    this.node.on('anchorchanged', this.remeasure, this);
    this.layOut();
  }

  protected override fitLines(): void {
    const lines = this.breakRuns(parseMarkup(this.text));
    const widest = lines.reduce((most, line) => Math.max(most, line.width), 0);
    const width = this._maxWidth || widest;
    const height = lines.reduce((sum, line) => sum + line.height, 0);
    const { node } = this;
    node.setSize(width, height);
    this.ready = [];
    let top = (1 - node.anchorY) * height;
    const share = this._align === 'center' ? 0.5 : this._align === 'right' ? 1 : 0;
    for (const line of lines) {
      let x = (width - line.width) * share - node.anchorX * width;
      for (const piece of line.pieces) {
        piece.x = x;
        piece.y = top - line.height / 2;
        x += piece.width;
        this.ready.push(piece);
      }
      top -= line.height;
    }
  }

  private breakRuns(runs: Run[]): Line[] {
    const lines: Line[] = [];
    let line: Line = { pieces: [], width: 0, height: this.lineHeight };
    const next = () => {
      lines.push(line);
      line = { pieces: [], width: 0, height: this.lineHeight };
    };
    for (const run of runs) {
      const fontSize = run.size || this.fontSize;
      const style: TextStyle = { fontSize, bold: run.bold, spacing: 0 };
      for (const token of run.icon ? [''] : (run.text.match(TOKENS) ?? [])) {
        if (token === '\n') {
          next();
          continue;
        }
        const width = run.icon ? iconWidth(run.icon, fontSize) : host.measureText(token, style);
        const room = this._maxWidth > 0 ? this._maxWidth - line.width + 0.01 : Infinity;
        if (width > room && line.pieces.length && (run.icon || leastWidth(token, style) > room)) next();
        this.append(line, run, token, style, width);
      }
    }
    next();
    return lines;
  }

  /** joins texts of the same run, so that a line has few pieces */
  private append(line: Line, run: Run, token: string, style: TextStyle, width: number): void {
    const last = line.pieces[line.pieces.length - 1] as (RichPiece & { run?: Run }) | undefined;
    if (last && last.run === run && !run.icon) {
      line.width -= last.width;
      last.text += token;
      last.width = host.measureText(last.text, style);
      line.width += last.width;
      return;
    }
    const height = style.fontSize * (run.icon ? ICON_SIZE : 1);
    const piece = { ...run, run, text: token, fontSize: style.fontSize, x: 0, y: 0, width, height };
    line.pieces.push(piece);
    line.width += width;
    line.height = Math.max(line.height, Math.round(style.fontSize * 1.3));
  }
}

/** pictures stand a little higher than the text beside them */
const ICON_SIZE = 1.15;

function iconWidth(path: string, fontSize: number): number {
  const size = assets.frameSize(path);
  return fontSize * ICON_SIZE * (size ? size.width / size.height : 1);
}
