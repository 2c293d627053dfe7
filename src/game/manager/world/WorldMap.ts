/*
 * Holds the static data of the world and answers questions about places in it. initEditorDatas
 * takes the placements, areas and walking mesh from preloaded JSON, while initTableLookups indexes
 * configuration rows by the names that callers have at hand. Area questions need both: the
 * rectangle comes from the map and its properties from the table. For a way, findPath looks up the
 * polygon under each end in a grid of cells, lets MeshPathAStar search between the two, and
 * smooths the result.
 */
import type { Tables } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { assets, host, type Rect, type Vec2 } from '../../../engine';
import { mgrSound } from '../../../zbframework/manager/mgrSound';
import { Tools } from '../../../zbframework/utils/Tools';
import { MeshPathAStar } from '../../MeshPathFind/MeshPathAStar';
import type { MeshPolygon } from '../../MeshPathFind/MeshPolygon';
import { holds, overlaps } from '../../rects';
import { asRecord } from '../storedData';

/** a thing placed on the map: x and y are its anchor point */
export interface PlacedRect extends Rect {
  xMin: number;
  yMin: number;
  id: number;
}

export interface PlacedPoint extends Vec2 {
  id: number;
}

export interface Colour4 extends Vec2 {
  z: number;
  w: number;
}

export interface LightSyParam {
  albedoColor: Colour4;
  colors: Colour4[];
  /** hours of the day, one for each colour */
  time: number[];
}

export interface Area {
  name: string;
  rect: Rect;
}

/** class name → id → placement */
type Placements<T> = Record<string, Record<string, T>>;

/** what the mesh may reach beyond the world's edge */
const MARGIN = 1000;

/** The city as the map files give it: where everything stands, which area is where, and the way from A to B. */
export class WorldMap {
  /**
   * Side of a lookup cell in world units. Filling the grid and reading it must use the same value,
   * or points are sought in the wrong cells.
   */
  static readonly unitGap = 100;
  static rootWidth = 0;
  static rootHeight = 0;
  static mapWidth = 0;
  static mapHeight = 0;
  static buildingDatas: Placements<PlacedRect> = {};
  static npcDatas: Placements<PlacedPoint> = {};
  static decorateDatas: Placements<PlacedRect> = {};
  static decorateInteractive: Placements<PlacedRect> = {};
  static effectDatas: Placements<PlacedRect> = {};
  static pathPointDatas: Record<string, Vec2> = {};
  static waterPuddleDatas: Record<string, PlacedPoint> = {};
  static lightSyParam: LightSyParam | null = null;
  static allAreaRects: Area[] = [];
  static noParkingRects: Rect[] = [];
  /** row → column → the polygons that reach into this cell of 100 × 100 */
  static mapedPolygons = new Map<number, Map<number, MeshPolygon[]>>();

  static npcConfigs: Record<string, Tables['fix_NPC_feedback_db']> = {};
  static npcConversionConfigs: Record<string, Tables['role_conversation_db'][]> = {};
  static feedbackConditionConfigs: Record<string, Tables['fix_NPC_option_condition_db'][]> = {};
  private static mapAreaConfig: Record<string, Tables['map_area_db']> = {};
  private static mapNoPathConfig: Record<string, string[]> = {};

  /**
   * The root sizes have to be set before setPolygons runs at the end, because they decide how many
   * cells the grid gets.
   */
  static initEditorDatas(): void {
    const map = asRecord(assets.peek('cfg/buildingAndNpcData', 'json'));
    this.rootWidth = map.rootWidth;
    this.rootHeight = map.rootHeight;
    this.mapWidth = map.mapWidth;
    this.mapHeight = map.mapHeight;
    this.buildingDatas = map.buildingDatas ?? {};
    this.npcDatas = map.npcDatas ?? {};
    this.pathPointDatas = map.pathPointDatas ?? {};
    this.lightSyParam = map.lightSyParam ?? null;
    this.waterPuddleDatas = map.waterPuddleDatas ?? {};
    this.decorateDatas = map.decorateDatas ?? {};
    this.effectDatas = map.effectDatas ?? {};
    this.decorateInteractive = map.decorateInteractive ?? {};
    this.noParkingRects = map.noParkingRects ?? [];
    const areas: Record<string, Rect> = map.areaDatas ?? {};
    // The order of the keys is kept, and it matters: getCurInArea takes the first area that fits.
    this.allAreaRects = Object.keys(areas).map((name) => ({ name, rect: areas[name] }));
    const mesh = assets.peek('cfg/navigationMeshData', 'json');
    this.setPolygons(mesh ? MeshPathAStar.reBuild(mesh).allPolygons : []);
  }

  /** lookups over tables that the characters need often */
  static initTableLookups(): void {
    // Each lookup starts empty, so that a second call does not append the same rows to the lists
    // again.
    this.npcConfigs = {};
    cfg.forDb_fix_NPC_feedback_db((_id, row) => {
      // One row per tag: if two rows share a tag, the one visited later stays.
      this.npcConfigs[row.npcTag] = row;
    });
    this.npcConversionConfigs = {};
    cfg.forDb_role_conversation_db((_id, row) => {
      (this.npcConversionConfigs[row.npcName] ??= []).push(row);
    });
    this.feedbackConditionConfigs = {};
    cfg.forDb_fix_NPC_option_condition_db((_id, row) => {
      // The condition row refers to a feedback row by its key, but the list is filed under the tag
      // written in that feedback row. Conditions whose feedback row cannot be found are left out.
      const npcTag = cfg.get_fix_NPC_feedback_db(row.npcTag)?.npcTag;
      if (npcTag) (this.feedbackConditionConfigs[npcTag] ??= []).push(row);
    });
    this.mapAreaConfig = {};
    cfg.forDb_map_area_db((_id, row) => {
      this.mapAreaConfig[row.areaName] = row;
    });
    this.mapNoPathConfig = {};
    cfg.forDb_map_no_path_element_db((_id, row) => {
      (this.mapNoPathConfig[row.rootName] ??= []).push(row.elementName);
    });
  }

  static getNpcFeedbackConfig(npcTag: string): Tables['fix_NPC_feedback_db'] | undefined {
    return this.npcConfigs[npcTag];
  }

  static getNoPathConfig(rootName: string): string[] {
    return this.mapNoPathConfig[rootName] ?? [];
  }

  // ---- ways

  static setPolygons(polygons: MeshPolygon[]): void {
    const rows = Math.ceil((this.rootHeight + 2 * MARGIN) / this.unitGap / 2);
    const columns = Math.ceil((this.rootWidth + 2 * MARGIN) / this.unitGap / 2);
    this.mapedPolygons = new Map();
    for (let row = -rows; row <= rows; row++) {
      const cells = new Map<number, MeshPolygon[]>();
      for (let column = -columns; column <= columns; column++) cells.set(column, []);
      this.mapedPolygons.set(row, cells);
    }
    for (const polygon of polygons) this.mapPolygon(polygon);
  }

  /**
   * Enters a polygon in every cell that its bounding rectangle touches. With x = 150 and width =
   * 100 these are columns 1 to 3: rounding up the far edge may add a cell too many, which costs a
   * little time but no correctness, as findPolygon tests the exact shape. Parts beyond the grid
   * are dropped by the optional calls.
   */
  private static mapPolygon(polygon: MeshPolygon): void {
    const { x, y, width, height } = polygon.getRect();
    const lastRow = Math.ceil((y + height) / this.unitGap);
    const lastColumn = Math.ceil((x + width) / this.unitGap);
    for (let row = Math.floor(y / this.unitGap); row <= lastRow; row++) {
      const cells = this.mapedPolygons.get(row);
      for (let column = Math.floor(x / this.unitGap); column <= lastColumn; column++) cells?.get(column)?.push(polygon);
    }
  }

  /**
   * Rounds down, also below zero, to match mapPolygon: y = -50 belongs to row -1, not to row 0. A
   * point outside the grid gives undefined.
   */
  static findPolygon(point: Vec2): MeshPolygon | undefined {
    const cells = this.mapedPolygons.get(Math.floor(point.y / this.unitGap));
    return cells?.get(Math.floor(point.x / this.unitGap))?.find((polygon) => polygon.containsPoint(point));
  }

  /** the points to walk along, both ends included; empty when there is no way */
  static findPath(from: Vec2, to: Vec2): Vec2[] {
    const start = this.findPolygon(from);
    const end = this.findPolygon(to);
    if (!start || !end) return [];
    // The search runs from polygon to polygon; only smoothing brings in the exact points.
    const { bFind, path } = MeshPathAStar.findPath(start, end);
    return bFind ? MeshPathAStar.smoothPath(from, to, path) : [];
  }

  static getPathPointData(name: string): Vec2 {
    // Only own keys count, so a name such as "constructor" does not find something inherited. For
    // an unknown name the caller gets the origin, which looks like any real point; the log is the
    // only sign.
    if (Object.hasOwn(this.pathPointDatas, name)) return this.pathPointDatas[name];
    host.log(`没有找到路点数据:${name}`);
    return { x: 0, y: 0 };
  }

  static randomOnePathPoint(): string | undefined {
    return Tools.randomOne(Object.keys(this.pathPointDatas));
  }

  static isInNoParkingRect(rect: Rect): boolean {
    return this.noParkingRects.some((other) => overlaps(other, rect));
  }

  // ---- areas

  static getCurInArea(point: Vec2): Area | undefined {
    return this.allAreaRects.find(({ rect }) => holds(rect, point));
  }

  /** whether a place lies in the city or in a room: nobody sees the figure elsewhere, and no way leads back */
  static isGround(point: Vec2): boolean {
    return this.getCurInArea(point) !== undefined;
  }

  static getAreaConfig(name: string): Tables['map_area_db'] | undefined {
    return this.mapAreaConfig[name];
  }

  /**
   * A point outside all areas, or in an area without a table row, counts as outdoors.
   */
  static isIndoor(point: Vec2): boolean {
    const area = this.getCurInArea(point);
    return Boolean(area && this.getAreaConfig(area.name)?.bIndoor);
  }

  /** Indoor rooms lie apart from the city: who wants to go through a door walks to the door. */
  static getRealTargetPos(from: Vec2, to: Vec2): Vec2 {
    const room = this.isIndoor(from) ? this.getCurInArea(from) : undefined;
    const targetRoom = this.isIndoor(to) ? this.getCurInArea(to) : undefined;
    // Areas are compared as objects, which works because both come from allAreaRects. Two places
    // outdoors are both undefined and need no door.
    if (room === targetRoom) return to;
    // Leaving comes first: from one room to another, the figure is sent to the inner door point of
    // its own room. Only from outdoors does the target's outer door point count, and then
    // targetRoom must be set, since the two differ and room is undefined.
    const door = room
      ? this.getAreaConfig(room.name)?.indoorPos
      : this.getAreaConfig((targetRoom as Area).name)?.outdoorPos;
    return this.getPathPointData(door ?? '');
  }

  static changeAreaTriggerEvent(name: string): void {
    const config = this.getAreaConfig(name);
    if (config) mgrSound.play(config.soundId);
    else host.log(`找不到区域${name}`);
  }
}
