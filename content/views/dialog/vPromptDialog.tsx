import { Bright, Button, Ribbon, Text } from '../kit';
import { lip } from '../kit/colours';

/** The panel grows with its text. */
export default (
  <node name="vPromptDialog" width={576} height={1024}>
    <sprite
      name="CC_nodeRoot"
      frame="2d/ui/kit/panel"
      mode="sliced"
      width={500}
      height={298}
      y={-36}
      use={{
        BlockTouch: {},
        Layout: { direction: 'vertical', cross: 'center', padding: [20, -29, 20, 52], spacing: 40 },
      }}
    >
      <Ribbon name="titleRibbon" text="标题" textName="CC_labelTitle" />
      <Text name="CC_labelContent" text="内容" bold width={448} />
      <layout name="CC_nodeBtns" width={460} height={68} grow={false} align="center" cross="center" spacing={36}>
        <Button name="CC_button1" text="取消" kind="secondary" height={68} />
        <node name="CC_button2" width={200} height={68} use={{ ScleableButton: {} }}>
          <sprite frame="2d/ui/kit/button/orange72" mode="sliced" width={200} height={78} y={-5} />
          <sprite
            name="faceAd"
            frame="2d/ui/kit/button/purple72"
            mode="sliced"
            width={200}
            height={78}
            y={-5}
            active={false}
          />
          <layout width={200} height={68} grow={false} align="center" cross="center" spacing={14}>
            <sprite name="CC_spriteAd" frame="2d/ui/kit/advert" active={false} />
            <Bright name="CC_labelBtn2" text="确定" fontSize={27} outline={lip('orange')} />
          </layout>
        </node>
      </layout>
      <Button name="CC_buttonNativeBanner" text="查看广告" kind="advert" height={58} active={false} />
    </sprite>
    <node name="CC_nodeJumpOtherGame" y={-300} />
  </node>
);
