import type { Rect, Vec2 } from '../../../engine';
import { BTTree } from '../_BT';
import type { ActorResNode } from './ActorResNode';

/** how far an actor's area reaches above and below its picture */
const HEADROOM = 50;

/**
 * Where an actor stands and how it looks. The values are kept here until there is a node that draws the actor; from
 * then on the node's are the true ones, since physics and actions may move it.
 */
export class ActorBody extends BTTree {
  /** set by `destory`; the message bus drops listeners that are destroyed */
  destroyed = false;
  private _resNode: ActorResNode | null = null;
  private readonly _rect: Rect = { x: 0, y: 0, width: 0, height: 0 };
  private _rectChanged = true;
  private readonly _position: Vec2 = { x: 0, y: 0 };
  private _anchorX = 0.5;
  private _anchorY = 0.5;
  private _width = 10;
  private _height = 10;
  private _scaleX = 1;
  private _scaleY = 1;
  private _active = true;
  private _opacity = 255;
  private _zIndex = 0;

  /** the node that draws the actor, once it is loaded */
  get resNode(): ActorResNode | null {
    return this._resNode?.isValid ? this._resNode : null;
  }

  /** Takes over a node; the layout on the map stays unless `bKeepLayout` is false. */
  setResNode(node: ActorResNode | null, bKeepLayout = true): void {
    this._resNode?.destroy();
    this._resNode = node;
    if (this.destroyed) {
      node?.destroy();
      this._resNode = null;
    } else if (node) this.syncAttri2ResNode(bKeepLayout);
  }

  syncAttri2ResNode(bKeepLayout = true): void {
    const node = this.resNode;
    if (!node) return;
    node.setPosition(this._position.x, this._position.y);
    node.scaleX = this._scaleX;
    node.scaleY = this._scaleY;
    node.opacity = this._opacity;
    node.zIndex = this._zIndex;
    node.active = this._active;
    if (bKeepLayout) return;
    node.setAnchor(this._anchorX, this._anchorY);
    node.width = this._width;
    node.height = this._height;
  }

  // ---- place and looks

  get x(): number {
    return this.resNode?.x ?? this._position.x;
  }
  set x(value: number) {
    this._position.x = value;
    const node = this.resNode;
    if (node) node.x = value;
    this._rectChanged = true;
  }

  get y(): number {
    return this.resNode?.y ?? this._position.y;
  }
  set y(value: number) {
    this._position.y = value;
    const node = this.resNode;
    if (node) node.y = value;
    this._rectChanged = true;
  }

  /** Always the same record: who keeps it sees the actor move. */
  get position(): Vec2 {
    const node = this.resNode;
    if (node) {
      this._position.x = node.x;
      this._position.y = node.y;
    }
    return this._position;
  }
  set position({ x, y }: Vec2) {
    this.x = x;
    this.y = y;
  }

  get anchorX(): number {
    return this.resNode?.anchorX ?? this._anchorX;
  }
  set anchorX(value: number) {
    this._anchorX = value;
    const node = this.resNode;
    if (node) node.anchorX = value;
    this._rectChanged = true;
  }

  get anchorY(): number {
    return this.resNode?.anchorY ?? this._anchorY;
  }
  set anchorY(value: number) {
    this._anchorY = value;
    const node = this.resNode;
    if (node) node.anchorY = value;
    this._rectChanged = true;
  }

  get width(): number {
    return this.resNode?.width ?? this._width;
  }
  set width(value: number) {
    this._width = value;
    const node = this.resNode;
    if (node) node.width = value;
    this._rectChanged = true;
  }

  get height(): number {
    return this.resNode?.height ?? this._height;
  }
  set height(value: number) {
    this._height = value;
    const node = this.resNode;
    if (node) node.height = value;
    this._rectChanged = true;
  }

  get scaleX(): number {
    return this.resNode?.scaleX ?? this._scaleX;
  }
  set scaleX(value: number) {
    this._scaleX = value;
    const node = this.resNode;
    if (node) node.scaleX = value;
    this._rectChanged = true;
  }

  get scaleY(): number {
    return this.resNode?.scaleY ?? this._scaleY;
  }
  set scaleY(value: number) {
    this._scaleY = value;
    const node = this.resNode;
    if (node) node.scaleY = value;
    this._rectChanged = true;
  }

  get scale(): number {
    return this.resNode?.scale ?? Math.min(this._scaleX, this._scaleY);
  }
  set scale(value: number) {
    this.scaleX = value;
    this.scaleY = value;
  }

  get opacity(): number {
    return this.resNode?.opacity ?? this._opacity;
  }
  set opacity(value: number) {
    this._opacity = Math.max(0, Math.min(255, value));
    const node = this.resNode;
    if (node) node.opacity = this._opacity;
  }

  get zIndex(): number {
    return this.resNode?.zIndex ?? this._zIndex;
  }
  set zIndex(value: number) {
    this._zIndex = value;
    const node = this.resNode;
    if (node) node.zIndex = value;
  }

  /** whether the actor is drawn; puts its node on the map or takes it off */
  get active(): boolean {
    return this._active;
  }
  set active(value: boolean) {
    this._active = value;
    const node = this.resNode;
    if (node) node.active = value;
  }

  setContentSize(width: number, height: number): void {
    this.width = width;
    this.height = height;
  }

  setAnchorPoint(anchorX: number, anchorY: number): void {
    this.anchorX = anchorX;
    this.anchorY = anchorY;
  }

  // ---- the area on the map

  /** as last worked out */
  get rect(): Rect {
    return this._rect;
  }

  get runTimeRect(): Rect {
    if (this._rectChanged) {
      this._rectChanged = false;
      this.calcRect();
    }
    return this._rect;
  }

  get isRectChanged(): boolean {
    return this._rectChanged;
  }

  calcRect(): void {
    const { _rect: rect, width, height } = this;
    rect.x = this.x - this.anchorX * width;
    rect.y = this.y - this.anchorY * height - HEADROOM;
    rect.width = width;
    rect.height = height + 2 * HEADROOM;
  }
}
