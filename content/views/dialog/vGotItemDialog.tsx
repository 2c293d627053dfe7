/*
 * Shows what the player has received, in one of two arrangements that share the space between
 * ribbon and button. A single item gets a large icon with amount, name and description, and this
 * arrangement is visible at first. Several items go into a scrolling grid that starts hidden, so a
 * switch has to hide the one and show the other.
 */
import { Bright, Button, Plate, Ribbon, Slot, Text, Title } from '../kit';
import { gold, lip, white } from '../kit/colours';

/**
 * Four cells of 94 with three gaps of 18 take 430 of the grid's 480, and four rows of 140 take 560
 * of the view's 562, so sixteen items show without dragging. The description hangs from its upper
 * edge, so longer text grows downward and not up into the name.
 */
export default (
  <node name="vGotItemDialog" width={576} height={1024}>
    <sprite name="CC_nodeLight" frame="2d/ui/_common/light" y={90} />
    <Ribbon text="获得物品" y={330} />
    {/* the tasks over the city shine through the shadow */}
    <Plate name="CC_nodeFrom" width={360} height={42} y={272}>
      <Bright name="CC_labelFrom" text="完成任务：名称" fontSize={24} width={336} height={34} />
    </Plate>
    <node name="CC_nodeOne">
      <node name="iconHolder" y={90}>
        <sprite name="CC_spriteIcon" width={150} height={150} />
      </node>
      <Bright name="CC_labelAmount" text="×1" fontSize={44} color={gold} outline={lip('orange')} y={-40} />
      <Title name="CC_labelName" text="名称" fontSize={30} color={white} y={-98} />
      <Text name="CC_labelDesc" text="说明" fontSize={22} color={0xffe8c2} width={420} anchorY={1} y={-126} />
    </node>
    {/* between title and button; more than fit can be dragged */}
    <scrollview name="CC_nodeSeveral" width={480} height={562} active={false}>
      <mask name="view" width={480} height={562}>
        <layout
          name="content"
          width={480}
          height={240}
          direction="grid"
          columns={4}
          align="center"
          padding={[0, 4, 0, 4]}
          spacing={18}
          rowSpacing={0}
        >
          <node name="item" width={94} height={140}>
            <Slot name="slot" iconName="icon" countName="count" y={23} />
            <Bright
              name="name"
              text="名称"
              fontSize={18}
              lineHeight={20}
              width={113}
              height={42}
              valign="top"
              y={-49}
            />
          </node>
        </layout>
      </mask>
    </scrollview>
    <Button name="CC_buttonSure" text="确 定" width={220} height={68} y={-330} />
  </node>
);
