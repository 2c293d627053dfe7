/*
 * Opens one of the SDK's panels, picked by the page's query, so that each can be looked at alone.
 * The stage and the host managers are started first, then a panel builder is put in place, and
 * last the chosen entry of the table is called with the module checker manager. The entries hold
 * sample data and do nothing until that call.
 */
import type { Stage } from '../../src/engine';
import { connectManagers } from '../../src/game/manager/connectManagers';
import { mgrNative } from '../../src/game/manager/host/mgrNative';
import { mgrSdk } from '../../src/game/manager/host/mgrSdk';
import { mgrDirector } from '../../src/zbframework/manager/mgrDirector';
import type { ZBModuleCheckerManager } from '../../src/zbsdk/core/ZBModuleCheckerManager';
import { ZBSdkManager } from '../../src/zbsdk/core/ZBSdkManager';
import { MCPanelAlt } from '../../src/zbsdk/modulechecker/MCPanelAlt';
import { makePanelRoot } from '../../src/zbsdk/modulechecker/panelRoot';
import { installZBHost } from '../../src/zbsdk/ZBHost';

const ADVERT = {
  title: '今天也去河边',
  desc: '一根鱼竿，一个下午，一条没有名字的鱼。',
  icon: '_zbsdk_ui/sample_icon',
  url: '_zbsdk_ui/sample_picture',
};
const POLICIES = [
  { name: '隐私政策', url: 'policy/privacy' },
  { name: '最终用户许可协议', url: 'policy/licence' },
];

/** `?panel=` one of these, `&alt` for the builder of a second engine */
const PANELS: Record<string, (panels: ZBModuleCheckerManager) => void> = {
  info: (panels) => panels.showPanel([...panels.collectionConfig()]),
  prompt: (panels) => panels.alertPrompt2('温馨提示', '已开启资源加载日志，请使用浏览器重启游戏。', '取消', '好的'),
  picker: (panels) => panels.showPickerDialog('选择需要模拟的城市：', cities(30), null),
  short: (panels) => panels.showPickerDialog('选择调试模式', cities(4), null),
  tip: (panels) => panels.showMsgTip('已打开cop 策略，将在下次启动游戏时生效'),
  privacy: (panels) => panels.alertPrivacy('温馨提示', POLICIES, ['拒绝', '同意'], []),
  policy: (panels) => panels.showPrivacyContent('隐私政策', 'policy/privacy'),
  banner: (panels) => panels.showNationBanner({ nationData: ADVERT }),
  inter: (panels) => panels.showNationInter({ nationData: ADVERT }),
  embedded: (panels) => panels.showNationEmbedded({ nationData: ADVERT }),
  // This one goes through the SDK's message channel instead of the manager it is given, so it
  // depends on mgrSdk having been initialised.
  masks: () => mgrSdk.sendMsgToSdk({ cmd: '/c/showChannelMask', data: {} }),
  mark: (panels) => {
    for (const side of 'lrllrl') panels.onTouchSpecialArea(side as 'l' | 'r');
  },
};

/**
 * It may stand below the table because the table's functions first call it after the module has
 * loaded. Entry 3 reads "503_河畔3" and has the value 3.
 */
const cities = (count: number) => Array.from({ length: count }, (_, i) => ({ text: `${500 + i}_河畔${i}`, value: i }));

/** The SDK's own panels over an empty screen. */
export default async function panels(stage: Stage): Promise<void> {
  const query = new URLSearchParams(location.search);
  mgrDirector.openStage(stage);
  mgrNative.init();
  connectManagers();
  mgrSdk.init();
  mgrSdk.onLoadingComplete();
  const { moduleCheckerManager } = ZBSdkManager.getInstance();
  if (query.has('alt')) {
    // The alternative builder gets its root and a host that knows the stage before it is made the
    // manager's panel.
    makePanelRoot(stage.canvas);
    installZBHost({ getStageRoot: () => stage.canvas });
    moduleCheckerManager.panel = new MCPanelAlt();
  } else await moduleCheckerManager.getOrCreatePanel();
  // Without a "panel" parameter "info" is shown; a given name must be a key of the table.
  PANELS[query.get('panel') ?? 'info'](moduleCheckerManager);
}
