/*
 * Lists fourteen hiding places, each with a path point and three hints. The hints tell what can be
 * seen, heard or smelt there instead of giving the place away by name. No place has a condition,
 * so that column is empty throughout.
 */
import { table } from '../schema/table';

/**
 * The number in pathPoint equals the id, which makes a missing place easy to spot. The hints
 * belong to the surroundings of their point, such as the pond in 2 or the boats in 3; if a point
 * moves, its three hints have to be written anew.
 */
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
  {
    id: 6,
    pathPoint: 'hidePos6',
    condition: '',
    tip: ['有人在唱歌，我在旁边替她紧张。', '小凯刚从我面前飞过去，还没落地。', '幕布后面，有只鸽子在背词。'],
  },
  {
    id: 7,
    pathPoint: 'hidePos7',
    condition: '',
    tip: ['闻到没有？薄荷。', '有人打喷嚏，里面说“收到”。', '墙那边在排队，都说自己不疼。'],
  },
  {
    id: 8,
    pathPoint: 'hidePos8',
    condition: '',
    tip: ['河到这儿就不急了，我也不急。', '船都往北看，我在它们后面。', '下游的风，有点困。'],
  },
  {
    id: 9,
    pathPoint: 'hidePos9',
    condition: '',
    tip: ['我在上游，比鱼早一步知道水凉。', '我数到第三盏路灯，就躲好了。', '对岸有人收衣服，少收了一只袜子。'],
  },
  {
    id: 10,
    pathPoint: 'hidePos10',
    condition: '',
    tip: ['楼上“叮”的一声，有什么热好了。', '有人在数窗户，差一点把我也数进去。', '猫眼反着装，它看不见我。'],
  },
  {
    id: 11,
    pathPoint: 'hidePos11',
    condition: '',
    tip: ['我饿了，怪这口锅。', '瓶子们在排座位，我没有号。', '有张板凳空着，我不敢坐。'],
  },
  {
    id: 12,
    pathPoint: 'hidePos12',
    condition: '',
    tip: ['箱子比我会躲，它们连里面是什么都不说。', '我听见石头在长途旅行。', '再往东一步，就是河。'],
  },
  {
    id: 13,
    pathPoint: 'hidePos13',
    condition: '',
    tip: ['这儿安静得听得见一分钱。', '有根绳子，今天又长了一厘米。', '隔一条路就是公园，鸭子没看过来。'],
  },
  {
    id: 14,
    pathPoint: 'hidePos14',
    condition: '',
    tip: ['每个人路过，都被猜一次晚饭。', '头上这只灯泡，亮得像在告密。', '六点四十，第一班车会看见我。'],
  },
]);
