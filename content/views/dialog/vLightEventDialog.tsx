/*
 * Offers two places to sleep as cards over a night sky, with a button to confirm the choice. The
 * cards start without name, description or selection mark, so these have to be filled in from
 * outside.
 */
import { SCREEN } from '../../screen';
import { Bright, Button, Cell, Note, Title } from '../kit';
import { lip } from '../kit/colours';

/**
 * The frame for the selected state is 194 high and sits 2 lower than the card of 190, so the upper
 * edges meet and the extra 4 show below.
 */
const Place = ({ name, picture }: { name: string; picture: string }) => (
  <Cell name={name} width={500} height={190} use={{ ScleableButton: {} }}>
    <sprite name="select" frame="2d/ui/kit/cellOn" mode="sliced" width={500} height={194} y={-2} active={false} />
    <sprite frame={`2d/ui/sleep/${picture}`} x={-148} />
    <Title name="name" text="" fontSize={27} align="left" x={-44} y={52} width={270} height={40} />
    <Note name="desc" text="" align="left" x={-44} y={-20} width={270} height={96} />
  </Cell>
);

/** The player chooses over the sleeping city. */
export default (
  <node name="vLightEventDialog" width={576} height={1024}>
    {/* the sky may come late */}
    <sprite frame="2d/ui/_common/singleColor" {...SCREEN} color={0x20264f} use={{ BlockTouch: {} }} />
    <sprite frame="2d/ui/sleep/night" />
    <node name="CC_nodeRoot">
      <Bright text="今晚睡哪儿？" fontSize={40} outline={lip('blue')} y={300} />
      <layout direction="vertical" width={500} spacing={26} y={30}>
        <Place name="CC_buttonHotelContainer" picture="container" />
        <Place name="CC_buttonHouse1" picture="house" />
      </layout>
      <Button name="CC_buttonOk" text="选 择" width={260} height={72} y={-310} />
    </node>
  </node>
);
