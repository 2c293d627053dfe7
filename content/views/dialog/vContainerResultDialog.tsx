/*
 * Stages the moment after a container deal: the opened container with its goods, the two figures,
 * and a panel that sets the deal price against the value of the goods. The tree holds starting
 * state only; parts carry CC_ names by which the dialog's code can reach them, and the parts that
 * depend on the outcome start inactive. The best item comes from its own component as node 1, and
 * the three lesser ones continue that numbering. The win and loss pictures share one place, as do
 * the two button rows, so one of each pair should be visible at a time.
 */
import { SCREEN } from '../../screen';
import { Bright, Button, colours, Panel, Plate, Text } from '../kit';
import type { PartProps } from '../kit/props';
import { Speech } from '../kit/stall';

/**
 * Shared by both skeletons. With anchorY 0 the node's y is the height of the feet, so the two can
 * have different scales (1.42 and 1.36) and still stand on the same ground line at -176.
 */
const FIGURE = { width: 72, height: 115, anchorY: 0 };

/** swings around its hinge, beside the container */
const Door = ({ side }: { side: 'Left' | 'Right' }) => (
  <node x={side === 'Left' ? -196 : 196} y={151} scaleX={side === 'Left' ? 1 : -1}>
    <sprite name={`CC_spriteDoor${side}`} frame="2d/ui/container/door1" anchorX={1} />
  </node>
);

/** the dearest thing stands on the crate, in its own light */
const Treasure = () => (
  <node name="CC_nodeGood1">
    <node name="light">
      <sprite frame="2d/effect/light" width={380} height={340} y={212} />
      <sprite name="rays" frame="2d/ui/stone/rays" width={400} height={400} y={212} color={0xfffbe0} />
    </node>
    <sprite frame="2d/ui/container/crate" y={96} />
    <sprite name="icon" frame="2d/ui/container/big3051" width={168} height={168} y={204} />
    <sprite name="rare" frame="2d/ui/container/rare" x={-104} y={288} angle={14} />
    <node name="plate" width={244} height={52} y={86}>
      <sprite frame="2d/ui/kit/button/yellow46" mode="sliced" width={244} height={60} y={-4} />
      <Text name="labelName" text="玉玺" fontSize={25} bold color={0x7a3a00} x={-62} width={110} height={38} />
      <layout name="price" width={120} height={44} grow={false} align="center" cross="center" spacing={5} x={55}>
        <sprite frame="2d/ui/kit/coin" width={28} height={30} />
        <Bright name="labelPrice" text="6666" fontSize={30} outline={0xb8431a} outlineWidth={7} />
      </layout>
    </node>
  </node>
);

/**
 * Slots run from 2 to 4, because CC_nodeGood1 is already the name of the treasure. Slot 3 is the
 * middle: slot 2 lands at (2 - 3) * 116 = -116, slot 3 at 0 and slot 4 at 116, which leaves 4
 * units between plates 112 wide. The children icon, plate, labelName and labelPrice are named as
 * in the treasure, so the same lookup works for all four nodes; keep the names equal in both.
 */
const Good = ({ slot }: { slot: number }) => (
  <node name={`CC_nodeGood${slot}`} x={(slot - 3) * 116}>
    <sprite frame="2d/ui/kit/shadow" width={92} height={18} x={5} y={-22} />
    <sprite name="icon" frame="2d/item/brick" width={90} height={90} y={20} />
    <node name="plate" width={112} height={56} y={-68}>
      <sprite frame="2d/ui/kit/darkBox" mode="sliced" width={112} height={56} />
      <Text name="labelName" text="板砖" fontSize={19} color={0xffe9c9} y={11} width={104} height={26} />
      <layout name="price" width={106} height={28} grow={false} align="center" cross="center" spacing={5} y={-13}>
        <sprite frame="2d/ui/kit/coin" width={19} height={20} />
        <Text name="labelPrice" text="150" fontSize={21} bold color={colours.gold} />
      </layout>
    </node>
  </node>
);

/**
 * Caption, coin and amount have fixed places on the strip, and both texts are left aligned, so a
 * longer amount grows to the right and never moves the coin. Two strips 242 wide at -129 and 129
 * leave a gap of 16 between them.
 */
const Sum = ({ text, name, x }: PartProps<{ text: string; name: string }>) => (
  <node x={x} y={99}>
    <sprite frame="2d/ui/kit/round14" mode="sliced" width={242} height={54} color={colours.paper2} />
    <Text text={text} fontSize={22} bold color={colours.ink2} align="left" x={-106} />
    <sprite frame="2d/ui/kit/coin" width={28} height={30} x={6} />
    <Text name={name} text="4000" fontSize={27} bold align="left" x={26} />
  </node>
);

/**
 * Order matters among these children: backdrop first, then the glow, the open container, the
 * goods, and the doors after them so that they can cover the goods while closed. The lower panel
 * spans -492 to -192, just under the feet of the figures. CC_nodeMine, with keep and sell, is the
 * row shown at the start; CC_nodeOthers, with a single confirm button, has to be switched on in
 * its place.
 */
export default (
  <node name="vContainerResultDialog" width={576} height={1024} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/container/hall" {...SCREEN} />
    <sprite frame="2d/ui/_common/singleColor" {...SCREEN} color={0x2a1550} opacity={87} />
    <node name="CC_nodeGlow">
      <sprite frame="2d/effect/light" width={960} height={960} y={190} />
      <sprite name="rays" frame="2d/ui/stone/rays" width={1150} height={1150} y={190} color={0xfff0b0} opacity={150} />
    </node>
    <sprite name="CC_spriteOpen" frame="2d/ui/container/open1" y={154} />
    <Treasure />
    <Good slot={2} />
    <Good slot={3} />
    <Good slot={4} />
    <Door side="Left" />
    <Door side="Right" />
    <node x={-230} y={-176}>
      <sprite frame="2d/ui/kit/shadow" width={84} height={22} x={5} />
      <skeleton name="CC_skeletonPlayer" path="2d/spine/zhujue" animation="idle" {...FIGURE} scale={1.42} />
    </node>
    <node x={230} y={-176}>
      <sprite frame="2d/ui/kit/shadow" width={84} height={22} x={5} />
      <skeleton name="CC_skeletonRival" path="2d/spine/npc_37" animation="idle" {...FIGURE} scale={1.36} />
    </node>
    <node name="CC_nodeRivalSay" x={170} y={-138} active={false}>
      <Speech name="CC_labelRivalSay" text="早知道再加一口！" />
    </node>
    <sprite name="CC_nodeWin" frame="2d/ui/container/win" y={440} active={false} />
    <sprite name="CC_nodeLoss" frame="2d/ui/container/loss" y={440} active={false} />
    <Panel width={548} height={300} y={-342} use={{ BlockTouch: {} }}>
      <Sum text="成交价:" name="CC_labelDealPrice" x={-129} />
      <Sum text="货物价:" name="CC_labelRealPrice" x={129} />
      <Plate width={500} height={80} y={18}>
        <Text name="CC_labelWhose" text="利润:" fontSize={26} bold color={0xffe9c9} align="left" x={-226} />
        <sprite frame="2d/ui/kit/coin" width={52} height={55} x={-74} />
        <Bright
          name="CC_labelProfit"
          text="3086"
          fontSize={56}
          color={0xffe27a}
          outline={0xb8431a}
          outlineWidth={10}
          align="left"
          x={-34}
        />
        <sprite name="CC_nodeArrow" frame="2d/ui/stone/arrow" x={210} angle={90} />
      </Plate>
      <node name="CC_nodeMine" y={-86}>
        <Button name="CC_buttonSave" kind="secondary" text="留下" width={204} height={76} size={32} x={-148} />
        <Button name="CC_buttonSell" text="卖出" width={280} height={76} size={36} x={110} />
      </node>
      <node name="CC_nodeOthers" y={-86} active={false}>
        <Button name="CC_buttonOk" text="好的" width={280} height={76} size={36} />
      </node>
    </Panel>
  </node>
);
