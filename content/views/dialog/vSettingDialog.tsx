import { Bright, Button, Cell, Note, Ribbon, Title } from '../kit';
import { lip } from '../kit/colours';

/** a line with a switch; the whole line can be tapped */
const Switch = ({ name, text }: { name: string; text: string }) => (
  <Cell name={`CC_button${name}`} width={416} height={74} use={{ ScleableButton: {} }}>
    <Title text={text} align="left" x={-180} />
    <sprite name={`CC_node${name}Open`} frame="2d/ui/kit/switchOn" x={150} />
    <sprite name={`CC_node${name}Close`} frame="2d/ui/kit/switchOff" x={150} active={false} />
  </Cell>
);

/** The panel is as high as what it shows. */
export default (
  <node name="vSettingDialog" width={576} height={1024}>
    <sprite
      name="bg"
      frame="2d/ui/kit/panel"
      mode="sliced"
      width={480}
      height={560}
      use={{ Layout: { direction: 'vertical', cross: 'center', padding: [0, -29, 0, 50], spacing: 22 } }}
    >
      <Ribbon text="设置" textName="CC_nodeTitle" />
      <Switch name="Music" text="音乐" />
      <Switch name="Effect" text="音效" />
      <Switch name="VideoRecord" text="录屏" />
      <Button name="CC_buttonRecordChoose" text="存档选择" kind="secondary" width={300} />
      <node name="CC_buttonLogin" width={416} height={98} use={{ ScleableButton: {} }}>
        <sprite frame="2d/ui/kit/button/green58" mode="sliced" width={300} height={74} y={12} />
        <Bright text="登 录" fontSize={26} outline={lip('green')} y={17} />
        <Note text="登录后可自动上传云存档" y={-37} />
      </node>
      <Note name="CC_labelKeFu" text="客服邮箱：XXXXXXXX" width={400} />
      <Button name="CC_buttonClose" text="关 闭" width={220} />
    </sprite>
  </node>
);
