/*
 * An icon with its name below it. The button node is moved down by 22 to take in the name, and the
 * icon's y of 22 brings it back to the root's centre.
 */
import { Bright } from '../kit';

export default (
  <node name="vPhoneBtn" width={94} height={92}>
    <node name="CC_buttonItem" width={112} height={136} y={-22} use={{ ScleableButton: {} }}>
      <sprite name="CC_spriteIcon" width={94} height={92} y={22} />
      <Bright name="CC_labelName" text="" fontSize={22} outline={0x3a5f94} y={-48} />
    </node>
  </node>
);
