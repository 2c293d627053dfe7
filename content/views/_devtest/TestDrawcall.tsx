import { Text } from '../kit';
import { white } from '../kit/colours';
import { Ground } from '../kit/devtest';

export default (
  <Ground name="TestDrawcall" title="Drawcall">
    <node name="CC_nodeMenu" x={-280} y={450} />
    <node name="CC_nodeMap" y={-20} />
    <node name="CC_nodeGroups" y={-60} />
    <Text name="CC_labelCost" text="…" align="left" x={-270} y={-405} fontSize={18} color={white} />
  </Ground>
);
