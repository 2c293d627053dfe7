import { mgrSdk } from '../host/mgrSdk';

/**
 * Some hosts allow no lottery. There 韩伯 sells treasure boxes, and whatever people say of his tickets is said of these.
 * Tickets of other kinds, such as those for the ferry, stay tickets.
 */

type Words = readonly [said: string | RegExp, instead: string][];

/** what would make no sense of a box, or doesn't say which tickets it is about */
const PHRASES: Words = [
  ['彩票站', '宝箱铺'],
  ['连“谢谢惠顾”都刮得破', '连锁都掰得断'],
  ['就只是一张纸了', '就只是一只空箱子了'],
  ['夹在书里了', '拿书压着呢'],
  ['哪一页？我是说', '哪一本？我是说'],
  ['怕我中了就走', '怕我发了就走'],
  ['中了两块。他请', '开出两块。他请'],
  ['今天不卖票，剪票', '今天不卖宝箱，剪船票'],
  ['这叠票', '这堆宝箱'],
  ['那票呢', '那宝箱呢'],
  ['票又没淋着', '宝箱又没淋着'],
  ['别买票', '别买宝箱'],
  ['就买一张', '就买一只'],
  ['那张票，忍住', '那只宝箱，忍住'],
  ['现在是张什么', '现在是只什么'],
  ['那儿的票', '那儿的宝箱'],
  ['哪张票', '哪只宝箱'],
  ['韩伯的赠票', '韩伯的赠品'],
  ['中了记得', '开出宝贝记得'],
  ['这张我看着', '这只我看着'],
  ['来回刮', '来回擦'],
  ['中了奖', '开出宝贝'],
  ['奖还没中，比萨先中了', '宝贝还没开出来，比萨先来了'],
  ['比萨中了', '比萨来了'],
  ['没中，他比你', '空的，他比你'],
  // the name over his kiosk is a picture
  ['lotterySelect/nameTickets', 'lotterySelect/nameBoxes'],
];

/** only here is every ticket one of his */
const LOTTERY = /彩票|刮|中奖|大奖/;
const WORDS: Words = [
  [/彩?票/g, '宝箱'],
  ['张', '只'],
  [/刮[奖卡]/g, '开箱'],
  [/刮[开完]/g, '打开'],
  ['刮', '开'],
  ['中奖', '开出宝贝'],
  ['大奖', '宝贝'],
  [/中了(?=\d)/g, '开出'],
];

const replace = (text: string, words: Words) =>
  words.reduce((said, [before, instead]) => said.replaceAll(before, instead), text);

/** The remote switch renames the lottery; it closes nothing. */
export const isLotteryClosed = () => mgrSdk.getCopNumberValueByKey('b_close_lottery') === 1;

/** as it may be said to this host */
export const asAllowed = (text: string) => (isLotteryClosed() ? inBoxes(text) : text);

export function inBoxes(text: string): string {
  const said = replace(text, PHRASES);
  return LOTTERY.test(said) ? replace(said, WORDS) : said;
}
