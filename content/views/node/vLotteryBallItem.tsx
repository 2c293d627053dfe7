import { Bright, Text } from '../kit';
import { ink, lip } from '../kit/colours';

/** one of the thirty numbers: plain, chosen, or chosen and drawn */
export default (
  <node name="vLotteryBallItem" width={78} height={70}>
    <node name="CC_buttonItem" width={78} height={70} use={{ ScleableButton: {} }}>
      <sprite frame="2d/ui/kit/cell" mode="sliced" width={76} height={68} />
      <Text name="CC_labelNum" text="1" fontSize={30} bold color={ink} y={2} />
      <node name="CC_nodeSelect" active={false}>
        <sprite frame="2d/ui/kit/button/blue58" mode="sliced" width={78} height={76} y={-4} />
        <Bright name="labelSelected" text="1" fontSize={34} outline={lip('blue')} outlineWidth={7} />
      </node>
      <node name="CC_nodeHit" active={false}>
        <sprite frame="2d/ui/kit/button/yellow58" mode="sliced" width={78} height={76} y={-4} />
        <Bright name="labelHit" text="1" fontSize={34} outline={0xb04a0a} outlineWidth={7} />
      </node>
    </node>
  </node>
);
