/*
 * Builds two debug pages for lotteries, each with a scrolling pair of text columns on top and
 * captioned, empty nodes beneath for controls to be added to. Both pages fill the same area and
 * start active, so choosing between them is left to the dialog's code.
 */
import { SCREEN } from '../../screen';
import { Box, Text } from '../kit';
import { white } from '../kit/colours';

/**
 * Upper edge of the tallies. A height of 400 gives a centre of 500 - 200 = 300 and a lower edge at
 * 100, just above the first caption at 84.
 */
const TOP = 500;

/**
 * Two notes of the default width and the spacing of 10 take 550 of the 560 units in a tally; a
 * wider default would overflow the row.
 */
const Note = ({ name, width = 270 }: { name: string; width?: number }) => (
  <Text name={name} width={width} fontSize={18} lineHeight={21} align="left" valign="top" color={white} />
);

/**
 * Left aligned, so x is where the text begins. Each captioned node sits 14 below its caption, as
 * with 84 and 70; move them together.
 */
const Caption = ({ text, y, x = -280 }: { text: string; y: number; x?: number }) => (
  <Text text={text} align="left" x={x} y={y} fontSize={18} color={white} />
);

/** two columns of numbers, as long as they come */
const Tallies = ({ left, right, height }: { left: string; right: string; height: number }) => (
  <scrollview name="tallies" width={560} height={height} y={TOP - height / 2}>
    <mask name="view" width={560} height={height}>
      <layout name="content" width={560} height={height} spacing={10} cross="start" growAcross grow={false}>
        <Note name={left} />
        <Note name={right} />
      </layout>
    </mask>
  </scrollview>
);

export default (
  <node name="vDebugLotteryInfoDialog" width={576} height={1024}>
    <Box name="bg" {...SCREEN} radius={0} colour={0x2b3a4a} use={{ BlockTouch: {} }} />
    <node name="CC_nodeLottery1" width={576} height={1024}>
      <Tallies left="CC_label1Desc" right="CC_label2Desc" height={400} />
      <Caption text="中奖图案↓" y={84} />
      <node name="CC_nodePatterns" x={-280} y={70} />
      <Caption text="中奖数量↓" y={-10} />
      <node name="CC_nodeCounts" x={-280} y={-24} />
      <Caption text="中奖倍数↓" y={-104} />
      <node name="CC_nodeTimes" x={-280} y={-118} />
      <Caption text="成就相关" y={-198} />
      <node name="CC_nodeDeeds" x={-280} y={-212} />
      <Text name="CC_labelDesc" align="left" x={-280} y={-335} fontSize={18} lineHeight={24} color={white} />
      <node name="CC_nodeStart1" x={-280} y={-400} />
    </node>
    <node name="CC_nodeLottery2" width={576} height={1024}>
      <Tallies left="CC_label3Desc" right="CC_label4Desc" height={400} />
      <Caption text="中奖局数↓" y={84} />
      <node name="CC_nodeWins" x={-280} y={70} />
      <Caption text="星星出现吗" y={-76} />
      <node name="CC_nodeStars" x={-280} y={-90} />
      <Caption text="自测用" y={-172} />
      <node name="CC_nodeTests" x={-280} y={-186} />
      <Text name="CC_labelDesc2" align="left" x={-280} y={-320} fontSize={18} lineHeight={24} color={white} />
      <node name="CC_nodeStart2" x={-280} y={-400} />
    </node>
  </node>
);
