import type { EditBox, TextEntry } from '../components/EditBox';
import { FONT_FAMILY } from '../render/font';

/** Lays the browser's own text field over an edit box while somebody types. */
export class PageTextEntry implements TextEntry {
  private field: HTMLInputElement | HTMLTextAreaElement | null = null;
  private box: EditBox | null = null;

  constructor(private readonly canvas: HTMLCanvasElement) {
    // the game keeps its touches to itself, so that the browser wouldn't close the keyboard
    canvas.addEventListener('pointerdown', () => this.field?.blur());
    window.addEventListener('resize', () => {
      if (this.field && this.box) this.place(this.field, this.box);
    });
  }

  open(box: EditBox, bSelect: boolean): void {
    this.remove();
    const field = document.createElement(box.multiline ? 'textarea' : 'input');
    if (field instanceof HTMLInputElement) {
      field.type = box.password ? 'password' : 'text';
      if (box.numeric) field.inputMode = 'numeric';
    }
    if (box.maxLength > 0) field.maxLength = box.maxLength;
    field.value = box.text;
    field.className = 'entry';
    this.place(field, box);
    field.addEventListener('input', (event) => {
      // a word still being composed would be cut in the middle
      if ((event as InputEvent).isComposing) return;
      box.type(field.value);
      if (field.value !== box.text) field.value = box.text;
    });
    field.addEventListener('compositionend', () => box.type(field.value));
    field.addEventListener('keydown', (event) => {
      // what is typed here is no business of the game's
      event.stopPropagation();
      const { key, isComposing } = event as KeyboardEvent;
      if (isComposing) return;
      if (key === 'Enter' && !box.multiline) box.submit();
      if (key === 'Escape') box.blur();
    });
    field.addEventListener('blur', () => box.blur());
    document.body.append(field);
    this.field = field;
    this.box = box;
    // within the touch, else phones keep their keyboard closed
    field.focus();
    if (bSelect) field.select();
  }

  close(): void {
    this.remove();
  }

  private remove(): void {
    const { field } = this;
    this.field = this.box = null;
    field?.remove();
  }

  private place(field: HTMLElement, { node, fontSize, textColor, align, padding }: EditBox): void {
    const screen = this.canvas.getBoundingClientRect();
    const scale = screen.width / (node.stage?.width ?? screen.width);
    const corner = node.localToScreen(-node.anchorX * node.width, (1 - node.anchorY) * node.height);
    const opposite = node.localToScreen((1 - node.anchorX) * node.width, -node.anchorY * node.height);
    const zoom = ((opposite.x - corner.x) / Math.max(1, node.width)) * scale;
    Object.assign(field.style, {
      left: `${screen.left + corner.x * scale}px`,
      top: `${screen.bottom - corner.y * scale}px`,
      width: `${(opposite.x - corner.x) * scale}px`,
      height: `${(corner.y - opposite.y) * scale}px`,
      padding: `0 ${padding * zoom}px`,
      font: `${fontSize * zoom}px ${FONT_FAMILY}`,
      color: `#${textColor.toString(16).padStart(6, '0')}`,
      textAlign: align,
    });
  }
}
