export default (
  <node name="vOpenEyesDialog" width={576} height={1024}>
    <node width={768} height={1152} use={{ BlockTouch: {} }} />
    <skeleton name="CC_skeletonEyes" path="2d/spine/yanjing" />
  </node>
);
