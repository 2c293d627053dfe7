import type { SceneNode } from '../../engine';
import type { IReuseLayouter } from '../component/ReuseLayouters';
import { type ReuseCell, ReuseList } from '../component/ReuseList';

interface Cells<View extends SceneNode, Datum> {
  layouter: IReuseLayouter;
  create: () => View;
  /** fills a cell; it is called again whenever the cell is given another entry */
  show: (view: View, datum: Datum) => void;
}

/** Fills a node with a list that scrolls. Give it its entries with `setDatas`. */
export function fillWithViews<View extends SceneNode, Datum>(
  holder: SceneNode,
  { layouter, create, show }: Cells<View, Datum>,
): ReuseList<Datum> {
  const views = new WeakMap<ReuseCell, View>();
  const list = new ReuseList<Datum>();
  holder.addChild(list);
  list.setSize(holder.width, holder.height);
  return list
    .setLayouter(layouter)
    .setCreator((cell) => {
      const view = create();
      views.set(cell, view);
      cell.addChild(view);
    })
    .setSetter((cell, datum) => show(views.get(cell)!, datum));
}
