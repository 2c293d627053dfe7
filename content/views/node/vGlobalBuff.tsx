import { Box, colours } from '../kit';

/** The buff's picture; a shade rises over it as its time runs out. */
export default (
  <node width={48} height={48}>
    <Box width={44} height={44} radius={14} colour={colours.choc} opacity={220} />
    <sprite name="CC_spriteBuff" width={34} height={34} />
    <progressbar name="CC_progressBarBuff" width={44} height={44} vertical fullLength={44}>
      <sprite
        name="bar"
        frame="2d/ui/kit/round14"
        mode="sliced"
        width={44}
        height={0}
        anchorY={0}
        y={-22}
        color={0}
        opacity={120}
      />
    </progressbar>
  </node>
);
