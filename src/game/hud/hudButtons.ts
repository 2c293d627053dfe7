import { cfg } from '../../cfg';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../zbframework/utils/seenAfter';
import type { GameController } from '../component/GameController';
import { GameProxy } from '../game/GameProxy';
import { ChannelModuleVideoRecorder } from '../manager/host/ChannelModuleVideoRecorder';
import { mgrBannerInt } from '../manager/host/mgrBannerInt';
import { mgrChannel } from '../manager/host/mgrChannel';
import { mgrNative } from '../manager/host/mgrNative';
import { mgrSdk } from '../manager/host/mgrSdk';
import { mgrBag } from '../manager/mgrBag';
import { mgrGuide } from '../manager/mgrGuide';
import { mgrLifeStage } from '../manager/mgrLifeStage';
import { mgrLove } from '../manager/mgrLove';
import { mgrPhone } from '../manager/mgrPhone';
import { mgrPlot } from '../manager/plot/mgrPlot';
import { openFeature } from '../openFeature';
import type { ChannelButtons } from './ChannelButtons';
import type { HudPart } from './hudNodes';
import type { TargetPanel } from './TargetPanel';

/** seconds after a cast; a bite is too short to wait for more */
const LINE_LIES = 3;

/** What the buttons know of the game scene. */
export interface Hud {
  gameController: GameController;
  channel: ChannelButtons;
  target: TargetPanel;
}

export interface HudButtonRow {
  tap?(hud: Hud): void;
  /** of the button, where a tap costs something: all others wait for a finger that still taps what has closed over them */
  seenAfter?: number;
  /** Asked a few times a second. Without it the button stays as the template, a mode or a panel has it. */
  shown?(hud: Hud): boolean;
  /** For those that are there only while the player simply walks about: asked in every frame. */
  walking?(): boolean;
  /** A mark while something new waits behind the button. */
  badge?: {
    news(): boolean;
    at?: [dx: number, dy: number, scale: number];
    /** a picture that shakes, and a mark of the template's own */
    shakes?: [picture: HudPart, mark: HudPart];
  };
}

const table = <Name extends string>(rows: Record<Name, HudButtonRow>) => rows;
const open = (name: string) => () => void openFeature(name);
const always = () => true;

/** The buttons over the city by their names in the scene's template, which draws them. */
export const HUD_BUTTONS = table({
  CC_LRB_buttonBag: { tap: () => mgrDirector.openDialog('vBagDialog'), walking: always },
  CC_LRT_buttonTask: {
    tap: open('vTaskDialog'),
    walking: always,
    badge: { news: () => mgrPlot.newTaskIds.length > 0, at: [-30, 0, 1.25] },
  },
  CC_LRB_buttonPhone: {
    tap: open('vPhoneDialog'),
    walking: always,
    badge: { news: () => mgrPhone.isHaveChatTip(), shakes: ['spritePhone', 'nodePhoneNewMessage'] },
  },
  CC_LLB_buttonLove: {
    tap: open('vLoveBookDialog'),
    walking: () => mgrLove.getUnlockedLoveNpcNum() > 0,
    badge: { news: () => mgrLove.isHaveNewLover(), shakes: ['nodeLoveBook', 'nodeLoveMessage'] },
  },
  CC_buttonTitle: { tap: open('vLifeStageDialog'), badge: { news: () => mgrLifeStage.isHaveRewardCanReceive() } },
  CC_buttonSetting: { tap: () => mgrDirector.openDialog('vSettingDialog') },
  CC_buttonMap: { tap: () => GameProxy.openSmallMap() },
  CC_buttonEvilEff: {
    tap: () => {
      openFeature('vEvilEffDialog');
      mgrGuide.trySendMsg('vGameScene.buttonEvilEff.click');
    },
  },

  // the goal and its hints
  CC_buttonTargetAdvice1: { tap: ({ target }) => target.tryToAdvicePoint(0) },
  CC_buttonTargetAdvice2: {
    tap: ({ target }) => {
      mgrGuide.trySendMsg('vGameScene.buttonTargetAdvice2.click');
      target.tryToAdvicePoint(1);
    },
  },
  CC_buttonTargetAdvice3: { tap: ({ target }) => target.tryToAdvicePoint(2) },
  CC_buttonHideTaget: { tap: ({ target }) => target.hideTarget() },
  CC_buttonShowTaget: { tap: ({ target }) => target.showTarget() },

  // fishing
  CC_LRB_buttonTossRod: {
    tap: ({ gameController }) => {
      gameController.role?.tossPod();
      // the button that pulls the line in takes its place
      gameController.node.stage?.touches.uncover();
    },
    seenAfter: SEEN_AFTER.cost,
  },
  CC_LRB_buttonRetractRod: {
    tap: ({ gameController }) => gameController.role?.retractRod(),
    seenAfter: LINE_LIES,
  },
  CC_LRT_buttonEndtFish: {
    tap: ({ gameController }) => gameController.role?.endFishState(),
    seenAfter: SEEN_AFTER.cost,
  },
  CC_LRB_buttonFishBait: {
    tap: ({ gameController }) => {
      const bHasBait = Object.values(cfg.get_fish_bait_db_map()).some(({ id }) => mgrBag.getItemAmount(id) > 0);
      if (bHasBait) gameController.role?.switchUseBaitState();
      else mgrTip.showMsgTip('没有鱼饵了');
    },
  },

  // the column on the left
  CC_buttonBreakAway: {
    tap: ({ gameController }) => {
      const leave = () => gameController.transmitToFunc(cfg.PATH_POINT_DB_ID.kBuildingClinic);
      mgrTip.alertPrompt2(
        '卡住了？',
        '要是怎么走都出不去，就搭个便车，到诊所门口下。',
        '再走走看',
        '搭便车',
        null,
        leave,
      );
    },
    shown: ({ gameController }) => gameController.role?.isInCollider() ?? false,
  },
  CC_buttonCloudStorage: {
    tap: ({ channel }) => channel.onTouchButtonCloudStorage(),
    shown: ({ channel }) => channel.canUpload(),
  },
  CC_buttonDesktop: {
    tap: () => {
      mgrSdk.installShortcut();
      // pages can't do it themselves
      if (mgrChannel.isChannelZbsdkdemo()) mgrTip.showMsgTip('用浏览器菜单“添加到主屏幕”吧！');
    },
    shown: () => mgrChannel._isSupportInstallShortcut && !mgrChannel.isTakedInstallShortCutReward(),
  },
  CC_buttonShare: { tap: () => mgrSdk.openShare(), shown: () => mgrChannel.canShare() },
  CC_buttonSupperEasy: {
    tap: () => mgrSdk.openMoreWonderful(),
    shown: () => mgrChannel._isJumpLeisureEnabled && mgrNative.isHtml5Platform(),
  },
  CC_buttonZQ: {
    tap: () => {
      mgrBannerInt.closeBannerOnce();
      mgrSdk.openAdvancedSetting();
    },
    shown: () => mgrSdk.getCopNumberValueByKey('b_advanced_setting') === 1,
  },
  CC_buttonStart: { tap: () => ChannelModuleVideoRecorder.startRecordGameVideo() },
  CC_buttonStop: { tap: () => ChannelModuleVideoRecorder.stopRecordGameVideo(false) },
  CC_buttonVideoShare: { tap: () => ChannelModuleVideoRecorder.shareGameVideo() },

  // nothing in the city needs these yet
  CC_buttonAchieve: { tap: open('vAchievementSystemDialog') },
  CC_buttonLoyalty: { tap: open('vLoyaltyDialog') },
  CC_buttonWarOrder: { shown: () => false },
  CC_buttonChangeHoe: { tap: () => openFeature('vBagDialog', { bChangeDigTool: true }) },
  CC_buttonDigTreasure: {},
  CC_buttonDetector: {},
  CC_buttonCancelDetector: {},
  CC_LRB_buttonBeginSalvage: {},
  CC_LRB_buttonCloseSalvage: {},
});

export type HudButtonName = keyof typeof HUD_BUTTONS;
