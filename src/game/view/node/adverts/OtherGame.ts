import type { SceneNode, Sprite } from '../../../../engine';
import '../../../../zbframework/component/SpriteEx';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { Const } from '../../../Const';
import { mgrSdk } from '../../../manager/host/mgrSdk';

/** Another game, as the host's list tells it. */
export interface OtherGame {
  index: string;
  url: string;
  bReceived: boolean;
  rewards: [itemId: number, amount: number][];
  appName: string;
}

/** Asks for the other games. Whoever asked hears every answer of that type. */
export function askForGames(view: SceneNode, type: string, show: (games: OtherGame[]) => void): void {
  MsgHandler.registerListeners(view, {
    MSG_SDK_OPEN_JUMP_RESULT: (answer: { jumpInfo?: OtherGame[]; type: string }) => {
      if (answer.type === type) show(answer.jumpInfo ?? []);
    },
  });
  mgrSdk.openJump(Const.gameId, type);
}

export const showIcon = (sprite: Sprite, { url }: OtherGame) => sprite.loadSpriteFrameAdaptDouble(url);
