import type { SceneNode, Stage } from '../../src/engine';
import type { Game } from './Game';

/** Meeting people in a browser run: walking up to them, hearing them out and answering, with a real finger. */

/** name on the map and over the head */
export type Person = readonly [tag: string, name: string];

const run = (game: Game, script: string) => game.page.evaluate(script);

/** the text can be read somewhere on the screen */
export const isRead = (game: Game, text: string): Promise<boolean> =>
  game.page.evaluate((wanted) => {
    const { stage } = globalThis as unknown as { stage: Stage };
    let bFound = false;
    stage.root.walk((node: SceneNode) => {
      bFound ||= node.activeInTree && node.components.some((part) => 'text' in part && part.text === wanted);
    });
    return bFound;
  }, text);

/** from the hub into the city, on a day without surprises: no event, and nobody who comes up with a present */
export async function enterCity(game: Game): Promise<void> {
  await game.waitForNode('CC_buttonContinue');
  await run(game, 'void (mgrSpecialEvent.showEvent = mgrLove.drawAccident = () => {})');
  await game.tapNode('CC_buttonContinue');
  await game.arrive('CC_LRB_buttonBag');
}

/** goes to where somebody is now, until the name over their head can be read */
export async function approach(game: Game, [tag, name]: Person): Promise<void> {
  do {
    await run(
      game,
      `{
        const { x, y } = Object.values(gameController.actorsMap).find((actor) => actor.interactiveName === '${tag}');
        gameController.transmitToPos(x - 40, y - 30);
      }`,
    );
    await game.pass(0.5);
  } while (!(await isRead(game, name)));
}

export async function visit(game: Game, person: Person): Promise<void> {
  await approach(game, person);
  await game.tapText(person[1]);
  await game.waitForNode('vStoryDialog');
}

/** lets people finish, with a finger that is in a hurry, and puts away what they give */
export async function listen(game: Game, isOver: () => Promise<unknown>): Promise<void> {
  for (let lines = 0; lines < 60; lines++) {
    if (!(await run(game, '!!globalThis.vGotItemDialog')) && (await isOver())) return;
    await game.tapAtOnce((stage) =>
      ['CC_buttonSure', 'CC_buttonContinue', 'CC_nodeContinue']
        .map((name) => stage.root.findDeep(name))
        .find((node) => node?.activeInTree),
    );
    await game.pass(0.3);
  }
  throw new Error(`they talk on and on, and it is not over: ${isOver}`);
}

export const hearOut = (game: Game) => listen(game, () => run(game, '!globalThis.vStoryDialog'));

/** gives these answers, and hears what is said in between and after them */
export async function answer(game: Game, ...answers: string[]): Promise<void> {
  for (const text of answers) {
    await listen(game, () => isRead(game, text));
    // whoever was not heard says it again
    do {
      await game.tapText(text);
      await game.pass(0.3);
    } while (await isRead(game, text));
  }
  await hearOut(game);
}
