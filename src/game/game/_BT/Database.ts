/** The blackboard of a tree: whatever its nodes tell each other, by key. Points and records are shared, not copied. */
export class Database {
  private datas = new Map<string, unknown>();

  getData<T = any>(key: string): T | undefined {
    return this.datas.get(key) as T | undefined;
  }

  setData(key: string, value: unknown): void {
    this.datas.set(key, value);
  }

  clean(): void {
    this.datas.clear();
  }
}
