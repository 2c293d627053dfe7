/*
 * Draws a phone with a chat on it: messages in a scrolling list, answer buttons at the foot, a
 * header, and a hidden payment panel above them. The vertical places derive from the screen height
 * and the header height, so the list and header fill the screen without a gap. The payment panel
 * is declared after the chat and the header, so it is drawn over both.
 */
import { ref } from '../../../src/engine/template/elements';
import {
  Bright,
  Button,
  CHAT_WIDTH,
  Note,
  OPTION_GAP,
  Option,
  OtherMessage,
  OwnMessage,
  Panel,
  PhoneHeader,
  PhoneShell,
  Text,
} from '../kit';

/**
 * Height of the phone's screen, 32 less than the shell around it. List, header and answers are all
 * placed from it.
 */
const SCREEN_HEIGHT = 924;
const HEADER = 114;
/**
 * 924 - 114 = 810. Moved down by half the header, the list reaches from 348 to -462, and the
 * header fills 348 to 462.
 */
const LIST = SCREEN_HEIGHT - HEADER;
const BOTTOM = -SCREEN_HEIGHT / 2;

/**
 * The mask clips the messages to the list area. The scroll view finds its content by the name in
 * ref, so that string and the name of the inner node must change together.
 */
const Messages = () => (
  <mask width={CHAT_WIDTH} height={LIST} y={-HEADER / 2}>
    <node
      name="CC_nodeChatScrollView"
      width={CHAT_WIDTH}
      height={LIST}
      use={{ VerticalScrollView: { nodeContent: ref('chatContent') } }}
    >
      <node name="chatContent" width={CHAT_WIDTH} height={LIST - 32} />
    </node>
  </mask>
);

/** The buttons stand on a tray that is as high as they need. */
const Answers = () => (
  <node name="CC_nodeButtonOptions" y={BOTTOM}>
    <sprite name="CC_nodeTray" frame="2d/ui/kit/phoneTray" mode="sliced" width={CHAT_WIDTH} height={245} anchorY={0} />
    {[1, 2, 3].map((number) => (
      <Option name={`CC_buttonOption${number}`} text="" marks y={60 + OPTION_GAP * (3 - number)} />
    ))}
  </node>
);

/**
 * Starts inactive and lies over the chat when switched on. Payee, amount and purse texts are blank
 * here and need filling before it is shown.
 */
const Transfer = () => (
  <node name="CC_nodeTransfer" y={-40} active={false}>
    <Panel width={408} height={430}>
      <sprite name="CC_spritePayee" width={92} height={92} y={142} />
      <Text name="CC_labelPayee" text="" fontSize={24} width={340} height={36} y={72} />
      <layout width={340} height={80} grow={false} align="center" cross="center" spacing={14} y={4}>
        <sprite frame="2d/ui/kit/coin" width={58} height={60} />
        <Bright name="CC_labelMoneyNum" text="" fontSize={56} color={0xffe27a} outline={0xb8431a} outlineWidth={8} />
      </layout>
      <Note name="CC_labelPurse" text="" width={340} height={30} y={-58} />
      <Button name="CC_buttonTransferCancel" text="取消" kind="secondary" width={164} x={-94} y={-142} />
      <Button name="CC_buttonTransferOk" text="支付" kind="ok" width={164} x={94} y={-142} />
    </Panel>
  </node>
);

export default (
  <node name="vChatDialog" width={576} height={1024}>
    <PhoneShell name="CC_nodePhone" width={496} height={956}>
      <node name="CC_nodeChat">
        <Messages />
        <Answers />
      </node>
      <PhoneHeader width={CHAT_WIDTH} height={HEADER} titleName="CC_labelTalkName" y={(SCREEN_HEIGHT - HEADER) / 2} />
      <Transfer />
      <OtherMessage name="CC_nodeLeftItem" />
      <OwnMessage name="CC_nodeRightItem" />
    </PhoneShell>
  </node>
);
