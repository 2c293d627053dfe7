/*
 * Shows a stall where nine tickets hang in three rows of three, with the owner behind a counter
 * below. The slot number of a ticket decides its name, place, tilt and the colour of its pegs.
 * Awning and booth are groups measured from the upper and lower edge of the dialog, so their parts
 * keep together when a group is moved. The plain refresh button and the one with an advert share
 * one spot, the second hidden at first.
 */
import { SCREEN } from '../../screen';
import { Bright, Button, CloseButton, HudButton, MoneyPlate, Text } from '../kit';
import { gold } from '../kit/colours';
import { EvilEye, ReturnRate, Speech } from '../kit/stall';

/**
 * Middles of the columns, 182 apart, which leaves 14 between tickets of 168. The list also sets
 * how many rows are built, so it must stay as long as ROWS.
 */
const COLUMNS = [-182, 0, 182];
/**
 * Upper edges of the rows, not their middles, because tickets are anchored at the top. Rows are
 * 200 apart, which leaves 4 below a ticket of 196, and the lowest one ends at -282. Slot 5, for
 * example, has remainder 2 and quotient 1: it hangs at x 182 and y 114 with a tilt of -1 and red
 * pegs, and is called CC_button6. The tilts need one entry for each of the nine slots.
 */
const ROWS = [314, 114, -86];
/** nothing hangs quite straight */
const TURNS = [1.6, -1, 0.8, -1.4, 1.2, -1, 1, -1.6, 1.2];

/** Hangs from its upper edge, so that it swings around the string. */
const Ticket = ({ slot }: { slot: number }) => (
  <node
    name={`CC_button${slot + 1}`}
    width={168}
    height={196}
    anchorY={1}
    x={COLUMNS[slot % 3]}
    y={ROWS[Math.floor(slot / 3)]}
    angle={TURNS[slot]}
    use={{ ScleableButton: { isAction: false } }}
  >
    <sprite name="rays" frame="2d/ui/_common/light" width={380} height={380} y={-86} opacity={0} />
    <sprite name="sprite" frame="2d/ui/lotterySelect/lottery2_1" width={176} height={176} x={4} y={-86} />
    <sprite frame={`2d/ui/lotterySelect/peg${slot % 2 ? 'Red' : 'Green'}`} x={-50} />
    <sprite frame={`2d/ui/lotterySelect/peg${slot % 2 ? 'Red' : 'Green'}`} x={50} />
    <node name="btnNormal" y={-170}>
      <sprite frame="2d/ui/kit/plate" mode="sliced" width={118} height={40} />
      <sprite frame="2d/ui/kit/coin" x={-39} width={36} height={38} />
    </node>
    <node name="btnAd" y={-170} active={false}>
      <sprite frame="2d/ui/kit/button/purple46" mode="sliced" width={118} height={54} y={-4} />
      <sprite frame="2d/ui/kit/advert" x={-32} />
      <sprite name="a10" frame="2d/ui/lotterySelect/sure" x={66} y={124} angle={-12} />
    </node>
    <Text name="labelPrice" text="100" fontSize={23} bold color={gold} x={15} y={-170} />
    {/* on the picture: what one may win and what it costs stay readable */}
    <ReturnRate name="nodeEvilEye" y={-65} />
  </node>
);

/**
 * The order of drawing matters in the booth: the owner stands at y 40 and the counter hangs down
 * from y 118 in front of him, so his lower part is hidden. In a ticket the price comes after both
 * kinds of plate, so one label serves whichever is shown. The paid amount beside the money starts
 * hidden.
 */
export default (
  <node name="vLotterySelectDialog" width={576} height={1024} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/lotterySelect/board" {...SCREEN} />
    <node name="CC_LT_nodeAwning" y={512}>
      <sprite frame="2d/ui/lotterySelect/awning" anchorY={1} />
      <sprite frame="2d/ui/lotterySelect/nameTickets" y={-62} />
    </node>
    <node name="CC_LB_nodeBooth" y={-512}>
      <node name="CC_nodeOwner" x={196} y={40}>
        <skeleton
          name="owner"
          path="2d/spine/npc_04"
          animation="idle"
          width={72}
          height={115}
          anchorY={0}
          scale={1.62}
        />
      </node>
      <Speech name="CC_labelSpeech" text="刮之前，先洗手。" x={90} y={176} />
      <sprite frame="2d/ui/lotterySelect/counter" anchorY={1} y={118} />
      <Button name="CC_buttonRefresh" text="换一批(3/3)" textName="CC_labelRefreshCount" width={280} size={28} y={52} />
      <Button
        name="CC_buttonAdRefresh"
        kind="advert"
        text="观看增加3次刷新机会"
        width={310}
        size={23}
        y={52}
        active={false}
      />
    </node>
    <node name="CC_nodeTickets">
      {COLUMNS.flatMap((_, row) => COLUMNS.map((_x, i) => <Ticket slot={row * 3 + i} />))}
    </node>
    <node name="CC_LLT_nodeGold" x={-203} y={352}>
      <MoneyPlate name="gold" textName="CC_labelGoldAmount" width={150} />
      <Bright
        name="CC_labelPaid"
        text="-100"
        fontSize={26}
        color={0xffe27a}
        outline={0xc8402a}
        outlineWidth={7}
        align="left"
        x={84}
        active={false}
      />
    </node>
    <HudButton name="CC_buttonGuide" icon="2d/ui/icon/help" r={25} x={-224} y={-290} active={false} />
    <EvilEye userId={2} x={-224} y={-404} bannerX={76} bannerY={352} />
    <CloseButton name="CC_LRT_buttonClose" x={250} y={468} />
  </node>
);
