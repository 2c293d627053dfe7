import type { Table, TableName, TableSet, Tables } from '../../../../content/schema';

/** Something wrong in the data: where it stands and what is the matter. */
export interface Finding {
  /** title of the check */
  check: string;
  table: TableName | 'chessPuzzles';
  row: string;
  column?: string;
  text: string;
}

export type AssetKind = 'picture' | 'template' | 'skeleton' | 'sound' | 'particle';

/** What the checks need from their surroundings: the game asks its managers, the builder its lists. */
export interface CheckWorld {
  tables: TableSet;
  /** throws when the condition can't be read */
  testCondition(condition: string): void;
  /** asks for an asset that a row names */
  needAsset(path: string, kind: AssetKind, place: Pick<Finding, 'table' | 'row' | 'column'>): void;
}

export type Report = (text: string, column?: string) => void;
type Visitor<Name extends TableName> = (row: Tables[Name], report: Report, id: string) => void;

/** One run of one check: reads the tables and collects what it finds. */
export class CheckRun {
  constructor(
    private readonly world: CheckWorld,
    private readonly check: string,
    private readonly onFinding: (finding: Finding) => void,
  ) {}

  get tables(): TableName[] {
    return Object.keys(this.world.tables) as TableName[];
  }

  /** Visits every row in the order of the tables: whole numbers first, rising. A broken row must not hide the others. */
  each<Name extends TableName>(table: Name, visit: Visitor<Name>): void {
    const rows = (this.world.tables[table] ?? {}) as Table<Name>;
    for (const id in rows) {
      const error = errorOf(() => visit(rows[id], (text, column) => this.report(table, id, text, column), id));
      if (error) this.report(table, id, error);
    }
  }

  report(table: TableName, row: string | number, text: string, column?: string): void {
    this.onFinding({ check: this.check, table, row: String(row), column, text });
  }

  get<Name extends TableName>(table: Name, id: string | number): Tables[Name] | undefined {
    const rows = this.world.tables[table];
    return rows && Object.hasOwn(rows, id) ? rows[id] : undefined;
  }

  has(table: TableName, id: string | number): boolean {
    return this.get(table, id) !== undefined;
  }

  /** What is said of a condition that can't be read, or nothing. */
  tryCondition(condition: string | undefined): string | undefined {
    return errorOf(() => condition && this.world.testCondition(condition));
  }

  need(path: string | undefined, kind: AssetKind, table: TableName, row: string, column: string): void {
    if (path) this.world.needAsset(path, kind, { table, row, column });
  }

  picture(path: string | undefined, table: TableName, row: string, column: string): void {
    this.need(path, 'picture', table, row, column);
  }
}

function errorOf(call: () => unknown): string | undefined {
  try {
    call();
  } catch (error) {
    return error instanceof Error ? error.message : String(error);
  }
}

export interface ConfigCheck {
  title: string;
  run(run: CheckRun): void;
}

/** Runs the checks in order. */
export function runChecks(
  checks: readonly ConfigCheck[],
  world: CheckWorld,
  onFinding: (finding: Finding) => void,
  onStart?: (title: string) => void,
): void {
  for (const check of checks) {
    onStart?.(check.title);
    check.run(new CheckRun(world, check.title, onFinding));
  }
}
