/*
 * Shows one skeleton at a time, with a list of skeletons beside a list of the animations that the
 * shown one has. Choosing a row puts a new thing into the exhibit; update then waits until it is
 * loaded and fills the animation list from its data. Progress runs both ways, from the skeleton to
 * the slider in each frame and back when someone slides. The speed is kept in the scene, so it
 * outlives a change of skeleton.
 */
import type { SpineRow } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { Label, SceneNode, Slider } from '../../../engine';
import { ScleableButton } from '../../../zbframework/component/ScleableButton';
import type { Spine } from '../../../zbframework/component/Spine';
import { publish, unpublish } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { SceneBase } from '../../../zbframework/view/SceneBase';
import { withNodes } from '../../../zbframework/view/withNodes';
import { DebugList } from '../../component/DebugList';
import { Exhibit } from '../Exhibit';
import { specimenStand } from '../specimenStand';

/**
 * The speed at the far end of the slider: half way is 0.5 * 2 = 1, the normal speed.
 */
const FASTEST = 2;
const TIMES_SHOWN = 4;
const FIRST = 'zhujue';

const Screen = withNodes(SceneBase, '_devtest/TestSpine', {
  CC_labelTitle: Label,
  CC_labelTime: Label,
  CC_labelRecordTimes: Label,
  CC_buttonRecord: ScleableButton,
  CC_nodePreview: SceneNode,
  CC_sliderPlayProgress: Slider,
  CC_labelPlayProgress: Label,
  CC_sliderTimeScale: Slider,
  CC_labelTimeScale: Label,
  CC_nodeSpines: SceneNode,
  CC_nodeAnimations: SceneNode,
});

const nameOf = ({ id, name }: SpineRow) => `${id}-${name}`;

/** Every skeleton with every animation that it knows, at any speed. The space key or the button notes the time. */
export class TestSpine extends Screen {
  /** seconds since the scene was opened */
  updateTime = 0;
  recordTimes: number[] = [];
  timeScale = 1;
  private readonly current = new Exhibit('spine');
  private animations!: DebugList;
  /** whose animations are listed */
  private listed: Spine | null = null;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    publish('TestSpine', this);
    specimenStand(this.nodePreview, this.current);
    // The items are plain names, so String serves as their caption. The thing is looked up at each
    // tap, because the exhibit may hold another one by then.
    this.animations = new DebugList(this.nodeAnimations, String, (name) => this.current.thing?.play(name));
    const spines = new DebugList<SpineRow>(this.nodeSpines, nameOf, (row) => this.show(row));
    const rows = Object.values(cfg.get_spine_db_map());
    // Falls back on the first row when no row has the preferred id.
    spines.chosen = rows.find(({ id }) => id === FIRST) ?? rows[0];
    spines.setDatas(rows);
    spines.jumpToData(spines.chosen);
    this.show(spines.chosen);
    this.onTap(this.buttonRecord, () => this.record());
    MsgHandler.registerListeners(this, {
      MSG_ON_KEY_DOWN: (key) => {
        if (key === 'space') this.record();
      },
    });
    this.sliderPlayProgress.node.on('slide', ({ progress }: Slider) => {
      // The next update reads this progress back into the slider and its label.
      if (this.current.thing) this.current.thing.skeleton.progress = progress;
    });
    this.sliderTimeScale.node.on('slide', ({ progress }: Slider) => this.setTimeScale(progress * FASTEST));
  }

  override onDestroy(): void {
    super.onDestroy();
    unpublish('TestSpine', this);
  }

  override update(dt: number): void {
    super.update(dt);
    // Until the resources are there the labels can't be written, so the clock counts only the
    // frames after that.
    if (!this.isResourceLoaded()) return;
    this.updateTime += dt;
    this.labelTime.text = `time: ${this.updateTime.toFixed(2)}`;
    const { thing } = this.current;
    if (!thing?.isLoaded()) return;
    // Animation names come with the loaded data, so they can't be listed in show. The comparison
    // makes this happen once for each new thing, in the first frame that finds it loaded.
    if (this.listed !== thing) this.listAnimations(thing);
    const { progress } = thing.skeleton;
    this.sliderPlayProgress.progress = progress;
    this.labelPlayProgress.text = `palyProgress: ${progress.toFixed(2)}`;
  }

  private show(row: SpineRow): void {
    this.labelTitle.text = nameOf(row);
    this.current.show(row.id);
    // Gives the newly shown skeleton the speed that was set for the one before.
    this.setTimeScale(this.timeScale);
  }

  private listAnimations(spine: Spine): void {
    this.listed = spine;
    // A skeleton without data or animations leaves an empty list with nothing chosen, and nothing
    // is played.
    const names = Object.keys(spine.skeleton.data?.animations ?? {});
    this.animations.chosen = names[0] ?? null;
    this.animations.setDatas(names);
    if (names.length) spine.play(names[0]);
  }

  private setTimeScale(scale: number): void {
    // Kept even when there is no thing to apply it to; show passes it on later. Called from the
    // slider too, where writing progress back gives the same place: 0.75 becomes 1.5, and 1.5 / 2
    // is 0.75.
    this.timeScale = scale;
    this.sliderTimeScale.progress = scale / FASTEST;
    this.labelTimeScale.text = `timeScale: ${scale.toFixed(2)}`;
    this.current.thing?.setTimeScale(scale);
  }

  private record(): void {
    this.recordTimes.push(this.updateTime);
    // All times stay in the array, but the label has the last four: after a fifth note the first
    // one drops out of sight.
    const times = this.recordTimes.slice(-TIMES_SHOWN).map((time) => time.toFixed(2));
    this.labelRecordTimes.text = times.join('  ');
  }
}
