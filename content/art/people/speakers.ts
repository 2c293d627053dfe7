import { PEOPLE } from '../../cast';
import { places } from '../../talks/places';
import type { Face } from '../../talks/Talk';
import type { Look } from './Look';
import { STORY_LOOKS, STRANGER_LOOKS } from './looks';

/** Those who speak in the city's talks without being one of its story people, by the names that they have there. */

const { father, npc_35: runner, npc_38: walker } = STRANGER_LOOKS as Record<string, Look>;
const { glasses: _, ...creditor } = STORY_LOOKS.npc_01;

export const SPEAKING_STRANGERS: Record<string, { id: string; look: Look }> = {
  车夫老马: { id: 'driver', look: { ...father, head: runner.head, hat: runner.hat, recolour: undefined } },
  遛狗的大爷: { id: 'walker', look: walker },
  跑步的小伙子: { id: 'runner', look: runner },
  // 钱有财, when he has taken his dark glasses off
  有财: { id: 'barefaced', look: creditor },
};

const things: Face[] = [
  { name: '玻璃眼睛', icon: 'marble', card: '#e2d6fa' },
  ...places.flatMap(({ face }) => face ?? []),
];

/** Things that speak, each once, by their names. */
export const SPEAKING_THINGS: Record<string, Face> = Object.fromEntries(things.map((face) => [face.name, face]));

export function portraitOf(speaker: string): string {
  const id =
    PEOPLE.find(({ name }) => name === speaker)?.spineId ??
    SPEAKING_STRANGERS[speaker]?.id ??
    SPEAKING_THINGS[speaker]?.icon;
  if (!id) throw new Error(`there is no portrait of "${speaker}"`);
  return `2d/painting/${id}`;
}
