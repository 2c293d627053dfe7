/**
 * Pieces of odd jobs, each under a small host:
 * preview.html?scene=jobs&piece=car (hold to drive, left and right to steer, at the lower edge to go back),
 * salvage (drag what isn't dark), bricks (tap an oven, then a basket), tracks (drag from line to line, tap a train)
 */
import { cfg } from '../../src/cfg';
import {
  assets,
  BoxCollider,
  Component,
  Graphics,
  instantiate,
  Label,
  PolygonCollider,
  ProgressBar,
  RigidBody,
  SceneNode,
  Sprite,
  type Stage,
  type Vec2,
} from '../../src/engine';
import type { Spec } from '../../src/engine/jsx-runtime';
import { jsx } from '../../src/engine/jsx-runtime';
import { frameOf, sourceOf } from '../../src/engine/render/textures';
import { DiversionGoods } from '../../src/game/spare/diversion/DiversionGoods';
import { DiversionTrack } from '../../src/game/spare/diversion/DiversionTrack';
import { CarPhyCollider } from '../../src/game/spare/drivingTest/CarPhyCollider';
import { DrivingTest2Car } from '../../src/game/spare/drivingTest/DrivingTest2Car';
import { Brick } from '../../src/game/spare/moveBrick/Brick';
import { HangingBasket } from '../../src/game/spare/moveBrick/HangingBasket';
import { ProductionLine } from '../../src/game/spare/moveBrick/ProductionLine';
import { ComSalvageItem } from '../../src/game/spare/salvage/ComSalvageItem';
import { mgrDirector } from '../../src/zbframework/manager/mgrDirector';
import { Tools } from '../../src/zbframework/utils/Tools';

/**
 * The index has several uses: it picks a picture, and in the salvage piece it is the level, 1 to
 * 4. Entries must stay six-digit hex strings, because that piece parses them into numbers.
 */
const COLOURS = ['#e0664a', '#a9b6c8', '#2fa9d8', '#ffc62e', '#36c26b'];

/** a plain box as a picture of the tables */
function picture(index: number): string {
  const canvas = document.createElement('canvas');
  canvas.width = 92;
  canvas.height = 52;
  const brush = canvas.getContext('2d') as CanvasRenderingContext2D;
  brush.fillStyle = COLOURS[index];
  brush.fillRect(0, 0, 92, 52);
  brush.strokeStyle = '#4a2a1c';
  brush.lineWidth = 5;
  brush.strokeRect(2, 2, 88, 48);
  const path = `test/job${index}`;
  // Under this path the picture counts as a loaded frame, so the tables can name it as an icon
  // without any file.
  assets.put(path, 'frame', frameOf(path, sourceOf(canvas)));
  return path;
}

/**
 * The shape is drawn around the node's own origin, so x and y give the middle of the box. The node
 * has no parent yet; adding it is up to the caller.
 */
function box(name: string, width: number, height: number, colour: number, x = 0, y = 0): SceneNode {
  const node = new SceneNode(name);
  node.setSize(width, height);
  node.setPosition(x, y);
  node
    .addComponent(Graphics)
    .roundRect(-width / 2, -height / 2, width, height, 6)
    .fill(colour);
  return node;
}

function text(name: string, words = ''): SceneNode {
  const node = new SceneNode(name);
  node.addComponent(Label, {
    text: words,
    fontSize: 24,
    bold: true,
    overflow: 'none',
    outline: 0xffffff,
    outlineWidth: 4,
  });
  return node;
}

/**
 * Lets a piece run a plain function in every frame without a component class of its own. It starts
 * with a function that does nothing, as run is only assigned after the component has been added.
 */
class EveryFrame extends Component {
  run: (dt: number) => void = () => {};
  override update(dt: number): void {
    this.run(dt);
  }
}

// ---- a car in a yard

function car(root: SceneNode): void {
  // Gives the corners of a rectangle around the origin, in order around its edge: 52 by 52 starts
  // at (-26, -26) and goes on to (26, -26).
  const square = (width: number, height: number): Vec2[] =>
    [
      [-1, -1],
      [1, -1],
      [1, 1],
      [-1, 1],
    ].map(([x, y]) => ({ x: (x * width) / 2, y: (y * height) / 2 }));
  // Each row is x, y, width and height: four walls around the yard, then one obstacle inside it.
  for (const [x, y, width, height] of [
    [0, 480, 540, 30],
    [0, -480, 540, 30],
    [-270, 0, 30, 960],
    [270, 0, 30, 960],
    [60, 160, 120, 50],
  ]) {
    const wall = box('wall', width, height, 0x7a5a48, x, y);
    wall.addComponent(BoxCollider);
    root.addChild(wall);
  }
  const node = new SceneNode('car');
  const wheel = (name: string) => box(name, 10, 24, 0x2b2f3a);
  // Returns the anchor at x = -24 before the one at 24; the destructuring into left and right
  // below relies on that order.
  const anchors = (axis: SceneNode, side: string) =>
    [-24, 24].map((x) => {
      const anchor = new SceneNode(`${side}${x}`);
      anchor.x = x;
      axis.addChild(anchor);
      return anchor;
    });
  const body = box('body', 52, 104, 0xf4524a);
  // Two squares of 52, at y 26 and -26, together cover the body of 52 by 104. They must stay the
  // first two children of the body, because the colliders are later given to children.slice(0, 2).
  for (const y of [26, -26]) {
    const half = new SceneNode('half');
    half.y = y;
    half.addComponent(PolygonCollider, { points: square(52, 52) });
    half.addComponent(RigidBody, { type: 'kinematic' });
    body.addChild(half);
  }
  const front = new SceneNode('front');
  front.y = 52;
  body.addChild(front);
  body.addChild(box('glass', 40, 20, 0xbfe9f7, 0, 18));
  const frontWheelsAxis = Object.assign(new SceneNode('frontAxis'), { y: 32 });
  const backWheelsAxis = Object.assign(new SceneNode('backAxis'), { y: -32 });
  const [frontWheelLeftAnchor, frontWheelRightAnchor] = anchors(frontWheelsAxis, 'front');
  const [backWheelLeftAnchor, backWheelRightAnchor] = anchors(backWheelsAxis, 'back');
  const wheels = {
    frontWheelLeft: wheel('1'),
    frontWheelRight: wheel('2'),
    backWheelLeft: wheel('3'),
    backWheelRight: wheel('4'),
  };
  // The body comes last, so that it is drawn over the axes and wheels.
  for (const part of [frontWheelsAxis, backWheelsAxis, ...Object.values(wheels), body]) node.addChild(part);
  node.y = -250;
  const driven = node.addComponent(DrivingTest2Car, {
    body,
    frontWheelsAxis,
    backWheelsAxis,
    frontWheelLeftAnchor,
    frontWheelRightAnchor,
    backWheelLeftAnchor,
    backWheelRightAnchor,
    ...wheels,
    speedDamp: 12,
  });
  // Only possible now, since each collider component needs the car component, which in turn was
  // built from the finished parts.
  for (const half of body.children.slice(0, 2)) half.addComponent(CarPhyCollider, { drivingTest2Car: driven });
  root.addChild(node);
  Tools.registerTouchHandler(root, (touch) => {
    // True from the first touch through every move; the end or the cancelling of the touch makes
    // it false, which also sets the steering back to 0 below.
    driven.bActiveAccelerate = touch.bBegin || touch.bMove;
    const { x, y } = root.screenToLocal(touch.location.x, touch.location.y);
    // The root reaches from -512 to 512, so the lowest 112 units are the strip for going back.
    driven.gearState = y > -400 ? 'D' : 'R';
    // A sixth of the distance from the middle, held within 35 either way: x = -120 steers by 20,
    // while x = 240 would give -40 and is held at -35.
    driven.curSteeringWheelAngle = driven.bActiveAccelerate ? Math.max(-35, Math.min(35, -x / 6)) : 0;
  });
  Object.assign(globalThis, { car: driven });
}

// ---- a pile of finds

function salvage(root: SceneNode): void {
  // Shared by all items, so the drag in progress is known to each of them.
  const panel = { bInDrag: false };
  // Level 4 is added first and level 1 last, so lower numbers lie on top of higher ones.
  for (let level = 4; level >= 1; level--) {
    for (let i = 0; i < 6; i++) {
      const item = new SceneNode(`item${level}${i}`);
      item.setSize(110, 80);
      // Three columns by two rows, shifted a little for each level so that the items beneath peek
      // out. Level 4 with i = 4 lands at x = -170 + 150 + 72 = 52 and y = -80 + 130 + 96 = 146.
      item.setPosition(-170 + (i % 3) * 150 + level * 18, -80 + Math.floor(i / 3) * 130 + level * 24);
      item
        .addComponent(Graphics)
        .roundRect(-55, -40, 110, 80, 10)
        .fill(Number.parseInt(COLOURS[level].slice(1), 16));
      const black = box('black', 110, 80, 0x2b140a);
      black.opacity = 150;
      item.addChild(black);
      const points = [
        { x: -50, y: -35 },
        { x: 50, y: -35 },
        { x: 50, y: 35 },
        { x: -50, y: 35 },
      ];
      const collider = item.addComponent(PolygonCollider, { points });
      const find = item.addComponent(ComSalvageItem, { collider });
      // With i below 10 the number is unique across levels: the fourth item of level 4 gets 43.
      find.initData(level * 10 + i, level, panel);
      root.addChild(item);
      Tools.registerTouchHandler(item, (touch) => {
        // Whether the item may move is asked only when the touch begins. The answer holds for the
        // whole gesture, so an item that was covered then stays put even if it is freed meanwhile.
        if (touch.bBegin) panel.bInDrag = find.isCanMove();
        if (panel.bInDrag) item.position = root.screenToLocal(touch.location.x, touch.location.y);
        if (touch.bEnded || touch.bCancled) panel.bInDrag = false;
      });
    }
  }
}

// ---- ovens and baskets

const spec = (name: string, props: object = {}, children: Spec[] = []): Spec =>
  jsx('node', { name, ...props, children } as never) as unknown as Spec;

/**
 * Bricks pass from an oven into hands and from there into a basket. The host answers what the
 * lines and baskets ask of their surroundings: nodes, places and new bricks. Everything moves on
 * through the EveryFrame component at the end.
 */
function bricks(root: SceneNode): void {
  // Bricks taken from an oven that no basket has accepted yet, oldest first.
  const hands: Brick[] = [];
  const baskets = new Set<HangingBasket>();
  const host = {
    getNodeRoot: () => root,
    getProductionResource: () => {
      const oven = instantiate(
        spec('oven', { width: 300, height: 160 }, [
          spec('pileUp', { x: 190, y: -30, height: 20 }),
          spec('mask', { x: -60 }, [spec('loopRoad')]),
          spec('rangeCheckArena', { x: 210, width: 150, height: 120 }),
          spec('rigibodyNode'),
        ]),
      );
      // The pictures get negative orders so that they lie behind the parts from the spec, with the
      // belt behind the fire.
      oven.addChild(box('fire', 120, 110, 0x8a4f2e, -100), -1);
      oven.addChild(box('belt', 230, 34, 0x3a4356, 60, -8), -2);
      return oven;
    },
    getProductionLinePosition: (line: ProductionLine) => box('place', 1, 1, 0, -160, 330 - line.productionLineId * 190),
    createBrickByBrickId: (id: number) => new Brick(id),
    getBasketResource: () => {
      const basket = instantiate(
        spec('basket', { width: 150, height: 110 }, [
          spec('root', { y: -30 }),
          spec('bubble', { y: 96 }, [spec('layout', { use: { Layout: { spacing: 40, grow: true } } })]),
          spec('progressBar', { y: -64, use: { ProgressBar: { fullLength: 130 } } }),
          spec('moneyNode', { y: -92 }),
          spec('rigibodyNode'),
        ]),
      );
      basket.addChild(box('wood', 150, 70, 0xd9a05a, 0, -20), -1);
      const line = new SceneNode('line');
      line.setSize(60, 30);
      const icon = new SceneNode('icon');
      icon.setSize(46, 26);
      icon.addComponent(Sprite);
      line.addChild(icon);
      line.addChild(text('label'));
      basket.addChild(line);
      basket.find('moneyNode')?.addChild(text('labelMoney'));
      const bar = box('bar', 130, 10, 0xffffff);
      basket.find('progressBar')?.addChild(bar);
      // The bar is a node made after the spec was instantiated, so it has to be connected by hand.
      basket.find('progressBar')!.getComponent(ProgressBar)!.bar = bar;
      Tools.registerTouchHandler(basket, (touch) => {
        if (!touch.isClick()) return;
        // splice(0) empties hands and loops over what was taken out, so a refused brick can be
        // pushed back without being offered again in the same tap. Refused bricks keep their
        // order.
        for (const one of baskets)
          if (one.node === basket) for (const brick of hands.splice(0)) if (!one.tryGetBrick(brick)) hands.push(brick);
      });
      return basket;
    },
    // Baskets 1 and 2 come to y = 20 and -220.
    getBasketPosition: (basket: HangingBasket) => box('place', 1, 1, 0, 170, 260 - basket.basketId * 240),
    finishOrder: () => {},
    faildOrder: () => {},
    // A basket that leaves is replaced at once by a new one with the same id, so there are always
    // two to tap.
    removeBasket: (basket: HangingBasket) => {
      baskets.delete(basket);
      baskets.add(new HangingBasket(basket.basketId, host));
    },
  };
  const ovens = [1, 2, 3].map((id) => new ProductionLine(id, host));
  for (const id of [1, 2]) baskets.add(new HangingBasket(id, host));
  for (const oven of ovens)
    Tools.registerTouchHandler(oven.node, (touch) => {
      // A touch that isn't a click never reaches tryGetBrick, so dragging across an oven takes
      // nothing out of it.
      const brick = touch.isClick() ? oven.tryGetBrick() : null;
      if (!brick) return;
      hands.push(brick);
      root.adoptInPlace(brick, 100);
      // Counts the brick just pushed, so the first lies at (-34, -400) and each further one 6 to
      // the right and 20 higher, as a visible pile.
      brick.setPosition(-40 + hands.length * 6, -420 + hands.length * 20);
    });
  root.addComponent(EveryFrame).run = (dt) => {
    // Loops over a copy: a basket added by removeBasket during an update waits for the next frame
    // instead of being updated in this one.
    for (const piece of [...ovens, ...baskets]) piece.tryUpdate(dt);
  };
}

// ---- trains on three lines

function tracks(root: SceneNode): void {
  // The order from top to bottom fixes the site codes: 1 to 3 are the left ends of the lines, 4 to
  // 6 the right ends.
  const heights = [220, 0, -220];
  const edge = 270;
  for (const y of heights) root.addChild(box('line', 576, 12, 0x94613c, 0, y));
  // Code 5 gives x = 270 and heights[4 % 3] = 0, the right end of the middle line.
  const site = (code: number): Vec2 => ({ x: code > 3 ? edge : -edge, y: heights[(code - 1) % 3] });
  const drawn: DiversionTrack[] = [];
  const trains = new Set<DiversionGoods>();
  const target = new SceneNode('target');
  target.addChild(text('label'));
  const panel = {
    goodsRoot: root,
    goodsTargetNode: target,
    trackCloseNode: box('close', 40, 40, 0xf4524a),
    trackDirNode: box('dir', 30, 12, 0x36c26b),
    // In place of a tip on the screen, the callback simply comes a second later.
    showGoodsOutTip: (_: number, callback: () => void) => void setTimeout(callback, 1000),
    getExitPos: site,
    getSitePosition: site,
    // Takes the first drawn track that is free, starts at this site code and is near x in the
    // direction of travel; without one the answer is null.
    getCanUseTrack: (code: number, dir: number, x: number) =>
      drawn.find((track) => !track.isTaken && track.fromIndex === code && track.isNear(dir, x)) ?? null,
    // Zero means that the end of the line isn't reached yet. Going right on the middle line, x =
    // 270 gives 1 + 1 + 3 = 5; going left on the top line, x = -270 gives 1.
    getArrivedSiteIndex: ({ x, y }: SceneNode, dir: number) =>
      x * dir < edge ? 0 : heights.findIndex((line) => Math.abs(line - y) < 2) + 1 + (dir > 0 ? 3 : 0),
    // Compares every item of the train with those of all other trains and returns the first pair
    // closer than 34. Its own items are skipped, as neighbours in a train would otherwise count.
    // The goods in the result are the other train.
    checkCollision: (train: DiversionGoods) => {
      for (const goods of trains)
        for (const selfItem of train.goodsItems)
          for (const otherItem of goods === train ? [] : goods.goodsItems)
            if (Math.hypot(selfItem.x - otherItem.x, selfItem.y - otherItem.y) < 34)
              return { selfItem, otherItem, goods };
      return null;
    },
    getInsideSiteIndex: () => 0,
    getTrackNodes: (): [SceneNode, SceneNode, SceneNode] => [
      box('start', 30, 30, 0xffd98a),
      box('strip', 30, 190, 0xffd98a),
      box('end', 30, 30, 0xffd98a),
    ],
    // The counterpart of site: a positive dx gives codes 4 to 6. The y must be exactly one of the
    // heights, which is why drawn ends are snapped to a line first.
    getTrackIndex: (dx: number, y: number) => heights.indexOf(y) + 1 + (dx > 0 ? 3 : 0),
    finishOne: () => {},
    errorOne: () => {},
    damageOne: () => {},
    removeGoods: (train: DiversionGoods) => void trains.delete(train),
    removeTrack: (track: DiversionTrack) => void drawn.splice(drawn.indexOf(track), 1),
  };
  // Finds the nearest line: y = 90 is 130 from the top line and 90 from the middle one, so it
  // gives 0. Halfway between two lines the upper one wins, because only a smaller distance
  // replaces it.
  const lineAt = (y: number) => heights.reduce((best, line) => (Math.abs(line - y) < Math.abs(best - y) ? line : best));
  let from: Vec2 | null = null;
  Tools.registerTouchHandler(root, (touch) => {
    const at = root.screenToLocal(touch.location.x, touch.location.y);
    const place = { x: at.x, y: lineAt(at.y) };
    if (touch.bBegin) from = place;
    // A track needs two different lines; a drag that ends on the line where it began draws
    // nothing. Only y is snapped, so the ends keep the x of the finger.
    if (!touch.bEnded || !from || from.y === place.y) return;
    drawn.push(new DiversionTrack(from, place, false, panel));
  });
  let wait = 0;
  root.addComponent(EveryFrame).run = (dt) => {
    // Starting from 0, the first train enters in the first frame, the next ones at least 3 s
    // apart. The wait runs on below 0 while three are out, so a place that becomes free is filled
    // in the next frame.
    wait -= dt;
    if (wait <= 0 && trains.size < 3) {
      wait = 3;
      trains.add(new DiversionGoods(1, Tools.random(1, 4), Tools.random(1, 3), Tools.random(4, 6), 70, panel));
    }
    for (const train of [...trains]) train.tryUpdate(dt);
  };
}

/**
 * The keys are the values that the piece parameter accepts.
 */
const PIECES: Record<string, (root: SceneNode) => void> = { car, salvage, bricks, tracks };

/**
 * Pictures and tables have to be ready before the piece is built, because its trains, ovens and
 * baskets are made from them.
 */
export default function jobs(stage: Stage): void {
  mgrDirector.openStage(stage);
  const icons = COLOURS.map((_, i) => picture(i));
  const brick = (i: number) => ({
    width: 46,
    height: 26,
    pileUpWidth: 48,
    pileUpLen: 12,
    pileUpHeight: 18,
    icon: icons[i],
    price1: 2,
    price2: 4,
  });
  const oven = { rowTrickAount: 2, colTrickAmount: 2, productionCapacity: 8, moveSpeed: 60, productionRate: 2 };
  // Holds just the tables that these pieces need; the cast lets such a partial set pass the type
  // check.
  cfg.setAllDbs({
    move_brick_brick_db: { 1: brick(0), 2: brick(1), 3: brick(2) },
    move_brick_basket_db: {
      1: { type: 0, demand: [[1, 2, 3]], timeRange: [0, 0] },
      2: {
        type: 1,
        demand: [
          [2, 1, 2],
          [3, 1, 2],
        ],
        timeRange: [30, 40],
      },
    },
    move_brick_product_line_db: Object.fromEntries([1, 2, 3].map((id) => [id, { ...oven, brickId: [id] }])),
    diversion_goods_db: { 1: { distance: 56, width: 50, height: 34, icon: icons[3], damageIcon: icons[0] } },
  } as never);
  const root = new SceneNode('piece');
  // As large as the screen, because the car and the tracks take their touches from the root
  // itself.
  root.setSize(576, 1024);
  root.addComponent(Graphics).rect(-288, -512, 576, 1024).fill(0xcfe8c0);
  stage.canvas.addChild(root);
  const piece = new URLSearchParams(location.search).get('piece') ?? 'car';
  PIECES[piece](root);
}
