import type { FreeSpine } from '../cast';
import { DRIVES } from '../city/pathPoints';
import type { CarStop, DrivenCarRow, PathPointId } from '../schema';
import { table } from '../schema/table';

/** Where the driver gets out on the round, where he goes, and for how many hours. */
type Errand = [stop: PathPointId, goal: PathPointId, hours: number];

/** no car sets out later: its round should end before the night */
const LAST = 21.4;

/** One round an hour; two drivers share each road, so that a car comes every half an hour. */
function driver(
  id: number,
  name: string,
  road: keyof typeof DRIVES,
  car: string,
  spineId: FreeSpine,
  first: number,
  errands: Errand[] = [],
): DrivenCarRow {
  const pathPoints = DRIVES[road].map((point): CarStop => {
    const errand = errands.find(([stop]) => stop === point);
    return errand ? [point, 'true', 30, errand[1], errand[2]] : [point, 'false', 0, '', 0];
  });
  return {
    id,
    name,
    carPrefab: `game/car/${car}`,
    spineId,
    pathPoints,
    hours: Array.from({ length: Math.ceil(LAST - first) }, (_, i) => first + i),
    receivePunishRatio: 0.7,
    receivePunishDialogues: ['唉，就停了一小会儿……', '罚得对，下次停远一点。', '这张罚单能打折吗？'],
  };
}

export default table('driven_car_npc_db', [
  driver(1, 'DriverRed', 'lanternStreet', 'red', 'npc_24', 7, [['PerformDaJia2', 'BuildingLottery', 0.2]]),
  driver(2, 'DriverTaxi', 'lanternStreet', 'taxi', 'npc_25', 7.5, [['PerformDaJia7', 'BuildingPub', 0.2]]),
  driver(3, 'DriverBlue', 'north', 'blue', 'npc_26', 6.8),
  driver(4, 'DriverBus', 'north', 'bus', 'npc_27', 7.3),
  driver(5, 'DriverGreen', 'south', 'green', 'npc_28', 6.9),
  driver(6, 'DriverTruck', 'south', 'truck', 'npc_29', 7.4),
]);
