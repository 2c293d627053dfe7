/*
 * Lays out a memory game with a choir: nine singers on a stage, the teacher and the player before
 * them, and counters with an empty node for notes below. A grey sheet, two ribbons and the start
 * buttons begin hidden and cover the stage between rounds. Later nodes are drawn over earlier
 * ones, so the order of the sheet and what follows it matters.
 */
import { SCREEN } from '../../screen';
import { Button, CloseButton, colours, Gold, Plate, Ribbon, Text } from '../kit';

const { white } = colours;
/**
 * Five singers in the back row, then four in front; the index over both rows picks the name and
 * the picture. The second singer in front has index 6, so it is singer7 at x = -40 and y = 46.
 * Listing the back row first lets the front row overlap it.
 */
const SINGERS = [
  ...[0, 1, 2, 3, 4].map((i) => ({ x: -156 + i * 78, y: 102 + (i % 2) * 3 })),
  ...[0, 1, 2, 3].map((i) => ({ x: -122 + i * 82, y: 42 + (i % 2) * 4 })),
];

/**
 * The grey sheet comes after the counters and notes but before the ribbons, the buttons and the
 * close button, so it darkens the game and leaves those bright. Each ribbon has its own node, as
 * they mark different moments.
 */
export default (
  <node {...SCREEN} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/chorus/stage" width={768} height={1400} />
    <node name="CC_nodeChoir">
      {SINGERS.map(({ x, y }, i) => (
        <sprite
          name={`singer${i + 1}`}
          frame={`2d/ui/chorus/singer${i + 1}`}
          width={120}
          height={160}
          anchorY={0.05}
          x={x}
          y={y}
        />
      ))}
    </node>
    <sprite frame="2d/ui/chorus/sign" width={232} height={76} y={470} />
    <node name="CC_nodeSinger" x={-202} y={-90}>
      <skeleton path="2d/spine/npc_11" animation="idle" width={72} height={115} anchorY={0} scale={1.56} />
    </node>
    <node name="CC_nodeRole" x={204} y={-90}>
      <node name="figure">
        <skeleton
          name="skeleton"
          path="2d/spine/zhujue"
          animation="ty_idle02"
          width={72}
          height={115}
          anchorY={0}
          scale={1.62}
        />
      </node>
    </node>

    <node name="counters" y={-133}>
      <Plate width={166} height={46} x={-189}>
        <sprite frame="2d/ui/chorus/stopwatch" width={34} height={34} x={-59} />
        <Text text="倒计时：" fontSize={20} bold color={0xffe9c9} align="left" x={-37} />
        <Text name="CC_labelCountDownGame" text="9" fontSize={27} bold color={white} align="right" x={67} />
      </Plate>
      <node name="CC_nodeBeads" />
      <Plate width={166} height={46} x={189}>
        <sprite frame="2d/ui/chorus/song" width={32} height={36} color={0xffd54a} x={-59} />
        <Text text="正确数：" fontSize={20} bold color={0xffe9c9} align="left" x={-39} />
        <Gold name="CC_labelCountRight" text="0" fontSize={27} align="right" x={67} />
      </Plate>
    </node>
    <node name="CC_nodeNoteRoot" y={-270} />

    <sprite
      name="CC_nodeGray"
      frame="2d/ui/_common/singleColor"
      {...SCREEN}
      color={0x22100a}
      opacity={150}
      active={false}
    />
    <node name="CC_nodeShowHowBegin" active={false}>
      <Ribbon name="begin" text="听好了，记住顺序！" width={400} scale={1.3} />
    </node>
    <node name="CC_nodeShowHowEnd" active={false}>
      <Ribbon name="end" text="轮到你了！" width={320} scale={1.3} />
    </node>
    <node name="CC_nodeBtns" y={-40} active={false}>
      <Button name="CC_buttonBegin" text="开始挑战" width={300} height={78} size={34} y={50} />
      <Button name="CC_buttonReShow" kind="advert" text="再看一次" width={260} height={70} size={28} y={-54} />
    </node>
    <CloseButton name="CC_LRT_buttonClose" x={248} y={466} />
  </node>
);
