/*
 * Explains the evil eye: what it reveals about goods, how strong it is now, and which achievements
 * strengthen it. The upper half is a fixed illustration, with an eye casting three beams on three
 * sample goods. The panel below holds three values and seven bonus buttons, whose pictures and
 * captions come from SOURCES, partly built from the LOVERS cast list. Values and the state of each
 * bonus are named nodes, set from outside.
 */
import { LOVERS } from '../../cast';
import { SCREEN } from '../../screen';
import { Box, Bright, CloseButton, Panel, Ribbon, Text } from '../kit';
import { ink2, white } from '../kit/colours';

/**
 * Used for the three strength values in the panel.
 */
const VIOLET = 0x5d2f8f;
/**
 * One index for each bonus button, named CC_buttonMark1 to CC_buttonMark7. SOURCES needs an entry
 * for every index: three stages plus at least four entries in LOVERS, or reading the picture of a
 * mark fails while the template is being built. Additional lovers would get no button.
 */
const MARKS = [0, 1, 2, 3, 4, 5, 6];

/**
 * The picture is anchored at its foot, so goods of different heights (96, 110 and 78) all stand on
 * the same shadow.
 */
const Goods = ({
  x,
  frame,
  size,
  rate,
  colour,
}: {
  x: number;
  frame: string;
  /**
   * Width first, then height.
   */
  size: [number, number];
  /**
   * Finished text, with sign and percent mark; nothing is calculated from it.
   */
  rate: string;
  colour: number;
}) => (
  <node x={x} y={-20}>
    <sprite frame="2d/ui/kit/shadow" width={164} height={34} y={-6} color={0x9a6ae6} opacity={255} />
    <sprite frame={frame} width={size[0]} height={size[1]} anchorY={0} />
    <sprite frame="2d/ui/evilEye/plate" mode="sliced" width={146} height={48} y={-26} />
    <sprite frame="2d/ui/kit/eye" width={30} height={30} x={-50} y={-24} />
    <Text text={rate} fontSize={23} bold color={colour} x={16} y={-24} />
  </node>
);

/**
 * The type picks the picture, strength1 to strength3, and says nothing about the place: the panel
 * shows types 1, 3 and 2 from left to right.
 */
const Value = ({ type, name, label, x }: { type: number; name: string; label: string; x: number }) => (
  <node x={x} y={104}>
    <sprite frame="2d/ui/kit/round20" mode="sliced" width={164} height={116} color={0xefe3ff} />
    <sprite frame={`2d/ui/evilEye/strength${type}`} x={-46} y={18} />
    <Text name={name} text="3次" fontSize={34} bold color={VIOLET} x={30} y={18} width={98} height={48} />
    <Text text={label} fontSize={20} bold color={ink2} y={-36} />
  </node>
);

/** who makes the eye stronger: three steps of life, four friends */
const SOURCES: [frame: string, name: string][] = [
  ['2d/ui/evilEye/stage1', '人生1'],
  ['2d/ui/evilEye/stage2', '人生2'],
  ['2d/ui/evilEye/stage3', '人生3'],
  ...LOVERS.map(({ spineId, name }): [string, string] => [`2d/head/${spineId}`, name]),
];

/** a bonus: green when it is held, orange when it is the next one */
const Mark = ({ index }: { index: number }) => (
  <node
    name={`CC_buttonMark${index + 1}`}
    width={72}
    height={118}
    x={(index - 3) * 73 + (index < 3 ? -3 : 3)}
    y={-30}
    use={{ ScleableButton: {} }}
  >
    <sprite name="ring" frame="2d/ui/kit/disc" width={66} height={66} color={0xe3cda6} y={20} />
    <sprite name="ground" frame="2d/ui/kit/disc" width={56} height={56} color={0xfff7e6} y={20} />
    <sprite name="icon" frame={SOURCES[index][0]} width={46} height={46} y={21} />
    <sprite name="done" frame="2d/ui/kit/done" width={26} height={26} x={23} y={42} active={false} />
    <Text name="label" text="+1次" fontSize={19} bold color={ink2} y={-27} />
    <Text text={SOURCES[index][1]} fontSize={18} color={ink2} y={-49} />
  </node>
);

/** light that falls from the eye on the goods */
const Beam = ({ x, angle }: { x: number; angle: number }) => (
  <sprite
    frame="2d/ui/stone/cone"
    anchorY={1}
    width={150}
    height={262}
    x={x}
    y={222}
    angle={angle}
    color={0xffd48a}
    opacity={170}
  />
);

/**
 * Beams come before the eye and the goods, so they lie behind both. They hang from their upper
 * edge, which makes the angle swing the lower end outward: -32 to the left, 32 to the right. In
 * the panel, marks are 73 apart with a further 6 between the stages and the friends: index 0 is at
 * -222, 2 at -76, 3 at 3 and 6 at 222. The thin divider at -36 stands in that wider gap, so it has
 * to move if the number of stages changes.
 */
export default (
  <node name="vEvilEffDialog" {...SCREEN}>
    <sprite frame="2d/ui/_common/singleColor" {...SCREEN} color={0x311062} />
    <sprite
      name="CC_nodeRays"
      frame="2d/ui/stone/rays"
      width={1000}
      height={1000}
      y={254}
      color={0xd9a5ff}
      opacity={130}
    />
    <Beam x={-66} angle={-32} />
    <Beam x={0} angle={0} />
    <Beam x={66} angle={32} />
    <node name="CC_nodeEye" y={254}>
      <sprite frame="2d/ui/evilEye/lids" />
      <node name="ball">
        <sprite frame="2d/ui/evilEye/white" />
        <node name="look">
          <sprite frame="2d/ui/evilEye/iris" scale={0.96} />
          <sprite name="pupil" frame="2d/ui/evilEye/pupil" />
        </node>
        <sprite frame="2d/ui/evilEye/lidShadow" />
      </node>
      <sprite name="shut" frame="2d/ui/evilEye/shut" />
    </node>
    <Goods x={-190} frame="2d/ui/lotterySelect/lottery2_2" size={[96, 96]} rate="-62.5%" colour={0xff9d92} />
    <Goods x={0} frame="2d/ui/stone/rock504" size={[150, 110]} rate="79.58%" colour={0xffe27a} />
    <Goods x={190} frame="2d/ui/container/close2" size={[140, 78]} rate="12.5%" colour={0x8df2a6} />
    <Panel width={548} height={366} y={-268}>
      <Value type={1} name="CC_labelCount" label="存储次数上限" x={-172} />
      <Value type={3} name="CC_labelDuration" label="持续时间" x={0} />
      <Value type={2} name="CC_labelCd" label="冷却时间" x={172} />
      {MARKS.map((index) => (
        <Mark index={index} />
      ))}
      <Box width={3} height={92} radius={0} colour={0xf0d3a0} x={-36} y={-24} />
      <layout width={520} height={28} grow={false} align="center" cross="center" y={-113}>
        <Text text="提示：完成" fontSize={20} bold color={ink2} />
        <Text text="【人生阶段】" fontSize={20} bold color={0xcf6512} />
        <Text text="目标和培养异性" fontSize={20} bold color={ink2} />
        <Text text="【好感阶段】" fontSize={20} bold color={0xd23f70} />
      </layout>
      <Text text="都可以领取到恶魔之眼的强化效果哦~" fontSize={20} bold color={ink2} y={-141} />
    </Panel>
    <Ribbon text="恶魔之眼" y={472} />
    <Bright text="睁开时，它看得出东西值不值" fontSize={24} color={white} outline={0x2a0b56} outlineWidth={6} y={421} />
    <Bright text="点击任意位置关闭" fontSize={24} color={white} outline={0x2a0b56} outlineWidth={6} y={-482} />
    <CloseButton name="CC_LRT_buttonClose" x={250} y={468} />
  </node>
);
