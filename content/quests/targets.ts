import type { Condition, LifeTargetRow, PathPointId } from '../schema';

/** What one lives for, in the corner of the screen: the first that holds, with three places to begin. */

type Advice = [text: string, at: PathPointId];

const targets: [when: Condition, title: string, ...Advice[]][] = [
  [
    'day==1',
    '今晚还上 100 块',
    ['捡杂物卖给老七', 'BuildingWarehouse'],
    ['看看自己的小屋', 'BuildingContainer'],
    ['去河边钓鱼', 'poshepan'],
  ],
  [
    'day<=3',
    '还债，交朋友',
    ['帮刘工头搬货', 'posTingGongZi1'],
    ['去河鲜市场卖鱼', 'posMarket'],
    ['去广场听人唱歌', 'NPCWuChuMan1'],
  ],
  [
    'GETITEMAMOUNT(2008)==0&&day<=7',
    '租间看河的房子',
    ['看看公寓', 'BuildingRiverApartment'],
    ['去拍卖行碰碰运气', 'NPCManagerWang'],
    ['看看石头', 'posdushi'],
  ],
  [
    'mainTaskProgress<8',
    '是谁在换灯泡？',
    ['问问地铁口的赵安', 'role'],
    ['看看凉亭的新瓦', 'posJiaYiFang1'],
    ['闻闻老七的汤', 'BuildingWarehouse'],
  ],
  [
    'mainTaskProgress<15&&GETITEMAMOUNT(7007)>0',
    '查查那张收据',
    ['问问温医生的糖罐', 'BuildingClinic'],
    ['听罗大姐说别的', 'BuildingSupermarket'],
    ['看看公寓的门牌', 'BuildingRiverApartment'],
  ],
  [
    'mainTaskProgress<21',
    '和钱老板两清',
    ['参加拍卖', 'NPCManagerWang'],
    ['钓一条大鱼', 'posXiShouTai'],
    ['帮刘工头搬货', 'posTingGongZi1'],
  ],
  [
    // until he calls again
    'mainTaskProgress<27&&BASESTATE(7226)<3',
    '等一个不来的电话',
    ['去酒馆坐坐', 'posjiuguan'],
    ['去公园看人等棋', 'posPark'],
    ['去河边吹风', 'posHeBian1'],
  ],
  [
    'mainTaskProgress<34',
    '他借钱干什么？',
    ['看看罗大姐的钟', 'BuildingSupermarket'],
    ['问问阿树', 'posjiuguan'],
    ['按一下 302 的门铃', 'BuildingRiverApartment'],
  ],
  [
    'PLOTMAINSTATE(2721)>=2&&PLOTMAINSTATE(2722)<4',
    '让七叔收下一条船',
    ['去他那儿坐坐', 'BuildingWarehouse'],
    ['看看那条船', 'poshepan'],
    ['去酒馆想一想', 'posjiuguan'],
  ],
  [
    'mainTaskProgress<41',
    '瞒住七叔',
    ['陪他喝碗汤', 'BuildingWarehouse'],
    ['看看谁缺一双手', 'posMarket'],
    ['去找韩伯说不定', 'BuildingLottery'],
  ],
  [
    'mainTaskProgress<51',
    '等河涨水',
    ['去看看那条船', 'poshepan'],
    ['去广场听首歌', 'NPCWuChuMan1'],
    ['和朋友散散步', 'posPark'],
  ],
  [
    'PLOTMAINSTATE(2733)<4',
    '去看看七叔',
    ['他在仓库旁边', 'BuildingWarehouse'],
    ['去河边找小渔', 'poshepan'],
    ['问问韩伯的票', 'BuildingLottery'],
  ],
  [
    'PLOTMAINSTATE(1524)<4',
    '煮碗面，上三楼',
    ['向罗大姐要把面', 'BuildingSupermarket'],
    ['向海哥借根葱', 'posMarket'],
    ['去 302 门口等等', 'BuildingRiverApartment'],
  ],
  [
    'mainTaskProgress<61',
    '别跟谁两清',
    ['欠周大海一根葱', 'posMarket'],
    ['欠陈棋王一盘棋', 'posJiaYiFang1'],
    ['欠七叔一碗汤', 'BuildingWarehouse'],
  ],
  ['', '去地铁口，带个包子', ['清晨的地铁口', 'role'], ['去河边吹风', 'posHeBian1'], ['去广场听首歌', 'NPCWuChuMan1']],
];

export const lifeTargets: LifeTargetRow[] = targets.map(([condition, title, ...advices], index) => ({
  id: index + 1,
  condition,
  title,
  advices,
}));
