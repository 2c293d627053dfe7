/*
 * Builds a scratch ticket of six rows under one foil. The results are drawn first and the cover
 * over them, with scraps and scraper on top. The cover has its own smaller grid and is scaled up
 * to the ticket, so rows and pattern nodes are computed from the same function to fall on each
 * other. The lottery2 component receives the mask, the foil, the rim and the pattern nodes by
 * reference, and the pattern nodes are in row order.
 */
import { ref } from '../../../src/engine/template/elements';
import { Bright, Button, HudButton, Plate, Text } from '../kit';
import { ink2, white } from '../kit/colours';

/**
 * Row numbers from top to bottom; cells, pattern nodes and the references to them are made from
 * this one list, which keeps their order equal.
 */
const ROWS = [0, 1, 2, 3, 4, 5];
/** a row is as high as the brush is wide */
const BRUSH = 60;
/**
 * Turns lengths of the cover's grid into lengths on the ticket: a row of 60 becomes 72, the height
 * of a cell.
 */
const SCALE = 1.2;
/**
 * In its own grid six rows of 60 fill the height of 360. On the ticket the cover measures 504 by
 * 432, as wide as a cell.
 */
const COVER = { width: 420, height: 360 };
/**
 * Middle of a row in the cover's grid, from 150 for row 0 down to -150 for row 5.
 */
const rowY = (row: number) => 150 - BRUSH * row;

/**
 * Middles of the three symbols, 72 apart, so pictures of 57 leave gaps of 15.
 */
const SYMBOLS = [-205, -133, -61];
/** as long as a sum may be beside the widest stamp, that of the star */
const SUM = 144;

/**
 * The -12 repeats the y of the scratch node, and the scale repeats its scale, so row 0 lies at 168
 * and row 5 at -192, right behind their pattern nodes. The plain and the golden sum start at the
 * same x, so one has to be hidden. The golden one is limited to 106 to leave room for its doubling
 * sign.
 */
const Cell = ({ row }: { row: number }) => (
  <node name={`CC_node0${row + 1}`} y={-12 + SCALE * rowY(row)} width={504} height={72}>
    <sprite name="spriteWinLight" frame="2d/ui/lottery2/rowWin" active={false} />
    {SYMBOLS.map((x, i) => (
      <sprite name={`spriteIcon${i + 1}`} frame="2d/ui/lottery2/pattern1" width={57} height={57} x={x} y={2} />
    ))}
    <node name="spriteMoney">
      <Text name="labelMoney" text="100" fontSize={38} bold color={ink2} align="left" x={2} maxWidth={SUM} />
    </node>
    <node name="spriteGoldMoney">
      <Bright
        name="labelGoldMoney"
        text="100"
        fontSize={40}
        color={0xffd54a}
        outline={0x9a5a08}
        outlineWidth={8}
        align="left"
        x={2}
        maxWidth={106}
      />
      <Bright text="×2" fontSize={24} color={0xffd54a} outline={0x9a5a08} x={126} y={3} />
    </node>
    <sprite name="spriteWin" frame="2d/ui/lottery2/stamp" x={201} y={1} angle={14} active={false} />
  </node>
);

/**
 * Takes its scale from outside so that the small stars around the large one can differ in size.
 */
const Star = ({ x, y, scale }: { x: number; y: number; scale: number }) => (
  <sprite frame="2d/ui/lottery2/pattern9999" width={26} height={26} x={x} y={y} scale={scale} />
);

/**
 * The mask is inverted: what is drawn into it cuts the foil away, and the rim goes with it because
 * it lies inside the foil. Hint and close button share one spot, and the button starts hidden.
 */
export default (
  <node name="vLottery2Dialog" width={576} height={1024}>
    <node name="CC_nodeTicket" width={530} height={838} use={{ BlockTouch: {} }}>
      <sprite name="CC_spriteBg" frame="2d/ui/lottery2/bg1" width={530} height={838} y={49} />
      {ROWS.map((row) => (
        <Cell row={row} />
      ))}
      <node name="CC_nodeStar" active={false}>
        <sprite frame="2d/ui/lottery2/pattern9999" width={60} height={60} />
        <node name="CC_nodeStarLight">
          <Star x={-26} y={22} scale={0.6} />
          <Star x={26} y={18} scale={0.6} />
          <Star x={20} y={-24} scale={0.6} />
        </node>
      </node>
      <sprite name="CC_nodeAllRewardTag" frame="2d/ui/lottery2/allPaid" width={96} height={48} active={false} />
      <Bright text="奖金" fontSize={28} color={0xffe9c9} align="left" x={-209} y={-302} />
      <sprite name="coin" frame="2d/ui/kit/coin" width={50} height={53} x={-40} y={-303} />
      <Bright
        name="CC_labelRaward"
        text="0"
        fontSize={54}
        color={0xffe27a}
        outline={0xb8431a}
        outlineWidth={9}
        align="left"
        x={0}
        y={-302}
        maxWidth={222}
      />
      <node
        name="CC_nodeScratch"
        {...COVER}
        y={-12}
        scale={SCALE}
        use={{
          lottery2: {
            mask: ref('scratched'),
            maskBg: ref('foil'),
            rim: ref('rim'),
            nodePatterns: ROWS.map((row) => ref(`pattern${row}`)),
          },
        }}
      >
        <mask name="scratched" shape="drawn" inverted {...COVER}>
          <node name="foil" {...COVER}>
            <sprite frame="2d/ui/lottery2/foil" {...COVER} />
            <graphics name="rim" />
          </node>
        </mask>
        {ROWS.map((row) => (
          <node name={`pattern${row}`} width={418} y={rowY(row)} />
        ))}
      </node>
      <node name="CC_nodeScraps" />
      <sprite name="CC_nodeScraper" frame="2d/ui/lottery2/scraper" active={false} />
    </node>
    <Plate name="CC_nodeHint" width={250} height={56} x={-21} y={-432}>
      <sprite name="hand" frame="2d/ui/lottery2/hand" width={44} height={44} x={-88} angle={14} />
      <Text text="按住来回刮" fontSize={25} bold color={white} x={22} />
    </Plate>
    <Button name="CC_buttonClose" text="关 闭" width={250} height={66} x={-21} y={-432} active={false} />
    <HudButton name="CC_buttonRatio" icon="2d/ui/icon/help" label="概率公示" r={34} x={212} y={-426} />
  </node>
);
