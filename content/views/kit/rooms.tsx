import { ROOMS, WINDOWS } from '../../city/roomPlan';
import type { Point } from '../../city/Thing';
import { SCREEN } from '../../screen';
import { CityThing, Light } from './city';
import { white } from './colours';
import { Bubble } from './hud';
import type { Children } from './props';
import { Plate } from './surfaces';
import { Bright, Text } from './texts';

const NIGHT = 0x5d64ad;
const LAMP = 'RoomLamp';
/** what shines farther in the dark than by day: height above the floor, and the light */
const SHINES: Record<string, [y: number, glow: Parameters<typeof Light>[0]['glow']]> = {
  [LAMP]: [120, { color: 0xffcf8a, radius: 330, strength: 0.8 }],
  ContainerElement1: [50, { color: 0xff9c50, radius: 190, strength: 0.7 }],
  HouseElement6: [40, { color: 0xc9eefc, radius: 210, strength: 0.7 }],
};

interface SleepingRoomProps {
  /** the player's own room, with everything that stands in it */
  area: keyof typeof WINDOWS;
  /** colour of the walls where they are cut */
  wall: number;
  quilt: string;
  /** where the player comes in; like all places from the room's upper left corner, y down */
  from: Point;
  /** light on the floor */
  floor?: Children;
  /** lights that shine by themselves, when the lamp is out as well */
  bright?: Children;
  children?: Children;
}

/** The player's room at night, in which he goes to bed. */
export function SleepingRoom({ area, wall, quilt, from, floor, bright, children }: SleepingRoomProps) {
  const furniture = ROOMS[area].furniture
    .flatMap(([thing, ...places]) => places.map(([x, y]) => ({ thing, x, y: -y })))
    .sort((a, b) => b.y - a.y);
  const bed = furniture.find(({ thing }) => thing.startsWith('Bed')) ?? { x: 0, y: 0 };
  const stand = ({ thing, ...at }: (typeof furniture)[number]) => {
    const [height, glow] = SHINES[thing] ?? [];
    return (
      <node name={thing === LAMP ? 'CC_nodeLamp' : ''} {...at}>
        <CityThing thing={thing} />
        {glow && <Light y={height} glow={glow} />}
      </node>
    );
  };
  const window = WINDOWS[area];
  const view = { x: window.x + window.width / 2, y: -window.y - window.height / 2 };
  return (
    <node {...SCREEN} use={{ BlockTouch: {} }}>
      {/* tall phones see a little of the walls around */}
      <sprite frame="2d/ui/_common/singleColor" {...SCREEN} color={wall} />
      <node name="CC_nodeRoom">
        <node name="CC_nodeLit" use={{ LightMap: { tint: NIGHT } }}>
          <sprite frame={`game/city/${area}`} anchorX={0} anchorY={1} />
          {floor}
          {furniture.filter(({ y }) => y >= bed.y).map(stand)}
          <node name="CC_nodeDoor" x={bed.x - 42} y={bed.y + 66} />
          {children}
          <node name="CC_nodeRole" x={from.x} y={-from.y}>
            <sprite name="yz" frame="2d/people/shadow" width={62} height={20} />
            <skeleton name="role" path="2d/spine/zhujue" animation="idle" width={72} height={115} anchorY={0} />
            {/* his face is never blue */}
            <Light y={80} glow={{ color: 0xffc890, radius: 130 }} />
          </node>
          <node name="CC_nodeQuilt" x={bed.x} y={bed.y}>
            <sprite frame={`2d/ui/sleep/${quilt}`} x={30} y={64} />
            <sprite frame="2d/ui/sleep/shoes" y={-20} />
          </node>
          {furniture.filter(({ y }) => y < bed.y).map(stand)}
        </node>
        {/* window, bulbs and words stay when the light is out */}
        <node name="CC_nodeMask" x={384} y={-576} active={false}>
          <sprite frame="2d/ui/_common/singleColor" width={1800} height={2400} color={0x080b24} opacity={105} />
        </node>
        <sprite frame={`2d/ui/sleep/${area}Moon`} {...view} />
        <sprite name="CC_nodeRain" frame={`2d/ui/sleep/${area}Rain`} {...view} active={false} />
        {bright}
        <Bubble name="CC_nodePaopao" textName="CC_labelPaoao" textWidth={176} x={bed.x - 14} y={bed.y + 134} />
      </node>
      <node name="CC_nodeNear" x={bed.x - 108} />
      <Plate name="CC_nodeNightTitle21" width={190} y={468}>
        <sprite frame="2d/ui/kit/moon" x={-75} />
        <Text text="夜间 21:50" fontSize={22} bold color={white} x={16} />
      </Plate>
      <node
        name="CC_LRB_buttonSkip"
        width={110}
        height={72}
        x={216}
        y={-456}
        active={false}
        use={{ ScleableButton: {} }}
      >
        <Bright text="跳过 >" fontSize={24} />
      </node>
    </node>
  );
}
