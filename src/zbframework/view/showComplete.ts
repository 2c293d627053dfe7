import { assets, type SceneNode, Sprite } from '../../engine';
import { Timer } from '../utils/Timer';

/** seconds; pictures that take longer come one by one */
export const LONGEST_WAIT = 0.8;

/** A screen appears as a whole: it is not drawn before its pictures are there. */
export function showComplete(root: SceneNode): void {
  const missing = new Set<string>();
  collectMissing(root, missing);
  if (!missing.size) return;
  root.drawn = false;
  const show = () => {
    root.drawn = true;
  };
  assets.loadList(
    [...missing].map((path) => ({ path, type: 'frame' })),
    show,
  );
  Timer.callLater(LONGEST_WAIT, show, root);
}

/** brings what a loaded template shows, before anybody opens it */
export function loadPictures(template: string): void {
  const found = new Set<string>();
  JSON.stringify(assets.peek(template, 'template'), (_key, value) => {
    if (typeof value === 'string' && assets.has(value, 'frame')) found.add(value);
    return value;
  });
  for (const path of found) assets.load(path, 'frame', () => {});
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
