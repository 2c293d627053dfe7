/*
 * Lays a dim sheet of the size of SCREEN over everything beneath and holds back touches with
 * BlockTouch. The loading picture, two labels and an empty node for a spine stand on top of it.
 */
import { SCREEN } from '../../screen';
import { Bright, Text } from '../kit';
import { dim, white } from '../kit/colours';

export default (
  <node name="vLoadingTip">
    <sprite
      name="CC_nodeBg"
      frame="2d/ui/_common/singleColor"
      {...SCREEN}
      color={dim}
      opacity={150}
      use={{ BlockTouch: {} }}
    />
    <sprite name="CC_nodeMid" frame="2d/ui/_common/loading" />
    <Text name="CC_labelText" color={white} y={-80} />
    <Bright name="CC_labelTip" fontSize={24} y={-90} />
    <node name="CC_nodeSpine" />
  </node>
);
