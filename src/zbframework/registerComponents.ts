import { type Fields, registerComponent } from '../engine';
import { CascadeColor } from './component/CascadeColor';
import { ComButton } from './component/ComButton';
import { ComChat } from './component/ComChat';
import { ComRocker } from './component/ComRocker';
import { ComSaleAmoutOperation } from './component/ComSaleAmoutOperation';
import { EffectFlashMove } from './component/EffectFlashMove';
import { ScleableButton } from './component/ScleableButton';
import './component/SpriteEx';
import { singlePageReuseList } from './component/singlePageReuseList';
import { TurntableItem } from './component/TurntableItem';
import { VerticalScrollView } from './component/VerticalScrollView';
import { vGameSceneMark } from './view/vGameSceneMark';
import { vGotItemDialog } from './view/vGotItemDialog';
import { registerView, type ViewClass } from './view/viewClasses';
import { vLoadingTip } from './view/vLoadingTip';
import { vMark } from './view/vMark';
import { vMsgTip } from './view/vMsgTip';
import { vPromptDialog } from './view/vPromptDialog';
import { vWarpSceneNode } from './view/vWarpSceneNode';

declare module '../engine/template/elements' {
  interface ComponentFields {
    ComButton: Fields<ComButton>;
    ComChat: Fields<ComChat>;
    ComRocker: Fields<ComRocker>;
    ComSaleAmoutOperation: Fields<ComSaleAmoutOperation>;
    ScleableButton: Fields<ScleableButton>;
    VerticalScrollView: Fields<VerticalScrollView>;
  }
}

const components = {
  CascadeColor,
  ComButton,
  ComChat,
  ComRocker,
  ComSaleAmoutOperation,
  EffectFlashMove,
  ScleableButton,
  singlePageReuseList,
  TurntableItem,
  VerticalScrollView,
};

const views: Record<string, ViewClass> = {
  vGameSceneMark,
  vGotItemDialog,
  vLoadingTip,
  vMark,
  vMsgTip,
  vPromptDialog,
  vWarpSceneNode,
};

/** Makes the framework's components and views known by their names. Call it before the first screen. */
export function registerComponents(): void {
  for (const [name, type] of Object.entries(components)) registerComponent(name, type);
  for (const [name, type] of Object.entries(views)) registerView(name, type);
}
