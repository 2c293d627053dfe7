/*
 * Builds the common dialog for things found in the street, from a few texts and the pictures given
 * as children. The children are drawn over the street and under the texts. The dark box holds two
 * states in one place: the gain, shown at first, and a hidden text for when no video can be had.
 * Names given to the buttons' labels and icon replace the kit's usual ones.
 */
import { Button } from './buttons';
import { choc, gold, ink2 } from './colours';
import type { PartProps } from './props';
import { Box, Panel, Ribbon } from './surfaces';
import { Bright, Text } from './texts';

type FindProps = PartProps<{
  title?: string;
  /** what was found */
  find: string;
  /**
   * A second, smaller line under the name of the find.
   */
  line: string;
  /** what one gets for a video: [icon, before, big, below] */
  gain: [icon: string, text: string, big: string, below: string];
  /** small picture at the end of the gain */
  mark?: string;
  /**
   * Text of the advert button, the right one of the two.
   */
  take: string;
  /** left edge of the texts beside the find */
  left?: number;
  /**
   * Small print below the left button; with it both buttons move up by 15, from -305 to -290, to
   * make room.
   */
  note?: string;
}>;

/**
 * The ribbon uses the height too: its middle lies on the upper edge, 758 / 2 = 379.
 */
const PANEL = { width: 508, height: 758 };

/** An offer from the street: a picture, what it is, what one gets, and two buttons. Pictures stand inside. */
export function Find({ title = '捡到好东西', find, line, gain, mark, take, left = -56, note, children }: FindProps) {
  // The order is fixed by the tuple: `text` and `big` share a row, `below` stands under them.
  const [icon, text, big, below] = gain;
  // Texts beside the find end at x 232 whatever `left` is: with -56 they are 232 + 56 = 288 wide,
  // and a larger `left` makes them narrower. The two buttons fill their row exactly, 166 + 16 +
  // 274 = 456, so widening one means narrowing the other. CC_labelNoGain lies over CC_nodeGain, so
  // one must be hidden when the other is shown.
  return (
    <node name="CC_nodeRoot" y={13}>
      <Panel {...PANEL} use={{ BlockTouch: {} }}>
        <sprite frame="2d/ui/find/street" y={164} />
        {children}
        <Text text={find} align="left" fontSize={36} bold x={left} y={-62} width={232 - left} height={50} />
        <Text text={line} align="left" fontSize={22} color={ink2} x={left} y={-104} width={232 - left} height={34} />
        <Box width={456} height={96} radius={20} colour={choc} y={-188}>
          <node name="CC_nodeGain">
            <sprite frame={icon} x={-186} />
            <layout width={300} height={52} x={16} y={14} grow={false} align="start" cross="center" spacing={10}>
              <Text text={text} fontSize={26} bold color={0xffe9c9} />
              <Bright text={big} fontSize={40} color={gold} outline={0xb8431a} outlineWidth={8} />
            </layout>
            <Text text={below} align="left" fontSize={20} color={0xd9bfa2} x={-134} y={-25} width={280} height={30} />
            {!!mark && <sprite frame={mark} x={184} />}
          </node>
          <Text
            name="CC_labelNoGain"
            text="现在没有视频可看，晚点再来吧。"
            fontSize={26}
            bold
            color={0xffe9c9}
            width={420}
            height={80}
            active={false}
          />
        </Box>
        <layout
          name="CC_nodeBtns"
          width={456}
          height={80}
          grow={false}
          align="center"
          cross="center"
          spacing={16}
          y={note ? -290 : -305}
        >
          <Button name="CC_button1" text="放 弃" textName="CC_label1" kind="secondary" width={166} height={80}>
            {!!note && <Text text={note} fontSize={18} color={ink2} y={-62} />}
          </Button>
          <Button
            name="CC_button2"
            text={take}
            textName="CC_labelBtn2"
            iconName="CC_spriteAd"
            kind="advert"
            width={274}
            height={80}
          />
        </layout>
        <Ribbon text={title} y={PANEL.height / 2} />
      </Panel>
    </node>
  );
}
