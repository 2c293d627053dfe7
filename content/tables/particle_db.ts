/*
 * Ties particle ids to their files under 2d/particle/. The remaining columns are the same for all,
 * and each particle plays once.
 */
import type { ParticleId } from '../schema/ids';
import { table } from '../schema/table';

const files: [ParticleId, string][] = [
  ['164_star_once_01_1', 'starsSmall'],
  ['168_star_once_01', 'stars'],
];

export default table(
  'particle_db',
  files.map(([id, file]) => ({
    id,
    name: '',
    filename: `2d/particle/${file}`,
    texturename: '',
    positionType: '',
    bPlayOnce: true,
    customParticleId: 0,
  })),
);
