import { cfg } from '../../cfg';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { GameProxy } from '../game/GameProxy';
import { ChannelModuleVideoRecorder } from '../manager/ChannelModuleVideoRecorder';
import { mgrBag } from '../manager/mgrBag';
import { mgrChannel } from '../manager/mgrChannel';
import { mgrGuide } from '../manager/mgrGuide';
import { mgrSdk } from '../manager/mgrSdk';
import { openFeature } from '../openFeature';
import type { vGameScene } from '../view/scene/vGameScene';
import type { HudButton } from './hudNodes';

type Action = (scene: vGameScene) => void;

const open = (name: string) => () => void openFeature(name);

/** What a tap on each button of the HUD does. */
const ACTIONS: Partial<Record<HudButton, Action>> = {
  buttonBag: () => mgrDirector.openDialog('vBagDialog'),
  buttonSetting: () => mgrDirector.openDialog('vSettingDialog'),
  buttonMap: () => GameProxy.openSmallMap(),
  buttonTask: open('vTaskDialog'),
  buttonPhone: open('vPhoneDialog'),
  buttonLove: open('vLoveBookDialog'),
  buttonTitle: open('vLifeStageDialog'),
  buttonEvilEff: () => {
    openFeature('vEvilEffDialog');
    mgrGuide.trySendMsg('vGameScene.buttonEvilEff.click');
  },

  buttonTargetAdvice1: ({ target }) => target.tryToAdvicePoint(0),
  buttonTargetAdvice2: ({ target }) => {
    mgrGuide.trySendMsg('vGameScene.buttonTargetAdvice2.click');
    target.tryToAdvicePoint(1);
  },
  buttonTargetAdvice3: ({ target }) => target.tryToAdvicePoint(2),
  buttonHideTaget: ({ target }) => target.hideTarget(),
  buttonShowTaget: ({ target }) => target.showTarget(),

  buttonTossRod: ({ gameController }) => gameController.role?.tossPod(),
  buttonRetractRod: ({ gameController }) => gameController.role?.retractRod(),
  buttonEndtFish: ({ gameController }) => gameController.role?.endFishState(),
  buttonFishBait: ({ gameController }) => {
    const bHasBait = Object.values(cfg.get_fish_bait_db_map()).some(({ id }) => mgrBag.getItemAmount(id) > 0);
    if (bHasBait) gameController.role?.switchUseBaitState();
    else mgrTip.showMsgTip('没有鱼饵了');
  },

  buttonBreakAway: ({ gameController }) => gameController.transmitToFunc(cfg.PATH_POINT_DB_ID.kBuildingClinic),
  buttonCloudStorage: ({ channel }) => channel.onTouchButtonCloudStorage(),
  buttonDesktop: () => {
    mgrSdk.installShortcut();
    // pages can't do it themselves
    if (mgrChannel.isChannelZbsdkdemo()) mgrTip.showMsgTip('用浏览器菜单“添加到主屏幕”吧！');
  },
  buttonShare: () => mgrSdk.openShare(),
  buttonSupperEasy: () => mgrSdk.openMoreWonderful(),
  buttonZQ: () => mgrSdk.openAdvancedSetting(),
  buttonStart: () => ChannelModuleVideoRecorder.startRecordGameVideo(),
  buttonStop: () => ChannelModuleVideoRecorder.stopRecordGameVideo(false),
  buttonVideoShare: () => ChannelModuleVideoRecorder.shareGameVideo(),
};

export function bindHudButtons(scene: vGameScene): void {
  for (const [name, act] of Object.entries(ACTIONS)) {
    scene[name as HudButton].registerOnTouchCallback((touch) => {
      if (touch.isClick() && scene.isValid) act(scene);
    });
  }
}
