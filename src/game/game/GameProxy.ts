import type { Tables } from '../../../content/schema';
import type { Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { Timer } from '../../zbframework/utils/Timer';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { mgrAd } from '../manager/host/mgrAd';
import { mgrSdk } from '../manager/host/mgrSdk';
import { mgrNpc } from '../manager/mgrNpc';
import { mgrRecord } from '../manager/mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from '../manager/mgrTask';
import { openFeature, prepareFeature } from '../openFeature';
import type { vStoryDialog } from '../view/dialog/story/vStoryDialog';
import type { ExtraOption } from './framework/interaction';
import { OPTION_EFFECTS } from './optionEffects';

type OptionEntry = Tables['fix_NPC_option_db'];

/** the end of a story: the option chosen last from 1 on, the dialog and the last node that was played */
export type StoryEnd = (option: number, dialog?: StoryDialog | null, lastStoryId?: number) => void;

export interface StoryDialog {
  showNewStory(
    storyId: number,
    extraContent: string,
    extraOptions: ExtraOption[],
    callback: StoryEnd | undefined,
    bAutoClose: boolean,
    npcTag: string,
  ): void;
}

/** Opens stories and turns the options that the player chooses into their effects. */
export class GameProxy {
  /** Without a story the callback gets the first option a moment later. */
  static playStory(
    storyId: number,
    extraContent = '',
    extraOptions: ExtraOption[] = [],
    callback?: StoryEnd,
    npcTag = '',
  ): StoryDialog | null {
    if (!storyId) {
      Timer.callLater(0.1, () => callback?.(1));
      return null;
    }
    const open = DialogBase.CUR_VIEWS.vStoryDialog as vStoryDialog | undefined;
    // one on its way out would take the story along
    if (open && !open.bClosing) {
      open.showNewStory(storyId, extraContent, extraOptions, callback, false, npcTag);
      return open;
    }
    const context = { storyId, extraContent, extraOptions, callback, npcId: npcTag };
    return mgrDirector.openDialog<vStoryDialog>('vStoryDialog', context);
  }

  /** an option of a character: an advert may come first, its effect follows when it has been watched */
  static tryUseOption(option: OptionEntry, npcTag = ''): void {
    const npcId = npcTag && mgrNpc.getNpcIdByNpcTag(npcTag);
    if (npcId) mgrTask.commitData(E_TASK_MESSEGE.MSG_NPC_INTERACTIVE, 1, String(npcId));
    if (option.adEventId) mgrAd.triggerAdEvent(option.adEventId, { optionId: option.id }, true);
    else this.useOption(option);
  }

  static useOption(option: OptionEntry | undefined): void {
    if (!option) return;
    // what it costs and what it begins belong together
    mgrRecord.hold();
    mgrTask.commitData(E_TASK_MESSEGE.MSG_SLELECT_OPTION, 1, String(option.id));
    mgrSdk.statisCommonEvent(option.statisPoint);
    if (OPTION_EFFECTS[option.type]?.(option, this) === false) return;
    MsgHandler.sendMsg('MSG_SELECT_OPTION', option.id);
  }

  /** the player reads for a moment before they choose: time to fetch the screen behind an option */
  static prepareOption({ type }: OptionEntry): void {
    const view = OPTION_EFFECTS[type]?.view;
    if (view) prepareFeature(view);
  }

  // ---- other screens

  /** Without a chat the callback comes a moment later. */
  static playChat(chatId: number, callback?: () => void): void {
    if (chatId) mgrDirector.openDialog('vChatDialog', { chatId, callback });
    else Timer.callLater(0.1, () => callback?.());
  }

  /** The phone rings. What follows the call tells who it is. */
  static openMobileDialog(onClose?: () => void, followedBy: { chatId?: number; storyId?: number } = {}): void {
    mgrDirector.openDialog('vMobileDialog', { ...followedBy, fOnDialogClose: onClose });
  }

  /** With `bUseBike` the player may choose a stand; the callback gets its place, or nothing. */
  static openSmallMap(
    bUseBike = false,
    callback?: (position?: Vec2) => void,
    deliveryStartNpcName = '',
    deliveryEndNpcName = '',
    targetNpcName = '',
  ): void {
    const context = { bUseBike, callback, deliveryStartNpcName, deliveryEndNpcName, targetNpcName };
    mgrDirector.openDialog('vSmallMapDialog', context);
  }

  /** Lets the player type a number up to `max`, whole or with two decimals. */
  static openNumBoard(max: number, sureCallback: (value: number) => void, bDecimal = false): void {
    const most = bDecimal ? Math.floor(max * 100) / 100 : Math.floor(max);
    openFeature('vNumberBoardDialog', { max: most, sureCallback, bDecimal });
  }
}
