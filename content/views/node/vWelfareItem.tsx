/*
 * Lays out a tappable reward tile whose amount row and 已领取 label share one spot at y -52, so
 * whoever switches the label on must hide the amount row.
 */
import { Bright, colours } from '../kit';

export default (
  <node name="CC_button1" width={140} height={160} use={{ ScleableButton: {} }}>
    <sprite name="CC_spriteIcon" width={96} height={96} y={22} />
    <node name="CC_nodeReward" width={120} height={34} y={-52}>
      <sprite name="CC_spriteReward" width={30} height={30} x={-26} />
      <Bright name="CC_labelAmount" text="*50" align="left" width={70} outline={colours.ink} x={-4} />
    </node>
    <node name="CC_nodeReceived" width={120} height={34} y={-52} active={false}>
      <Bright text="已领取" outline={colours.ink} />
    </node>
  </node>
);
