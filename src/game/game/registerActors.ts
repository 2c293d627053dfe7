import { DoorLight } from './DoorLight';
import { FishingPos } from './FishingPos';
import { BuildingBase } from './framework/BuildingBase';
import { NPCBase } from './framework/NPCBase';
import { InteractiveTree } from './InteractiveTree';
import { Role } from './Role';
import { StoryCharacter } from './StoryCharacter';

const BUILDINGS = {
  FishingPosUpper: FishingPos,
  FishingPosMiddle: FishingPos,
  FishingPosDown: FishingPos,
  FishingPosPark: FishingPos,
  DoorLight,
  InteractiveTree1: InteractiveTree,
};

const CHARACTERS = [
  'NPCGodizhulaotou',
  'NPCBadmintonBoy',
  'NPCDoctorQi',
  'NPCMrSan',
  'NPCJiangJiang',
  'NPCYanShuai',
  'NPCManagerWang',
  'NPCZhaoDeYi',
  'NPCMaoBuBa',
  'NPCHeiMao',
  'NPCJiaYiFang',
  'NPCTingGongZi',
  'NPCQiShiYu',
  'NPCWuChuMan',
  'NPCJiangNan',
  'NPCYeShuangEr',
  'NPCHunHun',
  'NPCGuiFuRen',
  'NPCYinHangRen',
];

/** Says which class serves which name of the map data. Call it before the city is built. */
export function registerActors(): void {
  for (const [name, type] of Object.entries(BUILDINGS)) BuildingBase.registerNpcLogicEntity(name, type);
  for (const name of CHARACTERS) NPCBase.registerNpcLogicEntity(name, StoryCharacter);
  NPCBase.registerNpcLogicEntity('role', Role);
}
