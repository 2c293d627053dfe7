import { mgrGameTimer } from '../manager/mgrGameTimer';

/** The hour by which the city is lit: a scene may have an evening of its own, whatever the clock says. */
export const evening: { hour: number | null } = { hour: null };

export const lightHour = (): number => evening.hour ?? mgrGameTimer.getHour();
