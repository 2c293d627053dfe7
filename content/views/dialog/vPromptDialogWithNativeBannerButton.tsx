/*
 * Lays out a message box with two buttons side by side, an advert button and a confirm button,
 * plus a close button in the panel's corner. The confirm button is put together by hand, because
 * its centred row holds a hidden advert icon in front of the caption.
 */
import { Bright, Button, Panel, PictureButton, Text } from '../kit';
import { lip } from '../kit/colours';

/**
 * Each button is 200 wide at x -114 and 114, which leaves a gap of 28.
 */
export default (
  <node width={576} height={1024}>
    <Panel width={500} height={320} use={{ BlockTouch: {} }}>
      <Text name="CC_labelContent" text="内容" bold width={430} height={120} y={56} />
      <node name="CC_nodeBtnsGrayPack" width={460} height={72} y={-92}>
        <node name="CC_nodeBtnNative" width={200} height={68} x={-114}>
          <Button name="CC_buttonNative" text="查看广告" kind="advert" width={200} height={68} />
        </node>
        <node name="CC_button2GrayPack" width={200} height={68} x={114} use={{ ScleableButton: {} }}>
          <sprite frame="2d/ui/kit/button/orange72" mode="sliced" width={200} height={78} y={-5} />
          <layout width={200} height={68} grow={false} align="center" cross="center" spacing={14}>
            <sprite name="CC_spriteAdGrayPack" frame="2d/ui/kit/advert" active={false} />
            <Bright name="CC_labelBtn2GrayPack" text="确定" fontSize={27} outline={lip('orange')} />
          </layout>
        </node>
      </node>
      <PictureButton name="CC_buttonClose" frame="2d/ui/kit/close" x={232} y={146} />
    </Panel>
    <node name="CC_nodeJumpOtherGame" width={104} height={104} y={-240} />
  </node>
);
