/*
 * Builds the modules, collects the advert names they declare, and then starts them one by one
 * together with the sub-modules they bring. The advert tables are complete before the first module
 * starts, whereas the table of objects grows during the start. All three tables are static, so a
 * later start writes into the same ones.
 */
import { ZBModuleCdk } from '../modules/common/ZBModuleCdk';
import { ZBModuleClipboard } from '../modules/common/ZBModuleClipboard';
import { ZBModuleDefault } from '../modules/common/ZBModuleDefault';
import { ZBModuleMegadata } from '../modules/common/ZBModuleMegadata';
import { ZBModuleUserData } from '../modules/common/ZBModuleUserData';
import { ZBModuleZbsdkDemo } from '../modules/zbsdkdemo/ZBModuleZbsdkDemo';
import { ZBLog } from '../utils/ZBLog';
import type { ZBModuleBase } from './ZBModuleBase';

/** Makes the SDK's modules and starts them in their order. */
export class ZBSdkModuleLoader {
  /**
   * A later module with the same class name replaces the earlier one.
   */
  private static readonly moduleName_2_object = new Map<string, ZBModuleBase>();
  /**
   * Sub-modules get no entry here or in the next table.
   */
  private static readonly moduleName_2_subAdvModuleClassName = new Map<string, string[]>();
  private static readonly moduleName_2_subAdvMainClassName = new Map<string, string>();

  /**
   * The default list is built anew at each call, so every start gets fresh modules.
   */
  static initAllModules(modules: ZBModuleBase[] = ZBSdkModuleLoader.createModules()): ZBModuleBase[] {
    for (const module of modules) {
      ZBSdkModuleLoader.moduleName_2_subAdvModuleClassName.set(module.className, module.getSubAdModuleClassName());
      ZBSdkModuleLoader.moduleName_2_subAdvMainClassName.set(module.className, module.getAdMainClassName());
    }
    // modules that another one brings along start right after it
    const all = modules.flatMap((module) => [module, ...module.loadSubModules()]);
    ZBLog.console.log('ZBSdkModuleLoader--modules:', all);
    for (const module of all) {
      // Entered before `init`, so a module can find itself and its predecessors there, but not its
      // successors.
      ZBSdkModuleLoader.moduleName_2_object.set(module.className, module);
      ZBLog.console.log('ZBSdkModuleLoader--module.init:', module);
      try {
        // A module that throws stays in the table and in the returned list, and the next ones
        // still start.
        module.init();
      } catch (error) {
        ZBLog.console.error(error);
      }
    }
    return all;
  }

  static getObjectByModuleName(className: string): ZBModuleBase | undefined {
    return ZBSdkModuleLoader.moduleName_2_object.get(className);
  }

  /** module name → names of the adverts that it can make */
  static getSubAdModuleClassName(): ReadonlyMap<string, string[]> {
    return ZBSdkModuleLoader.moduleName_2_subAdvModuleClassName;
  }

  static getSubAdMainClassName(): ReadonlyMap<string, string> {
    return ZBSdkModuleLoader.moduleName_2_subAdvMainClassName;
  }

  private static createModules(): ZBModuleBase[] {
    return [
      new ZBModuleCdk(),
      new ZBModuleMegadata(),
      new ZBModuleUserData(),
      new ZBModuleClipboard(),
      new ZBModuleDefault(),
      new ZBModuleZbsdkDemo(),
    ];
  }
}
