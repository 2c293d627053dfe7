/*
 * A card button with its title kept inside 70 by 46. The unread dot is the button's sibling, not
 * its child, and starts hidden.
 */
import { Text } from '../kit';

export default (
  <node width={84} height={60}>
    <node name="CC_buttonMemory" width={84} height={60} use={{ ScleableButton: {} }}>
      <sprite name="CC_spriteCard" frame="2d/love/memory1" />
      <Text name="CC_labelMemoryTitle" bold fontSize={18} lineHeight={20} width={70} height={46} />
    </node>
    <sprite name="CC_nodeUnread" frame="2d/ui/kit/dot" x={36} y={24} active={false} />
  </node>
);
