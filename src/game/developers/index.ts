import { assets } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { registerViews } from '../../zbframework/view/viewClasses';
import { MapPretreatment } from './map/MapPretreatment';

export { testFindPolygonEfficiency } from './testFindPolygonEfficiency';

/**
 * The tools of those who make the game. Players never load them: import this file only where a developer asks for it.
 */
const views = import.meta.glob('./view/*.ts', { eager: true });
const templates = import.meta.glob(
  [
    '../../../content/views/_devtest/*.tsx',
    '../../../content/views/node/vStatisticsInfo.tsx',
    '../../../content/views/dialog/vDebugLotteryInfoDialog.tsx',
  ],
  { eager: true },
);

registerViews(views);
assets.addTemplates(
  Object.fromEntries(
    Object.entries(templates).map(([file, module]) => [
      file.slice(file.indexOf('/views/') + 1, -'.tsx'.length).replace('views/', 'view/'),
      module,
    ]),
  ),
);

/** with the navigation mesh, which takes some seconds, or only with what stands where */
export function openMapEditor(bHandleAngle: boolean): void {
  MapPretreatment.bHandleAngle = bHandleAngle;
  mgrDirector.enterScene('mapEditor');
}
