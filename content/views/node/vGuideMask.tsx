/**
 * Builds a dark cover from four side sprites and a hole sprite, with a ring to draw on beside it.
 * The dark pieces are anchored at their lower left corner, so a position means that corner and not
 * the centre. The dark group and the ring start at opacity 0.
 */
const side = (name: string) => (
  <sprite name={name} frame="2d/ui/guide/dark" mode="sliced" width={8} height={8} anchorX={0} anchorY={0} />
);

/** Dark all around a hole. The mask itself decides which touches pass. */
export default (
  <node name="vGuideMask">
    <node name="CC_nodeDark" opacity={0}>
      {side('CC_nodeLeft')}
      {side('CC_nodeRight')}
      {side('CC_nodeTop')}
      {side('CC_nodeBottom')}
      <sprite
        name="CC_nodeHole"
        frame="2d/ui/guide/hole"
        mode="sliced"
        width={60}
        height={60}
        anchorX={0}
        anchorY={0}
      />
    </node>
    <graphics name="CC_nodeRing" opacity={0} />
    <node name="CC_nodeLeftBottom" width={90} height={90} anchorX={0} anchorY={0} />
  </node>
);
