/*
 * Presents a character on a large card with picture, name, description and tag over a burst of
 * rays, with a button below to put it away.
 */
import { Box, Button, colours, Text } from '../kit';

/**
 * Only the shadow box takes its size from here; the lip and card sprites repeat 452 by 760 and
 * must be changed with it. "as const" keeps the radius typed as the literal 30 instead of number.
 */
const card = { width: 452, height: 760, radius: 30 as const };

/**
 * Shadow, lip and card are the same size at y -16, -8 and 0, so each lower layer shows as an edge
 * 8 high.
 */
export default (
  <node width={576} height={1024}>
    <node name="CC_nodeRoot" y={36}>
      <sprite
        name="CC_nodeRays"
        frame="2d/effect/rays"
        width={1500}
        height={1500}
        y={76}
        color={0xfff3c0}
        opacity={60}
      />
      <Box {...card} colour={0x150a06} opacity={90} y={-16} />
      <sprite name="CC_spriteLip" frame="2d/ui/kit/round30" mode="sliced" width={452} height={760} y={-8} />
      <sprite name="CC_spriteCard" frame="2d/ui/kit/round30" mode="sliced" width={452} height={760} />
      <Box width={430} height={738} radius={20} colour={colours.paper} />
      <sprite name="CC_spriteIcon" width={534} height={480} y={119} />
      <sprite name="CC_spriteName" width={310} height={130} y={-142} />
      <Text name="CC_labelDesc" align="left" fontSize={25} lineHeight={39} anchorY={1} x={-172} y={-198} width={350} />
      <sprite name="CC_spriteTag" width={160} height={60} x={122} y={-318} angle={9} />
      <sprite name="CC_nodeNew" frame="2d/love/new" x={-190} y={346} />
    </node>
    <Button name="CC_buttonClose" text="收 起" width={220} height={68} y={-420} />
    <node name="CC_LLB_nodeLovePos" x={-288} y={-512} />
  </node>
);
