/*
 * Shows the find from the opened box: the item over turning-point rays, its amount below and a
 * button to confirm. Rays and item share the centre at y 128, so the light stays behind the icon.
 */
import { SCREEN } from '../../screen';
import { BigWord, Button, Text } from '../kit';

/**
 * The times sign is aligned right and ends at -34, while the amount is aligned left and starts at
 * -28. The gap of 6 between them therefore stays the same however many digits the amount has, and
 * a longer number grows to the right.
 */
export default (
  <node {...SCREEN} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/hammer/dusk" width={768} height={1400} />
    <sprite name="CC_spriteLight" frame="2d/ui/hammer/rays" width={880} height={880} y={128} scale={1.2} />
    <sprite name="CC_spriteBox" frame="2d/ui/hammer/open" width={400} height={260} y={-190} />
    <sprite frame="2d/ui/hammer/happy" width={150} height={180} x={-214} y={-218} />
    <sprite frame="2d/ui/hammer/cat" width={96} height={92} x={214} y={-210} />
    <node name="CC_nodeFind" y={128}>
      <sprite frame="2d/ui/kit/disc" width={268} height={268} color={0xfffbe0} opacity={140} />
      <sprite frame="2d/ui/kit/disc" width={224} height={224} color={0xfffbe0} opacity={204} />
      <sprite name="CC_spriteIcon" frame="2d/item/coin" width={170} height={170} />
    </node>
    <node y={-12}>
      <Text text="×" fontSize={66} bold color={0xffe27a} outline={0xe2582c} outlineWidth={15} align="right" x={-34} />
      <Text
        name="CC_labelAmount"
        text="120"
        fontSize={74}
        bold
        color={0xffe27a}
        outline={0xe2582c}
        outlineWidth={15}
        align="left"
        x={-28}
      />
    </node>
    <BigWord name="CC_nodeWord" text="捡到宝啦" size={94} turn={5} y={384} />
    <Button name="CC_LB_buttonSure" text="确 定" width={300} height={82} size={36} y={-425} />
  </node>
);
