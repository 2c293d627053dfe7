import type { SpineId } from './schema/ids';

/** One of the people who live here: who they are on the map, in the tables and in the pictures. */
export interface Person {
  /** Key of the tables; the phone, stories and gifts name people by it. */
  id: number;
  name: string;
  /** How others call them. */
  nickName: string;
  age: number;
  /** Placement on the map, template "game/prefabs/" + tag, and speaker in talks; empty: not on the map. */
  tag: string;
  /**
   * Skeleton "2d/spine/" + id with the skin "normal"; pictures "2d/head/" + id (square, 128) for stories, chats and
   * phone, "2d/painting/" + id (half figure, 260 × 320) for introductions and the love book.
   */
  spineId: SpineId;
  /** Where they spend the day. */
  place: string;
  /** Colour behind the head. */
  card: string;
}

function person(
  id: number,
  name: string,
  nickName: string,
  age: number,
  tag: string,
  spineId: SpineId,
  place: string,
  card: string,
): Person {
  return { id, name, nickName, age, tag, spineId, place, card };
}

/** The four whom one can fall in love with come first. */
export const PEOPLE: readonly Person[] = [
  person(1, '苏晚晴', '晚晴', 24, 'NPCWuChuMan', 'nvzhu01', '合唱舞台', '#ffd3dc'),
  person(2, '许知夏', '知夏', 25, 'NPCQiShiYu', 'nvzhu02', '公园', '#ffe7a6'),
  person(3, '顾青禾', '青禾', 26, 'NPCYeShuangEr', 'nvzhu03', '河景公寓', '#d5f0c8'),
  person(4, '江小渔', '小渔', 22, 'NPCJiangNan', 'nvzhu04', '中游钓台', '#c5eef2'),
  person(5, '钱有财', '钱老板', 46, '', 'npc_01', '电话里', '#d9d3e3'),
  person(6, '方敬明', '方经理', 38, 'NPCYinHangRen', 'npc_02', '银行', '#cfe0f7'),
  person(7, '罗大姐', '罗姐', 45, 'NPCJiangJiang', 'npc_03', '惠民超市', '#d3f1dc'),
  person(8, '韩伯', '韩伯', 63, 'NPCZhaoDeYi', 'npc_04', '彩票站', '#ffe0b8'),
  person(9, '阿树', '树哥', 34, 'NPCMaoBuBa', 'npc_05', '老树酒馆', '#f0cfc4'),
  person(10, '沈曼', '曼姐', 33, 'NPCManagerWang', 'npc_06', '拍卖行', '#e2d6fa'),
  person(11, '石三爷', '三爷', 61, 'NPCMrSan', 'npc_07', '玉石摊', '#c4ecdf'),
  person(12, '周大海', '海哥', 41, 'NPCHeiMao', 'npc_08', '河鲜市场', '#cde0fb'),
  person(13, '刘工头', '老刘', 48, 'NPCTingGongZi', 'npc_09', '货运仓库', '#ffe9b0'),
  person(14, '赵安', '小赵', 27, 'NPCYanShuai', 'npc_10', '地铁站', '#cddcf8'),
  person(15, '梅老师', '梅老师', 64, 'ChangGe', 'npc_11', '合唱舞台', '#f9d3e6'),
  person(16, '陈棋王', '老陈', 70, 'NPCJiaYiFang', 'npc_12', '公园凉亭', '#ece0cc'),
  person(17, '老七', '七叔', 58, 'NPCQiGai', 'npc_13', '货运仓库旁', '#e3dcc2'),
  person(18, '包阿姨', '包姐', 52, 'NPCGuiFuRen', 'npc_14', '河景公寓', '#f3d0ee'),
  person(19, '小凯', '凯凯', 17, 'NPCHunHun', 'npc_15', '广场', '#c4f0ea'),
  person(20, '阿飞', '飞哥', 23, '', 'npc_21', '路上', '#c8f0f4'),
  person(21, '温医生', '温医生', 31, 'NPCDoctorQi', 'npc_22', '诊所', '#d5f3ef'),
];
