import type { Condition } from '../schema/common';

/** When the manager of the bank is out: at lunch, and in the evening. What lies in his vault he shows at home. */

const SHOWS_HIS_VAULT: [step: number, state: number][] = [
  [1614, 2],
  [1621, 3],
  [1623, 2],
  [2512, 2],
];
const FREE = SHOWS_HIS_VAULT.map(([step, state]) => `PLOTMAINSTATE(${step})!=${state}`).join('&&');

export const AT_LUNCH: Condition = `hr>=12&&hr<13.5&&${FREE}`;
export const IN_THE_EVENING: Condition = `hr>=18&&${FREE}`;
export const BANK_HOURS: Condition = '[hr<12||hr>=13.5]&&hr<18';
