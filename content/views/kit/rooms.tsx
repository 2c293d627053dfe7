import { SCREEN } from '../../screen';
import { white } from './colours';
import { Bubble } from './hud';
import type { Children } from './props';
import { Plate } from './surfaces';
import { Bright, Text } from './texts';

interface SleepingRoomProps {
  /** picture below game/city */
  room: string;
  /** colour of the walls where they are cut */
  wall: number;
  /** foot of the lamp */
  lamp: [x: number, y: number];
  /** where the player comes in */
  from: [x: number, y: number];
  /** where the way ends */
  to: [x: number, y: number];
  bubble: [x: number, y: number];
  /** bed and everything that the player lies on */
  under: Children;
  /** what covers the sleeper */
  over: Children;
}

/** A room at night in which the player goes to bed. */
export const SleepingRoom = ({ room, wall, lamp: [x, y], from, to, bubble, under, over }: SleepingRoomProps) => (
  <node {...SCREEN} use={{ BlockTouch: {} }}>
    {/* tall phones see a little of the walls around */}
    <sprite frame="2d/ui/_common/singleColor" {...SCREEN} color={wall} />
    <sprite frame={`game/city/${room}`} />
    <sprite frame="game/city/RoomLamp" x={x} y={y} anchorY={0} />
    {under}
    <node name="CC_nodeDoor" x={to[0]} y={to[1]} />
    <node name="CC_nodeRole" x={from[0]} y={from[1]}>
      <sprite name="yz" frame="2d/people/shadow" width={80} height={26} />
      <skeleton name="role" path="2d/spine/zhujue" animation="idle" width={72} height={115} anchorY={0} scale={1.3} />
    </node>
    {over}
    <node name="CC_nodeLamp" {...SCREEN} x={x} y={y + 60} />
    <Bubble name="CC_nodePaopao" textName="CC_labelPaoao" textWidth={230} x={bubble[0]} y={bubble[1]} />
    <sprite name="CC_nodeMask" frame="2d/ui/_common/singleColor" {...SCREEN} color={0} active={false} />
    <Plate name="CC_nodeNightTitle21" width={190} y={440}>
      <sprite frame="2d/ui/kit/moon" x={-75} />
      <Text text="夜间 21:50" fontSize={22} bold color={white} x={16} />
    </Plate>
    <node name="CC_LRB_buttonSkip" width={110} height={72} x={216} y={-456} active={false} use={{ ScleableButton: {} }}>
      <Bright text="跳过 >" fontSize={24} />
    </node>
  </node>
);
