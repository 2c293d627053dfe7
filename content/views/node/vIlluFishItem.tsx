/*
 * Draws a card button with an icon and a name. CC_nodeTagNone, with its own card picture and the
 * text 未遇见, comes later and so lies over them once active; it starts hidden, as does the selection
 * frame.
 */
import { Text } from '../kit';

export default (
  <node name="CC_buttonClick" width={96} height={88} use={{ ScleableButton: {} }}>
    <sprite frame="2d/ui/fish/card" y={-2} />
    <sprite name="CC_spriteIcon" width={54} height={54} y={14} />
    <Text name="CC_labelName" fontSize={18} bold width={86} height={28} y={-26} />
    <node name="CC_nodeTagNone" active={false}>
      <sprite frame="2d/ui/fish/unknown" y={-2} />
      <Text text="未遇见" fontSize={18} bold color={0xb79a6b} y={-26} />
    </node>
    <sprite name="CC_nodeSelect" frame="2d/ui/kit/slotOn" mode="sliced" width={106} height={98} active={false} />
  </node>
);
