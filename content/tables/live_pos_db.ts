/*
 * Describes the two homes, with the words that go with each.
 */
import { table } from '../schema/table';

/**
 * The ids are what map_area_db gives as livePosId: 1 for AreaContainer, 2 for AreaHouse.
 */
export default table('live_pos_db', [
  {
    id: 1,
    wayPoint: 'posContainerDoor',
    name: '集装箱小屋',
    desc: '不要钱，铁皮的。下雨的时候像有人在屋顶炒豆子。',
    words: [
      '今晚的星星，比昨天多三颗。',
      '铁皮屋会唱歌，就是只会一个调。',
      '明天也要加油，先从起床开始。',
      '把烦恼叠好，放在鞋子旁边。',
      '河水声比闹钟好听多了。',
    ],
  },
  {
    id: 2,
    wayPoint: 'posHouseDoor',
    name: '河景公寓',
    desc: '有真正的床，有窗，窗外有一整条河。',
    words: [
      '床这么软，可能是云做的。',
      '窗外的灯一盏一盏睡着了。',
      '自己的门，关起来声音都轻。',
      '今天走了好多路，脚先说晚安。',
    ],
  },
]);
