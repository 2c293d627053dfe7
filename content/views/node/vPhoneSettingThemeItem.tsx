import { Bright } from '../kit';

export default (
  <node name="vPhoneSettingThemeItem" width={278} height={36}>
    <node name="CC_buttonItem" width={278} height={36} use={{ ScleableButton: {} }}>
      <sprite name="CC_spriteIcon" width={278} height={36} />
      <Bright name="CC_labelName" text="" fontSize={21} width={180} height={34} />
      <node name="CC_nodeCur">
        <sprite frame="2d/ui/phone/chosen" mode="sliced" width={286} height={44} />
        <sprite frame="2d/ui/kit/done" width={26} height={26} x={120} />
      </node>
    </node>
  </node>
);
