import { Component } from '../../engine';

/**
 * Hands the calls that a component gets to somebody else, for example to a node that is a view. Set the callbacks
 * before the node comes into the scene: what has no callback costs nothing in a frame.
 */
export class LifeCycleMonitor extends Component {
  setOnLoadCallback(callback: () => void): void {
    this.onLoad = callback;
  }
  setStartCallback(callback: () => void): void {
    this.start = callback;
  }
  setUpdateCallback(callback: (dt: number) => void): void {
    this.update = callback;
  }
  setLateUpdateCallback(callback: (dt: number) => void): void {
    this.lateUpdate = callback;
  }
  setOnDestroyCallback(callback: () => void): void {
    this.onDestroy = callback;
  }
  setOnEnableCallback(callback: () => void): void {
    this.onEnable = callback;
  }
  setOnDisableCallback(callback: () => void): void {
    this.onDisable = callback;
  }

  /** a copied node doesn't speak for the original's owner */
  override copyFrom(): void {}
}
