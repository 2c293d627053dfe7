/*
 * A list row with two looks in the same place, chosen and not chosen, each with its own name
 * label. Both are active as built, so one has to be hidden, and a name belongs in the label of the
 * look that is shown.
 */
import { Box, Bright, Text } from '../kit';

/**
 * Used for the edge below the chosen plate and for the outline of its name.
 */
const NIGHT = 0x2c3a78;

export default (
  <node name="vPhoneSettingMusicItem" width={356} height={46}>
    <node name="CC_buttonItem" width={356} height={46} use={{ ScleableButton: {} }}>
      <node name="CC_nodeCur">
        <Box width={356} height={46} radius={14} colour={NIGHT} y={-3} />
        <Box width={356} height={46} radius={14} colour={0x4a63b8} />
        <Bright name="CC_labelNameCur" text="" fontSize={23} outline={NIGHT} />
      </node>
      <node name="CC_nodeNotCur">
        <Box width={356} height={46} radius={14} colour={0xe6ecfb} />
        <Text name="CC_labelNameNotCur" text="" fontSize={23} bold color={0x4c5f9f} />
      </node>
    </node>
  </node>
);
