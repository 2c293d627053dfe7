/*
 * Builds two pages of the same size, the list of contacts and one conversation, which starts
 * inactive. Both put their header last, so it is drawn over the content below it. Beside the pages
 * stand one message of either side and a separator, outside the scrolled messages node.
 */
import { ref } from '../../../src/engine/template/elements';
import { CHAT_WIDTH, Note, OPTION_GAP, Option, OtherMessage, OwnMessage, PhoneHeader, PictureButton } from '../kit';

const HEIGHT = 924;
const HEADER = 114;
/**
 * What is left below the header: 924 - 114 = 810.
 */
const LIST = HEIGHT - HEADER;
/**
 * The header's centre, 405, which puts its upper edge at the page's top, 462.
 */
const TOP = (HEIGHT - HEADER) / 2;
/**
 * The page's lower edge, -462, since positions count from the centre.
 */
const BOTTOM = -HEIGHT / 2;

const Page = () => <sprite frame="2d/ui/phone/page" mode="sliced" width={CHAT_WIDTH} height={HEIGHT} />;
const Back = ({ name }: { name: string }) => <PictureButton name={name} frame="2d/ui/kit/back" x={-192} y={-18} />;

/**
 * The list is 778 high and centred at -49, so it runs from 340 down to -438. That leaves 8 below
 * the header and 24 above the lower edge.
 */
const Contacts = () => (
  <node name="CC_nodePageChatMain" width={CHAT_WIDTH} height={HEIGHT} use={{ BlockTouch: {} }}>
    <Page />
    <sprite frame="2d/ui/phone/bank" width={CHAT_WIDTH} height={200} y={BOTTOM + 100} />
    <Note
      name="CC_nodeNobody"
      text={'认识了谁，\n谁就会写信来。'}
      fontSize={24}
      lineHeight={36}
      y={60}
      active={false}
    />
    <node name="CC_nodeWeChatList" width={450} height={LIST - 32} y={-HEADER / 2 + 8} />
    <PhoneHeader width={CHAT_WIDTH} height={HEADER} title="微聊" titleName="chatsTitle" y={TOP}>
      <Back name="CC_buttonBackChatMain" />
    </PhoneHeader>
  </node>
);

/** The answers stand on a tray that is as high as they need. */
const Answers = () => (
  <node name="CC_nodeButtonOptions" y={BOTTOM}>
    <sprite
      name="CC_nodeTray"
      frame="2d/ui/kit/phoneTray"
      mode="sliced"
      width={CHAT_WIDTH}
      height={245}
      anchorY={0}
      use={{ BlockTouch: {} }}
    />
    {[1, 2, 3].map((number) => (
      <Option name={`CC_buttonOption${number}`} text="" textName="labelOption" y={60 + OPTION_GAP * (3 - number)} />
    ))}
  </node>
);

/**
 * The mask spans just the part below the header, 348 to -462, so scrolled messages are cut off
 * there. The answers come after the mask, so their tray lies over the messages and blocks touches
 * to them. The name given to ref must stay that of the node inside the scroll view, or the scroll
 * view loses its content.
 */
const Conversation = () => (
  <node name="CC_nodePageChatContent" width={CHAT_WIDTH} height={HEIGHT} active={false} use={{ BlockTouch: {} }}>
    <Page />
    <mask width={CHAT_WIDTH} height={LIST} y={-HEADER / 2}>
      <node
        name="CC_nodeChatScrollView"
        width={CHAT_WIDTH}
        height={LIST}
        use={{ VerticalScrollView: { nodeContent: ref('messages'), gap: 13 } }}
      >
        <node name="messages" width={CHAT_WIDTH} height={LIST - 32} />
      </node>
    </mask>
    <Answers />
    <node name="CC_nodeContinue" active={false} />
    <PhoneHeader width={CHAT_WIDTH} height={HEADER} titleName="CC_labelTalkName" y={TOP}>
      <Back name="CC_buttonBackChatDialog" />
    </PhoneHeader>
  </node>
);

/**
 * The messages and the separator come after both pages, so while active they are drawn over them.
 */
export default (
  <node name="vPhoneWeChat" width={CHAT_WIDTH} height={HEIGHT}>
    <Contacts />
    <Conversation />
    <OtherMessage name="CC_nodeLeftItem" />
    <OwnMessage name="CC_nodeRightItem" />
    <sprite name="CC_nodeGroup" frame="2d/ui/phone/separator" active={false} />
  </node>
);
