/*
 * Sorts the animation rows by health and fullness and hands out a random row from the group where
 * both are PERFECT. onLoad has to run first, because the groups are filled there. What goes into
 * the record is an empty object, written on load and again with every hour tip.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host } from '../../engine';
import { Tools } from '../../zbframework/utils/Tools';
import type { E_PLAYER_STATE } from '../Const';
import { mgrGameTimer } from './mgrGameTimer';

/**
 * The values double as the keys of the groups, so they must match the state names in the table.
 */
export enum ROLE_STATE {
  PERFECT = 'PERFECT',
  GOOD = 'GOOD',
  BAD = 'BAD',
  ZERO = 'ZERO',
}

type StateAnimation = Tables['state_animation_db'];

/** How the figure feels. Feelings keep no values yet: it is always perfectly well, and walks accordingly. */
export class mgrPlayerState {
  /** health → fullness → the ways to move */
  private static roleStateConfigs: Record<string, Record<string, StateAnimation[]>> = {};

  static onLoad(): void {
    this.saveRecord();
    // Starting from empty groups keeps a second load from entering every row twice.
    this.roleStateConfigs = {};
    cfg.forDb_state_animation_db((_id, row) => {
      const group = (this.roleStateConfigs[row.healthState] ??= {});
      (group[row.fullState] ??= []).push(row);
    });
    this.checkStates();
    mgrGameTimer.registerHourTip(() => this.updatePlayerState());
  }

  static saveRecord(): void {
    mgrGameTimer.setData('mgrPlayerState', {});
  }

  static updatePlayerState(): void {
    this.saveRecord();
  }

  /**
   * Logs each of the 16 pairs of health and fullness that has no row; it changes nothing.
   */
  private static checkStates(): void {
    const states = Object.values(ROLE_STATE);
    for (const health of states) {
      for (const full of states) if (!this.roleStateConfigs[health]?.[full]) host.log('状态不完整', health, full);
    }
  }

  static addStateByType(_kind: E_PLAYER_STATE, _amount: number): void {}

  static getStateAnimationData(): StateAnimation {
    // Several rows in one group are alternatives, drawn anew on every call.
    return Tools.randomOne(this.roleStateConfigs[ROLE_STATE.PERFECT][ROLE_STATE.PERFECT]) as StateAnimation;
  }
}
