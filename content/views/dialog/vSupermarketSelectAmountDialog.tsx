/*
 * Lays out the dialog for choosing how many of a good to buy: the good with its description, a
 * basket that can fill with pieces, a slider with minus and plus, and the price. Amount, limits
 * and price are empty labels, and the pieces start hidden. The slider's parts share TRACK, so its
 * groove, filled part and end labels stay in line when that width changes.
 */
import { Bar, Box, Button, colours, Dialog, Note, Plate, Text, Title } from '../kit';

/** its button lies between two shelves: over a good it would wait for whoever has just tapped that */
const HEIGHT = 66;
/**
 * Length of the knob's way. The limits' labels stand at -138 and 138, right under its ends.
 */
const TRACK = 276;
/** where the pieces lie in the basket, from the bottom up */
const PIECES = [
  [-44, 6, 22],
  [44, 6, -20],
  [0, 10, -4],
  [-34, 26, 14],
  [34, 26, -12],
  [0, 34, 3],
  [-18, 44, -10],
  [20, 46, 12],
];

/**
 * The pieces stand between handle and front, so they seem to lie inside the basket. Their index
 * gives the name, CC_piece0 to CC_piece7, and later ones cover earlier ones; an entry put in the
 * middle of PIECES would rename those after it.
 */
const Basket = () => (
  <node name="basket" x={138} y={122}>
    <sprite frame="2d/ui/shop/basket-handle" y={54} />
    {PIECES.map(([x, y, angle], i) => (
      <sprite name={`CC_piece${i}`} x={x} y={y} width={54} height={54} angle={angle} active={false} />
    ))}
    <sprite frame="2d/ui/shop/basket" y={-16} />
  </node>
);

/**
 * The touch area is 72 wide, whatever the size of the picture in it.
 */
const Step = ({ name, frame, x }: { name: string; frame: string; x: number }) => (
  <node name={name} width={72} height={72} x={x} y={-16} use={{ ScleableButton: {} }}>
    <sprite name="spr" frame={frame} y={-2} />
  </node>
);

/**
 * CC_nodeTrack has its origin at its left end, so a knob's x runs from 0 to 276 and equals the
 * width the green part needs. The groove is 20 wider, 10 beyond either end. At the right end the
 * knob reaches 138 + 36 = 174, while the plus button begins at 188 - 36 = 152.
 */
export default (
  <node>
    <Dialog title="超市选购" width={500} height={560} y={HEIGHT}>
      <sprite frame="2d/ui/kit/slot0" width={110} height={110} x={-165} y={171} />
      <sprite name="CC_spriteShopIcon" width={80} height={80} x={-165} y={176} />
      <Title name="CC_labelName" fontSize={28} align="left" x={-92} y={200} width={150} height={40} />
      <Note name="CC_labelDesc" align="left" x={-92} y={154} width={150} height={56} />
      <Text name="CC_labelUnit" fontSize={21} bold color={colours.ink2} align="left" x={-218} y={95} />
      <Basket />
      <Box width={448} height={164} radius={20} colour={0xfbeccb} y={-12}>
        <Note text="购买数量:" align="left" fontSize={21} x={-202} y={54} />
        <Text name="CC_labelAmount" fontSize={34} bold color={colours.lip('orange')} align="right" x={202} y={54} />
        <Text name="CC_labelMin" fontSize={18} bold color={colours.ink2} x={-TRACK / 2} y={-46} />
        <Text name="CC_labelMax" fontSize={18} bold color={colours.ink2} x={TRACK / 2} y={-46} />
      </Box>
      {/* below the knob: at either end it reaches into their places */}
      <Step name="CC_buttonLeft" frame="2d/ui/shop/minus" x={-188} />
      <Step name="CC_buttonRight" frame="2d/ui/shop/plus" x={188} />
      <Bar name="track" width={TRACK + 20} height={24} y={-16} />
      <node name="CC_nodeTrack" width={TRACK} height={24} anchorX={0} x={-TRACK / 2} y={-16}>
        <sprite
          name="CC_nodeProgress"
          frame="2d/ui/kit/bar/green"
          mode="sliced"
          width={TRACK}
          height={18}
          anchorX={0}
        />
        <node name="CC_nodeSlider" width={72} height={72}>
          <sprite frame="2d/ui/shop/knob" y={-3} />
        </node>
      </node>
      <Plate width={284} height={50} y={-137}>
        <sprite frame="2d/ui/kit/coin" x={-114} />
        <Text name="CC_labelPrice" fontSize={26} bold color={colours.gold} x={18} width={220} height={40} />
      </Plate>
      <Button name="CC_buttonOk" text="确 定" width={240} height={68} size={29} y={-218} />
    </Dialog>
  </node>
);
