import { Label } from '../components/Label';
import { Sprite } from '../components/Sprite';
import { registerComponent } from './instantiate';

/** The engine's own components, known to every template. */
export function registerBuiltins(): void {
  registerComponent('Sprite', Sprite, 'sprite');
  registerComponent('Label', Label, 'label');
}
