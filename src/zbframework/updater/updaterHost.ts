import { mgrSound } from '../manager/mgrSound';
import type { UpdaterScript } from './UpdaterScript';

/** The patch that came with the app; only the fields that somebody reads. */
export interface PatchInfo {
  P_ID?: number | string;
  VERSION?: string;
  CHANNEL?: string;
  GIT_HASH?: string;
  PATCH_PATH?: string;
}

/** What the updater needs of the app that the game runs in. */
export interface UpdaterHost {
  /** the game is an app of its own, not a page or a part of another app */
  isNativeApp(): boolean;
  /** the description of the delivered content, null when there is none */
  readPatchInfo(): PatchInfo | null;
  /** Brings the patches up to date, as the app knows to do safely, and says whether that worked. */
  updatePatches(updater: UpdaterScript, done: (bSuccess: boolean) => void): void;
  /** The game starts: drops whatever is still being asked for or fetched. */
  cancelUpdate(): void;
  /** deletes the folder of downloaded patches, if it exists */
  removePatches(folder: string): void;
  stopSounds(): void;
  restart(): void;
  /** tells the game which content runs */
  setVersion(version: string): void;
  setProduct(pid: string): void;
}

export const updaterHost: UpdaterHost = {
  isNativeApp: () => false,
  readPatchInfo: () => null,
  updatePatches: (_updater, done) => done(true),
  cancelUpdate: () => {},
  removePatches: () => {},
  stopSounds: () => mgrSound.stopAll(),
  restart: () => {},
  setVersion: () => {},
  setProduct: () => {},
};

export function installUpdaterHost(parts: Partial<UpdaterHost>): void {
  Object.assign(updaterHost, parts);
}

export const isNativeApp = () => updaterHost.isNativeApp();
