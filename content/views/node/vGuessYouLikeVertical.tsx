/*
 * A titled dark box over a masked row. The inner box is anchored left at x -195, half of the
 * mask's 390, so its content starts at the mask's left edge.
 */
import { Title } from '../kit';

export default (
  <node width={420} height={180}>
    <node name="CC_nodeBg" width={420} height={180}>
      <sprite name="CC_spriteBg" frame="2d/ui/kit/darkBox" mode="sliced" width={420} height={180} />
      <Title text="大家都在玩" fontSize={24} color={0xffffff} y={62} />
      <mask name="CC_nodeMask" width={390} height={112} y={-20}>
        <node name="CC_layoutBox" width={390} height={112} anchorX={0} x={-195} />
      </mask>
    </node>
  </node>
);
