/*
 * Builds the catalog of places, templates and adverts from the configured show list, and answers
 * lookups on it. `initAdv` reads the templates, then the places, links the two and then makes the
 * adverts, taking over those that the former catalog already had. Only after that are dropped
 * adverts disposed, the places refreshed and new adverts connected to their network's main object.
 * The counts of adverts shown today live apart from the catalog, in a stored record that starts
 * afresh on a new day.
 */
import { parseRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConsts } from '../../ZBConsts';
import { ZBConfig } from '../ZBConfig';
import { ZBSdkModuleLoader } from '../ZBSdkModuleLoader';
import { ZBStorageManager } from '../ZBStorageManager';
import { AdvCatalog, advKeyOf, isNative, listUnder } from './AdvCatalog';
import {
  type AdvTemplate,
  type AdvTemplateItem,
  itemsOf,
  parseShowList,
  readSlot,
  readTemplate,
  systemRuleKeys,
  templateRuleKeys,
} from './advShowList';
import { ZBAdvExpManager } from './ZBAdvExpManager';
import type { ZBAdvBase, ZBAdvObjectBase } from './ZBAdvObjectBase';
import { ZBAdvSlot } from './ZBAdvSlot';

const RELOAD_TIME = 15000;

/** Turns each show list of the remote configuration into places, templates and adverts, and finds them again. */
export class ZBAdvRegistry {
  /**
   * In milliseconds; `reLoadAdv` divides it by 1000 for its timer.
   */
  ADV_RELOAD_TIME = RELOAD_TIME;
  systemAdvExpKeyArray: string[] = [];
  advExpKeyArray: string[] = [];
  /** shown today, by advert type */
  advTypeDailyCountLog = new Map<string, number>();
  advTypeDailyRefreshTime = 0;
  protected catalog = new AdvCatalog();
  /**
   * Not part of the catalog, so a network's main object outlives a change of the show list and is
   * reused by name.
   */
  private readonly adMainName_2_obj = new Map<string, ZBAdvBase>();

  // ---- today's counts

  loadRecord(): void {
    const { advTypeDailyCountLog, advTypeDailyRefreshTime } = this.storedRecord();
    // Keeps real numbers only: of a stored { video: 3, banner: 'x' } just video survives, and a
    // count stored as the text '3' is dropped too.
    const counts = Object.entries(advTypeDailyCountLog ?? {}).filter(([, count]) => Number.isFinite(count));
    this.advTypeDailyCountLog = new Map(counts as [string, number][]);
    this.advTypeDailyRefreshTime = Number(advTypeDailyRefreshTime) || 0;
    this.tryDailyRefresh();
  }

  saveRecord(): void {
    // Starts from what is stored, so that other fields in the same record survive the write.
    const record = this.storedRecord();
    record.advTypeDailyCountLog = Object.fromEntries(this.advTypeDailyCountLog);
    record.advTypeDailyRefreshTime = this.advTypeDailyRefreshTime;
    ZBStorageManager.getInstance().setStorage(storageKey(), JSON.stringify(record));
  }

  tryDailyRefresh(): void {
    // Nothing happens within the same day. Otherwise the new time is saved together with the
    // emptied counts, so a restart later that day does not clear them again.
    if (ZBTools.isOneDay(this.advTypeDailyRefreshTime, ZBTools.time())) return;
    ZBLog.console.log('ZBAdvManager-tryDailyRefresh 进行日常刷新');
    this.advTypeDailyCountLog.clear();
    this.advTypeDailyRefreshTime = ZBTools.time();
    this.saveRecord();
  }

  private storedRecord() {
    return parseRecord(ZBStorageManager.getInstance().getStorage(storageKey()));
  }

  // ---- a new show list

  onCopChanged(): void {
    // A fault in the new list is logged here and does not reach the caller.
    try {
      this.initAdv();
    } catch (error) {
      ZBLog.console.error('ZBAdvManager.onCopChanged err:', error);
    }
  }

  initAdv(): void {
    // A missing, zero or non-numeric setting falls back to 15000.
    this.ADV_RELOAD_TIME = Number(ZBConfig.get('i_sdk_adv_reload_time')) || RELOAD_TIME;
    const list = parseShowList(ZBConfig.get('o_sdk_adv_show_list'));
    // Without a readable list the present catalog stays in use, though the reload time above has
    // already been updated.
    if (!list) return;
    const former = this.catalog;
    const created: ZBAdvObjectBase[] = [];
    // whoever asks while adverts are made is told of the new list; a fault half-way brings the former one back
    this.catalog = new AdvCatalog();
    try {
      for (const [templateId, value] of Object.entries(list.templates))
        this.addTemplate(readTemplate(templateId, value));
      const used = new Set<unknown>();
      for (const [advId, value] of Object.entries(list.advSlots)) this.addSlot(advId, value, used);
      // Needs both the templates' advert keys and the places' template ids, so it has to follow
      // the two loops above.
      this.linkPlaces();
      for (const [templateId, items] of this.catalog.templateId_2_advTemplateItemArray) {
        if (used.has(templateId)) this.addAdverts(templateId, items, former, created);
        else ZBLog.console.warn(`ZBAdvManager-initAdv:tid [${templateId}] no advId use`);
      }
    } catch (error) {
      this.catalog = former;
      throw error;
    }
    // The keys are handed to `ZBAdvExpManager` before the places are refreshed below, because that
    // refresh evaluates rules with `calcExp`.
    this.updateAdvExpKey(list.templates);
    const { advKey_2_advObject, advType_2_advObjectArray, advId_2_advSlot } = this.catalog;
    // Built from the finished map and not while adding, so an advert shared by several templates
    // is listed once under its type.
    for (const advert of advKey_2_advObject.values()) listUnder(advType_2_advObjectArray, advert.advType, advert);
    // Adverts whose key is also in the new list live on with their loaded state. The others are
    // disposed, which also stops their pending reload from loading again.
    for (const [advKey, advert] of former.advKey_2_advObject)
      if (!advKey_2_advObject.has(advKey)) advert.onDisposeModule();
    // The places look up templates and keys through the manager, so this only works once the new
    // catalog is filled.
    for (const slot of advId_2_advSlot.values()) slot.refreshValidAdvKeys();
    // Comes last so that a preload change set off by the network's state meets places that already
    // know their valid keys; a place ignores keys it does not know.
    this.connectMainObjects(created);
    ZBLog.console.log('ZBAdvManager-initAdv:', this.catalog);
  }

  private addTemplate(template: AdvTemplate | null): void {
    if (!template) return;
    const { catalog } = this;
    const { templateId, moduleName, rcd } = template;
    const items = itemsOf(template);
    catalog.templateId_2_advTemplate.set(templateId, template);
    catalog.templateId_2_moduleName.set(templateId, moduleName);
    catalog.templateId_2_advTemplateItemArray.set(templateId, items);
    listUnder(catalog.moduleName_2_templateIdsArray, moduleName, templateId);
    for (const advKey of items.map(advKeyOf)) {
      listUnder(catalog.advKey_2_templateIdArray, advKey, templateId);
      listUnder(catalog.tid_2_advKeyArray, templateId, advKey);
      // An advert used by several templates gets the shortest cooldown among them: 5000 from the
      // first template and 3000 from the second leave 3000.
      catalog.advKey_2_rcd.set(advKey, Math.min(catalog.advKey_2_rcd.get(advKey) ?? rcd, rcd));
    }
  }

  private addSlot(advId: string, value: unknown, used: Set<unknown>): void {
    const entry = readSlot(advId, value);
    if (!entry) return;
    const { advId_2_tidArray, advId_2_advSlot } = this.catalog;
    const { schemes, subAids, rcd } = entry;
    for (const tid of schemes.flatMap(({ tids }) => tids)) {
      used.add(tid);
      // Sub-places are listed under the same templates as the main place.
      for (const id of [advId, ...subAids]) listUnder(advId_2_tidArray, id, String(tid));
    }
    // the first one made for a place counts
    const add = (slot: ZBAdvSlot) => {
      if (!advId_2_advSlot.has(slot.advId)) advId_2_advSlot.set(slot.advId, slot);
    };
    add(new ZBAdvSlot(advId, schemes, subAids, rcd));
    for (const id of subAids) {
      // Every place of the group knows the others: A with sub-places B and C yields A with [B, C],
      // B with [C, A] and C with [B, A], all on the same schemes and cooldown.
      const others = [...subAids.filter((other) => other !== id), advId];
      add(new ZBAdvSlot(id, schemes, others, rcd));
    }
  }

  private linkPlaces(): void {
    const { advId_2_tidArray, tid_2_advKeyArray, advKey_2_advIdArray } = this.catalog;
    for (const [advId, tids] of advId_2_tidArray) {
      // A template id without a template adds no keys, so a place may name one that the list does
      // not contain.
      const advKeys = tids.flatMap((tid) => tid_2_advKeyArray.get(tid) ?? []);
      for (const advKey of advKeys) listUnder(advKey_2_advIdArray, advKey, advId);
    }
  }

  private addAdverts(
    templateId: string,
    items: AdvTemplateItem[],
    former: AdvCatalog,
    created: ZBAdvObjectBase[],
  ): void {
    const className = items[0].moduleName;
    const owner = [...ZBSdkModuleLoader.getSubAdModuleClassName()].find(([, classes]) => classes.includes(className));
    const module = owner && ZBSdkModuleLoader.getObjectByModuleName(owner[0]);
    // The template stays in the catalog without adverts, and the remaining templates are still
    // worked through.
    if (!module) {
      ZBLog.console.warn(`ZBAdvManager-initAdv: class ${className} not found ,continue`);
      return;
    }
    const { catalog } = this;
    for (const item of items) {
      const advKey = advKeyOf(item);
      // Looks first among the adverts just added, since another template may share the key, and
      // then in the former catalog, so that a unit is not created twice and keeps what it has
      // loaded.
      const known = catalog.advKey_2_advObject.get(advKey) ?? former.advKey_2_advObject.get(advKey);
      if (known) ZBLog.console.log(`ZBAdvManger-initAdv: class ${className} already init,continue`);
      const advert: ZBAdvObjectBase | null = known ?? module.createSubAdObj(className, item.arg);
      if (!advert) continue;
      this.updateAdvKeyObjMap(advKey, advert);
      listUnder(catalog.templateId_2_advObjectArray, templateId, advert);
      listUnder(catalog.mainName_2_advObjectArray, advert.getMainClassNameString(), advert);
      if (isNative(advert)) listUnder(catalog.nativeType_2_advObjectArray, advert.advType, advert);
      // An advert taken over already has its load type and has been connected, so only new ones
      // are set up and put into `created`.
      if (known) continue;
      advert.setLoadType = item.loadType;
      created.push(advert);
    }
  }

  private connectMainObjects(created: ZBAdvObjectBase[]): void {
    const made = new Map<string, ZBAdvBase>();
    for (const advert of created) {
      const mainName = advert.getMainClassNameString();
      for (const [moduleName, name] of ZBSdkModuleLoader.getSubAdMainClassName()) {
        if (name !== mainName || !name) continue;
        // Only a main object from an earlier list passes its state on here. One made during this
        // run enters `adMainName_2_obj` after the loop, so none of its adverts is told from here,
        // whatever their order.
        const main = this.adMainName_2_obj.get(name);
        if (main) advert.receiveMainClassInitState(main.initState);
        else if (!made.has(name))
          made.set(name, ZBSdkModuleLoader.getObjectByModuleName(moduleName)?.createMainAdObj());
      }
    }
    for (const [name, main] of made) this.adMainName_2_obj.set(name, main);
  }

  // ---- names of the counters

  initAdvExpKey(): void {
    // Has to run before `updateAdvExpKey`, which merges these keys with those of the templates;
    // otherwise the system keys are absent from the merged list.
    this.systemAdvExpKeyArray = systemRuleKeys();
  }

  updateAdvExpKey(templates: object): void {
    this.advExpKeyArray = [
      ...new Set([...this.systemAdvExpKeyArray, ...Object.keys(templates).flatMap(templateRuleKeys)]),
    ];
    ZBAdvExpManager.updateExpKeys(this.advExpKeyArray);
  }

  getAdvExpKeyArray(): string[] {
    return this.advExpKeyArray;
  }

  // ---- finding things

  getTemplateObjByTid(templateId: string): AdvTemplate | undefined {
    return this.catalog.templateId_2_advTemplate.get(templateId);
  }
  getAdvObjsByTid(templateId: string): ZBAdvObjectBase[] | undefined {
    return this.catalog.templateId_2_advObjectArray.get(templateId);
  }
  getAdvKeysByTemplateId(templateId: string): string[] | undefined {
    return this.catalog.tid_2_advKeyArray.get(templateId);
  }
  getAdvTypeByTemplateId(templateId: string): string | undefined {
    // The first advert speaks for the whole template. A template without adverts has no type,
    // which `ZBAdvSlot` turns into an empty one.
    return this.getAdvObjsByTid(templateId)?.[0]?.advType;
  }
  getRewardTypeByTemplateId(templateId: string): string {
    // Defaults to 'show', so an unknown template is rewarded as soon as its advert is shown.
    return this.getTemplateObjByTid(templateId)?.rewardType ?? 'show';
  }
  getAdvObjectByAdvKey(advKey: string): ZBAdvObjectBase | undefined {
    return this.catalog.advKey_2_advObject.get(advKey);
  }
  getAdvObjPreloadStateByAdvKey(advKey: string): number {
    // An unknown key counts as having no advert, so a place can ask about keys whose advert could
    // not be made.
    return this.getAdvObjectByAdvKey(advKey)?.preLoadState ?? ZBConsts.ADV_PRELOAD_STATE_NOAD;
  }
  getRcdByAdvKey(advKey: string): number | undefined {
    return this.catalog.advKey_2_rcd.get(advKey);
  }
  getAdvSlotByAdvId(advId: string): ZBAdvSlot | undefined {
    return this.catalog.advId_2_advSlot.get(advId);
  }
  getAdvObjectsByName(mainClassName: string): ZBAdvObjectBase[] | undefined {
    return this.catalog.mainName_2_advObjectArray.get(mainClassName);
  }
  updateAdvKeyObjMap(advKey: string, advert: ZBAdvObjectBase): void {
    this.catalog.advKey_2_advObject.set(advKey, advert);
  }
  getAdvReloadTime(): number {
    return this.ADV_RELOAD_TIME;
  }

  searchAdvGroupIdByAdvId(advId: string): string {
    return groupOf(advId)?.[0] ?? '';
  }
  searchAdvTypeByAdvId(advId: string): string {
    return groupOf(advId)?.[1].type ?? '';
  }

  onAdvObjectPreloadStateChanged(advKey: string): void {
    // Every place is told and decides for itself whether the key is one of its own.
    for (const slot of this.catalog.advId_2_advSlot.values()) slot.onAdvObjectPreloadStateChanged(advKey);
  }
  /**
   * Does nothing here; `ZBAdvSlot` calls it each time it has worked out its state.
   */
  onAdvSlotPreloadStateChanged(_advId: string): void {}
}

function groupOf(advId: string): [string, { type: string; group: string[] }] | undefined {
  const groups = Object.entries<{ type: string; group: string[] }>(ZBConfig.get('s_sdk_adv_info') ?? {});
  // The first group that contains the place wins. Ids are compared as text, so a configured 12
  // matches '12', and an entry whose group is not an array is passed over.
  return groups.find(([, { group }]) => Array.isArray(group) && group.map(String).includes(advId));
}

/**
 * A function and not a constant, so the game id is read from the configuration at each use.
 */
const storageKey = () => ZBTools.format('ZBAdvManager_record_%d', ZBConfig.get('s_sdk_megadata_game_id'));
