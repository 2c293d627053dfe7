/** Cut-scenes. None runs yet. */
export class mgrPerform {
  static isPerforming(): boolean {
    return false;
  }
}
