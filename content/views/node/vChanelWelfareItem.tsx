/*
 * A list entry with a game's icon, name, description and a button of its own; the texts here are
 * placeholders for the named labels.
 */
import { Bright, Cell, Note, Title } from '../kit';
import { lip } from '../kit/colours';

/**
 * Name and description run from x -118 to 72, clear of the button, which begins at 85. The name
 * shrinks to fit; the description, without a height, wraps.
 */
export default (
  <node width={460} height={116}>
    <Cell width={460} height={110}>
      <sprite name="CC_spriteGameIcon" width={84} height={84} x={-174} />
      <Title name="CC_labelGameName" text="游戏" align="left" width={190} height={34} x={-118} y={20} />
      <Note name="CC_labelGameDes" text="体验60秒返回" align="left" width={190} x={-118} y={-20} />
      <node name="CC_buttonGo" width={130} height={66} x={150} use={{ ScleableButton: {} }}>
        <sprite name="CC_spriteBtnBg" frame="2d/ui/kit/button/orange58" mode="sliced" width={130} height={68} y={-4} />
        <Bright name="CC_labelBtnName" text="立即体验" fontSize={22} outline={lip('orange')} />
      </node>
    </Cell>
  </node>
);
