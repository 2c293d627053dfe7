/*
 * Lays out a save tool with boxes for the current save, today's starting save, a save to load and
 * a key. The first two have copy buttons, the third a paste button, and the bottom row closes or
 * loads.
 */
import { Button, Dialog, Field, Title } from '../kit';

interface BoxProps {
  name: string;
  y: number;
  /**
   * Outer height of the frame; left out, it is 96.
   */
  height?: number;
  placeholder?: string;
}

/**
 * The editor is 10 lower than its frame, which leaves 5 above and below: 96 gives 86, and the key
 * box with 120 gives 110.
 */
const TextBox = ({ name, y, height = 96, placeholder = '' }: BoxProps) => (
  <Field width={480} height={height} y={y}>
    <editbox name={name} width={468} height={height - 10} fontSize={18} multiline placeholder={placeholder} />
  </Field>
);

export default (
  <node>
    <Dialog title="存档" width={540} height={840} close={false}>
      <Title text="当前存档" align="left" x={-238} y={340} />
      <Button name="CC_buttonCopyCur" text="复制" kind="secondary" width={110} height={46} x={185} y={340} />
      <TextBox name="CC_editboxCurrent" y={262} />
      <Title text="今日重启存档" align="left" x={-238} y={180} />
      <Button name="CC_buttonCopyToday" text="复制" kind="secondary" width={110} height={46} x={185} y={180} />
      <TextBox name="CC_editboxTodayStart" y={102} />
      <Title text="载入存档" align="left" x={-238} y={20} />
      <Button name="CC_buttonPaste" text="粘贴" kind="secondary" width={110} height={46} x={185} y={20} />
      <TextBox name="CC_editboxLoadRecord" y={-58} />
      <TextBox
        name="CC_editboxPrivateKey"
        y={-182}
        height={120}
        placeholder="秘钥: 当获得玩家存档时. 需要输入秘钥,才能解密!"
      />
      <Button name="CC_buttonClose" text="关闭" kind="secondary" width={200} x={-120} y={-325} />
      <Button name="CC_buttonLoading" text="载入存档" width={200} x={120} y={-325} />
    </Dialog>
  </node>
);
