/*
 * Checks that a packed file is merged with its shared parts both when the list is set and when it
 * is loaded later.
 */
import { expect, test } from 'vitest';
import { Assets } from './Assets';

test('what travels inside the list has the parts that it shares with others, also when it is asked for again', async () => {
  const assets = new Assets();
  const bones = [{ name: 'root' }];
  assets.list = {
    pages: [],
    frames: {},
    files: { figure: { type: 'skeleton', data: { skins: {} }, parts: { bones: 0 } } },
    parts: [bones],
  };
  expect(assets.peek('figure', 'skeleton')).toEqual({ skins: {}, bones });
  // Without this, load would answer from the cache and not unpack again.
  assets.unload('figure', 'skeleton');
  const figure = await new Promise((done) => {
    assets.load('figure', 'skeleton', (_error, found) => done(found));
  });
  expect(figure).toEqual({ skins: {}, bones });
});
