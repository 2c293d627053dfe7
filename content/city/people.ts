import { PEOPLE } from '../cast';
import { PATH_POINTS } from './pathPoints';
import type { Point } from './Thing';

/** Where the people of the city spend the day, by their names on the map. */
const PLACES: Record<string, Point> = {
  NPCWuChuMan: { x: 1240, y: 2050 },
  NPCQiShiYu: { x: 430, y: 436 },
  NPCYeShuangEr: { x: 2010, y: 560 },
  NPCJiangNan: { x: 2470, y: 1580 },
  NPCYinHangRen: { x: 1150, y: 552 },
  NPCJiangJiang: { x: 330, y: 1392 },
  NPCZhaoDeYi: { x: 520, y: 1392 },
  NPCMaoBuBa: { x: 1310, y: 1392 },
  NPCManagerWang: { x: 1180, y: 3080 },
  NPCMrSan: { x: 1540, y: 1392 },
  NPCHeiMao: { x: 2030, y: 1392 },
  NPCTingGongZi: { x: 270, y: 3072 },
  NPCYanShuai: { x: 120, y: 2232 },
  NPCJiaYiFang: { x: 250, y: 372 },
  NPCGuiFuRen: { x: 2250, y: 560 },
  NPCHunHun: { x: 1540, y: 2080 },
  NPCDoctorQi: { x: 2220, y: 2236 },
};

/** these two never leave their place: they are things to talk to, see the streets */
const SITTING = new Set(['ChangGe', 'NPCQiGai']);

export const PEOPLE_PLACES: Record<string, Point> = {
  role: PATH_POINTS.role,
  ...Object.fromEntries(
    PEOPLE.filter(({ tag }) => tag && !SITTING.has(tag)).map(({ tag, name }) => {
      if (!PLACES[tag]) throw new Error(`${name} (${tag}) has no place in the city`);
      return [tag, PLACES[tag]];
    }),
  ),
};
