import { registerComponent } from '../engine';
import { CascadeColor } from './component/CascadeColor';
import { ComButton } from './component/ComButton';
import { ScleableButton } from './component/ScleableButton';
import './component/SpriteEx';
import { vGameSceneMark } from './view/vGameSceneMark';
import { vGotItemDialog } from './view/vGotItemDialog';
import { registerView } from './view/viewClasses';
import { vLoadingTip } from './view/vLoadingTip';
import { vMark } from './view/vMark';
import { vMsgTip } from './view/vMsgTip';
import { vPromptDialog } from './view/vPromptDialog';
import { vWarpSceneNode } from './view/vWarpSceneNode';

/** Makes the framework's components and views known by their names. Call it before the first screen. */
export function registerComponents(): void {
  registerComponent('CascadeColor', CascadeColor);
  registerComponent('ComButton', ComButton);
  registerComponent('ScleableButton', ScleableButton);
  registerView('vGameSceneMark', vGameSceneMark);
  registerView('vGotItemDialog', vGotItemDialog);
  registerView('vLoadingTip', vLoadingTip);
  registerView('vMark', vMark);
  registerView('vMsgTip', vMsgTip);
  registerView('vPromptDialog', vPromptDialog);
  registerView('vWarpSceneNode', vWarpSceneNode);
}
