import { DRIVES } from '../city/pathPoints';
import type { CarStop, DrivenCarRow, PathPointId, SpineId } from '../schema';
import { table } from '../schema/table';

/** Where the driver gets out on the round, where he goes, and for how many hours. */
type Errand = [stop: PathPointId, goal: PathPointId, hours: number];

function driver(
  id: number,
  name: string,
  car: string,
  spineId: SpineId,
  hours: number[],
  errands: Errand[],
): DrivenCarRow {
  const pathPoints = DRIVES.lanternStreet.map((point): CarStop => {
    const errand = errands.find(([stop]) => stop === point);
    return errand ? [point, 'true', 30, errand[1], errand[2]] : [point, 'false', 0, '', 0];
  });
  return {
    id,
    name,
    carPrefab: `game/car/${car}`,
    spineId,
    pathPoints,
    hours,
    receivePunishRatio: 0.7,
    receivePunishDialogues: ['唉，就停了一小会儿……', '罚得对，下次停远一点。', '这张罚单能打折吗？'],
  };
}

export default table('driven_car_npc_db', [
  driver(1, 'DriverRed', 'red', 'npc_24', [7, 12, 17.5], [['PerformDaJia2', 'BuildingLottery', 0.4]]),
  driver(2, 'DriverTaxi', 'taxi', 'npc_25', [8, 10.5, 14, 19], [['PerformDaJia7', 'BuildingPub', 0.3]]),
]);
