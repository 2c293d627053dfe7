/*
 * Makes a row for each person in the cast, with fallbacks for a missing tag, tone or first chat.
 */
import { PEOPLE, type Person } from '../cast';
import { loveNpcs } from '../quests/love';
import { table } from '../schema/table';
import { headOf } from '../talks/compile';

/** only those who have a page in the love book are painted at their place */
function cardOf({ id, spineId, tone = '#b07a4a' }: Person) {
  // Compared by id with the rows that fill love_npc_db.
  const own = loveNpcs.some((lover) => lover.id === id);
  // The tone loses its # and is read as hexadecimal: '#b07a4a' becomes 11565642.
  return {
    painting: own ? `2d/love/card/${spineId}` : `2d/painting/${spineId}`,
    nameIcon: `2d/love/name/${spineId}`,
    tagIcon: `2d/love/stamp/${spineId}`,
    tone: Number.parseInt(tone.slice(1), 16),
  };
}

export default table(
  'plot_npc_db',
  PEOPLE.map((person) => ({
    id: person.id,
    npcTag: person.tag ?? '',
    name: person.name,
    nickName: person.nickName,
    age: person.age,
    icon: headOf(person),
    ...cardOf(person),
    desc: person.about,
    spineId: person.spineId,
    chatPreDialogueId: person.firstChat ?? 0,
  })),
);
