import { ink } from './colours';
import type { PartProps } from './props';
import { Bright } from './texts';

/** Messages of the phone's chats. `chatMessages.ts` copies and fills them, so the parts keep their plain names. */

/** how wide the phone's screen is */
export const CHAT_WIDTH = 464;
const EDGE = CHAT_WIDTH / 2;
/** from the edge of the screen to the middle of a head, and to the tip of a bubble */
const HEAD = 42;
const BUBBLE = 76;

interface SideProps {
  name: string;
  /** 1: the others on the left; −1: the player on the right */
  side: 1 | -1;
  bubble: string;
}

function Message({ name, side, bubble, children, ...rest }: PartProps<SideProps>) {
  const anchorX = side === 1 ? 0 : 1;
  const x = -side * (EDGE - BUBBLE);
  return (
    <node {...rest} name={name} width={CHAT_WIDTH} height={55} anchorY={1} active={false}>
      <sprite name="headIcon" width={54} height={54} x={-side * (EDGE - HEAD)} y={-27} />
      <sprite name="texture" fitNode={false} anchorX={anchorX} anchorY={1} x={x + side * 10} />
      <sprite
        name="spriteTalkBg"
        frame={`2d/ui/kit/${bubble}`}
        mode="sliced"
        width={46}
        height={58}
        anchorX={anchorX}
        anchorY={1}
        x={x}
      />
      <label
        name="labelContent"
        text=""
        fontSize={22}
        lineHeight={34}
        color={ink}
        align="left"
        anchorX={0}
        anchorY={1}
        x={x}
      />
      {children}
    </node>
  );
}

/** what the others write */
export const OtherMessage = ({ name }: { name: string }) => <Message name={name} side={1} bubble="chatOther" />;

/** what the player writes, or pays */
export const OwnMessage = ({ name }: { name: string }) => (
  <Message name={name} side={-1} bubble="chatSelf">
    <sprite name="nodeTransfer" frame="2d/ui/kit/transfer" x={EDGE - BUBBLE - 122} y={-40} active={false}>
      <Bright name="labelMoneyNum" text="" fontSize={26} align="left" width={140} height={36} x={-32} y={12} />
      <Bright text="转账" fontSize={18} align="left" x={-32} y={-18} />
    </sprite>
  </Message>
);
