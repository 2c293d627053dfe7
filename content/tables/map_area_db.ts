/*
 * Lists the areas of the map with their sound, and for rooms the points on both sides of the door.
 */
import type { AreaId, MapAreaRow, PathPointId } from '../schema';
import { table } from '../schema/table';

function outdoors(id: number, areaName: AreaId, soundId: number): MapAreaRow {
  // There is no door to pass outdoors, so both points stay empty and nobody lives here.
  return { id, areaName, bIndoor: false, indoorPos: '', outdoorPos: '', soundId, livePosId: 0 };
}

function room(
  id: number,
  areaName: AreaId,
  indoorPos: PathPointId,
  outdoorPos: PathPointId,
  soundId: number,
  livePosId = 0,
): MapAreaRow {
  // livePosId stays 0 unless given; the container and the house name their row in live_pos_db.
  return { id, areaName, bIndoor: true, indoorPos, outdoorPos, soundId, livePosId };
}

export default table('map_area_db', [
  outdoors(1, 'AreaCity', 202),
  outdoors(2, 'AreaPark', 206),
  outdoors(3, 'AreaRiver', 206),
  room(11, 'AreaPub', 'outOfPub', 'intoPub', 205),
  room(12, 'AreaClinic', 'outOfClinic', 'intoClinic', 203),
  room(13, 'AreaAuction', 'outOfAuction', 'intoAuction', 205),
  room(14, 'AreaContainer', 'outOfContainer', 'intoContainer', 203, 1),
  room(15, 'AreaHouse', 'outOfHouse', 'BuildingRiverApartment', 203, 2),
]);
