import { Ground } from '../kit/devtest';

export default (
  <Ground name="TestAnimNode" title="AnimNode">
    <node name="CC_nodeRoot" y={215} />
    <node name="CC_nodeMenu" x={-280} y={450} />
    <node name="CC_layoutList" width={560} height={400} y={-210} />
  </Ground>
);
