import { colours, Text } from '../kit';

const TOP_LEFT = { anchorX: 0, anchorY: 1 };

/** Hangs below the buff's icon, which stands at its origin. */
export default (
  <node width={196} height={110}>
    <sprite
      name="CC_nodeBg"
      frame="2d/ui/kit/darkBox"
      mode="sliced"
      width={196}
      height={110}
      x={-24}
      y={-28}
      {...TOP_LEFT}
    />
    <layout
      name="CC_nodeLayout"
      direction="vertical"
      width={176}
      x={-14}
      y={-38}
      {...TOP_LEFT}
      cross="start"
      growAcross
    >
      {/* in one line: the goals begin close below */}
      <layout spacing={16} cross="center" growAcross>
        <Text name="CC_labelName" fontSize={21} bold color={colours.gold} />
        <Text name="CC_labelTime" fontSize={18} color={0xffdf9e} />
      </layout>
      <richtext name="CC_richTextDesc" fontSize={18} maxWidth={300} color={colours.white} />
    </layout>
  </node>
);
