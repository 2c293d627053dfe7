/*
 * Lays out a panel that promises two rewards for trying other games, with an empty list node
 * inside a tray.
 */
import { Note, Panel, PictureButton, Title, Tray } from '../kit';

/**
 * The list node is 20 smaller than its tray both ways, which leaves a rim of 10. The close button
 * sits in a named node of its own.
 */
export default (
  <node width={576} height={1024}>
    <Panel width={540} height={760} use={{ BlockTouch: {} }}>
      <Title text="体验" fontSize={32} y={330} />
      <Title text="3个游戏60S后" y={288} />
      <Note text="返回可获得以下奖励" y={252} />
      <sprite name="CC_spritePartIcon1" frame="2d/ui/icon/gift" width={60} height={60} x={-44} y={200} />
      <sprite name="CC_spritePartIcon2" frame="2d/ui/_common/money" width={60} height={48} x={44} y={200} />
      <Tray width={490} height={510} y={-104}>
        <node name="CC_nodeList" width={470} height={490} />
      </Tray>
      <node name="CC_nodeBtnClose" width={72} height={72} x={250} y={362}>
        <PictureButton name="CC_buttonClose" frame="2d/ui/kit/close" />
      </node>
    </Panel>
  </node>
);
