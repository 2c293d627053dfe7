/*
 * Shows a native advertisement as a panel with a picture, a title and description, its source and
 * a button to follow it. Picture, text block and button are separate touch targets, and a
 * full-screen one waits behind the panel, switched off.
 */
import { Button, Panel, Text } from '../kit';

/**
 * The panel blocks touches, so even with the full-screen target on, a tap on bare panel does not
 * fall through to it. The close button's lower edge is at 316 - 36 = 280, exactly the panel's top,
 * so the two do not overlap.
 */
export default (
  <node width={576} height={1024}>
    <node name="CC_buttonFullScreen" width={576} height={1024} active={false} use={{ ScleableButton: {} }} />
    <Panel width={520} height={560} use={{ BlockTouch: {} }}>
      <node name="CC_buttonContent" width={480} height={280} y={108} use={{ ScleableButton: {} }}>
        <sprite name="CC_spriteIcon" width={480} height={270} />
      </node>
      <node name="CC_buttonContentSmall" width={480} height={96} y={-98} use={{ ScleableButton: {} }}>
        <Text name="CC_labelTitle" text="标题" bold align="left" width={460} height={36} x={-230} y={26} />
        <Text name="CC_labelDesc" text="" fontSize={20} align="left" width={460} height={30} x={-230} y={-12} />
      </node>
      <Text text="广告" fontSize={18} align="left" width={44} x={-230} y={-160} opacity={150} />
      <Text
        name="CC_labelAdSource"
        text=""
        fontSize={18}
        align="left"
        width={300}
        height={24}
        x={-182}
        y={-160}
        opacity={150}
      />
      <Button name="CC_buttonGo" text="点击下载" textName="CC_labelTargetTitle" width={260} height={66} y={-222} />
    </Panel>
    <node name="CC_buttonClose" width={72} height={72} x={236} y={316} use={{ ScleableButton: {} }}>
      <sprite name="CC_spriteButtonClose" frame="_zbsdk_ui/native_adv_close" />
    </node>
  </node>
);
