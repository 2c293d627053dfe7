/*
 * Builds the phone's home screen: wallpaper, a group of friends, pages of icons and a status bar,
 * with an empty root above them for other content. Positions on the wallpaper are given from its
 * upper left corner and turned into centred coordinates by one helper.
 */
import { CHAT_WIDTH, CloseButton, PhoneShell, PhoneStatus } from '../kit';

/**
 * Positions written as WIDTH / 2 follow this width, but the friends, the letters and the shell use
 * fixed numbers.
 */
const WIDTH = CHAT_WIDTH;
/**
 * The shell is 956 high, which leaves 16 above and below. As an example of the helper, a y of 26
 * from the top becomes 462 - 26 = 436.
 */
const HEIGHT = 924;
/** a point of the wallpaper, counted from its upper left corner */
const at = (x: number, y: number) => ({ x: x - WIDTH / 2, y: HEIGHT / 2 - y });

/**
 * Anchored at its lower edge and placed at HEIGHT, so a picture of any height stands on the bottom
 * of the screen.
 */
const Friend = ({ id, x }: { id: string; x: number }) => (
  <sprite name={`friend${id}`} frame={`2d/ui/phone/selfie/${id}`} anchorY={0} {...at(x, HEIGHT)} />
);
/** over the head of a friend who has written */
const Letter = ({ id, x, y, angle }: { id: string; x: number; y: number; angle: number }) => (
  <sprite
    name={`letter${id}`}
    frame="2d/ui/phone/letter"
    width={72}
    height={70}
    active={false}
    angle={angle}
    {...at(x, y)}
  />
);

/**
 * The order is the depth: 1 and 3 at the back, 2 and 4 before them, the player in front, and the
 * letters over everyone.
 */
const Selfie = () => (
  <node name="CC_nodeSelfie">
    <Friend id="1" x={150} />
    <Friend id="3" x={322} />
    <Friend id="2" x={66} />
    <Friend id="4" x={402} />
    <Friend id="player" x={236} />
    <Letter id="1" x={150} y={656} angle={4} />
    <Letter id="3" x={322} y={656} angle={-4} />
    <Letter id="2" x={46} y={690} angle={5} />
    <Letter id="4" x={392} y={682} angle={-5} />
  </node>
);

/**
 * The view covers 90 to 550 from the top, so the page dots at 560 fall just below it.
 */
const Icons = () => (
  <node name="CC_nodePageView" width={WIDTH} height={460} {...at(WIDTH / 2, 320)} use={{ PageView: {} }}>
    <node name="view" width={WIDTH} height={460}>
      <node name="content" width={WIDTH} height={460} anchorX={0} anchorY={1} y={230}>
        <node name="CC_nodeLayout" width={WIDTH} height={460} />
      </node>
    </node>
  </node>
);

/**
 * CC_nodeTouchMask is the last child of CC_nodeMain and starts active, so it holds back touches on
 * the screen until it is switched off. The close button lies outside CC_nodeMain and after it, so
 * it still answers.
 */
export default (
  <node>
    <node name="CC_nodeAllNode">
      <PhoneShell name="CC_nodeShell" width={496} height={956}>
        <node name="CC_nodeMain">
          <node name="CC_nodePageMain" width={WIDTH} height={HEIGHT}>
            <sprite name="CC_spriteBg" frame="2d/ui/phone/home" width={WIDTH} height={HEIGHT} />
            <Selfie />
            <Icons />
            <layout name="CC_nodeIndicator" spacing={10} {...at(WIDTH / 2, 560)}>
              <sprite frame="2d/ui/kit/round8" mode="sliced" width={16} height={16} />
            </layout>
            <sprite frame="2d/ui/kit/round8" mode="sliced" width={120} height={6} {...at(WIDTH / 2, 907)} />
            <node name="CC_nodeGridAdHotGame" />
          </node>
          <PhoneStatus
            name="CC_nodeTitle"
            dayName="CC_labelWeek"
            timeName="CC_labelTime"
            width={WIDTH}
            {...at(WIDTH / 2, 26)}
          />
          <node name="CC_nodeRoot" width={WIDTH} height={HEIGHT} />
          <node name="CC_nodeTouchMask" width={WIDTH} height={HEIGHT} use={{ BlockTouch: {} }} />
        </node>
        <CloseButton name="CC_buttonCloseMain" x={238} y={456} />
      </PhoneShell>
    </node>
  </node>
);
