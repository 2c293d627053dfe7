import { PEOPLE } from '../cast';
import { table } from '../schema/table';
import { headOf } from '../talks/compile';

export default table(
  'plot_npc_db',
  PEOPLE.map((person) => ({
    id: person.id,
    npcTag: person.tag ?? '',
    name: person.name,
    nickName: person.nickName,
    age: person.age,
    icon: headOf(person),
    painting: `2d/painting/${person.spineId}`,
    nameIcon: '',
    tagIcon: '',
    desc: person.about,
    spineId: person.spineId,
    chatPreDialogueId: person.firstChat ?? 0,
  })),
);
