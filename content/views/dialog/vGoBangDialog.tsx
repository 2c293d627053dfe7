/*
 * Sets up a game of five in a row on a board of 15 by 15 lines against a talking opponent. The
 * board node carries the GoBangPlay component, which receives its line anchors, pieces and
 * last-move rings as refs to children named below it. Around the board are the aiming aids, the
 * turn and count plates and three helper buttons; the result panel starts hidden and covers the
 * lower controls when it appears.
 */
import { ref } from '../../../src/engine/template/elements';
import { SCREEN } from '../../screen';
import { BigWord, Box, Button, CloseButton, colours, Gold, Note, Panel, Plate, Text } from '../kit';

const { white } = colours;
/**
 * Distance between neighbouring lines. Fourteen gaps make 14 * 36 = 504, which leaves 30 on each
 * side of the 564 board. The board picture and the aiming strips have fixed sizes and do not
 * follow this number.
 */
const PITCH = 36;
/**
 * Line numbers 0 to 14, with 7 as the middle. They name the anchors and also build the refs, so
 * both sides agree.
 */
const LINES = Array.from({ length: 15 }, (_, i) => i);
/**
 * Tint of both aiming strips, which are faint at opacity 56.
 */
const ORANGE = 0xff9430;

/**
 * Rows count from the top and columns from the left: row 0 is at y 252, row 14 at -252, column 0
 * at x -252. A crossing takes y from its row anchor and x from its column anchor, so row 7 and
 * column 7 meet at 0, 0. Each ref must match the name of a child. The z values keep the last-move
 * rings (2), the ghost piece (3) and the lens (4) above the stones. The lens is 136 wide and
 * magnifies 1.42 times, so it shows about 96 units of board, under three gaps.
 */
export default (
  <node {...SCREEN} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/gobang/river" width={768} height={464} y={468} />
    <node name="CC_nodeBoaster" x={-50} y={162}>
      <sprite name="face" frame="2d/ui/gobang/plain" width={260} height={260} anchorY={0} />
    </node>
    <node name="CC_nodeBubble" x={32} y={386}>
      <Box width={232} height={84} radius={20} x={116}>
        <sprite frame="2d/ui/kit/bubbleTail" angle={-90} x={-122} y={-10} />
        <Text name="CC_labelBoast" text="" fontSize={21} lineHeight={30} width={206} height={68} />
      </Box>
    </node>
    <sprite frame="2d/ui/gobang/table" width={768} height={1014} y={-193} />

    <node
      name="CC_nodeBoard"
      width={564}
      height={564}
      y={-46}
      use={{
        GoBangPlay: {
          rowAnchors: LINES.map((i) => ref(`row${i}`)),
          colAnchors: LINES.map((i) => ref(`column${i}`)),
          blackPiece: ref('black'),
          whitePiece: ref('white'),
          selectBlack: ref('lastBlack'),
          selectWhite: ref('lastWhite'),
        },
      }}
    >
      {LINES.map((i) => (
        <node name={`row${i}`} x={-7 * PITCH} y={PITCH * (7 - i)} />
      ))}
      {LINES.map((i) => (
        <node name={`column${i}`} x={PITCH * (i - 7)} y={7 * PITCH} />
      ))}
      <node name="CC_nodeAim" active={false}>
        <Box name="CC_nodeAimRow" width={532} height={16} radius={8} colour={ORANGE} opacity={56} />
        <Box name="CC_nodeAimColumn" width={16} height={532} radius={8} colour={ORANGE} opacity={56} />
      </node>
      <node name="CC_nodeGlow" />
      <sprite name="black" frame="2d/ui/gobang/black" width={42} height={42} active={false} />
      <sprite name="white" frame="2d/ui/gobang/white" width={42} height={42} active={false} />
      <sprite name="lastBlack" frame="2d/ui/gobang/lastBlack" width={44} height={44} z={2} active={false} />
      <sprite name="lastWhite" frame="2d/ui/gobang/lastWhite" width={44} height={44} z={2} active={false} />
      <node name="CC_nodeGhost" z={3} active={false}>
        <sprite frame="2d/ui/gobang/black" width={42} height={42} opacity={184} />
        <sprite frame="2d/ui/gobang/aim" width={50} height={50} />
      </node>
      <node name="CC_nodeLens" z={4} active={false}>
        <sprite frame="2d/ui/gobang/lens" width={160} height={168} y={-4} />
        <node width={136} height={136} use={{ Mask: { shape: 'ellipse' } }}>
          <node name="CC_nodeLensView" scale={1.42} />
        </node>
        <sprite frame="2d/ui/gobang/shine" width={160} height={160} />
      </node>
    </node>

    <Plate width={172} height={42} x={-184} y={473}>
      <sprite frame="2d/ui/gobang/white" width={34} height={34} x={-64} />
      <Text text="小凯" fontSize={21} bold color={white} align="left" x={-42} />
      <Text name="CC_labelCount" text="0子" fontSize={19} bold color={0xffdf9e} align="right" x={70} />
    </Plate>
    <Plate width={166} height={42} x={-81} y={-365}>
      <sprite frame="2d/ui/gobang/black" width={34} height={34} x={-60} />
      <Gold name="CC_labelTurn" text="轮到你了" fontSize={22} width={110} height={34} x={18} />
    </Plate>
    <Plate width={256} height={42} x={140} y={-365}>
      <Text text="滑动瞄准，松手落子" fontSize={21} bold color={0xffe9c9} />
    </Plate>
    <CloseButton name="CC_LRT_buttonClose" x={248} y={470} />

    <Button name="CC_buttonRegret" text="悔棋" width={160} height={66} size={28} x={-188} y={-441} />
    <Button name="CC_buttonExtra" kind="advert" text="多下一子" width={184} height={66} size={23} x={-2} y={-441} />
    <Button name="CC_buttonEasy" kind="advert" text="让让我" width={164} height={66} size={23} x={186} y={-441} />

    <BigWord name="CC_nodeWord" text="五连珠" size={116} y={-20} active={false} />
    <node name="CC_LB_nodeResult" active={false}>
      <Panel width={548} height={230} y={-371} use={{ BlockTouch: {} }}>
        <Text name="CC_labelResult" text="" fontSize={34} bold y={68} />
        <Note name="CC_labelResultNote" text="" width={490} height={34} y={18} />
        <Button
          name="CC_buttonLeave"
          kind="secondary"
          text="不玩了"
          width={170}
          height={66}
          size={28}
          x={-171}
          y={-58}
        />
        <Button name="CC_buttonAgain" text="再来一局" width={326} height={66} size={31} x={93} y={-58} />
      </Panel>
    </node>
  </node>
);
