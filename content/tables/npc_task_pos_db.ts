import { table } from '../schema/table';

export default table('npc_task_pos_db', [
  // looks for her cat along the promenade
  { id: 1, npcId: 2, condition: 'PLOTMAINSTATE(401)==2', pathPoint: 'posHeBian1' },
  // hides from the chess players
  { id: 2, npcId: 19, condition: 'PLOTMAINSTATE(301)==2', pathPoint: 'NPCHunHun2' },
]);
