/*
 * Places a root node, a menu and a 560 by 500 list on the shared test ground.
 */
import { Ground } from '../kit/devtest';

export default (
  <Ground name="TestAnimNode" title="AnimNode">
    <node name="CC_nodeRoot" y={190} />
    <node name="CC_nodeMenu" x={-280} y={436} />
    <node name="CC_layoutList" width={560} height={500} y={-250} />
  </Ground>
);
