/*
 * Fills the shared Find dialog with a lottery ticket picked up in the street, offered as one free
 * scratch.
 */
import { Find } from '../kit';

export default (
  <node>
    <Find
      find="街头彩票"
      line="不知道谁掉的，也许是好运掉的。"
      gain={['2d/ui/find/eyes', '免费', '刮一张', '中了多少都归你']}
      take="刮开看看"
      left={-220}
    >
      <sprite frame="2d/ui/lotterySelect/lottery2_1" x={0} y={120} angle={-8} scale={1.5} />
      <sprite frame="2d/ui/find/sparkles" x={140} y={206} />
    </Find>
  </node>
);
