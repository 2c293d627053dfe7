import { table } from '../schema/table';

export default table('hide_and_seek_pos_db', [
  {
    id: 1,
    pathPoint: 'hidePos1',
    condition: '',
    tip: ['这里有树，有鸟，没有车。', '我听见秋千在响。', '凉亭的影子快碰到我了。'],
  },
  {
    id: 2,
    pathPoint: 'hidePos2',
    condition: '',
    tip: ['小朋友在我旁边吵架：谁先滑？', '池塘里的鸭子看见我了。', '草有点扎脚。'],
  },
  {
    id: 3,
    pathPoint: 'hidePos3',
    condition: '',
    tip: ['我能看见船，船看不见我。', '风里有鱼的味道。', '栏杆后面是水。'],
  },
  {
    id: 4,
    pathPoint: 'hidePos4',
    condition: '',
    tip: ['有人在喊三百一次。', '这里的箱子比人多。', '红毯就在不远的地方。'],
  },
  {
    id: 5,
    pathPoint: 'hidePos5',
    condition: '',
    tip: ['我闻到葱油饼了，你快点来。', '对面有人在刮彩票。', '我在两条街的拐角。'],
  },
]);
