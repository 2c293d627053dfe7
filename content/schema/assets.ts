/*
 * Describes the table rows for sounds, frame animations, skeletons and particles.
 */
import type { AssetPath } from './common';

export interface SoundRow {
  id: number;
  name: string;
  fileName: AssetPath;
  /** 1 music, 2 effect. */
  type: 1 | 2;
}

export interface AnimNodeRow {
  id: string;
  name: string;
  prefabFileName: AssetPath;
  clipName: string;
  scaleX: number;
  scaleY: number;
  _bDebugLoop: boolean;
}

/**
 * Beside its fixed columns a row takes further ones named "mov_" and a number: mov_1 and mov_12
 * fit the type, mov_walk doesn't.
 */
export interface SpineRow {
  id: string;
  name: string;
  jsonFileName: AssetPath;
  bPremultipliedAlpha: boolean;
  bMix: boolean;
  scaleX: number;
  scaleY: number;
  _bDebugLoop: boolean;
  /** Names of the skeleton's animations. */
  [animation: `mov_${number}`]: string;
}

export interface ParticleRow {
  id: string;
  name: string;
  filename: AssetPath;
  texturename: AssetPath;
  positionType: string;
  bPlayOnce: boolean;
  customParticleId: number;
}
