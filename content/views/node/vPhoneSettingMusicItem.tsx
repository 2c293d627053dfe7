import { Box, Bright, Text } from '../kit';

const NIGHT = 0x2c3a78;

export default (
  <node name="vPhoneSettingMusicItem" width={278} height={36}>
    <node name="CC_buttonItem" width={278} height={36} use={{ ScleableButton: {} }}>
      <node name="CC_nodeCur">
        <Box width={278} height={36} radius={14} colour={NIGHT} y={-3} />
        <Box width={278} height={36} radius={14} colour={0x4a63b8} />
        <Bright name="CC_labelNameCur" text="" fontSize={21} outline={NIGHT} />
      </node>
      <node name="CC_nodeNotCur">
        <Box width={278} height={36} radius={14} colour={0xe6ecfb} />
        <Text name="CC_labelNameNotCur" text="" fontSize={21} bold color={0x4c5f9f} />
      </node>
    </node>
  </node>
);
