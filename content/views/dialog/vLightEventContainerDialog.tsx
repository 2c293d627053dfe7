import { SleepingRoom } from '../kit/rooms';

export default (
  <node>
    <SleepingRoom
      room="AreaContainer"
      wall={0x99591d}
      lamp={[-110, 120]}
      from={[10, -330]}
      to={[60, 10]}
      bubble={[60, 190]}
      under={<sprite frame="2d/ui/sleep/bed" x={60} y={66} scale={1.15} />}
      over={<sprite name="CC_nodeQuilt" frame="2d/ui/sleep/quilt" x={56} y={6} scale={1.15} />}
    />
  </node>
);
