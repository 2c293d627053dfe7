/*
 * A row as wide as the chat around one OwnMessage.
 */
import { CHAT_WIDTH, OwnMessage } from '../kit';

export default (
  <node name="vTalkRightItem" width={CHAT_WIDTH} height={55}>
    <OwnMessage name="CC_nodeMessage" />
  </node>
);
