/*
 * Wraps the loading methods of the engine's shared `assets` object, notes a path when it is first
 * requested and hands the list over as a JSON file. At start the stored flag is read, and if it is
 * set, the host decides which of two sets of wrappers goes in. A wrapper notes the path and then
 * calls the original with the same arguments. The Set tells whether a path is known, while the
 * array beside it keeps the order. The panel's switch only changes and stores the flag, so
 * recording begins or ends with the next start.
 */
import { assets } from '../../../engine';
import { sdk } from '../../core/sdk';
import { ZBConfig } from '../../core/ZBConfig';
import { ZBModuleBase } from '../../core/ZBModuleBase';
import { ZBStorageManager } from '../../core/ZBStorageManager';
import type { ZBPanelEntry } from '../../modulechecker/IMCPanel';
import { button, label, newLine } from '../../modulechecker/rows/entries';
import { parseRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { zbHost } from '../../ZBHost';

const NOT_STARTED = '尚未开始记录加载日志，请在金手指界面开启日志';

const NOTES = [
  '1. 请先重置游戏存档',
  '2. 开始游戏后按照新手引导进行游戏',
  '3. 新手引导结束后，将所有功能开启一遍',
  '4. 进入金手指界面点击“下载日志”',
];
const DONE = [
  '日志已生成，有两种方法配置reslog：',
  '1. 将下载的res_log文件保存到client/settings/res_log.json',
  '2. 手动将console的输出，拷贝到res_log.json中',
];

const panels = () => sdk().moduleCheckerManager;

/** Lists every file that the game loads, in the order of its first use. A developer switches it on for the next start. */
export class ZBResLogTracer extends ZBModuleBase {
  /**
   * The wish for the next start, not the state of this run: after switching on, it is true while
   * both lists are still null.
   */
  bEnabled = false;
  /**
   * Null until `begin()` runs, which also makes `_recordResLoad` ignore paths.
   */
  resLoadLog: Set<string> | null = null;
  /**
   * The same paths as an array; this one is exported.
   */
  resLoadSequenceLog: string[] | null = null;

  constructor() {
    super('ZBResLogTracer');
  }

  /**
   * The flag has to be read before it is tested. Loads requested before this point are missing
   * from the list.
   */
  override init(): void {
    super.init();
    this.loadRecord();
    if (this.bEnabled) this.startRecordResLoadLog();
  }

  loadRecord(): void {
    this.bEnabled = !!parseRecord(ZBStorageManager.getInstance().getStorage(this._getRecordKey())).bEnabled;
  }

  saveRecord(): void {
    const record = JSON.stringify({ bEnabled: this.bEnabled });
    ZBStorageManager.getInstance().setStorage(this._getRecordKey(), record);
  }

  /**
   * The game id is part of the key, so games that share one storage keep separate switches.
   */
  _getRecordKey(): string {
    return ZBTools.format('ZBResLogTracer_record_%d', ZBConfig.get('s_sdk_megadata_game_id'));
  }

  // ---- recording

  startRecordResLoadLog(): void {
    // A host with both methods gets the first set of wrappers. With neither, nothing is wrapped
    // and the lists stay null.
    if (zbHost.getCanvas) this._main_startRecordResLoadLog();
    else if (zbHost.getStageRoot) this._alt_startRecordResLoadLog();
    else ZBLog.console.log('ZBResLogTracer.startRecordResLoadLog unknown platform.');
  }

  _main_startRecordResLoadLog(): void {
    this.begin();
    // The originals must be taken before the assignments below, or the wrappers would call
    // themselves. Detached from the object they lose `this`, hence `apply(assets, args)`.
    const { load, loadFolder, loadList } = assets;
    assets.load = (...args) => {
      if (args[0]) this._recordResLoad(args[0]);
      load.apply(assets, args);
    };
    assets.loadFolder = (...args) => {
      if (args[0]) this._recordResLoad(args[0]);
      loadFolder.apply(assets, args);
    };
    assets.loadList = (...args) => {
      if (Array.isArray(args[0])) for (const { path } of args[0]) this._recordResLoad(path);
      loadList.apply(assets, args);
    };
  }

  /** A second engine's loader also takes records with an address, and lists of both. */
  _alt_startRecordResLoadLog(): void {
    this.begin();
    const { load, loadList } = assets;
    assets.load = (...args) => {
      this.recordArgument(args[0]);
      load.apply(assets, args);
    };
    assets.loadList = (...args) => {
      // The entries become an array of plain paths, which `recordArgument` walks one by one.
      this.recordArgument(args[0].map(({ path }) => path));
      loadList.apply(assets, args);
    };
  }

  /**
   * Calls itself until it reaches strings: ['a', { url: 'b' }] records 'a' and then 'b'. A record
   * without `url` ends at the check for empty values.
   */
  recordArgument(value: unknown): void {
    const type = getType(value);
    if (!value) return;
    if (type === 'string') this._recordResLoad(value as string);
    if (type === 'array') for (const entry of value as unknown[]) this.recordArgument(entry);
    if (type === 'object') this.recordArgument((value as { url?: unknown }).url);
  }

  private begin(): void {
    ZBLog.console.log('开始记录资源加载日志');
    ZBLog.console.log('Tools.startRecordResLoadLog');
    this.resLoadLog = new Set();
    this.resLoadSequenceLog = [];
    panels().addDebugInfo('ZBResLogTracer', '资源加载日志跟踪中...');
  }

  /**
   * Requests for a, b and a again leave [a, b].
   */
  _recordResLoad(path: string): void {
    if (!this.resLoadLog || !this.resLoadSequenceLog || this.resLoadLog.has(path)) return;
    ZBLog.console.log('ZBResLogTracer._recordResLoad 请在正式包关闭此功能！', path);
    this.resLoadLog.add(path);
    this.resLoadSequenceLog.push(path);
  }

  /** Gives the list to the developer as a file; false when nothing was recorded in this run. */
  reportResLoadLog(): boolean {
    // Tests for null, not for length: a run that recorded but saw no loads still gives a file.
    if (!this.resLoadSequenceLog) {
      ZBLog.console.log(NOT_STARTED);
      return false;
    }
    // One reading of the clock serves both time fields, so they can't disagree; 1500 ms gives an
    // `export_time` of 1.
    const now = zbHost.now();
    const log = {
      res_log: [...this.resLoadSequenceLog],
      export_time: Math.floor(now / 1000),
      export_date: ZBTools.formatDate(new Date(now), 'yyyy-MM-dd HH:mm:ss'),
    };
    const text = JSON.stringify(log, null, 2);
    ZBLog.console.log('资源日志 begin');
    ZBLog.console.log(text);
    ZBLog.console.log('资源日志 end');
    zbHost.saveFile('res_log.json', text);
    return true;
  }

  // ---- the information panel

  override getCollectionModuleCheckerPriority(): number {
    return 100;
  }

  override loadModuleCheckerConfig(): ZBPanelEntry[] {
    return [
      newLine(),
      label('资源加载日志：'),
      newLine(),
      label(this.stateText(), 'labelResLogEnabled'),
      newLine(),
      button(this.switchText(), () => this.switchLog(), 'buttonResLogEnabled'),
      button('下载日志', () => this.download()),
    ];
  }

  private stateText(): string {
    return `当前状态：${this.bEnabled ? '开启' : '关闭'}`;
  }

  /**
   * Names what a press will do, so it is the opposite of the state shown by `stateText()`.
   */
  private switchText(): string {
    return this.bEnabled ? '关闭日志' : '开启日志';
  }

  /**
   * Leaves the wrappers alone, so the current run goes on as it began. Both texts are set after
   * the flip because they are made from `bEnabled`.
   */
  private switchLog(): void {
    this.bEnabled = !this.bEnabled;
    this.saveRecord();
    if (this.bEnabled) {
      const notes = NOTES.map((note) => `${note}\n`).join('');
      panels().alertPrompt('提示', '已开启资源加载日志，请使用浏览器F5重启游戏。\n', 'ok', () =>
        panels().alertPrompt('注意事项', notes, '好的'),
      );
    } else panels().showMsgTip('资源加载日志已关闭，重启游戏生效');
    panels().setItemText('buttonResLogEnabled', this.switchText());
    panels().setItemText('labelResLogEnabled', this.stateText());
  }

  /**
   * The flag is checked first, so a list recorded in this run isn't given out once the switch is
   * off. The last case is a switch turned on during this run, with nothing recorded yet.
   */
  private download(): void {
    if (!this.bEnabled) panels().showMsgTip('资源加载日志未开启，请先开启');
    else if (this.reportResLoadLog()) panels().alertPrompt('提示', DONE.join('\n'), '好的');
    else panels().alertPrompt('提示', NOT_STARTED, '好的');
  }
}

/**
 * Null, arrays, dates and regular expressions are tested before `typeof`, which would call them
 * all 'object'. A bigint or a symbol gives undefined.
 */
export function getType(value: unknown): string | undefined {
  if (value === null) return 'null';
  if (Array.isArray(value)) return 'array';
  if (value instanceof Date) return 'date';
  if (value instanceof RegExp) return 'regExp';
  const type = typeof value;
  return ['boolean', 'number', 'string', 'function', 'object', 'undefined'].includes(type) ? type : undefined;
}
