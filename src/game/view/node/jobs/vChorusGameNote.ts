/*
 * Shows one note as a button that can flash in two ways, both with a sound: in its normal colours
 * through light, or grey through showWrong. Both set the shader on the same two sprites and leave
 * the rest to flash, while goOut cuts a flash short.
 */
import { cfg } from '../../../../cfg';
import { animate, call, ease, fadeTo, SceneNode, Sprite, sequence } from '../../../../engine';
import { mgrShader } from '../../../../zbframework/manager/mgrShader';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

const SOUND_WRONG = 360;

const Screen = withNodes(ViewBase, 'node/vChorusGameNote', {
  CC_nodeItem: SceneNode,
  CC_nodeSimple: SceneNode,
  CC_spriteIconSimple: Sprite,
  CC_nodeHighLight: SceneNode,
  CC_spriteIconHighLight: Sprite,
});

/** A note of the choir as a button that lights up. */
export class vChorusGameNote extends Screen {
  static {
    this.requireResourceLoaded('light', 'showWrong', 'goOut');
  }

  declare context: ViewContext & { id: number };

  get noteId(): number {
    return this.context.id;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const entry = cfg.get_chorus_note_db(this.noteId);
    this.spriteIconSimple.loadSpriteFrame(entry?.icon1 ?? '');
    this.spriteIconHighLight.loadSpriteFrame(entry?.icon2 ?? '');
  }

  light(): void {
    mgrSound.play(cfg.get_chorus_note_db(this.noteId)?.soundId ?? 0);
    // The grey from an earlier showWrong stays on the sprites until it is taken off here.
    for (const sprite of this.litSprites()) mgrShader.setNormal(sprite);
    this.flash();
  }

  showWrong(): void {
    mgrSound.play(SOUND_WRONG);
    for (const sprite of this.litSprites()) mgrShader.setGray(sprite);
    this.flash();
  }

  /** no glow is left over for when it is seen again: it would pass for a note of the song */
  goOut(): void {
    for (const { node } of this.litSprites()) {
      node.stopActions();
      node.opacity = 0;
    }
  }

  private litSprites(): Sprite[] {
    // The glow and the lit icon always change together; the plain icon beneath is not touched.
    return [this.nodeHighLight.getComponent(Sprite) as Sprite, this.spriteIconHighLight];
  }

  private flash(): void {
    for (const { node } of this.litSprites()) {
      // Without this, the end of an earlier flash could darken a new one halfway through.
      node.stopActions();
      node.opacity = 255;
      const vanish = call(() => {
        node.opacity = 0;
      });
      // Fades only to 100 and then drops to 0 at once, so the light goes out with a visible snap.
      node.run(sequence(fadeTo(0.5, 100), vanish));
    }
    // Must follow the loop above, which stops the actions on this node. The turn starts from the
    // present angle, so each flash carries the glow on from where it stands.
    this.nodeHighLight.run(animate(0.5, { angle: this.nodeHighLight.angle + 15 }));
    this.nodeItem.stopActions();
    // Ends at a fixed scale of 1, so hitting the note again in mid-bounce can't leave it enlarged.
    this.nodeItem.run(sequence(animate(0.08, { scale: 1.12 }, ease.quadOut), animate(0.17, { scale: 1 })));
  }
}
