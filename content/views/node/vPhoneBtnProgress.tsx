/*
 * Wraps a single progress bar, 80 wide, in a node of its own.
 */
import { Bar } from '../kit';

export default (
  <node name="vPhoneBtnProgress">
    <Bar name="CC_progressBar" width={80} />
  </node>
);
