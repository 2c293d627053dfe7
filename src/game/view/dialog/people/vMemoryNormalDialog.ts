import { cfg } from '../../../../cfg';
import {
  animate,
  assets,
  call,
  ease,
  fadeTo,
  Label,
  parallel,
  SceneNode,
  Sprite,
  sequence,
  tween,
} from '../../../../engine';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { CustomTween } from '../../../../zbframework/utils/CustomTween';
import { waitForPictures } from '../../../../zbframework/view/showComplete';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { TalkDialog } from '../story/TalkDialog';

/** how the photographs of a pile lie, and how far they slip when the next one falls on them */
const ANGLES = [1.6, 1.2, -1.3, -1.5, 0];
const SLIPS = [7, -6.5, 4.5, -4.2, 5];
const PICTURE_WIDTH = 460;
/** a photograph as tall as this stands upright; a postcard lies */
const UPRIGHT = 592;
/** white paper above and below a picture; the lower part carries the text */
const EDGE = 20;
const TEXT_HEIGHT = 136;
/** characters of its text in a line */
const LINE = 18;
/** a soft knock on wood */
const PAPER_SOUND = 226;
/** the last noodle, from the bowl to the new home */
const WAY = { from: -142, to: 174 };

const Screen = withNodes(TalkDialog, 'dialog/vMemoryNormalDialog', {
  CC_nodeTouch: SceneNode,
  CC_nodePile: SceneNode,
  CC_nodePhoto: SceneNode,
  CC_spriteNoodle: Sprite,
  CC_nodeStop: SceneNode,
  CC_labelTip: Label,
});

/** A memory, photograph by photograph. A tap lays the next one on the pile, the last tap closes it. */
export class vMemoryNormalDialog extends Screen {
  declare context: ViewContext & { memoryId: number };
  override bFullScreen = true;
  private page = 0;
  private bWaiting = false;

  private get memory() {
    return cfg.get_normal_memory_db(this.context.memoryId);
  }

  private pictureOf(page: number): string {
    return this.memory?.pictures?.[page] ?? this.memory?.picture ?? '';
  }

  protected override morePictures(): string[] {
    return [this.pictureOf(0)];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    CustomTween.scaleForever(this.labelTip.node);
    this.showPage();
    this.onTap(this.nodeTouch, () => this.turn());
  }

  /** a photograph that is still on its way is waited for: nobody wants to look at white paper */
  private turn(): void {
    if (this.bWaiting) return;
    const next = this.page + 1;
    if (next >= (this.memory?.content.length ?? 0)) {
      this.stepInto();
      return;
    }
    this.bWaiting = true;
    const tip = this.labelTip.text;
    this.labelTip.text = '照片还在路上……';
    waitForPictures(this, [this.pictureOf(next)], () => {
      this.bWaiting = false;
      this.labelTip.text = tip;
      this.page = next;
      this.showPage();
    });
  }

  /** the last photograph grows until one stands in it */
  private stepInto(): void {
    this.bClosing = true;
    const [photo] = this.nodePile.children.slice(-1);
    const grow = animate(0.7, { scale: 1.9, angle: 0, y: -90 }, ease.quadIn);
    const close = call(() => this.closeDialog(true));
    if (photo) photo.run(sequence(grow, close));
    else this.closeDialog(true);
  }

  private showPage(): void {
    const { page } = this;
    const angle = ANGLES[page % ANGLES.length];
    this.slip();
    mgrSound.play(PAPER_SOUND);
    const photo = this.makePhoto(page);
    this.nodePile.addChild(photo);
    photo.angle = angle + 8;
    photo.scale = 1.15;
    photo.opacity = 0;
    photo.run(parallel(animate(0.3, { scale: 1, angle }, ease.backOut), fadeTo(0.15, 255)));
    this.leadOn(page / Math.max(1, (this.memory?.content.length ?? 1) - 1));
    const next = this.pictureOf(page + 1);
    if (next) assets.load(next, 'frame', () => {});
  }

  /** the photographs before this one show their edges only */
  private slip(): void {
    const pile = this.nodePile.children;
    pile.forEach((photo, i) => {
      photo.run(animate(0.3, { angle: SLIPS[i % SLIPS.length] }));
      for (const part of photo.children) part.active = part.name === 'paper';
    });
  }

  private makePhoto(page: number): SceneNode {
    const photo = this.nodePhoto.clone();
    photo.active = true;
    const part = (name: string) => photo.getChildByName(name) as SceneNode;
    const path = this.pictureOf(page);
    const size = assets.frameSize(path);
    const bUpright = !size || size.height > size.width;
    const height = bUpright || !size ? UPRIGHT : (size.height * PICTURE_WIDTH) / size.width;
    const paper = height + EDGE + TEXT_HEIGHT;
    const top = paper / 2;
    part('paper').height = paper + 12;
    const picture = part('picture');
    const sprite = picture.getComponent(Sprite);
    if (sprite) {
      sprite.fitNode = !bUpright;
      sprite.frame = path;
    }
    if (!bUpright) picture.setSize(PICTURE_WIDTH, height);
    picture.y = top - EDGE;
    part('tape').y = top;
    part('text').y = TEXT_HEIGHT / 2 - top;
    write(part('text'), inTwoLines(this.memory?.content[page] ?? ''));
    write(part('tape').getChildByName('title'), this.memory?.name ?? '');
    return photo;
  }

  /** the noodle creeps on, from the bowl to the river */
  private leadOn(share: number): void {
    const { node } = this.spriteNoodle;
    const reach = 0.22 + 0.78 * share;
    node.stopActions();
    node.run(tween(this.spriteNoodle, 0.5, { fillRange: reach }));
    this.nodeStop.run(animate(0.5, { x: WAY.from + (WAY.to - WAY.from) * share }));
  }
}

/** Broken after the pause next to its middle, never within a word or an hour. */
export function inTwoLines(text: string): string {
  if (text.length <= LINE) return text;
  const ends = [...text.matchAll(/[，。：；！？、]”?/g)]
    .map((pause) => pause.index + pause[0].length)
    .filter((end) => end <= LINE && text.length - end <= LINE);
  const [best] = ends.sort((a, b) => Math.abs(a - text.length / 2) - Math.abs(b - text.length / 2));
  return best ? `${text.slice(0, best)}\n${text.slice(best)}` : text;
}

function write(node: SceneNode | null, text: string): void {
  const label = node?.getComponent(Label);
  if (label) label.text = text;
}
