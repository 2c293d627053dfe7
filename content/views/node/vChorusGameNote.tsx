/**
 * Stacks the layers of a 96 by 96 note over a small shadow. The 200 wide light and the lit icon
 * start at opacity 0, so at first just the plain icon shows.
 */
export default (
  <node width={96} height={96}>
    <node name="CC_nodeItem" width={96} height={96}>
      <sprite frame="2d/ui/kit/shadow" width={84} height={28} x={6} y={-44} />
      <sprite name="CC_nodeHighLight" frame="2d/ui/chorus/light" width={200} height={200} opacity={0} />
      <node name="CC_nodeSimple">
        <sprite name="CC_spriteIconSimple" frame="2d/ui/chorus/note1" width={96} height={96} />
      </node>
      <sprite name="CC_spriteIconHighLight" frame="2d/ui/chorus/noteLit1" width={96} height={96} opacity={0} />
    </node>
  </node>
);
