import { Box } from '../kit';
import { Ground } from '../kit/devtest';

export default (
  <Ground name="TestParticle" title="Particle">
    <node name="CC_nodeMenu" x={-280} y={450} />
    <node name="CC_nodePreview" y={145} />
    <Box name="CC_nodeFront" width={180} height={180} y={145} opacity={128} active={false} />
    <node name="CC_nodeContent" width={560} height={400} y={-210} />
  </Ground>
);
