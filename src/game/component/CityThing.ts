import { assets, Component, host, instantiate, type Spec } from '../../engine';
import { hideLotterySign } from '../game/Decorate';

/** Shows something that stands in the city on a screen, with the windows that are lit at night. */
export class CityThing extends Component {
  /** name of its template below game/prefabs */
  thing = '';

  override onLoad(): void {
    const spec = assets.peek<Spec>(`game/prefabs/${this.thing}`, 'template');
    if (!spec) {
      host.error(`the city has no "${this.thing}"`);
      return;
    }
    // nobody runs into it, and its lamps don't shine in the streets
    const children = spec.children.filter(({ props }) => !props.use?.ZBPointLight);
    const seen = instantiate({ ...spec, props: { ...spec.props, use: undefined }, children });
    hideLotterySign(this.thing, seen);
    this.node.addChild(seen);
  }
}
