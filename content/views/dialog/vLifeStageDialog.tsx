/*
 * Draws the stages of life as stations along a river, with a panel below for the tasks and rewards
 * of a stage. One table of places feeds both the stations and the position nodes numbered
 * alongside them, so the two cannot drift apart. A last place beyond the stations has a position
 * and a locked base but no plate or title. The ways between the places start hidden, and the
 * button for the reward and the box that marks it as taken lie over each other, so one of them has
 * to be hidden.
 */
import { Box, Bright, Button, CloseButton, colours, Note, Panel, Ribbon, Text, Title } from '../kit';

/** where each stage's stone lies, and its plate from there */
const PLACES = [
  { x: -184, y: -92, plate: 8, below: -30 },
  { x: 116, y: 20, plate: 62, below: -20 },
  { x: -130, y: 160, plate: -8, below: -34 },
];
/**
 * Becomes the fourth position node, after the three from PLACES. It stays out of that table
 * because it gets no station of its own.
 */
const LAST = { x: 12, y: 262 };

/** stone and plate answer together */
const STONE = { half: 75, top: 78 };
/**
 * The size is shared by the drawn plate and by the touch area, so a change here reaches both.
 */
const PLATE = { width: 148, height: 44 };
/**
 * Finds the smallest box that holds both stone and plate, with its anchor on the middle of the
 * stone. Station coordinates and the places of the children can thus be measured from the stone,
 * however far the plate sticks out.
 */
function around(plate: number, below: number) {
  // Reach to the left of the stone's middle, by whichever of the two goes further. A plate shifted
  // by 8 reaches 74 - 8 = 66, so the stone's 75 counts; shifted by -8 it reaches 82 and counts
  // itself.
  const left = Math.max(STONE.half, PLATE.width / 2 - plate);
  // The reach to the right is added in the same way: for the first place 75 + max(75, 82) = 157.
  const width = left + Math.max(STONE.half, PLATE.width / 2 + plate);
  // The plate hangs below the stone's middle, so below is negative and subtracting it adds: 22 +
  // 30 = 52 for the first place.
  const bottom = PLATE.height / 2 - below;
  const height = bottom + STONE.top;
  // Anchors are shares of the size. For the first place they are 75 / 157, about 0.48, and 52 /
  // 130 = 0.4.
  return { width, height, anchorX: left / width, anchorY: bottom / height };
}

/**
 * Numbers start at 1, so PLACES[0] becomes CC_nodeLifeStage1. The title sits 14 right of the
 * plate's middle, which leaves 40 free at the left of the plate and 12 at the right.
 */
const station = ({ x, y, plate, below }: (typeof PLACES)[number], number: number) => (
  <node name={`CC_nodeLifeStage${number}`} x={x} y={y} {...around(plate, below)}>
    <sprite name="select" frame="2d/ui/lifeStage/halo" active={false} />
    <sprite name="base" frame="2d/ui/lifeStage/baseLock" y={-2} />
    <sprite name="plate" frame="2d/ui/lifeStage/plateLock" mode="sliced" {...PLATE} x={plate} y={below}>
      <node name="lock" />
    </sprite>
    <Bright name="title" fontSize={22} x={plate + 14} y={below + 2} width={96} height={34} />
  </node>
);

/**
 * Task 1 lies at y 68 and task 2 at y 2, which leaves 14 between the boxes of 52. The label comes
 * after both states, so it stays readable over whichever one is shown.
 */
const task = (number: number) => (
  <node name={`CC_nodeTask${number}`} width={292} height={52} x={-104} y={134 - number * 66}>
    <node name="executing">
      <Box width={292} height={52} colour={colours.white} />
      <sprite frame="2d/ui/kit/ring" width={30} height={30} color={0xd3c7b6} x={120} />
    </node>
    <node name="finished" active={false}>
      <Box width={292} height={52} colour={0xe4fbd0} />
      <sprite frame="2d/ui/kit/done" x={120} scale={0.75} />
    </node>
    <Text name="labelTask" fontSize={21} align="left" x={-130} width={228} height={34} />
  </node>
);

/** The player's life as a way along the river, and what its next part asks for and gives. */
export default (
  <node width={576} height={1024}>
    <sprite frame="2d/ui/lifeStage/land" />
    <sprite name="CC_nodeWay1" frame="2d/ui/lifeStage/way1" x={-36} y={-41} active={false} />
    <sprite name="CC_nodeWay2" frame="2d/ui/lifeStage/way2" x={-12} y={91} active={false} />
    <sprite name="CC_nodeWay3" frame="2d/ui/lifeStage/way3" x={-64} y={211} active={false} />
    {PLACES.map((place, i) => station(place, i + 1))}
    {[...PLACES, LAST].map(({ x, y }, i) => (
      <node name={`CC_nodeStagePos${i + 1}`} x={x} y={y} />
    ))}
    <sprite frame="2d/ui/lifeStage/baseLock" x={LAST.x} y={LAST.y - 2} />
    <skeleton name="CC_nodeRole" path="2d/spine/zhujue" animation="idle" width={72} height={115} anchorY={0} />
    <Ribbon text="人生阶段" y={453} />
    <CloseButton x={246} y={462} />
    <Panel name="CC_nodeStageInfo" width={548} height={328} y={-324} use={{ BlockTouch: {} }}>
      <Title name="CC_labelTitle" fontSize={27} align="left" x={-244} y={122} />
      <sprite name="CC_nodeCount" frame="2d/ui/kit/round14" mode="sliced" width={64} height={30} x={-90} y={122} />
      <Text name="CC_labelCount" fontSize={19} bold color={colours.white} x={-90} y={122} />
      {task(1)}
      {task(2)}
      <node x={152} y={79} angle={-2.5}>
        <sprite name="CC_spriteMemory" frame="2d/ui/memory/ticket" width={176} height={110} />
      </node>
      <Note text="丢失的回忆:" fontSize={18} align="left" x={60} y={2} />
      <Text name="CC_labelMemoryName" fontSize={21} bold align="left" x={60} y={-25} width={118} height={32} />
      <Button name="CC_buttonMemory" text="观看" kind="secondary" width={76} height={46} size={20} x={216} y={-9} />
      <Box name="CC_nodeEvilEyeEff" width={234} height={72} colour={0xefe6ff} x={-133} y={-98} radius={20}>
        <sprite frame="2d/ui/kit/disc" width={54} height={54} x={-78} />
        <sprite frame="2d/ui/kit/eye" width={44} height={44} x={-78} />
        <Text text="效果:" fontSize={18} color={0x8a63c4} align="left" x={-42} y={15} />
        <Text
          name="CC_labelEvilEyeEff"
          fontSize={20}
          bold
          color={0x5d2f8f}
          align="left"
          x={-42}
          y={-12}
          width={150}
          height={32}
        />
      </Box>
      <Button name="CC_buttonReward" text="领取" width={246} height={68} size={30} x={127} y={-96} />
      <Box name="CC_nodeRewarded" width={246} height={62} colour={0xe4fbd0} radius={20} x={127} y={-98}>
        <Text text="已领取" fontSize={25} bold color={0x1d8f49} />
      </Box>
    </Panel>
  </node>
);
