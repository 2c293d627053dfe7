/*
 * Lays out a revive prompt: a large number on an orange disc, both centred at the same height,
 * above an advert button that offers to continue.
 */
import { Bright, Button, Dialog, Text } from '../kit';
import { lip } from '../kit/colours';

export default (
  <node name="vRebornDialog" width={576} height={1024}>
    <Dialog width={480} height={420} title="再来一次">
      <sprite frame="2d/ui/kit/disc" width={130} height={130} color={0xff9430} y={62} />
      <Bright name="CC_labelTime" text="5" fontSize={72} outline={lip('orange')} y={62} />
      <Text text="观看视频，马上继续" y={-46} />
      <Button name="CC_buttonSure" text="继续" kind="advert" width={240} height={68} y={-128} />
    </Dialog>
  </node>
);
