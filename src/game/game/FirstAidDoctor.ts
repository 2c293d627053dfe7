import { Visitor } from './Visitor';

/** Comes running when the phone has called for her, and gives the figure something to drink. */
export class FirstAidDoctor extends Visitor {
  protected override get visit() {
    return { spineId: 'npc_22', from: 'role', fadeIn: 0.5, moveAnim: 'walk', sendAnim: 'bz' };
  }
}
