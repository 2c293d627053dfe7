import { meetingPoint } from '../manager/meetingPoint';
import { walkTo } from '../manager/walkTo';

/** Sends the figure to a place; when it is somebody's, to where they are at this hour. */
export const leadTo = (pathPoint: string): void => walkTo(meetingPoint(pathPoint));
