import { Bright } from '../kit';

export default (
  <node name="vPhoneBtn" width={94} height={92}>
    <node name="CC_buttonItem" width={94} height={92} use={{ ScleableButton: {} }}>
      <sprite name="CC_spriteIcon" width={94} height={92} />
    </node>
    <Bright name="CC_labelName" text="" fontSize={22} outline={0x3a5f94} y={-70} />
  </node>
);
