/*
 * A slot button with icon and amount. The selection frame is 108 wide against the slot's 98, so it
 * stands out by 5 on either side; it starts hidden.
 */
import { Bright, colours } from '../kit';

export default (
  <node name="CC_buttonItem" width={100} height={100} use={{ ScleableButton: {} }}>
    <sprite name="CC_spritePlace" frame="2d/ui/shop/place" mode="sliced" width={98} height={98} />
    <sprite name="CC_spriteIcon" width={66} height={66} y={6} />
    <Bright name="CC_labelAmount" align="right" outline={colours.ink} outlineWidth={5} x={42} y={-34} />
    <sprite name="CC_nodeSelect" frame="2d/ui/kit/slotOn" mode="sliced" width={108} height={108} active={false} />
  </node>
);
