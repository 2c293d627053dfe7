/*
 * Fills a page about the one person whose npcId comes in the context: portrait and liking, the row
 * of hearts with its bar, the unlocked memories and up to two gifts. All of it is read from the
 * config tables and from mgrNpc and mgrLove while loading. Memory and history are pages inside
 * this dialog that are filled when opened and merely hidden when closed. Reading a memory is the
 * one thing here that reports back to mgrLove, after which the list is drawn again.
 */
import { cfg } from '../../../../cfg';
import { animate, ease, Label, ProgressBar, SceneNode, Sprite } from '../../../../engine';
import { ReuseLayouterHBox } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrLove } from '../../../manager/mgrLove';
import { mgrNpc } from '../../../manager/mgrNpc';
import { countUp } from '../../cheer';
import { fillGift } from '../../node/people/gifts';
import { LOVE_PICTURES } from '../../node/people/lovePictures';
import { vLoveMemoryItem } from '../../node/people/vLoveMemoryItem';

const MEMORY_SOUND = 141;
const HEART = 110;
/** seconds until all of the liking is told */
const COUNTING = 0.5;
/** names of the hearts: those reached, the one she is at, those to come */
const REACHED = 0x5a3223;
const PRESENT = 0xd23f70;
const TO_COME = 0xbfa07c;

const Screen = withNodes(DialogBase, 'dialog/vLoveBookDetailDialog', {
  CC_nodePhoto: SceneNode,
  CC_spritePaintingBig: Sprite,
  CC_labelName: Label,
  CC_labelAge: Label,
  CC_labelWord: Label,
  CC_labelLikeDesc: Label,
  CC_labelStageTitle: Label,
  CC_labelNextStage: Label,
  CC_labelPosName: Label,
  CC_labelFavorite: Label,
  CC_progressStage: ProgressBar,
  CC_nodeStages: SceneNode,
  CC_labelMemoryAmount: Label,
  CC_nodeMemoryList: SceneNode,
  CC_nodeNoMemory: SceneNode,
  CC_nodeLoveAdd1: SceneNode,
  CC_nodeLoveAdd2: SceneNode,
  CC_nodeLoveAddLock1: ScleableButton,
  CC_nodeLoveAddLock2: ScleableButton,
  CC_buttonHistory: ScleableButton,
  CC_nodePageMemory: SceneNode,
  CC_labelMemoryName: Label,
  CC_labelMemoryContent: Label,
  CC_buttonMemoryClose: ScleableButton,
  CC_nodePageHistory: SceneNode,
  CC_labelHistoryContent: Label,
  CC_buttonHistoryClose: ScleableButton,
});

/** Her page in the love book: who she is, how far it has come, and what is remembered. */
export class vLoveBookDetailDialog extends Screen {
  declare context: ViewContext & { npcId: number };
  private memories!: ReuseList<number>;

  override _getPreloadRess() {
    return LOVE_PICTURES;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.showPerson();
    this.showStage();
    // Must exist before fill, which puts the data into it. The cells hand their memory id back to
    // showMemory.
    this.memories = fillWithViews(this.nodeMemoryList, {
      layouter: new ReuseLayouterHBox().setCellSize(84, 60).setGap(5),
      create: () => new vLoveMemoryItem({ fOnClick: (memoryId: number) => this.showMemory(memoryId) }),
      show: (cell, memoryId) => cell.fillData(memoryId),
    });
    this.fill();
    this.onTap(this.buttonHistory, () => this.showHistory());
    this.onTap(this.buttonMemoryClose, () => {
      this.nodePageMemory.active = false;
    });
    this.onTap(this.buttonHistoryClose, () => {
      this.nodePageHistory.active = false;
    });
  }

  private showPerson(): void {
    const { npcId } = this.context;
    const person = cfg.get_plot_npc_db(npcId);
    const lover = cfg.get_love_npc_db(npcId);
    if (lover?.paintingBig) this.spritePaintingBig.loadSpriteFrameAndKeepSize(lover.paintingBig);
    this.labelName.text = person?.name ?? '';
    this.labelAge.text = `${person?.age ?? ''} 岁`;
    this.labelLikeDesc.text = lover?.likeDesc ?? '';
    this.labelPosName.text = lover?.posName ?? '';
    countUp(this.labelFavorite, mgrNpc.getFavorability(npcId), String, COUNTING);
    // Waits as long as countUp takes, so the sound falls on the moment the number is complete.
    Timer.callLater(COUNTING, () => mgrSound.play(HEART), this);
    this.dropPhoto();
  }

  private dropPhoto(): void {
    // The angle set in the view is the resting one. The photo starts 9 degrees off and swings
    // back, a little past it and home again because of backOut. Called again during the swing,
    // this would take a passing angle for the resting one.
    const { angle } = this.nodePhoto;
    this.nodePhoto.angle = angle + 9;
    this.nodePhoto.run(animate(0.3, { angle }, ease.backOut));
  }

  /** a heart for each stage; the bar between two runs from one threshold to the next */
  private showStage(): void {
    const { npcId } = this.context;
    // Someone without a stage yet is shown at the first.
    const stage = mgrNpc.getNpcStage(npcId) ?? 1;
    const current = mgrLove.getStageConfig(npcId, stage);
    this.labelStageTitle.text = current?.title ?? '';
    this.labelWord.text = current?.word ?? '';
    const hearts = this.nodeStages.children;
    // Stages count from 1 and hearts from 0. At stage 3 hearts 0 to 2 are on, heart 2 also has the
    // halo, the larger size and the present colour, 0 and 1 have the reached colour, and the rest
    // are off.
    hearts.forEach((heart, i) => {
      // Each child of nodeStages needs parts named on, off, halo and title, the last with a Label;
      // a heart that lacks one makes the loop throw.
      const part = (name: string) => heart.find(name)!;
      part('on').active = i < stage;
      part('off').active = i >= stage;
      part('halo').active = i + 1 === stage;
      part('on').scale = i + 1 === stage ? 1.35 : 1;
      part('title').getComponent(Label)!.text = mgrLove.getStageConfig(npcId, i + 1)?.title ?? '';
      part('title').color = i + 1 === stage ? PRESENT : i < stage ? REACHED : TO_COME;
    });
    const next = mgrLove.getStageConfig(npcId, stage + 1);
    const from = current?.favorabilityRange[0] ?? 0;
    const to = next?.favorabilityRange[0];
    const favorability = mgrNpc.getFavorability(npcId);
    this.labelNextStage.text = mgrLove.tellNextStep(npcId);
    // Share of the way from this stage's threshold to the next, held within 0 and 1 should the
    // liking lie outside that range. With no next stage there is no way left to measure, so it is
    // 0.
    const part = to ? Tools.clamp((favorability - from) / (to - from), 0, 1) : 0;
    // Hearts stand at the ends of the bar's sections, so five hearts make four. Stage 2, halfway
    // from 100 to 200, gives (2 - 1 + 0.5) / 4 = 0.375; stage 5 without a next one gives 4 / 4 =
    // 1. This needs at least two hearts.
    this.progressStage.progress = (stage - 1 + part) / (hearts.length - 1);
  }

  private fill(): void {
    const { npcId } = this.context;
    const memoryIds = mgrLove.getUnlockedMemoryIds(npcId);
    this.memories.setDatas(memoryIds);
    this.labelMemoryAmount.text = `${memoryIds.length}/${mgrLove.getMemoryIds(npcId).length}`;
    this.nodeNoMemory.active = memoryIds.length === 0;
    // A person without an entry or with fewer than two ids leaves first or second undefined. What
    // fillGift returns then decides whether that gift is shown at all.
    const [first, second] = cfg.get_love_npc_db(npcId)?.evilEyeStrengthenEffIds ?? [];
    this.nodeLoveAdd1.active = Boolean(fillGift(this.nodeLoveAdd1, this.nodeLoveAddLock1, first));
    this.nodeLoveAdd2.active = Boolean(fillGift(this.nodeLoveAdd2, this.nodeLoveAddLock2, second));
  }

  private showMemory(memoryId: number): void {
    const memory = cfg.get_love_memory_db(memoryId);
    this.labelMemoryName.text = memory?.title ?? '';
    this.labelMemoryContent.text = memory?.content ?? '';
    this.nodePageMemory.active = true;
    mgrSound.play(MEMORY_SOUND);
    // Reported before the cells are refreshed, so that they are filled again with the memory
    // already read.
    mgrLove.readMemory(memoryId);
    this.memories.refreshActiveCells();
  }

  private showHistory(): void {
    const days = mgrNpc.getMeetPassDay(this.context.npcId);
    this.labelHistoryContent.text = `到目前为止：\n你和她已经认识了${days}天\n......`;
    this.nodePageHistory.active = true;
  }
}
