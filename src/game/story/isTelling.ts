import { DialogBase } from '../../zbframework/view/DialogBase';
import { mgrPerform } from '../manager/plot/mgrPerform';

/** Screens that tell something: talks, calls, narrations, memories and the cards of those whom one meets. */
const TELLING = [
  'vStoryDialog',
  'vChatDialog',
  'vMobileDialog',
  'vBlackDescDialog',
  'vMemoryNormalDialog',
  'vFourGridDialog',
  'vNpcDebutDialog',
];

export const isTelling = (): boolean =>
  mgrPerform.isPerforming() || TELLING.some((name) => DialogBase.CUR_VIEWS[name]?.isValid);
