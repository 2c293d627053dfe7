/*
 * Lays out the fish guide as an open book. The left page has an empty node for the list of fish
 * and a box with the progress of the collection; the right page describes one fish with picture,
 * name, text, habits, weight and hours. Fish data is not part of the template: the named labels
 * and sprites start without content, and the owned stamp starts hidden.
 */
import { Bar, Box, type Children, CloseButton, colours, Note, Ribbon, Small, Text, Title } from '../kit';

/**
 * The position in this list becomes the node name, CC_hour0 to CC_hour2, so reordering it changes
 * which icon a given name refers to.
 */
const HOURS = ['sunrise', 'sun', 'crescent-moon'];

/**
 * Children are placed relative to the row, whose origin is the middle of the right page; the
 * caption begins at -86, the mirror of the weight's right edge at 86.
 */
const Row = ({ text, y, children }: { text: string; y: number; children: Children }) => (
  <node x={158} y={y}>
    <Note text={text} align="left" x={-86} />
    {children}
  </node>
);

/**
 * The fish sprite sits inside a mask of 158 by 152, so a picture sized beyond that is cropped to
 * the aquarium.
 */
export default (
  <node use={{ BlockTouch: {} }} width={560} height={800}>
    <node name="CC_nodeBook" y={4}>
      <sprite frame="2d/ui/fish/book" />
      <sprite frame="2d/ui/fish/bookmark" x={131} y={-386} />
      <node name="CC_nodeList" width={302} height={558} x={-104} y={59} />
      <Box width={296} height={100} radius={14} colour={0xfbeccb} x={-104} y={-282}>
        <Note text="已遇见" align="left" fontSize={21} x={-134} y={24} />
        <Text name="CC_labelCount" fontSize={26} bold color={colours.lip('orange')} align="right" x={134} y={25} />
        <Bar name="CC_barCount" width={272} height={20} colour="orange" y={-6} />
        <Small name="CC_labelRest" align="left" x={-134} y={-32} />
      </Box>
      <sprite frame="2d/ui/fish/aquarium" x={158} y={254}>
        <mask width={158} height={152} y={4}>
          <sprite name="CC_spriteFish" width={120} height={120} />
        </mask>
      </sprite>
      <Title name="CC_labelName" fontSize={30} x={158} y={133} width={190} height={44} />
      <sprite frame="2d/ui/fish/wave" x={158} y={106} />
      <Text name="CC_labelDesc" fontSize={20} lineHeight={30} align="left" x={70} y={56} width={178} height={92} />
      <Box width={176} height={100} radius={14} colour={0xfbeccb} x={158} y={-56}>
        <Text name="CC_labelHabbit" fontSize={20} lineHeight={30} align="left" x={-76} y={-8} width={156} height={70} />
      </Box>
      <sprite frame="2d/ui/kit/button/green46" mode="sliced" width={74} height={40} x={116} y={-4} />
      <Text text="习性" fontSize={19} bold color={colours.white} x={116} y={0} />
      <Row text="体重" y={-132}>
        <Text name="CC_labelWeight" fontSize={20} bold align="right" width={112} height={30} x={86} />
      </Row>
      <Row text="时段" y={-178}>
        <node>
          {HOURS.map((name, i) => (
            <sprite name={`CC_hour${i}`} frame={`2d/ui/fish/${name}`} width={32} height={32} x={2 + i * 36} />
          ))}
        </node>
      </Row>
      <sprite name="CC_nodeOwn" frame="2d/ui/fish/own" x={180} y={-268} active={false} />
      <Ribbon text="鱼类图鉴" width={250} y={374} />
    </node>
    <CloseButton x={252} y={380} />
  </node>
);
