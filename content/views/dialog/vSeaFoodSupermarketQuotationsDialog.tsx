/*
 * Shows the fish prices on a large hanging board with a back button beneath it. The list area is
 * 618 wide but scaled by 0.86, so it takes about 531 and fits the 556 wide board.
 */
import { Button, Text } from '../kit';

export default (
  <node>
    <node name="CC_nodeBoard" y={120} use={{ BlockTouch: {} }} width={556} height={400}>
      <sprite frame="2d/ui/shop/string" y={212} />
      <sprite frame="2d/ui/shop/board" mode="sliced" width={556} height={372} y={-16} />
      <Text text="今日鱼价" fontSize={34} bold color={0xffe27a} spacing={6} y={124} />
      <sprite frame="2d/ui/shop/icon-fish" width={42} height={42} x={-171} y={124} />
      <sprite frame="2d/ui/shop/icon-shrimp" width={42} height={42} x={171} y={124} />
      <sprite frame="2d/ui/shop/chalk" mode="tiled" width={480} height={3} y={95} />
      <node name="CC_nodeList" width={618} height={262} scale={0.86} y={-32} />
      <Button name="CC_buttonBack" text="返 回" kind="secondary" width={220} height={66} size={28} y={-258} />
    </node>
  </node>
);
