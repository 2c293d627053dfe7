import { Button } from '../kit';
import { ink } from '../kit/colours';

/** What the duck has to say; the tail shows where to look. */
export default (
  <node name="vGuideTip">
    <sprite name="CC_nodeBox" frame="2d/ui/guide/tip" mode="sliced" width={444} height={132} />
    <sprite name="CC_nodeTail" frame="2d/ui/guide/tail" />
    <sprite name="CC_nodeDuck" frame="2d/ui/guide/duck" anchorY={0} />
    <richtext name="CC_richTextContent" fontSize={25} lineHeight={36} color={ink} />
    <Button name="CC_buttonSure" text="我知道了" width={180} height={58} active={false} />
  </node>
);
