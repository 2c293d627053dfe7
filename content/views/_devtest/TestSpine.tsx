/*
 * Lays out the spine test: two text lines and a record button, then the preview, two sliders and
 * two lists.
 */
import { Button, Text } from '../kit';
import { white } from '../kit/colours';
import { Ground, Slide } from '../kit/devtest';

/**
 * Starts empty; the fixed attributes come after the spread, so they win over equal props.
 */
const Line = (props: { name: string; y: number }) => (
  <Text {...props} text="" align="left" x={-270} fontSize={20} color={white} />
);

/**
 * The lists are 276 wide with centres 284 apart, which leaves a gap of 8.
 */
export default (
  <Ground name="TestSpine" title="Spine">
    <Line name="CC_labelTime" y={408} />
    <Line name="CC_labelRecordTimes" y={378} />
    <Button name="CC_buttonRecord" text="record" width={130} x={210} y={395} />
    <node name="CC_nodePreview" y={100} />
    <Slide name="PlayProgress" text="palyProgress" y={45} />
    <Slide name="TimeScale" text="timeScale" y={-21} />
    <node name="CC_nodeSpines" width={276} height={440} x={-142} y={-280} />
    <node name="CC_nodeAnimations" width={276} height={440} x={142} y={-280} />
  </Ground>
);
