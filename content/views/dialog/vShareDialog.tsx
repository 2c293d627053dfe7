/*
 * Shows a picture of the game in a framed tray that leaves a border of 10 around it, with buttons
 * to give up or share.
 */
import { Button, Dialog, Tray } from '../kit';

export default (
  <node width={576} height={1024}>
    <Dialog title="分享精彩" width={500} height={760} close={false}>
      <Tray width={330} height={560} y={40}>
        <sprite name="CC_spriteGame" width={310} height={540} />
      </Tray>
      <Button name="CC_buttonClose" text="放 弃" kind="secondary" width={190} height={68} x={-112} y={-304} />
      <Button name="CC_buttonShare" text="分 享" width={190} height={68} x={112} y={-304} />
    </Dialog>
  </node>
);
