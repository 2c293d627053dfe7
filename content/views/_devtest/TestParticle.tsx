/*
 * Lays out the particle test; the front box shares the preview's height, is half transparent and
 * starts inactive.
 */
import { Box } from '../kit';
import { Ground } from '../kit/devtest';

export default (
  <Ground name="TestParticle" title="Particle">
    <node name="CC_nodeMenu" x={-280} y={436} />
    <node name="CC_nodePreview" y={120} />
    <Box name="CC_nodeFront" width={180} height={180} y={120} opacity={128} active={false} />
    <node name="CC_nodeContent" width={560} height={440} y={-280} />
  </Ground>
);
