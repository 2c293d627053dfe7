import type { ZBSdkManager } from './ZBSdkManager';

let manager: ZBSdkManager | null = null;

/** The SDK manager, for the parts that it owns: they can't import it without a cycle. */
export function sdk(): ZBSdkManager {
  if (!manager) throw new Error('the SDK has not been created');
  return manager;
}

export function setSdk(created: ZBSdkManager): void {
  manager = created;
}
