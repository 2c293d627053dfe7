/** Base64 of UTF-8 texts, with the alphabet as an option: 64 digits and the pad character. */
export class ZBBase64 {
  static readonly _defaultKeyStr = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=';

  static encode(text: string, alphabet = ZBBase64._defaultKeyStr): string {
    const bytes = new TextEncoder().encode(text);
    const pad = alphabet[64];
    let out = '';
    for (let i = 0; i < bytes.length; i += 3) {
      // Bytes past the end count as 0 here, and the pad character marks them below: "a" is 97,
      // which gives the digits 24 and 16 and then two pads, "YQ==".
      const group = (bytes[i] << 16) | ((bytes[i + 1] ?? 0) << 8) | (bytes[i + 2] ?? 0);
      out += alphabet[group >> 18] + alphabet[(group >> 12) & 63];
      out += i + 1 < bytes.length ? alphabet[(group >> 6) & 63] : pad;
      out += i + 2 < bytes.length ? alphabet[group & 63] : pad;
    }
    return out;
  }

  /** Characters outside the alphabet are skipped. */
  static decode(text: string, alphabet = ZBBase64._defaultKeyStr): string {
    const bytes: number[] = [];
    let bits = 0;
    let held = 0;
    for (const char of text) {
      const value = alphabet.indexOf(char);
      // Index 64 is the pad, which ends the text even if more characters follow.
      if (value === 64) break;
      if (value < 0) continue;
      held = (held << 6) | value;
      bits += 6;
      if (bits >= 8) {
        bits -= 8;
        bytes.push((held >> bits) & 255);
        // Only the bits not yet written stay, so `held` remains small however long the text is.
        // Bits left at the end make no whole byte and are dropped.
        held &= (1 << bits) - 1;
      }
    }
    return new TextDecoder().decode(new Uint8Array(bytes));
  }
}
