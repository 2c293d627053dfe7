import { SleepingRoom } from '../kit/rooms';

export default (
  <node>
    <SleepingRoom
      room="AreaHouse"
      wall={0x948874}
      lamp={[-150, 140]}
      from={[0, -330]}
      to={[0, -100]}
      bubble={[110, 150]}
      under={
        <node>
          <sprite frame="2d/ui/sleep/bed" x={64} y={40} scale={1.15} angle={-90} />
          <node name="CC_nodeSleepPos" x={10} y={44} />
        </node>
      }
      over={<sprite name="CC_nodeQuilt" frame="2d/ui/sleep/quilt" x={4} y={44} scale={1.15} angle={-90} />}
    />
  </node>
);
