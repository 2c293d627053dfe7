/*
 * Builds a full-screen page with a title, a Back button and a vertical list inside a scroll view.
 * The list starts with one button without text, which serves as the pattern for its rows. The
 * background exceeds the 576 by 1024 root, so larger screens stay covered.
 */
import { Box, Button, Text } from '../kit';

export default (
  <node name="vDevTestScene" width={576} height={1024} use={{ Widget: { stretch: true } }}>
    <Box name="CC_layoutBackground" width={768} height={1400} radius={0} colour={0x2b3a4a} />
    <Text name="CC_labelTitle" text="测试场景" fontSize={34} y={468} color={0xffffff} />
    <scrollview name="CC_scrollViewList" width={540} height={920} y={-40}>
      <mask name="view" width={540} height={920}>
        <layout name="content" width={540} height={920} direction="vertical" spacing={10}>
          <Button
            name="CC_nodeButtonItemTemplate"
            textName="Label"
            text=""
            kind="secondary"
            width={500}
            height={66}
            size={26}
          />
        </layout>
      </mask>
    </scrollview>
    <Button name="CC_buttonBack" text="Back" width={104} height={62} x={-230} y={474} />
  </node>
);
