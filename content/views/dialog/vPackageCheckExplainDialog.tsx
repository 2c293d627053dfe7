/*
 * Explains the parcel work in three illustrated steps, of which the first is visible at the start.
 * Pages and buttons are all built up front, so paging only means switching nodes on and off.
 */
import { Button, Dialog, Text, Tray } from '../kit';

/**
 * The order is the order of the steps: the index gives both the node name and the number in the
 * caption, so the first entry becomes CC_nodePage1 and "1. ". Picture positions count from the
 * middle of the 452 by 350 tray.
 */
const PAGES = [
  {
    text: '等待包裹通过安检机',
    picture: [
      <sprite frame="2d/ui/parcels/machine" width={326} height={160} y={50} />,
      <sprite frame="2d/ui/parcels/parcel1" width={164} height={148} y={-70} />,
    ],
  },
  {
    text: '观察安检结果',
    picture: [
      <sprite frame="2d/ui/parcels/lampGreen" width={184} height={184} x={-110} y={44} />,
      <sprite frame="2d/ui/parcels/safe1" width={166} height={164} x={-110} y={-80} />,
      <sprite frame="2d/ui/parcels/lampRed" width={184} height={184} x={110} y={44} />,
      <sprite frame="2d/ui/parcels/danger1" width={166} height={164} x={110} y={-80} />,
    ],
  },
  {
    text: '将包裹移动到合适位置',
    picture: [
      <sprite frame="2d/ui/parcels/trolleyRed" width={168} height={187} x={-100} y={20} />,
      <Text text="危险：拦截" fontSize={22} bold x={-100} y={-110} />,
      <sprite frame="2d/ui/parcels/trolleyGreen" width={168} height={187} x={100} y={20} />,
      <Text text="安全：放行" fontSize={22} bold x={100} y={-110} />,
    ],
  },
];

/**
 * The next, continue and start buttons share one spot at x 120, and only the first starts active.
 * Turn the others off when showing one, or they overlap and compete for the same taps.
 */
export default (
  <node>
    <Dialog title="包裹安检" width={520} height={620} close={false}>
      {PAGES.map(({ text, picture }, i) => (
        <node name={`CC_nodePage${i + 1}`} active={i === 0}>
          <Tray width={452} height={350} y={60}>
            {picture}
          </Tray>
          <Text text={`${i + 1}. ${text}`} fontSize={26} bold y={-154} />
        </node>
      ))}
      <Button name="CC_buttonLeft" kind="secondary" text="上一页" width={180} x={-120} y={-236} />
      <Button name="CC_buttonRight" text="下一页" width={180} x={120} y={-236} />
      <Button name="CC_buttonContinue" active={false} kind="ok" text="继续工作" width={200} x={120} y={-236} />
      <Button name="CC_buttonStart" active={false} kind="ok" text="开始工作" width={200} x={120} y={-236} />
    </Dialog>
  </node>
);
