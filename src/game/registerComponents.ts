/*
 * Connects names with classes, so that components and views can be found by a string. The imports
 * bring in the component classes, registerComponents enters each under its name, and the views are
 * collected from a folder instead of being listed. The type declaration in between adds the fields
 * of some components to the engine's interface.
 */
import { type Fields, registerComponent } from '../engine';
import { registerViews } from '../zbframework/view/viewClasses';
import { ChessPlay } from './boards/ChessPlay';
import { GoBangPlay } from './boards/GoBangPlay';
import { CityThing } from './component/CityThing';
import { GameController } from './component/GameController';
import { ComEvilEyeBtn } from './evilEye/ComEvilEyeBtn';
import { LitAtNight } from './light/LitAtNight';
import { ZBPointLight } from './light/ZBPointLight';
import { ZBSpotLight } from './light/ZBSpotLight';
import { lottery2 } from './scratch/lottery2';
import { lotteryLeft } from './scratch/lotteryLeft';
import { lotteryRight } from './scratch/lotteryRight';
import { ComPackageCheckTransportBelt } from './subwayCheck/ComPackageCheckTransportBelt';
import { PhoneClock } from './view/node/phone/PhoneClock';

/**
 * Merges into the engine's own interface and exists for the type checker only. A name listed here
 * still has to be registered below to work at run time.
 */
declare module '../engine/template/elements' {
  interface ComponentFields {
    CityThing: Fields<CityThing>;
    ComEvilEyeBtn: Fields<ComEvilEyeBtn>;
    LitAtNight: Fields<LitAtNight>;
    lottery2: Fields<lottery2>;
    lotteryLeft: Fields<lotteryLeft>;
    lotteryRight: Fields<lotteryRight>;
  }
}

/** Makes the game's components and views known by their names. Call it before the first screen. */
export function registerComponents(): void {
  registerComponent('ChessPlay', ChessPlay);
  registerComponent('GoBangPlay', GoBangPlay);
  registerComponent('ComPackageCheckTransportBelt', ComPackageCheckTransportBelt);
  registerComponent('CityThing', CityThing);
  registerComponent('GameController', GameController);
  registerComponent('ComEvilEyeBtn', ComEvilEyeBtn);
  registerComponent('LitAtNight', LitAtNight);
  registerComponent('PhoneClock', PhoneClock);
  registerComponent('ZBPointLight', ZBPointLight);
  registerComponent('ZBSpotLight', ZBSpotLight);
  registerComponent('lottery2', lottery2);
  registerComponent('lotteryLeft', lotteryLeft);
  registerComponent('lotteryRight', lotteryRight);
  // Vite expands the patterns at build time, so they must stay literals. Eager loading delivers
  // the modules themselves instead of functions that import them later; the second pattern keeps
  // tests out of the program.
  registerViews(import.meta.glob(['./view/**/*.ts', '!**/*.test.ts'], { eager: true }));
}
