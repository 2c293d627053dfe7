/*
 * Shows two save texts, the current one above the morning one, in multiline boxes of equal size.
 * The dialog's own close button is turned off, so leaving goes through CC_buttonClose.
 */
import { Button, Dialog, Field, Title } from '../kit';

const TextBox = ({ name, y }: { name: string; y: number }) => (
  <Field width={480} height={200} y={y}>
    <editbox name={name} width={468} height={190} fontSize={18} multiline />
  </Field>
);

export default (
  <node>
    <Dialog title="存档" width={540} height={700} close={false}>
      <Title text="当前存档" align="left" x={-238} y={270} />
      <TextBox name="CC_editboxCurrent" y={144} />
      <Title text="晨间存档" align="left" x={-238} y={10} />
      <TextBox name="CC_editboxTodayStart" y={-116} />
      <Button name="CC_buttonClose" text="关闭" width={200} y={-276} />
    </Dialog>
  </node>
);
