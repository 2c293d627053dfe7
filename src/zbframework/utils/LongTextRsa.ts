import { JSEncrypt } from 'jsencrypt';

interface Key {
  n: { bitLength(): number };
  encrypt(text: string): string | false;
  decrypt(hex: string): string | false | null;
}

/** RSA for texts of any length, in blocks. Load this file only when it is needed: see `Tools.loadRsa`. */
export class LongTextRsa extends JSEncrypt {
  /** bytes of a block */
  getkeylength(): number {
    return Math.ceil((this.getKey() as unknown as Key).n.bitLength() / 8);
  }

  /** Base64 text of all blocks, or false */
  encryptUnicodeLong(text: string): string | false {
    try {
      const key = this.getKey() as unknown as Key;
      const digits = 2 * this.getkeylength();
      let hex = '';
      for (const run of cutIntoRuns(text, this.getkeylength() - 11)) {
        const block = key.encrypt(run);
        if (!block) return false;
        hex += block.padStart(digits, '0');
      }
      return btoa(hex.replace(/../g, (byte) => String.fromCharCode(Number.parseInt(byte, 16))));
    } catch {
      return false;
    }
  }

  /** the text again, or false */
  decryptUnicodeLong(base64Text: string): string | false {
    try {
      const key = this.getKey() as unknown as Key;
      const size = this.getkeylength();
      const bytes = atob(base64Text.trim());
      if (!bytes) return false;
      let text = '';
      for (let i = 0; i < bytes.length; i += size) {
        const run = key.decrypt(hexOf(bytes.slice(i, i + size)));
        if (run === false || run === null) return false;
        text += run;
      }
      return text;
    } catch {
      return false;
    }
  }
}

function hexOf(bytes: string): string {
  let hex = '';
  for (let i = 0; i < bytes.length; i++) hex += bytes.charCodeAt(i).toString(16).padStart(2, '0');
  return hex;
}

/** Runs of at most `limit` bytes; each code unit is encoded by itself, so half of a surrogate pair takes three. */
function cutIntoRuns(text: string, limit: number): string[] {
  const runs: string[] = [];
  let start = 0;
  let size = 0;
  for (let i = 0; i < text.length; i++) {
    const code = text.charCodeAt(i);
    const bytes = code < 0x80 ? 1 : code < 0x800 ? 2 : 3;
    if (size + bytes > limit) {
      runs.push(text.slice(start, i));
      start = i;
      size = 0;
    }
    size += bytes;
  }
  runs.push(text.slice(start));
  return runs;
}
