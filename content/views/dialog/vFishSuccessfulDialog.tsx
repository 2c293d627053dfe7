/*
 * Celebrates a catch with a card: a photo of the hero holding the fish, its name and weight, and a
 * bar that places this weight between a low and a high mark. The card is one node, so it can be
 * moved or scaled without the burst of light behind it or the two buttons below.
 */
import { SCREEN } from '../../screen';
import { Bar, Box, Button, colours, Note, Panel, Plate, Ribbon, Text } from '../kit';

/**
 * Used as a pair with opposite angles, -30 and 30, so the hands lean towards each other.
 */
const Hand = ({ x, y, angle }: { x: number; y: number; angle: number }) => (
  <sprite frame="2d/ui/fish/hand" x={x} y={y} angle={angle} />
);

/**
 * The order gives the depth: hero, then fish, then hands, so that the fingers lie over the fish.
 * Icon and hands share CC_nodeCatch and move together. The three weight stamps have the same
 * position and all start inactive; turn on one at most, or they cover each other.
 */
const Photo = () => (
  <node y={142}>
    <sprite frame="2d/ui/fish/photo" />
    <skeleton
      name="CC_skeletonRole"
      path="2d/spine/zhujue"
      animation="hold"
      width={72}
      height={115}
      anchorY={0}
      scale={2.4}
      y={-166}
    />
    <node name="CC_nodeCatch" y={-96}>
      <sprite name="CC_spriteIcon" width={262} height={262} />
      <node name="CC_nodeHands">
        <Hand x={-78} y={-72} angle={-30} />
        <Hand x={74} y={-66} angle={30} />
      </node>
    </node>
    <sprite name="CC_nodeWeightLow" frame="2d/ui/fish/small" x={162} y={136} active={false} />
    <sprite name="CC_nodeWeightMiddle" frame="2d/ui/fish/middle" x={162} y={136} active={false} />
    <sprite name="CC_nodeWeightWeight" frame="2d/ui/fish/heavy" x={162} y={136} active={false} />
  </node>
);

/**
 * The root has no size, so a separate node of screen size blocks the touches. The weight bar is
 * 340 wide and runs from -170 to 170; its marker starts at -167, near the low end, and its y stays
 * put when it is moved along the bar. CC_nodeFlash comes last because the white sheet must cover
 * everything, buttons included, when it is switched on.
 */
export default (
  <node>
    <node {...SCREEN} use={{ BlockTouch: {} }} />
    <sprite name="CC_nodeLight" frame="2d/ui/fish/burst" width={1400} height={1400} y={30} opacity={190} />
    <node name="CC_nodeCard" y={42}>
      <Panel width={456} height={704}>
        <node name="photo" y={-6}>
          <Photo />
        </node>
        <Text name="CC_labelName" fontSize={38} bold align="left" x={-195} y={-124} width={200} height={54} />
        <Plate width={184} height={56} x={106} y={-124}>
          <sprite frame="2d/ui/shop/icon-balance" width={36} height={36} x={-62} />
          <Text name="CC_labelWeight" fontSize={25} bold color={colours.gold} x={18} width={124} height={40} />
        </Plate>
        <Note name="CC_labelDesc" fontSize={21} align="left" x={-195} y={-178} width={390} height={56} />
        <Box width={400} height={92} radius={14} colour={0xfbeccb} y={-262}>
          <Bar name="CC_barWeight" width={340} height={20} colour="yellow" y={14} />
          <sprite name="CC_nodeMarker" frame="2d/ui/fish/marker" x={-167} y={13}>
            <sprite name="fish" width={24} height={24} y={2} />
          </sprite>
          <Text name="CC_labelLow" fontSize={18} bold color={colours.ink2} x={-167} y={-24} />
          <Text name="CC_labelHigh" fontSize={18} bold color={colours.ink2} x={160} y={-24} />
        </Box>
        <Ribbon text="钓到啦！" width={250} y={352} />
      </Panel>
    </node>
    <Button name="CC_buttonBook" text="图鉴" kind="secondary" width={150} height={72} x={-135} y={-386} />
    <Button name="CC_buttonClose" text="确 定" width={240} height={72} x={75} y={-386} />
    <node name="CC_nodePaper" y={330} />
    <Box name="CC_nodeFlash" {...SCREEN} radius={0} colour={colours.white} active={false} />
  </node>
);
