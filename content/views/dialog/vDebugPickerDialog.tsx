import { DarkBox } from '../kit';

export default (
  <node name="vDebugPickerDialog" width={576} height={1024}>
    <DarkBox width={420} height={760}>
      <node name="CC_layoutList" width={390} height={730} />
    </DarkBox>
  </node>
);
