import { PEOPLE } from '../../content/cast';
import type { City } from './city';

/** talks to somebody where they are now, gives that answer, and waits for the screen behind it */
export async function ask(game: City, name: string, answer: string, view: string): Promise<void> {
  const tag = PEOPLE.find((person) => person.name === name)?.tag;
  const actors = [...Object.values(game.world.dynamicActors), ...Object.values(game.world.staticActors)];
  const actor = actors.find((one) => one.name === tag);
  if (!actor) throw new Error(`${name} is nowhere`);
  game.world.transmitToPos(actor.x + 40, actor.y - 10);
  await game.tapText(name);
  await game.until(() => {
    const next = game.shown('CC_buttonContinue');
    if (next) game.stage.tapNode(next);
    return game.stage.findText(answer);
  }, `the answer "${answer}"`);
  await game.tapText(answer);
  await game.until(() => game.shown(view), view);
}
