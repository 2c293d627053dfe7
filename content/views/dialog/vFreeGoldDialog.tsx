/*
 * Offers 500 gold for watching a video; the amount here is plain text, so it must be kept equal to
 * what is really paid out.
 */
import { Button, Dialog, Gold, Text } from '../kit';

export default (
  <node>
    <Dialog title="免费金币" width={480} height={470}>
      <sprite name="CC_nodeLight" frame="2d/ui/_common/light" scale={0.85} y={66} color={0xffe9a0} />
      <sprite frame="2d/item/coin" width={110} height={110} y={70} />
      <Gold text="+500" fontSize={40} y={-28} outline={0xb8431a} outlineWidth={8} />
      <Text text="看一段视频，金币就是你的" y={-86} />
      <Button name="CC_buttonSure" text="领取" kind="advert" width={260} height={80} y={-160} />
    </Dialog>
  </node>
);
