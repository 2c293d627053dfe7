/*
 * Pairs the rows of `HUD_BUTTONS` with the nodes of the scene, once, in the constructor. The
 * update methods then walk these pairs and ask the functions of each row whether its button is
 * shown or marked. The scene must have its buttons by then, since a row without one is dropped and
 * not looked up again. Shaking badges are kept apart, because they need every `dt`.
 */
import { Component, host, type SceneNode } from '../../engine';
import type { ScleableButton } from '../../zbframework/component/ScleableButton';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../zbframework/utils/seenAfter';
import type { vGameScene } from '../view/scene/vGameScene';
import { HUD_BUTTONS, type HudButtonRow } from './hudButtons';
import type { HudButton, HudPart } from './hudNodes';
import { ShakingBadge } from './ShakingBadge';

const MARK = 'vGameSceneMark';

/** Brings the table of the buttons to life: their taps, their marks and when they are there. */
export class ButtonBar {
  private readonly buttons: [node: SceneNode, row: HudButtonRow][];
  private readonly shaking: ShakingBadge[] = [];

  constructor(private readonly scene: vGameScene) {
    this.buttons = Object.entries<HudButtonRow>(HUD_BUTTONS).flatMap(([name, row]): [SceneNode, HudButtonRow][] => {
      // The key may carry a layout prefix that the scene's field lacks: `CC_LT_name` and `CC_name`
      // both become `name`, and a key without the prefix stays as it is.
      const button = scene[name.replace(/^CC_([LRTB]+_)?/, '') as HudButton] as ScleableButton | undefined;
      if (!button) {
        host.error(`hudButtons.ts has a row "${name}", but vGameScene.tsx no HudButton of that name`);
        // An empty list makes `flatMap` leave the row out, so one wrong name costs one button and
        // not the whole bar.
        return [];
      }
      button.node.seenAfter = row.seenAfter ?? SEEN_AFTER.choice;
      if (row.tap) {
        button.registerOnTouchCallback((touch) => {
          if (touch.isClick() && scene.isValid) row.tap?.(scene);
        });
      }
      const { shakes, news } = row.badge ?? {};
      if (shakes && news) {
        // The order in `shakes` matters: first the picture, then the mark.
        const [picture, mark] = shakes.map((part) => this.nodeOf(part));
        this.shaking.push(new ShakingBadge(button.node, picture, mark, news));
      }
      return [[button.node, row]];
    });
  }

  private nodeOf(name: HudPart): SceneNode {
    const part = this.scene[name];
    return part instanceof Component ? part.node : part;
  }

  update(dt: number): void {
    for (const badge of this.shaking) badge.update(dt);
  }

  showWalking(bWalking: boolean): void {
    // `walking()` is asked only while the figure walks; otherwise the button is hidden straight
    // away. Rows without `walking` are left untouched.
    for (const [node, { walking }] of this.buttons) if (walking) node.active = bWalking && walking();
  }

  /** a few times a second */
  updateShown(): void {
    for (const [node, { shown }] of this.buttons) if (shown) node.active = shown(this.scene);
  }

  /** a few times a second */
  updateMarks(): void {
    for (const [node, { badge }] of this.buttons) {
      // Badges that shake are driven by `update`, so they get no count badge as well.
      if (!badge || badge.shakes) continue;
      mgrTip.setCountBadgeValue(node, badge.news() ? 1 : 0, MARK, ...(badge.at ?? []));
    }
  }
}
