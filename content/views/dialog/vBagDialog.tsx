/*
 * Lays out the bag: a tab and the money on top, the item list in the middle, and details with two
 * option buttons below. The list node and the info sprites are empty here, and the option texts
 * are blank.
 */
import { Button, Cell, Dialog, ListFrame, MoneyPlate, Note, Tab, Title } from '../kit';
import { lip } from '../kit/colours';

/**
 * The info cell spans y from -317 to -195 and is declared after the hint at -270, so it covers the
 * hint whenever it is shown. CC_nodeMore sits on the lower edge of the list frame, at 78 - 257 =
 * -179, and starts hidden.
 */
export default (
  <node>
    <Dialog title="背包" width={548} height={868} y={-14}>
      <Tab name="CC_buttonNormal" text="物品" on width={112} x={-188} y={360} />
      <MoneyPlate name="gold" textName="CC_labelGoldAmount" width={166} x={161} y={364} />
      <ListFrame width={508} height={514} y={78}>
        <node name="CC_nodeItems" width={496} height={502} />
      </ListFrame>
      <node name="CC_nodeMore" y={-180} active={false}>
        <sprite frame="2d/ui/kit/hudButtonSmall" width={44} height={47} />
        <sprite frame="2d/ui/kit/arrow" angle={-90} y={2} color={lip('orange')} />
      </node>
      <Note text="点一点物品，看看它是什么" y={-270} />
      <Cell name="CC_nodeInfo" width={508} height={122} y={-256}>
        <sprite name="CC_spriteInfoSlot" width={94} height={94} x={-193} />
        <sprite name="CC_spriteInfoIcon" width={62} height={62} x={-193} y={6} />
        <Title name="CC_labelName" align="left" x={-130} y={32} width={368} height={36} />
        <Note name="CC_labelDesc" align="left" x={-130} y={-18} width={368} height={60} />
      </Cell>
      <layout name="CC_nodeOptions" width={238} height={72} y={-373} grow={false} align="center" spacing={36}>
        <Button name="CC_buttonOption2" text="" kind="secondary" width={206} height={62} size={25} />
        <Button name="CC_buttonOption1" text="" width={206} height={62} size={25} />
      </layout>
    </Dialog>
  </node>
);
