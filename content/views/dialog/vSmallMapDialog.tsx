import { MAP, onPicture } from '../../city/plan';
import { Bright, CloseButton } from '../kit';
import type { PartProps } from '../kit/props';

const Mark = ({ name, icon, children, ...rest }: PartProps<{ name: string; icon: string }>) => (
  <node {...rest} name={name} width={72} height={72}>
    <sprite frame="2d/ui/kit/hudButtonSmall" width={52} height={57} y={-2.5} />
    <sprite frame={`2d/ui/icon/${icon}`} width={34} height={34} />
    {children}
  </node>
);

/** Half the size of the city; the plan is dragged under the screen. */
export default (
  <node name="vSmallMapDialog" width={576} height={1024}>
    <node name="CC_nodeRoot" width={1482} height={MAP.height / 2}>
      <sprite name="CC_spriteBg" frame="2d/ui/smallDialog/map" width={1482.5} height={MAP.height / 2} />
      <Mark name="CC_nodeSmallBank" icon="bank" {...onPicture(1225, 514, 1 / 2)} />
      <Mark name="CC_nodeSmallClinic" icon="clinic" {...onPicture(2130, 2194, 1 / 2)} />
      <Mark name="CC_nodeBike" icon="bicycle" active={false}>
        <Bright text="人力车" fontSize={17} y={-34} />
      </Mark>
      <Mark name="CC_nodeDeliveryStart" icon="shop" active={false} />
      <Mark name="CC_nodeDeliveryEnd" icon="house" active={false} />
      <Mark name="CC_nodeTarget" icon="target" active={false} />
      <node name="CC_nodePoint">
        <sprite frame="2d/ui/kit/portrait" mode="sliced" width={56} height={62} y={38} />
        <sprite frame="2d/head/zhujue" width={46} height={46} y={40} />
        <sprite frame="2d/ui/kit/dot" />
      </node>
    </node>
    <CloseButton name="CC_LLT_buttonClose" x={-240} y={464} />
  </node>
);
