import { Component } from '../../engine';

/** One field of a wheel of fortune. */
export class TurntableItem extends Component {
  rewardId = 0;
}
