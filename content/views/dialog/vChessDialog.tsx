/*
 * Lays out a Chinese chess puzzle: the opponent and his thoughts above, the board on a table, and
 * the controls below. The board is a grid of named empty nodes handed to ChessPlay by reference,
 * with a separate root for the pieces. The burst, the big word and the result panel start inactive
 * and are declared after the board, so they are drawn over it. Apart from those references, the
 * texts and faces are reached by their node names.
 */
import { ref } from '../../../src/engine/template/elements';
import { SCREEN } from '../../screen';
import { BigWord, Bright, Button, CloseButton, colours, Gold, Note, Panel, Plate, Text } from '../kit';
import { Nightfall } from '../kit/city';

const { white } = colours;
/**
 * Distance between neighbouring points of the board, both ways. The point nodes are 54 wide, which
 * leaves 6 between them.
 */
const PITCH = 60;
/**
 * Ten row indexes, used for the ranks and, less one entry, for the nine points in each rank.
 * Changing the length changes both directions of the board.
 */
const rows = Array.from({ length: 10 }, (_, row) => row);
/**
 * Builds one reference per rank, from p_l0 to p_l9, under keys equal to the node names. They are
 * spread into ChessPlay, so the keys, the references and the names of the rank nodes have to
 * agree.
 */
const lines = Object.fromEntries(rows.map((row) => [`p_l${row}`, ref(`p_l${row}`)]));

/**
 * Rank 0 is on top at y = 270 and rank 9 at -270. The columns use the index, not the value, of the
 * sliced array, so they run from 0 to 8 and x from -240 to 240. Point names repeat in each rank:
 * p_4 is unique only inside its p_l node. pieceRoot follows the ranks so that pieces are drawn
 * above them. In the result panel, CC_labelLost and the three move plates share y = -12, so show
 * one or the other.
 */
export default (
  <node {...SCREEN} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/chess/park" width={768} height={488} y={456} />
    <Nightfall width={768} height={488} y={456} />
    <node name="CC_nodeOpponent" x={-36} y={170} width={260} height={260} anchorY={0}>
      <sprite name="face" frame="2d/ui/chess/plain" width={260} height={260} anchorY={0} />
    </node>
    <node name="CC_nodeThought" x={38} y={302}>
      <sprite frame="2d/ui/chess/thought" width={214} height={146} x={98} y={65} />
      <Text
        name="CC_labelThought"
        text={'下一步，\n我就将军…'}
        fontSize={22}
        lineHeight={31}
        width={150}
        height={76}
        x={110}
        y={71}
      />
    </node>
    <sprite frame="2d/ui/chess/table" width={768} height={1000} y={-200} />

    <node
      name="CC_nodeBoard"
      width={560}
      height={620}
      y={-72}
      use={{ ChessPlay: { ...lines, pieceRoot: ref('pieceRoot') } }}
    >
      {rows.map((row) => (
        <node name={`p_l${row}`} y={270 - PITCH * row}>
          {rows.slice(1).map((_, column) => (
            <node name={`p_${column}`} x={PITCH * (column - 4)} width={54} height={54} />
          ))}
        </node>
      ))}
      <node name="pieceRoot" />
    </node>
    <sprite name="CC_nodeBurst" frame="chess/burst" active={false} />

    <Plate width={150} height={42} x={-181} y={447}>
      <Text name="CC_labelPuzzle" text="残局 第12局" fontSize={20} bold color={0xffe9c9} width={134} height={34} />
    </Plate>
    <Plate width={150} height={42} x={-181} y={397}>
      <Gold name="CC_labelGoal" text="三步内吃将" fontSize={22} width={134} height={34} />
    </Plate>
    <CloseButton name="CC_LRT_buttonClose" x={246} y={466} />

    <Button name="CC_buttonRestart" kind="secondary" text="重来" width={150} height={66} size={27} x={-193} y={-435} />
    <Button name="CC_buttonRegret" text="悔棋" width={170} height={66} size={29} x={-19} y={-435} />
    <Button name="CC_buttonEnemy" kind="advert" text="替他走" width={188} height={66} size={26} x={174} y={-435} />

    <BigWord name="CC_nodeWord" text="绝杀" size={138} x={18} y={-48} active={false} />
    <node name="CC_LB_nodeResult" active={false}>
      <Panel width={548} height={290} y={-341} use={{ BlockTouch: {} }}>
        <sprite name="CC_spriteWinner" frame="2d/head/zhujue" width={92} height={92} x={-194} y={73} />
        <Note name="CC_labelResultPuzzle" text="残局 第12局" align="left" x={-128} y={95} />
        <Text name="CC_labelResult" text="三步吃将" fontSize={38} bold align="left" x={-128} y={55} />
        <sprite name="CC_nodeStamp" frame="2d/ui/chess/solved" width={136} height={72} angle={-10} x={190} y={73} />
        <node name="CC_nodeMoves">
          {[0, 1, 2].map((i) => (
            <Plate name={`move${i}`} width={164} height={46} x={-172 + i * 172} y={-12}>
              <sprite frame="2d/ui/kit/round30" width={34} height={34} color={0xd5342b} x={-59} />
              <Bright name="number" text={i + 1} fontSize={20} outlineWidth={0} color={white} x={-59} />
              <Text name="text" text="车七平五" fontSize={24} bold color={0xffe9c9} width={112} height={36} x={19} />
            </Plate>
          ))}
        </node>
        <Note name="CC_labelLost" text="" width={500} y={-12} />
        <Button name="CC_buttonAgain" kind="secondary" text="重来" width={170} height={66} size={28} x={-171} y={-87} />
        <Button name="CC_buttonSure" text="确 定" width={326} height={66} size={31} x={93} y={-87} />
      </Panel>
    </node>
  </node>
);
