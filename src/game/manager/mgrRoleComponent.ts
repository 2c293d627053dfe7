/*
 * Keeps three ids for the hair, skin and face and dresses a skeleton with them. The ids are read
 * from the game timer's record on load, and each setter goes through one private method that
 * changes them, saves them and asks for a flush. updateRoleComponent puts the whole figure
 * together from these ids, the current clothes and cloak from mgrGame, and the current emote. The
 * change methods can also show another id without storing it.
 */
import { cfg } from '../../cfg';
import type { Skeleton } from '../../engine';
import { mgrEmote } from './mgrEmote';
import { mgrGame } from './mgrGame';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { asRecord } from './storedData';
import { CLOAK_ID } from './world/Outfit';

/** The hair, skin and face that the player's figure wears, for any skeleton that shows it. */
export class mgrRoleComponent {
  private static looks = { roleHairId: 1, roleSkinId: 1, roleFaceId: 1 };

  static onLoad(): void {
    this.loadRecord();
  }

  static loadRecord(): void {
    const { roleHairId, roleSkinId, roleFaceId } = asRecord(mgrGameTimer.getData('mgrRoleComponent'));
    // A missing id or a 0 becomes 1, so after loading 0 is free to mean "the one worn" in the
    // methods below.
    this.looks = { roleHairId: roleHairId || 1, roleSkinId: roleSkinId || 1, roleFaceId: roleFaceId || 1 };
  }

  static saveRecord(): void {
    mgrGameTimer.setData('mgrRoleComponent', this.looks);
  }

  private static set(change: Partial<typeof this.looks>): void {
    // Merges just the given field, so the other two ids stay as they are.
    Object.assign(this.looks, change);
    this.saveRecord();
    mgrRecord._requestFlush();
  }

  static getRoleHairId(): number {
    return this.looks.roleHairId;
  }

  static getRoleSkinId(): number {
    return this.looks.roleSkinId;
  }

  static getRoleFaceId(): number {
    return this.looks.roleFaceId;
  }

  static setRoleHairId(roleHairId: number): void {
    this.set({ roleHairId });
  }

  static setRoleSkinId(roleSkinId: number): void {
    this.set({ roleSkinId });
  }

  static setRoleFaceId(roleFaceId: number): void {
    this.set({ roleFaceId });
  }

  // An id that is 0 or left out means the one that the figure wears.

  static changeRoleHair(skeleton: Skeleton, id = 0): void {
    const hair = cfg.get_role_hair_db(id || this.looks.roleHairId);
    if (hair) skeleton.setAttachment('toufa', hair.attachment);
  }

  /** an emote covers the face */
  static changeRoleFace(skeleton: Skeleton, id = 0): void {
    // The emote's attName wins even over an id that is passed in; without one the face is looked
    // up.
    const emote = mgrEmote.getCurEmoteId() ? mgrEmote.getCurEmoteData()?.attName : undefined;
    const attachment = emote ?? cfg.get_role_face_db(id || this.looks.roleFaceId)?.attachment;
    if (attachment) skeleton.setAttachment('wuguan', attachment);
  }

  static getCurRoleSkin(id = 0): string | undefined {
    return cfg.get_role_skin_db(id || this.looks.roleSkinId)?.skinName;
  }

  static updateRoleComponent(skeleton: Skeleton): void {
    const skin = this.getCurRoleSkin();
    // A cloth id of 5 adds the skin "cloth5", and 0 adds none.
    const clothId = mgrGame.getCurClothId();
    // clothes are skins over that of the figure
    if (skin) skeleton.setSkin(skin, ...(clothId ? [`cloth${clothId}`] : []));
    // A cloak id without an entry passes null instead of skipping the call, unlike a face or hair
    // that isn't found.
    skeleton.setAttachment('pifeng', CLOAK_ID[mgrGame.getCurCloakId()] ?? null);
    this.changeRoleFace(skeleton);
    this.changeRoleHair(skeleton);
  }
}
