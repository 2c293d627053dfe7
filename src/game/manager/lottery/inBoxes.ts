import { mgrSdk } from '../host/mgrSdk';

/**
 * Some hosts allow no lottery. There 韩伯 sells treasure boxes, and whatever our people say of his tickets is said of
 * these. Only these words change: tickets of other kinds, such as those for the ferry, stay tickets. Of two that fit the
 * first counts.
 */
const WORDS = new Map([
  ['彩票站', '宝箱铺'],
  ['一张彩票', '一只宝箱'],
  ['那张彩票，韩伯替你刮完了', '那只宝箱，韩伯替你打开了'],
  ['刮彩票', '开宝箱'],
  ['彩票', '宝箱'],
  ['刮奖', '开箱'],
  ['刮卡', '开箱'],

  // what one does with them
  ['您自己刮不刮', '您自己开不开'],
  ['刮之前，先洗手', '开之前，先洗手'],
  ['慢慢刮，好运怕吵', '慢慢开，好运怕吵'],
  ['先刮左边，左边凉快', '先开左边，左边凉快'],
  ['按住来回刮', '按住来回擦'],
  ['刮开看看', '打开看看'],
  ['没刮开的', '没打开的'],
  ['全是没刮过的票', '全是没开过的宝箱'],
  [
    '没刮的票，每一张都可能是大奖。刮开了，就只是一张纸了',
    '没开的宝箱，每一只都可能是宝贝。打开了，就只是一只空箱子了',
  ],
  ['一张没刮的票', '一只没开的宝箱'],
  ['三千张票，一张没刮。你先去刮一张', '三千只宝箱，一只没开。你先去开一只'],
  ['票刮开了，没法再合上', '宝箱打开了，没法再当没开过'],
  ['我刮开了', '我打开了'],
  ['刮出什么了', '开出什么了'],
  ['刮一张', '开一只'],
  ['买一张，从来不刮', '买一只，从来不开'],
  ['就买一张', '就买一只'],
  ['走到家再刮', '走到家再开'],
  ['连“谢谢惠顾”都刮得破', '连锁都掰得断'],
  ['有张票。别刮', '有只宝箱。别开'],
  ['没刮，夹在书里了', '没开，拿书压着呢'],
  ['没刮', '没开'],
  ['你先别刮', '你先别开'],
  ['哪一页？我是说', '哪一本？我是说'],
  ['这张你拿着，别刮', '这只你拿着，别开'],

  // what may be in them
  ['听说有人中奖了', '听说有人开出宝贝了'],
  ['怎么才能不中奖', '怎么才能不开出宝贝'],
  ['下雨天中奖', '下雨天开出宝贝'],
  ['真有大奖呢', '真有宝贝呢'],
  ['一直是大奖', '一直是宝贝'],
  ['怕我中了就走', '怕我发了就走'],
  ['中了！', '宝贝！'],
  ['中了两块', '开出两块'],
  ['中了多少', '开出多少'],
  ['中了记得', '开出宝贝记得'],
  ['中了奖', '开出宝贝'],
  ['奖还没中，比萨先中了', '宝贝还没开出来，比萨先来了'],
  ['比萨中了', '比萨来了'],

  // where only the talk tells which tickets they are
  ['今天不卖票，剪票', '今天不卖宝箱，剪船票'],
  ['这叠票', '这堆宝箱'],
  ['那票呢', '那宝箱呢'],
  ['票又没淋着', '宝箱又没淋着'],
  ['别买票', '别买宝箱'],
  ['那张票，忍住', '那只宝箱，忍住'],
  ['现在是张什么', '现在是只什么'],
  ['那儿的票', '那儿的宝箱'],
  ['哪张票', '哪只宝箱'],
  ['韩伯的赠票', '韩伯的赠品'],
  ['这张我看着', '这只我看着'],

  // the name over his kiosk is a picture
  ['lotterySelect/nameTickets', 'lotterySelect/nameBoxes'],
]);
const SAID = new RegExp([...WORDS.keys()].join('|'), 'g');

/** The remote switch renames the lottery; it closes nothing. */
export const isLotteryClosed = () => mgrSdk.getCopNumberValueByKey('b_close_lottery') === 1;

export const inBoxes = (text: string) => text.replace(SAID, (said) => WORDS.get(said) ?? said);

/** as it may be said to this host */
export const asAllowed = (text: string) => (isLotteryClosed() ? inBoxes(text) : text);
