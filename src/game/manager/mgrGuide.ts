import type { SceneNode } from '../../engine';

/** The tutorial. There is none yet: nothing holds the clock and nothing points at the registered nodes. */
export class mgrGuide {
  static onLoad(): void {}
  static isGuiding(): boolean {
    return false;
  }
  static isGuideCompleted(_id: number): boolean {
    return true;
  }
  static startGuide(_id: number, _step: number): void {}
  static registerGuideNode(_name: string, _node: SceneNode): void {}
  static trySendMsg(_id: string): void {}
  /** no more tutorials in this run */
  static _debugCancelDebug(): void {}
  /** drops the step that is active */
  static cancelGuide(): void {}
}
