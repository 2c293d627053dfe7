/**
 * An icon button whose 88 wide picture leaves a margin of 4 inside the 96 wide node.
 */
export default (
  <node name="CC_buttonIcon" width={96} height={96} use={{ ScleableButton: {} }}>
    <sprite name="CC_spriteIcon" width={88} height={88} />
  </node>
);
