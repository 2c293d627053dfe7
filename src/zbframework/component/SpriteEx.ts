import { assets, type Frame, host, type SceneNode, Sprite } from '../../engine';
import { loadRes } from '../utils/resources';

declare module '../../engine/components/Sprite' {
  interface Sprite {
    /** shows a picture once it has loaded */
    loadSpriteFrame(path: string, done?: () => void): void;
    /** also scales the node, so that every picture fits the box that the node had at first */
    loadSpriteFrameAndKeepSize(path: string): void;
    /** also keeps the node's first height; the width follows the picture */
    loadSpriteFrameKeepHeight(path: string, done?: () => void): void;
    /** also makes the node as large as its first box allows */
    loadSpriteFrameAdaptDouble(path: string, done?: () => void): void;
    setSpriteFrameAndKeepSize(frame: Frame): void;
    /** counts a user of the picture, in place of the one before */
    tryAddRef(frame: Frame): void;
    tryDecRef(): void;
  }
}

interface Extra {
  /** the counted picture */
  held: string | null;
  /** the latest wish: a picture that arrives after another was asked for is dropped */
  wish: number;
  /** that picture is on its way */
  waits: boolean;
  /** the box that pictures are fitted into */
  box: { width: number; height: number } | null;
}

const extras = new WeakMap<Sprite, Extra>();

function extraOf(sprite: Sprite): Extra {
  let extra = extras.get(sprite);
  if (!extra) {
    extra = { held: null, wish: 0, waits: false, box: null };
    extras.set(sprite, extra);
    sprite.node?.onPreDestroy(() => sprite.tryDecRef());
  }
  return extra;
}

function boxOf(sprite: Sprite, scaled: boolean): { width: number; height: number } {
  const { node } = sprite;
  const extra = extraOf(sprite);
  extra.box ??= {
    width: node.width * (scaled ? Math.abs(node.scaleX) : 1),
    height: node.height * (scaled ? Math.abs(node.scaleY) : 1),
  };
  return extra.box;
}

function load(sprite: Sprite, path: string, owned: boolean, place: (frame: Frame) => void, done?: () => void): void {
  const extra = extraOf(sprite);
  const wish = ++extra.wish;
  extra.waits = !!path;
  if (!path) {
    // many table rows have no picture: the one before must not stay, and there is nothing to wait for
    sprite.tryDecRef();
    sprite.frame = '';
    sprite.picture = null;
    done?.();
    return;
  }
  const show = (error: Error | null, frame: Frame | null) => {
    if (wish === extra.wish) extra.waits = false;
    if (error || !frame) host.warn(`SpriteEx: ${error?.message}`);
    else if (sprite.isValid && wish === extra.wish) place(frame);
    done?.();
  };
  loadRes(path, 'frame', show, owned ? sprite : undefined, owned);
}

function show(sprite: Sprite, frame: Frame): void {
  sprite.tryAddRef(frame);
  // pictures of the pack have a path that the sprite knows; those from the web come as they are
  if (frame.entry) sprite.frame = frame.path;
  if (sprite.picture !== frame) sprite.picture = frame;
}

/** Everything here belongs to something else now: pictures of before go, even while the new ones are on their way. */
export function dropOldPictures(root: SceneNode): void {
  for (const sprite of root.getComponentsInChildren(Sprite)) {
    const { frame, picture } = sprite;
    const extra = extras.get(sprite);
    if (extra?.waits && extra.held) sprite.frame = '';
    else if (!frame || !picture?.entry || picture.path === frame) continue;
    sprite.picture = null;
  }
}

function fitScale(sprite: Sprite, frame: Frame): void {
  const { node } = sprite;
  const box = boxOf(sprite, true);
  show(sprite, frame);
  node.setSize(frame.width, frame.height);
  node.scale = Math.min(box.width / frame.width, box.height / frame.height);
}

const members: Partial<Sprite> & ThisType<Sprite> = {
  loadSpriteFrame(path, done) {
    load(this, path, true, (frame) => show(this, frame), done);
  },
  loadSpriteFrameAndKeepSize(path) {
    if (this.node) load(this, path, true, (frame) => fitScale(this, frame));
    else host.warn('SpriteEx.loadSpriteFrameAndKeepSize node not found!');
  },
  loadSpriteFrameKeepHeight(path, done) {
    const place = (frame: Frame) => {
      const { height } = boxOf(this, false);
      show(this, frame);
      this.node.setSize((frame.width * height) / frame.height, height);
    };
    load(this, path, false, place, done);
  },
  loadSpriteFrameAdaptDouble(path, done) {
    const place = (frame: Frame) => {
      const box = boxOf(this, false);
      const factor = Math.min(box.width / frame.width, box.height / frame.height);
      show(this, frame);
      this.node.setSize(frame.width * factor, frame.height * factor);
    };
    load(this, path, false, place, done);
  },
  setSpriteFrameAndKeepSize(frame) {
    if (this.node) fitScale(this, frame);
    else host.warn('SpriteEx.setSpriteFrameAndKeepSize node not found!');
  },
  tryAddRef(frame) {
    this.tryDecRef();
    extraOf(this).held = frame.path;
    assets.hold(frame.path, 'frame');
  },
  tryDecRef() {
    const extra = extras.get(this);
    if (!extra?.held) return;
    assets.release(extra.held, 'frame');
    extra.held = null;
  },
};

Object.assign(Sprite.prototype, members);
