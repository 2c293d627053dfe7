import { Label, type Rect, type SceneTouch, Skeleton, type Spec, type Vec2 } from '../../../engine';
import { SEEN_AFTER } from '../../../zbframework/utils/seenAfter';
import { Tools } from '../../../zbframework/utils/Tools';
import { LEAST_TOUCH } from '../../../zbframework/utils/TouchTracking';
import type { LogicNode } from '../../game/_logicNodeTree/LogicNode';
import type { Actor } from '../../game/framework/Actor';
import type { TitleKind } from '../../game/framework/interaction';
import { NPCBase } from '../../game/framework/NPCBase';
import type { Goal } from '../../manager/meetingPoint';
import { ActorOverlay, type Shown } from './ActorOverlay';
import { besidePanels } from './besidePanels';

/** kind → its sign in the template */
const SIGNS: Record<TitleKind, string> = {
  talk: 'dialogue',
  task: 'tanhao',
  take: 'take',
  feedDog: 'feedDog',
  feedCat: 'feedCat',
  feedBird: 'feedBird',
  clean: 'clean',
};
const KINDS = Object.keys(SIGNS) as TitleKind[];
/** these are a sign alone, without the plate */
const BARE: readonly TitleKind[] = ['feedDog', 'feedCat', 'feedBird'];
/** what the plate has beside the text: the sign and both ends */
const PLATE_ENDS = 70;
const TOUCH_HEIGHT = 72;
/** how far below its plate a thing ends, even the largest */
const FOOT_OF_THING = 68;
/** the same for somebody's belt: whoever taps lower means the ground, or the joystick */
const BELT = 107;
/** half the height of a plate, and a little air */
const PLATE_HALF = 28;

/** from one plate to the next above it */
const LINE = 54;
/** how far a plate goes out of a panel's way: farther off it would name somebody else */
const ASIDE = 24;
const DOWN = 96;
/** the most that a plate moves within a frame to make room: nothing may jump away from a finger */
const GLIDE = 12;

interface Title {
  root: LogicNode;
  bg: LogicNode | null;
  label: LogicNode | null;
  signs: (LogicNode | null)[];
}

interface ShownTitle extends Shown<Title> {
  callback: () => void;
  /** how far below the plate's own place a tap on whoever it names counts too */
  depth: number;
  /** how far it has moved to make room, once it has been placed */
  moved?: Vec2;
}

function bind(root: LogicNode): Title {
  return {
    root,
    bg: root.getChildByName('bg'),
    label: Tools.findChild(root, 'node/label'),
    signs: KINDS.map((kind) => Tools.findChild(root, `node/${SIGNS[kind]}`)),
  };
}

/** The plates over those whom the player can talk to or use; a tap begins it. */
export class ActorTitles extends ActorOverlay<Title, ShownTitle> {
  constructor(tree: LogicNode, template: Spec | null) {
    super(tree, template, bind);
  }

  show(actor: Actor, kind: TitleKind, text: string, offsetX: number, offsetY: number, callback: () => void): void {
    const known = this.shown.get(actor.uuid);
    const depth = depthOf(actor, kind);
    if (known) Object.assign(known, { parent: actor, offsetX, offsetY, callback, depth });
    else {
      const element = this.pool.take();
      element.root.layer = 0;
      this.shown.set(actor.uuid, { element, parent: actor, offsetX, offsetY, callback, depth });
      const { realNode } = element.root;
      realNode.seenAfter = SEEN_AFTER.choice;
      realNode.leastTouch = LEAST_TOUCH;
      const answer = (touch: SceneTouch) => {
        if (!touch.isClick()) return;
        touch.stopPropagation();
        this.shown.get(actor.uuid)?.callback();
      };
      // each finger for itself: one may steer, or rest, where somebody stands
      Tools.registerTouchHandler(realNode, answer, true);
    }
    dress((known ?? (this.shown.get(actor.uuid) as ShownTitle)).element, kind, text);
  }

  /** of several rickshaws the one at this place is meant */
  tap({ x, y, who }: Goal): boolean {
    const far = ({ parent }: ShownTitle) => Math.hypot(parent.x - x, parent.y - y);
    const meant = [...this.shown.values()].filter(({ parent }) => parent.name === who);
    const [nearest] = meant.sort((a, b) => far(a) - far(b));
    nearest?.callback();
    return !!nearest;
  }

  /** whether somebody's name is up, and not only those of things and houses */
  get bNaming(): boolean {
    return [...this.shown.values()].some(({ parent }) => parent instanceof NPCBase);
  }

  /** Plates that would hide each other stand like a list, and come out from under a panel if it is near its edge. */
  override place(panels: () => readonly Rect[] = () => []): void {
    super.place();
    if (!this.shown.size) return;
    const titles = [...this.shown.values()];
    const homes = titles.map(({ element: { root } }) => ({ x: root.x, y: root.y }));
    const plates = titles.map(({ element }) => element.root).sort((a, b) => a.y - b.y);
    const present = panels();
    stepAside(plates, present);
    list(plates, 1);
    stepAside(plates, present);
    list(plates.reverse(), -1);
    titles.forEach((title, i) => {
      glide(title, homes[i]);
      reachDown(title, homes[i]);
    });
  }

  /** how far a box has to rise so that it covers no plate; `y` is its lower edge, x its middle */
  clearanceOf({ x, y, width, height }: Rect): number {
    let rise = 0;
    const plates = [...this.shown.values()].map(({ element }) => element.root).sort((a, b) => a.y - b.y);
    for (const plate of plates) {
      const apart = (width + plate.realNode.width) / 2 - Math.abs(plate.x - x);
      const top = plate.y + PLATE_HALF;
      if (apart > 0 && top > y + rise && plate.y - PLATE_HALF < y + rise + height) rise = top - y;
    }
    return rise;
  }
}

/** one after the other keeps its distance from those before it, upwards or downwards */
function list(plates: readonly LogicNode[], way: 1 | -1): void {
  plates.forEach((plate, i) => {
    for (const other of plates.slice(0, i)) {
      const apart = (plate.realNode.width + other.realNode.width) / 2 - Math.abs(plate.x - other.x);
      if (apart > 0) plate.y = way * Math.max(way * plate.y, way * other.y + LINE);
    }
  });
}

function stepAside(plates: readonly LogicNode[], panels: readonly Rect[]): void {
  for (const plate of plates) {
    const { width } = plate.realNode;
    const box = { x: plate.x, y: plate.y - PLATE_HALF, width, height: 2 * PLATE_HALF };
    const { x, y } = besidePanels(box, panels, (place) => ({
      ...place,
      x: Tools.clamp(place.x, box.x - ASIDE, box.x + ASIDE),
      y: Math.max(place.y, box.y - DOWN),
    }));
    plate.x = x;
    plate.y = y + PLATE_HALF;
  }
}

/** from where it would stand to where there is room; a new plate is there at once */
function glide(title: ShownTitle, home: Vec2): void {
  const { root } = title.element;
  const wanted = { x: root.x - home.x, y: root.y - home.y };
  const moved = title.moved ?? wanted;
  title.moved = { x: towards(moved.x, wanted.x), y: towards(moved.y, wanted.y) };
  root.x = home.x + title.moved.x;
  root.y = home.y + title.moved.y;
}

/** wherever the plate has gone, the picture below its own place belongs to it */
function reachDown({ element: { root }, parent, depth }: ShownTitle, home: Vec2): void {
  const width = Math.max(LEAST_TOUCH, parent.width * Math.abs(parent.scaleX));
  const [x, y] = [home.x - root.x - width / 2, home.y - root.y - depth];
  root.realNode.farTouch = depth ? { x, y, width, height: depth } : null;
}

/** houses and doors have nothing below their plates that could be meant */
function depthOf(actor: Actor, kind: TitleKind): number {
  if (kind === 'take') return FOOT_OF_THING;
  return actor.resNode?.getComponentInChildren(Skeleton) ? BELT : 0;
}

const towards = (from: number, to: number) => from + Math.max(-GLIDE, Math.min(GLIDE, to - from));

function dress({ root, bg, label, signs }: Title, kind: TitleKind, text: string): void {
  const words = label?.getComponent(Label);
  if (words) words.text = text;
  signs.forEach((sign, i) => {
    if (sign) sign.active = KINDS[i] === kind;
  });
  const width = PLATE_ENDS + (label?.realNode.width ?? 0);
  root.realNode.setSize(width, TOUCH_HEIGHT);
  if (!bg) return;
  bg.active = !BARE.includes(kind);
  bg.realNode.width = width;
}
