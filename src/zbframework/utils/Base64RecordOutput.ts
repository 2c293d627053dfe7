import { Base64Codec } from './Base64Codec';

/** for the saved record as text, see `Base64` */
export const Base64RecordOutput = new Base64Codec();
