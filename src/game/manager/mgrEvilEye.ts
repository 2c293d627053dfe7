import type { Tables } from '../../../content/schema';

/** The glass eye that shows what things are worth. Nobody has found it yet. */
export class mgrEvilEye {
  static onLoad(): void {}
  static usingEffCount = 0;

  static isCanShowGameSceneEvilEye(): boolean {
    return false;
  }
  static isFinishEvilEyeTask(_taskId: number): boolean {
    return false;
  }
  /** the task that comes next */
  static getWillExcuteTask(): Tables['evil_eye_task_db'] | undefined {
    return undefined;
  }
  static updateEvilEye(_seconds: number): void {}
}
