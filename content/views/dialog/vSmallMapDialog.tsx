/*
 * Lays out a city map at half size, with marks for places, a dotted rickshaw route, named stands
 * and the player's pin. City coordinates pass through onPicture with a factor of 1/2, so marks,
 * dots and stands share one scale with the picture. What belongs to the map is a child of
 * CC_nodeRoot and moves with it when dragged; the garden colour, the driver's panel and the close
 * button lie outside and stay put. The route, the stand names, the bike and the driver's panel
 * start inactive.
 */
import { MAP, onPicture } from '../../city/plan';
import { FARE, ROUTE, STANDS } from '../../city/rickshaws';
import { SCREEN } from '../../screen';
import { Box, Bright, CloseButton, Gold, Panel, Plate, Text, Title } from '../kit';
import { ink2, white } from '../kit/colours';
import type { PartProps } from '../kit/props';
import { Rickshaw } from '../kit/rickshaw';
import { ShopFront } from '../kit/shop';

/**
 * A 72 square around a 48 icon, which leaves a margin of 12 on each side. Position and active come
 * in through rest; name and size are written after it, so they win over anything passed in.
 * Children follow the icon, as with the name plate of the house.
 */
const Mark = ({ name, icon, children, ...rest }: PartProps<{ name: string; icon: string }>) => (
  <node {...rest} name={name} width={72} height={72}>
    <sprite frame={`2d/ui/icon/${icon}`} width={48} height={48} />
    {children}
  </node>
);

/** the way from stand to stand, as a string of dots */
const STEP = 50;
/**
 * Worked out once, when the module loads. Dropping the first point makes each entry the end of a
 * stretch, while the same index in ROUTE is its start.
 */
const dots = ROUTE.slice(1).flatMap(([toX, toY], i) => {
  const [x, y] = ROUTE[i];
  // Rounding fits a whole number of equal steps into the stretch: a length of 320 gives 6 steps of
  // about 53. A stretch shorter than 25 gives 0 and gets no dots, and since the callback then
  // never runs, nothing is divided by 0.
  const count = Math.round(Math.hypot(toX - x, toY - y) / STEP);
  // n stops one short of count, so the end point is left to the next stretch, which starts there
  // with n = 0. Otherwise corners would get two dots. The very last point of the route gets none.
  return Array.from({ length: count }, (_, n) =>
    onPicture(x + ((toX - x) * n) / count, y + ((toY - y) * n) / count, 1 / 2),
  );
});
/**
 * Used twice over the same points, first white at 22 and then orange at 15, which leaves a white
 * rim of 3.5 around each dot. The order matters, since the larger white discs would otherwise
 * cover the orange ones.
 */
const Dots = ({ size, colour }: { size: number; colour: number }) => (
  <node>
    {dots.map((at) => (
      <sprite frame="2d/ui/kit/disc" width={size} height={size} color={colour} {...at} />
    ))}
  </node>
);

/** Half the size of the city; the plan is dragged under the screen. */
export default (
  <node name="vSmallMapDialog" width={576} height={1024}>
    {/* gardens around the city */}
    <Box {...SCREEN} radius={0} colour={0xa2db7e} />
    <node name="CC_nodeRoot" width={1482} height={MAP.height / 2}>
      <sprite name="CC_spriteBg" frame="2d/ui/smallDialog/map" width={1482.5} height={MAP.height / 2} />
      <node name="CC_nodeRoutes" active={false}>
        <Dots size={22} colour={white} />
        <Dots size={15} colour={0xff9430} />
      </node>
      <Mark name="CC_nodeSmallBank" icon="bank" {...onPicture(1225, 514, 1 / 2)} />
      <Mark name="CC_nodeSmallClinic" icon="clinic" {...onPicture(2130, 2194, 1 / 2)} />
      <Mark name="CC_nodeHome" icon="house">
        <Plate width={54} height={34} y={-38}>
          <Text text="家" fontSize={21} bold color={white} />
        </Plate>
      </Mark>
      <node name="CC_nodeBike" width={96} height={120} active={false}>
        <node name="pin">
          <sprite frame="2d/ui/kit/shadow" width={70} height={18} y={-44} />
          <sprite frame="2d/ui/kit/hudButton" width={92} height={98} y={-2} />
          <sprite frame="2d/vehicle/rickshaw" width={68} height={55} x={1} y={5} />
        </node>
      </node>
      <node name="CC_nodeNames" z={1} active={false}>
        {STANDS.map(({ name, at: [x, y] }) => (
          <node {...onPicture(x, y, 1 / 2)}>
            <Plate name="place" width={name.length * 21 + 54} height={34} y={-60}>
              <Text text={name} fontSize={21} bold color={white} />
            </Plate>
            <node name="here" active={false}>
              <sprite frame="2d/ui/kit/disc" width={92} height={40} color={0x36c26b} opacity={110} y={-20} />
              <sprite frame="2d/ui/kit/disc" width={58} height={25} color={0x36c26b} opacity={190} y={-20} />
              <Box width={116} height={34} radius={14} colour={0x1d8f49} y={-60}>
                <Text text="你在这里" fontSize={21} bold color={white} />
              </Box>
            </node>
          </node>
        ))}
      </node>
      <Mark name="CC_nodeDeliveryStart" icon="shop" active={false} />
      <Mark name="CC_nodeDeliveryEnd" icon="house" active={false} />
      <Mark name="CC_nodeTarget" icon="target" active={false}>
        <Bright name="task" text="" fontSize={22} outlineWidth={6} y={-36} />
      </Mark>
      <node name="CC_nodePoint" z={2}>
        <sprite frame="2d/ui/kit/portrait" mode="sliced" width={56} height={62} y={38} />
        <sprite frame="2d/head/zhujue" width={46} height={46} y={40} />
        <sprite frame="2d/ui/kit/dot" />
      </node>
    </node>
    <node name="CC_nodeRide" active={false}>
      <ShopFront look="green" title="去哪儿？" icon="2d/vehicle/rickshaw" />
      <Panel name="CC_LB_nodeDriver" width={548} height={150} y={-416}>
        <Rickshaw waiting x={-182} y={-50} scale={0.72} />
        <Title text="车夫老马" align="left" x={14} y={38} />
        <Text text="点一个车站，坐稳就走！" fontSize={21} align="left" color={ink2} x={14} y={4} />
        <Plate width={126} height={36} x={78} y={-38}>
          <sprite frame="2d/ui/kit/coin" width={34} height={34} x={-46} />
          <Gold name="CC_labelPrice" text={`${FARE} / 次`} fontSize={20} x={14} />
        </Plate>
      </Panel>
    </node>
    <CloseButton name="CC_LLT_buttonClose" x={-240} y={464} />
  </node>
);
