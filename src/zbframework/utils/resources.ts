import { type AssetType, assets, type Component, type Frame, host, type Progress, type SceneNode } from '../../engine';
import { ports } from '../ports';
import { Timer } from './Timer';

/** what a request may name beside the engine's own types; both come with the id of a table entry */
export type RequestType = AssetType | 'animNode';

export interface PreloadEntry {
  path: string;
  assetType: RequestType;
}

export type LoadCallback = (error: Error | null, asset: any) => void;
type Owner = SceneNode | Component | null | undefined;

interface RemoteRequest {
  url: string;
  callback: LoadCallback;
  caller: Owner;
  bHaveCaller: boolean;
}

const RETRY_AFTER = 0.1;
/** a download without an end must not hold up those behind it */
const REMOTE_TIME_LIMIT = 15000;

/** types whose requests may give the id of a table entry, and where the entry names the file */
const TABLES: Partial<Record<RequestType, [table: string, column: string, loadedType: AssetType]>> = {
  skeleton: ['spine_db', 'jsonFileName', 'skeleton'],
  particle: ['particle_db', 'filename', 'particle'],
  animNode: ['anim_node_db', 'prefabFileName', 'template'],
  audio: ['sound_db', 'fileName', 'audio'],
  sound: ['sound_db', 'fileName', 'sound'],
};

/** path and type that are loaded for a request */
export function convertPreLoadRessInfo(path: string | number, type: RequestType): [string, AssetType] {
  const rule = TABLES[type];
  const entry = rule && ports.tableEntry(rule[0], path);
  if (rule && entry) return [String(entry[rule[1]]), rule[2]];
  return [String(path), type === 'animNode' ? 'template' : type];
}

export function tryGetRes(path: string, type: AssetType): any {
  return assets.peek(path, type) ?? null;
}

/**
 * Loads one asset; a cached one answers inside the call. Failures are tried again for as long as the caller lives, so
 * that a lost connection only delays the game.
 */
export function loadRes(
  path: string,
  type: AssetType,
  callback: LoadCallback,
  caller?: Owner,
  bHaveCaller: boolean = !!caller && caller.isValid,
  progress?: Progress,
): void {
  const cached = tryGetRes(path, type);
  if (cached) {
    callback(null, cached);
    return;
  }
  if (/https?:/.test(path)) {
    host.log(`添加新的远程加载:${path}`);
    remote.RemoteResLoadQueue.push({ url: path, callback, caller, bHaveCaller });
    return;
  }
  assets.load(path, type, (error, asset) => {
    if (!error) {
      progress?.(1, 1);
      callback(null, asset);
      return;
    }
    if (bHaveCaller && !caller?.isValid) return;
    host.log(`加载资源失败:${path}:`, error);
    Timer.callLater(RETRY_AFTER, () => {
      if (!bHaveCaller || caller?.isValid) loadRes(path, type, callback, caller, bHaveCaller, progress);
    });
  });
}

/** Brings one entry into the cache. Nobody waits for it, so a failure is told and left at that. */
export function preloadRes(path: string | number, type: RequestType): void {
  const [file, loadedType] = convertPreLoadRessInfo(path, type);
  assets.load(file, loadedType, (error) => {
    if (error) host.log(`加载资源失败:${file}:`, error);
  });
}

/** Calls back once all entries are in the cache, inside the call when they are there already. */
export function preloadRess(
  list: readonly PreloadEntry[],
  callback: () => void,
  _flag?: boolean,
  caller?: Owner,
): void {
  const missing = list
    .map(({ path, assetType }) => convertPreLoadRessInfo(path, assetType))
    .filter(([path, type]) => !tryGetRes(path, type));
  let left = missing.length;
  if (!left) {
    callback();
    return;
  }
  for (const [path, type] of missing) {
    loadRes(
      path,
      type,
      () => {
        left--;
        if (left === 0) callback();
      },
      caller,
    );
  }
}

/** pictures from the web, one after another */
export const remote = {
  RemoteResLoadQueue: [] as RemoteRequest[],
  curLoadingRemoteResInfo: null as RemoteRequest | null,
};

export function processRemoteResLoad(): void {
  if (remote.curLoadingRemoteResInfo) return;
  const request = remote.RemoteResLoadQueue.shift();
  if (!request) return;
  remote.curLoadingRemoteResInfo = request;
  const finish = (error: Error | null, picture: Frame | null) => {
    if (remote.curLoadingRemoteResInfo !== request) return;
    host.clearTimeout(limit);
    remote.curLoadingRemoteResInfo = null;
    answer(request, error, picture);
  };
  const limit = host.setTimeout(() => finish(new Error(`no answer from ${request.url}`), null), REMOTE_TIME_LIMIT);
  assets.load(request.url, 'frame', finish);
}

function answer({ callback, caller, bHaveCaller }: RemoteRequest, error: Error | null, picture: Frame | null): void {
  if (bHaveCaller && !caller?.isValid) return;
  try {
    callback(error, picture);
  } catch (failure) {
    host.error('handling a picture from the web failed:', failure);
  }
}
