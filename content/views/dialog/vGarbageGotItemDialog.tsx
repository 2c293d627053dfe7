/*
 * Announces an item that was received, with picture and text set from outside, and offers an
 * advert beside the confirm button.
 */
import { Button, Dialog, Text } from '../kit';

/**
 * The two button rows share one place, with confirm on the left in the first and on the right in
 * the second; show one at a time.
 */
export default (
  <node>
    <Dialog title="恭喜获得" width={480} height={400} close={false}>
      <sprite name="CC_spriteItem" frame="2d/item/coin" width={96} height={96} y={80} />
      <Text name="CC_labelContent" text="" width={400} height={70} fontSize={26} y={-14} />
      <node name="CC_nodeBtns1" y={-120}>
        <Button name="CC_buttonSure1" text="确 定" width={190} height={72} x={-108} />
        <Button name="CC_buttonNative1" text="查看广告" kind="advert" width={200} height={72} x={108} />
      </node>
      <node name="CC_nodeBtns2" y={-120} active={false}>
        <Button
          name="CC_buttonNative2"
          text="查看广告"
          textName="CC_labelNative2"
          kind="advert"
          width={200}
          height={72}
          x={-108}
        />
        <Button name="CC_buttonSure2" text="确 定" width={190} height={72} x={108} />
      </node>
    </Dialog>
  </node>
);
