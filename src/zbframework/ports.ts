/** What the framework asks of the game above it. The game fills it in at start; until then every answer is harmless. */
export interface Ports {
  /** one entry of a data table, by the table's name */
  tableEntry(table: string, id: string | number): any;
  /** a remote tuning value, 0 when there is none */
  remoteNumber(key: string): number;
  /** a manager's part of the saved record */
  readRecord(key: string): any;
  writeRecord(key: string, value: unknown): void;
  /** statistics of screens */
  stageStart(stage: string, parameter: string): void;
  stageEnd(stage: string, result: number, parameter: string): void;
  /** tells the tutorial what the player did; passed on only while a tutorial runs */
  guidePoint(id: string): void;
  /** amount of an item in the bag */
  itemAmount(itemId: string | number): number;
  /** when the city was loaded, in seconds of the device's clock */
  worldStartTime(): number;
  /** the scene to show when another can't be made, "" for none; the player is told */
  sceneInsteadOf(name: string): string;
  /** whether somebody talks or a scene plays: nothing may lie over it */
  isTelling(): boolean;
  /** whether the parts of skeletons come as packed texts */
  compressedSkeletons: boolean;
  banner: BannerPort;
}

/** The advert banner at the edge of the screen. */
export interface BannerPort {
  isShowing(): boolean;
  show(bannerEventId: string, options?: unknown): void;
  /** keeps the banner away while a view of this name is open */
  forbid(viewName: string): void;
  allow(viewName: string): void;
  /** when a prompt last made room for the banner, in seconds */
  lastRevertTime(): number;
  setLastRevertTime(seconds: number): void;
  /** whether this channel shows links to other games, in a row or in a column */
  canPromote(vertical: boolean): boolean;
}

export const ports: Ports = {
  tableEntry: () => undefined,
  remoteNumber: () => 0,
  readRecord: () => undefined,
  writeRecord: () => {},
  stageStart: () => {},
  stageEnd: () => {},
  guidePoint: () => {},
  itemAmount: () => 0,
  worldStartTime: () => 0,
  sceneInsteadOf: () => '',
  isTelling: () => false,
  compressedSkeletons: false,
  banner: {
    isShowing: () => false,
    show: () => {},
    forbid: () => {},
    allow: () => {},
    lastRevertTime: () => 0,
    setLastRevertTime: () => {},
    canPromote: () => false,
  },
};

export function installPorts(parts: Partial<Ports>): void {
  Object.assign(ports, parts);
}
