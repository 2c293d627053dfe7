import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

const Screen = withNodes(DialogBase, 'dialog/vAgeTipDialog', {});

/** For whom the game is made, and when the young may play. */
export class vAgeTipDialog extends Screen {}
