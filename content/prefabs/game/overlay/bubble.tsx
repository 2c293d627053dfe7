/*
 * Puts every look of a speech bubble into one prefab: six backgrounds, all switched off, and two
 * labels in different colours. Whoever shows it has to switch on a background and fill the label
 * that suits it.
 */
import { colours, Text } from '../../../views/kit';

/** What somebody says. The node stands at the tip of the tail; the box grows upwards with the text. */

const BOX = { width: 60, height: 56, anchorY: 0, y: 10 };

/**
 * Without a sign no such node exists, as in bg1 and bg2.
 */
const Background = ({ name, color, sign }: { name: string; color?: number; sign?: string }) => (
  <node name={name} active={false}>
    <sprite name="box" frame="2d/ui/kit/bubble" mode="sliced" color={color} {...BOX} />
    <sprite name="tail" frame="2d/ui/kit/bubbleTail" color={color} x={2} y={8.5} />
    {sign !== undefined && <sprite name="sign" frame={sign} width={30} height={30} x={0} y={14} />}
  </node>
);

/**
 * Anchored at the bottom, 15 above the lower edge of the box, so wrapped lines push the text
 * upwards.
 */
const Words = ({ name, color = colours.ink }: { name: string; color?: number }) => (
  <Text name={name} fontSize={22} lineHeight={30} overflow="wrap" maxWidth={222} anchorY={0} y={25} color={color} />
);

export default (
  <node name="bubble">
    <Background name="bg1" />
    <Background name="bg2" color={0xffdbe6} />
    <Background name="dialogueBgLove101" color={0xffe3ec} sign="2d/item/red-heart" />
    <Background name="dialogueBgLove102" color={0xffd0de} sign="2d/item/sparkling-heart" />
    <Background name="dialogueBgLove103" color={0xffbdd1} sign="2d/item/smiling-face-with-hearts" />
    <Background name="dialogueBgLove104" color={0xe0edff} sign="2d/item/blue-heart" />
    <Words name="labelTip1" />
    <Words name="labelTip2" color={0xb92f5e} />
  </node>
);
