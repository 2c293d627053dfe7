import { SceneNode } from '../../engine';
import { mgrPool } from '../../zbframework/manager/mgrPool';

type Kind = 'spine' | 'animNode' | 'particle';
type Thing<K extends Kind> = ReturnType<typeof mgrPool.get<K>>;

/** Shows one thing of the pool at a time, and gives it back for the next. */
export class Exhibit<K extends Kind> extends SceneNode {
  thing: Thing<K> | null = null;
  private shownId = '';

  constructor(private readonly kind: K) {
    super('exhibit');
    this.onPreDestroy(() => this.clear());
  }

  /** what is shown already goes on */
  show(id: string): Thing<K> {
    if (this.thing && this.shownId === id) return this.thing;
    this.clear();
    this.shownId = id;
    this.thing = mgrPool.get(this.kind, id);
    this.thing.setPosition(0, 0);
    this.addChild(this.thing);
    return this.thing;
  }

  clear(): void {
    const { thing } = this;
    this.thing = null;
    if (!thing) return;
    thing.off('finished');
    thing.removeFromParent();
    mgrPool.put(thing);
  }
}
