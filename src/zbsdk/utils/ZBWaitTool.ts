/** Named conditions that something waits for. */
export class ZBWaitTool {
  private readonly conditionMap = new Set<string>();

  addCondition(name: string): void {
    this.conditionMap.add(name);
  }

  removeCondition(name: string): void {
    this.conditionMap.delete(name);
  }

  /** true when nothing is left to wait for */
  ok(): boolean {
    return this.conditionMap.size === 0;
  }

  getConditionMap(): string[] {
    return [...this.conditionMap];
  }
}
