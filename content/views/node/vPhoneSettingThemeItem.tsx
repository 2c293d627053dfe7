/*
 * A row whose background is a sprite with no frame until one is set. The chosen mark is 364 by 54
 * on a row of 356 by 46, so it stands out by 4 all around.
 */
import { Bright } from '../kit';

export default (
  <node name="vPhoneSettingThemeItem" width={356} height={46}>
    <node name="CC_buttonItem" width={356} height={46} use={{ ScleableButton: {} }}>
      <sprite name="CC_spriteIcon" width={356} height={46} />
      <Bright name="CC_labelName" text="" fontSize={23} width={180} height={34} />
      <node name="CC_nodeCur">
        <sprite frame="2d/ui/phone/chosen" mode="sliced" width={364} height={54} />
        <sprite frame="2d/ui/kit/done" width={26} height={26} x={156} />
      </node>
    </node>
  </node>
);
