/*
 * Turns map placements, table rows and stored garbage into actors, and hands them to the game
 * controller. The map data is walked by name and then by key, and each entry becomes an actor
 * under the world's node. Besides being added as actors, many are also filed in the controller's
 * own collections, some by name and id, others in plain lists. The player's role takes a path of
 * its own: it is kept on the controller and not added here. The order of the steps matters,
 * because creation numbers follow it.
 */
import { cfg } from '../../cfg';
import { host } from '../../engine';
import { Decorate } from '../game/Decorate';
import { DrivingCar } from '../game/DrivingCar';
import { DrivingCarNpc } from '../game/DrivingCarNpc';
import { EffectActor } from '../game/EffectActor';
import { Fish } from '../game/Fish';
import type { Actor } from '../game/framework/Actor';
import { BuildingBase } from '../game/framework/BuildingBase';
import { NPCBase } from '../game/framework/NPCBase';
import { GarbageGeneratePoint } from '../game/GarbageGeneratePoint';
import { InteractiveDecorate } from '../game/InteractiveDecorate';
import { Pedestrain } from '../game/Pedestrain';
import type { Role } from '../game/Role';
import { WaterPuddle } from '../game/WaterPuddle';
import { mgrAccident } from '../manager/mgrAccident';
import { mgrFollow } from '../manager/mgrFollow';
import { mgrGame } from '../manager/mgrGame';
import { mgrGarbage } from '../manager/mgrGarbage';
import { mgrPerform } from '../manager/plot/mgrPerform';
import type { GameController } from './GameController';

/**
 * Name, then a key within that name, then the record; only the record's id is used, and the key
 * may differ from it.
 */
type Placements = Record<string, Record<string, { id: number }>>;

/** Somebody whom a table or an old save has broken costs only themselves. */
function attempt(name: string, build: () => void): void {
  try {
    build();
  } catch (error) {
    // The error ends here, so the loop that called goes on with the next entry; whatever the
    // failed callback had still to do is skipped.
    host.error(`"${name}" could not be built:`, error);
  }
}

/** Fills the city with all that the map data and the tables name. Actors count their creation numbers in this order. */
export function buildWorld(world: GameController): void {
  placeThings(world);
  placePeople(world);
  placeTraffic(world);
  attempt('Fish', () => world.addActor(Fish.make('Fish', 0, world.node)));
  for (const { uuid } of Object.values(mgrGarbage.garbages)) attempt('garbage', () => placeGarbage(world, uuid));
}

/** shows something that lies in the street */
export function placeGarbage(world: GameController, uuid: number): void {
  // The uuid serves as the actor's id, and the manager derives the name from it.
  world.addActor(GarbageGeneratePoint.make(mgrGarbage.nameOf(uuid), uuid, world.node));
}

/**
 * The guard sits around a single placement, so one that throws does not take others of the same
 * name with it.
 */
function eachPlacement(placements: Placements, visit: (name: string, id: number) => void): void {
  for (const name in placements) {
    for (const key in placements[name]) attempt(name, () => visit(name, placements[name][key].id));
  }
}

function placeThings(world: GameController): void {
  const { node } = world;
  eachPlacement(mgrGame.buildingDatas, (name, id) => {
    const building = BuildingBase.getNpcLogicEntity(name, id, node);
    // A name and id for which no entity comes back are passed over without an error.
    if (!building) return;
    remember(world.allBuildings, building);
    world.addActor(building);
  });
  for (const { id } of Object.values(mgrGame.waterPuddleDatas)) {
    world.allWaterPuddles[id] = WaterPuddle.make('WaterPuddle', id, node);
    world.addActor(world.allWaterPuddles[id]);
  }
  eachPlacement(mgrGame.decorateDatas, (name, id) => {
    const decorate = Decorate.make(name, id, node);
    world.allDecorates.push(decorate);
    world.addActor(decorate);
  });
  eachPlacement(mgrGame.decorateInteractive, (name, id) => {
    const decorate = InteractiveDecorate.make(name, id, node);
    world.allInteractiveDecorates.push(decorate);
    world.addActor(decorate);
  });
  eachPlacement(mgrGame.effectDatas, (name, id) => world.addActor(EffectActor.make(name, id, node)));
}

function placePeople(world: GameController): void {
  eachPlacement(mgrGame.npcDatas, (name, id) => {
    const character = NPCBase.getNpcLogicEntity(name, id, world.node);
    if (!character) return;
    // The role is not put into allNpcs or added as an actor here, yet it still gets the three
    // registrations below like everybody else.
    if (name === 'role') world.role = character as Role;
    else {
      remember(world.allNpcs, character);
      world.addActor(character);
    }
    mgrPerform.registerPerform(character);
    mgrFollow.registerFollowConversation(character);
    mgrAccident.registerAccidentConversation(character);
  });
}

function placeTraffic(world: GameController): void {
  const { node } = world;
  cfg.forDb_pedestrain_db((_id, { spineId, id }) => {
    attempt(spineId, () => {
      const pedestrain = Pedestrain.make(spineId, id, node);
      world.pedestrains.push(pedestrain);
      world.addActor(pedestrain);
    });
  });
  cfg.forDb_driven_car_npc_db((_id, { name, id }) => {
    attempt(name, () => {
      // The car is made first because its driver takes it as an argument, though the driver is
      // added to the world before it.
      const car = DrivingCar.make(`${name}_车`, id, node);
      world.addActor(DrivingCarNpc.make(name, id, node, car));
      world.addActor(car);
    });
  });
}

function remember(actors: Record<string, Record<string, Actor>>, actor: Actor): void {
  // The inner record is created on the first actor of a name; a second actor with the same name
  // and id would replace the first.
  (actors[actor.name] ??= {})[actor.id] = actor;
}
