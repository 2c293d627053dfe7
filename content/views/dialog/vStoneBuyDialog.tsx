/*
 * Lays out a stone stall: five stones with price cards on steps, a seller behind them, and a
 * counter with the buttons. PLACES drives the stones, and Place turns each entry into one button
 * with its own glow, shadow, picture and card. The cone of light comes before the stones and the
 * lamp after them, so the light falls behind the stones and the lamp hangs in front.
 */
import { SCREEN } from '../../screen';
import { Button, Cell, CellOn, CloseButton, MoneyPlate, Text } from '../kit';
import { EvilEye, ReturnRate, Speech } from '../kit/stall';

/** x, foot and size of each place; every second stone is mirrored */
const PLACES: [x: number, y: number, scale: number][] = [
  [-189, -4, 0.58],
  [0, -4, 0.62],
  [189, -4, 0.58],
  [-130, -250, 0.62],
  [130, -250, 0.62],
];
/**
 * Size of the rock picture before scaling. Its anchor is 12 above the lower edge, so the stone
 * sinks slightly below the foot line and seems to rest on the step.
 */
const ROCK = { width: 320, height: 236 };
/**
 * How far the touch area reaches below the foot. The card ends at -86, so 90 takes it in.
 */
const FOOT = 90;
/**
 * Full height of the touch area, 146 of it above the foot. It is separate from the rock's height,
 * though both are 236. Rows are 246 apart, so a taller area would soon make the upper and lower
 * stones compete for touches.
 */
const HEIGHT = 236;

/** The node stands at the foot of the stone; it takes touches over stone and card together. */
const Place = ({ slot }: { slot: number }) => {
  // Slots count from 0 and names from 1, so slot 0 is CC_buttonPos1. Scale applies to the rock,
  // its shadow and the height of the glow; card, name and price keep one size in each place.
  const [x, y, scale] = PLACES[slot];
  // Roughly the middle of the scaled rock, about 64 above the foot at 0.62. The glow and the rays
  // are centred on it, and the return rate sits 6 lower.
  const middle = 104 * scale;
  return (
    <node
      name={`CC_buttonPos${slot + 1}`}
      width={178}
      height={HEIGHT}
      anchorY={FOOT / HEIGHT}
      x={x}
      y={y}
      use={{ ScleableButton: { isAction: false } }}
    >
      <node name="nodeSelect" active={false}>
        <sprite frame="2d/effect/light" width={340} height={320} y={middle} />
        <sprite name="light" frame="2d/ui/stone/rays" width={330} height={330} y={middle} />
        <sprite name="turntable" frame="2d/ui/stone/turntable" />
      </node>
      <sprite name="shadow" frame="2d/ui/kit/shadow" width={280 * scale} height={26} x={8} opacity={255} />
      <sprite
        name="spriteIcon"
        frame="2d/ui/stone/rock501"
        {...ROCK}
        anchorY={12 / ROCK.height}
        scaleX={slot % 2 ? -scale : scale}
        scaleY={scale}
      />
      <Cell name="card" width={164} height={62} y={-55} />
      <CellOn name="cardOn" width={164} height={62} y={-55} active={false} />
      <Text name="labelName" text="山石" fontSize={20} bold y={-42} />
      <sprite frame="2d/ui/kit/coin" width={24} height={25} x={-48} y={-68} />
      <Text name="labelPrice" text="2860" fontSize={26} bold color={0xc25a12} x={10} y={-67} />
      <ReturnRate name="nodeEvilEye" titled width={158} y={middle - 6} />
    </node>
  );
};

/**
 * The free and the advert refresh buttons occupy the same spot on the counter, so one has to be
 * hidden when the other is shown; the advert one starts hidden, as does the buy button. Awning and
 * counter hang from y 512 and -512, the edges of the 1024 high view, so their contents are placed
 * relative to those edges.
 */
export default (
  <node name="vStoneBuyDialog" width={576} height={1024} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/stone/Wall" {...SCREEN} />
    <node name="CC_nodeSeller" x={182} y={50}>
      <skeleton
        name="seller"
        path="2d/spine/npc_07"
        animation="idle"
        width={72}
        height={115}
        anchorY={0}
        scale={1.86}
      />
    </node>
    <sprite frame="2d/ui/stone/Steps" anchorY={1} y={112} />
    <node name="CC_nodeLampCone" x={-162} y={296}>
      <sprite name="cone" frame="2d/ui/stone/cone" anchorY={1} y={-18} opacity={200} />
    </node>
    {PLACES.map((_, slot) => (
      <Place slot={slot} />
    ))}
    <sprite frame="2d/ui/stone/lampArm" x={-228} y={352} />
    <sprite name="CC_nodeLamp" frame="2d/ui/stone/lampHead" anchorY={0.55} x={-162} y={298} />
    <node name="CC_nodeSpeech" x={142} y={308} active={false}>
      <Speech name="CC_labelSpeech" text="慢慢看，石头不着急。" />
    </node>
    <node name="CC_LT_nodeAwning" y={512}>
      <sprite frame="2d/ui/stone/awning" anchorY={1} />
    </node>
    <node name="CC_LB_nodeCounter" y={-512}>
      <sprite frame="2d/ui/stone/counter" anchorY={1} y={146} />
      <Button
        name="CC_buttonRefresh"
        kind="secondary"
        text="换一批(3)"
        textName="CC_labelRefreshCount"
        width={150}
        height={76}
        size={24}
        x={-88}
        y={66}
      />
      <Button
        name="CC_buttonAdRefresh"
        kind="advert"
        text="换一批"
        width={150}
        height={76}
        size={23}
        x={-88}
        y={66}
        active={false}
      />
      <Button name="CC_buttonOpen" text="购买并开启" width={272} height={80} size={34} x={136} y={66} active={false} />
    </node>
    <node name="CC_LRT_nodeGold" x={203} y={376}>
      <MoneyPlate name="gold" textName="CC_labelGoldAmount" width={146} />
    </node>
    <EvilEye userId={3} x={-224} y={-420} bannerX={-78} bannerY={376} />
    <CloseButton name="CC_LRT_buttonClose" x={250} y={468} />
  </node>
);
