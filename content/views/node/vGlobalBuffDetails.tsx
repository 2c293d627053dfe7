import { colours, Text } from '../kit';

export default (
  <node width={196} height={110}>
    <sprite name="CC_nodeBg" frame="2d/ui/kit/darkBox" mode="sliced" width={196} height={110} />
    <layout name="CC_nodeLayout" direction="vertical" width={176} spacing={4} growAcross>
      <Text name="CC_labelName" fontSize={21} bold color={colours.gold} />
      <richtext name="CC_richTextDesc" fontSize={18} maxWidth={300} color={colours.white} />
      <Text name="CC_labelTime" fontSize={18} color={0xffdf9e} />
    </layout>
  </node>
);
