/*
 * Fills one node with a menu of cheats and checks and another with a list of version, player and
 * cop values. Both are built once on load: menuItems pairs labels with actions, and infoLines
 * reads the values at that moment, so later changes show only after opening the dialog again. Long
 * values are cut into pieces before they reach the list, since its rows all have the same height.
 */
import { cfg } from '../../../../cfg';
import { host, Label, SceneNode } from '../../../../engine';
import { PerformanceDisplay } from '../../../../zbframework/component/PerformanceDisplay';
import { ReuseLayouterVBox } from '../../../../zbframework/component/ReuseLayouters';
import { ReuseList } from '../../../../zbframework/component/ReuseList';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { viewClass } from '../../../../zbframework/view/viewClasses';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { type DebugItem, DebugMenu } from '../../../component/DebugMenu';
import { live } from '../../../live';
import { mgrCop } from '../../../manager/host/mgrCop';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrPlayer } from '../../../manager/mgrPlayer';
import { mgrRecord } from '../../../manager/mgrRecord';

const HOUR = 3600;
/**
 * The game's clock counts seconds, so this is 25200.
 */
const MORNING = 7 * HOUR;
const LINE = 16;
/** lists of values for every advert have hundreds of characters and go on in the next line */
const LINE_PARTS = /.{1,60}/gu;

/**
 * Returns the handler instead of acting, so nothing is booked while the menu is being built. A
 * negative amount takes gold away.
 */
const addGold = (amount: number, reason: string) => () => {
  mgrBag.addItemAmount(Const.ITEM_ID_GOLD, amount, reason);
};
const setDay = (day: number) => {
  // Day 1 is the lowest: going back from it stays on day 1 and only sets the clock to 07:00.
  mgrGameTimer.setDayAndTime(Math.max(1, day), MORNING);
  // a later day in the cloud would take over at the next start
  mgrRecord.automaticUpload();
};

const Screen = withNodes(DialogBase, 'dialog/vDebugInfoDialog', { CC_nodeMenu: SceneNode, CC_nodeInfo: SceneNode });

/** What developers need in the running game: cheats, the clock, and which values count. */
export class vDebugInfoDialog extends Screen {
  override isShadowEnabled(): boolean {
    return false;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.buildUi();
  }

  buildUi(): void {
    const menu = new DebugMenu(this.menuItems());
    menu.setPosition(5, -5);
    this.nodeMenu.addChild(menu);
    const { width, height } = this.nodeInfo;
    // Cells are reused while scrolling: the creator builds a cell's label, and the setter only
    // writes the current line into it.
    const list = new ReuseList()
      .setLayouter(
        new ReuseLayouterVBox()
          .setCellSize(width - 8, LINE)
          .setGap(4)
          .setPending(4),
      )
      .setCreator((cell) => {
        const text = new SceneNode('text');
        text.setSize(cell.width, LINE);
        // Kept on the cell so that the setter finds the label without a search.
        cell.label = text.addComponent(Label, { overflow: 'shrink', fontSize: LINE, lineHeight: LINE, align: 'left' });
        cell.addChild(text);
      })
      .setSetter((cell, line: string) => {
        cell.label.text = line;
      });
    list.setSize(width, height);
    this.nodeInfo.addChild(list);
    // An empty line has no match and gives null; the fallback keeps it as a blank row that
    // separates the groups.
    list.setDatas(infoLines().flatMap((line) => line.match(LINE_PARTS) ?? ['']));
  }

  private menuItems(): DebugItem[] {
    // The closures read the day at the moment of the tap, so repeated taps go on counting. The
    // speed entry does nothing as long as there is no world or role.
    return [
      ['关闭', () => this.closeDialog(true)],
      ['显示debug', () => PerformanceDisplay.toggle()],
      ['加钱+10000', addGold(10000, cfg.ITEM_REASON_DB_ID.k252)],
      ['加钱+1000000', addGold(1000000, cfg.ITEM_REASON_DB_ID.k252)],
      ['减钱-10000', addGold(-10000, cfg.ITEM_REASON_DB_ID.k253)],
      ['加一小时', () => mgrGameTimer.trySkipTime(HOUR, false)],
      ['配置检查', () => void checkTables()],
      ['天数+1', () => setDay(mgrGameTimer.getCurDayIndex() + 1)],
      ['天数-1', () => setDay(mgrGameTimer.getCurDayIndex() - 1)],
      ['5倍速', () => live.world?.role?.setDebugSpeedTimes()],
      ['更多测试', openTestScene],
      ['查看当前存档', () => mgrDirector.openDialog('vRecordShowDialog')],
    ];
  }
}

function infoLines(): string[] {
  const cops = mgrCop.getCops();
  // Values stand in brackets so that an empty one can be seen. The cop keys are sorted, which
  // keeps their place the same from one opening to the next.
  return [
    '调试信息：',
    `GAME_VERSION = [${Const.GAME_VERSION}]`,
    `GAME_PID = [${host.storage.getItem('PATCH_PID') ?? ''}]`,
    `EDIT_VERSION = [${cfg.get_time_version_db(1)?.time ?? ''}]`,
    `uid = [${mgrPlayer.getUid()}]`,
    '',
    'cop:',
    ...Object.keys(cops)
      .sort()
      .map((key) => `  [${key}] = [${cops[key]}]`),
  ];
}

/** the checks are large, and players never need them */
async function checkTables(): Promise<void> {
  // The module is fetched at the first call; later calls get the one already loaded.
  const { checkInGame } = await import('../../../manager/configCheck/checkInGame');
  checkInGame();
}

function openTestScene(): void {
  // Asks for the view class first, so that a build without the test scene shows a tip instead of
  // changing scenes.
  if (viewClass('vDevTestScene')) mgrDirector.warpSceneWithEffect('vDevTestScene');
  else mgrTip.showMsgTip('测试场景还没有做好');
}
