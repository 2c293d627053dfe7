/*
 * A row as wide as the chat around one OtherMessage.
 */
import { CHAT_WIDTH, OtherMessage } from '../kit';

export default (
  <node name="vTalkLeftItem" width={CHAT_WIDTH} height={55}>
    <OtherMessage name="CC_nodeMessage" />
  </node>
);
