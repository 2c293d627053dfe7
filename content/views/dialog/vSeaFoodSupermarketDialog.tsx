/*
 * Lays out a fish stall: the owner behind an ice counter, a price board beside him, scales on the
 * counter, and the player's catch in a tray below. Board places eight copies of Line, which start
 * without pictures, kinds or prices. The scales carry their amount and total as children, so the
 * labels move with them. The fish row on the counter has width 0 and a left anchor, so its x of
 * -264 is the left end from which it extends.
 */
import { SCREEN } from '../../screen';
import { Bright, Bubble, Button, colours, HudButton, MoneyPlate, ShopFront, ShopWall, Text } from '../kit';

const Line = ({ i }: { i: number }) => (
  <node name={`CC_price${i}`} x={i % 2 ? 79 : -80} y={29 - Math.floor(i / 2) * 34}>
    <sprite name="best" frame="2d/ui/kit/round8" mode="sliced" width={158} height={33} color={0xffe27a} opacity={50} />
    <sprite frame="2d/ui/kit/disc" width={31} height={31} x={-63} color={0xd8eff8} />
    <sprite name="picture" width={27} height={27} x={-63} />
    <Text name="kind" fontSize={18} bold color={0xf4fbf4} align="left" width={64} height={28} x={-46} />
    <Text name="price" fontSize={20} bold color={colours.white} align="right" x={58} />
    <sprite name="way" x={70} />
  </node>
);

/**
 * Eight lines make four rows, the lowest at y -73, which still fits on the board.
 */
const Board = () => (
  <node x={-101} y={304}>
    <sprite frame="2d/ui/shop/board" mode="sliced" width={346} height={208} y={-4} />
    <Text text="今日鱼价" fontSize={24} bold color={0xffe27a} spacing={3} align="left" x={-149} y={71} />
    <Text text="块 / kg" fontSize={18} color={0xa9cdbf} align="left" x={-33} y={69} />
    <sprite frame="2d/ui/shop/chalk" mode="tiled" width={302} height={3} y={50} />
    {[0, 1, 2, 3, 4, 5, 6, 7].map((i) => (
      <Line i={i} />
    ))}
    <HudButton name="CC_buttonQuotations" icon="2d/ui/shop/icon-magnifier" r={25} x={139} y={80} />
  </node>
);

export default (
  <node>
    <ShopWall look="blue" />
    <sprite frame="2d/ui/shop/rays" width={420} height={420} x={170} y={320} opacity={170} />
    <skeleton
      name="CC_skeletonOwner"
      path="2d/spine/npc_08"
      animation="idle"
      width={72}
      height={115}
      anchorY={0}
      scale={1.94}
      x={180}
      y={84}
    />
    <sprite frame="2d/ui/shop/counter-ice" mode="tiled" {...SCREEN} height={188} y={100} />
    <ShopFront look="blue" title="海哥鱼摊" icon="2d/ui/shop/icon-fish" />
    <Bubble name="CC_nodeBubble" textName="CC_labelBubble" textWidth={150} x={174} y={344} />
    <Board />
    <sprite frame="2d/ui/shop/ice" x={-82} y={111} />
    <node name="CC_nodeFishLayout" width={0} height={118} anchorX={0} x={-264} y={116} />
    <sprite name="CC_nodeScales" frame="2d/ui/shop/scales" x={198} y={114}>
      <Text name="CC_labelAmount" fontSize={18} bold color={0x8fe0b4} y={29} />
      <Text name="CC_labelTotalPrice" fontSize={29} bold color={0xffe27a} width={126} height={40} y={3} />
      <Bright text="总价" fontSize={21} outline={0xb53a1d} y={-35} />
    </sprite>
    <sprite frame="2d/ui/shop/tray-wood" mode="sliced" width={548} height={424} y={-190} />
    <sprite frame="2d/ui/shop/icon-bucket" width={40} height={40} x={-234} y={-4} />
    <Bright text="我的鱼篓" fontSize={24} outline={0x7a4524} align="left" x={-206} y={-5} />
    <MoneyPlate name="money" textName="CC_labelMoney" width={206} x={155} y={-4} />
    <node name="CC_nodeFishList" width={427} height={342} y={-205} />
    <Button name="CC_buttonClose" text="离 开" kind="secondary" width={190} height={66} size={27} x={-167} y={-451} />
    <Button name="CC_buttonRent" text="出 售" width={314} height={66} size={30} x={105} y={-451} />
  </node>
);
