import { SCREEN } from '../../screen';
import { Note, Panel, Ribbon, Text } from '../kit';

/** A photograph and a few lines, like a page of an album. */
export default (
  <node name="vMemoryNormalDialog" width={576} height={1024}>
    <node name="CC_nodeTouch" {...SCREEN} />
    <Panel width={500} height={620} y={10}>
      <sprite name="CC_spritePicture" frame="2d/ui/memory/arrival" width={446} height={279} y={112} />
      <Text name="CC_labelContent" text="" fontSize={25} lineHeight={40} width={420} y={-120} />
      <Note name="CC_nodeTip" text="点击继续" y={-262} />
      <Ribbon name="titleRibbon" text="回忆" textName="CC_labelTitle" width={300} y={310} />
    </Panel>
  </node>
);
