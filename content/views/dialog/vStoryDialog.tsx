/*
 * Lays out a story conversation: a paper with scrolling text, a speaker at its left and a column
 * of answers below. Names and texts start empty, and the speaker starts hidden. Order matters, as
 * later siblings lie on top: the answers come first so that the paper covers them.
 */
import { Bright, Button, OPTION_GAP, Option, Panel, Portrait } from '../kit';
import { lip } from '../kit/colours';

const HIGHEST = 6;
/**
 * Counts from 1, so the names run from CC_buttonOption1 to CC_buttonOption6, at y 0, -66 and on
 * down to -330.
 */
const numbers = Array.from({ length: HIGHEST }, (_, i) => i + 1);

/** The answers slide out from behind the panel. */
const Answers = () => (
  <node name="CC_nodeOptionPa" y={-66}>
    <sprite name="CC_spriteSheet" frame="2d/ui/kit/sheet" mode="sliced" width={496} height={220} anchorY={1} />
    <node name="CC_nodeButtonOptions" y={-54}>
      {numbers.map((number) => (
        <Option name={`CC_buttonOption${number}`} text="" marks y={-OPTION_GAP * (number - 1)} />
      ))}
    </node>
  </node>
);

/**
 * The portrait ends at x -189 + 65 = -124 and the text begins at 74 - 193 = -119: widening either
 * makes them overlap.
 */
const Talker = () => (
  <node name="CC_nodeTalker" x={-189} y={53} active={false}>
    <Portrait width={130} height={160}>
      <sprite name="CC_spriteHead" width={118} height={148} />
    </Portrait>
    <sprite frame="2d/ui/kit/button/red46" mode="sliced" width={130} height={54} y={-112} />
    <Bright name="CC_labelName" text="" fontSize={23} outline={lip('red')} width={114} height={40} y={-108} />
  </node>
);

/**
 * CC_nodeContinue covers the whole paper, text included; the button follows it so as to lie above
 * it. The text's "content" hangs from the mask's upper edge, 276 / 2 = 138, and has its height
 * grow downwards from 0.
 */
export default (
  <node>
    <Answers />
    <Panel name="CC_nodePaper" width={548} height={330} y={85} use={{ BlockTouch: {} }}>
      <Talker />
      <scrollview name="CC_scrollText" width={386} height={276} x={74} y={4}>
        <mask width={386} height={276}>
          <layout name="content" direction="vertical" spacing={8} width={370} height={0} anchorY={1} y={138} />
        </mask>
      </scrollview>
      <node name="CC_nodeContinue" width={548} height={330} />
      <Button name="CC_buttonContinue" text=">继续" kind="yellow" width={136} height={64} x={186} y={-170} />
    </Panel>
  </node>
);
