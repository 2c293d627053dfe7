import { vMark } from './vMark';

/** The red count on the buttons over the city. */
export class vGameSceneMark extends vMark {
  override _getResourceName(): string {
    return 'node/vGameSceneMark';
  }
}
