/*
 * Offers 100 gold for following the official account; the button's caption has its own name, so
 * its wording can change.
 */
import { Button, Dialog, Text, Tray } from '../kit';

export default (
  <node>
    <Dialog title="关注我们" width={480} height={400}>
      <Tray width={420} height={210} y={26}>
        <sprite frame="2d/item/coin" width={88} height={88} y={44} />
        <Text text="关注官方账号，第一时间知道河边的新鲜事，还能领 100 金币。" width={380} y={-52} />
      </Tray>
      <Button name="CC_buttonFollow" text="关注领取" textName="CC_labelFollow" width={240} y={-138} />
    </Dialog>
  </node>
);
