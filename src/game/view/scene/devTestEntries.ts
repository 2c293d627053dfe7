/*
 * Lists what the developers' menu offers and holds the small actions behind some of its rows. A
 * row names a view, with a context if it needs one, or gives a function. Those functions open a
 * dialog over the menu, let a row of a config table be picked first, or change and measure the
 * state of the game. Actions that need the tools await `loadTools` before they go on.
 */
import { cfg } from '../../../cfg';
import { host } from '../../../engine';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { Tools } from '../../../zbframework/utils/Tools';
import type { ViewContext } from '../../../zbframework/view/ViewBase';
import { loadTools } from '../../loadTools';
import { mgrLottery } from '../../manager/lottery/mgrLottery';
import { mgrGameTimer } from '../../manager/mgrGameTimer';
import { mgrRecord } from '../../manager/mgrRecord';
import { mgrWeather } from '../../manager/mgrWeather';
import { asRecord } from '../../manager/storedData';

/** A line of the developers' menu: a view, shown as the scene, or something to do. */
export type DevTestEntry = [
  label: string,
  opens: string | (() => void | Promise<void>),
  context?: ViewContext & Record<string, unknown>,
];

/** for what ends by itself: the menu is still there then */
function over(view: string): () => Promise<void> {
  // Returns a function, so building the table loads nothing; the tools are fetched and the dialog
  // opened when the row is used.
  return async () => {
    await loadTools();
    mgrDirector.openDialog(view);
  };
}

/** Everything that developers open by itself. A new screen gets a row here. */
export const DEV_TEST_ENTRIES: DevTestEntry[] = [
  ['Particle', 'TestParticle'],
  ['Sound', 'TestSound'],
  ['Spine', 'TestSpine'],
  ['AnimNode', 'TestAnimNode'],
  ['Drawcall', 'TestDrawcall'],
  ['节点编辑', 'vEditorNodeController'],
  ['保存图片', 'vEditorSaveImg'],
  ['地图预处理', () => pretreatMap(true)],
  ['只处理地图', () => pretreatMap(false)],
  ['畅聊1.0', 'TestChat', { bChat: true }],
  ['对话', 'TestChat', { bStory: true }],
  ['新的任务开启界面', 'vTaskNewGetDialog', { taskId: 101 }],
  ['包裹安检说明', 'vPackageCheckExplainDialog'],
  ['乞丐回收界面', 'vBeggarSellDialog'],
  ['超市回收界面', 'vSupermarketSellDialog'],
  ['超市', 'vSuperMarketDialog'],
  ['鱼摊', 'vSeaFoodSupermarketDialog', { shopId: 1 }],
  ['鱼类图鉴', 'vFishIllustrateDialog'],
  ['钓到鱼', 'vFishSuccessfulDialog', { fishId: 6114, weight: 18.62 }],
  ['通用回忆', () => pick(cfg.get_normal_memory_db_map(), (id) => `通用回忆${id}`, 'vMemoryNormalDialog', 'memoryId')],
  ['人生阶段', 'vLifeStageDialog'],
  ['彩票选择', 'vLotterySelectDialog'],
  ['吵架界面', () => pick(cfg.get_quarrel_db_map(), (id) => `关卡${id}`, 'vQuarrelDialog', 'stageId')],
  ['睁眼效果', over('vOpenEyesDialog')],
  ['黑屏叙事界面', () => pick(cfg.get_black_screen_content_db_map(), String, 'vBlackDescDialog', 'blackId')],
  ['人物首秀界面', () => pick(cfg.get_plot_npc_db_map(), (_, { name }) => name, 'vNpcDebutDialog', 'npcId')],
  ['恋爱app', 'vLoveBookDialog'],
  ['人力车', over('vBycleDialog')],
  ['集装箱界面', 'vContainerDialog', { containerBoxId: 1 }],
  ['摇球彩票', 'vLotteryShakeBallDialog'],
  ['包裹检查界面', 'vPackageCheckDialog'],
  ['买石头界面', 'vStoneBuyDialog'],
  ['服务器时间-1天', () => mgrGameTimer._reduceDeltaDay()],
  ['服务器时间+1天', () => mgrGameTimer._addDeltaDay()],
  ['服务器时间-1小时', () => mgrGameTimer._reduceDeltaHour()],
  ['服务器时间+1小时', () => mgrGameTimer._addDeltaHour()],
  ['记忆游戏', 'vChorusGameDialog', { type: 1 }],
  ['记忆游戏高难度', 'vChorusGameDialog', { type: 2 }],
  ['手机', 'vPhoneDialog'],
  ['任务界面', 'vTaskDialog'],
  ['开启10000次彩票统计', countCards],
  ['重启界面', 'vEndingDialog'],
  ['开启10000次彩票2.0统计', countTickets],
  ['今天就是下雨', rainToday],
  ['查看存档大小', checkRecord],
  ['夜间界面', 'vLightEventDialog'],
  ['惯性点击', 'vInertialClickDialog'],
  ['路边的运动饮料', 'vAdLuckyEvent1Dialog', { garbageId: -1 }],
  ['幸运纸条', 'vAdLuckyEvent2Dialog', { garbageId: -1 }],
  ['街头彩票', 'vAdLuckyEvent3Dialog', { garbageId: -1 }],
  ['雨伞', 'vAdUmbrellaDialog'],
  ['免费金币', 'vFreeGoldDialog'],
  ['捡到物品', 'vGarbageGotItemDialog', { itemId: 1139, amount: 2 }],
  ['抖音群', over('vTiktokGroupSelectDialog')],
  ['游戏盒子', 'vPreviewGameBoxDialog'],
  ['体验福利', 'vChanelWelfareDialog'],
  ['福利', 'vWelfareDialog'],
  ['分享精彩', sharePicture],
];

/**
 * With true the angles are handled as well, with false only the map; the two rows of the menu
 * differ in nothing else.
 */
async function pretreatMap(bHandleAngle: boolean): Promise<void> {
  (await loadTools()).openMapEditor(bHandleAngle);
}

/**
 * The table above can name the functions below because function declarations are hoisted. These
 * constants are not ready at that point, which does no harm, as they are read only when an action
 * runs.
 */
const DRAWS = 10_000;
const SCRATCH_TICKET = 1;

async function countCards(): Promise<void> {
  await loadTools();
  // The draws are made before the dialog opens, so it receives finished tallies, spread into its
  // context next to the type.
  const tallies = mgrLottery._debugTryStartAnyTimes(DRAWS);
  mgrDirector.openDialog('vDebugLotteryInfoDialog', { lotteryType: 1, ...tallies });
}

async function countTickets(): Promise<void> {
  await loadTools();
  // The second lottery also needs to know which ticket is drawn. The same dialog shows the result,
  // told apart by `lotteryType` 2.
  const tallies = mgrLottery._debugTryStartLottery2AnyTimes(DRAWS, SCRATCH_TICKET);
  mgrDirector.openDialog('vDebugLotteryInfoDialog', { lotteryType: 2, ...tallies });
}

/** one of a table's rows, for a dialog that wants its number */
function pick<Row>(
  table: Record<string, Row>,
  text: (id: number, row: Row) => string,
  view: string,
  field: string,
): void {
  // Object keys are strings, so "12" is turned into 12 both for the text and for the value that is
  // handed on.
  const conf = Object.entries(table).map(([id, row]) => ({ text: text(Number(id), row), value: Number(id) }));
  // The name of the context field varies with the dialog: picking 3 with the field "stageId" opens
  // it with { stageId: 3 }. The cast is there because the key is computed.
  mgrTip.showPicker('', conf, (id) => mgrDirector.openDialog(view, { [field]: id } as ViewContext));
}

function sharePicture(): void {
  // Captured before the dialog is opened, so the dialog itself is not in the picture. Without a
  // stage `renderTexture` is undefined.
  const renderTexture = mgrDirector.getRoot().stage?.capture(mgrDirector.getSceneRoot());
  mgrDirector.openDialog('vShareDialog', { renderTexture });
}

function rainToday(): void {
  // A switch and not a one-way setting: using the row a second time turns the rain off again. The
  // game scene is entered anew either way.
  mgrWeather._debugRain = !mgrWeather._debugRain;
  mgrDirector.warpSceneWithEffect('vGameScene');
}

/** in kilobytes, packed */
const sizeOf = (value: unknown) => Tools.compress(JSON.stringify(value) ?? '').length / 1024;

function checkRecord(): void {
  // Measures the whole record packed in one piece.
  host.log('总大小:', sizeOf(mgrRecord.record));
  // `asRecord` is applied at both levels, because the stored parts have no type of their own here.
  const record = asRecord(asRecord(mgrRecord.record.mgrGameTimer).curRecord);
  // Each part is packed by itself, so the sizes need not add up to the total above; they serve to
  // compare the parts with each other.
  const sizes = Object.keys(record).map((key) => ({ key, size: sizeOf(record[key]) }));
  // The largest part comes first.
  host.log(sizes.sort((a, b) => b.size - a.size));
}
