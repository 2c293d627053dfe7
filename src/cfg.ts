/*
 * Finds rows in the content tables by table name and id. The accessors are made in a loop over
 * `TABLE_NAMES` and added to the one shared instance; each goes through `getDb` when it is called,
 * so tables set later are found as well. Until `setAllDbs` has run, each lookup warns and finds
 * nothing.
 */
import {
  AD_EVENT_DB_ID,
  ANIM_NODE_DB_ID,
  COP_DB_ID,
  ITEM_REASON_DB_ID,
  PARTICLE_DB_ID,
  PATH_POINT_DB_ID,
  SPINE_DB_ID,
  TABLE_NAMES,
  type Table,
  type TableName,
  type TableSet,
  type Tables,
} from '../content/schema';
import { host } from './engine';

type Id = string | number;
type Accessible = (typeof TABLE_NAMES)[number];
type Walker<Name extends TableName> = (id: string, row: Tables[Name]) => unknown;

type Accessors = {
  [Name in Accessible as `get_${Name}`]: (id: Id) => Tables[Name] | undefined;
} & {
  [Name in Accessible as `get_${Name}_map`]: () => Table<Name>;
} & {
  /** calls back for each row, whole-number ids first, until the callback returns true */
  [Name in Accessible as `forDb_${Name}`]: (callback: Walker<Name>) => void;
};

/**
 * The data tables, shared by everyone: rows are handed out as they are held, and a change lasts for the run.
 * Each table has three accessors: `cfg.get_buff_db(3)`, `cfg.get_buff_db_map()` and `cfg.forDb_buff_db(callback)`.
 */
class Cfg {
  readonly COP_DB_ID = COP_DB_ID;
  readonly ANIM_NODE_DB_ID = ANIM_NODE_DB_ID;
  readonly SPINE_DB_ID = SPINE_DB_ID;
  readonly PARTICLE_DB_ID = PARTICLE_DB_ID;
  readonly AD_EVENT_DB_ID = AD_EVENT_DB_ID;
  readonly ITEM_REASON_DB_ID = ITEM_REASON_DB_ID;
  readonly PATH_POINT_DB_ID = PATH_POINT_DB_ID;

  private _allDbs: TableSet = {};

  setAllDbs(tables: TableSet): void {
    this._allDbs = tables;
  }

  getDb<Name extends TableName>(name: Name): Table<Name> {
    if (Object.hasOwn(this._allDbs, name)) return this._allDbs[name] as Table<Name>;
    host.warn(`[警告] db.getDb db not found! dbName=[${name}]`);
    // A new object each time: callers can read it without a check, but a row put into it is lost.
    return {};
  }

  getRow<Name extends TableName>(name: Name, id: Id): Tables[Name] | undefined {
    const rows = this.getDb(name);
    // Only the table's own keys count: 10 and '10' find the same row, and 'toString' isn't
    // mistaken for one.
    return Object.hasOwn(rows, id) ? rows[id] : undefined;
  }
}

function addAccessors(cfg: Cfg): Cfg & Accessors {
  const accessors: Record<string, unknown> = {};
  for (const name of TABLE_NAMES) {
    accessors[`get_${name}`] = (id: Id) => cfg.getRow(name, id);
    accessors[`get_${name}_map`] = () => cfg.getDb(name);
    accessors[`forDb_${name}`] = (callback: (id: string, row: unknown) => unknown) => {
      const rows: Record<string, unknown> = cfg.getDb(name);
      // The ids are listed before the first call, so rows added on the way are not visited. Only
      // `true` itself ends the walk; other truthy values don't.
      for (const id of Object.keys(rows)) if (callback(id, rows[id]) === true) return;
    };
  }
  return Object.assign(cfg, accessors as Accessors);
}

export const cfg = addAccessors(new Cfg());
