import { SCREEN } from '../../screen';
import { Bright, Button, CloseButton, Text } from '../kit';
import { LotteryBall } from '../kit/balls';

const FIGURE = { width: 72, height: 115, anchorY: 0 };
const WELL = (i: number) => -212 + i * 106;
/** what is left in the drum */
const REST: [number: number, x: number, y: number][] = [
  [12, -104, -22],
  [2, -112, -60],
  [4, -68, -52],
  [6, -84, -92],
  [15, -46, -108],
  [22, -4, -120],
  [27, 76, -96],
  [25, 62, -56],
  [16, 110, -62],
  [10, 104, -20],
];

export default (
  <node name="vLotteryShakeBallResultDialog" width={576} height={1024} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/lotteryShakeBall/sun" {...SCREEN} x={96} y={-170} scale={1.4} />
    <sprite
      name="CC_nodeRays"
      frame="2d/ui/stone/rays"
      width={1250}
      height={1250}
      y={120}
      color={0xfff6c0}
      opacity={150}
    />
    <node name="CC_nodeDrum" y={120}>
      <sprite frame="2d/ui/lotteryShakeBall/ring" />
      <sprite name="glass" frame="2d/ui/lotteryShakeBall/glass" />
      {REST.map(([number, x, y]) => (
        <LotteryBall name={`rest${number}`} number={number} x={x} y={y} />
      ))}
      <sprite frame="2d/ui/lotteryShakeBall/air" />
    </node>
    <node x={-188} y={-74}>
      <skeleton name="CC_skeletonOwner" path="2d/spine/npc_04" animation="idle" {...FIGURE} scale={1.5} />
    </node>
    <node name="CC_nodePlayer" y={-40}>
      <skeleton name="CC_skeletonPlayer" path="2d/spine/zhujue" animation="idle" {...FIGURE} scale={2} />
    </node>
    <sprite name="CC_nodeHeap" frame="2d/ui/lotteryShakeBallResult/heap" y={-66} />
    <node name="CC_nodeTray" y={-132}>
      <sprite frame="2d/ui/lotteryShakeBall/tray" />
      {[0, 1, 2, 3, 4].map((i) => (
        <node x={WELL(i)} y={6}>
          <sprite frame="2d/ui/lotteryShakeBall/well" />
          <LotteryBall name={`CC_nodeBall${i + 1}`} size={74} y={2}>
            <sprite name="select" frame="2d/ui/lotteryShakeBallResult/tick" x={28} y={-28} active={false} />
          </LotteryBall>
        </node>
      ))}
    </node>
    <node name="CC_nodeWin">
      <sprite name="CC_nodeLaurelLeft" frame="2d/ui/lotteryShakeBallResult/laurel" x={-212} y={352} />
      <sprite name="CC_nodeLaurelRight" frame="2d/ui/lotteryShakeBallResult/laurel" x={212} y={352} scaleX={-1} />
      <sprite name="CC_nodeCrown" frame="2d/ui/lotteryShakeBallResult/crown" y={474} />
      <skeleton path="2d/spine/npc_15" animation="shock" {...FIGURE} scale={1.5} x={188} y={-74} />
    </node>
    <sprite name="CC_spritePrize" frame="2d/ui/lotteryShakeBallResult/prize1" y={376} />
    <node name="CC_nodeMoney" y={-252}>
      <sprite frame="2d/ui/lotteryShakeBallResult/frame" y={-6} />
      <sprite frame="2d/ui/kit/coin" width={62} height={66} x={-138} />
      <Bright
        name="CC_labelReward"
        text="15000"
        fontSize={68}
        color={0xffe27a}
        outline={0xe2582c}
        outlineWidth={12}
        x={40}
        width={270}
        height={86}
      />
    </node>
    <node name="CC_nodeLose" y={-252} active={false}>
      <sprite frame="2d/ui/kit/cell" mode="sliced" width={440} height={106} />
      <Text text="很遗憾你未摇中！" fontSize={30} bold y={20} />
      <Text text="就差一点点,别灰心!" fontSize={24} y={-20} />
    </node>
    <Button name="CC_buttonSure" text="确定" width={300} height={82} size={36} y={-398} />
    <CloseButton name="CC_LRT_buttonClose" x={250} y={468} />
  </node>
);
