/*
 * Draws a ringing phone: a clock and the caller on top, an optional debt plate, and a groove along
 * which a knob is pushed up to answer. The clock component gets its two labels by name through
 * ref, while caller name, portrait and debt start empty. The debt plate, the milk mark and the
 * buzz marks start out of sight.
 */
import { ref } from '../../../src/engine/template/elements';
import { Bright, PhoneShell, Plate } from '../kit';
import { gold, white } from '../kit/colours';

/** The knob starts here and answers 200 above. */
const KNOB = -368;
/**
 * Outline shared by the day, the caller's name and the swipe hint, which keeps light text readable
 * over the wallpaper.
 */
const evening = 0x2a2450;

/**
 * The portrait, 212 by 266, is larger than the round 210 mask, so it fills the circle and loses
 * its top and bottom. The milk mark stays outside the mask: its centre is about 111 from the
 * middle, beyond the radius of 105, and it would be cut off inside.
 */
const Caller = () => (
  <node y={160}>
    <sprite name="CC_nodeRing1" frame="2d/ui/mobile/ring" opacity={140} />
    <sprite name="CC_nodeRing2" frame="2d/ui/mobile/ring" opacity={70} scale={1.2} />
    <sprite frame="2d/ui/mobile/coin" y={-3} />
    <mask shape="ellipse" width={210} height={210}>
      <sprite name="CC_spriteCaller" width={212} height={266} />
    </mask>
    <sprite name="CC_nodeMilk" frame="2d/ui/mobile/milk" x={96} y={-56} active={false} />
  </node>
);

/**
 * Everything here is measured from the knob's resting place at 0, with the goal at 200. The
 * filling is anchored at its lower end, so a greater height moves only its top. The arrows are
 * numbered from the top down: arrow3 at 80, arrow2 at 107, arrow1 at 134. The knob comes last so
 * that it slides over all of them.
 */
const Answer = () => (
  <node name="CC_nodeGroove" y={KNOB}>
    <sprite frame="2d/ui/mobile/groove" mode="sliced" width={116} height={316} y={100} />
    <sprite
      name="CC_nodeFilling"
      frame="2d/ui/mobile/filling"
      mode="sliced"
      width={108}
      height={112}
      anchorY={0}
      y={-54}
      opacity={0}
    />
    <sprite name="CC_nodeGoal" frame="2d/ui/mobile/goal" y={200} />
    <node name="CC_nodeArrows" y={80}>
      {[3, 2, 1].map((number, i) => (
        <sprite name={`arrow${number}`} frame="2d/ui/mobile/arrow" y={27 * i} opacity={50} />
      ))}
    </node>
    <Bright text="上滑" fontSize={23} outline={evening} x={128} y={96} />
    <Bright text="接听" fontSize={23} outline={evening} x={128} y={66} />
    <sprite name="CC_nodeKnob" frame="2d/ui/mobile/answer" />
  </node>
);

/**
 * The names labelDay and CC_labelTime must match the refs given to PhoneClock. The buzz marks
 * stand at 246 either side, past the shell's half width of 220, so they belong to CC_nodePhone
 * rather than to the shell.
 */
export default (
  <node name="vMobileDialog" width={576} height={1024}>
    <node name="CC_nodePhone" width={440} height={924}>
      <PhoneShell width={440} height={924} use={{ PhoneClock: { day: ref('labelDay'), time: ref('CC_labelTime') } }}>
        <sprite name="CC_spriteBody" frame="2d/ui/mobile/bg" mode="sliced" width={410} height={894} />
        <Bright name="labelDay" text="" fontSize={18} align="left" outline={evening} x={-170} y={418} />
        <sprite frame="2d/ui/kit/phoneSignal" x={138} y={418} />
        <Bright name="CC_labelTime" text="" fontSize={72} outline={0x1c2350} outlineWidth={8} y={350} />
        <Caller />
        <Bright
          name="CC_labelName"
          text=""
          fontSize={44}
          spacing={4}
          outline={evening}
          outlineWidth={9}
          width={360}
          height={64}
          y={-2}
        />
        <Plate name="CC_nodeDebt" width={212} height={44} y={-62} active={false}>
          <sprite frame="2d/ui/kit/coin" width={34} height={35} x={-82} />
          <Bright name="CC_labelDebt" text="" fontSize={23} color={gold} outline={-1} width={160} height={36} x={16} />
        </Plate>
        <Answer />
      </PhoneShell>
      <node name="CC_nodeBuzz" opacity={0} color={white}>
        <sprite frame="2d/ui/mobile/buzz" x={246} y={262} />
        <sprite frame="2d/ui/mobile/buzz" x={-246} y={222} scaleX={-1} />
      </node>
    </node>
  </node>
);
