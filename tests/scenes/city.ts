/**
 * The streets as the built files place them, without the game:
 * preview.html?scene=city&x=1215&y=1500&hour=21, measured on the plan
 */
import { toWorld } from '../../content/city/plan';
import { assets, instantiate, LightMap, SceneNode, type Spec, Sprite, type Stage } from '../../src/engine';
import { ZB2DLight } from '../../src/game/light/ZB2DLight';
import { mgrGameTimer } from '../../src/game/manager/mgrGameTimer';

interface Placement {
  x: number;
  y: number;
}

/**
 * Turns the callback into a promise. T is only the caller's word for the content; nothing checks
 * it here.
 */
const load = <T>(path: string, type: 'json' | 'template') =>
  new Promise<T>((resolve, reject) => {
    assets.load(path, type, (error, file) => (error ? reject(error) : resolve(file)));
  });

export default async function city(stage: Stage): Promise<void> {
  const query = new URLSearchParams(location.search);
  // A parameter that is absent gives the fallback, but one that isn't a number gives NaN.
  const number = (name: string, other: number) => Number(query.get(name) ?? other);
  const map = await load<any>('cfg/buildingAndNpcData', 'json');
  const hour = number('hour', 12);
  // Set before anything is instantiated, so whatever asks the manager for the hour gets the one
  // from the query.
  mgrGameTimer.getHour = () => hour;
  const world = new SceneNode('world');
  // Night covers hours 0 to 5 and 19 onwards. The light map must be in place before the placements
  // below are created, for lights among them to find it.
  if (hour < 6 || hour >= 19)
    ZB2DLight.ins = { lightMap: world.addComponent(LightMap, { tint: 0x646cb2 }) } as ZB2DLight;
  const middle = toWorld(number('x', 1215), number('y', 1350));
  // Shifting the world by the negated point brings that point to the origin of the canvas.
  world.setPosition(-middle.x, -middle.y);
  stage.canvas.addChild(world);
  for (let row = 0; row * 1024 < map.mapHeight; row++) {
    for (let column = 0; column * 1024 < map.mapWidth; column++) {
      const tile = new SceneNode(`map_${row}_${column}`);
      // Anchored at a corner, so the positions below are corners too, and the whole map is centred
      // on the world's origin.
      tile.setAnchor(0, 0);
      tile.setPosition(column * 1024 - map.mapWidth / 2, row * 1024 - map.mapHeight / 2);
      // The last row and column are cut to what remains: a width of 2,500 gives columns of 1,024,
      // 1,024 and 452.
      tile.setSize(Math.min(1024, map.mapWidth - column * 1024), Math.min(1024, map.mapHeight - row * 1024));
      tile.addComponent(Sprite, { frame: `game/_mapBg/map/map${row}_${column}` });
      world.addChild(tile, -100_000);
    }
  }
  const sections: Record<string, Record<string, Placement>>[] = [
    map.decorateDatas,
    map.decorateInteractive,
    map.buildingDatas,
    map.npcDatas,
    map.effectDatas,
  ];
  for (const section of sections) {
    for (const [name, places] of Object.entries(section)) {
      const spec = await load<Spec>(name === 'role' ? 'game/role' : `game/prefabs/${name}`, 'template');
      for (const { x, y } of Object.values(places)) {
        const node = instantiate(spec);
        node.setPosition(x, y);
        // Effects lie just above the ground tiles at -100,000. For the rest a smaller y means a
        // higher order, so what stands further down covers what is behind it.
        world.addChild(node, section === map.effectDatas ? -90_000 : -y);
      }
    }
  }
}
