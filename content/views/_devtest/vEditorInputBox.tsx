import { Field, Text } from '../kit';
import { white } from '../kit/colours';

/** A number with its name: typed, or drawn up and down by the arrow. */
export default (
  <node name="vEditorInputBox" width={184} height={62}>
    <Text name="CC_label" text="x:" align="left" x={-90} width={34} height={40} fontSize={20} color={white} />
    <Field width={92} height={52} x={-10}>
      <editbox name="CC_editbox" width={88} height={48} text="0" fontSize={19} numeric />
    </Field>
    <node name="CC_spriteArrow" width={50} height={62} x={64}>
      <sprite frame="2d/ui/kit/arrow" angle={90} y={14} />
      <sprite frame="2d/ui/kit/arrow" angle={-90} y={-14} />
    </node>
  </node>
);
