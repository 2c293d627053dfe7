/**
 * A bare arrow sprite with neither position nor angle set here.
 */
export default (
  <node name="vGuideArrow">
    <sprite name="CC_nodeArrow" frame="2d/ui/guide/arrow" />
  </node>
);
