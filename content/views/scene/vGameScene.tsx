/*
 * Builds the node tree for play in the city: the world at the bottom, a camera node, the
 * interface, and two covers on top. Small components each give one group of the interface, and the
 * tree at the end puts them together in drawing order. The components keep no state: they turn
 * their props into nodes, and the tree is made once when the module loads. Whatever changes during
 * play is a named node that starts inactive, without text or with a sample value, and has to be
 * switched or filled from outside. A renamed node is therefore lost to the code that looks it up.
 */
import { ref } from '../../../src/engine/template/elements';
import { MAP, onPicture } from '../../city/plan';
import { World } from '../../prefabs/game/world';
import { SCREEN } from '../../screen';
import {
  Box,
  Bright,
  Button,
  colours,
  HudButton,
  MapFrame,
  MoneyPlate,
  PictureButton,
  Plate,
  roundBox,
  Text,
} from '../kit';
import type { PartProps } from '../kit/props';
import { EvilEye } from '../kit/stall';

/** The city, and over it everything that the player reads and taps. Groups keep to their corners. */

const Hidden = ({ children, ...rest }: PartProps) => (
  <node {...rest} active={false}>
    {children}
  </node>
);

/** rays that turn behind a button */
const Rays = ({ name }: { name: string }) => <sprite name={name} frame="2d/ui/_common/light" width={92} height={92} />;

/**
 * Sits to the upper right of its parent's middle unless told otherwise. The phone button carries
 * two of them and passes x -28 for the second, so both can show at once without covering each
 * other. It starts inactive and has to be switched on.
 */
const NewMark = ({ name, x = 28, y = 28 }: { name: string; x?: number; y?: number }) => (
  <sprite name={name} frame="2d/ui/kit/dot" x={x} y={y} active={false} />
);

// ---- upper left

const Stage = () => (
  <node name="CC_buttonTitle" width={82} height={92} x={-235} y={456} use={{ ScleableButton: {} }}>
    <sprite frame="2d/ui/kit/portrait" mode="sliced" width={78} height={84} />
    <sprite frame="2d/head/zhujue" width={66} height={66} y={3} />
    <sprite frame="2d/ui/kit/button/orange46" mode="sliced" width={72} height={30} y={-36} />
    <Bright text="打工人" fontSize={18} outline={colours.lip('orange')} y={-33} />
  </node>
);

/**
 * The hour is one label, but the minutes are two, one for each digit: the sample 06:40 is "06",
 * "4" and "0". Code that sets the time must split the minutes and pad them, so that 5 past becomes
 * "0" and "5". The layout keeps its width of 80 and aligns to its end, so digits of unequal width
 * don't push the clock out of its plate.
 */
const Clock = () => (
  <Plate name="CC_nodeClock" width={194} x={-89} y={432}>
    <sprite name="clockMark" frame="2d/ui/kit/sun" x={-77} />
    <Text name="CC_labelDay" text="第1天" fontSize={20} bold color={0xffe9c9} align="left" x={-50} />
    <layout width={80} height={40} x={43} grow={false} align="end" cross="center">
      <Text name="CC_labelHour" text="06" fontSize={23} bold color={colours.white} />
      <Text text=":" fontSize={23} bold color={colours.white} />
      <Text name="CC_labelMinute1" text="4" fontSize={23} bold color={colours.white} />
      <Text name="CC_labelMinute2" text="0" fontSize={23} bold color={colours.white} />
    </layout>
  </Plate>
);

/**
 * The grid at the bottom is anchored at its upper left corner, so it grows to the right and
 * downwards from (-187, 407) and never up into the clock. Six columns with five gaps of 2 leave
 * 288 of the 298 units, which is 48 for each child; a seventh child begins a second row.
 */
const States = () => (
  <node name="CC_LLT_nodeStates">
    <Stage />
    <MoneyPlate name="CC_nodePurse" textName="CC_labelGold" x={-89} y={478} />
    <Clock />
    <HudButton name="CC_buttonEvilEff" icon="2d/ui/kit/eye" r={25} x={48} y={472} />
    <layout
      name="CC_nodeBuffs"
      direction="grid"
      columns={6}
      width={298}
      x={-187}
      y={407}
      anchorX={0}
      anchorY={1}
      spacing={2}
    />
  </node>
);

/** One below the other; what a channel lacks leaves no gap. */
const LeftButtons = () => (
  <layout name="CC_nodeLeftTopButtons" direction="vertical" width={72} spacing={-7} cross="start">
    <HudButton name="CC_buttonSetting" icon="2d/ui/icon/setting" r={25} />
    <HudButton name="CC_buttonBreakAway" icon="2d/ui/icon/escape" r={25} active={false} />
    <HudButton name="CC_buttonCloudStorage" icon="2d/ui/icon/cloud" r={25} active={false} />
    <HudButton name="CC_buttonDesktop" icon="2d/ui/icon/desktop" r={25} active={false} />
    <HudButton name="CC_buttonShare" icon="2d/ui/icon/share" r={25} active={false} />
    <HudButton name="CC_buttonSupperEasy" icon="2d/ui/icon/gift" r={25} active={false} />
    <HudButton name="CC_buttonZQ" icon="2d/ui/icon/help" r={25} active={false} />
    <node name="CC_nodeVideoRecorder" width={72} height={72} active={false}>
      <HudButton name="CC_buttonStart" icon="2d/ui/icon/record" r={25} />
      <HudButton name="CC_buttonStop" icon="2d/ui/icon/mute" r={25} active={false} />
      <HudButton name="CC_buttonVideoShare" icon="2d/ui/icon/share" r={25} active={false} />
    </node>
  </layout>
);

/** rows and header are as high as a thumb needs */
const ADVICE = { width: 222, height: 63 };
/**
 * The title and its icon sit at half this height, y -40, and the rows begin at its full height, y
 * -80, so a change here moves them together.
 */
const HEADER = 80;
/**
 * Comes to 80 + 3 * 65 + 6 = 281. The 3 stands for the number of Advice rows in Target and has to
 * change with them, or the dark box ends too early or too late.
 */
const TARGET = { width: 238, height: HEADER + 3 * (ADVICE.height + 2) + 6 };

/**
 * The node that takes the tap is 63 high while its picture is 58, so neighbouring rows look apart
 * although their tap areas nearly touch. The text runs from x -102 to 80 and the walking mark
 * begins at 81, so a wider label would run into it. Two lines of 22 fit into the height of 46. The
 * label has the same name in each row and must be looked up inside its own row.
 */
const Advice = ({ number }: { number: number }) => (
  <node name={`CC_buttonTargetAdvice${number}`} {...ADVICE} use={{ ScleableButton: {} }}>
    <sprite frame="2d/ui/kit/round14" mode="sliced" width={222} height={58} color={colours.paper} />
    <Text name="labelAdvice" fontSize={18} lineHeight={22} bold align="left" x={-102} width={182} height={46} />
    <sprite frame="2d/ui/kit/walk" width={26} height={30} x={94} y={-1} />
  </node>
);

/**
 * Has an open and a folded form as siblings: the content, and a small button that starts inactive.
 * They can't be nested, because hiding the content would then hide the button that brings it back.
 * The outer node is anchored at its upper left corner, so the content stands at x 119, half of
 * 238, to fill it. Both forms use the same arrow picture, mirrored by scaleX -1 in the open one.
 */
const Target = () => (
  <node name="CC_nodeTarget" {...TARGET} anchorX={0} anchorY={1}>
    <node name="CC_nodeTargetContent" {...TARGET} x={119} anchorY={1}>
      <sprite name="box" frame="2d/ui/kit/darkBox" mode="sliced" {...TARGET} anchorY={1} />
      <sprite frame="2d/ui/icon/target" width={28} height={28} x={-98} y={-HEADER / 2} />
      <Text
        name="CC_labelTargetTitle"
        fontSize={18}
        lineHeight={23}
        bold
        color={0xffdf9e}
        align="left"
        x={-78}
        y={-HEADER / 2}
        width={146}
        height={70}
      />
      <node name="CC_buttonHideTaget" width={72} height={44} x={92} y={-HEADER / 2} use={{ ScleableButton: {} }}>
        <sprite frame="2d/ui/kit/arrow" scaleX={-1} />
      </node>
      <layout name="advices" direction="vertical" width={222} spacing={2} y={-HEADER} anchorY={1}>
        <Advice number={1} />
        <Advice number={2} />
        <Advice number={3} />
      </layout>
    </node>
    <node name="CC_buttonShowTaget" width={82} height={44} x={27} y={-22} active={false} use={{ ScleableButton: {} }}>
      <sprite frame="2d/ui/kit/darkBox" mode="sliced" width={82} height={44} />
      <sprite frame="2d/ui/icon/target" width={28} height={28} x={-8} />
      <sprite frame="2d/ui/kit/arrow" x={24} />
    </node>
  </node>
);

// ---- upper right

/** inside the frame of the little map */
const WINDOW = 128;
/** as much of the city is seen in it: twice the width of the screen */
const SMALL = WINDOW / 1150;
/**
 * One half of the shrunken plan, anchored at its left edge. The left picture is moved by minus its
 * own width and the right one stays at 0, so they meet in the middle of the map: with a half of
 * 100 they cover -100 to 0 and 0 to 100. The marks for bank and clinic go through onPicture with
 * the same SMALL, which keeps them on their buildings when the scale changes.
 */
const HALF = { width: (MAP.width * SMALL) / 2, height: MAP.height * SMALL, anchorX: 0 };

/** the plan of the city, seen through a window */
const SmallMap = () => (
  <node name="CC_LRT_nodeSmallMapPa" x={202} y={426} width={136} height={136}>
    <node name="CC_nodeSmallMap" width={136} height={136}>
      <mask name="CC_nodeSmallView" width={WINDOW} height={WINDOW}>
        <node name="CC_nodeSmallRoot" width={MAP.width * SMALL} height={MAP.height * SMALL}>
          <sprite frame="2d/ui/smallDialog/bg1" {...HALF} x={-HALF.width} />
          <sprite frame="2d/ui/smallDialog/bg2" {...HALF} />
          <node name="CC_nodeSmallBank" {...onPicture(1225, 514, SMALL)} />
          <node name="CC_nodeSmallClinic" {...onPicture(2130, 2194, SMALL)} />
          <sprite name="CC_nodeSmallPoint" frame="2d/ui/kit/dot" active={false} />
        </node>
      </mask>
      <MapFrame width={136} height={136} />
      <node name="CC_buttonMap" width={136} height={136} use={{ ScleableButton: {} }}>
        <sprite frame="2d/ui/icon/search" width={28} height={28} x={-48} y={-48} />
      </node>
    </node>
  </node>
);

/** its mark counts from the anchor and would lie over the text of a button that is anchored in the middle */
const TaskButton = () => (
  <node name="CC_LRT_buttonTask" width={110} height={50} anchorX={0.8} x={252} y={324} use={{ ScleableButton: {} }}>
    <sprite frame="2d/ui/kit/pill" mode="sliced" width={110} height={44} x={-33} y={-2} />
    <sprite frame="2d/ui/icon/task" width={28} height={28} x={-65} />
    <Text text="任务" fontSize={22} bold x={-17} />
  </node>
);

/**
 * Each pair is a picture's name and the character written on it. The order counts: TaskEntry names
 * the sprites task1, task2 and task3 by position, so swapping two pairs would put the wrong mark
 * under a name that other code may rely on.
 */
const TASK_MARKS = [
  ['taskMain', '主'],
  ['taskLove', '恋'],
  ['taskSide', '支'],
] as const;

/**
 * The number gives both the node's name and its place: 65 * (2 - number) puts the entries at y 65,
 * 0 and -65, which leaves 7 units between entries of 58. The three kinds of mark lie on one
 * another at x -96, and so do goGet and showDetail at x 90. They all start active, so whoever
 * fills an entry has to leave one of each group visible before showing it.
 */
const TaskEntry = ({ number }: { number: number }) => (
  <node name={`CC_nodeMainTask${number}`} width={226} height={58} y={65 * (2 - number)} active={false}>
    <sprite frame="2d/ui/kit/taskEntry" mode="sliced" width={226} height={58} />
    {TASK_MARKS.map(([mark, text], i) => (
      <sprite name={`task${i + 1}`} frame={`2d/ui/kit/${mark}`} x={-96}>
        <Text text={text} fontSize={20} bold color={colours.white} />
      </sprite>
    ))}
    <Text name="title" fontSize={19} bold color={colours.white} align="left" x={-70} y={11} width={142} height={26} />
    <Text name="desc" fontSize={18} color={0xffdf9e} align="left" x={-70} y={-12} width={142} height={24} />
    <sprite name="goGet" frame="2d/ui/kit/walk" x={90} y={-1.5} />
    <sprite name="showDetail" frame="2d/ui/kit/more" x={90} y={-1.5} />
  </node>
);

/**
 * A plain node and not a layout: each entry has its fixed place, so hiding the middle one leaves a
 * hole and doesn't draw the third one up. Entries that are to stand together must be filled
 * without skipping a number.
 */
const TaskBar = () => (
  <node name="CC_LRT_nodeMainTask" x={161} y={198}>
    <TaskEntry number={1} />
    <TaskEntry number={2} />
    <TaskEntry number={3} />
  </node>
);

// ---- below

const Joystick = () => (
  <node
    name="CC_LB_noderockeClickRange"
    width={360}
    height={350}
    y={-337}
    use={{
      ComRocker: {
        msgMove: 'MSG_MAIN_ROLE_MOVE',
        msgEnd: 'MSG_MAIN_ROLE_MOVE_END',
        bg: ref('bg'),
        bar: ref('bar'),
        checkArena: ref('CC_LB_noderockeClickRange'),
      },
    }}
  >
    {/* its place while nobody steers: the rest goes to the finger */}
    <node name="rest" width={168} height={168} y={-43} />
    <sprite name="bg" frame="2d/ui/kit/joystick" width={168} height={168} y={-43} />
    <sprite name="bar" frame="2d/ui/kit/joystickKnob" width={76} height={82} y={-43} />
  </node>
);

/**
 * The love button is put together by hand because its rays must lie behind the round picture, and
 * children are drawn in the order in which they stand here. It shares the row at y -424 with the
 * bag, on the opposite side of the screen. The phone hands an iconName to HudButton so that its
 * picture can be found and changed later. The hour label inside the phone sits under an inactive
 * parent, so it exists but isn't drawn until that parent is switched on.
 */
const Buttons = () => (
  <node>
    <node name="CC_LLB_buttonLove" {...roundBox(80)} x={-224} y={-424} active={false} use={{ ScleableButton: {} }}>
      <Rays name="CC_nodeLoveLight" />
      <sprite frame="2d/ui/kit/hudButton" width={80} height={85} y={-2.5} />
      <sprite name="CC_nodeLoveBook" frame="2d/ui/icon/love" width={50} height={50} y={2} />
      <Bright text="恋爱app" fontSize={19} outlineWidth={5} y={-45} />
      <NewMark name="CC_nodeLoveMessage" />
    </node>
    <HudButton
      name="CC_LRB_buttonPhone"
      icon="2d/ui/icon/phone"
      iconName="CC_spritePhone"
      label="手机"
      x={224}
      y={-308}
    >
      <NewMark name="CC_nodePhoneNewMessage" />
      <NewMark name="CC_nodePhoneTaobaoMessage" x={-28} />
      <Hidden name="CC_nodePhone">
        <Bright name="CC_labelTimeHour" />
      </Hidden>
    </HudButton>
    <HudButton name="CC_LRB_buttonBag" icon="2d/ui/icon/bag" label="背包" x={224} y={-424} />
  </node>
);

/**
 * The Layout component sits on the background picture itself and places the three children, which
 * is why none of them has an x. The walking mark follows the end of the text, so a longer text
 * needs no change here. The text has no content at first, and the tip is inactive until there is
 * something to say.
 */
const OfferTip = () => (
  <sprite
    name="CC_nodeSeriesTaskTip"
    frame="2d/ui/kit/tip"
    mode="sliced"
    width={300}
    height={50}
    y={-228}
    active={false}
    use={{ Layout: { padding: [12, 0, 12, 0], spacing: 8, cross: 'center' } }}
  >
    <sprite frame="2d/ui/kit/urgent" width={30} height={30} />
    <richtext name="CC_richTextSeriesTaskTip" fontSize={21} color={colours.white} />
    <sprite frame="2d/ui/kit/walk" width={30} height={33} />
  </sprite>
);

// ---- what only some times have

const RodButton = ({ name, text }: { name: string; text: string }) => (
  <node name={name} width={124} height={124} x={206} y={-396} active={false} use={{ ScleableButton: {} }}>
    <sprite name="pulse" frame="2d/ui/kit/ring" width={108} height={108} opacity={0} />
    <sprite frame="2d/ui/fish/pull" y={-2} />
    <Bright text={text} fontSize={24} outline={colours.lip('orange')} outlineWidth={6} y={-58} />
    <sprite name="finger" frame="2d/ui/fish/finger" x={-62} y={-44} active={false} />
  </node>
);

/** beside the float while a big one hangs on the hook */
const FishFight = () => (
  <node name="CC_nodeFishProgress" width={100} height={100} active={false}>
    <sprite name="shadow" frame="2d/ui/fish/shadow" anchorX={0.15} y={-6} angle={-130} opacity={158} />
    <sprite name="crown" frame="2d/ui/fish/crown" y={44} opacity={0} />
    <sprite frame="2d/ui/fish/track" />
    <sprite
      name="CC_spriteFishProgress"
      frame="2d/ui/fish/arc"
      width={100}
      height={100}
      scaleX={-1}
      mode="filled"
      fill="radial"
      fillStart={0.25}
    />
    <sprite name="end" frame="2d/ui/fish/end" />
  </node>
);

/**
 * Both rod buttons take the same place at (206, -396), so one must be hidden when the other is
 * shown. That place also overlaps the bag at (224, -424), the bait button overlaps the phone, and
 * the button that ends fishing overlaps the task button. Whoever switches these on has to put the
 * others away first. The outer node has no name and each of its direct children starts inactive,
 * so they are switched one by one and not as a group.
 */
const Fishing = () => (
  <node>
    <RodButton name="CC_LRB_buttonTossRod" text="抛竿" />
    <RodButton name="CC_LRB_buttonRetractRod" text="收竿" />
    <HudButton
      name="CC_LRB_buttonFishBait"
      iconName="CC_spriteFishBait"
      icon="2d/ui/icon/bait"
      label="鱼饵"
      r={34}
      x={206}
      y={-276}
      active={false}
    >
      <sprite name="CC_nodeFishBaitSwitch" frame="2d/ui/kit/done" x={24} y={22} width={28} height={28} />
    </HudButton>
    <Button
      name="CC_LRT_buttonEndtFish"
      text="结束钓鱼"
      kind="danger"
      width={130}
      height={52}
      x={210}
      y={300}
      active={false}
    />
    <FishFight />
    <node name="CC_nodeBigFishTip" active={false}>
      <sprite frame="2d/ui/fish/shout" x={-118} y={164} />
    </node>
  </node>
);

/**
 * Drawn after the states in the tree below, so its board lies over the purse and the clock while
 * it is active. The ring's fillRange of -1 is a full turn, and bringing it towards 0 empties the
 * ring around the number. The tip has room for two lines of 32 in its height of 68. It starts at x
 * -120 and is 272 wide, so it ends at 152, and the portrait begins at 170.
 */
const HideAndSeek = () => (
  <node name="CC_LT_nodeHideAndSeek" y={422} active={false}>
    <sprite frame="2d/ui/kit/hintBoard" mode="sliced" width={460} height={134} x={34} y={-3} />
    <sprite frame="2d/ui/kit/stopwatch" x={-204} y={4}>
      <sprite
        name="CC_spriteHideRing"
        frame="2d/ui/kit/ring"
        width={106}
        height={106}
        y={-7}
        mode="filled"
        fill="radial"
        fillStart={0.25}
        fillRange={-1}
        color={colours.fill('green')}
      />
      <Text name="CC_labelHideCountDown" text="60" fontSize={44} bold width={80} height={56} y={-6} />
    </sprite>
    <Text name="CC_labelHideTitle" fontSize={20} bold color={0xffdf9e} align="left" x={-120} y={36} />
    <Text
      name="CC_labelHideAndSeekTip"
      fontSize={24}
      lineHeight={32}
      bold
      color={colours.white}
      align="left"
      x={-120}
      y={-16}
      width={272}
      height={68}
      balanced
    />
    <sprite frame="2d/ui/kit/portrait" mode="sliced" width={80} height={86} x={210} y={0} />
    <sprite name="CC_spriteHideHead" width={68} height={68} x={210} y={3} />
  </node>
);

/** Features of which the city knows nothing yet. */
const Never = () => (
  <node>
    <Hidden name="CC_LT_nodeRightTopButtons" y={440}>
      <HudButton name="CC_buttonLoyalty" icon="2d/ui/icon/heart" r={25}>
        <Rays name="CC_spritelLoyaltyLight" />
      </HudButton>
      <HudButton name="CC_buttonWarOrder" icon="2d/ui/icon/trophy" r={25}>
        <Rays name="CC_spriteWarOrderLight" />
      </HudButton>
      <HudButton name="CC_buttonAchieve" icon="2d/ui/icon/trophy" r={25} />
    </Hidden>
    <Hidden name="CC_LRB_nodeDigTresure" x={206} y={-200}>
      <PictureButton name="CC_buttonDigTreasure" frame="2d/ui/icon/work" />
      <PictureButton name="CC_buttonDetector" frame="2d/ui/icon/search" />
      <PictureButton name="CC_buttonCancelDetector" frame="2d/ui/icon/search" />
      <PictureButton name="CC_buttonChangeHoe" frame="2d/ui/icon/work" />
      <node name="CC_nodeDetector" />
    </Hidden>
    <PictureButton name="CC_LRB_buttonBeginSalvage" frame="2d/ui/icon/hook" active={false} />
    <PictureButton name="CC_LRB_buttonCloseSalvage" frame="2d/ui/icon/hook" active={false} />
    <Hidden name="CC_nodeRight" />
    <Hidden name="CC_nodeLicenseQQ" />
    <Hidden name="CC_nodelicense" />
    <Hidden name="CC_node4399" />
  </node>
);

/**
 * Order is depth here: what stands later lies over what stands earlier. The joystick comes first
 * in the interface because its range of 360 by 350 reaches under the offer tip, which has to stay
 * above it. The left buttons and the target panel share one vertical layout, so each button that
 * is switched on pushes the panel down. The two film edges have no position yet and lie on each
 * other until they are moved apart. The mask comes last so that it can cover everything, the film
 * edges included.
 */
export default (
  <node name="vGameScene" width={576} height={1024} use={{ Widget: { stretch: true } }}>
    <World name="CC_nodeRoot" />
    <node name="CC_nodeCammera" use={{ Camera: {} }} />
    <node name="CC_nodeUI" width={576} height={1024} use={{ Widget: { stretch: true } }}>
      <Joystick />
      <States />
      <node use={{ Widget: { left: 6, top: 106 } }}>
        <layout name="leftColumn" direction="vertical" width={212} anchorX={0} anchorY={1} spacing={12} cross="start">
          <LeftButtons />
          <Target />
        </layout>
      </node>
      <SmallMap />
      <TaskButton />
      <TaskBar />
      <Buttons />
      <OfferTip />
      <Fishing />
      <HideAndSeek />
      <EvilEye userId={1} x={-224} y={-308} bannerY={130} active={false} />
      <Never />
    </node>
    {/* a film has black edges; as high as the highest screen needs */}
    <node name="CC_nodeFilm" active={false}>
      {['top', 'bottom'].map((edge) => (
        <Box name={edge} width={SCREEN.width} height={300} radius={0} colour={0x120a10} />
      ))}
    </node>
    <Box name="CC_nodeMask" {...SCREEN} radius={0} colour={0} active={false} />
  </node>
);
