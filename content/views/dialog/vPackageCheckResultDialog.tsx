/*
 * Shows the pay slip after a shift, hanging from a slot above the belt, with wages, fine and final
 * pay. The slip lives inside a masked window, so any part of it above the slot is cut off. The
 * amounts in the template are samples that agree with each other: 285 - 6 = 279.
 */
import { SCREEN } from '../../screen';
import { Box, Button, Note, Text } from '../kit';

/**
 * For the wages earned, against the red of the fine.
 */
const GREEN = 0x1d8f49;
/**
 * For the fine alone; the final pay has its own gold with an outline.
 */
const RED = 0xbd2f2f;

/**
 * The window hangs from y 206 down to -354, and the slip is anchored at its top, 22 below that
 * edge. Being 480 long, it shows in full at rest and is wholly hidden once its y reaches 480. The
 * yellow bar covers 200 to 214 and is drawn after the window, so it hides the line where the mask
 * cuts. The stamp is a child of the slip and moves with it. Amounts are right-aligned at 146, so
 * longer numbers grow towards their captions.
 */
export default (
  <node {...SCREEN} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/parcels/hall" width={768} height={1400} />
    <sprite frame="2d/ui/parcels/rails" width={440} height={910} x={10} y={-263} />
    <sprite frame="2d/ui/parcels/belt" mode="tiled" width={360} height={924} anchorY={0} x={-4} y={-708} />
    <sprite frame="2d/ui/parcels/head" width={536} height={172} x={6} y={200} />
    <node name="CC_nodeSlipWindow" width={420} height={560} anchorY={1} y={206} use={{ Mask: {} }}>
      <node name="CC_nodeSlip" y={-22}>
        <sprite frame="2d/ui/parcels/slip" width={364} height={480} anchorY={1} x={6} />
        <Text text="工资单" fontSize={42} bold spacing={8} align="left" x={-148} y={-50} />
        <Note text="地铁站 · 包裹安检" fontSize={19} align="left" x={-147} y={-90} />
        <Text text="应得金额:" fontSize={25} bold align="left" x={-146} y={-148} />
        <Note name="CC_labelRight" text="" fontSize={18} align="left" x={-146} y={-179} />
        <Text name="CC_labelWages" text="285" fontSize={44} bold color={GREEN} align="right" x={146} y={-158} />
        <Text text="罚款:" fontSize={25} bold align="left" x={-146} y={-230} />
        <Note name="CC_labelMistakes" text="" fontSize={18} align="left" x={-146} y={-261} />
        <Text name="CC_labelFine" text="6" fontSize={44} bold color={RED} align="right" x={146} y={-240} />
        <Text text="最终工资:" fontSize={26} bold align="left" x={-138} y={-354} />
        <Text
          name="CC_labelFinalWages"
          text="279"
          fontSize={56}
          bold
          color={0xffe27a}
          outline={0xe2582c}
          outlineWidth={11}
          align="right"
          x={140}
          y={-353}
        />
        <sprite name="CC_nodeStamp" frame="2d/ui/parcels/stamp" width={110} height={110} angle={-14} x={118} y={-60} />
      </node>
    </node>
    <Box width={408} height={14} radius={0} colour={0xffc62e} y={207} />
    <sprite frame="2d/ui/parcels/lampGreen" width={184} height={184} x={-182} y={316} />
    <sprite frame="2d/ui/parcels/lampGreen" width={184} height={184} x={182} y={316} />
    <sprite name="CC_spriteMonitor" frame="2d/ui/parcels/pleased" width={230} height={210} x={5} y={345} />
    <node name="CC_nodeRole" x={-214} y={-330}>
      <sprite frame="2d/people/shadow" width={100} height={30} />
      <skeleton
        name="skeleton"
        path="2d/spine/zhujue"
        animation="idle"
        width={72}
        height={115}
        anchorY={0}
        scale={1.7}
      />
    </node>
    <node x={214} y={-300}>
      <sprite frame="2d/people/shadow" width={96} height={30} />
      <skeleton path="2d/spine/npc_10" animation="idle" width={72} height={115} anchorY={0} scale={1.6} />
    </node>
    <Button name="CC_LB_buttonOk" text="确定" width={300} height={82} size={36} y={-425} />
  </node>
);
