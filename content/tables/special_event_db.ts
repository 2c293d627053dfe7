import type { SpecialEventRow } from '../schema';
import { table } from '../schema/table';
import { talks } from '../talks';

const TAKEN = 0;
const CHOSEN = 1;
const BY_TIME = 2;

const PROMPT = 1;

const event: SpecialEventRow = {
  id: 0,
  triggerType: BY_TIME,
  param: '',
  condition: '',
  weight: 10,
  showType: PROMPT,
  showParam: '',
  desc: '',
  option1: '',
  option2: '',
  option1desc: '',
  option2desc: '',
  effect1: '',
  effect2: '',
  insertAdEventId: '',
  itemStatisId: 52501,
};

/** Small things that happen to everybody. */
export default table('special_event_db', [
  {
    ...event,
    id: 1,
    triggerType: TAKEN,
    param: 102,
    condition: 'RANDOM(1,100)<=12',
    desc: '纸团里包着一枚硬币，还有一行小字：“请你吃糖。”',
    option1: '收下',
    option2: '放回去',
    option1desc: '你决定今天多笑一次，算是回礼。',
    option2desc: '下一个弯腰的人，会很高兴的。',
    effect1: 'mo+5',
  },
  {
    ...event,
    id: 2,
    triggerType: TAKEN,
    param: 104,
    condition: 'RANDOM(1,100)<=8',
    desc: '瓶子里有一只迷路的瓢虫。',
    option1: '送它到草地上',
    option2: '问它住哪儿',
    option1desc: '它在你手指上停了一下，飞走了。',
    option2desc: '它没回答，但是往左边飞了。',
  },
  {
    ...event,
    id: 3,
    triggerType: CHOSEN,
    param: talks.actionIds['NPCQiGai.soup'],
    condition: 'RANDOM(1,100)<=30',
    desc: '碗底沉着一颗荷包蛋。老七装作在看天。',
    option1: '谢谢您',
    option1desc: '“谢什么？今天的云多好看。”',
  },
  {
    ...event,
    id: 4,
    condition: 'hr>=12&&hr<13&&day>=2',
    desc: '一阵风把谁的帽子吹到了你的脚边。帽子的主人正气喘吁吁地跑过来。',
    option1: '帮忙按住帽子',
    option2: '学风的样子',
    option1desc: '“谢谢！这十块钱，请你喝汽水！”',
    option2desc: '帽子又飞了三米。你们一起追了半条街，笑得直不起腰。',
    effect1: 'mo+10',
  },
  {
    ...event,
    id: 5,
    condition: 'hr>=16&&hr<17&&isRain==0',
    desc: '放学了。一群小朋友问你：“大人，你今天的作业写完了吗？”',
    option1: '写完了',
    option2: '还没有',
    option1desc: '“哇——”他们给你画了一朵小红花。',
    option2desc: '“那你要加油哦。”他们认真地拍了拍你的膝盖。',
  },
  {
    ...event,
    id: 6,
    condition: 'hr>=9&&hr<10&&day>=5',
    weight: 4,
    desc: '早餐铺多做了一个包子，老板朝你招手。',
    option1: '谢谢老板',
    option1desc: '烫手的那种好吃。',
    effect1: 'addItem:1001',
  },
]);
