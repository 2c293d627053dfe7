/*
 * Lays out a workbench where a stone is cut in up to three steps and then sold. The stone holds
 * three hidden sections, one for each cut, and each shows a material through a mask shaped like
 * its opening. Around it lie the effects of a cut: blade, shine, rays, dust and an empty node for
 * chips. The material banner, the expert with his speech, and the price plate start inactive, so
 * the first view is the whole stone and the cut button.
 */
import { SCREEN } from '../../screen';
import { Bright, Button, CloseButton, Plate, Text } from '../kit';
import { Speech } from '../kit/stall';

/**
 * Place and scale of the stone on the bench. The scale reaches its children too, so the 320 wide
 * rock appears about 422 wide, and the cut line and sections grow with it. The blade takes its x
 * from here, to stay above the stone.
 */
const STONE = { x: 30, y: 120, scale: 1.32 };
/**
 * The stone's centre without its scale. Shine, rays and dust are spread from this, since they have
 * sizes of their own and would be enlarged by 1.32 if they took STONE whole.
 */
const PLACE = { x: STONE.x, y: STONE.y };
/**
 * Shared by a section's node and its face, so the two coincide. The mask is smaller, 51 wide and
 * 110 high, or 125 for the second cut, and the 80 by 170 material behind it is larger than either
 * opening, so no edge of the material shows.
 */
const SECTION = { width: 72, height: 160 };

/** a cut face, and what shows in it */
const Section = ({ cut }: { cut: number }) => (
  <node name={`section${cut}`} {...SECTION} active={false}>
    <sprite name="glow" frame="2d/ui/stone/shine" width={170} height={250} opacity={0} />
    <sprite name="face" frame={`2d/ui/stone/section${cut}`} {...SECTION} />
    <mask name="mask" shape="picture" frame={`2d/ui/stone/mask${cut}`} width={51} height={cut === 2 ? 125 : 110}>
      <sprite name="material" frame="2d/ui/stone/material0" width={80} height={170} />
    </mask>
  </node>
);

/**
 * Cut button, advert cut button and closing text share y -56, so one at a time should be active.
 * The dots at 136, 166 and 196 lie over the right part of that button and count the three cuts.
 * The two sell buttons form a second row from -112 to -172, while the panel is 122 high; it is
 * anchored at its top, so it can be lengthened downwards to hold that row without shifting. Shine
 * and rays start at opacity 0 instead of inactive, so they appear once their opacity is raised.
 */
export default (
  <node name="vStoneCutDialog" width={576} height={1024} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/stone/Bench" {...SCREEN} />
    <node name="CC_nodeShop">
      <sprite frame="2d/ui/stone/cone" anchorY={1} x={-156} y={390} width={300} height={470} angle={28} opacity={210} />
      <sprite frame="2d/ui/stone/saw" x={182} y={228} />
      <sprite name="CC_nodeBlade" frame="2d/ui/stone/blade" x={STONE.x} y={352} />
      <sprite name="CC_nodeShine" frame="2d/ui/stone/shine" width={560} height={520} {...PLACE} opacity={0} />
      <sprite name="CC_nodeRays" frame="2d/ui/stone/rays" width={620} height={620} {...PLACE} opacity={0} />
      <sprite frame="2d/ui/kit/shadow" width={410} height={46} x={44} y={-16} />
      <node name="CC_nodeStone" {...STONE}>
        <sprite name="CC_spriteStone" frame="2d/ui/stone/rock504" width={320} height={236} y={6} />
        <sprite name="CC_nodeCutLine" frame="2d/ui/stone/cutLine" />
        <Section cut={1} />
        <Section cut={2} />
        <Section cut={3} />
      </node>
      <node name="CC_nodeDust" {...PLACE} active={false}>
        <sprite name="puff1" frame="2d/ui/stone/dust" width={110} height={90} x={-26} y={120} />
        <sprite name="puff2" frame="2d/ui/stone/dust" width={90} height={80} x={34} y={130} />
      </node>
      <node name="CC_nodeChips" />
      <sprite frame="2d/ui/stone/lampArm" x={-226} y={462} />
      <sprite frame="2d/ui/stone/lampHead" x={-160} y={406} angle={22} />
    </node>
    <node name="CC_nodeMaterial" active={false}>
      <sprite name="CC_nodeBanner" frame="2d/ui/stone/banner" x={-14} y={-92} />
      <Bright name="CC_labelMaterial" text="青翠" fontSize={48} spacing={6} outlineWidth={10} x={-84} y={-90} />
      <sprite name="CC_spriteLevel" frame="2d/ui/stone/level2" x={66} y={-92} />
    </node>
    <node name="CC_nodeExpert" x={-196} y={-372} active={false}>
      <skeleton
        name="expert"
        path="2d/spine/npc_07"
        animation="idle"
        width={72}
        height={115}
        anchorY={0}
        scale={1.72}
      />
    </node>
    <node name="CC_nodeExpertSay" x={-102} y={-176} active={false}>
      <Speech name="CC_labelExpertSay" text="春天藏在里面！" tail="left" />
    </node>
    <Plate name="CC_nodePrice" width={366} height={70} x={85} y={-253} active={false}>
      <Text text="买价" fontSize={18} color={0xd9bfa2} align="left" x={-160} y={14} />
      <Text name="CC_labelPrePrice" text="5680" fontSize={25} bold color={0xffe9c9} align="left" x={-160} y={-13} />
      <sprite name="CC_nodeArrow" frame="2d/ui/stone/arrow" x={-54} />
      <sprite frame="2d/ui/kit/coin" width={40} height={42} x={-8} />
      <Bright
        name="CC_labelCurPrice"
        text="1.02万"
        fontSize={42}
        color={0xffe27a}
        outline={0xb8431a}
        outlineWidth={8}
        align="left"
        x={20}
      />
    </Plate>
    <node name="CC_nodeButtons" y={-304}>
      <sprite name="CC_nodePanel" frame="2d/ui/kit/panel" mode="sliced" width={548} height={122} anchorY={1} />
      <Button name="CC_buttonCut" text="切一刀" width={500} height={76} size={36} y={-56} />
      <Button
        name="CC_buttonAdCut"
        kind="advert"
        text="免费切一刀"
        width={500}
        height={76}
        size={34}
        y={-56}
        active={false}
      />
      <Text name="CC_nodeDone" text="三刀切完，该给它找个好人家了" fontSize={26} bold y={-56} active={false} />
      <node name="CC_nodeCuts" x={166} y={-56}>
        {[1, 2, 3].map((cut) => (
          <sprite
            name={`dot${cut}`}
            frame="2d/ui/kit/disc"
            width={18}
            height={18}
            x={(cut - 2) * 30}
            color={0xcf6512}
          />
        ))}
      </node>
      <Button
        name="CC_buttonSell"
        kind="secondary"
        text="直接卖出"
        width={240}
        height={60}
        size={26}
        x={-130}
        y={-142}
        active={false}
      />
      <Button
        name="CC_buttonAdSell"
        kind="advert"
        text="双倍卖出"
        width={240}
        height={60}
        size={26}
        x={130}
        y={-142}
        active={false}
      />
    </node>
    <CloseButton name="CC_LRT_buttonClose" x={250} y={468} />
  </node>
);
