/** Lines that the SDK wants a tester to see over the game. */
export class ZBModuleCheckerManager {
  readonly debugInfo = new Map<string, string>();

  init(): void {}

  addDebugInfo(key: string, text: string): void {
    this.debugInfo.set(key, text);
  }

  removeDebugInfo(key: string): void {
    this.debugInfo.delete(key);
  }
}
