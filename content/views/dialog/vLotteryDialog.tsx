/*
 * Builds a scratch card with eight cells around a multiplier, and a separate small window showing
 * the winning picture. The two foils have masks and components of their own, so each can be rubbed
 * by itself. The large cover works in a finer grid that is scaled up to the card, and its pattern
 * nodes follow the same table of places as the cells. Results are drawn before the foils, and
 * scraps and scraper after them. The buttons for what comes next start hidden.
 */
import { ref } from '../../../src/engine/template/elements';
import { Bright, Button, Plate, Text } from '../kit';
import { ink2, white } from '../kit/colours';

/** eight cells around the multiplier, in the order in which they are read */
const PLACES: [column: number, row: number][] = [
  [-1, 1],
  [0, 1],
  [1, 1],
  [-1, 0],
  [1, 0],
  [-1, -1],
  [0, -1],
  [1, -1],
];
/**
 * Both the size of a cell and the distance between cell middles on the card, so neighbours touch
 * without a gap.
 */
const CELL = 162;
/**
 * Height of the middle row on the card; cells, multiplier and cover are all placed from it and
 * move together.
 */
const MIDDLE = 43;
/** the rubbing grid is as fine as three steps a cell */
const SCALE = 1.8;
/**
 * Size of a cell inside the cover's grid: 162 / 1.8 = 90, which makes one rubbing step 30.
 */
const STEP = CELL / SCALE;
/**
 * Three cells each way give 270, which the scale turns into 486 on the card, exactly the three
 * cells of 162.
 */
const COVER = { width: 3 * STEP, height: 3 * STEP };
/** the middle of the cover in its own grid: cells and blocks of the grid then fall together */
const OFFSET = 15;

/**
 * The order matters: the line with index 2 is the one drawn in pale gold. The lines go down from
 * -302 in steps of 28.
 */
const RULES = [
  '◆刮到中奖图案时，会获得奖励。中奖图案越多，奖励越高。',
  '◆若刮出中奖倍数，则所获奖金按照倍数数字翻倍。',
  '◆刮到任意金色图案即可额外兑换20。',
];

/**
 * Builds one result cell, named from 1 upward. The plain sum, the golden sum and the consolation
 * text stand at nearly the same height and none starts hidden, so a cell is readable once two of
 * them are switched off.
 */
const Cell = ({ index }: { index: number }) => {
  // A positive row lies higher. Index 0 gives column -1 and row 1, thus x -162 and y 43 + 162 =
  // 205; index 3 gives x -162 and y 43.
  const [column, row] = PLACES[index];
  return (
    <node name={`CC_node0${index + 1}`} x={column * CELL} y={MIDDLE + row * CELL} width={CELL} height={CELL}>
      <sprite name="cell" frame="2d/ui/lottery/cell" />
      <sprite name="light" frame="2d/ui/lottery/cellWin" active={false} />
      <sprite name="spriteIcon" frame="2d/ui/lottery/student" width={98} height={98} y={18} />
      <node name="spriteMoney" y={-51}>
        <Text name="labelMoney" text="4" fontSize={31} bold color={ink2} />
      </node>
      <node name="spriteGoldMoney" y={-51}>
        <Bright name="labelGoldMoney" text="20" fontSize={36} color={0xffd54a} outline={0x9a5a08} outlineWidth={8} />
      </node>
      <node name="spriteThank" y={-52}>
        <Text text="谢谢惠顾" fontSize={23} color={0xa58a6c} />
      </node>
      <sprite name="spriteWin" frame="2d/ui/lottery2/stamp" x={-58} y={58} scale={0.88} angle={14} />
    </node>
  );
};

/**
 * The scale is fixed here, so a picture of 28 shows at about 17, and the places alone differ.
 */
const Star = ({ x, y }: { x: number; y: number }) => (
  <sprite frame="2d/ui/lottery2/pattern9999" width={28} height={28} x={x} y={y} scale={0.6} />
);

/**
 * The cover node is moved back by 15 * 1.8 = 27 and its contents forward by 15 in its own grid, so
 * the foil still lies centred at x 0 and y 43. Cell edges then fall at -120, -30, 60 and 150,
 * multiples of the step of 30. The rim undoes the foil's shift, so it draws in the same
 * coordinates as the scratch node. Entry i of nodePatterns belongs to cell i + 1, so both must
 * keep the order of PLACES.
 */
export default (
  <node name="vLotteryDialog" width={576} height={1024}>
    <node name="CC_nodeCard" use={{ BlockTouch: {} }} width={530} height={872} y={0}>
      <sprite frame="2d/ui/lottery/card" y={50} />
      {PLACES.map((_, index) => (
        <Cell index={index} />
      ))}
      <node y={MIDDLE}>
        <sprite frame="2d/ui/lottery/multiple" />
        <Bright
          name="CC_labelMultiple"
          text="3"
          fontSize={96}
          color={0xffe27a}
          outline={0x8f1f20}
          outlineWidth={15}
          x={26}
          y={-14}
        />
      </node>
      <node name="CC_nodeStar" active={false}>
        <Star x={-54} y={50} />
        <Star x={52} y={40} />
        <Star x={48} y={-20} />
      </node>
      <sprite frame="2d/ui/lottery/window" x={160} y={382} />
      <sprite name="CC_spriteWinImage" frame="2d/ui/lottery/student" x={158} y={377} />
      <node
        name="CC_nodeScratchRight"
        width={124}
        height={116}
        x={158}
        y={377}
        use={{ lotteryRight: { mask: ref('rightScratched'), maskBg: ref('rightFoil') } }}
      >
        <mask name="rightScratched" shape="drawn" inverted width={124} height={116}>
          <sprite name="rightFoil" frame="2d/ui/lottery/smallFoil" width={124} height={116} />
        </mask>
      </node>
      <Bright text="奖金" fontSize={26} color={0xffe9c9} align="left" x={-216} y={-247} />
      <sprite frame="2d/ui/kit/coin" width={42} height={45} x={-56} y={-248} />
      <Bright
        name="CC_labelRaward"
        text="0"
        fontSize={46}
        color={0xffe27a}
        outline={0xb8431a}
        outlineWidth={8}
        align="left"
        x={-22}
        y={-247}
      />
      {RULES.map((rule, i) => (
        <Text
          text={rule}
          fontSize={18}
          bold
          color={i === 2 ? 0xfff0a8 : white}
          align="left"
          x={-242}
          y={-302 - i * 28}
        />
      ))}
      <node
        name="CC_nodeScratch"
        {...COVER}
        x={-OFFSET * SCALE}
        y={MIDDLE - OFFSET * SCALE}
        scale={SCALE}
        use={{
          lotteryLeft: {
            mask: ref('scratched'),
            maskBg: ref('foil'),
            rim: ref('rim'),
            nodePatterns: PLACES.map((_, i) => ref(`pattern${i}`)),
            nodeMultiple: ref('patternMultiple'),
          },
        }}
      >
        <mask name="scratched" shape="drawn" inverted {...COVER}>
          <node name="foil" {...COVER} x={OFFSET} y={OFFSET}>
            <sprite frame="2d/ui/lottery/foil" {...COVER} />
            <graphics name="rim" x={-OFFSET} y={-OFFSET} />
          </node>
        </mask>
        {PLACES.map(([column, row], i) => (
          <node name={`pattern${i}`} x={OFFSET + column * STEP} y={OFFSET + row * STEP} />
        ))}
        <node name="patternMultiple" x={OFFSET} y={OFFSET} />
      </node>
      <node name="CC_nodeScraps" />
      <sprite name="CC_nodeScraper" frame="2d/ui/lottery2/scraper" active={false} />
    </node>
    <Plate name="CC_nodeHint" width={292} height={56} y={-438}>
      <sprite frame="2d/ui/lottery2/hand" width={44} height={44} x={-108} angle={14} />
      <Text name="CC_labelHint" text="按住来回刮" fontSize={25} bold color={white} x={20} />
    </Plate>
    <Button name="CC_buttonClose" text="关 闭" width={250} height={66} y={-438} active={false} />
    <node name="CC_nodeButtonLayout" y={-438}>
      <Button name="CC_buttonQuit" kind="secondary" text="取 消" x={-180} width={160} active={false} />
      <Button name="CC_buttonAd" kind="advert" text="再来一张" width={190} active={false} />
      <Button name="CC_buttonBuy" text="购买" x={180} width={160} active={false} />
    </node>
  </node>
);
