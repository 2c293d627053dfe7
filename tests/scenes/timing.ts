export function nextFrame(): Promise<number> {
  return new Promise((resolve) => requestAnimationFrame(resolve));
}

export function median(values: number[]): number {
  return [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];
}

/** hands a result to the bench that opened the page */
export function report(result: unknown): void {
  Object.assign(globalThis, { result });
}
