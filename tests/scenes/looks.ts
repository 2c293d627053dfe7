/** One of everything that can be drawn, for picture tests. */
import {
  assets,
  type Frame,
  flashMaterial,
  Graphics,
  Label,
  LightMap,
  Mask,
  Particles,
  RichText,
  SceneNode,
  Skeleton,
  type SkeletonData,
  Sprite,
  type Stage,
  tintMaterial,
} from '../../src/engine';
import { frameOf, sourceOf } from '../../src/engine/render/textures';

/** a picture that shows where its corners went */
function board(path: string, size: number, slices?: [number, number, number, number]): Frame {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = size;
  const brush = canvas.getContext('2d') as CanvasRenderingContext2D;
  const colors = ['#e8604c', '#f6c445', '#5fae6b', '#4d8fd1'];
  // The index picks the quarter: i % 2 gives the column and floor(i / 2) the row, so with size 64
  // colour 1 lands at (32, 0) and colour 2 at (0, 32). Four different corners make a flip or a
  // wrong turn visible.
  colors.forEach((color, i) => {
    brush.fillStyle = color;
    brush.fillRect(((i % 2) * size) / 2, (Math.floor(i / 2) * size) / 2, size / 2, size / 2);
  });
  brush.strokeStyle = '#4a3528';
  brush.lineWidth = 4;
  // The 4 wide line is centred on its path, so an inset of 2 puts its outer edge exactly on the
  // edge of the canvas and nothing of the border is cut off.
  brush.strokeRect(2, 2, size - 4, size - 4);
  const frame = frameOf(path, sourceOf(canvas));
  if (slices) frame.entry = { p: -1, r: [0, 0, size, size], s: slices };
  // Sprites, masks and the skeleton name their frames by path, so a picture has to be registered
  // here before a node that names it is built.
  assets.put(path, 'frame', frame);
  return frame;
}

function disc(path: string): void {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 64;
  const brush = canvas.getContext('2d') as CanvasRenderingContext2D;
  brush.fillStyle = '#fff';
  // Radius 30 around the centre of a 64 canvas leaves 2 transparent pixels on each side, so the
  // round edge is not cut by the picture's border.
  brush.arc(32, 32, 30, 0, Math.PI * 2);
  brush.fill();
  assets.put(path, 'frame', frameOf(path, sourceOf(canvas)));
}

/**
 * The parts find their pictures by name, so board() and disc() must have registered them first.
 * "idle" has a length but no tracks: it gives play() something to run without describing any
 * movement.
 */
const figure: SkeletonData = {
  width: 60,
  height: 90,
  bones: [{ name: 'root' }, { name: 'head', parent: 'root', y: 50, angle: 15 }],
  slots: [
    { name: 'body', bone: 'root', attachment: 'body' },
    { name: 'face', bone: 'head', attachment: 'face' },
  ],
  skins: {
    default: {
      body: { body: { frame: 'test/board', y: 25, width: 40, height: 50 } },
      face: { face: { frame: 'test/disc', y: 15, width: 36, height: 36, tint: 0xffb080 } },
    },
  },
  animations: { idle: { duration: 1 } },
};

export const engineOnly = true;

/** more textures than one draw call takes, in a world of their own */
function addColors(stage: Stage, colors: string[]): void {
  const world = new SceneNode('colors');
  world.lens = { x: 0, y: 0, zoom: 1 };
  colors.forEach((color, i) => {
    // Each colour gets a canvas and a source of its own. Painting them on one shared canvas would
    // leave a single texture and defeat the purpose.
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = 32;
    const brush = canvas.getContext('2d') as CanvasRenderingContext2D;
    brush.fillStyle = color;
    brush.fillRect(0, 0, 32, 32);
    const node = new SceneNode(color);
    node.setSize(32, 32);
    // Squares of 32 stand 40 apart, which leaves gaps of 8: the first is at x = -200, the sixth at
    // 0.
    node.setPosition(i * 40 - 200, -440);
    // The frame is handed over directly, so these pictures need no entry in the assets.
    node.addComponent(Sprite).picture = frameOf(color, sourceOf(canvas));
    world.addChild(node);
  });
  stage.canvas.addChild(world);
}

export default function looks(stage: Stage): void {
  // The page's global object gets a version bound to this stage, so that a script in the page can
  // add the colours later. They are not part of the scene as first built.
  Object.assign(globalThis, { addColors: (colors: string[]) => addColors(stage, colors) });
  board('test/board', 64);
  // Slices of 12 on a 48 picture leave a middle of 24 by 24 to stretch.
  board('test/panel', 48, [12, 12, 12, 12]);
  // an empty strip below it was cut away
  board('test/trimmed', 64).entry = { p: -1, r: [0, 0, 64, 64], t: [0, 0, 64, 96] };
  disc('test/disc');
  const { canvas } = stage;
  // A title with the function that fills its cell. The order decides the place in the grid. The
  // title is also compared below for the special cases "shrunk", "rich text" and "skeleton", so
  // renaming one of these means changing that test too.
  const cells: [string, (node: SceneNode) => void][] = [
    ['simple', (node) => node.addComponent(Sprite, { frame: 'test/board' })],
    ['sliced', (node) => node.addComponent(Sprite, { frame: 'test/panel', mode: 'sliced' })],
    ['tiled', (node) => node.addComponent(Sprite, { frame: 'test/board', mode: 'tiled' })],
    ['filled', (node) => node.addComponent(Sprite, { frame: 'test/board', mode: 'filled', fillRange: 0.6 })],
    [
      'rising',
      (node) => node.addComponent(Sprite, { frame: 'test/trimmed', mode: 'filled', fill: 'vertical', fillRange: 0.4 }),
    ],
    [
      'radial',
      (node) =>
        node.addComponent(Sprite, {
          frame: 'test/board',
          mode: 'filled',
          fill: 'radial',
          fillStart: 0.25,
          fillRange: -0.7,
        }),
    ],
    ['gray', (node) => node.addComponent(Sprite, { frame: 'test/board', gray: true })],
    ['tint', (node) => node.addComponent(Sprite, { frame: 'test/board', material: tintMaterial(0xffffff, 0.6) })],
    [
      'flash',
      (node) =>
        node.addComponent(Sprite, { frame: 'test/board', material: flashMaterial(0xffffff, 0.4).set('position', 0.5) }),
    ],
    [
      'turned',
      (node) => {
        // Rotation, skew, colour and opacity meet on one node, so the picture shows how they
        // combine. The colour replaces the one the loop has set before calling this function.
        node.addComponent(Sprite, { frame: 'test/board' });
        node.angle = 20;
        node.skewX = 15;
        node.color = 0xffa0a0;
        node.opacity = 180;
      },
    ],
    ['add', (node) => node.addComponent(Sprite, { frame: 'test/disc', blend: 'add' })],
    [
      'graphics',
      (node) =>
        node
          .addComponent(Graphics, { lineWidth: 6, strokeColor: 0x4a3528 })
          .circle(0, 0, 30)
          .fill(0xf6c445)
          .stroke()
          .moveTo(-50, -30)
          .lineTo(0, 30)
          .lineTo(50, -30)
          .stroke(0x4d8fd1),
    ],
    [
      'rect mask',
      (node) => {
        node.addComponent(Mask);
        node.addChild(content());
      },
    ],
    [
      'ellipse mask',
      (node) => {
        node.addComponent(Mask, { shape: 'ellipse' });
        node.addChild(content());
      },
    ],
    [
      'picture mask',
      (node) => {
        node.addComponent(Mask, { shape: 'picture', frame: 'test/disc' });
        node.addChild(content());
      },
    ],
    [
      'scratched',
      (node) => {
        node.addComponent(Mask);
        // The cover needs a node of its own because the outer node already carries a mask. The
        // outer mask cuts to the cell, while the inverted inner one takes the drawn V out of the
        // content.
        const cover = new SceneNode('cover');
        const mask = cover.addComponent(Mask, { shape: 'drawn', inverted: true });
        mask.graphics.lineWidth = 18;
        mask.graphics.moveTo(-40, -20).lineTo(0, 20).lineTo(40, -20).stroke();
        cover.addChild(content());
        node.addChild(cover);
      },
    ],
    [
      'rich text',
      (node) =>
        node.addComponent(RichText, {
          text: '金币 <color=#e8604c>1,280</color> <img=test/disc> <size=30><b>大</b></size> 字',
          maxWidth: 120,
        }),
    ],
    ['skeleton', (node) => node.addComponent(Skeleton, { data: figure }).play('idle')],
    [
      'particles',
      (node) =>
        node.addComponent(Particles, {
          data: { frame: 'test/disc', max: 40, life: 100, area: [50, 30], size: [4, 12], colors: [0xe8604c, 0x5fae6b] },
        }),
    ],
    [
      'shrunk',
      (node) =>
        node.addComponent(Label, {
          overflow: 'shrink',
          text: '一段放不下的文字会变小',
          fontSize: 30,
          outline: 0xffffff,
        }),
    ],
  ];
  cells.forEach(([title, fill], i) => {
    const cell = new SceneNode(title);
    // Four columns 140 apart and rows 150 apart, going down as y falls. Cell 5 is in column 1 of
    // row 1, at (-70, 290); the 20 cells end with a row at y = -160.
    cell.setPosition((i % 4) * 140 - 210, 440 - Math.floor(i / 4) * 150);
    const node = new SceneNode('content');
    node.setSize(120, 90);
    node.color = title === 'shrunk' || title === 'rich text' ? 0x4a3528 : 0xffffff;
    // Size and colour are set before this call, so a cell's function can rely on them or override
    // them.
    fill(node);
    // The figure's bones grow upwards from its root, so the root is lowered to bring the body
    // towards the middle of the cell.
    if (title === 'skeleton') node.y = -40;
    cell.addChild(node);
    const label = new SceneNode('title');
    label.y = -60;
    label.color = 0x885522;
    label.addComponent(Label, { text: title, fontSize: 18 });
    cell.addChild(label);
    canvas.addChild(cell);
  });
  const city = night();
  canvas.addChild(city);
  // A frame of no duration takes the scene through one round before the capture, without moving
  // time on. The city has to be on the canvas by then; the photo is added afterwards and so cannot
  // appear in its own picture.
  stage.frame(0);
  const photo = new SceneNode('photo');
  photo.setSize(144, 256);
  photo.setPosition(200, -260);
  photo.addComponent(Sprite, { picture: stage.capture(city) });
  canvas.addChild(photo);
}

function content(): SceneNode {
  const node = new SceneNode('inner');
  // It is 20 wider and 20 higher than the 120 by 90 cell node, so a mask on that node has
  // something to cut away.
  node.setSize(140, 110);
  node.addComponent(Sprite, { frame: 'test/board' });
  return node;
}

/** a world behind a lens, at night, with a lamp */
function night(): SceneNode {
  const frame = new SceneNode('window');
  frame.setSize(560, 160);
  frame.y = -400;
  frame.addComponent(Mask);
  const world = new SceneNode('world');
  frame.addChild(world);
  // The row runs from x = 0 to 3120, far wider than the window of 560, so a large part of it lies
  // outside the view.
  for (let i = 0; i < 40; i++) {
    const house = new SceneNode(`house${i}`);
    house.setSize(60, 60);
    house.setPosition(i * 80, 500);
    house.addComponent(Sprite, { frame: 'test/board' });
    world.addChild(house);
  }
  // The lens looks at (1600, 500), which is exactly where house 20 stands (20 * 80). The lamp
  // below uses the same world position, so its light falls in the middle of the window.
  world.setLens(1600, 500, 1.2);
  const light = world.addComponent(LightMap, { tint: 0x304070 });
  light.addSpot({ x: 1600, y: 500, radius: 120, color: 0xffffff });
  return frame;
}
