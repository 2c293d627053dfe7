import type { SceneNode } from '../../src/engine';
import type { City } from './city';

/** Meeting people in the city without a screen: going to them, answering, and hearing them out. */

/** name on the map and over the head */
export type Person = readonly [tag: string, name: string];

/** puts what has been received into the bag; whether there was nothing */
export function putAway(game: City): boolean {
  const sure = game.shown('vGotItemDialog') && game.stage.findText('确 定');
  if (sure) game.stage.tapNode(sure);
  return !game.shown('vGotItemDialog');
}

/** goes to where somebody is now, and waits for the name over their head */
export async function approach(game: City, [tag, name]: Person): Promise<void> {
  const near = () => {
    if (!putAway(game)) return null;
    const somebody = Object.values(game.world.actorsMap).find((actor) => actor.name === tag);
    if (!somebody) return null;
    const { x, y } = somebody;
    game.world.transmitToPos(x - 40, y - 30);
    return game.stage.findText(name);
  };
  await game.until(near, `${name}'s name`);
}

export async function visit(game: City, person: Person): Promise<void> {
  await approach(game, person);
  await game.tapText(person[1]);
  await game.until(() => game.shown('vStoryDialog'), `${person[1]}'s greeting`);
}

/** whether nothing lies over the talk; lets it go on */
function hear(game: City): boolean {
  if (!putAway(game)) return false;
  const next = game.shown('CC_buttonContinue');
  if (next) game.stage.tapNode(next);
  return true;
}

/** gives these answers as soon as they are offered */
export async function choose(game: City, ...answers: string[]): Promise<void> {
  for (const text of answers) {
    await game.until(() => hear(game) && game.stage.findText(text), `the answer "${text}"`);
    await game.tapText(text);
  }
}

/** asks somebody for the screen that they keep */
export async function ask(game: City, person: Person, wish: string, view: string): Promise<void> {
  await visit(game, person);
  await choose(game, wish);
  await game.until(() => game.shown(view), view);
}

export async function hearOut(game: City): Promise<void> {
  await game.until(() => hear(game) && !game.shown('vStoryDialog'), 'the end of the talk');
  // what it has brought is shown now
  await game.run(0.5);
  await game.until(() => putAway(game), 'the end of all presents');
}

/** a talk to its end */
export async function answer(game: City, ...answers: string[]): Promise<void> {
  await choose(game, ...answers);
  await hearOut(game);
}

/** tries one thing after the other: only what she likes can be given */
export const choosePresent = (game: City): Promise<void> => chooseThing(game, '赠送给她');

/** tries one thing in the bag after the other until one can be used like that */
export async function chooseThing(game: City, use: string): Promise<void> {
  const things: SceneNode[] = [];
  game.stage.root.walk((node) => {
    if (node.name === 'CC_buttonItem' && node.activeInTree) things.push(node);
  });
  for (const thing of things) {
    game.stage.tapNode(thing);
    await game.run(0.1);
    if (game.stage.findText(use)) return;
  }
}
