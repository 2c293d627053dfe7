/*
 * Draws a button with a price flag hanging below its middle. CC_nodeFish is an empty holder and
 * the price label has no text until both are filled in.
 */
import { Text } from '../kit';

export default (
  <node name="CC_buttonFish" width={90} height={110} use={{ ScleableButton: {} }}>
    <sprite frame="2d/ui/kit/shadow" name="CC_nodeShadow" width={80} height={20} y={-14} />
    <node name="CC_nodeFish" y={10} />
    <node name="CC_nodeFlag" y={-42}>
      <sprite name="CC_spriteFlag" frame="2d/ui/shop/flag-white" mode="sliced" width={78} height={31} />
      <Text name="CC_labelPrice" fontSize={18} bold y={1} />
    </node>
  </node>
);
