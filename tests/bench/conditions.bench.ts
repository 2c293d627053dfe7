/*
 * Measures how many condition strings a second Condition gets through, in a test game with a small
 * bag of its own. The same run is done twice and only the second counts.
 */
import { Condition } from '../../src/game/manager/Condition';
import { startTestGame } from '../../src/game/test/startTestGame';
import type { Bench } from './bench';

/** as the tables write them */
const TYPICAL = [
  'day>3',
  'hr>=8&&hr<20',
  'mo>=100&&GETITEMAMOUNT(5018)>0',
  'BASESTATE(12)>=3&&PLOTMAINSTATE(101)<4',
  '[weatherId==1||isRain==1]&&hr>18',
  'NPCSTAGEPASSDAY(3,2)>=1&&NPCSTAGE(3)==2',
  'RANDOM(1,100)<20&&TODAYEVENT(MSG_GOT_ITEM)==0',
  'isHaveBuffId(31)==0',
];
/**
 * times eight conditions makes 320,000 calls a run; calls per millisecond are thousands a second,
 * so 3,200 ms would give just the 100 of the limit
 */
const ROUNDS = 40_000;

const bench: Bench = async () => {
  startTestGame({ item_template_db: { 2: { id: 2, defaultAmount: 500 }, 5018: { id: 5018, defaultAmount: 1 } } });
  const run = () => {
    const start = performance.now();
    for (let i = 0; i < ROUNDS; i++) for (const condition of TYPICAL) Condition.tryAnalysisCondition(condition);
    return (ROUNDS * TYPICAL.length) / (performance.now() - start);
  };
  // warms up; its value is dropped
  run();
  return [{ name: 'conditions of the tables', value: run(), unit: 'thousand a second', limit: 100, least: true }];
};

export default bench;
