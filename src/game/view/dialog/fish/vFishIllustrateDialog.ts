/*
 * Shows the book of catches: a grid of ids on one side of the data flow and a page of details on
 * the other. Once the resources are loaded, the ids go into the grid, the unlocked ones are
 * counted, and one entry is selected at once. Each later tap on a cell comes back through the same
 * selection method, which rewrites the page and has the visible cells redrawn. The selected id is
 * the state that cells and page share, and whether an id is unlocked decides between real data and
 * question marks.
 */
import type { Tables } from '../../../../../content/schema';
import { cfg } from '../../../../cfg';
import {
  animate,
  ease,
  grayMaterial,
  Label,
  ProgressBar,
  repeatForever,
  SceneNode,
  Sprite,
  sequence,
} from '../../../../engine';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrFishing } from '../../../manager/mgrFishing';
import { vIlluFishItem } from '../../node/fish/vIlluFishItem';

/**
 * Has the same three keys as a fish row, because the page destructures whichever of the two
 * applies.
 */
const UNKNOWN = { name: '?'.repeat(4), desc: '?'.repeat(25), habit: '?'.repeat(23) };
const SPLASH = 336;
/** morning, day and evening, in hours */
const TIMES = [
  [5, 10],
  [10, 17],
  [17, 24],
];

const Screen = withNodes(DialogBase, 'dialog/vFishIllustrateDialog', {
  CC_nodeBook: SceneNode,
  CC_nodeList: SceneNode,
  CC_nodeOwn: SceneNode,
  CC_barCount: ProgressBar,
  CC_spriteFish: Sprite,
  CC_labelCount: Label,
  CC_labelDesc: Label,
  CC_labelHabbit: Label,
  CC_labelName: Label,
  CC_labelRest: Label,
  CC_labelWeight: Label,
});

/** The fish book: whom the player has met in the river, and who is still to come. */
export class vFishIllustrateDialog extends Screen {
  private list!: ReuseList<number>;
  /**
   * 0 means that nothing has been selected yet; the first selection uses this to stay silent.
   */
  private selectedId = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list = fillWithViews(this.nodeList, {
      layouter: new ReuseLayouterVGrid().setCellSize(96, 88).setCols(3).setGap(4).setPending(3),
      create: () => new vIlluFishItem({ fOnClick: (fishId: number) => this.select(fishId) }),
      // Reads selectedId when a cell is shown, so a new selection appears in the grid only after
      // the cells are refreshed.
      show: (cell, fishId: number) => cell.fillData(fishId, this.selectedId),
    });
    const kinds = Object.values(cfg.get_fish_db_map());
    // Fish come first and other things after them; within both groups the order of the table is
    // kept.
    const ids = [...kinds.filter(({ bFish }) => bFish), ...kinds.filter(({ bFish }) => !bFish)].map(({ id }) => id);
    this.list.setDatas(ids);
    this.count(ids);
    // A newestFishId of 0 falls back to the first id of the sorted list.
    this.select(mgrFishing.newestFishId || ids[0]);
    this.nodeBook.scaleX = 0.1;
    this.nodeBook.run(animate(0.3, { scaleX: 1 }, ease.backOut));
  }

  /**
   * With 12 ids and 3 of them unlocked this writes "3 / 12", fills a quarter of the bar and says
   * that 9 are left.
   */
  private count(ids: readonly number[]): void {
    const known = ids.filter((id) => mgrFishing.isFishUnlocked(id)).length;
    const left = ids.length - known;
    this.labelCount.text = `${known} / ${ids.length}`;
    this.barCount.progress = known / ids.length;
    this.labelRest.text = left ? `再认识 ${left} 位，就全认识了` : '河里的邻居都认识了！';
  }

  private select(fishId: number): void {
    const fish = cfg.get_fish_db(fishId);
    // An id without a row changes nothing: the previous entry stays selected and on the page.
    if (!fish) return;
    // Must be read before selectedId is overwritten, or the selection made on opening would splash
    // too.
    const bAgain = this.selectedId !== 0;
    this.selectedId = fishId;
    this.list.refreshActiveCells();
    const bKnown = mgrFishing.isFishUnlocked(fishId);
    const { name, desc, habit } = bKnown ? fish : UNKNOWN;
    this.labelName.text = name;
    this.labelDesc.text = breakAtCommas(desc);
    this.labelHabbit.text = breakAtCommas(habit);
    this.labelWeight.text = bKnown ? `${fish.weightRange.join('–')} kg` : '? kg';
    this.nodeOwn.active = bKnown;
    // An empty list overlaps no part of the day, so an unknown fish has its hour icons gray.
    this.showHours(bKnown ? fish.hoursOfDay : []);
    this.spriteFish.frame = bKnown ? `2d/fish/${fishId}` : '2d/ui/fish/grey';
    this.swimIn();
    if (bAgain) mgrSound.play(SPLASH);
  }

  private showHours(hours: Tables['fish_db']['hoursOfDay']): void {
    TIMES.forEach(([begin, end], i) => {
      const icon = this.nodeResource?.findDeep(`CC_hour${i}`)?.getComponent(Sprite);
      // Two spans overlap when each begins before the other ends. Hours 9 to 12 light morning (9 <
      // 10, 12 > 5) and day (9 < 17, 12 > 10) but not evening (12 > 17 fails). Touching ends don't
      // count: 5 to 10 leaves the day gray.
      const bBites = hours.some(([from, to]) => from < end && to > begin);
      if (icon) icon.material = bBites ? null : grayMaterial;
    });
  }

  /** from the right, then up and down */
  private swimIn(): void {
    const { node } = this.spriteFish;
    // The bobbing of the previous selection repeats forever, so without this another one would be
    // added with every tap.
    node.stopActions();
    node.setPosition(130, 0);
    const bob = sequence(animate(1.5, { y: 5 }, ease.sineInOut), animate(1.5, { y: -5 }, ease.sineInOut));
    node.run(animate(0.45, { x: 0 }, ease.sineOut));
    // Runs beside the slide; the two don't disturb each other, as one moves only x and the other
    // only y.
    node.run(repeatForever(bob));
  }
}

const breakAtCommas = (text: string) => text.replaceAll('，', '，\n');
