/*
 * Fills the registries of `BuildingBase` and `NPCBase` with pairs of name and class. Two fixed
 * tables cover the buildings and the characters that need a class of their own, while the tags of
 * the other characters come from the rows of the config database. No actor is created here; only
 * the classes are handed over.
 */
import { cfg } from '../../cfg';
import { BadmintonBoy } from './BadmintonBoy';
import { Companion } from './Companion';
import { DoorLight } from './DoorLight';
import { Ferry } from './Ferry';
import { FishingPos } from './FishingPos';
import { BuildingBase } from './framework/BuildingBase';
import { NPCBase } from './framework/NPCBase';
import { InteractiveTree } from './InteractiveTree';
import { OldLandlord } from './OldLandlord';
import { Role } from './Role';
import { StationaryCharacter } from './StationaryCharacter';
import { StoryCharacter } from './StoryCharacter';
import { StoryThing } from './StoryThing';

/**
 * Several names may share one class, as the four fishing places do. `DoorLight` and `Ferry` are
 * shorthand entries, so there the identifier is also the registered name.
 */
const BUILDINGS = {
  FishingPosUpper: FishingPos,
  FishingPosMiddle: FishingPos,
  FishingPosDown: FishingPos,
  FishingPosPark: FishingPos,
  DoorLight,
  InteractiveTree1: InteractiveTree,
  Ferry,
  FerryFront: StoryThing,
  FerryHome: StoryThing,
  FerryLent: StoryThing,
  FerryMending: StoryThing,
  FerryShoes: StoryThing,
};

/** Everybody else of the story is a `StoryCharacter`. */
const CHARACTERS = {
  NPCJiangNan: Companion,
  NPCQiShiYu: Companion,
  NPCWuChuMan: Companion,
  NPCYeShuangEr: Companion,
  NPCHeiMao: StationaryCharacter,
  NPCManagerWang: StationaryCharacter,
  NPCMaoBuBa: StationaryCharacter,
  NPCBadmintonBoy: BadmintonBoy,
  NPCGodizhulaotou: OldLandlord,
  role: Role,
};

/** Says which class serves which name of the map data. Call it before the city is built. */
export function registerActors(): void {
  for (const [name, type] of Object.entries(BUILDINGS)) BuildingBase.registerNpcLogicEntity(name, type);
  // The general class goes in before the `CHARACTERS`, so a tag found in both is registered last
  // with its special class.
  cfg.forDb_plot_npc_db((_id, { npcTag }) => NPCBase.registerNpcLogicEntity(npcTag, StoryCharacter));
  for (const [name, type] of Object.entries(CHARACTERS)) NPCBase.registerNpcLogicEntity(name, type);
}
