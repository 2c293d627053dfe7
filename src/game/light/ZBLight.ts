import { Component } from '../../engine';
import { lightHour } from './lightHour';

/** how much of the missing brightness comes or goes in a frame */
const FADE = 0.1;

/** A lamp that burns during some hours of the game's day. */
export class ZBLight extends Component {
  /** 0xrrggbb */
  color = 0xffffff;
  /** attenuation: constant, linear and quadratic */
  kc = 1;
  kl = 0;
  kq = 0;
  /** present brightness; templates give the full one */
  identity = 0.5;
  startHour = 20;
  endHour = 6;
  originIdentity = -1;

  override start(): void {
    this.kc = 1;
    this.originIdentity = this.identity;
    this.identity = 0;
  }

  override update(): void {
    const { startHour, endHour } = this;
    const hour = lightHour();
    // before the first morning the clock stands at 0
    const bMorning = hour > 0 && hour <= endHour;
    const bOn = startHour < endHour ? startHour <= hour && hour <= endHour : hour >= startHour || bMorning;
    this.identity += ((bOn ? this.originIdentity : 0) - this.identity) * FADE;
  }
}
