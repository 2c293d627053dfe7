export enum love_event_type {
  hide_and_seek = 1,
  follow = 2,
  gift = 3,
}

export interface GiftEntry {
  nextStoryId: number;
  favorabilityValue: number;
  bHappy: boolean;
}

/** Romance. Nobody accepts gifts yet. */
export class mgrLove {
  static onLoad(): void {}
  static isGiftCanSend(_npcId: number, _itemId: number): boolean {
    return false;
  }
  /** takes the gift from the bag; returns what it leads to */
  static sendNpcGift(_npcId: number, _itemId: number): GiftEntry | undefined {
    return undefined;
  }
  static startLoveEvent(_npcId: number, _type: love_event_type): void {}
  /** how many of those who may fall in love know the player */
  static getUnlockedLoveNpcNum(): number {
    return 0;
  }
  static isHaveNewLover(): boolean {
    return false;
  }
}
