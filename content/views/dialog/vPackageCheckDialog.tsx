/*
 * Builds the parcel inspection scene: a belt running down from a machine, a marked check area,
 * lamps and a monitor, two trolleys and the buttons to stop or pass a parcel. Much of the layout
 * is empty named nodes that mark positions or hold things added later. The order of siblings
 * matters, because the machine is drawn after the belt and the parcel holder and hides whatever
 * lies under it. Lights, scan picture, speech bubble and decision buttons start hidden.
 */
import { ref } from '../../../src/engine/template/elements';
import { SCREEN } from '../../screen';
import {
  Box,
  Bright,
  Bubble,
  Button,
  CloseButton,
  colours,
  Gold,
  MoneyPlate,
  PictureButton,
  Plate,
  Text,
} from '../kit';

const { white } = colours;
const YELLOW = 0xffd54a;
/**
 * Width of the belt, which the mask, the check area, the light area and the beams share so that
 * their edges stay in line.
 */
const BELT = 256;
/**
 * Length of both the masked window and each belt strip. The strips are anchored at their lower
 * end, the first at 0 and the second at 924, so the second starts just above the window. Because
 * strip and window are equally long, moving both down by 924 puts the second exactly where the
 * first was, with no gap.
 */
const BELT_LENGTH = 924;
/**
 * Used twice: first for the unlit lamps, drawn behind the machine, then for the lit ones with
 * their beams, drawn in front. Colour picks the frames, such as lampRedOff, beamRed and lampRed,
 * and name builds CC_nodeLightWrong and CC_nodeLightRight. Both passes use the same x and y, so a
 * lit lamp covers its unlit one. Red stays on the left and green on the right, as with the
 * trolleys and the two buttons.
 */
const SIDES = [
  { name: 'Wrong', colour: 'Red', x: -164 },
  { name: 'Right', colour: 'Green', x: 164 },
];

/**
 * The belt shows from -708 to 216. CC_nodeStartPos at 172 lies behind the machine, which covers 62
 * to 262, so a parcel placed there in CC_nodePackgePa is out of sight until it moves down. The
 * check area spans -227 to -1, CC_nodeEndPos is still on the belt, and CC_nodeOverPos at -760 is
 * past its end. The two CC_nodeOverCheckPos nodes sit by the trolleys. The four boxes are under an
 * inactive parent, so they do not show where they stand. The strip names belt1 and belt2 must
 * match the refs of the belt component.
 */
export default (
  <node {...SCREEN} use={{ BlockTouch: {} }}>
    <sprite frame="2d/ui/parcels/hall" width={768} height={1400} />
    <sprite frame="2d/ui/parcels/rails" width={320} height={910} x={10} y={-263} />
    <node
      name="CC_nodeTransportBelt"
      width={BELT}
      height={BELT_LENGTH}
      anchorY={0}
      y={-708}
      use={{ Mask: {}, ComPackageCheckTransportBelt: { belt1: ref('belt1'), belt2: ref('belt2') } }}
    >
      {[1, 2].map((i) => (
        <sprite
          name={`belt${i}`}
          frame="2d/ui/parcels/belt"
          mode="tiled"
          width={BELT}
          height={BELT_LENGTH}
          anchorY={0}
          y={(i - 1) * BELT_LENGTH}
        />
      ))}
    </node>
    <node name="CC_nodeCheckArea" width={BELT} height={226} y={-114}>
      <Box width={BELT} height={226} radius={0} colour={YELLOW} opacity={33} />
      <sprite frame="2d/ui/parcels/stripes" width={BELT} height={12} y={107} />
      <sprite frame="2d/ui/parcels/stripes" width={BELT} height={12} y={-107} />
    </node>
    <node name="CC_nodeShowLightArea" width={BELT} height={216} y={-20} />
    <node name="CC_nodeStartPos" y={172} />
    <node name="CC_nodeEndPos" y={-618} />
    <node name="CC_nodeOverPos" y={-760} />
    <node name="CC_nodeOverCheckPos1" x={-216} y={-268} />
    <node name="CC_nodeOverCheckPos2" x={216} y={-268} />
    <node name="CC_nodePackgePa" />
    <node name="boxes" active={false}>
      {[1, 2, 3, 4].map((i) => (
        <node name={`CC_nodeBox${i}`} width={140} height={116}>
          <sprite frame={`2d/ui/parcels/parcel${i}`} width={164} height={148} x={4} y={-6} />
        </node>
      ))}
    </node>

    {SIDES.map(({ colour, x }) => (
      <sprite frame={`2d/ui/parcels/lamp${colour}Off`} width={184} height={184} x={x} y={298} />
    ))}
    <sprite frame="2d/ui/parcels/machine" width={408} height={200} x={4} y={162} />
    {SIDES.map(({ name, colour, x }) => (
      <node name={`CC_nodeLight${name}`} active={false}>
        <sprite frame={`2d/ui/parcels/beam${colour}`} width={BELT} height={216} y={-20} />
        <sprite name="lamp" frame={`2d/ui/parcels/lamp${colour}`} width={184} height={184} x={x} y={298} />
      </node>
    ))}
    <node name="CC_nodeCheckScreen" width={240} height={218} y={311}>
      <sprite frame="2d/ui/parcels/monitor" width={250} height={244} x={5} y={-13} />
      <sprite name="scan" frame="2d/ui/parcels/safe1" width={184} height={182} y={-16} active={false} />
      <Box name="line" width={212} height={5} radius={0} colour={0xb9f6ff} opacity={230} active={false} />
    </node>

    <node x={224} y={48}>
      <sprite frame="2d/ui/parcels/dial" width={110} height={110} x={1} y={-5} />
      <sprite name="CC_nodeNeedle" frame="2d/ui/parcels/needle" width={80} height={14} angle={200} />
      <Text name="CC_labelSpeed" text="0" fontSize={20} bold y={-26} />
      <Bright text="速度" fontSize={19} outlineWidth={5} y={-52} />
    </node>
    <node name="CC_nodeRole" x={-208} y={-182}>
      <sprite frame="2d/people/shadow" width={92} height={28} />
      <skeleton
        name="skeleton"
        path="2d/spine/zhujue"
        animation="idle"
        width={72}
        height={115}
        anchorY={0}
        scale={1.5}
      />
    </node>
    <node x={220} y={-192}>
      <sprite frame="2d/people/shadow" width={70} height={22} />
      <skeleton path="2d/spine/npc_10" animation="idle" width={72} height={115} anchorY={0} scale={1.1} />
    </node>
    <sprite name="CC_nodeTrolleyNo" frame="2d/ui/parcels/trolleyRed" width={140} height={156} x={-212} y={-286} />
    <sprite name="CC_nodeTrolleyYes" frame="2d/ui/parcels/trolleyGreen" width={140} height={156} x={220} y={-286} />
    <node name="CC_nodeRoot" />
    <Bubble name="CC_nodePaopao" x={-208} y={20} text="来活儿了！" active={false} />
    <node name="CC_nodeGuide1" y={-20} />
    <node name="CC_nodeGuide2" y={-114} />

    <node name="CC_LT_nodeMenu" y={473}>
      <Plate width={92} height={42} x={-228}>
        <node name="CC_buttonHandle" width={92} height={66} use={{ ScleableButton: {} }}>
          <Text text="处 理" fontSize={21} bold color={0xffe9c9} />
        </node>
      </Plate>
      <Plate width={118} height={42} x={-115}>
        <sprite frame="2d/ui/kit/sun" width={38} height={38} x={-38} />
        <Text name="CC_labelDate" text="08:00" fontSize={23} bold color={white} align="right" x={47} />
      </Plate>
      <MoneyPlate name="gold" textName="CC_labelGold" width={118} x={11} />
      <Plate width={108} height={42} x={132}>
        <sprite frame="2d/ui/parcels/parcel1" width={40} height={36} x={-32} />
        <Gold name="CC_labelPackageNum" text="12" color={white} align="right" x={40} />
      </Plate>
      <CloseButton x={246} y={-3} />
      <PictureButton name="CC_buttonExplain" frame="2d/ui/kit/arrow" x={-228} y={-80} />
    </node>

    <node name="CC_LB_nodeBtns" y={-426} active={false}>
      <Button
        name="CC_buttonNo"
        kind="danger"
        text="拦截"
        icon="2d/ui/parcels/no"
        width={262}
        height={84}
        size={38}
        x={-139}
      />
      <Button
        name="CC_buttonYes"
        kind="ok"
        text="放行"
        icon="2d/ui/parcels/yes"
        width={262}
        height={84}
        size={38}
        x={139}
      />
    </node>
  </node>
);
