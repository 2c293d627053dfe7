/*
 * Sets up the sleeping room of the house, with moonlight on its floor and a node marking the
 * sleeping position.
 */
import { SleepingRoom } from '../kit/rooms';

export default (
  <node>
    <SleepingRoom
      area="AreaHouse"
      wall={0x6b6355}
      quilt="quiltBlue"
      from={{ x: 430, y: 800 }}
      floor={<sprite name="CC_nodeMoonlight" frame="2d/ui/sleep/moonlight" x={480} y={-420} />}
    >
      <node name="CC_nodeSleepPos" x={582} y={-624} />
    </SleepingRoom>
  </node>
);
