/*
 * A 150 by 112 plate with icon and name in the upper half and the price in the lower. The price is
 * aligned right at x 71, close to the plate's edge at 75, so a longer number grows towards its
 * caption.
 */
import { colours, Text } from '../kit';

export default (
  <node width={150} height={112}>
    <sprite name="CC_spriteBack" frame="2d/ui/kit/round14" mode="sliced" width={150} height={112} opacity={22} />
    <sprite frame="2d/ui/kit/disc" width={52} height={52} x={-42} y={24} color={0xd8eff8} />
    <sprite name="CC_spriteIcon" width={46} height={46} x={-42} y={24} />
    <Text name="CC_labelName" fontSize={22} bold color={0xf4fbf4} align="left" width={84} height={34} x={-12} y={24} />
    <Text text="单价:" fontSize={19} color={0xa9cdbf} align="left" x={-70} y={-30} />
    <Text
      name="CC_labelPrice"
      fontSize={20}
      bold
      color={colours.white}
      align="right"
      width={100}
      height={30}
      x={71}
      y={-30}
    />
    <sprite name="CC_spriteWay" x={-22} y={42} />
  </node>
);
