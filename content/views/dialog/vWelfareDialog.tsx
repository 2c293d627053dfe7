/*
 * Lays out the welfare dialog: a tray around an empty node, CC_nodeList.
 */
import { Dialog, Tray } from '../kit';

export default (
  <node width={576} height={1024}>
    <Dialog title="福利" width={520} height={660}>
      <Tray width={470} height={540} y={-10}>
        <node name="CC_nodeList" width={450} height={520} />
      </Tray>
    </Dialog>
  </node>
);
