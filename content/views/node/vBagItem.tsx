/*
 * A bag slot that works as a button, with two selection marks that start hidden: one under the
 * icon, one over everything.
 */
import { Box, Bright, colours } from '../kit';

/**
 * The amount's right edge stays at x 39, so longer numbers grow to the left.
 */
export default (
  <node name="CC_buttonItem" width={94} height={94} use={{ ScleableButton: {} }}>
    <sprite name="CC_spriteSlot" frame="2d/ui/kit/slotEmpty" width={94} height={94} />
    <Box name="CC_nodeSelect1" width={84} height={84} colour={colours.white} opacity={110} active={false} />
    <sprite name="CC_spriteIcon" width={62} height={62} y={6} />
    <Bright name="CC_labelAmount" align="right" outline={colours.ink} outlineWidth={5} x={39} y={-31} />
    <sprite name="CC_nodeSelect2" frame="2d/ui/kit/slotOn" mode="sliced" width={104} height={104} active={false} />
  </node>
);
