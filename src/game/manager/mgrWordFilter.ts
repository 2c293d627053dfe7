import { Manager } from '../../zbframework/manager/Manager';

const SYMBOL = /[\p{P}\p{S}\p{Z}\p{C}]/u;
/** as parts of a text, in any case */
const REFUSED_WORDS = [
  '傻逼',
  '操你',
  '妈的',
  '他妈',
  '王八蛋',
  '婊子',
  '贱人',
  '色情',
  '赌博',
  '毒品',
  'fuck',
  'shit',
];

/** Judges names before the game takes them. */
export class mgrWordFilter extends Manager {
  static hasSymbol(text: string): boolean {
    return SYMBOL.test(text);
  }

  /** true when the text may be used */
  static checkStr(text: string): boolean {
    const lower = text.toLowerCase();
    return !REFUSED_WORDS.some((word) => lower.includes(word));
  }
}
