/*
 * Stages an auction for a closed container. In the scanning part a torch looks through a round
 * hole at the goods inside; in the bidding part people with numbered paddles raise the price shown
 * on the container. Most pieces of both parts start inactive, and the layout gives each its place
 * and its layer. Container, interior, price board and return rate are all placed from one box, so
 * they stay aligned when it moves. Bubbles and paddles for the bidders are copied from an inactive
 * node.
 */
import { SCREEN } from '../../screen';
import { Bright, Bubble, Button, CloseButton, colours, MoneyPlate, Slot, Text } from '../kit';
import { EvilEye, ReturnRate } from '../kit/stall';

/**
 * Place and size of the container together, meant to be spread into a node. Where a child of such
 * a node spreads it again, x and y must be reset to 0 after the spread, or the offset counts twice
 * and 58 becomes 116.
 */
const BOX = { x: 58, y: 182, width: 436, height: 232 };
/**
 * Width and height of the ellipse mask, so the hole is a circle with radius 126. It is 20 taller
 * than the box. A good at the side, centred at -162 and 124 wide, reaches from -224 to -100, so a
 * centred hole shows only its inner edge.
 */
const HOLE = 252;
/** two goods in the middle, two at the sides */
const GOODS = [-54, 62, -162, 164];
/** low enough for what is said there to stay below the container, and each below the next one's face */
const STANDS: [x: number, y: number][] = [
  [-112, -182],
  [112, -176],
  [-184, -274],
  [184, -268],
  [-142, -366],
  [142, -360],
];
/**
 * Shared size of the skeletons. With anchorY 0 the feet are at the node's origin, which is also
 * where the shadow lies, so positions of people mean the ground under them.
 */
const FIGURE = { width: 72, height: 115, anchorY: 0 };

/**
 * Takes on the scale of its parent. The hostess is scaled through the node around her, so her
 * shadow grows to about 97 wide; the player's scale is on the skeleton alone and his shadow stays
 * 60.
 */
const Shadow = () => <sprite frame="2d/ui/kit/shadow" width={60} height={17} x={4} />;

/**
 * The slot counts from 0 and picks the x from GOODS, while the node name counts from 1: slot 2 is
 * good3 at x = -162. The picture given here is the same for all slots.
 */
const Good = ({ slot }: { slot: number }) => (
  <sprite
    name={`good${slot + 1}`}
    frame="2d/ui/container/shadow3001"
    width={124}
    height={124}
    x={GOODS[slot]}
    y={-34}
  />
);

/**
 * Height and label position follow the size: 50 gives a height of 70 and the number at y = 41,
 * while 64 gives 89.6 and about 52.5. The font size stays 24 in both. The anchor near the lower
 * end makes it turn about the handle. It starts inactive, so a copy has to be switched on too.
 */
const Paddle = ({ name, x = 0, y = 0, size = 50 }: { name: string; x?: number; y?: number; size?: number }) => (
  <sprite
    name={name}
    frame="2d/ui/container/paddle"
    width={size}
    height={size * 1.4}
    anchorY={0.1}
    x={x}
    y={y}
    active={false}
  >
    <Text name="labelNumber" text="8" fontSize={24} bold color={0xbd2f2f} y={size * 0.82} />
  </sprite>
);

/**
 * CC_nodeDark is inside the hall, so raising its opacity dims the hall and container but not the
 * people or anything declared later. CC_nodeGoods is a child of the hole: moving the hole carries
 * the goods along unless CC_nodeGoods is shifted back by the same amount. The player comes after
 * the stands, so he is drawn in front of the bidders, and starts left of the 576 wide view.
 * CC_buttonRefresh and CC_buttonAdRefresh share one place, so only one should be active. The scan
 * controls and the bid panel overlap as well.
 */
export default (
  <node name="vContainerDialog" width={576} height={1024} use={{ BlockTouch: {} }}>
    <node name="CC_nodeHall">
      <sprite frame="2d/ui/container/hall" {...SCREEN} />
      <node {...BOX}>
        <sprite name="CC_spriteBox" frame="2d/ui/container/close1" width={456} height={250} x={10} y={-9} />
      </node>
      <sprite name="CC_nodeDark" frame="2d/ui/_common/singleColor" {...SCREEN} color={0x1d1140} opacity={0} />
    </node>
    <node name="CC_nodeHostess" x={-222} y={36}>
      <node scale={1.62}>
        <Shadow />
        <skeleton name="hostess" path="2d/spine/npc_06" animation="idle" {...FIGURE} />
      </node>
    </node>
    {/* on the container, behind what people say */}
    <node name="CC_nodeInfo" x={BOX.x} y={BOX.y} active={false}>
      <sprite frame="2d/ui/container/board" y={-8} />
      <sprite frame="2d/ui/kit/coin" width={54} height={57} x={-98} y={8} />
      <Bright
        name="CC_labelPrice"
        text="3500"
        fontSize={62}
        color={0xffe27a}
        outline={0xb8431a}
        outlineWidth={10}
        x={28}
        y={10}
        width={190}
        height={80}
      />
      <layout width={270} height={30} grow={false} align="center" cross="center" spacing={5} y={-41}>
        <Text text="起拍" fontSize={18} bold color={0xffe9c9} />
        <Text name="CC_labelOrigin" text="2000" fontSize={18} bold color={0xffe9c9} />
        <Text text="· 每次加" fontSize={18} bold color={0xffe9c9} />
        <Text name="CC_labelStep" text="500" fontSize={18} bold color={0xffe9c9} />
      </layout>
      <sprite name="CC_nodeDeal" frame="2d/ui/container/deal" y={4} angle={8} active={false} />
    </node>
    <node name="CC_nodeCountdown" x={BOX.x + 160} y={290} active={false}>
      <sprite frame="2d/ui/kit/disc" width={90} height={90} color={colours.paper} />
      <sprite frame="2d/ui/container/countdown" width={82} height={82} color={0xf0d3a0} />
      <sprite
        name="CC_spriteCountdown"
        frame="2d/ui/container/countdown"
        mode="filled"
        fill="radial"
        fillStart={0.25}
        width={82}
        height={82}
        color={0x36c26b}
      />
      <Text name="CC_labelCountdown" text="10" fontSize={42} bold />
    </node>
    <node name="CC_nodePeople">
      {STANDS.map(([x, y], i) => (
        <node name={`stand${i + 1}`} x={x} y={y} />
      ))}
      <node name="CC_nodePlayer" x={-420} y={-354}>
        <sprite name="rays" frame="2d/effect/light" width={320} height={320} y={80} active={false} />
        <Shadow />
        <skeleton name="player" path="2d/spine/zhujue" animation="idle" {...FIGURE} scale={1.5} />
        <Paddle name="CC_nodePlayerPlate" x={46} y={112} size={64} />
        <Bubble name="CC_nodePlayerBubble" textName="CC_labelPlayerBubble" y={176} active={false} />
      </node>
    </node>
    {/* what the bidders hold up and say is copied from these */}
    <node active={false}>
      <Bubble name="CC_nodeBubble1" textName="text" textWidth={170} x={0} />
      <Bubble name="CC_nodeBubble2" textName="text" textWidth={170} x={0} />
      <Paddle name="CC_nodePlate" />
    </node>
    <sprite name="CC_nodeBeam" frame="2d/ui/container/beam" anchorY={0} active={false} />
    <sprite name="CC_nodeBeamStrong" frame="2d/ui/container/beam" color={0xe8f6ff} anchorY={0} active={false} />
    <node name="CC_nodeInside" {...BOX} active={false}>
      <mask {...BOX} x={0} y={0}>
        <sprite name="halo" frame="2d/effect/light" width={430} height={430} />
      </mask>
      <mask name="CC_nodeHole" shape="ellipse" width={HOLE} height={HOLE}>
        <node name="CC_nodeGoods">
          <sprite frame="2d/ui/container/inside" width={BOX.width} height={BOX.height} />
          {GOODS.map((_, slot) => (
            <Good slot={slot} />
          ))}
        </node>
      </mask>
      <sprite name="CC_nodeRing" frame="2d/ui/container/hole" />
    </node>
    <node name="CC_nodeFlashlight" active={false}>
      <node name="CC_nodeTorch" width={170} height={220} x={-44} y={-184}>
        <sprite name="CC_nodeTorchNormal" frame="2d/ui/container/torch" angle={-9} />
        <sprite name="CC_nodeTorchStrong" frame="2d/ui/container/torchStrong" angle={-9} active={false} />
      </node>
    </node>
    {/* above the container: its price and what the torch shows stay in sight */}
    <Bubble
      name="CC_nodeHostessSay"
      textName="CC_labelHostess"
      textWidth={340}
      toLeft={56}
      x={-222}
      y={286}
      active={false}
    />
    <ReturnRate name="CC_nodeReturnRate" titled width={170} x={BOX.x} y={88} />
    <node name="CC_LT_nodeRare" x={-36} y={450}>
      <sprite frame="2d/ui/kit/darkBox" mode="sliced" width={476} height={96} />
      <Text text="可能" fontSize={22} color={0xffe9c9} x={-196} y={14} />
      <Text text="开出" fontSize={22} color={0xffe9c9} x={-196} y={-14} />
      {[1, 2, 3, 4, 5].map((slot) => (
        <Slot name={`rare${slot}`} iconName="icon" size={74} quality={3} x={-201 + 78 * slot} />
      ))}
    </node>
    <node name="CC_LRT_nodeGold" x={200} y={366}>
      <MoneyPlate name="gold" textName="CC_labelGoldAmount" width={148} />
    </node>
    <node name="CC_LB_nodeControls" y={-512}>
      <node name="CC_nodeScan" active={false}>
        <Button
          name="CC_buttonRefresh"
          kind="secondary"
          text="换一批(3)"
          textName="CC_labelRefreshCount"
          width={138}
          size={23}
          x={-108}
          y={50}
        />
        <Button
          name="CC_buttonAdRefresh"
          kind="advert"
          text="换一批"
          width={138}
          size={21}
          x={-108}
          y={50}
          active={false}
        />
        <Button name="CC_buttonOverFlash" text="结束扫描" width={168} size={28} x={54} y={50} />
        <Button
          name="CC_buttonAdFlashlight"
          kind="advert"
          text="强光"
          width={124}
          size={24}
          x={210}
          y={50}
          active={false}
        />
      </node>
      <node name="CC_nodeBidPanel" active={false}>
        <Button name="CC_buttonBid" text="" width={436} height={84} x={56} y={62}>
          <layout width={410} height={60} grow={false} align="center" cross="center" spacing={12}>
            <Bright text="加价" fontSize={40} outline={colours.lip('orange')} />
            <sprite frame="2d/ui/kit/coin" width={44} height={47} />
            <Bright name="CC_labelNextPrice" text="4000" fontSize={42} outline={colours.lip('orange')} />
          </layout>
        </Button>
      </node>
    </node>
    <EvilEye userId={4} x={-232} y={-446} bannerX={-76} bannerY={366} />
    <CloseButton name="CC_LRT_buttonClose" x={250} y={468} />
  </node>
);
