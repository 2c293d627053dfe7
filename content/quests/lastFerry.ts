import type { Condition } from '../schema/common';

/** The life of the ferry 河畔号, by what the player has seen of the story. Exactly one of the first four holds. */

/** nobody knows yet that it is a ferry */
export const HOME: Condition = 'mainTaskProgress<=26';
/** what everybody mends is somebody's home: one day it leaves together with her */
export const AT_HOME: Condition = '[day<44||mainTaskProgress<=41||PLOTMAINSTATE(1422)==4]';
export const IN_REPAIR: Condition = `mainTaskProgress>26&&${AT_HOME}&&[day<51||mainTaskProgress<=50||PLOTMAINSTATE(2722)<4]`;
export const RAN_AWAY: Condition = 'day>=44&&mainTaskProgress>41&&PLOTMAINSTATE(1422)<4';
/** and before, nobody has asked her */
export const NOBODY_ASKED_HER: Condition = '[day<44||mainTaskProgress<=41]&&PLOTMAINSTATE(1422)<4';
/** from the morning of its last, and first, voyage on */
export const SAILS_AGAIN: Condition = 'day>=51&&mainTaskProgress>50&&PLOTMAINSTATE(2722)==4&&PLOTMAINSTATE(1422)==4';
/** 小渔 has neither run away nor passengers to receive */
export const AT_HER_PIER: Condition = `${AT_HOME}&&[day<51||mainTaskProgress<=50||PLOTMAINSTATE(2722)<4||PLOTMAINSTATE(2731)==4]`;
/** 小凯 gives its helm until what is said after the voyage, and has it back until he can do without */
export const HAS_ITS_HELM: Condition = `${SAILS_AGAIN}&&[PLOTMAINSTATE(2733)<4||PLOTMAINSTATE(2924)==4]`;
export const HELM_IS_LENT: Condition = `${SAILS_AGAIN}&&PLOTMAINSTATE(2733)==4&&PLOTMAINSTATE(2924)<4`;
/** everybody gets ready for it */
export const BEFORE_IT_SAILS: Condition = `${SAILS_AGAIN}&&PLOTMAINSTATE(2732)<4`;
/** … and else */
export const NOT_TODAY: Condition =
  '[day<51||mainTaskProgress<=50||PLOTMAINSTATE(2722)<4||PLOTMAINSTATE(1422)<4||PLOTMAINSTATE(2732)==4]';
/** 小凯 has the helm in his hands */
export const HELM_IS_ASHORE: Condition = `${NOT_TODAY}&&[PLOTMAINSTATE(2732)<4||PLOTMAINSTATE(2733)==4]`;
/** people have slept over the voyage, or haven't seen it yet */
const ANOTHER_DAY = 'TODAYEVENT(MSG_FINISH_PERFORM)==0';
/** all have come back with it, and nobody wants to go home yet */
export const BACK_ASHORE: Condition =
  'PLOTMAINSTATE(2732)==4&&PLOTMAINSTATE(1524)<4&&TODAYEVENT(MSG_FINISH_PERFORM)==1';
/** … and else */
export const NOT_BACK_ASHORE: Condition = `[PLOTMAINSTATE(2732)<4||PLOTMAINSTATE(1524)==4||${ANOTHER_DAY}]`;
/** on that day people talk of nothing else, nor in the evening after the voyage */
export const OTHER_THINGS: Condition = [
  '[day!=51||mainTaskProgress<=50||PLOTMAINSTATE(2722)<4||PLOTMAINSTATE(1422)<4||PLOTMAINSTATE(1524)==4]',
  NOT_BACK_ASHORE,
].join('&&');
/** people talk about it */
export const DAYS_LATER: Condition = `PLOTMAINSTATE(2733)==4&&${ANOTHER_DAY}`;
/** shoes stand on the quay until it is back */
export const WAITS_FOR_ALL: Condition = `${SAILS_AGAIN}&&PLOTMAINSTATE(2733)<4`;
