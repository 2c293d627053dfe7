import type { StoryRow } from '../../../../../content/schema';
import { cfg } from '../../../../cfg';
import { host, Label, SceneNode, ScrollView, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { attempt } from '../../../../zbframework/utils/attempt';
import { Timer } from '../../../../zbframework/utils/Timer';
import type { BindingConfig, ViewContext } from '../../../../zbframework/view/ViewBase';
import type { ExtraOption } from '../../../game/framework/interaction';
import { GameProxy, type StoryDialog, type StoryEnd } from '../../../game/GameProxy';
import { isCostly } from '../../../game/optionEffects';
import { Condition } from '../../../manager/Condition';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrNpc } from '../../../manager/mgrNpc';
import { E_TASK_MESSEGE, mgrTask } from '../../../manager/mgrTask';
import { StoryLines } from '../../../story/StoryLines';
import { type OptionFace, showOption } from '../../showOption';
import { TalkDialog } from './TalkDialog';

interface StoryContext extends ViewContext {
  /** first node; 1 when left out */
  storyId?: number;
  extraContent?: string;
  extraOptions?: ExtraOption[];
  callback?: StoryEnd;
  npcId?: string;
}

/** One story under way. A story that begins in the middle of another one comes first; the other then goes on. */
interface Story {
  firstId: number;
  extraContent: string;
  extraOptions: ExtraOption[];
  bExtraShown: boolean;
  callback?: StoryEnd;
  bEnded: boolean;
  /** the node shown last */
  row: StoryRow | null;
  lastId: number;
  chosen: number;
  outer: Story | null;
  /** the next step of a story that waits for another */
  next: (() => void) | null;
}

interface Answer {
  title: string;
  text: string;
  effectId: number;
  jumpId: number;
  soundId: number;
  bCosts: boolean;
}

const MOST_OPTIONS = 6;
const TALKER_COLOUR = 0x6e300a;
const PLAYER_COLOUR = 0x1c1f25;
const EVENT_BASE = 55000;
/** seconds in which a tap is still meant for the line that has just been typed */
const REACTION = 0.5;
/** from the middle of the last answer to the lower edge of the sheet */
const SHEET_EDGE = 47;

/** Plays a story of story_db: what people say, and the answers that the player has. */
export class vStoryDialog extends TalkDialog implements StoryDialog {
  declare context: StoryContext;
  /** head and name, seen as soon as they are known */
  nodeTalker!: SceneNode;
  labelName!: Label;
  spriteHead!: Sprite;
  nodePaper!: SceneNode;
  scrollText!: ScrollView;
  nodeContinue!: SceneNode;
  nodeOptionPa!: SceneNode;
  nodeButtonOptions!: SceneNode;
  spriteSheet!: Sprite;
  buttonContinue!: ScleableButton;
  /** option or extra option chosen last, from 1 on */
  lastChoseOptionNum = 0;
  lastPlayedStoryId = 0;
  bInExtra = false;
  private lines!: StoryLines;
  private story!: Story;
  answers: Answer[] = [];
  /** ends the story before its time: whoever has read the last words needn't wait */
  private hurry: (() => void) | null = null;

  override _getResourceName(): string {
    return 'dialog/vStoryDialog';
  }

  override _getResourceBindingConfig(): BindingConfig {
    return {
      CC_nodeTalker: [SceneNode],
      CC_labelName: [Label],
      CC_spriteHead: [Sprite],
      CC_nodePaper: [SceneNode],
      CC_scrollText: [ScrollView],
      CC_nodeContinue: [SceneNode],
      CC_nodeOptionPa: [SceneNode],
      CC_nodeButtonOptions: [SceneNode],
      CC_spriteSheet: [Sprite],
      CC_buttonContinue: [ScleableButton],
    };
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.lines = new StoryLines(this.scrollText, this.nodeContinue);
    mgrTip.keepFree(this.nodePaper);
    this.onTapAnywhere(this.nodePaper, () => {
      if (this.nodeContinue.active) this.lines.skip();
      else this.hurry?.();
    });
    this.buttons.forEach((node, i) => {
      const button = node.getComponent(ScleableButton);
      if (button) this.onTap(button, () => this.choose(i + 1));
    });
    this.onTap(this.buttonContinue, () => this.readOn());
    const { storyId, extraContent, extraOptions, callback, npcId } = this.context;
    // a story may begin before anybody speaks; without anybody else the player tells it
    const npcName = cfg.get_fix_NPC_feedback_db(npcId ?? '')?.npcName;
    this.labelName.text = npcName ?? '我';
    if (!npcName) this.spriteHead.frame = '2d/painting/zhujue';
    this.showNewStory(storyId ?? 1, extraContent ?? '', extraOptions ?? [], callback, true, npcId ?? '');
  }

  private get buttons(): readonly SceneNode[] {
    return this.nodeButtonOptions.children;
  }

  /** Lines that are already there stay above the new ones. The dialog closes when the last story has ended. */
  showNewStory(
    storyId: number,
    extraContent = '',
    extraOptions: ExtraOption[] = [],
    callback?: StoryEnd,
    _bPlayEndAutoClose = true,
    _npcTag = '',
  ): void {
    const outer = this.story && !this.story.bEnded ? this.story : null;
    const firstId = storyId || 1;
    this.story = {
      firstId,
      extraContent,
      extraOptions,
      bExtraShown: false,
      callback,
      bEnded: false,
      row: null,
      lastId: firstId,
      chosen: this.lastChoseOptionNum,
      outer,
      next: null,
    };
    this.showNextConversation(firstId);
  }

  // ---- a node of the story

  showNextConversation(id: number): void {
    mgrSdk.statisCommonEvent(EVENT_BASE + id);
    this.story.lastId = id;
    this.bInExtra = false;
    this.answers = [];
    this.hurry = null;
    this.hideOffers();
    const row = cfg.get_story_db(id);
    this.story.row = row ?? null;
    if (!row) {
      host.error(`startStoryId: ${id} 没有对应的剧情配置!`);
      // nobody could close a dialog without answers
      this.later(1, () => this.endStory());
      return;
    }
    if (row.npcId) mgrNpc.addFavorability(row.npcId, row.addFavority);
    if (row.soundId) mgrSound.play(row.soundId);
    this.answers = answersOf(row);
    if (row.iconHead) this.spriteHead.frame = row.iconHead;
    if (row.talker) this.labelName.text = row.talker;
    if (this.labelName.text) this.nodeTalker.active = true;
    const narrate = () => {
      if (row.narrator) this.lines.play(`(${row.narrator})`, TALKER_COLOUR, () => this.offer());
      else this.offer();
    };
    if (row.talker && row.conversation) this.lines.play(`${row.talker}：${row.conversation}`, TALKER_COLOUR, narrate);
    else narrate();
  }

  /** what the player can do now that all has been said */
  private offer(): void {
    if (this.answers.length) {
      this.showOptions(this.answers.map(({ title, bCosts }) => ({ content: title, bTask: false, bAd: false, bCosts })));
    } else this.goOn(0, this.story.row?.overDelay || 1);
  }

  /** to the next node, or to whatever comes when there is none */
  private goOn(jumpId: number, endDelay: number): void {
    const { story } = this;
    if (jumpId) this.later(0.5, () => this.showNextConversation(jumpId));
    else if (story.row?.continueJumpId) this.buttonContinue.node.active = true;
    else if (story.extraOptions.length && !story.bExtraShown) this.showExtraOptions(story);
    else this.endAfter(endDelay);
  }

  private endAfter(seconds: number): void {
    const { story } = this;
    const said = host.uptime();
    this.hurry = () => {
      if (host.uptime() - said > REACTION) this.whenFree(story, () => this.endStory());
    };
    this.later(seconds, () => this.endStory());
  }

  private showExtraOptions(story: Story): void {
    story.bExtraShown = true;
    this.bInExtra = true;
    this.showOptions(story.extraOptions);
    if (story.extraContent) this.lines.play(story.extraContent, TALKER_COLOUR);
  }

  // ---- answers

  private choose(number: number): void {
    if (!this.nodeOptionPa.active) return;
    if (this.bInExtra) this.selectExtraOption(number);
    else this.selectOption(number);
  }

  selectOption(number: number): void {
    const answer = this.answers[number - 1];
    if (!answer) return;
    const { story } = this;
    const extraWord = story.row?.extraWord;
    if (answer.soundId) mgrSound.play(answer.soundId);
    story.chosen = number;
    this.hideOffers();
    this.lines.play(`我：${answer.text}`, PLAYER_COLOUR, () => {
      const goOn = () => this.whenFree(story, () => this.goOn(answer.jumpId, 0.3));
      if (extraWord) this.lines.play(extraWord, TALKER_COLOUR, goOn);
      const entry = cfg.get_fix_NPC_option_db(answer.effectId);
      if (entry) GameProxy.useOption(entry);
      if (!extraWord) goOn();
    });
  }

  selectExtraOption(number: number): void {
    const option = this.story.extraOptions[number - 1];
    if (!option) return;
    this.story.chosen = number;
    this.hideOffers();
    if (option.said) this.lines.play(`我：${option.said}`, PLAYER_COLOUR, () => this.endStory());
    else this.endStory();
  }

  private readOn(): void {
    const jumpId = this.story.row?.continueJumpId;
    if (jumpId) this.showNextConversation(jumpId);
  }

  // ---- the end

  private endStory(): void {
    const { story } = this;
    if (story.bEnded) return;
    story.bEnded = true;
    this.lastChoseOptionNum = story.chosen;
    this.lastPlayedStoryId = story.lastId;
    attempt('what follows a story', () => story.callback?.(this.lastChoseOptionNum, this, this.lastPlayedStoryId));
    mgrTask.commitData(E_TASK_MESSEGE.MSG_FINISH_STROY, story.firstId);
    // the callback may have begun another one
    if (this.story !== story) {
      this.story.outer ??= story.outer;
      return;
    }
    if (story.outer) this.resume(story.outer);
    else this.closeDialog();
  }

  protected override breakOff(): void {
    if (this.story && !this.story.bEnded) this.endStory();
    else super.breakOff();
  }

  private resume(story: Story): void {
    this.story = story;
    const { next } = story;
    story.next = null;
    next?.();
  }

  /** runs a step of a story as soon as no other story is in between */
  private whenFree(story: Story, step: () => void): void {
    if (this.story === story) step();
    else story.next = step;
  }

  private later(seconds: number, step: () => void): void {
    const { story } = this;
    Timer.callLater(seconds, () => this.whenFree(story, step), this);
  }

  // ---- looks

  private showOptions(options: readonly OptionFace[]): void {
    const count = Math.min(options.length, MOST_OPTIONS);
    this.nodeOptionPa.active = true;
    this.stage?.touches.cover();
    const lowest = this.buttons[count - 1]?.y ?? 0;
    this.spriteSheet.node.height = SHEET_EDGE - this.nodeButtonOptions.y - lowest;
    this.buttons.forEach((button, i) => {
      button.active = i < count;
      if (i < count) showOption(button, options[i], count);
    });
  }

  private hideOffers(): void {
    this.nodeOptionPa.active = false;
    this.buttonContinue.node.active = false;
  }
}

/** the answers that are open to the player now */
function answersOf(row: StoryRow): Answer[] {
  return (row.textOptions ?? [])
    .map((text, i) => ({
      text,
      title: row.textOptionTitles[i] || text,
      effectId: row.optionEffects[i] || 0,
      jumpId: row.optionJumpId[i] || 0,
      soundId: row.optionSoundIds[i] || 0,
      bCosts: isCostly(row.optionEffects[i]),
    }))
    .filter(({ effectId }) => {
      const entry = effectId ? cfg.get_fix_NPC_option_db(effectId) : undefined;
      return !entry || Condition.tryAnalysisCondition(entry.Condition);
    });
}
