/*
 * Shows a buff's picture on a dark box, with a small round clock over its lower right corner.
 */
import { Box, colours } from '../kit';

/**
 * A named disc becomes a radial fill for the progress bar to drive; without a name it is a plain
 * full circle. The named one is dark and lies over the green one, so the more of it is filled, the
 * less green is seen.
 */
const Disc = ({ name, r, colour }: { name?: string; r: number; colour: number }) => (
  <sprite
    name={name}
    frame="2d/ui/kit/round14"
    mode={name ? 'filled' : 'simple'}
    fill="radial"
    fillStart={0.25}
    width={2 * r}
    height={2 * r}
    color={colour}
  />
);

/** On the buff's picture stands a small clock, whose green goes with the time. */
export default (
  <node width={48} height={48}>
    <Box width={38} height={38} radius={14} colour={colours.choc} opacity={220} />
    <sprite name="CC_spriteBuff" width={30} height={30} />
    <node x={15} y={-15}>
      <Disc r={8} colour={colours.choc} />
      <Disc r={6} colour={colours.fill('green')} />
    </node>
    <progressbar name="CC_progressBarBuff" mode="fill" x={15} y={-15}>
      <Disc name="bar" r={6} colour={colours.choc} />
    </progressbar>
  </node>
);
