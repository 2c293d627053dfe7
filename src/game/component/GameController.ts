import type { SceneNode } from '../../engine';
import type { Actor } from '../game/framework/Actor';
import type { Role } from '../game/Role';

/** The world of the running game scene: `ins` is absent everywhere else. */
export class GameController {
  static ins: GameController | null = null;
  /** the player's figure */
  role: Role | null = null;
  /** parent of everything that stands in the city */
  node: SceneNode | null = null;
  /** moves the figure to a path point */
  transmitToFunc(_pointName: string, _offset = 0): void {}

  showNpcTitle(
    _actor: Actor,
    _kind: string,
    _text: string,
    _offsetX: number,
    _offsetY: number,
    _callback: () => void,
  ): void {}
  hideNpcTitle(_actor: Actor): void {}
  showBubble(
    _actor: Actor,
    _text: string,
    _kind: string,
    _duration: number,
    _offsetX: number,
    _offsetY: number,
    _refresh = true,
  ): void {}
  showProblem(_actor: Actor, _text: string, _offsetX: number, _offsetY: number): void {}
  hideNpcProblem(_actor: Actor): void {}
}
