/*
 * Renders the effects as a phone would play them and compares their loudest moments: with a lowest
 * limit, between groups of effects, and among the notes.
 */
import { expect, test } from 'vitest';
import effects from '../../content/sounds/effects/effects.sounds';
import { renderSound } from '../../src/engine/audio/synth';
import { loudnessOnPhone } from './phoneSpeaker';

const RATE = 32000;
/** meant to be faint: they sound again and again */
const FAINT = /(step|words|belt)$/;

test('every effect is heard from a phone, and the choir’s notes are equally loud', () => {
  const loudness = Object.entries(effects).map(([name, score]): [string, number] => [
    name,
    loudnessOnPhone(renderSound(score, RATE), RATE),
  ]);
  // Names are kept beside the values so that a failure shows which effects are too faint.
  expect(loudness.filter(([name, loud]) => loud < (FAINT.test(name) ? 0.03 : 0.06))).toEqual([]);
  // what one does all day is softer than what one gets for it
  const loud = Object.fromEntries(loudness.map(([name, value]) => [name.replace('sound/effect/', ''), value]));
  const prizes = ['coin', 'coins', 'gotItem', 'levelUp', 'task', 'heart'].map((name) => loud[name]);
  const doings = ['click', 'open', 'close', 'ok', 'tip', 'take', 'cast', 'reel', 'chessMove'].map((name) => loud[name]);
  // The loudest doing must stay below the softest prize. A misspelt name yields undefined, then
  // NaN, and fails here too.
  expect(Math.max(...doings)).toBeLessThan(Math.min(...prizes));
  const notes = loudness.filter(([name]) => /note\d$/.test(name)).map(([, loud]) => loud);
  // Guards against a changed naming that would leave too few notes to compare.
  expect(notes.length).toBeGreaterThan(6);
  expect(Math.max(...notes) / Math.min(...notes)).toBeLessThan(1.15);
});
