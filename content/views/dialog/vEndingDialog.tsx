/*
 * Tells the player that the run has failed and offers two ways on: replaying today from the
 * morning, or starting over. Description, debt and remaining count start empty and are filled by
 * the dialog's code.
 */
import { Button, Note, Panel, Text } from '../kit';
import { white } from '../kit/colours';

/**
 * The stamp is a white plate laid on a red one 10 units larger, which leaves a red rim of 5.
 * CC_labelLeftCount shares x -116 with the button for replaying today, because it belongs to that
 * button.
 */
export default (
  <node name="vEndingDialog" width={576} height={1024}>
    <Panel width={500} height={640} y={10} use={{ BlockTouch: {} }}>
      <skeleton path="2d/spine/zhujue" animation="sad" width={72} height={115} anchorY={0} scale={1.7} y={44} />
      <node name="CC_nodeFail" x={126} y={236} angle={12}>
        <sprite frame="2d/ui/kit/round20" mode="sliced" width={170} height={76} color={0xbd2f2f} />
        <sprite frame="2d/ui/kit/round20" mode="sliced" width={160} height={66} color={white} />
        <Text text="撑不住了" fontSize={32} bold color={0xbd2f2f} />
      </node>
      <Text name="CC_labelDesc" text="" width={420} fontSize={25} lineHeight={38} y={-12} />
      <Text name="CC_labelDebt" text="" width={440} fontSize={23} bold y={-66} />
      <Note
        name="CC_nodeGain"
        text={'重启今日，就回到今天早上：\n那时有多少钱、有什么，就还有什么。'}
        width={440}
        lineHeight={30}
        y={-120}
      />
      <Button name="CC_buttonResetToday" text="重启今日" width={210} x={-116} y={-200}>
        <node name="CC_nodeAd">
          <sprite name="CC_nodeAdTag" frame="2d/ui/kit/advert" x={94} y={30} active={false} />
        </node>
      </Button>
      <Button name="CC_buttonRestart" text="重新开始" kind="secondary" width={210} x={116} y={-200} />
      <Note name="CC_labelLeftCount" text="" x={-116} y={-258} />
    </Panel>
  </node>
);
