/*
 * Drives a city built from a prepared record and checks what happens in its streets: finds, trees,
 * people to call, tasks that lead to things, and a photo. Each test builds its own game, arranges
 * the scene, acts mostly through taps, and lets game time pass with run or until before it looks
 * at the bag or the stage. A reload gives a new game object, and later checks have to use that
 * one.
 */
import { expect, test, vi } from 'vitest';
import { city } from './rig/city';
import { chain, quietDay } from './rig/records';

const GOLD = 2;
const BIRD = 5026;

test('a find is taken once, also when the page is left in between', async () => {
  let game = await city({ record: quietDay(7) });
  const { mgrGarbage } = await import('../src/game/manager/mgrGarbage');
  const { x, y } = game.world.role!.position;
  const uuid = mgrGarbage.addGarbage(x + 40, y, BIRD, 2)!;
  const find = () => Object.values(game.world.actorsMap).find(({ name }) => name === `garbage_${uuid}`)?.resNode;
  // The find's node may be absent or have no size at first; a missing one counts as width 0, so
  // the wait covers both.
  await game.until(() => (find()?.width ?? 0) > 20, 'a thing that can be seen');
  const name = '木头小鸟';
  const take = vi.spyOn(game.world.role!, 'take');
  await game.tapText(name);
  // The second tap comes right after the first; one call of take and an amount of two, not four,
  // show that it brought nothing more.
  await game.tapText(name);
  await game.until(() => game.mgrBag.getItemAmount(BIRD) > 0);
  await game.run(3);
  expect(take).toHaveBeenCalledTimes(1);
  expect([game.mgrBag.getItemAmount(BIRD), mgrGarbage.getGarbageInfo(uuid)]).toEqual([2, undefined]);
  expect(game.stage.findText(name)).toBeNull();
  game = await game.reload();
  await game.run(1);
  expect([game.mgrBag.getItemAmount(BIRD), game.stage.findText(name)]).toEqual([2, null]);
});

// Each row gives an offset from the figure's position and whether a thing there can be picked up
// from that spot; positive y lies behind or above, negative y before the feet.
test.each([
  ['behind the figure', 20, 80, true],
  ['at its left elbow', -54, 50, true],
  ['at its right knee', 54, 28, true],
  ['a step behind and beside it', 80, 40, false],
  ['above its head', 0, 130, false],
  ['before its feet', 0, -40, false],
])('what lies %s can be picked up from there: (%i, %i) %s', async (_where, dx, dy, bTaken) => {
  const game = await city({ record: quietDay(7) });
  const { mgrGarbage } = await import('../src/game/manager/mgrGarbage');
  const { x, y } = game.world.role!.position;
  mgrGarbage.addGarbage(x + dx, y + dy, BIRD, 1);
  await game.run(0.7);
  expect(game.stage.findText('木头小鸟') !== null).toBe(bTaken);
  if (!bTaken) return;
  await game.tapText('木头小鸟');
  await game.until(() => game.mgrBag.getItemAmount(BIRD), 'the bird', 3);
});

test('a tap on the thing itself picks it up, from its head to its foot', async () => {
  const game = await city({ record: quietDay(7) });
  const { mgrGarbage } = await import('../src/game/manager/mgrGarbage');
  const { x, y } = game.world.role!.position;
  for (const [i, share] of [0.4, -0.4].entries()) {
    const uuid = mgrGarbage.addGarbage(x + 80, y, BIRD, 1)!;
    await game.until(() => game.canTouchPlate('木头小鸟'), 'the plate over it');
    const thing = game.world.getAllActiveGarbage().find(({ id }) => id === uuid)!;
    const middle = game.stage.centreOf(thing.resNode!);
    // The share is measured from the middle of the drawn height: at 100 high, 0.4 taps 40 above it
    // and -0.4 taps 40 below, both inside the half of 50.
    game.stage.tap(middle.x, middle.y + share * thing.height * thing.scale);
    await game.until(() => game.mgrBag.getItemAmount(BIRD) === i + 1, `the bird that was tapped at ${share}`, 4);
    await game.run(1);
  }
});

test('a sign under the clock gets its touches, also right above the plate of a thing', async () => {
  const game = await city({ record: quietDay(7) });
  const { mgrGarbage } = await import('../src/game/manager/mgrGarbage');
  const { mgrBuff } = await import('../src/game/manager/mgrBuff');
  mgrBuff.addBuff(31);
  const sign = await game.until(() => game.shown('CC_nodeBuffs/vGlobalBuff'), 'the sign');
  const below = game.stage.centreOf(sign);
  below.y -= sign.height / 2 + 6;
  // what has fallen for the player is named from afar
  const role = game.world.role!;
  const figure = game.stage.centreOf(role.resNode!);
  // Stage distances are carried over to the world, starting from the figure, whose place is known
  // in both. With the figure at stage (288, 500), the point at (100, 900) and the role at (0, 0),
  // the thing goes to (-188, 325); the 75 puts it lower, so that its plate comes near the point.
  const [x, y] = [role.x + below.x - figure.x, role.y + below.y - figure.y - 75];
  mgrGarbage.addGarbage(x, y, BIRD, 1, -1, 0, true);
  await game.until(() => game.canTouchPlate('木头小鸟'), 'the plate below the sign');
  game.stage.tap(below.x, below.y);
  await game.until(() => game.stage.findText('疲惫buff'), 'what the sign says', 1);
});

test('whoever taps two finds at once gets both, one after the other', async () => {
  const game = await city({ record: quietDay(7) });
  const { mgrGarbage } = await import('../src/game/manager/mgrGarbage');
  const { x, y } = game.world.role!.position;
  const METAL = 103;
  mgrGarbage.addGarbage(x - 60, y, BIRD, 1);
  mgrGarbage.addGarbage(x + 60, y, METAL, 1);
  await game.run(0.7);
  game.stage.tapText('木头小鸟');
  await game.run(0.3);
  game.stage.tapText('废旧金属');
  await game.until(() => game.mgrBag.getItemAmount(BIRD) && game.mgrBag.getItemAmount(METAL), 'both', 5);
});

test('who has saved more parcels than fit today keeps them all when one more is found', async () => {
  const PARCEL = 7002;
  const held = { itemData_general: { [GOLD]: [{ amount: 60 }], [PARCEL]: [{ amount: 5 }] } };
  const game = await city({ record: quietDay(7, { mgrBag: held }) });
  const { mgrGarbage } = await import('../src/game/manager/mgrGarbage');
  const { x, y } = game.world.role!.position;
  const uuid = mgrGarbage.addGarbage(x + 40, y, PARCEL, 1)!;
  await game.tapText('丢失的快递');
  // The find has to leave the street first; the count of five after the reload then shows that the
  // saved parcels survive and the sixth isn't added.
  await game.until(() => !mgrGarbage.getGarbageInfo(uuid), 'the parcel in the bag');
  const back = await game.reload();
  expect(back.mgrBag.getItemAmount(PARCEL)).toBe(5);
});

test('a find that goes while the figure bends down pays nothing', async () => {
  const game = await city({ record: quietDay(7) });
  const { mgrGarbage } = await import('../src/game/manager/mgrGarbage');
  const { x, y } = game.world.role!.position;
  const uuid = mgrGarbage.addGarbage(x + 40, y, GOLD, 500)!;
  await game.run(0.5);
  // This gives the figure something to take first, so the coins are still waiting when collect
  // removes them from the street. Without their 500 the bag stays at 60.
  game.world.role!.take(() => {});
  await game.tapText('金币');
  mgrGarbage.collect(uuid);
  await game.run(4);
  expect(game.mgrBag.getItemAmount(GOLD)).toBe(60);
});

test('a tree is shaken until it is empty; what falls can be picked up', async () => {
  const game = await city({ record: quietDay(7) });
  const { mgrTrees } = await import('../src/game/manager/mgrTrees');
  const { mgrGarbage } = await import('../src/game/manager/mgrGarbage');
  const tree = Object.values(game.world.allBuildings.InteractiveTree1)[0];
  game.world.transmitToPos(tree.x + 60, tree.y - 30);
  mgrTrees.debugDropItemId = 1;
  let shakes = 0;
  // The limit of 60 ends the loop when a tree never runs empty; the check after it then fails
  // instead of the test hanging.
  for (; mgrTrees.isTreeCouldShake(1) && shakes < 60; shakes++) {
    await game.tapText('摇晃');
    await game.run(0.8);
  }
  expect(shakes).toBeGreaterThanOrEqual(6);
  expect(mgrTrees.isTreeCouldShake(1)).toBe(false);
  await game.until(() => !game.stage.findText('摇晃'));
  await game.run(2);
  const fruits = Object.values(mgrGarbage.garbages).filter(({ itemId }) => itemId === 5024);
  expect(fruits).toHaveLength(6);
});

test('every tree can be shaken, and whatever falls from it lies within reach', async () => {
  const game = await city({ record: quietDay(12) });
  const { mgrGame, world } = game;
  const from = mgrGame.getPathPointData('role');
  // Tries the nine points of a grid around (x, y) and returns the first that is walkable and has a
  // path from the role's starting point, or undefined. Around (100, 50) with reaches 90 and 40 it
  // starts at (10, 10) and ends at (190, 90). An empty path counts as unreachable.
  const isReached = (x: number, y: number, reachX: number, reachY: number) => {
    const sides = [-1, 0, 1].flatMap((a) => [-1, 0, 1].map((b) => ({ x: x + a * reachX, y: y + b * reachY })));
    return sides.find((side) => mgrGame.findPolygon(side)?.bObstacle === false && mgrGame.findPath(from, side).length);
  };
  const faults: string[] = [];
  for (const { id, x, y } of Object.values(world.allBuildings.InteractiveTree1)) {
    const beside = isReached(x, y, 90, 40);
    if (beside) world.transmitToPos(beside.x, beside.y);
    // The plate may need a moment after the jump, so up to five waits of 0.25 are granted, 1.25 in
    // all.
    for (let waits = 0; waits < 5 && !game.canTouchPlate('摇晃'); waits++) await game.run(0.25);
    if (!beside || !game.canTouchPlate('摇晃')) faults.push(`tree ${id} can't be shaken`);
    world.role!.playBubble('苹果！');
    await game.run(0.1);
    if (!game.isReadable('苹果！')) faults.push(`what the figure says at tree ${id} can't be read`);
    // Four spots are tried for fallen fruit, 50 to either side and 20 or 40 below the tree; each
    // needs a reachable point of its own.
    for (const dx of [-50, 50])
      for (const dy of [-40, -20]) if (!isReached(x + dx, y + dy, 95, 20)) faults.push(`tree ${id} keeps its fruit`);
  }
  expect(faults).toEqual([]);
});

test('finds that are offers stay in the street until their video has been seen', async () => {
  const game = await city({ record: { ...quietDay(7, { day: 2 }), player: { items: { 13: 6, 14: 1 } } } });
  const { mgrGarbage } = await import('../src/game/manager/mgrGarbage');
  const { mgrBuff } = await import('../src/game/manager/mgrBuff');
  const { x, y } = game.world.role!.position;
  const drink = mgrGarbage.addGarbage(x + 40, y, 2101, 1)!;
  // The title is tapped twice, so that a second tap left waiting would show up later as a dialog
  // that opens again.
  const open = async (title: string, dialog: string) => {
    await game.tapText(title);
    await game.tapText(title);
    await game.until(() => game.shown(dialog), dialog);
    await game.run(1);
  };
  await open('路边的运动饮料', 'vAdLuckyEvent1Dialog');
  await game.tap('CC_button1');
  await game.until(() => !game.shown('vAdLuckyEvent1Dialog'));
  await game.run(2);
  expect(game.shown('vAdLuckyEvent1Dialog')).toBeNull();
  expect([mgrBuff.isHaveBuffId(3), mgrGarbage.getGarbageInfo(drink)?.itemId]).toEqual([false, 2101]);
  await open('路边的运动饮料', 'vAdLuckyEvent1Dialog');
  await game.tap('CC_button2');
  await game.until(() => !game.shown('vAdLuckyEvent1Dialog'));
  expect([mgrBuff.isHaveBuffId(3), mgrGarbage.getGarbageInfo(drink)]).toEqual([true, undefined]);

  // Counts texts that are whole numbers up to 30: "7" counts, "31" and "12:30" don't. Other
  // numbers may already be on the stage, so only the difference to the count before is compared.
  const readable = () => game.stage.texts().filter((text) => /^\d+$/.test(text) && Number(text) <= 30).length;
  const note = mgrGarbage.addGarbage(x + 40, y, 2100, 1)!;
  const before = readable();
  await open('幸运纸条', 'vAdLuckyEvent2Dialog');
  expect(readable() - before).toBe(2);
  await game.tap('CC_button2');
  await game.until(() => readable() - before === 4);
  await game.tapText('关 闭');
  await game.tapText('确定关闭');
  await game.until(() => !game.shown('vAdLuckyEvent2Dialog'));
  expect(mgrGarbage.getGarbageInfo(note)).toBeUndefined();
});

test('whoever can be talked to can be called from beside them, whatever the panels cover', async () => {
  const game = await city({ record: quietDay(10) });
  const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
  const { mgrGame, stage, world } = game;
  for (const task of [101, 301, 351]) mgrPlot.unlockNewTaskId(task);
  await game.until(() => game.shown('CC_nodeMainTask3'));
  await game.tap('CC_buttonShowTaget');
  // there one goes through the door, also from where a figure hides the light
  const HIDDEN = 72;
  // True within the light's width and in the strip of 72 below its y. For a light at (0, 0) that
  // is 100 wide, (49, -71) is inside and (50, -10) is not.
  const isInLight = ({ x, y }: { x: number; y: number }) =>
    Object.values(mgrGame.buildingDatas.DoorLight).some(
      (light) => Math.abs(x - light.x) < light.width / 2 && y > light.y - HIDDEN && y < light.y,
    );
  const silent: string[] = [];
  let called = 0;
  const residents = Object.values(world.allNpcs).flatMap((all) => Object.values(all));
  const people = [...residents, ...world.allInteractiveDecorates].filter(({ feedback }) => feedback?.npcName);
  for (const [width, height] of [
    [576, 1024],
    [768, 1152],
    [576, 1246],
  ]) {
    stage.resize(width, height);
    for (const { x, y, name, feedback } of people) {
      // The distances at which somebody can be called set the places to try: for 100 and 50 these
      // are (±60, -10), (0, -40) and (±95, -10) from where they stand.
      const { interactiveDisX: dx, interactiveDisY: dy, npcName } = feedback!;
      // a step aside may be needed
      const places = [0.6, -0.6, 0, 0.95, -0.95].map((side) => ({ x: x + side * dx, y: y - (side ? 0.2 : 0.8) * dy }));
      let bFound = false;
      for (const place of places) {
        // A place without a polygon gives undefined here and is skipped like an obstacle; once a
        // place has worked, the others are passed over.
        if (bFound || isInLight(place) || mgrGame.findPolygon(place)?.bObstacle !== false) continue;
        world.transmitToPos(place.x, place.y);
        await game.run(0.45, 0.05);
        bFound = game.canTouchPlate(npcName);
      }
      if (bFound) called++;
      else silent.push(`${name} ${width}×${height}`);
    }
  }
  expect(silent).toEqual([]);
  // An empty list of people would leave silent empty too, so a minimum of calls proves that enough
  // of them were tried.
  expect(called).toBeGreaterThan(100);
});

test('what a task wants from the street lies there, and the task leads to one after the other', async () => {
  const looking = { 401: { curTaskId: 401, taskStartTime: 0, sortOrder: 0 } };
  const game = await city({ record: quietDay(7, { mgrPlot: { taskInfos: looking } }) });
  const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
  for (const found of [0, 1]) {
    await game.tapText(`捡废纸团 ${found}/2`);
    await game.until(() => game.stage.findText('废纸团'), 'something on the way');
    await game.tapText('废纸团');
    await game.until(() => !game.stage.findText(`捡废纸团 ${found}/2`), 'the next task or number');
  }
  expect(mgrPlot.getTaskState(401)).toBe(4);
});

test('from a room a task leads to what is nearest to its door', async () => {
  const game = await city({ record: quietDay(7, { mgrPlot: { taskInfos: { 101: chain(101) } } }) });
  const { cfg } = await import('../src/cfg');
  const { mgrGarbage } = await import('../src/game/manager/mgrGarbage');
  const { finds } = await import('../src/game/manager/plot/finds');
  const { mgrGame, world } = game;
  const steps = Object.values(cfg.get_plot_main_task_db_map());
  const some = ['MSG_TAKE_APPOINT_GARBAGE', 'MSG_TAKE_RICKSHAW_COUNT', 'MSG_FISHING'].map(
    (kind) => steps.find(({ baseTaskId }) => cfg.get_base_task_db(baseTaskId)?.exeMsg === kind)!,
  );
  // Clears the street before each question, so that things brought for an earlier place can't
  // decide the answer, then gives the goal of each step as a pair of coordinates, undefined where
  // there is none.
  const ledFrom = (place: string) => {
    for (const { uuid } of Object.values(mgrGarbage.garbages)) mgrGarbage.collect(uuid);
    world.transmitToFunc(place);
    // what is wanted is brought first
    finds.update(some);
    return some.map((step) => finds.placeOf(step)).map((goal) => [goal?.x, goal?.y]);
  };
  // From indoors the goals must be the same as from the place outside, wherever the room itself
  // lies on the map.
  for (const { areaName, bIndoor, indoorPos, outdoorPos } of Object.values(cfg.get_map_area_db_map()))
    if (bIndoor) expect(ledFrom(indoorPos), areaName).toEqual(ledFrom(outdoorPos));

  const { x, y } = mgrGame.getPathPointData('BuildingContainer');
  mgrGarbage.addGarbage(x - 40, y - 20, 103, 1);
  // on the side of the city on which the rooms lie
  mgrGarbage.addGarbage(-1400, -650, 103, 1);
  world.transmitToFunc('Bed1');
  await game.run(1);
  await game.tapText('捡杂物 0/3');
  // The thing lies at (x - 40, y - 20), so adding 40 and 20 back gives the distance to it; below 5
  // counts as arrived.
  const isThere = () => Math.hypot(world.role!.x - x + 40, world.role!.y - y + 20) < 5;
  await game.until(isThere, 'the way to the thing before the door', 20);
});

test('a photo of the city shows no plates, and lies below what is asked meanwhile', async () => {
  const game = await city({ record: quietDay(10) });
  const { stage, world } = game;
  const plates = world.node.getChildByName('tipRoot')!;
  const seen: boolean[] = [];
  // Replaces the real capture and notes whether the plates are drawn at that very moment; a look
  // after takePhoto would find them back already.
  stage.capture = () => {
    seen.push(plates.drawn);
    return { path: '', texture: null, width: 576, height: 1024, entry: null };
  };
  world.takePhoto();
  const question = game.mgrDirector.openDialog('vPromptDialog');
  const photo = stage.root.findDeep('photo');
  expect([seen, plates.drawn]).toEqual([[false], true]);
  expect(photo?.parent).toBe(question.parent);
  expect(photo!.z).toBeLessThan(question.z);
});
