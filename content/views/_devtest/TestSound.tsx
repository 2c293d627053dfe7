import { Ground, Slide } from '../kit/devtest';

export default (
  <Ground name="TestSound" title="Sound">
    <node name="CC_nodeMenu" x={-280} y={450} />
    <Slide name="Music" text="Music" y={345} />
    <Slide name="Effect" text="Effect" y={279} />
    <node name="CC_layoutList" width={560} height={640} y={-80} />
  </Ground>
);
