import { host, type SceneNode } from '../../engine';
import { mgrLottery } from '../manager/lottery/mgrLottery';
import { mgrGame } from '../manager/mgrGame';
import { Actor } from './framework/Actor';
import type { ActorResNode } from './framework/ActorResNode';
import { placeActor } from './framework/placement';

const LOTTERY_SHOP = 'BuildingStore';
const LOTTERY_LICENCE = 'art07';

/** Something that stands in the city and does nothing: a house, a wall, a lamp. */
export class Decorate extends Actor {
  override loadBaseData(): void {
    placeActor(this, mgrGame.decorateDatas);
  }

  override onDrawn({ renderNode }: ActorResNode): void {
    hideLotterySign(this.name, renderNode);
  }
}

/** where no lottery may be, its shop has no name */
export function hideLotterySign(thing: string, node: SceneNode): void {
  if (thing !== LOTTERY_SHOP || !mgrLottery.isCopCloseLottery()) return;
  const licence = node.getChildByName(LOTTERY_LICENCE);
  if (licence) licence.active = false;
  else host.warn('刮刮乐的牌照没找到，看下呢');
}
