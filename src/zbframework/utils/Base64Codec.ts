const DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

/** Standard Base64 of the UTF-8 bytes of a text, the same everywhere: no platform's own codec is used. */
export class Base64Codec {
  readonly nativeBase64 = false;

  encode(text: string): string {
    const bytes = new TextEncoder().encode(text);
    let out = '';
    for (let i = 0; i < bytes.length; i += 3) {
      const group = (bytes[i] << 16) | (bytes[i + 1] << 8) | bytes[i + 2];
      out += DIGITS[group >> 18] + DIGITS[(group >> 12) & 63] + DIGITS[(group >> 6) & 63] + DIGITS[group & 63];
    }
    const missing = (3 - (bytes.length % 3)) % 3;
    return out.slice(0, out.length - missing) + '='.repeat(missing);
  }

  /** Skips line breaks and blanks, as pasted texts have them; fails on anything else that is not Base64 or UTF-8. */
  decode(text: string): string {
    const digits = text.replace(/\s+/g, '').replace(/={0,2}$/, '');
    if (digits.length % 4 === 1 || /[^A-Za-z0-9+/]/.test(digits)) throw new Error('Base64: cut, or none at all');
    const bytes = new Uint8Array((digits.length * 3) >> 2);
    for (let i = 0, held = 0, at = 0; i < digits.length; i++) {
      held = (held << 6) | DIGITS.indexOf(digits[i]);
      if (i % 4) bytes[at++] = held >> (6 - 2 * (i % 4));
    }
    return new TextDecoder('utf-8', { fatal: true, ignoreBOM: true }).decode(bytes);
  }
}
