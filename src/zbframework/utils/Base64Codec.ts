const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=';

/** Standard Base64 of the UTF-8 bytes of a text. The platform's own codec is not used: it knows no UTF-8. */
export class Base64Codec {
  readonly nativeBase64 = false;
  private readonly values = new Uint8Array(256).fill(255);

  constructor() {
    for (let i = 0; i < 64; i++) this.values[ALPHABET.charCodeAt(i)] = i;
  }

  encode(text: string): string {
    const bytes = new TextEncoder().encode(text);
    const parts: string[] = [];
    for (let i = 0; i < bytes.length; i += 3) {
      const left = bytes.length - i;
      const group = (bytes[i] << 16) | ((bytes[i + 1] ?? 0) << 8) | (bytes[i + 2] ?? 0);
      parts.push(
        ALPHABET[group >> 18] +
          ALPHABET[(group >> 12) & 63] +
          ALPHABET[left > 1 ? (group >> 6) & 63 : 64] +
          ALPHABET[left > 2 ? group & 63 : 64],
      );
    }
    return parts.join('');
  }

  /** Skips line breaks and blanks, as pasted texts have them; fails on anything else that is not Base64 or UTF-8. */
  decode(text: string): string {
    const digits = text.replace(/\s+/g, '').replace(/={0,2}$/, '');
    if (digits.length % 4 === 1) throw new Error('Base64: the text is cut');
    const bytes = new Uint8Array(Math.floor((digits.length * 3) / 4));
    let at = 0;
    let bits = 0;
    let held = 0;
    for (let i = 0; i < digits.length; i++) {
      const code = digits.charCodeAt(i);
      const value = code < 256 ? this.values[code] : 255;
      if (value === 255) throw new Error(`Base64: foreign character "${digits[i]}"`);
      held = ((held << 6) | value) & 0xffffff;
      bits += 6;
      if (bits >= 8) {
        bits -= 8;
        bytes[at++] = (held >> bits) & 255;
      }
    }
    return new TextDecoder('utf-8', { fatal: true, ignoreBOM: true }).decode(bytes);
  }
}
