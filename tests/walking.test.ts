/*
 * Drives the figure through a simulated city and checks where it ends up: behind doors, in their
 * lights, at walls and under a thumb on the joystick. A test builds a game with city() from a
 * quiet day's record, puts the figure somewhere with transmitToPos or transmitToFunc, then moves
 * it with walkTo, steer or raw touches. Game time passes only through calls such as run and until,
 * so the order of these calls is the story being told. The area from getCurInArea and the dialog
 * vCurrencyLoadingDialog tell whether a door has been taken. World y grows upwards, and outside a
 * house its door lies up.
 */
import { expect, test } from 'vitest';
import { type City, city } from './rig/city';
import { quietDay } from './rig/records';

/** half the height of a plate */
const PLATE = 27;

test('whoever is sent through a door ends up behind it', async () => {
  const game = await city({ record: quietDay(7) });
  const { walkTo } = await import('../src/game/manager/walkTo');
  const { mgrGame, world } = game;
  const room = () => mgrGame.getCurInArea(world.role!)?.name;
  // A walk counts as finished within 5 units of its path point, since a figure seldom stops on the
  // exact coordinates.
  const isAt = (goal: string) => {
    const { x, y } = mgrGame.getPathPointData(goal);
    return Math.hypot(world.role!.x - x, world.role!.y - y) < 5;
  };
  for (const [area, door, goal] of [
    ['AreaPub', 'BuildingPub', 'PerformJiuGuan3'],
    ['AreaClinic', 'BuildingClinic', 'posClinicDoor'],
    ['AreaContainer', 'BuildingContainer', 'posContainerDoor'],
    ['AreaAuction', 'BuildingAuction', 'posAuctionDoor'],
    // no light lies before this one
    ['AreaHouse', 'BuildingRiverApartment', 'Bed2'],
  ]) {
    world.transmitToFunc(door);
    await game.run(0.5);
    walkTo(goal);
    // The room and the goal are awaited apart, so that a failure tells whether the door or the way
    // behind it was the trouble.
    await game.until(() => room() === area, `the way into ${area}`);
    await game.until(() => isAt(goal), `the way to ${goal}`);
    // The goal lies in the city, so this walk has to find the same door from within.
    walkTo('posTask6');
    await game.until(() => room() === 'AreaCity', `the way out of ${area}`);
    await game.run(3);
  }
});

test.each([
  [576, 1024],
  [576, 1247],
  [768, 1024],
  [768, 1152],
])('the way out of every room is seen above the joystick at %i × %i, and leads outside', async (width, height) => {
  // The stage gets its size before the game starts, so the layout is made for that screen from the
  // beginning.
  const game = await city({ record: quietDay(7), before: (stage) => stage.resize(width, height) });
  const { mgrGame, world, stage } = game;
  // until hands back what its function found, here the joystick's node, which is measured below.
  const joystick = await game.until(() => game.shown('CC_LB_noderockeClickRange/bg'));
  for (const place of ['TiaoJiuZuo', 'guestClinic2', 'Bed1', 'Bed2', 'posAuctionDoor']) {
    world.transmitToFunc(place);
    const { x, y } = world.role!;
    // The offset is subtracted from y: -80 puts the figure 80 above the place, 60 puts it 60
    // below.
    for (const lower of [-80, 0, 60]) {
      world.transmitToPos(x, y - lower);
      await game.run(0.5);
      const plate = await game.until(() => stage.findText('出门'));
      // The upper edge of the joystick against the lower edge of the plate. With a joystick
      // centred at 150 and 200 high the rim is at 250, so the plate's centre has to lie above 277.
      const rim = stage.centreOf(joystick).y + joystick.height / 2;
      expect(stage.centreOf(plate).y - PLATE, `${place}, ${lower} lower`).toBeGreaterThan(rim);
    }
    // The loop has left the figure 60 too low; the way out is tried from the place itself.
    world.transmitToPos(x, y);
    await game.run(0.5);
    await game.tapText('出门');
    await game.until(() => mgrGame.getCurInArea(world.role!)?.name === 'AreaCity', `the way out from ${place}`);
    await game.run(3);
  }
});

test.each([
  [0, -46],
  [0, -4],
  // the feet are below it, and the figure covers it
  [0, -64],
  [48, -60],
  [-48, -25],
  [48, -25],
])('whoever stands in the light before a door goes in, also at its edge (%i, %i)', async (dx, dy) => {
  const game = await city({ record: quietDay(10) });
  const { x, y } = game.mgrGame.buildingDatas.DoorLight[1];
  // First well below the light, with time to settle, so that it is the next move that brings the
  // figure into it.
  game.world.transmitToPos(x, y - 150);
  await game.run(0.5);
  game.world.transmitToPos(x + dx, y + dy);
  await game.until(() => game.mgrGame.getCurInArea(game.world.role!)?.name === 'AreaPub', 'the pub', 10);
});

/** the houses with a light before their door, by its number */
const LIGHTS = { pub: 1, clinic: 3, hut: 5, auction: 9 };

// The entries are pairs such as ['pub', 1]: the name fills the title, the number picks the light.
test.each(Object.entries(LIGHTS))(
  'whoever runs along the house passes by the door of the %s, however near, and stops there only with a dialog',
  async (_, door) => {
    const game = await city({ record: quietDay(10) });
    const { mgrGame, world } = game;
    // Both halves are needed: the loading dialog can be up while the figure still stands in the
    // city, and then the door has already taken it.
    const isOutside = () =>
      mgrGame.getCurInArea(world.role!)?.name === 'AreaCity' && !game.shown('vCurrencyLoadingDialog');
    const { x, y } = mgrGame.buildingDatas.DoorLight[door];
    // at the wall one also leans on it
    for (const [below, lean] of [
      [11, 0.6],
      [16, 0],
      [30, 0],
      [45, 0],
      [60, 0],
    ]) {
      // Side 1 starts 70 to the left and runs right, side -1 the other way round.
      for (const side of [1, -1]) {
        world.transmitToPos(x - side * 70, y - below);
        await game.run(0.1);
        // Long enough to come out on the far side: the sign of the distance to the light must then
        // equal side, which shows that the figure really passed and was not merely held up before
        // it.
        await game.steer(side, lean, 0.9);
        // to the left of the clinic's door stands a rickshaw
        expect([isOutside(), Math.sign(world.role!.x - x)], `${below} below`).toEqual([true, side]);
      }
    }
    world.transmitToPos(x - 70, y - 30);
    await game.run(0.1);
    // A short push this time, from 70 beside the middle, so that the figure comes to rest within
    // the light.
    await game.steer(1, 0, 0.25);
    // The dialog is open for 2 seconds and closed for 2 more. In all that time the door must not
    // take the figure in, though it stands in the light.
    const bag = game.mgrDirector.openDialog('vBagDialog');
    await game.run(2);
    bag.closeDialog();
    await game.run(2);
    expect([isOutside(), Math.abs(world.role!.x - x) < 51]).toEqual([true, true]);
    // The same figure in the same light now pushes upwards, to the door, and that has to be
    // enough.
    await game.steer(0, 1, 0.3);
    await game.until(() => !isOutside(), 'the way in for whoever turns to the door', 3);
  },
);

test.each([
  ['阿树', 'NPCMaoBuBa', LIGHTS.pub],
  ['温医生', 'NPCDoctorQi', LIGHTS.clinic],
  ['沈曼', 'NPCManagerWang', LIGHTS.auction],
])('whoever stops in the light to talk to %s has time to, and nobody is kept out for ever', async (name, tag, door) => {
  const game = await city({ record: quietDay(10) });
  const { mgrGame, world } = game;
  const person = world.allNpcs[tag][0];
  const light = mgrGame.buildingDatas.DoorLight[door];
  // The side of the light on which the person stands. With the person at 300 and the light at 260
  // it is 1, so the run starts at 190 and goes right, towards the person.
  const side = Math.sign(person.x - light.x);
  const isOutside = () =>
    mgrGame.getCurInArea(world.role!)?.name === 'AreaCity' && !game.shown('vCurrencyLoadingDialog');
  /** along the house, from the other side of the door */
  const comeNear = async () => {
    world.transmitToPos(light.x - side * 70, light.y - 40);
    await game.run(0.1);
    await game.steer(side, 0, 0.4);
    // Makes sure that the run ended in the light; elsewhere the checks that follow would prove
    // nothing.
    expect(Math.abs(world.role!.x - light.x)).toBeLessThan(50);
  };
  await comeNear();
  // Standing here for 1.2 seconds must still leave time to tap the name.
  await game.run(1.2);
  await game.tapText(name);
  await game.until(() => game.shown('vStoryDialog'), 'the talk', 2);
  // An open dialog can be reached as a global under its own name.
  (globalThis as any).vStoryDialog.closeDialog();
  await game.run(3);
  // The talk has used up the stop: 3 seconds after it the figure is still not taken in.
  expect(isOutside()).toBe(true);

  await comeNear();
  // Pushing to the door works at once, without the delay that a mere stop has, so the next line
  // waits for nothing.
  await game.steer(0, 1, 0.3);
  expect(isOutside()).toBe(false);
  // The change of room must be over before the figure is put outside again for the last try.
  await game.until(() => !game.shown('vCurrencyLoadingDialog'), 'the room');
  await comeNear();
  // No push and no talk this time: standing in the light is enough, within 3 seconds.
  await game.until(() => !isOutside(), 'the way in for whoever waits', 3);
});

test('the heel of the hand that slid along with a thumb steers nothing once that has lifted', async () => {
  const game = await city({ record: quietDay(10) });
  const { mgrGame, stage, world } = game;
  const { walkTo } = await import('../src/game/manager/walkTo');
  const { x, y } = stage.centreOf(game.shown('CC_LB_noderockeClickRange/bg')!);
  world.transmitToFunc('posjiuguan');
  await game.run(0.5);
  // Touch 1 is the thumb, pushing fully to the right. Touch 2 lands lower and further right, and
  // slides 14 down while the thumb is still there.
  stage.touches.start(1, x, y);
  stage.touches.move(1, x + 72, y);
  stage.touches.start(2, x + 120, y - 60);
  stage.touches.move(2, x + 120, y - 74);
  await game.run(0.2);
  // Only the thumb lifts; touch 2 stays down for the rest of the test.
  stage.touches.end(1, x + 72, y);
  walkTo('PerformJiuGuan3');
  await game.until(() => game.shown('vCurrencyLoadingDialog'), 'the door', 20);
  // Long enough for a leftover push downwards to show, as it would lead the figure out of the pub
  // again.
  await game.run(6);
  expect(mgrGame.getCurInArea(world.role!)?.name).toBe('AreaPub');
  // and the thumb can take hold again
  stage.touches.move(2, x + 120, y - 75);
  // A new touch takes the joystick while touch 2 is still moving. The push must be exactly to the
  // left, with nothing of touch 2 mixed in.
  stage.touches.start(3, x, y);
  stage.touches.move(3, x - 72, y);
  await game.run(0.1);
  expect(world.role!.pushed).toEqual({ x: -1, y: 0 });
});

test('a thumb that stays down through a door steers on behind it, and one that has lifted moves nobody', async () => {
  const game = await city({ record: quietDay(10) });
  const { mgrGame, stage, world } = game;
  const joystick = stage.centreOf(game.shown('CC_LB_noderockeClickRange/bg')!);
  /** how far the figure gets behind a light into which it is pushed up or down */
  const pass = async (door: number, way: 1 | -1, bStays: boolean) => {
    const light = mgrGame.buildingDatas.DoorLight[door];
    // Starts 90 short of the light, on the side from which the push leads into it: below for way
    // 1, above for way -1.
    world.transmitToPos(light.x, light.y - way * 90);
    await game.run(0.3);
    stage.touches.start(1, joystick.x, joystick.y);
    stage.touches.move(1, joystick.x, joystick.y + way * 72);
    await game.until(() => game.shown('vCurrencyLoadingDialog'), 'the door', 3);
    // The thumb lifts while the loading dialog is up, so the figure arrives with nobody steering.
    if (!bStays) stage.touches.end(1, joystick.x, joystick.y);
    await game.until(() => !game.shown('vCurrencyLoadingDialog'), 'the other side');
    // The place of arrival, copied as plain numbers, because the role moves on during the next 2
    // seconds.
    const { x, y } = world.role!;
    await game.run(2);
    stage.touches.end(1, joystick.x, joystick.y);
    // nobody has gone back through the door
    const area = mgrGame.getCurInArea({ x, y })?.name;
    // The area of arrival is compared with the present one. A door taken twice would show here as
    // another area or as an open dialog.
    expect([mgrGame.getCurInArea(world.role!)?.name, game.shown('vCurrencyLoadingDialog')]).toEqual([area, null]);
    // Multiplying by way makes progress in the pushed direction positive: pushed down from y 500
    // to 420, the result is 80.
    return way * (world.role!.y - y);
  };
  // Each house has two lights with neighbouring numbers: the pub's is 1 outside, pushed upwards,
  // and 2 inside, pushed downwards.
  for (const [house, door] of Object.entries(LIGHTS)) {
    for (const [light, way] of [
      [door, 1],
      [door + 1, -1],
    ] as const) {
      expect(await pass(light, way, true), house).toBeGreaterThan(50);
      // The distance is taken without its sign here, since a figure that nobody steers must drift
      // neither on nor back.
      expect(Math.abs(await pass(light, way, false)), house).toBeLessThan(5);
    }
  }
});

test.each(Object.entries(LIGHTS))(
  'a game that was left before the door of the %s goes on there, and whoever is sent in from there gets in',
  async (_, door) => {
    let game = await city({ record: quietDay(10) });
    const { x, y, height } = game.mgrGame.buildingDatas.DoorLight[door];
    // on the way, and on the very threshold, where a walk ends
    for (const below of [58, height / 2]) {
      game.world.transmitToPos(x, y - below);
      // reload gives back a new game, so game is assigned anew and the role has to be read from it
      // afterwards.
      game = await game.reload();
      await game.run(3);
      const { role } = game.world;
      // After 3 seconds the coordinates must be the very same and no door may have opened: being
      // restored in a light does not count as walking into it.
      expect([role!.x, role!.y, game.shown('vCurrencyLoadingDialog')]).toEqual([x, y - below, null]);
    }
    const { cfg } = await import('../src/cfg');
    const { walkTo } = await import('../src/game/manager/walkTo');
    // The pathPoint in the door's row lies behind that door, so the walk has to start in the light
    // and go through it.
    walkTo(cfg.get_currency_loading_db(door)!.pathPoint);
    await game.until(() => game.mgrGame.getCurInArea(game.world.role!)?.name !== 'AreaCity', 'the way in', 4);
  },
);

test('whoever comes out of a door is not taken in again before they have gone away from it', async () => {
  const game = await city({ record: quietDay(10) });
  const { cfg } = await import('../src/cfg');
  const { walkTo } = await import('../src/game/manager/walkTo');
  const { mgrGame, world } = game;
  const isOutside = () => mgrGame.getCurInArea(world.role!)?.name === 'AreaCity';
  const comeOut = async (exit: number) => {
    // Opening the loading dialog by its number brings the figure out without a walk through the
    // room.
    game.mgrDirector.openDialog('vCurrencyLoadingDialog', { loadingId: exit });
    // The figure may already be outside when this is called. Without this half second the wait
    // below could end before the change has begun.
    await game.run(0.5);
    await game.until(() => isOutside() && !game.shown('vCurrencyLoadingDialog'), 'the way out');
  };
  // each way out but that of the house, before which no light lies
  for (const exit of [2, 4, 6, 10]) {
    // Exits have even numbers, and the light before the same door is one lower: exit 2 belongs to
    // light 1, exit 10 to light 9.
    const { name, pathPoint } = cfg.get_currency_loading_db(exit)!;
    const start = mgrGame.getPathPointData(pathPoint);
    const light = mgrGame.buildingDatas.DoorLight[exit - 1];
    await comeOut(exit);
    // along the house, and back
    const away = Math.sign(start.x - light.x) || 1;
    for (const side of [away, -away]) {
      // Leans towards the house while running, then stands for 1.5 seconds; neither may open the
      // door yet.
      await game.steer(side, 0.8, 0.4);
      await game.run(1.5);
      expect(isOutside(), name).toBe(true);
    }
    // Now the figure does go away, 150 to the right, and time passes there so that the game
    // notices. After that the light takes it in as usual.
    world.transmitToPos(start.x + 150, start.y);
    await game.run(0.3);
    world.transmitToPos(light.x, light.y - 24);
    await game.until(() => !isOutside(), `the way back into ${name}`, 10);
    // whoever is sent in again at once gets in
    await comeOut(exit);
    // No going away this time: an order to walk into the light counts even straight after coming
    // out.
    walkTo({ x: light.x, y: light.y - 24 });
    await game.until(() => !isOutside(), `the way sent into ${name}`, 10);
  }
});

test('whoever comes out and turns to the house, or stops in the light, is taken in again', async () => {
  const game = await city({ record: quietDay(10) });
  const { mgrGame, world } = game;
  const isOutside = () => mgrGame.getCurInArea(world.role!)?.name === 'AreaCity';
  for (const exit of [2, 4, 6, 10]) {
    const light = mgrGame.buildingDatas.DoorLight[exit - 1];
    /** one comes out below the light, or beside it */
    const isBeside = () => Math.abs(light.x - world.role!.x) > 50;
    const comesBack = {
      turns: async () => {
        // From beside the light a push upwards would only meet the wall, so the figure first runs
        // until it is below the door.
        if (isBeside()) await game.steer(light.x - world.role!.x, 0, 0.3);
        await game.steer(0, 1, 0.5);
      },
      stops: async () => {
        // along the house again, until the middle of the light
        await game.steer(Math.sign(light.x - world.role!.x) || 1, isBeside() ? 0 : 0.8, isBeside() ? 0.3 : 0.2);
        // Checked at the end of the push: the door must not have opened during the run, so that
        // what follows is due to the stop.
        expect([isOutside(), game.shown('vCurrencyLoadingDialog')], `door ${exit - 1}`).toEqual([true, null]);
      },
    };
    for (const [way, comeBack] of Object.entries(comesBack)) {
      // Comes out afresh for either way back, so that the second does not profit from the first.
      game.mgrDirector.openDialog('vCurrencyLoadingDialog', { loadingId: exit });
      await game.run(0.5);
      await game.until(() => isOutside() && !game.shown('vCurrencyLoadingDialog'), 'the way out');
      await comeBack();
      await game.until(() => !isOutside(), `door ${exit - 1}, for whoever ${way}`, 4);
    }
  }
});

test('a walk goes on behind the door, unless somebody takes the joystick', async () => {
  const game = await city({ record: quietDay(7) });
  const { walkTo } = await import('../src/game/manager/walkTo');
  const { mgrGame, world } = game;
  const distance = () => {
    const { x, y } = mgrGame.getPathPointData('posPubDoor');
    return Math.hypot(world.role!.x - x, world.role!.y - y);
  };
  // The walk starts in the container and ends in the pub, so it has to survive two doors; this
  // helper returns once the first is behind it.
  const start = async () => {
    world.transmitToFunc('posContainerDoor');
    await game.run(1);
    walkTo('posPubDoor');
    await game.until(() => mgrGame.getCurInArea(world.role!)?.name === 'AreaCity', 'the way out');
  };
  await start();
  await game.until(() => distance() < 10, 'the way through the second door', 90);
  await start();
  // Waits until the walk has been taken up again behind the door, otherwise the push would
  // interrupt nothing.
  await game.until(() => !game.shown('vCurrencyLoadingDialog') && world.role!.bOnTheWay, 'the way on');
  // away from the door
  await game.steer(-1, 0, 0.3);
  const { x, y } = world.role!;
  await game.run(3);
  // 3 seconds after the push the figure is still near: the walk was ended, not just put off.
  expect(Math.hypot(world.role!.x - x, world.role!.y - y)).toBeLessThan(60);
});

test('a talk and the night end a walk; looking at the map does not shorten it', async () => {
  const game = await city({ record: quietDay(7) });
  const { walkTo } = await import('../src/game/manager/walkTo');
  const { role } = game.world;
  // Rounded, so that tiny fractions do not count as movement.
  const place = () => [Math.round(role!.x), Math.round(role!.y)];
  game.world.transmitToFunc('posjiuguan');
  await game.run(1);
  walkTo('posTask9');
  await game.run(0.5);
  // a thumb that is quicker than the walk
  game.world.allNpcs.NPCMaoBuBa[0].startInteractive();
  await game.until(() => game.shown('vStoryDialog'));
  (globalThis as any).vStoryDialog.closeDialog();
  await game.until(() => !game.shown('vStoryDialog'));
  // Taken only after the dialog has gone, which is when a walk that was merely paused would start
  // again.
  const stopped = place();
  await game.run(2);
  expect(place()).toEqual(stopped);

  walkTo('posTask9');
  await game.run(0.5);
  game.mgrDirector.openDialog('vSmallMapDialog');
  await game.until(() => game.shown('vSmallMapDialog'));
  await game.run(0.5);
  // Measured with the map already open. 10 seconds of walking would lead much further than the 200
  // allowed below, so the walk must wait behind the map.
  const before = place();
  await game.run(10);
  (globalThis as any).vSmallMapDialog.closeDialog();
  await game.until(() => !game.shown('vSmallMapDialog'));
  expect(Math.hypot(role!.x - before[0], role!.y - before[1])).toBeLessThan(200);

  walkTo('posTask5');
  await game.run(0.3);
  // Makes sure that there is a walk for the night to end.
  expect(role!.bOnTheWay).toBe(true);
  // Sets the clock to 21.9; the night then has 1.5 seconds to come and stop the figure.
  game.skipTo(21.9);
  await game.run(1.5);
  expect(role!.bOnTheWay).toBe(false);
});

test('a rickshaw goes to the stand that is tapped, and is paid on arrival', async () => {
  const game = await city({ record: quietDay(7) });
  const { mgrBag, world } = game;
  // Both stands bear the same name; the first found is the start, the second the goal.
  const [start, goal] = Object.values(world.staticActors).filter(({ name }) => name === 'NPCBike');
  // Sets the money to exactly 100 by adding the difference: someone with 130 gets -30.
  mgrBag.addItemAmount(2, 100 - mgrBag.getItemAmount(2), '');
  world.transmitToPos(start.x - 60, start.y);
  await game.run(1);
  await game.tapText('人力车');
  await game.tapText('坐车[20块]');
  await game.until(() => game.shown('vSmallMapDialog'), 'the map');
  await game.run(0.5);
  const map = (globalThis as any).vSmallMapDialog;
  // points and pointActors run in parallel, so the goal's index in one finds its node in the
  // other.
  game.stage.tapNode(map.points[map.pointActors.indexOf(goal)]);
  await game.until(() => game.shown('vBycleDialog'), 'the ride');
  // Nothing is taken when the ride begins; the 20 that the option names are gone only on arrival.
  expect(mgrBag.getItemAmount(2)).toBe(100);
  await game.until(() => !game.shown('vBycleDialog'), 'the arrival');
  expect(mgrBag.getItemAmount(2)).toBe(80);
  expect(Math.hypot(world.role!.x - goal.x, world.role!.y - goal.y)).toBeLessThan(100);
});

test('a bench on the way is walked around, a house is not', async () => {
  const game = await city({ record: quietDay(9) });
  const { toWorld } = await import('../content/city/plan');
  const { role } = game.world;
  const start = async (x: number, y: number) => {
    // On the plan rows grow downwards, in the world y grows upwards; toWorld converts, so row 2600
    // has a smaller y than row 2480.
    const at = toWorld(x, y);
    game.world.transmitToPos(at.x, at.y);
    await game.run(0.5);
  };
  // straight down the promenade, onto the middle of a bench
  await start(2398, 2480);
  // From row 2480 the figure must get below row 2600, which it can do only by going around the
  // bench.
  await game.steer(0, -1, 2.5);
  expect(role!.y).toBeLessThan(toWorld(0, 2600).y);
  // straight up to a garden fence
  await start(400, 2225);
  const { x } = role!;
  await game.steer(0, 1, 2);
  // The push was straight up, so a change in x would mean that the figure slid along the fence in
  // search of a way around.
  expect(Math.abs(role!.x - x)).toBeLessThan(5);
  // nor is the railing of the quay, from which one looks at the boat
  await start(2456, 1800);
  const { y } = role!;
  await game.steer(1, 0, 2);
  expect(Math.abs(role!.y - y)).toBeLessThan(5);
});

test.each([
  ['up', 2400, 3100, 100],
  ['down', 2360, 100, 3100],
])('whoever pushes straight %s gets along the whole river', async (_, column, from, to) => {
  // Longer frames than usual make larger steps, and the run has to succeed with these as well.
  const game = await city({ record: quietDay(9), frame: 1 / 20 });
  const { toWorld } = await import('../content/city/plan');
  const { x, y } = toWorld(column, from);
  game.world.transmitToPos(x, y);
  await game.run(0.3);
  // The difference gives the direction: 3100 - 100 is positive and pushes up, 100 - 3100 pushes
  // down.
  await game.steer(0, from - to, 17);
  // The sign turns the comparison round for the way down, so that in both cases a positive result
  // means past the goal row.
  expect((game.world.role!.y - toWorld(0, to).y) * Math.sign(from - to)).toBeGreaterThan(0);
});

/** pushes the joystick that way for some real seconds, as a thumb does: it trembles */
async function push({ run, shown, stage }: City, degrees: number, seconds: number): Promise<void> {
  const { x, y } = stage.centreOf(shown('CC_LB_noderockeClickRange/bg')!);
  stage.touches.start(1, x, y);
  for (let i = 0; i < seconds * 10; i++) {
    // Swings 3 degrees to either side, ten times a second: a push at 208 alternates between 205
    // and 211.
    const angle = ((degrees + (i % 2 ? 3 : -3)) * Math.PI) / 180;
    stage.touches.move(1, x + 72 * Math.cos(angle), y + 72 * Math.sin(angle));
    await run(0.1);
  }
  stage.touches.end(1, x, y);
}

test.each([
  [95, 1052, 135],
  [160, 1402, 208],
  [209, 414, 41],
  // around the corner by the smaller part of the push, and past it
  [-653, -364, 208],
])('whoever slides along a house from (%i, %i) at %i° gets on past what stands out from it', async (x, y, degrees) => {
  const game = await city({ record: quietDay(9) });
  const { role } = game.world;
  game.world.transmitToPos(x, y);
  await game.run(0.3);
  await push(game, degrees, 6);
  const angle = (degrees * Math.PI) / 180;
  // Only progress in the direction of the push counts. At 135 degrees, 500 to the left and 500 up
  // make about 707, which is enough; sliding sideways adds nothing.
  expect((role!.x - x) * Math.cos(angle) + (role!.y - y) * Math.sin(angle)).toBeGreaterThan(600);
});

test.each([
  ['between the pavilion and its bench', -1260, 1390, -22],
  ['in the clinic', -5650, 740, -22],
  ['behind the cupboard of the clinic', -6150, 1265, 135],
  ['between lamp and bed in the hut', -7300, -664, 45],
])('whoever is pushed into the corner %s stands still there', async (_, x, y, degrees) => {
  const game = await city({ record: quietDay(9) });
  const { role } = game.world;
  game.world.transmitToPos(x, y);
  await game.run(0.3);
  const places: number[] = [];
  // Notes the place while the game runs, so that trembling in the corner shows, which a look at
  // the end alone would miss.
  game.world.registerCallback(() => places.push(role!.x + role!.y));
  await push(game, degrees, 6);
  const late = places.slice(-5);
  // Without this an empty list would pass: Math.max of nothing is -Infinity, and the difference
  // below would be less than 2.
  expect(late).toHaveLength(5);
  expect(Math.max(...late) - Math.min(...late)).toBeLessThan(2);
});

test('nobody gets stuck beside the pond of the park, whether sent that way or left there in a saved game', async () => {
  const { toWorld } = await import('../content/city/plan');
  const canLeave = async ({ steer, world }: City) => {
    const { x, y } = world.role!;
    // Down, up and right are tried one after the other. The distance is measured from the first
    // place, so the tries add up.
    for (const [dx, dy] of [
      [0, -1],
      [0, 1],
      [1, 0],
    ]) {
      await steer(dx, dy, 0.5);
      if (Math.hypot(world.role!.x - x, world.role!.y - y) > 50) return true;
    }
    return false;
  };
  const game = await city({ record: quietDay(9) });
  const { walkTo } = await import('../src/game/manager/walkTo');
  const { x, y } = toWorld(30, 70);
  game.world.transmitToPos(x, y);
  await game.run(0.3);
  walkTo(toWorld(30, 300));
  // Stops in the middle of the walk from row 70 to row 300, beside the pond, and steering takes
  // over there.
  await game.run(0.65);
  expect(await canLeave(game)).toBe(true);
  for (const row of [185, 200, 215]) {
    // The place is written into the record, so the figure begins there without having walked, and
    // each row gets a city of its own.
    const rolePos = toWorld(30, row);
    expect(await canLeave(await city({ record: quietDay(9, { mgrGame: { rolePos } }) })), `${row}`).toBe(true);
  }
});

test('a key that means nothing neither moves the figure nor ends its walk', async () => {
  const game = await city({ record: quietDay(9) });
  const { walkTo } = await import('../src/game/manager/walkTo');
  const { stage, world } = game;
  const { role } = world;
  const key = (type: 'keydown' | 'keyup', name: string) =>
    stage.key(type, name, { ctrl: false, alt: false, shift: false });
  // Gives the game 0.3 seconds to react, then tells what the figure shows and whether it is on a
  // walk.
  const looks = async () => {
    await game.run(0.3);
    return [role!.spine?.animation, role!.bOnTheWay];
  };
  for (const name of ['up', 'space']) {
    key('keydown', name);
    expect(await looks(), name).toEqual(['idle', false]);
    key('keyup', name);
    walkTo('posTask9');
    key('keydown', name);
    // The walk starts while the key is held and must go on both now and after the release.
    expect(await looks(), name).toEqual(['run', true]);
    key('keyup', name);
    expect(await looks(), name).toEqual(['run', true]);
    // nor does its release take the thumb off the joystick
    key('keydown', name);
    const { x, y } = stage.centreOf(game.shown('CC_LB_noderockeClickRange/bg')!);
    stage.touches.start(1, x, y);
    stage.touches.move(1, x + 72, y);
    key('keyup', name);
    // Still running, but no longer on a walk: the thumb has ended it and goes on steering after
    // the key's release.
    expect(await looks(), name).toEqual(['run', false]);
    stage.touches.end(1, x + 72, y);
  }
  // The counterpart, a key that does steer: the figure runs without a walk and stands still once
  // the key is released.
  key('keydown', 'd');
  expect(await looks()).toEqual(['run', false]);
  key('keyup', 'd');
  expect(await looks()).toEqual(['idle', false]);
});
