const LENGTH = 1664;

/** the fire grows into the screen, whichever way the edge is turned */
const Edge = ({ name, angle }: { name: string; angle: number }) => (
  <node name={name} angle={angle}>
    <sprite name="fire" frame="2d/ui/evilEye/flames" mode="tiled" width={LENGTH} height={30} anchorY={1} />
  </node>
);

export default (
  <node name="vEvilEyeEff">
    <Edge name="CC_nodeTop" angle={0} />
    <Edge name="CC_nodeBottom" angle={180} />
    <Edge name="CC_nodeLeft" angle={90} />
    <Edge name="CC_nodeRight" angle={-90} />
  </node>
);
