import { type Collider, Component, host, PolygonCollider, type SceneNode } from '../../../engine';

/** the pile that the item lies in */
export interface SalvagePanel {
  /** the player is dragging something */
  bInDrag: boolean;
}

const PREFIX = 'item';

/** One thing in a pile: it can be taken once nothing above it covers it, and is dark until then. */
export class ComSalvageItem extends Component {
  collider: PolygonCollider | null = null;
  /** 0: none */
  itemId = 0;
  /** a lower one lies higher in the pile */
  level = 0;
  /** what overlaps, one of each level */
  colliderSalvageItems: ComSalvageItem[] = [];
  nodeBlack: SceneNode | null = null;
  panel: SalvagePanel | null = null;

  initData(itemId: number, level: number, panel: SalvagePanel): void {
    this.itemId = itemId;
    this.level = level;
    this.panel = panel;
  }

  isCanMove(): boolean {
    return this.colliderSalvageItems.every(({ isValid, level }) => !isValid || level >= this.level);
  }

  refreshBlack(): void {
    if (this.nodeBlack) this.nodeBlack.active = !this.isCanMove();
  }

  override onLoad(): void {
    this.nodeBlack = this.node.children[0] ?? null;
    if (!this.nodeBlack) host.error('不存在nodeBlack', this.node.name);
    // nobody moves these with a body: they have to look for each other
    this.collider ??= this.node.getComponent(PolygonCollider);
    if (this.collider) Object.assign(this.collider, { sensor: true, watched: true });
    this.node.on('contactbegin', this.meet, this);
    this.node.on('contactstay', this.meet, this);
    this.node.on('contactend', this.leave, this);
  }

  override update(): void {
    if (!this.panel?.bInDrag) this.refreshBlack();
  }

  private meet({ node }: Collider): void {
    const other = salvageItemOf(node);
    if (other && !this.colliderSalvageItems.some(({ level }) => level === other.level))
      this.colliderSalvageItems.push(other);
  }

  private leave({ node }: Collider): void {
    const other = salvageItemOf(node);
    if (other) this.colliderSalvageItems = this.colliderSalvageItems.filter(({ level }) => level !== other.level);
  }
}

function salvageItemOf(node: SceneNode): ComSalvageItem | null {
  if (!node.name.startsWith(PREFIX)) return null;
  const item = node.getComponent(ComSalvageItem);
  return item?.itemId ? item : null;
}
