/*
 * Fills the lookup tables of instantiate.ts with the engine's component classes, so that templates
 * can name them. Each call stores a class under its class name, which the `use` property of a node
 * looks up, and where a third argument is given also under an element tag. It has to run before
 * the first template that uses these names is built, as the TestStage constructor does. Running it
 * again is harmless, since the same keys are overwritten with the same classes.
 */
import { FrameAnimation } from '../animation/FrameAnimation';
import { AudioSource } from '../audio/AudioSource';
import { BlockTouch } from '../components/BlockTouch';
import { Camera } from '../components/Camera';
import { EditBox } from '../components/EditBox';
import { Graphics } from '../components/Graphics';
import { Label } from '../components/Label';
import { Layout } from '../components/Layout';
import { LightMap } from '../components/LightMap';
import { Mask } from '../components/Mask';
import { PageView } from '../components/PageView';
import { ProgressBar } from '../components/ProgressBar';
import { RichText } from '../components/RichText';
import { ScrollView } from '../components/ScrollView';
import { Slider } from '../components/Slider';
import { Sprite } from '../components/Sprite';
import { Widget } from '../components/Widget';
import { Particles } from '../particles/Particles';
import { BoxCollider, CircleCollider, PolygonCollider } from '../physics/Collider';
import { RigidBody } from '../physics/RigidBody';
import { Skeleton } from '../skeleton/Skeleton';
import { registerComponent } from './instantiate';

/** The engine's own components, known to every template. */
export function registerBuiltins(): void {
  // Without a third argument there is no tag of its own: such a component gets onto a node through
  // `use`, under exactly this name.
  registerComponent('AudioSource', AudioSource);
  registerComponent('BlockTouch', BlockTouch, 'blocktouch');
  registerComponent('BoxCollider', BoxCollider);
  registerComponent('Camera', Camera, 'camera');
  registerComponent('CircleCollider', CircleCollider);
  registerComponent('EditBox', EditBox, 'editbox');
  registerComponent('FrameAnimation', FrameAnimation);
  registerComponent('Graphics', Graphics, 'graphics');
  registerComponent('Label', Label, 'label');
  registerComponent('Layout', Layout, 'layout');
  registerComponent('LightMap', LightMap);
  registerComponent('Mask', Mask, 'mask');
  registerComponent('PageView', PageView, 'pageview');
  registerComponent('Particles', Particles, 'particles');
  registerComponent('PolygonCollider', PolygonCollider);
  registerComponent('ProgressBar', ProgressBar, 'progressbar');
  registerComponent('RichText', RichText, 'richtext');
  registerComponent('RigidBody', RigidBody);
  registerComponent('ScrollView', ScrollView, 'scrollview');
  registerComponent('Skeleton', Skeleton, 'skeleton');
  registerComponent('Slider', Slider, 'slider');
  // The tag "sprite" is also compared literally in `build`, which turns off `fitNode` for sprites
  // without width and height, so both places must change together.
  registerComponent('Sprite', Sprite, 'sprite');
  registerComponent('Widget', Widget);
}
