/*
 * Lets the player shake a tree and brings down what falls out of it. The slow update offers the
 * action while mgrTrees allows a shake. The action swings the crown, then settles on a drop id
 * whose row in tree_drop_db sets both the number of leaves and the way to fall: cat, box or plain
 * item. Falling things are hung in the crown as children of the tree's node and then moved by
 * actions. A plain item ends as garbage on the map, while cat and box play their part and vanish.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import {
  type Action,
  call,
  delay,
  fadeTo,
  jumpTo,
  moveTo,
  parallel,
  rotateBy,
  rotateTo,
  SceneNode,
  Sprite,
  sequence,
} from '../../engine';
import type { Spine } from '../../zbframework/component/Spine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrPool } from '../../zbframework/manager/mgrPool';
import { mgrSound, SOUND } from '../../zbframework/manager/mgrSound';
import { Timer } from '../../zbframework/utils/Timer';
import { Tools } from '../../zbframework/utils/Tools';
import { live } from '../live';
import { MESSAGE } from '../MESSAGE';
import { mgrChance } from '../manager/mgrChance';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrGarbage } from '../manager/mgrGarbage';
import { mgrRecord } from '../manager/mgrRecord';
import { mgrTrees, TREE_DROP_TYPE } from '../manager/mgrTrees';
import type { ActorResNode } from './framework/ActorResNode';
import { BuildingBase } from './framework/BuildingBase';

type Drop = Tables['tree_drop_db'];

const ANGLE = 3;
const CROWN_HEIGHT = 100;
/** before the crown */
const FRONT = 101;
/**
 * A shake without a drop loses at least 6 leaves, one with a drop at least 6 + 7 = 13; loseLeaves
 * adds up to 3 by chance.
 */
const LEAVES = { least: 6, most: 9, more: 7 };
const BOX_STAYS = 10;
const CAT_STAYS = 1;

/** A tree to shake. Now and then something falls out of it, and on some mornings a mushroom stands at its foot. */
export class InteractiveTree extends BuildingBase {
  /**
   * Null until the tree is drawn, and also when its picture has no child of that name; shakeTree
   * then does nothing and leaves bInShake alone.
   */
  private nodeLeaf: SceneNode | null = null;
  private bInShake = false;
  private spineCat: Spine | null = null;
  private spineLihe: Spine | null = null;

  private get key(): number {
    return Number(this.id);
  }

  override loadRes(): void {
    super.loadRes();
    // every time it comes into view: a new day may have begun meanwhile
    this.resNode?.registerInstallEndCallback(() => mgrTrees.tryGenerateMushroom(this.key, this.position));
  }

  override onDrawn({ renderNode }: ActorResNode): void {
    this.nodeLeaf = renderNode.getChildByName('leaf');
    // One below FRONT, so that whatever is hung in the crown is drawn over it.
    if (this.nodeLeaf) this.nodeLeaf.zIndex = 100;
  }

  override updateLazy(): void {
    if (!this.active || !this.resNode?.isLoaded()) return;
    if (mgrTrees.isTreeCouldShake(this.key)) this.showSpecialInteractiveTitle('摇晃', 'take', () => this.onShaken());
    else live.world?.hideNpcTitle(this);
  }

  private onShaken(): void {
    if (this.bInShake) return;
    this.shakeTree();
    // what is still in the air when the page is closed falls again
    mgrRecord.hold();
    // The chance is settled under a name of the tree's own, such as "tree5" for key 5, so trees do
    // not share a result. An empty result becomes id 0, and without a row for the id nothing but
    // leaves comes down.
    const drop = cfg.get_tree_drop_db(mgrChance.settle(`tree${this.key}`, () => mgrTrees.tryShake(this.key)) || 0);
    this.loseLeaves(LEAVES.least + (drop ? LEAVES.more : 0));
    if (!drop) return;
    if (drop.type === TREE_DROP_TYPE.cat) this.dropCat(drop);
    else if (drop.type === TREE_DROP_TYPE.box) this.dropBox(drop);
    else this.dropItem(drop);
  }

  shakeTree(): void {
    if (!this.nodeLeaf) return;
    this.bInShake = true;
    mgrSound.play(SOUND.leaves);
    // Six leans of 0.1 s and 0.05 s back to upright keep bInShake set for 0.65 s; its reset has to
    // stay the last step.
    const swings = [1, -1, 1, -1, 1, -1].map((side) => rotateTo(0.1, side * ANGLE));
    const end = call(() => {
      this.bInShake = false;
    });
    this.nodeLeaf.run(sequence(...swings, rotateTo(0.05, 0), end));
  }

  private loseLeaves(least: number): void {
    for (let i = Tools.random(least, least + 3); i > 0; i--) {
      const leaf = this.hang(new SceneNode('leaf'), Tools.random(-70, 70), Tools.random(90, 190));
      // The countdown also picks the picture: of 8 leaves, those with i = 6 and i = 3 get the
      // second frame and the other six the green one.
      leaf.addComponent(Sprite, { fitNode: false, frame: i % 3 ? '2d/effect/leafGreen' : '2d/effect/leaf' });
      leaf.angle = Tools.random(0, 360);
      const time = Tools.randomFloat(0.9, 1.6);
      const sway = Tools.random(-30, 30);
      // The goal is reckoned from the place that hang has set, so hanging comes first. A leaf
      // turns the more the further it drifts: a sway of 30 gives a turn of 240.
      const fall = parallel(moveTo(time, leaf.x + sway, leaf.y - Tools.random(110, 180)), rotateBy(time, sway * 8));
      leaf.run(sequence(fall, fadeTo(0.3, 0), vanish));
    }
  }

  // ---- what falls

  private dropItem({ type, item, dropTime, qualityGuaranteeHour, words }: Drop): void {
    const [itemId, amount] = item;
    const entry = itemId && cfg.get_item_template_db(itemId);
    if (!entry || !amount) return;
    const width = type === TREE_DROP_TYPE.item ? 40 : 50;
    // Counted from the tree, as the falling node is its child; land adds the tree's own position
    // to get the place on the map.
    const to = { x: Tools.random(-width, width), y: Tools.random(-40, -20) };
    const thing = this.hang(new SceneNode('drop'));
    thing.addComponent(Sprite, { fitNode: false, frame: entry.mapIcon || entry.icon });
    thing.scale = entry.scaleForGarbage || 1;
    thing.run(jumpTo(dropTime, to, 50));
    const land = () => {
      thing.destroy();
      if (!this.isVailed()) return;
      const tomorrow = mgrGameTimer.getCurDayIndex() + 1;
      mgrGarbage.addGarbage(this.x + to.x, this.y + to.y, itemId, amount, qualityGuaranteeHour, tomorrow);
      mgrSound.play(SOUND.gotItem);
      comment(words);
    };
    // it lands also when nobody is left to see it
    const fall = Timer.callLater(dropTime, land);
    // The garbage does not exist until land has run, so the hold lasts as long as the timer does.
    mgrRecord.hold(() => fall.isRunning());
  }

  /** it climbs down, looks around and is gone */
  private dropCat({ spine, catId, words }: Drop): void {
    // A cat left from an earlier shake goes first, so that the field has no more than one to look
    // after.
    this.spineCat?.destroy();
    const cat = mgrPool.get('spine', spine);
    this.spineCat = cat;
    if (!cat) return;
    this.hang(cat);
    cat.play('pa02');
    mgrSound.play(SOUND.cat);
    const land = call(() => {
      cat.setPosition(20, 0);
      cat.play('idle');
      // Listeners get a place on the map: for a tree at (300, 200) the cat is announced at (320,
      // 198).
      MsgHandler.announce(MESSAGE.SHAKE_TREE_CAT, { catId, x: this.x + 20, y: this.y - 2 });
      comment(words);
    });
    cat.run(sequence(moveTo(1, 0, 20), land, ...leaveAfter(CAT_STAYS, 0.3)));
  }

  /** a surprise with nothing in it */
  private dropBox({ spine, dropTime, words }: Drop): void {
    this.spineLihe?.destroy();
    const box = mgrPool.get('spine', spine);
    this.spineLihe = box;
    if (!box) return;
    this.hang(box);
    box.play('idle');
    const land = call(() => {
      MsgHandler.announce(MESSAGE.ROLE_SHOCKED);
      mgrSound.play(SOUND.box);
      box.play('open', false);
      comment(words);
    });
    // The order matters: the shock, the sound and the opening wait for the landing, then the box
    // stays 10 s and fades for 1 s.
    box.run(sequence(jumpTo(dropTime, { x: Tools.random(-50, 50), y: 0 }, 50), land, ...leaveAfter(BOX_STAYS, 1)));
  }

  /** into the crown, from where it falls */
  private hang<T extends SceneNode>(node: T, x = 0, y = CROWN_HEIGHT): T {
    this.resNode?.addChild(node, FRONT);
    node.setPosition(x, y);
    return node;
  }
}

/**
 * One action serves all the sequences, because it destroys the node that it is handed and
 * remembers none.
 */
const vanish = call((node) => node.destroy());
const leaveAfter = (seconds: number, fading: number): Action[] => [delay(seconds), fadeTo(fading, 0), vanish];

function comment(words: string[]): void {
  const text = Tools.randomOne(words);
  if (text) live.world?.role?.playBubble(text);
}
