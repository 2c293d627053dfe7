/** The whole city with everybody in it: the figure hurries through the streets, by day and at night in the rain. */
import type { Stage } from '../../src/engine';
import type { Engine } from '../../src/engine/platform/startEngine';
import { mgrGameTimer } from '../../src/game/manager/mgrGameTimer';
import { mgrWeather } from '../../src/game/manager/mgrWeather';
import { median, nextFrame, report } from './timing';
import { openWorld } from './world';

const FRAMES = 360;
const WARM_UP = 90;
const SPEED = 240;

export default async function benchCity(stage: Stage, { renderer }: Engine): Promise<void> {
  const world = await openWorld(stage, { hour: 11, at: '-1200,170' });
  // the page's own loop rests: every frame is measured here
  stage.paused = true;
  const draw = renderer.draw.bind(renderer);
  renderer.draw = () => {};
  const step = () => {
    stage.paused = false;
    stage.frame(1 / 60);
    stage.paused = true;
  };

  /** along the street of shops, from the supermarket to the river */
  const play = async () => {
    const script: number[] = [];
    const drawing: number[] = [];
    const whole: number[] = [];
    let started = 0;
    for (let frame = 0; frame < FRAMES; frame++) {
      const now = await nextFrame();
      if (frame === WARM_UP) started = now;
      world.transmitToPos(-1200 + (frame / 60) * SPEED, 150);
      const before = performance.now();
      step();
      const stepped = performance.now();
      draw();
      script.push(stepped - before);
      drawing.push(performance.now() - stepped);
    }
    const seconds = ((await nextFrame()) - started) / 1000;
    const { gl } = renderer.pixi;
    for (let i = 0; i < 40; i++) {
      await nextFrame();
      const before = performance.now();
      step();
      draw();
      gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
      whole.push(performance.now() - before);
    }
    return {
      script: median(script.slice(WARM_UP)),
      drawing: median(drawing.slice(WARM_UP)),
      rate: (FRAMES - WARM_UP) / seconds,
      whole: median(whole),
      actors: world.upCount + world.upLazyCount,
    };
  };

  const day = await play();
  mgrGameTimer.setDayAndTime(1, 20.8 * 3600);
  mgrWeather._debugRain = true;
  const night = await play();
  report({ day, night });
}
