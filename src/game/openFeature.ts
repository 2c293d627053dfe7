import { assets } from '../engine';
import { mgrDirector } from '../zbframework/manager/mgrDirector';
import { mgrTip } from '../zbframework/manager/mgrTip';
import type { DialogBase } from '../zbframework/view/DialogBase';
import { picturesOf } from '../zbframework/view/showComplete';
import type { NamedView } from '../zbframework/view/ViewBase';
import { viewClass } from '../zbframework/view/viewClasses';

export const sayNotYet = () => mgrTip.showMsgTip('这里还在准备，过几天再来看看吧！');

/** Fetches what a screen shows, for whoever may open it in a moment. */
export function prepareFeature(name: string): void {
  if (!viewClass(name)) return;
  const template = `view/dialog/${name}`;
  mgrDirector.loadRes(template, 'template', (error) => {
    if (!error)
      assets.loadList(
        picturesOf(template).map((path) => ({ path, type: 'frame' })),
        () => {},
      );
  });
}

/** Opens a screen by its name; one that is still being built tells the player so. */
export function openFeature(name: string, context?: NamedView['context']): DialogBase | null {
  if (viewClass(name)) return mgrDirector.openDialog(name, context);
  sayNotYet();
  return null;
}
