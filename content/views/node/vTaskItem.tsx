/*
 * Draws a row of 450 by 135 with title, marks, progress, rewards and description. Several nodes
 * share a place and are told apart by being active: new and ready at the title's start, executing
 * and finish on the middle line, CC_buttonTopping and CC_nodeTopping at the upper right. Both
 * topping nodes are active as built, so one has to be hidden. CC_labelShortDesc comes after the
 * two middle groups, so it is drawn over the bar as well as over the finished box, which both
 * begin at x -163.
 */
import { Bar, Box, Bright, colours, Text, Title } from '../kit';

/**
 * The number goes into all three names: 1 gives CC_nodeReward1, CC_spriteReward1 and
 * CC_labelReward1. The layout grows with its label, and the layout around it sets the second
 * reward 8 after the first, so a long first amount pushes the second to the right.
 */
const reward = (number: number) => (
  <layout name={`CC_nodeReward${number}`} height={32} grow align="start" cross="center" spacing={2}>
    <sprite name={`CC_spriteReward${number}`} width={30} height={30} />
    <Bright name={`CC_labelReward${number}`} fontSize={18} outline={colours.ink} />
  </layout>
);

/** One chain of tasks, in the list of all. */
export default (
  <node width={450} height={135}>
    <sprite name="CC_nodeHalo" frame="2d/ui/task/halo" mode="sliced" width={462} height={146} active={false} />
    <sprite name="CC_spriteBg" frame="2d/ui/task/bg1" mode="sliced" width={450} height={135} />
    <Title name="CC_labelTitle" align="left" x={-163} y={42} />
    <node x={-163} y={42}>
      <node name="CC_nodeNew" active={false}>
        <Box width={36} height={30} colour={colours.fill('red')} />
        <Bright text="新" fontSize={18} outline={colours.lip('red')} />
      </node>
      <node name="CC_nodeReady" active={false}>
        <Box width={72} height={28} colour={colours.fill('green')} />
        <Bright text="可领奖" fontSize={18} outline={colours.lip('green')} />
      </node>
    </node>
    <node name="CC_nodeExecuting">
      <Bar name="CC_progress" width={236} height={28} colour="green" x={-45} y={6} />
      <layout x={80} y={6} anchorX={0} height={32} grow align="start" cross="center" spacing={8}>
        {reward(1)}
        {reward(2)}
      </layout>
      <sprite name="CC_spriteHead" width={46} height={46} x={188} y={-34} />
    </node>
    <node name="CC_nodeFinish" active={false}>
      <Box width={254} height={28} x={-36} y={6} colour={0xd9c49d} />
      <sprite frame="2d/ui/task/stamp" x={171} y={20} />
    </node>
    <Bright name="CC_labelShortDesc" fontSize={18} align="left" x={-149} y={6} outline={0x4a2a1c} />
    <Text
      name="CC_labelDesc"
      fontSize={18}
      lineHeight={22}
      color={colours.ink2}
      align="left"
      x={-163}
      y={-34}
      width={320}
      height={48}
    />
    <node name="CC_nodeContinue" active={false} />
    <node name="CC_buttonTopping" width={100} height={72} x={168} y={45} use={{ ScleableButton: {} }}>
      <node scale={0.78}>
        <sprite frame="2d/ui/kit/button/blue46" mode="sliced" width={110} height={56} y={-5} />
        <Bright text="置 顶" fontSize={23} outline={colours.lip('blue')} />
      </node>
    </node>
    <Box name="CC_nodeTopping" width={92} height={34} radius={14} colour={colours.paper3} x={167} y={43}>
      <Text text="已置顶" fontSize={18} bold color={colours.ink2} />
    </Box>
  </node>
);
