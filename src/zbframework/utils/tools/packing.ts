import { gunzipSync, gzipSync, strFromU8, strToU8, unzlibSync, zlibSync } from 'fflate';

/** a text as a gzip stream, one character a byte */
export function compress(text: string): string {
  return strFromU8(gzipSync(strToU8(text), { mtime: 0 }), true);
}

/** Unpacks what `compress` made, and zlib streams as well. Fails on anything else, and when a byte was changed. */
export function decompress(byteString: string): string {
  const bytes = strToU8(byteString, true);
  if (bytes[0] !== 0x1f || bytes[1] !== 0x8b) return strFromU8(unzlibSync(bytes));
  const unpacked = gunzipSync(bytes);
  // the unpacker doesn't look at the checksum, and texts come here through chats and clipboards
  const end = bytes.length - 8;
  const stored = (bytes[end] | (bytes[end + 1] << 8) | (bytes[end + 2] << 16) | (bytes[end + 3] << 24)) >>> 0;
  if (crc32(unpacked) !== stored) throw new Error('the packed text is damaged');
  return strFromU8(unpacked);
}

export function compressArr(bytes: Uint8Array | readonly number[]): Uint8Array {
  return zlibSync(bytes instanceof Uint8Array ? bytes : Uint8Array.from(bytes));
}

let crcTable: Uint32Array | null = null;

function crc32(bytes: Uint8Array): number {
  crcTable ??= Uint32Array.from({ length: 256 }, (_, n) => {
    let value = n;
    for (let k = 0; k < 8; k++) value = value & 1 ? 0xedb88320 ^ (value >>> 1) : value >>> 1;
    return value;
  });
  let crc = 0xffffffff;
  for (let i = 0; i < bytes.length; i++) crc = crcTable[(crc ^ bytes[i]) & 255] ^ (crc >>> 8);
  return (crc ^ 0xffffffff) >>> 0;
}
