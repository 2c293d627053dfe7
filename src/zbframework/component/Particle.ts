/*
 * Loads the particle file that a row of `particle_db` names and becomes a running effect when the
 * data come. Until then the wish for auto-removal waits in its field, and `reset()` does nothing.
 * The file is held from `onData` until the node is destroyed.
 */
import { assets, type ParticleData, Particles, SceneNode } from '../../engine';
import { ports } from '../ports';
import { loadRes } from '../utils/resources';

/** A particle effect by its table id. */
export class Particle extends SceneNode {
  readonly particleData: any;
  bLoaded = false;
  bAutoRemoveOnFinish = false;
  private _pRef: string | null = null;
  private particles: Particles | null = null;

  constructor(
    readonly particleId: string,
    private readonly loadCompletedCallback?: (id: string) => void,
  ) {
    super(`particle_${particleId}`);
    this.particleData = ports.tableEntry('particle_db', particleId);
    this.onPreDestroy(() => {
      // `_pRef` is set together with the hold, so a node that goes before its data came, or whose
      // load failed, gives back nothing.
      if (this._pRef) assets.release(this._pRef, 'particle');
      this._pRef = null;
    });
    const path = this.particleData.filename;
    loadRes(path, 'particle', (error, data) => this.onData(path, error, data));
  }

  isLoaded(): boolean {
    return this.bLoaded;
  }

  /** from the beginning */
  reset(): void {
    if (!this.particles) return;
    this.particles.autoRemove = this.bAutoRemoveOnFinish;
    this.particles.reset();
  }

  /** whether the node leaves the scene when the effect is over */
  setAutoRemoveOnFinish(flag: boolean): void {
    this.bAutoRemoveOnFinish = flag;
    if (this.particles) this.particles.autoRemove = flag;
  }

  private onData(path: string, error: Error | null, data: ParticleData): void {
    if (!error && this.isValid) {
      assets.hold(path, 'particle');
      this._pRef = path;
      const { positionType, bPlayOnce } = this.particleData;
      this.particles = this.addComponent(Particles, { data });
      // An empty entry in the table leaves the component's own position type; Number('') would
      // make it 0.
      if (positionType !== '') this.particles.positionType = Number(positionType);
      // it may have been asked for before the data came
      this.setAutoRemoveOnFinish(this.bAutoRemoveOnFinish || bPlayOnce === true);
      this.bLoaded = true;
    }
    // Also reached after an error or when the node is gone, so the receiver has to ask
    // `isLoaded()`.
    this.loadCompletedCallback?.(this.particleId);
  }
}
