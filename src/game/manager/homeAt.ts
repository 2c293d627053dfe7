import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import type { Vec2 } from '../../engine';
import { mgrGame } from './mgrGame';

/** the lodging in which somebody at this place could sleep */
export function homeAt(position: Vec2): Tables['live_pos_db'] | undefined {
  const area = mgrGame.getCurInArea(position);
  const livePosId = area && mgrGame.getAreaConfig(area.name)?.livePosId;
  return livePosId ? cfg.get_live_pos_db(livePosId) : undefined;
}
