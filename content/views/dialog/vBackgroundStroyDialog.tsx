/*
 * Shows a letter over a full picture, with one button below to set out. Each string of the letter
 * becomes its own text in a vertical layout, so a long paragraph wraps at 420 and pushes the
 * following ones down. The signature is a separate text because it has another colour.
 */
import { Button, colours, Panel, Text } from '../kit';

const LETTER = [
  '孩子：',
  '你说想去河边住一阵子，没说为什么。我也没问。',
  '欠谁的，一天一天还；丢掉的日子，一天一天捡回来。',
  '河畔市有一间小铁皮屋，我托人打扫过了。屋顶有点吵，邻居都很好。',
  '记得吃早饭。',
];

/** A letter to read on the night bus. */
export default (
  <node name="vBackgroundStroyDialog" width={576} height={1024}>
    <sprite frame="2d/ui/memory/journey" use={{ BlockTouch: {} }} />
    <Panel width={508} height={600} y={150}>
      <sprite frame="2d/ui/hub/luggage" x={176} y={-216} angle={6} />
      <layout direction="vertical" width={420} spacing={18} y={16} cross="start">
        {LETTER.map((line) => (
          <Text text={line} fontSize={25} lineHeight={38} align="left" width={420} />
        ))}
        <Text text="—— 妈妈" fontSize={25} align="left" color={colours.ink2} />
      </layout>
    </Panel>
    <Button name="CC_buttonStart" text="出发，去河畔市" width={320} height={72} y={-450} />
  </node>
);
