/*
 * Lays out an ad banner of 576 by 140: icon, title, description and source on the left, the button
 * that opens the ad on the right and a close button at the upper corner.
 */
import { Box, Button, colours, PictureButton, Text } from '../kit';

/**
 * Anchored at the lower edge, so y counts up from there and the middle is 70, where the box and
 * the icon stand. BlockTouch keeps touches on the banner from what lies behind it.
 */
export default (
  <node width={576} height={140} anchorY={0}>
    <node name="CC_nodeParent" width={576} height={140} anchorY={0} use={{ BlockTouch: {} }}>
      <Box width={576} height={140} y={70} radius={14} colour={colours.white} />
      <sprite name="CC_spriteIcon" frame="_zbsdk_ui/sample_icon" width={104} height={104} x={-222} y={70} />
      <Text name="CC_labelTitle" text="标题" bold align="left" width={250} height={36} x={-156} y={104} />
      <Text name="CC_labelDesc" text="" fontSize={18} align="left" width={250} height={28} x={-156} y={70} />
      <Text text="广告" fontSize={18} align="left" width={44} x={-156} y={34} opacity={150} />
      <Text
        name="CC_labelAdSource"
        text=""
        fontSize={18}
        align="left"
        width={190}
        height={24}
        x={-108}
        y={34}
        opacity={150}
      />
      <Button
        name="CC_buttonGo"
        text="查看广告"
        textName="CC_labelTargetTitle"
        width={136}
        height={66}
        x={170}
        y={62}
        size={24}
      />
      <PictureButton name="CC_buttonClose" frame="_zbsdk_ui/native_adv_close" x={264} y={122} />
    </node>
  </node>
);
