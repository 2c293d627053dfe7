/*
 * Tries `ReuseList` with real layouters on a `TestStage`, by code and by finger. Each test gets a
 * new stage and empty records from `beforeEach`; `makeList` hangs up a list whose creator counts
 * cells and whose setter notes what it was given. Lists lie around the middle of the stage at 288,
 * 512, from which the places of taps and drags follow.
 */
import { beforeEach, expect, it } from 'vitest';
import { assets, Label, SceneNode, Sprite } from '../../engine';
import { TestStage } from '../../engine/test/TestStage';
import { Tools } from '../utils/Tools';
import { type IReuseLayouter, ReuseLayouterHBox, ReuseLayouterVBox, ReuseLayouterVGrid } from './ReuseLayouters';
import { type ReuseCell, ReuseList } from './ReuseList';

let stage: TestStage;
let created: number;
let filled: unknown[];
beforeEach(() => {
  stage = new TestStage();
  created = 0;
  filled = [];
});

function makeList(layouter: IReuseLayouter, width: number, height: number): ReuseList {
  const holder = new SceneNode('holder');
  stage.canvas.addChild(holder);
  const list = new ReuseList()
    .setLayouter(layouter)
    .setCreator((cell) => {
      created++;
      const label = new SceneNode();
      cell.label = label.addComponent(Label);
      cell.addChild(label);
    })
    .setSetter((cell, datum) => {
      filled.push(datum);
      cell.label.text = String(datum);
    });
  holder.addChild(list);
  list.setSize(width, height);
  return list;
}

/**
 * Cells that are switched off are spares, so they don't count as shown.
 */
const cells = (list: ReuseList) =>
  list.getChildByName('content')!.children.filter((cell) => cell.active) as ReuseCell[];
/**
 * Sorted, because cells that are filled again needn't stand among the children in the order of
 * their data.
 */
const shown = (list: ReuseList) =>
  cells(list)
    .map((cell) => cell.data)
    .sort((a, b) => a - b);
const numbers = (count: number) => Array.from({ length: count }, (_, i) => i);

it('has cells for what is seen only, and fills them again while it scrolls', () => {
  const list = makeList(new ReuseLayouterVBox().setCellSize(450, 135).setGap(10).setPending(4), 460, 600);
  list.setDatas(numbers(10000));
  // A cell of 135 and a gap of 10 make a pitch of 145. With the margin of 4 the last line in a
  // view of 600 is ceil(596 / 145) - 1 = 4.
  expect(shown(list)).toEqual([0, 1, 2, 3, 4]);
  expect(cells(list)[0].position).toEqual({ x: 230, y: -71.5 });
  const box = cells(list)[0].worldBox();
  // The list's upper edge lies 300 above the middle of the stage, and the margin takes 4 off it.
  expect(box.y + box.height).toBeCloseTo(512 + 300 - 4);
  stage.drag(288, 300, 288, 900, 20);
  stage.run(2);
  list.jumpToIndex(5000);
  expect(shown(list)).toEqual([5000, 5001, 5002, 5003, 5004]);
  list.jumpToTail();
  expect(shown(list).at(-1)).toBe(9999);
  // Six cells can be seen at once: 1 of the first, a gap of 10 and four pitches of 145 make 591,
  // which leaves 9 for a sixth. More would mean that cells aren't used again.
  expect(created).toBeLessThanOrEqual(6);
});

it('lays out grids in rows and keeps its place when the data change', () => {
  const list = makeList(new ReuseLayouterVGrid().setCellSize(94, 94).setCols(5).setGap(4, 6).setPending(3), 492, 400);
  list.setDatas(numbers(23));
  // Index 6 is the second cell of the second row: one pitch of 94 + 4 across, one of 94 + 6 down,
  // and half a cell of 47 each way.
  expect(cells(list)[6].position).toEqual({ x: 3 + 98 + 47, y: -(3 + 100 + 47) });
  list.jumpToIndex(20);
  // Row 4 begins at 400, but 23 entries make five rows and a content of 500, so a view of 400
  // can't scroll beyond 100.
  expect(list.scrollView.offset.y).toBe(5 * 100 - 6 + 6 - 400);
  filled = [];
  list.setDatas([7, null]);
  // A null among the data is an entry like others and reaches the setter.
  expect(filled).toEqual([7, null]);
  expect(list.scrollView.offset.y).toBe(0);
  list.setDatas([]);
  list.scrollToTail(0);
  expect(cells(list)).toEqual([]);
  list.refreshActiveCells();
  expect(filled).toHaveLength(2);
});

it('tells a tapped cell by what it shows at that moment, and moves only by code when dragging is off', () => {
  const tapped: unknown[] = [];
  const list = makeList(new ReuseLayouterHBox().setCellSize(84, 60).setGap(5), 400, 60);
  list
    .setCreator((cell) => {
      // The setter from `makeList` writes `cell.label.text`, so an object with a text is enough.
      cell.label = { text: '' };
      Tools.registerTouchHandler(cell, (touch) => touch.isClick() && tapped.push(cell.data));
    })
    .setDatas(numbers(50));
  list.jumpToIndex(20);
  // 10 to the right of the list's left edge, where cell 20 begins after the jump.
  stage.tap(288 - 200 + 10, 512);
  expect(tapped).toEqual([20]);
  list.setTouchScrollEnabled(false);
  stage.drag(400, 512, 200, 512);
  expect(list.scrollView.offset.x).toBe(20 * 89);
  list.setTouchScrollEnabled(true);
  stage.drag(400, 512, 200, 512);
  // The finger goes 200 to the left; the bound of 150 leaves room for a part of the way that
  // doesn't scroll. Such a drag must not count as a tap either.
  expect(list.scrollView.offset.x).toBeGreaterThan(20 * 89 + 150);
  expect(tapped).toEqual([20]);
});

it('is stopped by a tap, which chooses nothing until the list stands', () => {
  const tapped: unknown[] = [];
  const list = makeList(new ReuseLayouterVBox().setCellSize(400, 100), 400, 600);
  list
    .setCreator((cell) => {
      cell.label = { text: '' };
      Tools.registerTouchHandler(cell, (touch) => touch.isClick() && tapped.push(cell.data));
    })
    .setDatas(numbers(200));
  stage.drag(288, 300, 288, 700, 5);
  stage.run(0.1);
  const before = list.scrollView.offset.y;
  stage.tap(288, 512);
  stage.run(0.5);
  expect(tapped).toEqual([]);
  // Still the offset from before the tap, half a second later: the roll has ended and doesn't go
  // on once the finger is up.
  expect(list.scrollView.offset.y).toBe(before);
  stage.tap(288, 512);
  expect(tapped).toHaveLength(1);
  // a list that code moves is no reason to ignore the player
  list.scrollToIndex(150, 0, 1);
  stage.run(0.2);
  stage.tap(288, 512);
  expect(tapped).toHaveLength(2);
});

it('shows data that have become fewer while it rolls', () => {
  const list = makeList(new ReuseLayouterVBox().setCellSize(400, 100), 400, 600);
  list.setDatas(numbers(200));
  stage.drag(288, 300, 288, 900, 5);
  stage.run(0.3);
  // A first cell of 9 or more means an offset of about 900, while the finger went 600: the list is
  // rolling by itself.
  expect(shown(list)[0]).toBeGreaterThan(8);
  list.setDatas(numbers(3));
  // Three cells of 100 fit into the view of 600, so the offset must fall back to 0 and the roll
  // must end with it.
  expect(shown(list)).toEqual([0, 1, 2]);
  expect(list.scrollView.moving).toBe(false);
});

it('shows no picture of another entry while the own one is on its way', async () => {
  const { list: files, loadPage } = assets;
  const arrive: ((page: unknown) => void)[] = [];
  // Loads stay open until the test settles them, in the order in which they were asked for.
  assets.loadPage = () => new Promise((resolve) => arrive.push(resolve));
  const paths = ['apple', 'pear'];
  const pages = paths.map((url) => ({ url, scale: 1 }));
  assets.list = {
    pages,
    frames: Object.fromEntries(paths.map((path, p) => [path, { p, r: [0, 0, 9, 9] }])),
    files: {},
  };
  const list = makeList(new ReuseLayouterVBox().setCellSize(400, 100), 400, 100)
    .setCreator((cell) => {
      cell.sprites = [0, 1].map(() => {
        const node = new SceneNode();
        cell.addChild(node);
        return node.addComponent(Sprite);
      });
    })
    .setSetter((cell, path) => {
      // Both ways to set a picture are tried side by side and have to behave alike.
      cell.sprites[0].frame = path;
      cell.sprites[1].loadSpriteFrame(path);
    });
  const pictures = () => cells(list)[0].sprites.map(({ picture }: Sprite) => picture?.path);
  const comes = async () => {
    arrive.shift()!({});
    // A timer runs after the promise callbacks that are waiting, so the sprites have their picture
    // by then.
    await new Promise((resolve) => setTimeout(resolve));
  };
  list.setDatas(['apple']);
  await comes();
  expect(pictures()).toEqual(['apple', 'apple']);
  list.setDatas(['pear']);
  // The cell that showed the apple is filled again, and has to drop it while the pear is loading.
  expect(pictures()).toEqual([undefined, undefined]);
  // what is there already comes back at once, and what arrives late changes nothing
  list.setDatas(['apple']);
  expect(pictures()).toEqual(['apple', 'apple']);
  // Now the pear's page arrives, though the cell has gone back to the apple.
  await comes();
  expect(pictures()).toEqual(['apple', 'apple']);
  list.setDatas(['pear']);
  expect(pictures()).toEqual(['pear', 'pear']);
  // `assets` is shared, so what the test replaced is put back.
  Object.assign(assets, { list: files, loadPage });
});
