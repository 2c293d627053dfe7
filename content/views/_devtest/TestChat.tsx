/*
 * Gives the chat test a single tall list on the shared ground.
 */
import { Ground } from '../kit/devtest';

export default (
  <Ground name="TestChat">
    <node name="CC_layoutList" width={560} height={936} y={-32} />
  </Ground>
);
