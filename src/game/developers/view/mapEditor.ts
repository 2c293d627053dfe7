/*
 * Loads the map's source data and builds an editor on it, with the map node, its tool, exporter
 * and importer as components, a menu on top and one text line at the bottom. Menu entries act on
 * the tool or the importer, and the map answers with events that end up in the text line. New
 * points and things share one path through add, which also remembers them, because only those may
 * be deleted here.
 */
import { assets, host, Label, SceneNode } from '../../../engine';
import { LayerColor } from '../../../zbframework/component/LayerColor';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { SceneBase } from '../../../zbframework/view/SceneBase';
import { DebugMenu } from '../../component/DebugMenu';
import type { LostPlace } from '../../MeshPathFind/builder/lostPlaces';
import { LAYERS, type MapSource } from '../../MeshPathFind/builder/mapData';
import { recordOf } from '../../MeshPathFind/builder/placements';
import { LoadMapEditorExport } from '../map/LoadMapEditorExport';
import { LoadMapEditorImport } from '../map/LoadMapEditorImport';
import { MapPretreatment } from '../map/MapPretreatment';
import { type MapNode, MapRoot } from '../map/MapRoot';
import { MAP_SOURCE } from '../map/storedRecords';

/** of those who can't be reached, on the screen; the console has them all */
const MOST_NAMES = 8;

/** The city as a map: its mesh, its ways, and everything that stands in it, to be moved by hand. */
export class mapEditor extends SceneBase {
  map: MapRoot | null = null;
  private tool!: MapPretreatment;
  private importer!: LoadMapEditorImport;
  private readonly line = new SceneNode('line');
  /**
   * What add has put on the map while this scene is open. removeSelected takes nothing else away.
   */
  private readonly added = new Set<MapNode>();

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    assets.load(MAP_SOURCE, 'json', (error, source) => {
      // Loading ends later, when the scene may already be gone; then nothing is built.
      if (error) host.error('地图编辑器缺少数据:', error);
      else if (this.isValid) this.show(source);
    });
  }

  private show(source: MapSource): void {
    const sea = new LayerColor({ r: 58, g: 70, b: 84 });
    sea.setContentSize(mgrDirector.fullWidth, mgrDirector.fullHeight);
    this.addChild(sea);
    this.map = new MapRoot(source);
    this.addChild(this.map);
    this.tool = this.map.addComponent(MapPretreatment);
    this.map.addComponent(LoadMapEditorExport);
    this.importer = this.map.addComponent(LoadMapEditorImport);
    // The event also comes with null when nothing is selected, which empties the line.
    this.map.on('selected', (node: MapNode | null) => this.say(node ? `${node.name}  ${node.x}, ${node.y}` : ''));
    this.map.on('checked', (lost: LostPlace[]) => this.tell(lost));
    this.addMenu();
  }

  private addMenu(): void {
    const menu = new DebugMenu([
      ['返回', () => mgrDirector.warpSceneWithEffect('vDevTestScene')],
      ['放大', () => this.tool.zoom(3)],
      ['缩小', () => this.tool.zoom(-3)],
      ['看路 / 摆放', () => this.switchMode()],
      ['加路点', () => this.addPoint()],
      ['加东西', () => this.addThing()],
      ['删除', () => this.removeSelected()],
      ['检查路点', () => this.check()],
      ['全部还原', () => this.restore()],
      ['保存', () => MsgHandler.sendMsg('MSG_ON_KEY_DOWN', 'ctrl_1')],
    ]);
    menu.setPosition(-menu.width / 2, mgrDirector.height / 2 - 8);
    this.addChild(menu);
    this.line.addComponent(Label, { fontSize: 26, outline: 0, outlineWidth: 5 });
    // Anchored at its lower edge, 12 units above the bottom of the screen, so that a list of
    // several lines grows upwards and stays in view.
    this.line.setAnchor(0.5, 0);
    this.line.setPosition(0, 12 - mgrDirector.height / 2);
    this.addChild(this.line);
    this.say(MapPretreatment.bHandleAngle ? '看路：点两下试一条路' : '只保存摆放');
  }

  private say(text: string): void {
    this.line.getComponent(Label)!.text = text;
  }

  private switchMode(): void {
    this.tool.bPlacing = !this.tool.bPlacing;
    // The selection is dropped in both directions, so nothing picked in one mode stays selected in
    // the other.
    this.tool.select(undefined);
    this.say(this.tool.bPlacing ? '摆放：拖动房子、人和路点' : '看路：点两下试一条路');
  }

  /** what lies under the middle of the screen */
  private middle() {
    const { x, y, scale } = this.map!;
    // Undoes the map's shift and zoom: with x at -300 and scale 2, the middle of the screen is 300
    // / 2 = 150 on the map. Rounded, so new records start on whole numbers.
    return { x: Math.round(-x / scale), y: Math.round(-y / scale) };
  }

  private add(layer: string, name: string): void {
    // Spread into an object of its own, so that later changes to its fields don't touch what
    // recordOf returned.
    const record = { ...recordOf(layer, { name, ...this.middle() }) };
    const node = this.map!.put(layer, this.importer.elementOf(record));
    this.added.add(node);
    // Placing mode comes on by itself, so the new node can be dragged at once.
    this.tool.bPlacing = true;
    this.tool.select(node);
    this.tool.place(node, node.x, node.y);
  }

  private addPoint(): void {
    this.add(LAYERS.pathPoints, this.freeName(LAYERS.pathPoints, 'posNew'));
  }

  private addThing(): void {
    // The prefabs must be loaded before a kind can be picked, because add builds the element
    // straight away.
    this.importer.loadAllPrefab(() => {
      // The kind is the part of a name before the first underscore: tree_1 and tree_12 both give
      // tree, which the set keeps once.
      const kinds = new Set(this.map!.elements(LAYERS.decorate).map(({ name }) => name.split('_')[0]));
      const conf = [...kinds].sort().map((kind) => ({ text: kind, value: kind }));
      mgrTip.showPicker('', conf, (kind) => this.add(LAYERS.decorate, this.freeName(LAYERS.decorate, `${kind}_`)));
    });
  }

  private freeName(layer: string, start: string): string {
    const names = new Set(this.map!.elements(layer).map(({ name }) => name));
    let number = 1;
    // Takes the lowest number not in use, so gaps are filled: with posNew1 and posNew3 present the
    // result is posNew2. Names are compared within one layer only.
    while (names.has(`${start}${number}`)) number++;
    return `${start}${number}`;
  }

  /** what the city's plan or an earlier save has placed would come back with the next build */
  private removeSelected(): void {
    const { selected } = this.tool;
    if (!selected) return;
    // Set.delete tells whether the node was in the set, so this both asks and forgets in one step.
    if (!this.added.delete(selected)) {
      mgrTip.showMsgTip('它写在 content/city 里，请在那里删除');
      return;
    }
    // Deselected first, so that the tool doesn't hold on to a destroyed node.
    this.tool.select(undefined);
    selected.destroy();
  }

  private check(): void {
    this.tell(this.tool.checkPathPoints());
  }

  private tell(lost: LostPlace[]): void {
    const names = lost.map(({ name, under }) => (under ? `${name}（压在 ${under.name} 下）` : name));
    // With 11 places the line has 8 names and then the total of 11; with 8 or fewer no total is
    // added.
    const more = lost.length > MOST_NAMES ? [`……一共 ${lost.length} 处`] : [];
    this.say(lost.length ? ['走不到:', ...names.slice(0, MOST_NAMES), ...more].join('\n') : '人和路点都走得到');
  }

  private restore(): void {
    // Only raises the importer's flag; nothing on the map changes within this call.
    this.importer.bImport = true;
  }
}
