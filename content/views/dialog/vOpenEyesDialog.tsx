/*
 * Blocks touches across the screen beneath a skeleton that names no animation here.
 */
import { SCREEN } from '../../screen';

export default (
  <node name="vOpenEyesDialog" width={576} height={1024}>
    <node {...SCREEN} use={{ BlockTouch: {} }} />
    <skeleton name="CC_skeletonEyes" path="2d/spine/yanjing" />
  </node>
);
