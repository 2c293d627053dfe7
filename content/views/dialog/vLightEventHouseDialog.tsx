import { SleepingRoom } from '../kit/rooms';

export default (
  <node>
    <SleepingRoom
      area="AreaHouse"
      wall={0x6b6355}
      quilt="quiltBlue"
      from={{ x: 540, y: 980 }}
      near={516}
      floor={<sprite name="CC_nodeMoonlight" frame="2d/ui/sleep/moonlight" x={372} y={-470} />}
    >
      <node name="CC_nodeSleepPos" x={578} y={-454} />
    </SleepingRoom>
  </node>
);
