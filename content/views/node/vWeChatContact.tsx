/*
 * Draws a contact's row with icon, name, a line of text and a time. A faint brown box is drawn
 * first and 3 lower, so it shows as an edge under the cell. Name and text share x -135, clear of
 * the icon, which ends at -149.
 */
import { Box, Small, Text, Title } from '../kit';
import { ink2 } from '../kit/colours';

export default (
  <node name="vWeChatContact" width={450} height={86}>
    <Box width={450} height={83} radius={20} colour={0x6b4a30} opacity={31} y={-3} />
    <Box name="CC_nodeCell" width={450} height={83} radius={20} />
    <sprite name="CC_spriteIcon" width={62} height={62} x={-180} />
    <Title name="CC_labelName" text="" fontSize={23} align="left" width={250} height={34} x={-135} y={15} />
    <Text
      name="CC_labelContent"
      text=""
      fontSize={19}
      align="left"
      color={ink2}
      width={262}
      height={30}
      x={-135}
      y={-16}
    />
    <Small name="CC_labelTime" text="" align="right" x={209} y={-16} />
  </node>
);
