/*
 * Shows a loading screen at night, with the hero walking above a progress bar; the name above the
 * bar and the tip below it start empty and are filled from outside.
 */
import { Bar, Bright } from '../kit';
import { Nightfall } from '../kit/city';
import { lip } from '../kit/colours';

/**
 * Touches are blocked by the background sprite, since the root carries no BlockTouch.
 */
export default (
  <node name="vCurrencyLoadingDialog" width={576} height={1024}>
    <sprite frame="2d/ui/loading/bg" use={{ BlockTouch: {} }} />
    <Nightfall width={1800} height={2400}>
      {/* where the sun was */}
      <sprite frame="2d/ui/loading/moon" x={175} y={-64} />
    </Nightfall>
    <skeleton path="2d/spine/zhujue" animation="walk" width={72} height={115} anchorY={0} scale={1.5} y={-218} />
    <Bright name="CC_labelName" text="" fontSize={34} outline={lip('blue')} y={-268} />
    <Bar name="CC_progressBar" width={380} height={24} colour="orange" y={-318} />
    <Bright name="CC_labelTip" text="" fontSize={21} outline={lip('blue')} width={480} y={-378} />
  </node>
);
