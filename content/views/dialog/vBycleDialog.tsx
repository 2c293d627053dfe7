import { Box, Bright, colours } from '../kit';

/** how much of the street passes */
const LENGTH = 2600;
const HOUSES = [
  'TownHouse1',
  'CottageRed',
  'TownHouse3',
  'HousePub',
  'TownHouse5',
  'CottageBlue',
  'TownHouse7',
  'CottageGreen',
];
const STEP = 330;

export default (
  <node width={576} height={1024}>
    <Box width={768} height={1152} radius={0} colour={0xbfe8f7} use={{ BlockTouch: {} }} />
    <Box width={768} height={600} radius={0} colour={0x9fd67a} y={-276} />
    <Box width={768} height={250} radius={0} colour={0xe6cfa6} y={-50} />
    <Box width={768} height={210} radius={0} colour={0x5b5263} y={-190} />
    <node name="CC_nodeStreet">
      {HOUSES.map((house, i) => (
        <sprite frame={`game/city/${house}`} anchorY={0} x={i * STEP - 200} y={30} />
      ))}
      {HOUSES.map((_, i) => (
        <sprite frame="game/city/StreetLamp" anchorY={0} x={i * STEP - 30} y={-40} />
      ))}
      {Array.from({ length: LENGTH / 130 }, (_, i) => (
        <Box width={64} height={10} radius={0} colour={0xf3ead8} x={i * 130 - 300} y={-190} />
      ))}
    </node>
    <skeleton path="2d/spine/sanlunche" animation="walk" anchorY={0} scaleX={-1.6} scaleY={1.6} y={-200} />
    <Bright text="坐稳了，马上就到！" fontSize={30} outline={colours.lip('blue')} y={-380} />
  </node>
);
