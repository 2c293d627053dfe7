import bubble from './overlay/bubble';
import moneyTip from './overlay/moneyTip';
import problem from './overlay/problem';
import progress from './overlay/progress';
import title from './overlay/title';

/** The city's node, empty until its controller starts, and the camera that shows it. The game scene holds both. */

const OVERLAYS = {
  NpcInteractivePrefab: title,
  NpcDialogPrefab: bubble,
  npcProblemPrefab: problem,
  MoneyTipPrefab: moneyTip,
  RoleProgressPrefab: progress,
};

export const World = ({ name = 'nodeRoot' }: { name?: string }) => (
  <node name={name} use={{ GameController: OVERLAYS }} />
);

export default (
  <node name="world">
    <World />
    <node name="nodeCammera" use={{ Camera: {} }} />
  </node>
);
