/*
 * Registers the framework's components under their names and hands the view modules to
 * `registerViews`, and tells the type checker which fields some of the components take.
 */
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
import { registerViews } from './view/viewClasses';

/**
 * Exists for the type checker alone and registers nothing; a component also needs its entry in
 * `components`.
 */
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

/**
 * The shorthand keys become the registered names, so renaming a class here changes the name it is
 * found by.
 */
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

/** Makes the framework's components and views known by their names. Call it before the first screen. */
export function registerComponents(): void {
  for (const [name, type] of Object.entries(components)) registerComponent(name, type);
  // The pattern wants a capital after the v, so `viewClasses.ts` itself is not picked up.
  registerViews(import.meta.glob('./view/v[A-Z]*.ts', { eager: true }));
}
