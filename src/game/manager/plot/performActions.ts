/*
 * Carries out the commands of a cut-scene on a performer or on the world. Arguments come as
 * strings, by position. Placing and moving only leave values in the performer's `database` and
 * answer "later", while the two item commands share `pickups`, so an item has to be created before
 * it can be collected.
 */
import { host } from '../../../engine';
import type { Actor } from '../../game/framework/Actor';
import { live } from '../../live';
import { mgrGame } from '../mgrGame';
import { mgrGarbage } from '../mgrGarbage';
import { mgrRoleComponent } from '../mgrRoleComponent';

/** Answers "later" when the performer says itself when it is done. `pickups` go by the keys that the script gives them. */
type PerformAction = (performer: Actor, content: readonly string[], pickups: Map<number, number>) => unknown;

/** over everybody */
const TOP = 10000;

/**
 * Missing or non-numeric text gives 0, so callers can put a default behind `||`; "2.5" gives 2.
 */
const whole = (text: string | undefined) => Number.parseInt(text ?? '', 10) || 0;

/** What the commands of a cut-scene do, by the names that the table gives them. */
export const PERFORM_ACTIONS: Record<string, PerformAction> = {
  设置位置({ database }, [pathPointId]) {
    database.setData('appearPoint', pathPointId);
    return 'later';
  },
  // When the script names no idle animation or speed, whatever the database holds for them stays.
  移动位置({ database }, [pathPointId, moveAnim, idleAnim, speed]) {
    database.setData('targetPoint', pathPointId);
    database.setData('tempMoveAnim', moveAnim);
    if (idleAnim) database.setData('tempIdleAnim', idleAnim);
    if (speed) database.setData('tempMoveSpeed', Number(speed));
    return 'later';
  },
  播放气泡: (performer, [text, seconds]) => performer.playBubble(text, 'normal', whole(seconds) || 1.5),
  播放动作: (performer, [animation, loop]) => performer.playAnim(animation, 0, loop !== 'FALSE'),
  播放表情({ name }, [faceId]) {
    if (name === 'role') mgrRoleComponent.setRoleFaceId(whole(faceId));
    else host.error('错误');
  },
  // Only a temporary item is filed under its key for 捡起物品; a later one with the same key replaces
  // it.
  生成物品(_performer, [pathPointId, itemId, temporary, key], pickups) {
    const { x, y } = mgrGame.getPathPointData(pathPointId);
    const uid = mgrGarbage.addGarbage(x, y, whole(itemId), 1, -1, 0, !!temporary);
    if (temporary && uid !== undefined) pickups.set(whole(key), uid);
  },
  生成特效(_performer, [pathPointId, animationId, seconds, scale]) {
    const { x, y } = mgrGame.getPathPointData(pathPointId);
    const effect = live.world?.addEffect('animNode', animationId, whole(seconds), { x, y }, TOP);
    if (effect) effect.scale = whole(scale) || 1;
  },
  // A key under which nothing was filed is passed over silently.
  捡起物品(_performer, [key], pickups) {
    const uid = pickups.get(whole(key));
    if (uid !== undefined) mgrGarbage.collect(uid);
  },
  人物渐隐({ database }) {
    database.setData('bFadeOut', true);
  },
};
