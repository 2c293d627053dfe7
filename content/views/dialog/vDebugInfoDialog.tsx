/*
 * Dims the screen behind two empty nodes, a menu starting at the top left and an information area.
 */
import { SCREEN } from '../../screen';
import { Box } from '../kit';

export default (
  <node name="vDebugInfoDialog" width={576} height={1024}>
    <Box name="bg" {...SCREEN} radius={0} colour={0} opacity={190} use={{ BlockTouch: {} }} />
    <node name="CC_nodeMenu" x={-285} y={500} />
    <node name="CC_nodeInfo" width={560} height={760} y={-95} />
  </node>
);
