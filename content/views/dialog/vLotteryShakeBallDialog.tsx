/*
 * Lays out a lottery machine: a drum with thirty balls, five wells for the drawn numbers, a ladder
 * of rewards, and below them the player's own five numbers. The panel for the number choice is
 * left empty here, and its contents have to be put in from outside. The bar with multiplier and
 * start button is hidden at first; it is drawn later than the wells and lies over them once shown.
 * Balls for the wells and for the player's numbers are separate nodes, so a hit can be ticked on
 * the player's row alone.
 */
import { SCREEN } from '../../screen';
import { Bright, Button, CloseButton, MoneyPlate, Panel, Text } from '../kit';
import { LotteryBall } from '../kit/balls';
import { gold, ink2 } from '../kit/colours';

/**
 * Shared centre of ring, glass, blades, balls and lamps. The flap below the drum repeats the x of
 * -96 by hand, so it has to follow when the drum is moved.
 */
const DRUM = { x: -96, y: 290 };
/**
 * Numbers from 1 to 30. They become the names ball1 to ball30, and the balls begin together in the
 * middle of the drum.
 */
const BALLS = Array.from({ length: 30 }, (_, i) => i + 1);
/**
 * Index i stands for i + 1 hits. The ladder places the lines upward from -106 in steps of 53, so
 * one hit is at the bottom and five hits at the top, at 106. The marker waits hidden at -160,
 * about one step below the first line.
 */
const HITS = ['一个:奖励', '两个:奖励', '三个:奖励', '四个:奖励', '五个:奖励'];
/** read in the row that is still empty */
const WANTED = '选五个号码';
/**
 * Middle of a well for i from 0 to 4: -212, -106, 0, 106 and 212, an even row around the dialog's
 * middle.
 */
const WELL = (i: number) => -212 + i * 106;

/**
 * Holds both states of a lamp at the same spot, with the lit picture over the dark one. Showing or
 * hiding the upper one is enough to switch it.
 */
const Lamp = ({ name, x, y }: { name: string; x: number; y: number }) => (
  <node name={name} x={x} y={y}>
    <sprite name="off" frame="2d/ui/lotteryShakeBall/lampOff" />
    <sprite name="on" frame="2d/ui/lotteryShakeBall/lampOn" active={false} />
  </node>
);

/**
 * CC_nodeShown has no offset and is a sibling of the wells, so a ball put into it can use their
 * coordinates unchanged. In the player's row one character of WANTED stands in each place and is
 * drawn before the ball, which covers it once shown; the text must therefore keep five characters.
 * The start button has no text of its own because a centred layout inside it sets words, coin and
 * cost side by side.
 */
export default (
  <node name="vLotteryShakeBallDialog" width={576} height={1024} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/lotteryShakeBall/sun" {...SCREEN} />
    <sprite frame="2d/ui/lotteryShakeBall/machine" x={2} y={100} />
    <node {...DRUM}>
      <sprite name="CC_nodeDrum" frame="2d/ui/lotteryShakeBall/ring" />
      <sprite frame="2d/ui/lotteryShakeBall/glass" />
      <sprite name="CC_nodeBlades" frame="2d/ui/lotteryShakeBall/blades" />
      <node name="CC_nodeBallBox" width={300} height={300}>
        {BALLS.map((number) => (
          <LotteryBall name={`ball${number}`} number={number} />
        ))}
      </node>
      <sprite frame="2d/ui/lotteryShakeBall/air" />
      <Lamp name="CC_nodeLight1" x={-62} y={164} />
      <Lamp name="CC_nodeLight2" x={0} y={182} />
      <Lamp name="CC_nodeLight3" x={62} y={164} />
    </node>
    <sprite name="CC_nodeSwitch" frame="2d/ui/lotteryShakeBall/flap" x={-96} y={133} />
    {[0, 1, 2, 3, 4].map((i) => (
      <sprite name={`CC_nodePos${i + 1}`} frame="2d/ui/lotteryShakeBall/well" x={WELL(i)} y={71}>
        <Text text="?" fontSize={40} bold color={0xd9564c} />
      </sprite>
    ))}
    <node name="CC_nodeShown" />
    <LotteryBall name="CC_nodeShowBall" size={50} active={false} />
    <node name="CC_nodeLadder" x={181} y={286}>
      <sprite frame="2d/ui/kit/darkBox" mode="sliced" width={186} height={284} />
      <sprite name="CC_nodeStep" frame="2d/ui/lotteryShakeBall/step" y={-160} active={false} />
      {HITS.map((text, i) => (
        <node name={`step${i + 1}`} y={-106 + i * 53}>
          <Text text={text} fontSize={18} bold color={0xffe9c9} align="left" x={-84} />
          <Bright
            name={`CC_labelRewardNum${i + 1}`}
            text="1000"
            fontSize={25}
            color={gold}
            outline={0x4a2a1c}
            align="right"
            x={84}
          />
        </node>
      ))}
    </node>
    <node y={-36}>
      <sprite frame="2d/ui/kit/cell" mode="sliced" width={532} height={84} />
      <Text text="我的" fontSize={23} bold x={-224} y={14} />
      <Text text="号码" fontSize={23} bold x={-224} y={-14} />
      {[0, 1, 2, 3, 4].map((i) => (
        <node x={-146 + i * 88}>
          <sprite frame="2d/ui/kit/disc" width={70} height={70} color={0xf3dcb0} />
          <Text text={WANTED[i]} fontSize={30} bold color={0xb98a55} />
          <LotteryBall name={`CC_nodeSelect${i + 1}`} size={58} active={false}>
            <sprite
              name="hit"
              frame="2d/ui/lotteryShakeBallResult/tick"
              width={30}
              height={30}
              x={24}
              y={-22}
              active={false}
            />
          </LotteryBall>
        </node>
      ))}
    </node>
    <Panel width={540} height={400} y={-290}>
      <node name="CC_nodeNumbers" width={502} height={374} />
    </Panel>
    <node name="CC_nodeMultiple" y={66} active={false}>
      <sprite frame="2d/ui/kit/panel" mode="sliced" width={552} height={126} y={-6} />
      <Text text="倍数" fontSize={22} bold color={ink2} x={-186} y={28} />
      <Text name="CC_labelMultiple" text="0" fontSize={36} bold x={-186} y={-12} />
      <Button name="CC_buttonLeft" kind="secondary" text="−" width={58} height={66} size={34} x={-236} y={-6} />
      <Button name="CC_buttonRight" kind="secondary" text="+" width={58} height={66} size={34} x={-136} y={-6} />
      <Button name="CC_buttonShake" text="" width={336} height={84} x={86}>
        <layout width={316} height={60} grow={false} align="center" cross="center" spacing={8}>
          <Bright text="开始摇号" fontSize={32} outline={0xcf6512} />
          <sprite frame="2d/ui/kit/coin" width={32} height={34} />
          <Bright name="CC_labelCost" text="1000万" fontSize={28} outline={0x7a2f14} />
        </layout>
      </Button>
    </node>
    <node name="CC_LRT_nodeGold" x={138} y={468}>
      <MoneyPlate name="gold" textName="CC_labelGoldAmount" width={150} />
    </node>
    <CloseButton name="CC_LRT_buttonClose" x={250} y={468} />
  </node>
);
