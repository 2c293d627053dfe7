/*
 * Sets up the sleeping room of the container, lit by coloured bulbs. The same list places the
 * drawn bulbs and their lights, so they match; its y counts downward and is therefore negated in
 * both places.
 */
import { BULBS } from '../../city/roomPlan';
import { Light } from '../kit/city';
import { SleepingRoom } from '../kit/rooms';

export default (
  <node>
    <SleepingRoom
      area="AreaContainer"
      wall={0x5a3010}
      quilt="quiltOrange"
      from={{ x: 456, y: 820 }}
      bright={
        <node>
          {BULBS.map(({ x, y, colour }) => (
            <node x={x} y={-y}>
              <sprite frame="2d/ui/narration/glow" width={54} height={54} color={colour} opacity={150} />
              <sprite frame="2d/ui/kit/disc" width={15} height={15} color={colour} />
            </node>
          ))}
        </node>
      }
    >
      {BULBS.map(({ x, y, colour }) => (
        <Light x={x} y={-y} glow={{ color: colour, radius: 58 }} />
      ))}
    </SleepingRoom>
  </node>
);
