/*
 * Lays out a screen for choosing a square or rectangular cut of a picture and saving it. The mask
 * starts at 256 by 256 with four dark shades and a small mark beside it under one parent, so
 * moving that parent moves the whole frame. Five bare nodes hold the places for x, y, scale, width
 * and height.
 */
import { SCREEN } from '../../screen';
import { Box, Button } from '../kit';
import { Ground } from '../kit/devtest';

/** The window shows what is kept; the shades around it are placed by the view. */
const Shade = ({ name }: { name: string }) => (
  <Box name={`CC_nodeShade${name}`} {...SCREEN} radius={0} colour={0} opacity={150} />
);

/**
 * The shades come after the mask and before the mark, so the mark is drawn above the darkening.
 * CC_nodeBtns groups the three buttons, which lets them be hidden or moved together.
 */
export default (
  <Ground name="vEditorSaveImg">
    <node name="CC_nodeRoot" />
    <node name="CC_nodeMaskParent">
      <node name="CC_nodeMask" width={256} height={256} />
      <Shade name="Top" />
      <Shade name="Bottom" />
      <Shade name="Left" />
      <Shade name="Right" />
      <sprite name="CC_nodeMark" frame="2d/ui/kit/dot" width={8} height={8} />
    </node>
    <node name="CC_nodeInputX" x={-190} y={396} />
    <node name="CC_nodeInputY" x={0} y={396} />
    <node name="CC_nodeInputScale" x={190} y={396} />
    <node name="CC_nodeInputWidth" x={-190} y={330} />
    <node name="CC_nodeInputHeight" x={0} y={330} />
    <node name="CC_nodeBtns" y={-440}>
      <Button name="CC_buttonShow" text="显示" kind="secondary" width={170} x={-190} />
      <Button name="CC_buttonHide" text="隐藏" kind="secondary" width={170} />
      <Button name="CC_buttonSave" text="保存" width={170} x={190} />
    </node>
  </Ground>
);
