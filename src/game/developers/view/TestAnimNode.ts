/*
 * Shows one animation from the config table on a stand that can be moved and zoomed, with a list
 * to choose from and a small menu. List and menu both act on the same exhibit, which holds the
 * animation being shown.
 */
import type { AnimNodeRow } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { host, Label, SceneNode } from '../../../engine';
import { SceneBase } from '../../../zbframework/view/SceneBase';
import { withNodes } from '../../../zbframework/view/withNodes';
import { DebugList } from '../../component/DebugList';
import { DebugMenu } from '../../component/DebugMenu';
import { Exhibit } from '../Exhibit';
import { resetZoom, specimenStand } from '../specimenStand';

const Screen = withNodes(SceneBase, '_devtest/TestAnimNode', {
  CC_nodeMenu: SceneNode,
  CC_labelTitle: Label,
  CC_nodeRoot: SceneNode,
  CC_layoutList: SceneNode,
});

const nameOf = ({ id, name }: AnimNodeRow) => `${id}-${name}`;

/** Every frame animation, one at a time. */
export class TestAnimNode extends Screen {
  private readonly current = new Exhibit('animNode');

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The stand is built once around the exhibit, not around a single animation, so choosing
    // another row needs no new stand.
    const stand = specimenStand(this.nodeRoot, this.current);
    this.nodeMenu.addChild(
      new DebugMenu([
        ['resetZoom', () => resetZoom(stand)],
        ['dispose', () => this.current.clear()],
        ['play', () => this.current.thing?.play()],
      ]),
    );
    const rows = Object.values(cfg.get_anim_node_db_map());
    const list = new DebugList<AnimNodeRow>(this.layoutList, nameOf, (row) => this.show(row));
    // Marks the first row before the list is filled; the animation itself is started by the call
    // to show below.
    list.chosen = rows[0];
    list.setDatas(rows);
    this.show(rows[0]);
  }

  private show(row: AnimNodeRow): void {
    this.labelTitle.text = nameOf(row);
    const node = this.current.show(row.id);
    // Registered before play, so that no event of the first run is missed.
    node.registerEventCallback((_animation, kind) => {
      host.log('onAnimEvent', kind);
      // most play once, too short to be looked at
      if (kind === 'finished') node.play();
    });
    node.play();
  }
}
