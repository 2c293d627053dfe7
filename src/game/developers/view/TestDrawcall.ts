/*
 * Puts large groups of pictures, texts and figures on the screen, and the tiles of the city's
 * ground, so that the cost of each can be read from the performance display. Each menu entry
 * switches one kind. A group is built when it is first asked for and afterwards only hidden or
 * shown, so its building cost arises once. Tiles are kept by line and column, which lets the menu
 * and single calls from the console share them.
 */
import { cfg } from '../../../cfg';
import { assets, fadeTo, Label, SceneNode } from '../../../engine';
import { PerformanceDisplay } from '../../../zbframework/component/PerformanceDisplay';
import { Spine } from '../../../zbframework/component/Spine';
import { publish, unpublish } from '../../../zbframework/manager/Manager';
import { SceneBase } from '../../../zbframework/view/SceneBase';
import { withNodes } from '../../../zbframework/view/withNodes';
import { DebugMenu } from '../../component/DebugMenu';
import { pictureOf } from '../pictureOf';

const COUNT = 80;
const COLUMNS = 8;
const CELL = { width: 68, height: 64 };
const TILE = 1024;
const FADE = 1.5;
const MAP_WIDTH = 560;

const Screen = withNodes(SceneBase, '_devtest/TestDrawcall', {
  CC_nodeMenu: SceneNode,
  CC_nodeMap: SceneNode,
  CC_nodeGroups: SceneNode,
  CC_labelCost: Label,
});

const pathOf = (line: number, column: number) => `game/_mapBg/map/map${line}_${column}`;

/** What many pictures, texts and figures cost to draw, each kind by itself. */
export class TestDrawcall extends Screen {
  /** line → column → tile of the city's ground; lines count from below */
  private readonly tiles: SceneNode[][] = [];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Goes together with unpublish in onDestroy, which has to use the same name and object.
    publish('TestDrawcall', this);
    this.labelCost.node.addComponent(PerformanceDisplay);
    // Items without an icon are left out, since the picture group needs one from each item it
    // takes.
    const items = Object.values(cfg.get_item_template_db_map()).filter(({ icon }) => icon);
    // Takes ids that start with npc and a digit: npc12 fits, npc_a doesn't.
    const people = Object.keys(cfg.get_spine_db_map()).filter((id) => /^npc\d/.test(id));
    const kinds: [string, (index: number) => SceneNode][] = [
      ['小图片', (i) => pictureOf(items[i % items.length].icon, 56)],
      ['相同文字', () => text('文字')],
      ['不同文字', (i) => text(items[i % items.length].name.slice(0, 3))],
      ['相同人物', () => figure(people[0])],
      ['不同人物', (i) => figure(people[i % people.length])],
    ];
    const switches = kinds.map(([name, make], i): [string, () => void] => {
      // Each entry keeps its own group in this closure; null means that it hasn't been built yet.
      let group: SceneNode | null = null;
      const toggle = () => {
        if (group) group.active = !group.active;
        else group = this.addGroup(make);
      };
      // Only the first kind is there from the start.
      if (i === 0) toggle();
      return [name, toggle];
    });
    this.nodeMenu.addChild(new DebugMenu([...switches, ['地图', () => this.toggleMap()]]));
  }

  override onDestroy(): void {
    super.onDestroy();
    unpublish('TestDrawcall', this);
  }

  private addGroup(make: (index: number) => SceneNode): SceneNode {
    const group = new SceneNode('group');
    for (let i = 0; i < COUNT; i++) {
      const node = make(i);
      const column = i % COLUMNS;
      const line = Math.floor(i / COLUMNS);
      // Centres the grid on the origin. With 80 nodes in 8 columns there are 10 lines: the first
      // node stands at (-238, 288), the last at (238, -288).
      node.setPosition((column - (COLUMNS - 1) / 2) * CELL.width, ((COUNT / COLUMNS - 1) / 2 - line) * CELL.height);
      group.addChild(node);
    }
    this.nodeGroups.addChild(group);
    return group;
  }

  // ---- the ground of the city

  private toggleMap(): void {
    // Once a tile has been laid, the entry only hides or shows the whole ground.
    if (this.tiles.length) {
      this.nodeMap.active = !this.nodeMap.active;
      return;
    }
    // The number of tiles isn't stored anywhere here: lines and columns are counted up until a
    // frame is missing, so the numbering must have no gaps.
    for (let line = 0; assets.has(pathOf(line, 0), 'frame'); line++) {
      for (let column = 0; assets.has(pathOf(line, column), 'frame'); column++) this.tryShowMap(line, column);
    }
  }

  /** also from the console, as `TestDrawcall.tryShowMap(0, 1)` */
  tryShowMap(line: number, column: number): void {
    this.tiles[line] ??= [];
    const known = this.tiles[line][column];
    // A tile that is already there is shown again and not added a second time.
    if (known) {
      known.active = true;
      return;
    }
    const size = sizeOfMap();
    // Fits the whole ground into a width of 560, whichever tiles are shown; repeating it for each
    // tile gives the same scale.
    this.nodeMap.scale = MAP_WIDTH / size.width;
    const tile = pictureOf(pathOf(line, column));
    // With the anchor in the lower left corner the position is that corner, so a narrower or lower
    // tile at the edge still joins its neighbours.
    tile.setAnchor(0, 0);
    tile.setPosition(column * TILE - size.width / 2, line * TILE - size.height / 2);
    tile.opacity = 0;
    tile.run(fadeTo(FADE, 255));
    this.nodeMap.addChild(tile);
    this.tiles[line][column] = tile;
  }
}

/** tiles are whole but for those of the last line and column */
function sizeOfMap(): { width: number; height: number } {
  let line = 0;
  let column = 0;
  // Looks one ahead, so line and column end on the last tile that exists and not behind it.
  while (assets.has(pathOf(line + 1, 0), 'frame')) line++;
  while (assets.has(pathOf(0, column + 1), 'frame')) column++;
  const last = assets.frameSize(pathOf(line, column)) ?? { width: TILE, height: TILE };
  // With three columns of which the last is 512 wide, column is 2 and the width 2 * 1024 + 512 =
  // 2560.
  return { width: column * TILE + last.width, height: line * TILE + last.height };
}

function text(words: string): SceneNode {
  const node = new SceneNode('text');
  node.addComponent(Label, { text: words, fontSize: 20 });
  return node;
}

function figure(id: string): SceneNode {
  const spine = new Spine(id);
  spine.scale = 0.4;
  spine.play(String(spine.spineData.mov_1));
  return spine;
}
