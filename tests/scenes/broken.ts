/** Everything that can be wrong with content, at once. */
import { assets, Component, host, installHost, instantiate, registerComponent, type Stage } from '../../src/engine';

/**
 * Fails as soon as it is loaded, to show what one throwing component does to the nodes around it.
 */
class Clumsy extends Component {
  override onLoad(): void {
    throw new Error('dropped it');
  }
}

export const engineOnly = true;

export default function broken(stage: Stage): void {
  const lines: string[] = [];
  const listen = (...args: unknown[]) => lines.push(args.map(String).join(' '));
  // Has to come before the first fault, so that every warning and error lands in lines, which the
  // next statement opens to scripts in the page.
  installHost({ warn: listen, error: listen });
  Object.assign(globalThis, { lines });
  registerComponent('Clumsy', Clumsy);
  // A number where a template's content belongs.
  assets.addTemplates({ 'view/broken': { default: 12 } });
  assets.load('view/broken', 'template', (error) => {
    if (error) host.error(`template "view/broken": ${error.message}`);
  });
  stage.canvas.addChild(
    instantiate({
      type: 'node',
      props: { name: 'broken', use: { NoSuchThing: {}, Clumsy: {} } },
      children: [{ type: 'sprite', props: { name: 'picture', frame: 'test/nowhere' }, children: [] }],
    }),
  );
}
