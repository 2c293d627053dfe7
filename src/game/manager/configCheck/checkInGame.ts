import { CONTENT_TABLE_NAMES, type TableSet } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { assets, host } from '../../../engine';
import { Condition } from '../Condition';
import { mgrDebug } from '../mgrDebug';
import { runChecks } from './ConfigCheck';
import { TABLE_CHECKS } from './tableChecks';

/** Checks the tables of the running game; what is wrong with them stands in the console. */
export function checkInGame(): void {
  const tables = Object.fromEntries(CONTENT_TABLE_NAMES.map((name) => [name, cfg.getDb(name)])) as TableSet;
  mgrDebug.configCheckInit();
  runChecks(
    TABLE_CHECKS,
    {
      tables,
      testCondition: (condition) => void Condition.tryAnalysisCondition(condition),
      // these checks name nothing but pictures
      needAsset: (path) => {
        if (!assets.has(path, 'frame')) host.error(`加载资源失败:${path}`);
      },
    },
    ({ text }) => mgrDebug.configCheckOutput(text),
    (title) => mgrDebug.configCheckStart(title),
  );
  if (mgrDebug.isHaveConfigError()) host.log('%c配置检查完成!请处理所有的错误!', 'color:#ff0000');
  else host.log('%c配置检查完成!没有错误!', 'color:#00f000');
}
