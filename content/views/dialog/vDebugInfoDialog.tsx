import { SCREEN } from '../../screen';
import { Box } from '../kit';

/** The menu's four columns are wider than small screens: it is shown smaller. */
export default (
  <node name="vDebugInfoDialog" width={576} height={1024}>
    <Box name="bg" {...SCREEN} radius={0} colour={0} opacity={190} use={{ BlockTouch: {} }} />
    <node name="CC_nodeMenu" x={-284} y={480} scale={0.7} />
    <node name="CC_nodeInfo" width={560} height={860} y={-60} />
  </node>
);
