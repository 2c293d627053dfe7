/*
 * Fills the shared Find dialog with an umbrella offer for rainy days, with its own title and a
 * note about declining.
 */
import { Find } from '../kit';

export default (
  <node>
    <Find
      title="提示"
      find="雨伞在手，下雨不愁！"
      line="下雨了?快来租一把新推出的雨伞!"
      gain={['2d/ui/find/rain', '雨里也', '跑得快', '今天一整天都有效']}
      mark="2d/ui/find/shoe"
      take="获 取"
      left={-220}
      note="(放弃后当日不再弹出)"
    >
      <sprite frame="2d/ui/find/runner" x={20} y={72} />
      <sprite frame="2d/ui/find/umbrella" x={40} y={200} angle={-8} />
    </Find>
  </node>
);
