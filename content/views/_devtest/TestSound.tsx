/*
 * Stacks two sliders, Music and Effect, 64 apart above the list of the sound test.
 */
import { Ground, Slide } from '../kit/devtest';

export default (
  <Ground name="TestSound" title="Sound">
    <node name="CC_nodeMenu" x={-280} y={436} />
    <Slide name="Music" text="Music" y={335} />
    <Slide name="Effect" text="Effect" y={271} />
    <node name="CC_layoutList" width={560} height={740} y={-130} />
  </Ground>
);
