/*
 * Sets out menu, map and groups for the drawcall test, with a cost label that reads "…" at first.
 */
import { Text } from '../kit';
import { white } from '../kit/colours';
import { Ground } from '../kit/devtest';

export default (
  <Ground name="TestDrawcall" title="Drawcall">
    <node name="CC_nodeMenu" x={-280} y={436} />
    <node name="CC_nodeMap" y={-60} />
    <node name="CC_nodeGroups" y={-85} />
    <Text name="CC_labelCost" text="…" align="left" x={-270} y={-465} fontSize={18} color={white} />
  </Ground>
);
