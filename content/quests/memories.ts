/*
 * Holds the player's own memories as fixed rows, each with a title, paragraphs and one picture.
 * The text of the fourth takes its sum from ALL_DEBTS, so that it needn't be written here a second
 * time.
 */
import type { NormalMemoryRow } from '../schema';
import { ALL_DEBTS } from './sums';

/** What the player remembers of the time before, and of the last night at the noodle shop. */

const PICTURES = '2d/ui/memory';
/**
 * Five pages to go with the five paragraphs of the arrival, the only memory that has more than one
 * picture.
 */
const ALBUM = [1, 2, 3, 4, 5].map((page) => `2d/ui/album/first${page}`);

/**
 * The ids are written out and don't follow from the order, so rows may be moved but not renumbered
 * lightly: lifeStages in life.ts gives 1, 2 and 3 as its memoryId.
 */
export const memories: NormalMemoryRow[] = [
  {
    id: 1,
    name: '第一张车票',
    content: ['那天妈妈把车票夹在一本旧书里，怕我弄丢。', '书里有一页折了角：河流会去任何想去的地方。'],
    picture: `${PICTURES}/ticket`,
  },
  {
    id: 2,
    name: '会漏水的伞',
    content: ['小时候的伞破了个洞，爸爸说，那是给星星留的窗户。', '后来每次下雨，我都会抬头找一找。'],
    picture: `${PICTURES}/umbrella`,
  },
  {
    id: 3,
    name: '一碗面',
    content: ['搬家那晚，全家只剩一碗面。三双筷子，让来让去。', '最后面凉了，我们都笑了。那是我吃过最饱的一顿。'],
    picture: `${PICTURES}/noodles`,
  },
  {
    id: 4,
    name: '先欠着',
    content: [
      '面馆最后一夜，有个戴墨镜的人吃完面，摸遍了口袋。',
      '我说：先欠着。他站了很久，像第一次听懂这三个字。',
      `后来我才知道，那天进门以前，他口袋里有${ALL_DEBTS}。`,
    ],
    picture: `${PICTURES}/later`,
  },
  {
    id: 5,
    name: '歪了的“面”字',
    content: ['面馆的招牌是我自己写的。“面”字歪了，像在躲热气。', '第一个客人说，歪得好，看着就烫。他要了两碗。'],
    picture: `${PICTURES}/sign`,
  },
  {
    id: 6,
    name: '隔一条街的水',
    content: ['每天早上，对街有人浇花。水流过来，正好冲干净我的台阶。', '后来花店关了。我才知道，台阶是会脏的。'],
    picture: `${PICTURES}/flowers`,
  },
  {
    id: 7,
    name: '那也算探亲',
    content: ['夜车上只有我和司机。他问，去河畔市探亲？', '我说，还债。他开过三座桥，说：那也算探亲。'],
    picture: `${PICTURES}/driver`,
  },
  {
    id: 10,
    name: '来到河畔市',
    content: [
      '我在大城市开过一间小小的面馆。',
      '面很好吃，可是房租比面条长得快。',
      '关门那天，我欠了钱老板一笔钱，数目长得像电话号码。',
      '他没有吼我，只说了一句：“河畔市缺人手。去吧，慢慢还。”',
      '于是我坐了一夜的车，在清晨六点四十分，听见了河水的声音。',
    ],
    picture: `${PICTURES}/arrival`,
    pictures: ALBUM,
  },
];
