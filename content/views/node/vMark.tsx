/*
 * A red badge with a count. The label is the badge's child, so hiding the badge hides the number
 * too.
 */
import { Text } from '../kit';
import { white } from '../kit/colours';

export default (
  <node name="vMark">
    <sprite name="CC_nodeRedPoint" frame="2d/ui/kit/badge" mode="sliced" width={34} height={34}>
      <Text name="CC_labelCount" text="1" fontSize={18} bold color={white} y={1} />
    </sprite>
  </node>
);
