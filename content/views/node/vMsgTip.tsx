/*
 * A line of text over a sliced plate, which can change its width without distorting the corners.
 */
import { Text } from '../kit';
import { white } from '../kit/colours';

export default (
  <node name="vMsgTip">
    <sprite name="CC_nodeBg" frame="2d/ui/kit/tip" mode="sliced" width={300} height={52} />
    <Text name="CC_labelContent" text="提示" bold color={white} />
  </node>
);
