import type { PathPointId } from '../schema/ids';

/** A patch of light on the ground: whoever steps into it comes out at its path point. */
export interface Door {
  /** number of the placement "DoorLight_N" and of the row in currency_loading_db */
  id: number;
  /** where one gets to */
  name: string;
  pathPoint: PathPointId;
  words: string[];
  /** no light on the ground: one gets in by the talk at the door */
  dark?: boolean;
}

const outside = ['外面的风，带着一点河水味。', '鞋带系好，城市在等你。', '出门左转右转，都是故事。'];

export const DOORS: readonly Door[] = [
  {
    id: 1,
    name: '老树酒馆',
    pathPoint: 'posPubDoor',
    words: ['推开木门，麦芽香先来迎接你。', '今天的花生米，据说炒得刚刚好。'],
  },
  { id: 2, name: '灯笼街', pathPoint: 'BuildingPub', words: outside },
  {
    id: 3,
    name: '诊所',
    pathPoint: 'posClinicDoor',
    words: ['温医生说：先喝口水，再慢慢讲。', '消毒水味道里，藏着一颗薄荷糖。'],
  },
  { id: 4, name: '码头路', pathPoint: 'BuildingClinic', words: outside },
  {
    id: 5,
    name: '集装箱小屋',
    pathPoint: 'posContainerDoor',
    words: ['铁皮门吱呀一声：欢迎回家。', '串灯晃了晃，像专门等你的。'],
  },
  { id: 6, name: '南边小路', pathPoint: 'BuildingContainer', words: outside },
  {
    id: 7,
    name: '河景公寓',
    pathPoint: 'posHouseDoor',
    words: ['钥匙转一圈，河景就是你的了。', '电梯慢慢爬，心情快快跑。'],
    dark: true,
  },
  { id: 8, name: '春晖路', pathPoint: 'BuildingRiverApartment', words: outside },
  {
    id: 9,
    name: '拍卖行',
    pathPoint: 'posAuctionDoor',
    words: ['红毯很软，心跳很响。', '记住：举手之前，先摸摸钱包。'],
  },
  { id: 10, name: '南边小路', pathPoint: 'BuildingAuction', words: outside },
];

/** the lit doors of the streets, on the ground right before the house */
export const ENTRANCES: Record<number, [x: number, y: number]> = {
  1: [1215, 1354],
  3: [2130, 2194],
  5: [2105, 3004],
  9: [1260, 3024],
};

/** of the place that takes in whoever steps into it: the wall stops those who run along the house just below it */
export const THRESHOLD = { width: 102, height: 10 };
