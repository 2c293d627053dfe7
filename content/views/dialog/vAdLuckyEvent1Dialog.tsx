/*
 * Fills the shared Find dialog with a sports drink found by the road, whose reward is a day of
 * faster running; the sprites are its illustration.
 */
import { Find } from '../kit';

export default (
  <node>
    <Find
      find="路边的运动饮料"
      line="还没开封，冒着凉气。"
      gain={['2d/ui/find/speed', '跑得快', '50%', '今天一整天都有效']}
      mark="2d/ui/find/shoe"
      take="喝一口"
    >
      <sprite frame="2d/ui/find/lady" x={178} y={126} />
      <sprite name="CC_nodeRunner" frame="2d/ui/find/runner" x={4} y={90} />
      <sprite frame="2d/ui/find/bottle" x={-138} y={92} />
      <sprite frame="2d/ui/find/sparkles" x={-72} y={206} />
    </Find>
  </node>
);
