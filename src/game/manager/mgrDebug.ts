import { Manager } from '../../zbframework/manager/Manager';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrChannel } from './mgrChannel';

interface Modifiers {
  ctrl: boolean;
  alt: boolean;
  shift: boolean;
}

const MODIFIER_KEYS = ['control', 'alt', 'shift', 'meta'];

/** Tells the game of the keyboard. The developers' tools will live here as well. */
export class mgrDebug extends Manager {
  static override onLoad(): void {
    super.onLoad();
    this.registerKeyboardListener();
  }

  static registerKeyboardListener(): void {
    const root = mgrDirector.getRoot().stage?.root;
    root?.on('keydown', this.onSystemKeyDown, this);
    root?.on('keyup', this.onSystemKeyUp, this);
  }

  static onSystemKeyDown(name: string, modifiers: Modifiers): void {
    if (!MODIFIER_KEYS.includes(name)) MsgHandler.sendMsg('MSG_ON_KEY_DOWN', this._genKeyDesc(name, modifiers));
  }

  static onSystemKeyUp(name: string, modifiers: Modifiers): void {
    if (!MODIFIER_KEYS.includes(name)) MsgHandler.sendMsg('MSG_ON_KEY_UP', this._genKeyDesc(name, modifiers));
  }

  /** "ctrl_shift_a"; only the demo channel, on which the game is developed, knows the prefixes */
  static _genKeyDesc(name: string, { ctrl, alt, shift }: Modifiers): string {
    if (mgrChannel._channelName !== 'zbsdkdemo') return name;
    return `${ctrl ? 'ctrl_' : ''}${alt ? 'alt_' : ''}${shift ? 'shift_' : ''}${name}`;
  }
}
