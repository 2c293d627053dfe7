import { cfg } from '../../cfg';
import { mgrBag } from '../manager/mgrBag';
import { E_BUFF_TYPE, mgrBuff } from '../manager/mgrBuff';
import { mgrEmote } from '../manager/mgrEmote';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrRoleComponent } from '../manager/mgrRoleComponent';
import { mgrWeather } from '../manager/mgrWeather';
import { HEADWEAR_ID, VEHICLE_ID, VEHICLE_NONE_TAG } from '../manager/world/Outfit';
import type { Role } from './Role';
import { type RoleParts, show } from './roleParts';

/** the beam of the torch is seen after the first hour and before the second */
const SHOW_LIGHT_TIME = [19, 6];

/** Keeps what the figure wears and carries in step with the game, every frame. */
export function updateRoleLook(role: Role, parts: RoleParts): void {
  dress(role, parts);
  updateUmbrellas(role, parts);
  if (mgrGame.getCurHeadwearId() === HEADWEAR_ID.HAT3 && mgrBag.getItemAmount(HEADWEAR_ID.HAT3) <= 0) {
    mgrGame.setHeadwearId(HEADWEAR_ID.NONE);
  }
  updateHat(parts);
  mgrGame.setVehicleNoneTag(VEHICLE_NONE_TAG.ROLE, role.watersId !== 0);
  updateVehicle(role, parts);
  updateTorch(parts);
}

function dress(role: Role, { spine }: RoleParts): void {
  if (!spine) return;
  const skinId = mgrRoleComponent.getRoleSkinId();
  const hairId = mgrRoleComponent.getRoleHairId();
  const faceId = mgrRoleComponent.getRoleFaceId();
  const outfit = `${mgrGame.getCurClothId()} ${mgrGame.getCurCloakId()} ${mgrEmote.getCurEmoteId()}`;
  if (role.roleSkinId !== skinId || role.outfit !== outfit) {
    role.roleSkinId = skinId;
    role.outfit = outfit;
    mgrRoleComponent.updateRoleComponent(spine);
  }
  if (role.roleHairId !== hairId) {
    role.roleHairId = hairId;
    mgrRoleComponent.changeRoleHair(spine);
  }
  if (role.roleFaceId !== faceId) {
    role.roleFaceId = faceId;
    mgrRoleComponent.changeRoleFace(spine);
  }
}

/** on the head sits what the bag shows; the torch has a picture of its own */
function updateHat({ hat }: RoleParts): void {
  const id = mgrGame.getCurHeadwearId();
  if (hat) hat.frame = id === HEADWEAR_ID.FLASHLIGHT ? '' : (cfg.get_item_template_db(id)?.icon ?? '');
}

function updateUmbrellas(role: Role, { umbrella, umbrella101, umbrella102 }: RoleParts): void {
  const bWet = mgrWeather.isRain() && !mgrGame.isIndoor(role.position);
  const isOpen = (type: E_BUFF_TYPE) => bWet && mgrBuff.getBuffsByType(type).length > 0;
  const b101 = isOpen(E_BUFF_TYPE.UMBRELLA101_BUFF);
  const b102 = isOpen(E_BUFF_TYPE.UMBRELLA102_BUFF);
  show(umbrella101, b101);
  show(umbrella102, b102);
  // one umbrella is enough
  show(umbrella, !b101 && !b102 && isOpen(E_BUFF_TYPE.UMBRELLA_BUFF));
}

/** size of each on the street, how high one stands on it, and the turn that its picture needs to lie level */
const RIDES: Record<number, [size: number, height: number, angle?: number]> = {
  [VEHICLE_ID.PHC]: [78, 8],
  [VEHICLE_ID.SKATE]: [38, 10],
  [VEHICLE_ID.DPC]: [92, 16],
  [VEHICLE_ID.MOTO]: [92, 16],
  [VEHICLE_ID.HUABAN]: [62, 12, -48],
  [VEHICLE_ID.SDPHC]: [60, 30],
  [VEHICLE_ID.YGBC]: [124, 30],
};

/** pictures end a little above their lower edge */
const GROUND = 6;

function updateVehicle(role: Role, parts: RoleParts): void {
  const { spine, ride, rootNode, zaijuBackSkeleton, zaijuFrontSkeleton, zaijuBackFire } = parts;
  const vehicleId = mgrGame.getCurVehicleId();
  const [size, height, angle = 0] = RIDES[vehicleId] ?? [0, 0];
  if (ride && spine) {
    const { node } = ride;
    ride.frame = size ? (cfg.get_item_template_db(vehicleId)?.icon ?? '') : '';
    node.width = node.height = size;
    node.scaleX = spine.node.scaleX;
    node.angle = angle * node.scaleX;
    node.y = angle ? GROUND : size / 2 - GROUND;
  }
  if (rootNode) rootNode.y = height;
  for (const layer of [zaijuBackSkeleton, zaijuFrontSkeleton]) {
    if (spine && layer?.node.active) layer.node.scaleX = spine.node.scaleX;
  }
  if (!zaijuBackFire) return;
  const flame = vehicleId === VEHICLE_ID.YGBC ? mgrGame.getYGBCSpeedLevel() - 1 : -1;
  // the flames hang on the layer behind the figure
  show(zaijuBackSkeleton?.node, flame >= 0 || role.bVehicleBehind);
  zaijuBackFire.children.forEach((child, i) => {
    child.active = i === flame;
  });
}

function updateTorch({ spine, flashLight, spotLight }: RoleParts): void {
  if (!spine || !flashLight || !spotLight) return;
  const bWorn = mgrGame.getCurHeadwearId() === HEADWEAR_ID.FLASHLIGHT;
  const hour = mgrGameTimer.getHour();
  flashLight.active = bWorn;
  spotLight.node.active = bWorn && (hour > SHOW_LIGHT_TIME[0] || hour < SHOW_LIGHT_TIME[1]);
  spotLight.dir.x = -spine.node.scaleX;
  // the head is mirrored with the body, the beam must not be
  spotLight.node.scaleX = spine.node.scaleX;
}
