/*
 * A slot button with the icon raised by 8 to make room for the amount, which is drawn over the
 * icon's lower part.
 */
import { Bright, colours } from '../kit';

export default (
  <node name="CC_buttonClick" width={81} height={81} use={{ ScleableButton: {} }}>
    <sprite name="CC_spriteSlot" frame="2d/ui/shop/place" mode="sliced" width={81} height={81} />
    <sprite name="CC_spriteIcon" width={54} height={54} y={8} />
    <Bright name="CC_labelAmount" fontSize={18} outline={colours.ink} outlineWidth={4} width={79} height={24} y={-27} />
  </node>
);
