/*
 * Lays a navigation mesh over the map in repeated passes, draws it, and turns touches into
 * dragging, picking things or trying ways. The start remembers the outlines of the map, then
 * either makes the mesh and listens for input once it is finished, or listens at once. The
 * finished polygons are shared by drawing, way finding, the check for unreachable places and
 * saving. The remembered outlines tell whether that mesh still fits what stands on the map, so
 * they have to be renewed with each new mesh. Saving remakes an outdated mesh if angles are
 * handled, checks the places, and then writes the files one after the other.
 */
import { assets, Component, Graphics, host, Label, SceneNode, type SceneTouch } from '../../../engine';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { GameRemoteRouter } from '../../../zbframework/network/GameRemoteRouter';
import { Timer } from '../../../zbframework/utils/Timer';
import { Tools } from '../../../zbframework/utils/Tools';
import { type LostPlace, lostPlaces } from '../../MeshPathFind/builder/lostPlaces';
import { MeshMaker } from '../../MeshPathFind/builder/MeshMaker';
import { ringsOf, toMapData } from '../../MeshPathFind/builder/mapData';
import { toMeshData } from '../../MeshPathFind/builder/meshData';
import { uniteOutlines } from '../../MeshPathFind/builder/outlines';
import type { MeshPoint } from '../../MeshPathFind/MeshEdge';
import { type MeshData, MeshPathAStar } from '../../MeshPathFind/MeshPathAStar';
import type { MeshPolygon } from '../../MeshPathFind/MeshPolygon';
import { mgrGame } from '../../manager/mgrGame';
import type { MapNode, MapRoot } from './MapRoot';

const GREEN = 0x21c04a;
const RED = 0xe03434;
const BLUE = 0x2f6fed;
const YELLOW = 0xffd400;
const WHEEL_STEP = 0.02;
/**
 * Keeps the scale above zero, since dragging and the reach of a finger are divided by it.
 */
const LEAST_SCALE = 0.04;
/** on the screen, around the finger */
const REACH = 20;
const OVER_ALL = 100;
const MAP_FILE = 'cfg/buildingAndNpcData';
const MESH_FILE = 'cfg/navigationMeshData';

/** Makes the navigation mesh of the map, shows it, lets one try ways and move things, and writes both map files. */
export class MapPretreatment extends Component {
  /** false: only the placements are written, the mesh stays as it is */
  static bHandleAngle = false;

  declare node: MapRoot;
  graphics!: Graphics;
  labels: SceneNode[] = [];
  polygons: MeshPolygon[] = [];
  startPos: MeshPoint | null = null;
  endPos: MeshPoint | null = null;
  /** fingers move things instead of the map */
  bPlacing = false;
  selected: MapNode | null = null;
  /** the mesh is being made */
  bBusy = false;
  /** the outlines that the net goes around */
  private netted = '';
  /**
   * The newest maker; passes of an earlier one compare themselves with it and stop.
   */
  private maker: MeshMaker | null = null;

  override start(): void {
    this.graphics = this.getGraphics();
    this.node.scale = 0.1;
    // Taken even when no mesh is made here, so that the stored mesh counts as fitting until an
    // outline changes.
    this.netted = this.outlines();
    const ready = () => {
      MsgHandler.registerListeners(this, {
        MSG_ON_KEY_DOWN: (key) => {
          if (key === 'ctrl_1') void this.save();
        },
      });
      this.registerTouch();
    };
    if (MapPretreatment.bHandleAngle) this.trianglation(ready);
    else ready();
  }

  getGraphics(): Graphics {
    const node = new SceneNode('graphics');
    node.setSize(this.node.width, this.node.height);
    this.node.addChild(node, OVER_ALL);
    return node.addComponent(Graphics);
  }

  // ---- the mesh

  /** Lays the net pass by pass, each to be seen, until it keeps to all outlines. */
  trianglation(done: () => void): void {
    const source = this.node.toSource();
    const rings = ringsOf(source, isNoPath);
    // Has to be the same text that outlines() gives, so it is taken from the rings before they are
    // united; otherwise isMeshOld would report a change at once.
    this.netted = JSON.stringify(rings);
    const maker = new MeshMaker({ ...source.root, rings: uniteOutlines(rings) });
    this.maker = maker;
    this.bBusy = true;
    // The first pass runs before trianglation returns, so done can be called within that call if
    // one pass is enough. A run that has been replaced stops without touching polygons or bBusy,
    // which then belong to the newer run.
    const pass = () => {
      // things have moved again: a newer net is under way
      if (this.maker !== maker) return;
      const bDone = maker.pass();
      this.drawPass(maker);
      if (!bDone) {
        host.error(`迭代次数: ${maker.passes}`);
        // Going through the timer instead of a loop gives control back between passes, so that
        // each drawing can appear.
        Timer.callLater(0.001, pass, this.node);
        return;
      }
      host.log(`迭代完成: ${maker.passes}`);
      // Replaced only after the last pass; until then the polygons of the previous mesh stay in
      // use.
      this.polygons = maker.polygons();
      this.bBusy = false;
      this.drawPolygon();
      done();
    };
    pass();
  }

  private drawPass({ delaunay, working }: MeshMaker): void {
    const { graphics } = this;
    graphics.clear();
    graphics.lineWidth = 3;
    // One fill colours the whole path gathered so far, so the two kinds need a round each.
    // Obstacles come second and lie on top.
    for (const bObstacle of [false, true]) {
      for (const triangle of delaunay.triangles) {
        if (triangle.bObstacle !== bObstacle) continue;
        const { pointA: a, pointB: b, pointC: c } = triangle;
        graphics.poly([a.x, a.y, b.x, b.y, c.x, c.y]);
      }
      graphics.fill(bObstacle ? RED : GREEN, 60).stroke(GREEN);
    }
    graphics.lineWidth = 2;
    for (const triangle of delaunay.triangles) {
      const { center, R } = triangle.getOutsideCircle();
      // one by one: all in one path take the canvas far longer
      graphics.circle(center.x, center.y, R).stroke(RED);
    }
    for (const { x, y } of working) graphics.circle(x, y, 10);
    // A fill leaves the path standing, which the fill and stroke pairs here rely on. Beginning a
    // new path drops the circles, so the next stroke doesn't outline them.
    graphics.fill(RED).beginPath();
  }

  drawPolygon(): void {
    const { graphics } = this;
    graphics.clear();
    const draw = (bObstacle: boolean) => {
      for (const { points } of this.polygons.filter((one) => one.bObstacle === bObstacle)) graphics.poly(flat(points));
    };
    // Free polygons get only a wide outline; the obstacles follow with a thinner one, so that both
    // colours show along a shared edge.
    draw(false);
    graphics.lineWidth = 15;
    graphics.stroke(GREEN);
    draw(true);
    graphics.lineWidth = 6;
    graphics.fill(RED, 100).stroke(RED);
  }

  drawOnePolygon({ points }: MeshPolygon, colour: number): void {
    this.graphics.lineWidth = 10;
    this.graphics.poly(flat(points)).stroke(colour);
  }

  drawOneNeighbours(polygon: MeshPolygon): void {
    // Neighbours go first, so that edges shared with the chosen polygon end up yellow.
    for (const neighbour of polygon.neighbours) this.drawOnePolygon(neighbour, BLUE);
    this.drawOnePolygon(polygon, YELLOW);
    // Labels are nodes of their own and outlast graphics.clear(), so the previous set has to be
    // destroyed here.
    for (const label of this.labels) label.destroy();
    // Corners are labelled from 1, so [1] is points[0].
    this.labels = polygon.points.map((point, i) => this.addLabel(`[${i + 1}]`, point, 40));
    this.labels.push(this.addLabel(`[${polygon.UUID}]`, polygon.centerOfGravity, 60));
  }

  private addLabel(text: string, { x, y }: MeshPoint, fontSize: number): SceneNode {
    const node = new SceneNode('label');
    node.addComponent(Label, { text, fontSize });
    node.color = 0;
    node.setPosition(x, y);
    this.node.addChild(node, OVER_ALL);
    return node;
  }

  // ---- fingers and the wheel

  zoom(steps: number): void {
    // From the starting scale of 0.1, three steps outwards reach 0.04, and further ones change
    // nothing.
    this.node.scale = Math.max(LEAST_SCALE, this.node.scale + steps * WHEEL_STEP);
  }

  registerTouch(): void {
    this.node.on('wheel', ({ deltaY }: { deltaY: number }) => this.zoom(deltaY < 0 ? 1 : -1));
    Tools.registerTouchHandler(this.node, (touch) => {
      const point = touch.locationIn(this.node);
      // Moves are sorted out first; of what remains, a touch that doesn't begin counts as the end
      // of one.
      if (touch.bMove) this.drag(touch);
      else if (this.bPlacing) {
        // The reach is meant in screen units and turned into those of the map: at a scale of 0.1,
        // 20 becomes 200.
        if (touch.bBegin) this.select(this.node.thingAt(point, REACH / this.node.scale));
        else this.putDown();
      } else if (touch.bBegin) this.highlight(point);
      else this.tryWay(point);
    });
  }

  private drag({ delta }: SceneTouch): void {
    const { node, selected } = this;
    // A thing lives in the scaled space of the map, so at a scale of 0.1 a finger moving 5 shifts
    // it by 50. The map itself moves undivided. While placing with nothing selected, the map is
    // dragged as usual.
    if (this.bPlacing && selected)
      selected.setPosition(selected.x + delta.x / node.scale, selected.y + delta.y / node.scale);
    else node.setPosition(node.x + delta.x, node.y + delta.y);
  }

  private highlight(point: MeshPoint): void {
    // Where several polygons contain the point, the last in the list wins.
    const polygon = this.polygons.findLast((one) => one.containsPoint(point));
    if (!polygon) return;
    // Redrawing everything wipes the colours of the previous highlight.
    this.drawPolygon();
    this.drawOneNeighbours(polygon);
  }

  /** from the last touch to this one, as the game itself would go */
  private tryWay(point: MeshPoint): void {
    if (!this.polygons.length) return;
    mgrGame.setPolygons(this.polygons);
    // Ways are chained. Touches at A, B and C give no way at first, then A to B, then B to C. The
    // old end has to become the start before the new end is set, and this goes on even when no way
    // is found.
    if (this.endPos) this.startPos = this.endPos;
    if (this.startPos) this.endPos = point;
    else this.startPos = point;
    if (!this.endPos) return;
    const way = mgrGame.findPath(this.startPos, this.endPos);
    if (!way.length) return;
    const { graphics } = this;
    graphics.lineWidth = 10;
    // The line begins at the exact start in place of the first point of the way.
    graphics.poly(flat([this.startPos, ...way.slice(1)]), false).stroke(RED);
    for (const { x, y } of way) graphics.circle(x, y, 10);
    graphics.fill(BLUE).beginPath();
  }

  // ---- things

  select(node: MapNode | undefined): void {
    this.selected = node ?? null;
    // Also sent with null, so that listeners learn when nothing is selected any more.
    this.node.emit('selected', this.selected);
  }

  /** stored places are whole numbers */
  private putDown(): void {
    const { selected } = this;
    if (!selected) return;
    // Dragging leaves fractions behind, as the delta is divided by the scale; place rounds them
    // when the finger lifts. The thing stays selected.
    this.place(selected, selected.x, selected.y);
  }

  place(thing: MapNode, x: number, y: number): void {
    // Halves go up: 12.5 becomes 13 and -12.5 becomes -12.
    thing.setPosition(Math.round(x), Math.round(y));
    this.node.emit('selected', thing);
  }

  private outlines(): string {
    return JSON.stringify(ringsOf(this.node.toSource(), isNoPath));
  }

  /** something solid stands elsewhere now */
  private isMeshOld(): boolean {
    // Compares the text of all rings, so a thing that is put back exactly where it stood makes the
    // mesh count as current again.
    return this.netted !== this.outlines();
  }

  // ---- saving

  /** Writes the files; the running game uses them from then on. */
  async save(): Promise<void> {
    const router = GameRemoteRouter.instance;
    if (!router) {
      host.error('请打开服务器后, 再次点击');
      mgrTip.showMsgTip('请打开服务器后, 再次点击');
      return;
    }
    // While passes are still running, polygons holds the previous mesh or none, so nothing is
    // saved.
    if (this.bBusy) return;
    // Has to finish before the check and the writing, since both use the polygons it leaves
    // behind.
    if (MapPretreatment.bHandleAngle && this.isMeshOld()) await new Promise<void>((done) => this.trianglation(done));
    const lost = this.checkPathPoints();
    // A write yields null when it went well. The files are written in turn, and a fault in the
    // first doesn't keep the second from being tried.
    const faults = [
      MapPretreatment.bHandleAngle ? await this.saveNavigationData(router) : null,
      await this.saveBuildingAndNpcData(router),
    ].filter((fault) => fault !== null);
    if (faults.length) host.error(`保存失败: ${faults.join(', ')}`);
    else host.log('保存成功!');
    // A failed write outranks unreachable places, which are reported but don't prevent saving.
    mgrTip.showMsgTip(faults.length ? '保存失败' : lost.length ? '保存了，但有走不到的地方' : '保存成功!');
    // Runs only if no write failed; by then keep has put the new data among the loaded assets.
    if (!faults.length) mgrGame.initEditorDatas();
    this.node.emit('checked', lost);
  }

  saveNavigationData(router: GameRemoteRouter): Promise<string | null> {
    mgrGame.setPolygons(this.polygons);
    return keep(router, MESH_FILE, toMeshData(this.polygons));
  }

  saveBuildingAndNpcData(router: GameRemoteRouter): Promise<string | null> {
    return keep(router, MAP_FILE, toMapData(this.node.toSource()));
  }

  /** who and what can't be reached, each with a mark; while the net is older than the houses, what they cover */
  checkPathPoints(): LostPlace[] {
    // Works on the map as it stands now, including things moved since the last save.
    const lost = lostPlaces(this.node.toSource(), isNoPath, this.ground());
    for (const { name, x, y } of lost) {
      host.error(`寻路点: ${name}, 不可寻路!`);
      this.graphics.circle(x, y, 10).fill(RED).beginPath();
    }
    return lost;
  }

  private ground(): readonly MeshPolygon[] | undefined {
    if (this.isMeshOld()) return undefined;
    // A mesh made here goes before the stored one. The stored one is rebuilt on each call, and if
    // none is loaded the result is undefined, just as for an outdated mesh.
    if (this.polygons.length) return this.polygons;
    const mesh = assets.peek<MeshData>(MESH_FILE, 'json');
    return mesh && MeshPathAStar.reBuild(mesh).allPolygons;
  }
}

const isNoPath = (layer: string, name: string) => mgrGame.getNoPathConfig(layer).includes(name);

/**
 * Turns points into a plain row of numbers for poly: (1, 2) and (3, 4) become 1, 2, 3, 4.
 */
const flat = (points: readonly MeshPoint[]) => points.flatMap(({ x, y }) => [x, y]);

/** writes a file that the game loads; once that is done the running game has the same */
async function keep(router: GameRemoteRouter, name: string, data: object): Promise<string | null> {
  const fault = await router.keepInFile(`resources/${name}.json`, data);
  // Only after a successful write, so a failed one leaves the loaded data as it was.
  if (fault === null) assets.put(name, 'json', data);
  return fault;
}
