/*
 * Fills the shared Find dialog with a paper slip that carries five numbers, and offers to reveal
 * two more.
 */
import { Find, Text } from '../kit';
import { ink } from '../kit/colours';

/**
 * Number 3 is the middle, so the slots run from x = -168 to 168. Names inside a slot repeat in its
 * neighbours, so look up labelNum and lock through their own CC_nodeNum parent.
 */
const slots = [1, 2, 3, 4, 5].map((number) => (
  <node name={`CC_nodeNum${number}`} x={(number - 3) * 84} y={-16} width={76} height={88}>
    <sprite frame={`2d/ui/find/ball${number}`} />
    <Text name="labelNum" text="" fontSize={29} bold color={ink} y={5} />
    <sprite name="lock" frame="2d/ui/find/lock" />
  </node>
));

export default (
  <node>
    <Find
      find="幸运纸条"
      line="风吹来的，上面写着几个数字。"
      gain={['2d/ui/find/eyes', '再看清', '2 个号码', '买摇球票时照着选']}
      take="再看两个"
      left={-104}
    >
      <node y={100} angle={2.5}>
        <sprite frame="2d/ui/find/paper" />
        <Text text="下次摇球会开出" fontSize={27} bold color={0xa8431a} y={68} />
        {slots}
      </node>
      <sprite frame="2d/ui/find/cookie" x={-177} y={-18} />
      <sprite frame="2d/ui/find/sparkles" x={191} y={178} />
    </Find>
  </node>
);
