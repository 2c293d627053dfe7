/*
 * Presents ten received items at once in a grid under a ribbon.
 */
import { Bright, Button, colours, Ribbon } from '../kit';

/**
 * All ten slots use this one element, so their names are equal and only their position in the grid
 * tells them apart.
 */
const slot = (
  <node width={104} height={104}>
    <sprite frame="2d/ui/kit/slot4" width={94} height={94} />
    <sprite name="sprite" width={62} height={62} y={6} />
    <Bright name="label" align="right" outline={colours.ink} outlineWidth={5} x={39} y={-31} />
  </node>
);

/**
 * Five columns of 104 fill the width of 520, and two rows fill the height of 208.
 */
export default (
  <node>
    <sprite name="CC_spriteLight" frame="2d/ui/_common/light" width={640} height={640} y={40} opacity={110} />
    <Ribbon text="恭喜获得" y={220} />
    <layout
      name="CC_nodeLayout"
      direction="grid"
      columns={5}
      width={520}
      height={208}
      grow={false}
      align="center"
      y={40}
    >
      {Array.from({ length: 10 }, () => slot)}
    </layout>
    <Button name="CC_buttonSure" text="确 定" width={220} y={-170} />
  </node>
);
