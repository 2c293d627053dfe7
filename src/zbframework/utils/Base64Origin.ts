import { Base64Codec } from './Base64Codec';

/** for the answers of a native host */
export const Base64Origin = new Base64Codec();
