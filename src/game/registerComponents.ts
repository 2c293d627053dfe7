import { registerComponent } from '../engine';
import { registerViews } from '../zbframework/view/viewClasses';
import { GameController } from './component/GameController';
import { LitAtNight } from './light/LitAtNight';
import { ZBPointLight } from './light/ZBPointLight';
import { ZBSpotLight } from './light/ZBSpotLight';
import { PhoneClock } from './view/node/phone/PhoneClock';

/** Makes the game's components and views known by their names. Call it before the first screen. */
export function registerComponents(): void {
  registerComponent('GameController', GameController);
  registerComponent('LitAtNight', LitAtNight);
  registerComponent('PhoneClock', PhoneClock);
  registerComponent('ZBPointLight', ZBPointLight);
  registerComponent('ZBSpotLight', ZBSpotLight);
  registerViews(import.meta.glob(['./view/**/*.ts', '!**/*.test.ts'], { eager: true }));
}
