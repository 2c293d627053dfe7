/*
 * Eight figures share the same weights and money list, while the donkey as ninth has rightWeight 0
 * and wins nothing.
 */
import { table } from '../schema/table';

/**
 * The order gives the ids 1 to 8 and must stay as it is.
 */
const figures = ['student', 'boss', 'contractor', 'lady', 'whiteCollar', 'servant', 'doctor', 'laborer'];

export default table('lottery_db', [
  ...figures.map((figure, index) => ({
    id: index + 1,
    weightNoGold: 10,
    rightWeight: 1,
    money: [4, 8, 12, 42, 600, 222, 8000, 80000],
    icon: `2d/ui/lottery/${figure}`,
    iconGlod: `2d/ui/lottery/${figure}Gold`,
  })),
  {
    id: 9,
    weightNoGold: 20,
    rightWeight: 0,
    money: Array(8).fill(0),
    icon: '2d/ui/lottery/donkey',
    iconGlod: '2d/ui/lottery/donkey',
  },
]);
