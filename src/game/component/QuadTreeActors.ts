import type { Rect } from '../../engine';
import type { Actor } from '../game/framework/Actor';
import { live } from '../live';
import { encloses, overlaps } from '../rects';

/** a leaf with more actors is split */
const MOST = 4;

/** creation number → whether the actor was found in view */
export type VisibleStates = Map<number, boolean>;

/**
 * Finds the actors near a rectangle. An actor lies in the smallest node that holds its whole area; those who are
 * updated everywhere, and those outside the map, stay at the top.
 */
export class QuadTreeActors {
  readonly root: QuadTreeActors;
  /** upper right, upper left, lower left, lower right */
  children: QuadTreeActors[] | null = null;
  objects: Actor[] = [];

  constructor(
    parent: QuadTreeActors | null,
    readonly rect: Rect,
  ) {
    this.root = parent?.root ?? this;
  }

  get bLeaf(): boolean {
    return !this.children;
  }

  insert(actor: Actor): void {
    const child = this.quadrantOf(actor);
    if (child) {
      child.insert(actor);
      return;
    }
    this.objects.push(actor);
    if (this.bLeaf && this.objects.length > MOST) this.split();
  }

  /** whether the actor was held at this very node */
  removeActor(actor: Actor): boolean {
    const index = this.objects.indexOf(actor);
    if (index < 0) return false;
    this.objects.splice(index, 1);
    live.world?.removeActor(actor);
    return true;
  }

  tryLoadRes(rect: Rect): void {
    for (const child of this.children ?? []) if (overlaps(child.rect, rect)) child.tryLoadRes(rect);
    for (const actor of this.objects) if (overlaps(actor.rect, rect)) actor.tryLoadRes();
  }

  /** Updates those in view. Returns how many there were. */
  tryUpdateDynamic(rect: Rect, time: number, slices: number, sliceCount: number, states: VisibleStates): number {
    let count = 0;
    this.eachFromLast((actor) => {
      if (!overlaps(actor.rect, rect)) return;
      actor.active = true;
      states.set(actor.uuid, true);
      count++;
      if (actor.tryUpdate(time, slices, sliceCount)) this.remap(actor);
    });
    for (const child of this.children ?? []) {
      if (overlaps(child.rect, rect)) count += child.tryUpdateDynamic(rect, time, slices, sliceCount, states);
    }
    return count;
  }

  /** Updates those out of view, in their slices. Returns how many were asked. */
  tryUpdateLazy(rect: Rect, time: number, slices: number, sliceCount: number): number {
    let count = 0;
    this.eachFromLast((actor) => {
      if (actor.active || !(actor.bGlobalUpdate || overlaps(actor.rect, rect))) return;
      count++;
      if (actor.tryUpdateLazy(time, slices, sliceCount)) this.remap(actor);
    });
    for (const child of this.children ?? []) {
      if (overlaps(child.rect, rect)) count += child.tryUpdateLazy(rect, time, slices, sliceCount);
    }
    return count;
  }

  /** Shows those near a rectangle without updating them, for things that never move. */
  tryUpdateStaticClean(rect: Rect, states: VisibleStates): void {
    this.showNear(rect, states, () => {});
  }

  /** the same, and sorts them anew before or behind their neighbours */
  tryUpdateStaticZIndex(rect: Rect, states: VisibleStates): void {
    this.showNear(rect, states, (actor) => actor.tryUpdateZIndex());
  }

  private showNear(rect: Rect, states: VisibleStates, found: (actor: Actor) => void): void {
    this.eachFromLast((actor) => {
      if (!overlaps(actor.rect, rect)) return;
      actor.active = true;
      states.set(actor.uuid, true);
      found(actor);
    });
    for (const child of this.children ?? []) if (overlaps(child.rect, rect)) child.showNear(rect, states, found);
  }

  /** adds the shown actors near a rectangle to the list */
  retrieve(rect: Rect, out: Actor[], filter?: (actor: Actor) => boolean): void {
    for (const child of this.children ?? []) if (overlaps(child.rect, rect)) child.retrieve(rect, out, filter);
    for (const actor of this.objects) {
      if (actor.isVailed() && actor.active && overlaps(actor.rect, rect) && filter?.(actor) !== false) out.push(actor);
    }
  }

  /** From the last to the first, since an update may move, add or end actors. Those who are gone leave the tree. */
  private eachFromLast(visit: (actor: Actor) => void): void {
    for (let i = this.objects.length - 1; i >= 0; i--) {
      const actor = this.objects[i];
      if (!actor) continue;
      if (actor.isVailed()) visit(actor);
      else this.removeActor(actor);
    }
  }

  private quadrantOf(actor: Actor): QuadTreeActors | undefined {
    if (actor.bGlobalUpdate) return undefined;
    return this.children?.find((child) => encloses(child.rect, actor.rect));
  }

  private split(): void {
    const { x, y } = this.rect;
    const width = this.rect.width / 2;
    const height = this.rect.height / 2;
    this.children = [
      { x: x + width, y: y + height },
      { x, y: y + height },
      { x, y },
      { x: x + width, y },
    ].map((corner) => new QuadTreeActors(this, { ...corner, width, height }));
    for (let i = this.objects.length - 1; i >= 0; i--) this.moveDown(this.objects[i]);
  }

  private moveDown(actor: Actor): void {
    const child = this.quadrantOf(actor);
    if (!child) return;
    this.objects.splice(this.objects.indexOf(actor), 1);
    child.insert(actor);
  }

  /** finds a new place for an actor that has moved */
  private remap(actor: Actor): void {
    if (!actor.isRectChanged) return;
    const { runTimeRect } = actor;
    if (this === this.root || encloses(this.rect, runTimeRect)) {
      this.moveDown(actor);
      return;
    }
    this.objects.splice(this.objects.indexOf(actor), 1);
    this.root.insert(actor);
  }
}
