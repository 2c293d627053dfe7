import { FSMObject } from '../utils/FSMObject';
import { DialogBase } from './DialogBase';
import { SceneBase } from './SceneBase';
import { ViewBase } from './ViewBase';

/** Gives a view a state machine that runs from when the template is bound. Set its states in `onResourceLoaded`. */
function withStates<Base extends new (...args: any[]) => ViewBase>(base: Base) {
  return class extends base {
    readonly fsm = new FSMObject();

    override update(dt: number): void {
      super.update(dt);
      if (this.isResourceLoaded()) this.fsm.update(dt);
    }
  };
}

export class FSMViewBase extends withStates(ViewBase) {}
export class FSMDialogBase extends withStates(DialogBase) {}
export class FSMSceneBase extends withStates(SceneBase) {}
