import { Component } from '../core/Component';
import { SceneNode } from '../core/SceneNode';
import { Label } from './Label';

/** The device's own text entry, laid over the box while somebody types. The page installs one. */
export interface TextEntry {
  /** Opens over the box, if wished with all its text selected; typing goes to `box.type`, the end to `box.blur`. */
  open(box: EditBox, bSelect: boolean): void;
  close(box: EditBox): void;
}

/**
 * A text that the player can change. Events on the node, each with the box: "editbegan", "textchanged" (typing only),
 * "editreturn", "editended".
 */
export class EditBox extends Component {
  /** installed by the page; without one only code can type */
  static entry: TextEntry | null = null;

  /** characters at most; 0: any number */
  maxLength = 0;
  multiline = false;
  password = false;
  numeric = false;
  fontSize = 24;
  textColor = 0x4a3528;
  placeholder = '';
  placeholderSize = 0;
  placeholderColor = 0xb9a58c;
  align: 'left' | 'center' | 'right' = 'left';
  padding = 10;
  private _text = '';
  private editing = false;
  private label: Label | null = null;

  get text(): string {
    return this._text;
  }
  set text(value: string) {
    this._text = this.fitting(String(value ?? ''));
    this.show();
  }

  override onLoad(): void {
    const { node } = this;
    // a copied box brings its child along
    const child = node.getChildByName('TEXT') ?? new SceneNode('TEXT');
    this.label = child.getComponent(Label) ?? child.addComponent(Label);
    this.label.overflow = this.multiline ? 'clip' : 'ellipsis';
    node.addChild(child);
    node.on('sizechanged', this.show, this);
    node.on('touchend', () => this.focus(), this);
    this.show();
  }

  override onDisable(): void {
    this.blur();
  }

  /** opens the keyboard */
  focus(bSelect = false): void {
    const { stage } = this.node;
    if (this.editing || !this.enabled || !stage) return;
    if (stage.keyOwner instanceof EditBox) stage.keyOwner.blur();
    this.editing = true;
    stage.keyOwner = this;
    this.show();
    this.node.emit('editbegan', this);
    EditBox.entry?.open(this, bSelect);
  }

  blur(): void {
    if (!this.editing) return;
    this.editing = false;
    const { stage } = this.node;
    if (stage?.keyOwner === this) stage.keyOwner = null;
    EditBox.entry?.close(this);
    this.show();
    this.node.emit('editended', this);
  }

  /** what the player has typed: the whole new text */
  type(text: string): void {
    const before = this._text;
    this.text = text;
    if (before !== this._text) this.node.emit('textchanged', this);
  }

  /** the player pressed the return key */
  submit(): void {
    this.node.emit('editreturn', this);
    if (!this.multiline) this.blur();
  }

  private fitting(text: string): string {
    const line = this.multiline ? text : text.replace(/[\r\n]+/g, ' ');
    return this.maxLength > 0 ? [...line].slice(0, this.maxLength).join('') : line;
  }

  private show(): void {
    const { label, node } = this;
    if (!label) return;
    const empty = this._text === '';
    const child = label.node;
    child.setSize(node.width - 2 * this.padding, node.height);
    child.setPosition((0.5 - node.anchorX) * node.width, (0.5 - node.anchorY) * node.height);
    // the device's own entry shows the text while it is open
    child.drawn = !(this.editing && EditBox.entry);
    child.color = empty ? this.placeholderColor : this.textColor;
    label.align = this.align;
    label.valign = this.multiline ? 'top' : 'middle';
    label.fontSize = empty ? this.placeholderSize || this.fontSize : this.fontSize;
    label.text = empty ? this.placeholder : this.password ? '•'.repeat([...this._text].length) : this._text;
  }
}
