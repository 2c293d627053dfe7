import { Base64RecordOutput } from './Base64RecordOutput';

/** The record's text form: Base64 with "_" for "=", so that chat apps and links leave it whole. */
export const Base64 = {
  encode: (text: string): string => Base64RecordOutput.encode(text).replaceAll('=', '_'),
  decode: (text: string): string => Base64RecordOutput.decode(text.replaceAll('_', '=')),
};
