/*
 * Shows six captioned texts in two columns on a dark sheet. Part hangs a block from its upper
 * edge, so a column is laid out by stepping down: the left one goes 305, 100, -105, and a step of
 * 205 is more than the 24 + 158 = 182 a block needs.
 */
import { Box, Text } from '../kit';
import { gold, white } from '../kit/colours';

/**
 * The columns are centred 288 apart and the text is 8 narrower than this, 274, which leaves 14
 * between them.
 */
const WIDTH = 282;
const CAPTION = 24;

interface PartProps {
  name: string;
  text: string;
  x: number;
  y: number;
  /**
   * The default holds eight lines of 19, which take 152. With 232, twelve lines fit, and the block
   * ends at 305 - 24 - 232 = 49, just above the next one at 45.
   */
  height?: number;
}

/** eight lines below their caption; `y` is the upper edge */
const Part = ({ name, text, x, y, height = 158 }: PartProps) => (
  <node x={x} y={y}>
    <Text text={text} fontSize={18} bold color={gold} y={-CAPTION / 2} />
    <Text
      name={name}
      width={WIDTH - 8}
      height={height}
      y={-CAPTION - height / 2}
      fontSize={18}
      lineHeight={19}
      valign="top"
      align="center"
      color={white}
    />
  </node>
);

/** What the statistics were told, over everything else. Touches go through it. */
export default (
  <node name="vStatisticsInfo" width={576} height={1024}>
    <node name="CC_LT_nodeMid" width={576} height={620} y={202}>
      <Box width={576} height={620} radius={0} colour={0} opacity={190} />
      <Part name="CC_labelViewName" text="最近打开过的界面" x={-144} y={305} />
      <Part name="CC_labelTriggerVideoAd" text="最近触发的视频" x={-144} y={100} />
      <Part name="CC_labelTriggerPointItem" text="最近触发的物品统计" x={-144} y={-105} />
      <Part name="CC_labelCurrViewPoints" text="界面识别到统计点" x={144} y={305} height={232} />
      <Part name="CC_labelTriggerPointTimeStart" text="最近触发的关卡统计开始" x={144} y={45} />
      <Part name="CC_labelTriggerPointTimeOver" text="最近触发的关卡统计完成" x={144} y={-137} />
    </node>
  </node>
);
