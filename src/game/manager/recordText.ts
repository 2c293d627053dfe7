import { Base64 } from '../../zbframework/utils/Base64';
import { compress, decompress } from '../../zbframework/utils/tools/packing';
import { parseStoredRecord, type StoredRecord } from './storedData';

/** A day record as a text to copy and paste. */
export function writeRecordText(record: StoredRecord): string {
  return Base64.encode(compress(JSON.stringify(record)));
}

/** Reads such a text back; a record in plain JSON is taken too, also wrapped in the call that once loaded it. */
export function readRecordText(text: string): StoredRecord {
  const json = unpack(text).replace("mgrGameTimer.inputCurRecord('", '').replace("');", '');
  return parseStoredRecord(json);
}

function unpack(text: string): string {
  let decoded = text;
  try {
    decoded = Base64.decode(text);
    return decompress(decoded);
  } catch {
    return decoded;
  }
}
