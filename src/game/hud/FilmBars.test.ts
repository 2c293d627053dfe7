/*
 * Plays the bars on a test stage at two screen heights, the second while the film is already
 * running.
 */
import { expect, test, vi } from 'vitest';
import { SceneNode } from '../../engine';
import { TestStage } from '../../engine/test/TestStage';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { FilmBars } from './FilmBars';

test('the bars stay at the edges when the screen grows during a film', () => {
  const stage = new TestStage();
  const film = new SceneNode('film');
  const [top, bottom] = ['top', 'bottom'].map((name) => {
    const bar = new SceneNode(name);
    bar.setSize(800, 400);
    film.addChild(bar);
    return bar;
  });
  stage.canvas.addChild(film);
  const bars = new FilmBars(film);
  const screen = vi.spyOn(mgrDirector, 'fullHeight', 'get');
  for (const height of [1024, 1246]) {
    screen.mockReturnValue(height);
    bars.show(true);
    // Longer than the slide, so the bars have arrived.
    stage.run(0.5);
    // Measures from the screen's edge to the bar's inner edge, 200 being half a bar: at 1024 the
    // bar rests at 640, and 512 - 440 = 72.
    const covered = [top, bottom].map(({ y }) => height / 2 - (Math.abs(y) - 200));
    expect(covered).toEqual([72, 72]);
  }
  bars.show(false);
  expect(film.active).toBe(false);
});
