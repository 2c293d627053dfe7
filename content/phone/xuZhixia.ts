import { BEFORE_THE_VOYAGE, CAT_IS_BACK } from '../quests/secrets';
import { type Letter, me, photo, pick, talk } from './Letter';

/** Everything has a headline; the smaller the matter, the larger the letters. */
export const xuZhixia: Letter[] = [
  talk(
    6,
    // later she finds an old paper with the same headline
    'day>=4&&PLOTMAINSTATE(1211)<2',
    '急！头版：“今日无大事”。',
    '这五个字，哪个最要紧？',
    pick(
      me(2, '无', '“无”。', '我也这么想！我把它印大了一号。'),
      me(1, '事', '“事”。没有它你没饭吃。', '……这句不登报。'),
    ),
    '主编说太大了，像在骗人。',
    '那我改小。小得像真的。',
  ),
  talk(
    7,
    `day>=11&&${CAT_IS_BACK}`,
    '煤球把第八版睡皱了。',
    '只有天气预报还能读。',
    '明日天气：有猫。',
    pick(
      me(2, '几级猫？', '几级猫？', '四到五级，阵猫六级。请收好鱼。'),
      me(1, '要带伞吗', '要带伞吗？', '带鱼干。伞挡不住。'),
    ),
    '读者来信说，这是本报最准的一次。',
  ),
  talk(
    8,
    'day>=19',
    photo('duck'),
    '猜猜这是谁的后脑勺？',
    pick(
      me(3, '我的', '我的。', '错！是你左边那只鸭子的。'),
      me(2, '鸭子的', '鸭子的。', '对！……你怎么认得它？你俩熟？'),
    ),
    '你在画面外头。只拍到半只耳朵。',
    '标题：《公园常客二位》。',
  ),
  {
    ...talk(
      9,
      '',
      '明日：阴。后日：阴。',
      '大后日：阴。',
      '不是气你，是气象台说的。',
      pick(
        me(5, '气象台原话？', '气象台原话？', '……原话是晴。'),
        me(3, '那我带伞', '那我带伞。', '晴天带伞，像什么样子。……带着吧。'),
      ),
      '本报记者不接受采访。',
      '本报记者在公园，老位置。随便一写。',
    ),
    during: 1221,
  },
  talk(
    10,
    `day>=48&&mainTaskProgress>41&&${BEFORE_THE_VOYAGE}`,
    '主编嫌标题短。',
    '我说船够长了。',
    pick(
      me(2, '现在几个字？', '现在几个字？', '四个。数了三遍，怕跑掉一个。'),
      me(2, '加个感叹号', '加个感叹号。', '不加。它自己会响，它有汽笛。'),
    ),
    '底下一整版，我空着。',
    '谁在船上，谁自己写名字。',
  ),
];
