/*
 * Builds short-lived icon nodes under a given root and sends them from one world point to another.
 * The start and target are converted to the root's own space first, because the movements set
 * local positions. Every flight ends in the same closing step, which destroys the flying node and
 * then tells the caller.
 */
import {
  type Action,
  call,
  delay,
  ease,
  instantiate,
  jumpTo,
  moveTo,
  SceneNode,
  Sprite,
  scaleTo,
  sequence,
  type Vec2,
} from '../../engine';
import '../component/SpriteEx';
import { tryGetRes } from '../utils/resources';
import { Tools } from '../utils/Tools';

/** Icons that fly over the screen; positions count in the space of the scene. */

const TRAIL = '2d/anim_node/streak';

/**
 * `at` is already in the space of `root`, so callers convert world points beforehand.
 */
function addIcon(root: SceneNode, iconPath: string, width: number, height: number, at: Vec2): SceneNode {
  const icon = new SceneNode('flyingIcon');
  icon.setSize(width, height);
  icon.setPosition(at.x, at.y);
  icon.addComponent(Sprite);
  root.addChild(icon);
  icon.getComponent(Sprite)?.loadSpriteFrameAndKeepSize(iconPath);
  return icon;
}

/**
 * The node is destroyed before `done` runs, so `done` must not rely on it.
 */
function fly(icon: SceneNode, movement: Action[], done?: () => void): void {
  icon.run(
    sequence(
      ...movement,
      call(() => {
        icon.destroy();
        done?.();
      }),
    ),
  );
}

/** 5 to 10 icons burst apart and fly to the target */
export function boom(
  root: SceneNode,
  iconPath: string,
  width: number,
  height: number,
  fromWorld: Vec2,
  toWorld: Vec2,
  count: number,
  done?: () => void,
  noTrail = false,
): void {
  const from = root.toLocal(fromWorld.x, fromWorld.y);
  const to = root.toLocal(toWorld.x, toWorld.y);
  // A count of 3 gives 5 icons, 7.4 gives 7 and 40 gives 10; never zero, or `done` would have no
  // last icon to wait for.
  const amount = Tools.clamp(Math.round(count), 5, 10);
  const trail = noTrail ? null : tryGetRes(TRAIL, 'template');
  let left = amount;
  for (let i = 0; i < amount; i++) {
    const icon = addIcon(root, iconPath, width, height, from);
    if (trail) icon.addChild(instantiate(trail), -1);
    const angle = Tools.randomFloat(0, Math.PI * 2);
    const distance = Tools.randomFloat(50, 100);
    const x = from.x + Math.cos(angle) * distance;
    const y = from.y + Math.sin(angle) * distance;
    // The random pause spreads the arrivals: a flight lasts between 0.45 and 0.95 in all.
    const movement = [moveTo(0.15, x, y, ease.circOut), delay(Tools.randomFloat(0, 0.5)), moveTo(0.3, to.x, to.y)];
    fly(icon, movement, () => {
      // Icons may land in another order than they started, so the last to land is found by
      // counting down.
      left--;
      if (left === 0) done?.();
    });
  }
}

export function jump(
  root: SceneNode,
  iconPath: string,
  width: number,
  height: number,
  fromWorld: Vec2,
  toWorld: Vec2,
  done?: () => void,
): void {
  const icon = addIcon(root, iconPath, width, height, root.toLocal(fromWorld.x, fromWorld.y));
  fly(icon, [jumpTo(0.5, root.toLocal(toWorld.x, toWorld.y), 100)], done);
}

export function growAndFly(
  root: SceneNode,
  iconPath: string,
  width: number,
  height: number,
  fromWorld: Vec2,
  toWorld: Vec2,
  done?: () => void,
): void {
  const to = root.toLocal(toWorld.x, toWorld.y);
  const holder = new SceneNode('flyingIcon');
  holder.position = root.toLocal(fromWorld.x, fromWorld.y);
  // The holder starts at nothing and carries the scale, while the icon inside keeps its own size;
  // `backOut` overshoots full size briefly before the flight begins.
  holder.scale = 0;
  root.addChild(holder);
  addIcon(holder, iconPath, width, height, { x: 0, y: 0 });
  fly(holder, [scaleTo(0.3, 1, 1, ease.backOut), moveTo(0.5, to.x, to.y)], done);
}
