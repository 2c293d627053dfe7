import { BEFORE_THE_VOYAGE, NOBODY_AT_302, OWES } from '../quests/secrets';
import { begins } from '../talks/effects';
import { type Letter, me, pick, slowly, talk } from './Letter';

/** First he cares, then he remembers that he is a creditor. While his calls have stopped he writes nothing at all. */

export const qianYoucai: Letter[] = [
  talk(
    42,
    `day>=4&&isRain==0&&hr<17&&${OWES}`,
    '不下雨的日子，我也写。',
    '别以为我就没话说。',
    pick(me(1, '您说', '您说。', '……'), me(2, '太阳也晒人', '太阳也晒人，您戴帽子。', '我戴墨镜。……谁让你管我了！')),
    '你欠的钱，晴天也欠着。',
  ),
  talk(
    21,
    `day>=3&&${OWES}`,
    '今天有风。',
    '手吹僵了怎么数钱。',
    '数我的钱。',
    pick(
      me(1, '我去买手套', '我去买副手套。', '买厚的。薄的漏风，还漏硬币。'),
      me(2, '您那边也有风？', '您那边也有风？', '我有牛奶。你管好你自己的手。'),
    ),
    '走路把手揣兜里。',
    '兜里有我的钱，一起捂着。',
  ),
  talk(
    22,
    `day>=9&&${OWES}`,
    '有人到处夸我。',
    '查到了，是你。',
    pick(
      me(2, '说的是实话', '我说的是实话。', '实话更要小声。'),
      me(1, '那不夸了', '那以后不夸了。', '……也不用一句都不夸。'),
    ),
    '干我这行，是要让人怕的。',
    '今天有个小孩冲我笑。你负责。',
  ),
  talk(
    23,
    `day>=16&&${OWES}`,
    '你家灯泡多少瓦？',
    pick(
      me(2, '二十五瓦', '二十五瓦。', '太暗，伤眼睛。'),
      me(2, '您问这个干吗', '您问这个干吗？', '我问的是灯，又没问你。'),
    ),
    '伤了眼睛，看不清欠条。',
    '你门口有只六十瓦的。别人掉的。',
    '我怎么知道？……我猜的。',
  ),
  {
    ...talk(
      24,
      `mainTaskProgress>26&&${NOBODY_AT_302}`,
      '欠条收到没有？',
      '第一遍写成请柬了。',
      pick(
        me(2, '请柬也行', '请柬也行，几点？', '没有几点！……没有几点。'),
        me(1, '字写得很正', '收到了，字写得很正。', '写废了四张。纸钱我自己出。'),
      ),
      '302 没人。',
      { say: '你替我去看看，是不是真没人。', does: begins(1511) },
    ),
    atOnce: true,
  },
  {
    ...talk(
      25,
      'day==32&&mainTaskProgress>26',
      '新年好。群发的。',
      pick(
        me(2, '群里就我一个', '群里就我一个？', '别人还没拉。'),
        me(2, '新年好', '新年好。您吃了吗？', '……这句平时归我说。'),
      ),
      '门口那只信封不是我放的。',
      '里面也没有十八块。',
    ),
    atOnce: true,
  },
  talk(
    26,
    `day>=43&&mainTaskProgress>41&&${BEFORE_THE_VOYAGE}`,
    '“借”字，左边一个人。',
    '右边是从前。',
    '谁造的字，多管闲事。',
    pick(
      me(2, '那“还”字呢', '那“还”字呢？', '一个“不”，在路上走。……更管闲事。'),
      me(2, '您又在写信？', '您又在写信？', '在记账！记到第三页，还没有数字。'),
    ),
    slowly('“七叔”两个字，我倒是写得很熟了。'),
  ),
  {
    ...talk(
      27,
      'hr<11',
      '早。',
      pick(
        me(2, '早，有事？', '早。有事？', '没了。就是想试试早上打字。'),
        me(2, '您起这么早', '您起这么早？', '洗碗。你那只。洗了两遍。'),
      ),
      '白天的字，是要亮一点。',
    ),
    since: 1521,
  },
  // somebody owes the player now, and has taken the night bus
  {
    ...talk(
      61,
      'mainTaskProgress>60&&hr<9',
      '早。',
      '去趟地铁口，带个包子。',
      pick(
        me(2, '接谁？', '接谁？', '你电话里那个。第一班车。'),
        me(2, '什么馅的？', '什么馅的？', '热的就行。你那年的也没挑。'),
      ),
    ),
    atOnce: true,
  },
];
