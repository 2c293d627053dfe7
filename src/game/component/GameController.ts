/** The world of the running game scene: `ins` is absent everywhere else. */
export class GameController {
  static ins: GameController | null = null;
  /** the player's figure */
  role: { x: number; y: number } | null = null;
  /** moves the figure to a path point */
  transmitToFunc(_pointName: string, _offset = 0): void {}
}
