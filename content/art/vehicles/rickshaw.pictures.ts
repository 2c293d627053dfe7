/*
 * Puts the rickshaw's layers on pictures; back and front share size and origin, 92 220, so they
 * fit when laid over each other.
 */
import { group, icon } from '../draw';
import { picturesIn } from '../Picture';
import { back, front, parked, wheel } from './rickshaw';

// only a ride and its map need these
const vehicle = picturesIn('2d/vehicle', 'ride');

export default [
  vehicle('rickshawBack', 304, 236, group(92, 220, back)),
  vehicle('rickshawFront', 304, 236, group(92, 220, front)),
  vehicle('rickshawWheel', 88, 88, wheel),
  vehicle('rickshaw', 72, 58, group(24, 54, parked, 0.25)),
  vehicle('lantern', 40, 48, icon('red-paper-lantern', 0, 4, 40)),
];
