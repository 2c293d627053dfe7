/*
 * Turns the short list of quarrel stages into rows, looking up each rival in the cast for the
 * portrait.
 */
import { PEOPLE } from '../cast';
import { table } from '../schema/table';
import { headOf } from '../talks/compile';

const stages: [id: number, npcId: number, title: string, questionIds: number[], bSpecial: boolean][] = [
  [1, 6, '一分钱经理', [106, 107, 108], false],
  [2, 10, '落槌女王', [111, 112, 113], false],
  [3, 20, '三下门铃', [121, 122, 123], true],
];

export default table(
  'quarrel_db',
  stages.map(([id, npcId, name, questionIds, bSpecial]) => {
    // A rival missing from the cast doesn't stop the build; the row just gets an empty headIcon.
    const rival = PEOPLE.find((person) => person.id === npcId);
    return { id, npcId, headIcon: rival ? headOf(rival) : '', name, questionIds, bSpecial };
  }),
);
