/*
 * A dark strip with a masked row: the inner box is anchored left at x -270, the left edge of the
 * 540 wide mask.
 */
import { Box, colours } from '../kit';

export default (
  <node width={576} height={120}>
    <node name="CC_nodeBg" width={576} height={120}>
      <Box width={576} height={116} radius={14} colour={colours.ink} opacity={150} />
      <mask name="CC_nodeMask" width={540} height={112}>
        <node name="CC_layoutBox" width={540} height={112} anchorX={0} x={-270} />
      </mask>
    </node>
  </node>
);
