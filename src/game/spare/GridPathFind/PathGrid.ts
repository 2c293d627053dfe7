export enum PathGridType {
  normal = 0,
  obstacle = 1,
}

/** A cell of a walking grid. It is an obstacle for as long as anything covers it. */
export class PathGrid {
  static curUUID = 0;

  readonly UUID = ++PathGrid.curUUID;
  /** whoever makes the grid says what a new cell is; until then nobody enters it */
  type: PathGridType | undefined;
  /** what covers the cell, by id */
  effectNodes: Record<string, { id: string }> = {};
  row = 0;
  col = 0;

  // ---- of the last search
  /** cost from the start */
  G = 0;
  /** estimated cost to the end */
  H = 0;
  parent: PathGrid | null = null;

  get F(): number {
    return this.G + this.H;
  }

  addEffectNodes(node: { id: string }): void {
    this.effectNodes[node.id] = node;
    this.type = PathGridType.obstacle;
  }

  removeEffectNodes(node: { id: string }): void {
    delete this.effectNodes[node.id];
    if (Object.keys(this.effectNodes).length === 0) this.type = PathGridType.normal;
  }
}
