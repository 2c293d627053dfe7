import { Bright } from '../../../views/kit';

/** Money that came or went, rising over the figure. */
export default (
  <node name="moneyTip">
    <node name="bg">
      <node name="layout" use={{ Layout: { grow: false } }}>
        <sprite name="money" width={34} height={34} />
        <Bright name="label" fontSize={26} outline={0xffffff} />
      </node>
    </node>
  </node>
);
