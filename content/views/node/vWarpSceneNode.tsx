import { frame } from '../kit/colours';
import { Bright } from '../kit/texts';

/** half of the hole's frame, and how far the colour reaches beyond it */
const HOLE = 120;
const REACH = 700;

const wall = { frame: '2d/ui/_common/singleColor', color: frame };

/** An eye that closes: a square with a round hole, walls around it, and a lid for the hole. */
export default (
  <node name="vWarpSceneNode">
    <node name="CC_nodeBg">
      <sprite {...wall} width={2 * REACH} height={REACH - HOLE + 2} y={(REACH + HOLE) / 2 - 1} />
      <sprite {...wall} width={2 * REACH} height={REACH - HOLE + 2} y={1 - (REACH + HOLE) / 2} />
      <sprite {...wall} width={REACH - HOLE + 2} height={2 * HOLE} x={(REACH + HOLE) / 2 - 1} />
      <sprite {...wall} width={REACH - HOLE + 2} height={2 * HOLE} x={1 - (REACH + HOLE) / 2} />
      <sprite frame="2d/ui/warp/warp01" width={2 * HOLE} height={2 * HOLE} />
    </node>
    <node name="CC_nodeMid">
      {/* a slow line takes its time */}
      <Bright name="CC_labelWait" text="" fontSize={24} y={-190} />
      <sprite frame="2d/ui/warp/warp02" y={-3} />
      <sprite name="CC_nodeCircle" frame="2d/ui/warp/warp03" />
    </node>
  </node>
);
