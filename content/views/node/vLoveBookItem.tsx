/*
 * Draws one 444 by 240 cell in two states that share a place: CC_nodeUnlock with photo, bubble and
 * two gifts, and CC_nodeLock with the unknown pictures of the same things, which starts inactive.
 * Name, age, words, detail button and new mark come after both groups, so they are drawn over
 * whichever is active and have to be hidden on their own.
 */
import { Bright, colours, Gift, GiftLock, Photo, Text } from '../kit';

/**
 * Shared by both photos, so the picture keeps its place when the state changes; tape, angle and
 * content differ. The cast is needed because a plain array literal would widen to number[].
 */
const photo = { width: 148, height: 200, inner: [124, 146] as [number, number], x: -134, y: 3 };
/**
 * Spread into gifts and locks alike, so each lock lies exactly over its gift.
 */
const gift = { width: 123, height: 66, y: -63 };
/**
 * The centres are 129 apart, which leaves 6 between two gifts 123 wide. Their middle, 84, is the
 * bubble's x, so a change here should keep that sum.
 */
const GIFTS = [19.5, 148.5];

/**
 * Backs CC_labelWord in both states; the label is centred on the same y of 19.
 */
const Bubble = ({ color }: { color: number }) => (
  <sprite frame="2d/ui/kit/round14" mode="sliced" color={color} width={252} height={70} x={84} y={19} />
);

export default (
  <node width={444} height={240}>
    <node name="CC_nodeUnlock">
      <sprite frame="2d/love/cell" mode="sliced" width={444} height={240} />
      <Photo {...photo} pictureName="CC_spritePaintingSmall" tape={0xffd08a} angle={3}>
        <sprite name="CC_spriteStageTag" width={128} height={41} y={-80} />
      </Photo>
      <sprite frame="2d/ui/kit/round14" mode="sliced" color={colours.paper2} width={62} height={28} x={77} y={83} />
      <Bubble color={0xffecf1} />
      <Gift name="CC_nodeLoveAdd1" {...gift} x={GIFTS[0]} />
      <Gift name="CC_nodeLoveAdd2" {...gift} x={GIFTS[1]} />
      <GiftLock name="CC_nodeLoveAddLock1" {...gift} x={GIFTS[0]} />
      <GiftLock name="CC_nodeLoveAddLock2" {...gift} x={GIFTS[1]} />
    </node>
    <node name="CC_nodeLock" active={false}>
      <sprite frame="2d/love/cellUnknown" mode="sliced" width={444} height={240} />
      <Photo {...photo} frame="2d/love/photo/unknown" tape={0xd9c6e8} angle={-2}>
        <Text text="?  ?  ?" bold fontSize={22} color={0xb9a0b4} y={-79} />
      </Photo>
      <Bubble color={0xe6d4e1} />
      {GIFTS.map((x) => (
        <sprite frame="2d/love/giftUnknown" x={x} y={gift.y} />
      ))}
    </node>
    <Text name="CC_labelName" align="left" bold fontSize={26} x={-42} y={83} />
    <Text name="CC_labelAge" bold fontSize={18} color={colours.ink2} x={77} y={83} />
    <Text
      name="CC_labelWord"
      align="left"
      fontSize={20}
      lineHeight={27}
      x={-26}
      y={19}
      width={226}
      height={62}
      balanced
    />
    <node name="CC_buttonDetail" width={84} height={42} x={166} y={84} use={{ ScleableButton: {} }}>
      <sprite name="CC_spriteDetail" frame="2d/ui/kit/button/blue46" mode="sliced" width={84} height={52} y={-5} />
      <Bright text="翻开" outline={colours.lip('blue')} width={76} height={36} />
    </node>
    <sprite name="CC_nodeNew" frame="2d/love/new" scale={0.56} x={-194} y={92} />
  </node>
);
