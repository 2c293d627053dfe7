/*
 * Builds a test scene in which the rows of the particle table play as live effects in a two-column
 * recycling list, with one chosen effect on a separate stand. A tap on a cell leads to choose,
 * which stores the row, refreshes the visible cells so that their tint follows it, and fills the
 * stand. The menu shares that stored row: playing once and reading the data do nothing until a
 * cell has been tapped.
 */
import type { ParticleRow } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { assets, host, Label, SceneNode } from '../../../engine';
import { LayerColor } from '../../../zbframework/component/LayerColor';
import type { Particle } from '../../../zbframework/component/Particle';
import { ReuseLayouterVGrid } from '../../../zbframework/component/ReuseLayouters';
import { type ReuseCell, ReuseList } from '../../../zbframework/component/ReuseList';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { mgrPool } from '../../../zbframework/manager/mgrPool';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { Tools } from '../../../zbframework/utils/Tools';
import { SceneBase } from '../../../zbframework/view/SceneBase';
import { withNodes } from '../../../zbframework/view/withNodes';
import { DebugMenu } from '../../component/DebugMenu';
import type { DebugMouseControlNode } from '../../component/DebugMouseControlNode';
import { Exhibit } from '../Exhibit';
import { resetZoom, specimenStand } from '../specimenStand';

const CELL = 270;
const GAP = 4;
const LIT = 0x7fff7f;
const WHITE = 0xffffff;

const Screen = withNodes(SceneBase, '_devtest/TestParticle', {
  CC_nodeMenu: SceneNode,
  CC_labelTitle: Label,
  CC_nodePreview: SceneNode,
  CC_nodeFront: SceneNode,
  CC_nodeContent: SceneNode,
});

const nameOf = ({ id, name }: ParticleRow) => `${id}-${name}`;

/** Every particle effect, all alive at once; a tap shows one by itself. */
export class TestParticle extends Screen {
  private chosen: ParticleRow | null = null;
  private readonly current = new Exhibit('particle');
  private stand!: DebugMouseControlNode;
  private list!: ReuseList<ParticleRow>;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.stand = specimenStand(this.nodePreview, this.current);
    this.nodeMenu.addChild(
      new DebugMenu([
        ['resetZoom', () => resetZoom(this.stand)],
        ['dispose', () => this.current.clear()],
        ['playOnce', () => this.playOnce()],
        ['show/hide b', () => this.toggleFront()],
        ['读取数据', () => this.readData()],
      ]),
    );
    this.list = new ReuseList<ParticleRow>()
      .setLayouter(new ReuseLayouterVGrid().setCols(2).setCellSize(CELL, CELL).setGap(GAP, GAP).setPending(GAP))
      .setCreator((cell) => this.fillCell(cell))
      .setSetter((cell, row) => this.showIn(cell, row));
    // The list takes its size from the holder, and the rows go in last, when layout, creator and
    // setter are all in place.
    this.list.setSize(this.nodeContent.width, this.nodeContent.height);
    this.nodeContent.addChild(this.list);
    this.list.setDatas(Object.values(cfg.get_particle_db_map()));
  }

  // ---- the list

  private fillCell(cell: ReuseCell): void {
    const layer = new LayerColor({ r: 0, g: 0, b: 0, a: 63 });
    layer.setContentSize(cell.width, cell.height);
    cell.addChild(layer);
    cell.preview = new Exhibit('particle');
    cell.addChild(cell.preview);
    const text = new SceneNode('text');
    text.setSize(cell.width - 16, 30);
    // The text keeps 25 units above the cell's lower edge: for a cell 270 high, y is 25 - 135 =
    // -110.
    text.y = 25 - cell.height / 2;
    cell.label = text.addComponent(Label, { overflow: 'shrink', fontSize: 18 });
    cell.addChild(text);
    // Registered once for each cell, which later carries other rows. Reading cell.data at the
    // moment of the tap gives the row shown then, not the first one.
    Tools.registerTouchHandler(cell, (touch) => {
      if (touch.isClick()) this.choose(cell.data);
    });
  }

  private showIn(cell: ReuseCell, row: ParticleRow): void {
    cell.label.text = nameOf(row);
    // Compared by identity, which works because choose stores the very object that the list holds.
    cell.label.node.color = row === this.chosen ? LIT : WHITE;
    const particle: Particle = cell.preview.show(row.id);
    // The setter runs again on every refresh. Without this, a particle that comes back with its
    // earlier listener would be reset twice for one ending.
    particle.off('finished');
    // in the list they never end
    particle.on('finished', () => {
      particle.setAutoRemoveOnFinish(false);
      particle.reset();
    });
  }

  private choose(row: ParticleRow): void {
    this.chosen = row;
    // The new row must be stored before this call, since showIn compares against it to colour the
    // names.
    this.list.refreshActiveCells();
    this.labelTitle.text = nameOf(row);
    // Both branches start from an empty stand, because the second one adds its particle by hand
    // and not through show.
    this.current.clear();
    if (!row.bPlayOnce) {
      this.current.show(row.id);
      return;
    }
    // it goes by itself when it is over
    const particle = mgrPool.get('particle', row.id);
    particle.setPosition(0, 0);
    // Set before the particle joins the stand, so that even a very short effect ends with the
    // removal already asked for.
    particle.setAutoRemoveOnFinish(true);
    this.current.addChild(particle);
  }

  // ---- the menu

  private playOnce(): void {
    const { width, height } = mgrDirector;
    if (this.chosen) mgrTip.playParticleOnce(this.chosen.id, host.random() * width, host.random() * height);
  }

  private toggleFront(): void {
    this.nodeFront.active = !this.nodeFront.active;
  }

  private readData(): void {
    if (!this.chosen) return;
    const { filename } = this.chosen;
    // Logs the error if there is one, otherwise the data, since ?? passes on only null and
    // undefined.
    assets.load(filename, 'particle', (error, data) => host.log('particle:', filename, error ?? data));
  }
}
