/*
 * Lays out a game box popup: a character waving on a small stage, an empty strip below it, and a
 * column of two slots on either side. Side builds both columns from one template, so left and
 * right differ in name and x alone.
 */
import { Panel, PictureButton, Title } from '../kit';

/**
 * The name goes into three node names, so Left gives CC_nodeLeft, CC_nodeLeftJumpOtherGame and
 * CC_nodeLeftBanner. At x 170 a column covers 110 to 230, clear of the 200 wide stage.
 */
const Side = ({ name, x }: { name: 'Left' | 'Right'; x: number }) => (
  <node name={`CC_node${name}`} width={120} height={300} x={x}>
    <node name={`CC_node${name}JumpOtherGame`} width={96} height={96} y={80} />
    <node name={`CC_node${name}Banner`} width={96} height={96} y={-60} />
  </node>
);

export default (
  <node width={576} height={1024}>
    <Panel width={540} height={620} y={60} use={{ BlockTouch: {} }}>
      <sprite name="CC_spriteBg" frame="2d/ui/kit/sheet" mode="sliced" width={480} height={520} y={-14} />
      <Title text="游戏盒子" y={262} />
      <node name="CC_nodeRoleParent" width={200} height={240}>
        <skeleton
          name="CC_nodeRole"
          path="2d/spine/zhujue"
          animation="wave"
          width={72}
          height={115}
          anchorY={0}
          y={-100}
          scale={1.6}
        />
      </node>
      <node name="CC_nodeGird" width={480} height={120} y={-200} />
      <Side name="Left" x={-170} />
      <Side name="Right" x={170} />
      <node name="CC_nodeBtnClose" width={72} height={72} x={250} y={292}>
        <PictureButton name="CC_buttonClose" frame="2d/ui/kit/close" />
      </node>
    </Panel>
  </node>
);
