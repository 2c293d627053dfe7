/*
 * Draws a rickshaw ride along a street, by day or by night. The scenery is split into far, street
 * and near nodes, so each can be shifted at its own pace, while the plain ground strips and the
 * rickshaw stand outside them and keep their place. The night sky lies over the day sky and under
 * the clouds and birds. Rain and the speech bubble are outside the light map node.
 */
import { SCREEN } from '../../screen';
import { Box, Bubble } from '../kit';
import { Light } from '../kit/city';
import { Rickshaw } from '../kit/rickshaw';
import { RideHedges, RideStreet } from '../kit/rideStreet';

/** a strip of the ground over the whole width */
const Ground = ({ from, to, colour }: { from: number; to: number; colour: number }) => (
  <Box width={SCREEN.width} height={from - to} radius={0} colour={colour} y={(from + to) / 2} />
);

/** x of what repeats along the street */
const along = (step: number, from = -400, to = 2700) =>
  Array.from({ length: Math.ceil((to - from) / step) }, (_, i) => from + i * step);

export default (
  <node width={576} height={1024}>
    <node name="CC_lightStreet" use={{ LightMap: {} }}>
      <Box {...SCREEN} radius={0} colour={0x69c4f2} use={{ BlockTouch: {} }} />
      <sprite frame="2d/ui/ride/sky" y={172} />
      <sprite name="CC_nodeSun" frame="2d/ui/ride/sun" x={-234} y={326} />
      <node name="CC_nodeNight" active={false}>
        <Box {...SCREEN} radius={0} colour={0x4a5cc0} />
        <sprite frame="2d/ui/ride/nightSky" y={172} />
        <node name="clear" y={350}>
          <sprite frame="2d/ui/ride/moonAndStars" />
          <Light byNight x={-140} y={40} glow={{ color: 0xffe9a8, radius: 90 }} />
        </node>
      </node>
      <sprite frame="2d/ui/hub/cloud1" x={96} y={416} scale={0.8} />
      <sprite frame="2d/ui/hub/cloud2" x={-30} y={304} scale={0.7} />
      <sprite name="CC_nodeBirds" frame="2d/ui/ride/birds" x={224} y={330} />
      <node name="CC_nodeFar">
        {along(1024, -500, 1600).map((x) => (
          <sprite frame="2d/ui/ride/town" anchorX={0} anchorY={0} x={x} />
        ))}
      </node>
      <Ground from={0} to={-100} colour={0xa2db7e} />
      <Ground from={-84} to={-174} colour={0xf8eedb} />
      <Ground from={-168} to={-176} colour={0xcdb995} />
      <Ground from={-176} to={-346} colour={0x79809a} />
      <Ground from={-346} to={-354} colour={0xcdb995} />
      <Ground from={-354} to={-516} colour={0xf8eedb} />
      <Ground from={-516} to={-700} colour={0x7dbf5e} />
      <node name="CC_nodeStreet">
        {along(96).map((x) => (
          <Box width={3} height={84} radius={0} colour={0xecdfc4} x={x} y={-126} />
        ))}
        {along(130).map((x) => (
          <Box width={66} height={9} radius={0} colour={0xfff2cf} x={x} y={-262} />
        ))}
        <RideStreet />
      </node>
      <node name="CC_nodeRide" x={-94} y={-296} scale={1.55}>
        <sprite frame="2d/ui/ride/dust" x={-98} y={15} scale={0.8} />
        <Rickshaw name="rickshaw" />
      </node>
      <node name="CC_nodeNear">
        <RideHedges />
      </node>
    </node>
    <particles name="CC_nodeRain" path="2d/particle/rain" active={false} />
    <Bubble text="坐稳了，马上就到！" x={152} y={-88} />
  </node>
);
