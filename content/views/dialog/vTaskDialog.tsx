/*
 * Lays out the task list: an empty node for the entries, a hidden text for when there are none,
 * and four filter tabs, the first shown as chosen.
 */
import { Dialog, ListFrame, Tab, Text } from '../kit';

/**
 * Tabs stand 6 apart: the first ends at -162 + 59 = -103, the next begins at -46 - 51 = -97.
 */
export default (
  <node>
    <Dialog title="任务" width={516} height={874} y={-17}>
      <ListFrame width={466} height={734} y={-42}>
        <node name="CC_nodeListTasks" width={458} height={726} />
        <Text
          name="CC_labelNoTaskTip"
          text="当前没有任务, 你可以到处探索一下!"
          fontSize={24}
          width={340}
          lineHeight={38}
          active={false}
        />
      </ListFrame>
      <Tab name="CC_buttonAll" text="全部" on width={118} x={-162} y={351} />
      <Tab name="CC_buttonType1" text="主线" width={102} x={-46} y={351} />
      <Tab name="CC_buttonType2" text="恋爱" width={102} x={62} y={351} />
      <Tab name="CC_buttonType3" text="支线" width={102} x={170} y={351} />
    </Dialog>
  </node>
);
