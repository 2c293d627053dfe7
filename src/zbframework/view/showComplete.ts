import { assets, type SceneNode, Sprite } from '../../engine';
import { Timer } from '../utils/Timer';

/** seconds; pictures that take longer come one by one */
export const LONGEST_WAIT = 2.5;

/** A screen appears as a whole: it is not drawn before its pictures are there. `appeared` is called once it is. */
export function showComplete(root: SceneNode, appeared: () => void): void {
  const missing = new Set<string>();
  collectMissing(root, missing);
  if (!missing.size) {
    appeared();
    return;
  }
  root.drawn = false;
  const show = () => {
    if (root.drawn || !root.isValid) return;
    root.drawn = true;
    appeared();
  };
  assets.loadList(
    // the sprites themselves have asked for them, and others may be more urgent since
    [...missing].map((path) => ({ path, type: 'frame', ahead: true })),
    show,
  );
  Timer.callLater(LONGEST_WAIT, show, root);
}

/**
 * Calls back with all the pictures, however slow the line is; only when nothing comes any more, without. `complete` is
 * called when no more are to come, which may be later.
 */
export function waitForPictures(view: SceneNode, pictures: string[], begin: () => void, complete = () => {}): void {
  let waiting = true;
  const end = () => {
    if (waiting && view.isValid) begin();
    waiting = false;
  };
  assets.loadList(
    pictures.filter((path) => assets.has(path, 'frame')).map((path) => ({ path, type: 'frame' })),
    () => {
      complete();
      end();
    },
  );
  if (waiting) Timer.callLoop(LONGEST_WAIT, (timer) => (waiting ? assets.stalled() && end() : timer.stop()), view);
}

/** what a loaded template shows */
export function picturesOf(template: string): string[] {
  const found = new Set<string>();
  JSON.stringify(assets.peek(template, 'template'), (_key, value) => {
    if (typeof value === 'string' && assets.has(value, 'frame')) found.add(value);
    return value;
  });
  return [...found];
}

function collectMissing(node: SceneNode, missing: Set<string>): void {
  if (!node.active) return;
  const sprite = node.getComponent(Sprite);
  // the picture may still be the one that was shown before
  if (sprite?.frame && sprite.picture?.path !== sprite.frame && assets.has(sprite.frame, 'frame')) {
    missing.add(sprite.frame);
  }
  for (const child of node.children) collectMissing(child, missing);
}
