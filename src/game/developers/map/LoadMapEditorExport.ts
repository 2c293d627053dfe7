/*
 * Compares the things in the map editor with the records in the stored files and sends only the
 * differences to the router. The key ctrl_1 starts a save: it reads the stored records once,
 * removes the files of things that are gone, then writes new and changed ones. The map of records
 * is updated after each success, so it keeps telling what the files say and the next save compares
 * against it.
 */
import { Component, host } from '../../../engine';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { GameRemoteRouter } from '../../../zbframework/network/GameRemoteRouter';
import { nodePaNames, type PlacementRecord, recordFile, recordOf } from '../../MeshPathFind/builder/placements';
import type { MapNode, MapRoot } from './MapRoot';
import { storedRecords } from './storedRecords';

/** Writes where things stand, one file each, as far as it has changed. The next build of the content reads them. */
export class LoadMapEditorExport extends Component {
  /**
   * Only narrows the type. A real field here could overwrite the inherited node with undefined.
   */
  declare node: MapRoot;
  /** what the files say, by layer and name */
  mapJson = new Map<string, PlacementRecord>();
  /**
   * Built anew by each export from all layers, changed or not.
   */
  mapEditorInfo: Record<string, PlacementRecord[]> = {};
  /** an export is under way */
  bSaved = false;

  override onLoad(): void {
    GameRemoteRouter.create();
    host.log('ctrl_1 存储单个建筑信息');
    MsgHandler.registerListeners(this, {
      MSG_ON_KEY_DOWN: (key) => {
        if (key === 'ctrl_1') void this.save();
      },
    });
  }

  async save(): Promise<void> {
    const router = GameRemoteRouter.instance;
    // A second key press during a save is ignored, since both would work on the same records.
    if (!router || this.bSaved) return;
    host.log('LoadMapEdiorExport 开始save');
    this.bSaved = true;
    this.loadJson();
    const removed = await this.removeJson(router);
    const changed = await this.exportJson(router);
    // The file with all layers is written only when at least one single file was removed or
    // written.
    if (removed + changed) {
      await router.keepInFile('resources/cfg/mapEditor.json', this.mapEditorInfo);
      host.log(`移除${removed}个数据`);
      host.log(`改变（包括新增）${changed}个数据`);
    } else host.log('没有任何节点改变 节点位置小数级改变感知不到');
    host.log('查看mapEditorInfo', this.mapEditorInfo);
    this.bSaved = false;
  }

  private loadJson(): void {
    // Read once; from then on removals and exports keep the map up to date.
    if (this.mapJson.size) return;
    const started = host.uptime();
    for (const record of storedRecords()) this.mapJson.set(keyOf(record), record);
    host.log('加载json', '消耗', (host.uptime() - started).toFixed(2), '秒');
  }

  /** files of things that are gone; a layer without anything in it is rather not loaded than empty */
  private async removeJson(router: GameRemoteRouter): Promise<number> {
    let count = 0;
    for (const [key, record] of this.mapJson) {
      const elements = this.node.elements(record.parentNodeName);
      if (!elements.length || elements.some(({ name }) => name === record.name)) continue;
      // A record whose file could not be removed stays in the map, so the next save tries again.
      if (this.failed(await router.removeFile(recordFile(record)), record)) continue;
      this.mapJson.delete(key);
      count++;
    }
    return count;
  }

  private async exportJson(router: GameRemoteRouter): Promise<number> {
    let count = 0;
    this.mapEditorInfo = {};
    // Walks over a copy, because layers may be added or removed while a file is awaited.
    for (const layer of [...this.node.children]) {
      const records = this.node.elements(layer.name).map((node: MapNode) => recordOf(layer.name, node));
      this.mapEditorInfo[layer.name] = records;
      for (const record of records) {
        // Compared as text, so the order of the keys counts too. A new thing has no stored record,
        // which gives undefined and so differs from any text.
        if (JSON.stringify(this.mapJson.get(keyOf(record))) === JSON.stringify(record)) continue;
        if (!nodePaNames.includes(record.parentNodeName)) {
          // The record is already in mapEditorInfo at this point; it only gets no file of its own.
          host.error('parentNodeName not exist ', record);
          continue;
        }
        if (this.failed(await router.keepInFile(recordFile(record), record), record)) continue;
        this.mapJson.set(keyOf(record), record);
        count++;
      }
    }
    return count;
  }

  private failed(fault: string | null, { name }: PlacementRecord): boolean {
    // Null is the only answer that counts as success.
    if (fault !== null) host.error(`保存失败: ${name}, ${fault}`);
    return fault !== null;
  }
}

/**
 * The layer is part of the key, so things of the same name in two layers stay apart.
 */
const keyOf = ({ parentNodeName, name }: PlacementRecord) => `${parentNodeName}/${name}`;
