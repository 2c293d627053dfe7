/*
 * Brings the nodes of the map into line with a list of placement records. Setting a flag starts
 * it: the next update clears the flag, fills a pool of templates if it is still empty, then reads
 * the records and runs the import. The import logs where counts differ, destroys nodes without a
 * record, and then creates or moves the rest. A thing is known by its layer and its name within
 * that layer, so these two must agree between map and records.
 */
import { assets, Component, host, type Spec } from '../../../engine';
import { LAYERS, type MapElement } from '../../MeshPathFind/builder/mapData';
import { isElsewhere, type PlacementRecord } from '../../MeshPathFind/builder/placements';
import type { MapNode, MapRoot } from './MapRoot';
import { storedRecords } from './storedRecords';

const FOLDER = 'game/prefabs';

/** Brings the map back to what is stored: what has no record goes, the rest stands where its record says. */
export class LoadMapEditorImport extends Component {
  declare node: MapRoot;
  /** set it to begin, also from the console */
  bImport = false;
  readonly prefabPool = new Map<string, Spec>();

  override update(): void {
    if (!this.bImport) return;
    // Cleared before the work starts, as loading can outlast this frame and the next update would
    // otherwise begin a second import.
    this.bImport = false;
    this.loadAllPrefab(() => this.importRecords(storedRecords()));
  }

  /** the templates of everything that can be placed */
  loadAllPrefab(done: () => void): void {
    // A filled pool is used again as it is; an empty one, even after an earlier load that found
    // nothing, is loaded anew.
    if (this.prefabPool.size) {
      done();
      return;
    }
    const started = host.uptime();
    assets.loadFolder(FOLDER, 'template', () => {
      for (const path of Object.keys(assets.list.files)) {
        const spec = path.startsWith(`${FOLDER}/`) ? assets.peek<Spec>(path, 'template') : undefined;
        // Keys drop the folder and its slash, so 'game/prefabs/a/b' is kept as 'a/b', the form in
        // which elementOf looks up prefabName.
        if (spec) this.prefabPool.set(path.slice(FOLDER.length + 1), spec);
      }
      host.log('节点池数量:', this.prefabPool.size);
      host.log('加载预制完成', '耗时', (host.uptime() - started).toFixed(2), '秒');
      done();
    });
  }

  importRecords(records: readonly PlacementRecord[]): void {
    // The counts have to be compared before removeNodes runs, or surplus nodes would already be
    // gone from the report.
    this.checkNodesNum(records);
    this.removeNodes(records);
    host.log('开始导入所有节点');
    const created: string[] = [];
    let moved = 0;
    for (const record of records) {
      // Looked up afresh for each record, so a second record with the same layer and name finds
      // the node that was just put and at most moves it.
      const node = this.find(record);
      if (!node) {
        this.node.put(record.parentNodeName, this.elementOf(record));
        created.push(record.name);
      } else if (isElsewhere(node, record)) {
        node.setPosition(record.x, record.y);
        host.log('矫正节点信息', record.parentNodeName, record.name);
        moved++;
      }
    }
    host.log('修改节点数量:', moved + created.length);
    host.log('修改节点信息:', created);
    host.log('导入结束');
  }

  /** a thing as its template measures it; points and people have no size */
  elementOf({ parentNodeName, prefabName, name, x, y }: PlacementRecord): MapElement {
    const spec = parentNodeName === LAYERS.npc ? undefined : this.prefabPool.get(prefabName);
    // Without a template the size is 0 by 0 and the anchor the middle, which is also what a
    // template gets for each of these props it leaves out.
    const { width = 0, height = 0, anchorX = 0.5, anchorY = 0.5, use } = (spec?.props ?? {}) as Partial<Measured>;
    const collider = use?.PolygonCollider?.points;
    return { name, x, y, width, height, anchorX, anchorY, ...(collider ? { collider } : {}) };
  }

  private checkNodesNum(records: readonly PlacementRecord[]): void {
    // Goes by the layers that occur in the records. A layer without a record is neither checked
    // here nor emptied by removeNodes, so an empty list removes nothing.
    for (const layer of new Set(records.map(({ parentNodeName }) => parentNodeName))) {
      const stored = records.filter(({ parentNodeName }) => parentNodeName === layer).length;
      const there = this.node.elements(layer).length;
      if (!this.node.getChildByName(layer)) host.log('校验出不存在一级节点', layer);
      else if (there !== stored)
        host.log('校验出一级节点', layer, '的子节点树不一致', '存在的数量:', there, '读入的数量:', stored);
    }
  }

  private removeNodes(records: readonly PlacementRecord[]): void {
    const removed: string[] = [];
    for (const layer of new Set(records.map(({ parentNodeName }) => parentNodeName))) {
      const known = new Set(records.filter((one) => one.parentNodeName === layer).map(({ name }) => name));
      // The filtered array is a copy, so destroying nodes doesn't disturb the walk over the
      // layer's children.
      for (const node of this.node.elements(layer).filter(({ name }) => !known.has(name))) {
        removed.push(node.name);
        node.destroy();
      }
    }
    host.log('删除节点数量:', removed.length);
    host.log('删除节点信息:', removed);
  }

  private find({ parentNodeName, name }: PlacementRecord): MapNode | undefined {
    return this.node.elements(parentNodeName).find((node) => node.name === name);
  }
}

type Measured = Pick<MapElement, 'width' | 'height' | 'anchorX' | 'anchorY'> & {
  use: { PolygonCollider?: { points: { x: number; y: number }[] } };
};
