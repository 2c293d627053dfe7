/*
 * Builds the living city from its templates and keeps it running without the game scene. Files and
 * managers come first, then time, weather and the figure's place, then the map pictures around it;
 * after that the view is created and its controller started. A component on the view then passes
 * each frame on to the game timer and the controller. Other scenes can call openWorld directly and
 * get the controller back.
 */
import { cfg } from '../../src/cfg';
import { assets, Camera, Component, instantiate, type SceneNode, type Spec, type Stage } from '../../src/engine';
import { GameController } from '../../src/game/component/GameController';
import { MapLoader } from '../../src/game/component/MapLoader';
import { connectFramework } from '../../src/game/connectFramework';
import { ZB2DLight } from '../../src/game/light/ZB2DLight';
import { mgrDebug } from '../../src/game/manager/mgrDebug';
import { mgrGame } from '../../src/game/manager/mgrGame';
import { mgrGameTimer } from '../../src/game/manager/mgrGameTimer';
import { mgrRecord } from '../../src/game/manager/mgrRecord';
import { mgrWeather } from '../../src/game/manager/mgrWeather';
import { mgrDirector } from '../../src/zbframework/manager/mgrDirector';
import { mgrPool } from '../../src/zbframework/manager/mgrPool';
import { Tools } from '../../src/zbframework/utils/Tools';

type Files = Parameters<typeof assets.loadList>[0];

export interface WorldOptions {
  day?: number;
  hour?: number;
  rain?: boolean;
  /** a path point or "x,y" */
  at?: string;
}

/** drives the world as the game scene does */
class Heartbeat extends Component {
  world: GameController | null = null;
  override update(dt: number): void {
    // After a stall the world moves on by at most a tenth of a second: a frame of 0.5 counts as
    // 0.1, so nothing makes one huge step.
    const step = Math.min(dt, 0.1);
    // The timer gets 60 times the real step, so a frame of 1/60 second passes 1.
    mgrGameTimer.updateTimerLazy(60 * step, true);
    this.world?.tryUpdate(step);
  }
  override lateUpdate(): void {
    this.world?.tryLateUpdate();
  }
}

/**
 * The living city without the HUD: preview.html?scene=world&hour=20.8&rain=1&at=BuildingPub&size=576x1024
 * The figure walks with w, a, s and d.
 */
export default async function world(stage: Stage): Promise<void> {
  const query = new URLSearchParams(location.search);
  const day = Number(query.get('day') ?? 1);
  const hour = Number(query.get('hour') ?? 14);
  // Rain depends on the parameter being there, not on its value, so "rain=0" rains as well.
  await openWorld(stage, { day, hour, rain: query.has('rain'), at: query.get('at') ?? 'role' });
}

export async function openWorld(stage: Stage, options: WorldOptions = {}): Promise<GameController> {
  const { day = 1, hour = 14, rain = false, at = 'role' } = options;
  await loadGame(stage);
  // The hour may be a fraction: 20.8 becomes 74,880 seconds, which is 20:48.
  mgrGameTimer.setDayAndTime(day, hour * 3600);
  mgrWeather._debugRain = rain;
  const [x, y] = at.split(',').map(Number);
  // A comma decides: "300,450" is taken as coordinates, while a text without one, such as "role",
  // is looked up as a path point.
  mgrGame.setRolePos(at.includes(',') ? { x, y } : mgrGame.getPathPointData(at));
  await load(MapLoader.getPreloadPaths(x, y + 100).map((path) => ({ path, type: 'frame' })));

  // The template can be read without waiting because loadGame has already loaded it.
  const view = instantiate(assets.peek<Spec>('game/world', 'template') as Spec);
  mgrDirector.getSceneRoot().addChild(view);
  // The controller is started before the heartbeat is added, so the first update meets a world
  // that is ready.
  const controller = startWorld(view);
  view.addComponent(Heartbeat, { world: controller });
  stage.root.on('beforedraw', () => controller.tryLateUpdate());
  Object.assign(globalThis, { world: controller, mgrGame, mgrGameTimer, mgrWeather });
  return controller;
}

async function loadGame(stage: Stage): Promise<void> {
  mgrDirector.openStage(stage);
  connectFramework();
  await load([
    { path: 'cfg/cfg', type: 'text' },
    { path: 'cfg/buildingAndNpcData', type: 'json' },
    { path: 'cfg/navigationMeshData', type: 'json' },
    { path: 'game/world', type: 'template' },
    { path: 'game/role', type: 'template' },
  ]);
  // The tables arrive as compressed JSON text. They are put in place before the managers below are
  // initialised.
  cfg.setAllDbs(JSON.parse(Tools.decompress(assets.peek<string>('cfg/cfg', 'text') ?? '')));
  mgrRecord.init();
  mgrDebug.onLoad();
  mgrPool.onLoad();
  mgrGameTimer.onLoad();
  MapLoader.init(mgrGame.mapWidth, mgrGame.mapHeight);
}

function startWorld(view: SceneNode): GameController {
  const node = view.getChildByName('nodeRoot') as SceneNode;
  const camera = view.getChildByName('nodeCammera')?.getComponent(Camera) as Camera;
  camera.target = node;
  const { lightSyParam } = mgrGame;
  const light = node.addComponent(ZB2DLight);
  if (lightSyParam) {
    // The stored colours are vectors whose x, y, z and w carry red, green, blue and alpha.
    light.colors = lightSyParam.colors.map((colour) => ({ r: colour.x, g: colour.y, b: colour.z, a: colour.w }));
    light.time = lightSyParam.time;
  }
  const controller = node.getComponent(GameController) as GameController;
  // The controller gets its camera before it starts, and the camera already has its target by
  // then.
  controller.camera = camera;
  controller.tryStart();
  return controller;
}

function load(files: Files): Promise<void> {
  return new Promise((resolve, reject) => {
    // Turns the callback into a promise: an error rejects, so a scene stops at its await instead
    // of going on with files that failed.
    assets.loadList(files, (error) => (error ? reject(error) : resolve()));
  });
}
