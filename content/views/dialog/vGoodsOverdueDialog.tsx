/*
 * Lays out a notice that spoiled goods from the bag were thrown away, with an empty node in the
 * tray for their pictures.
 */
import { Button, Dialog, Note, Text, Tray } from '../kit';

export default (
  <node>
    <Dialog title="过期了" width={500} height={520} close={false}>
      <Text text="背包里有东西放坏了，只好扔掉" y={180} />
      <Tray width={440} height={242} y={34}>
        <node name="CC_nodeItems" width={424} height={226} />
      </Tray>
      <Note text="新鲜的东西要趁早卖掉或吃掉哦" y={-118} />
      <Button name="CC_buttonSure" text="知道了" width={220} y={-188} />
    </Dialog>
  </node>
);
