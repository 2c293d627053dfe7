/*
 * Lays out a task slip with a message above and one wide button below. The slip is tilted by 1.6
 * degrees, and its name, pay row, note and pin are children, so they tilt with it. The pay row and
 * CC_labelTodo share the same left edge and nearly the same height, so showing both at once would
 * overlap them.
 */
import { Button, CloseButton, Dialog, Note, Text } from '../kit';

/**
 * Called as a plain function with 1 or 2, which also numbers its three node names. Icon and amount
 * start empty, and the row grows with what they are given.
 */
const reward = (number: number) => (
  <layout name={`CC_nodeReward${number}`} height={46} grow align="start" cross="center" spacing={4}>
    <sprite name={`CC_spriteReward${number}`} width={42} height={42} />
    <Text name={`CC_labelReward${number}`} fontSize={21} bold />
  </layout>
);

/** A task that nobody has to offer: its slip is pinned to the paper, and the button says what the player answers. */
export default (
  <node>
    <Dialog title="触发任务" width={500} height={372} close={false}>
      <Note name="CC_labelContent" text="触发了隐藏任务!" fontSize={22} y={124} />
      <node name="CC_nodeSlip" angle={1.6} y={22}>
        <sprite name="CC_spriteSlip" frame="2d/ui/task/slip1" x={3} y={-9} />
        <Text name="CC_labelTaskName" fontSize={38} bold align="left" x={-138} y={31} width={300} height={54} />
        <layout
          name="CC_nodePay"
          x={-136}
          y={-36}
          anchorX={0}
          height={46}
          grow
          align="start"
          cross="center"
          spacing={14}
        >
          <Note text="报酬" fontSize={19} />
          {reward(1)}
          {reward(2)}
        </layout>
        {/* in place of a reward */}
        <Note name="CC_labelTodo" text="" fontSize={22} align="left" x={-136} y={-34} width={300} height={32} />
        <sprite name="CC_nodePin" frame="2d/ui/task/pin" x={176} y={74} />
      </node>
      <node name="CC_nodeBtns" y={-116}>
        <Button name="CC_button2" text="" textName="CC_labelBtn2" width={340} height={72} size={29} />
      </node>
      <CloseButton x={228} y={172} active={false} />
    </Dialog>
  </node>
);
