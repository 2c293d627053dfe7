/*
 * Applies the effects of the ordered dishes at the sending step of a visit, and leaves the rest of
 * the visit to Visitor.
 */
import { cfg } from '../../cfg';
import { host, type SceneNode } from '../../engine';
import { Condition } from '../manager/Condition';
import { Visitor } from './Visitor';

const REASON = '52322';

/** Brings a meal to the figure. */
export class DeliveryPerson extends Visitor {
  constructor(
    name: string,
    id: number | string,
    parent: SceneNode,
    private readonly menuIds: readonly number[],
    outCallback: () => void,
  ) {
    super(name, id, parent, outCallback);
  }

  protected override get visit() {
    return { spineId: 'npc_21', from: 'BuildingPub', fadeIn: 1, moveAnim: 'run', sendAnim: 'idle' };
  }

  protected override inSend(): void {
    // An id listed twice takes effect twice. One without a menu entry is only logged, and the
    // remaining meals still count.
    for (const id of this.menuIds) {
      const menu = cfg.get_meituan_shop_menu_db(id);
      if (menu) Condition.useEffect(menu.effects, REASON);
      else host.error(`nobody cooks the meal ${id}`);
    }
    super.inSend();
  }
}
