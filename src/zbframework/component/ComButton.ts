import { Component, scaleTo } from '../../engine';
import { MsgHandler } from '../manager/MsgHandler';

const SCALE_TAG = 7302;

/** A button to hold: it sends one message when it is pressed and another when it is let go. */
export class ComButton extends Component {
  buttonBeginMsg = 'MSG_ROLE_LEFT_BEGIN';
  buttonEndMsg = 'MSG_ROLE_LEFT_END';
  buttonCancleMsg = 'MSG_ROLE_LEFT_END';

  override onLoad(): void {
    this.node.on('touchstart', () => this.tell(this.buttonBeginMsg, 1.1), this);
    this.node.on('touchend', () => this.tell(this.buttonEndMsg, 1), this);
    this.node.on('touchcancel', () => this.tell(this.buttonCancleMsg, 1), this);
  }

  private tell(message: string, scale: number): void {
    this.node.stopActions(SCALE_TAG);
    this.node.run(scaleTo(0.15, scale), SCALE_TAG);
    MsgHandler.sendMsg(message);
  }
}
