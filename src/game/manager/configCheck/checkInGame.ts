import { CONTENT_TABLE_NAMES, type TableSet } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { assets } from '../../../engine';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { Condition } from '../Condition';
import { mgrDebug } from '../mgrDebug';
import { runChecks } from './ConfigCheck';
import { TABLE_CHECKS } from './tableChecks';

const KINDS = { picture: 'frame', template: 'template', skeleton: 'skeleton', particle: 'particle' } as const;

/** Checks the tables of the running game; what is wrong with them stands in the console. */
export function checkInGame(): void {
  const tables = Object.fromEntries(CONTENT_TABLE_NAMES.map((name) => [name, cfg.getDb(name)])) as TableSet;
  mgrDebug.configCheckInit();
  try {
    runChecks(
      TABLE_CHECKS,
      {
        tables,
        testCondition: (condition) => void Condition.tryAnalysisCondition(condition),
        needAsset: (path, kind, { table, row, column }) => {
          const bThere =
            kind === 'sound' ? assets.has(path, 'audio') || assets.has(path, 'sound') : assets.has(path, KINDS[kind]);
          if (!bThere) mgrDebug.configCheckOutput(`${table} ${row}.${column}: ${path}`);
        },
      },
      ({ table, row, text }) => mgrDebug.configCheckOutput(`${table} ${row}: ${text}`),
      (title) => mgrDebug.configCheckStart(title),
    );
  } catch (error) {
    mgrDebug.configCheckOutput(error);
  }
  mgrTip.showMsgTip(mgrDebug.isHaveConfigError() ? '配置有错误，请看控制台' : '配置检查通过');
}
