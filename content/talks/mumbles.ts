/*
 * Adds remarks that fit only a certain stretch of the story, as pairs of a condition and a text.
 * `index.ts` appends them to what a person says in passing anyway. The conditions at the top are
 * built on each other and on those of the quests, so a change to one reaches whoever uses it.
 */
import type { ResidentName } from '../cast';
import { FERRY_IS_SECRET, NOBODY_KNOWS_WHAT_TO_SAY, OWES, SILENCE } from '../quests/secrets';
import { LET_IT_REST } from '../quests/thoughts';
import type { Remark } from './Talk';

/** What the street mumbles in passing, week by week. */

const ANONYMOUS_GIFTS = 'mainTaskProgress>1&&mainTaskProgress<8';
/**
 * Starts at 8, right where `ANONYMOUS_GIFTS` ends with 7, so the two never hold together.
 * `PUNCTUAL` narrows it further: on day 12 a progress of 12 is enough, 11 is not.
 */
const SWEETS = `mainTaskProgress>7&&${OWES}`;
/** each evening has moved the story on */
const PUNCTUAL = `${SWEETS}&&mainTaskProgress>=day`;

/** the ferry goes again, and a door on the third floor is open */
const AFTERWARDS = `PLOTMAINSTATE(1524)==4&&${LET_IT_REST}`;

/**
 * Not everybody needs an entry; whoever has none simply gets nothing added. Each remark here has
 * its condition first, for a bare text would be heard all through the game.
 */
export const mumbles: Partial<Record<ResidentName, Remark[]>> = {
  赵安: [
    [ANONYMOUS_GIFTS, '地铁口亮了。亮得我都看见自己困了。'],
    [SILENCE, '您口袋里那部手机，安静得很用力。'],
    [AFTERWARDS, '别跑，末班船等您。'],
  ],
  罗大姐: [
    [ANONYMOUS_GIFTS, '谁家借了梯子没还？……我家的！'],
    [FERRY_IS_SECRET, '今天天气！不错！没别的！'],
    [NOBODY_KNOWS_WHAT_TO_SAY, '……白菜，一块。'],
  ],
  陈棋王: [[ANONYMOUS_GIFTS, '这两片新瓦颜色不对。雨倒是喜欢。']],
  包阿姨: [
    [ANONYMOUS_GIFTS, '谁半夜扛梯子？我没打听，我就是没睡。'],
    [`${SILENCE}&&hr>=21`, '快九点五十了，干点什么好呢。'],
    [FERRY_IS_SECRET, '我从不打听！你也别打听！'],
    [AFTERWARDS, '302 今天出门了！先迈的左脚！我没看！'],
  ],
  温医生: [[SWEETS, '最近糖好多。进货渠道：风。']],
  刘工头: [
    [PUNCTUAL, '新来的又准时了，真没劲！'],
    [FERRY_IS_SECRET, '小声！七叔来了！'],
    [NOBODY_KNOWS_WHAT_TO_SAY, '轻拿轻放。……我说我自己。'],
  ],
  沈曼: [[PUNCTUAL, '他准时一次，准时两次……还准时。']],
  周大海: [
    [FERRY_IS_SECRET, '我没在修船！我在修……鞋！'],
    [NOBODY_KNOWS_WHAT_TO_SAY, '今天的鱼……就这么大。'],
    [AFTERWARDS, '你欠我一根葱！欠着！'],
  ],
  韩伯: [
    [SILENCE, '今晚电话响不响？说不定。'],
    [NOBODY_KNOWS_WHAT_TO_SAY, '今天……不说了。'],
  ],
  阿树: [[SILENCE, '你的手机，今天还好吗？']],
  方敬明: [
    [SILENCE, '昨夜全城来电：零通。账对不上。'],
    [NOBODY_KNOWS_WHAT_TO_SAY, '今天天气……是个天气。'],
    [AFTERWARDS, '本日：全城互相欠着。平。'],
  ],
  石三爷: [[FERRY_IS_SECRET, '没有的事。这块“没有的事”，成色不错。']],
  小凯: [[FERRY_IS_SECRET, '我什么都不知道！连船都不知道！']],
};
