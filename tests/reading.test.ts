import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import stories from '../content/tables/story_db';
import { Label, type SceneNode } from '../src/engine';
import { fitScreen } from '../src/engine/platform/fitScreen';
import type { TestStage } from '../src/engine/test/TestStage';
import { GameProxy } from '../src/game/game/GameProxy';
import { openTestWorld } from '../src/game/test/openTestWorld';
import { vChatDialog } from '../src/game/view/dialog/story/vChatDialog';
import { vStoryDialog } from '../src/game/view/dialog/story/vStoryDialog';
import { mgrDirector } from '../src/zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../src/zbframework/test/openTestScreen';
import { DialogBase } from '../src/zbframework/view/DialogBase';
import { registerView } from '../src/zbframework/view/viewClasses';

/** What the least patient reader takes: a look, and eight characters a second. */
const needed = (text: string) => 1 + text.replace(/^[^：]*：|[()]/g, '').length / 8.5;
/** one's own words, just chosen from a button, are known: what they begin may follow at once */
const KNOWN = /^我：.{1,10}$/;
const FRAME = 1 / 10;
const OPENING = 0.5;

beforeAll(() => loadTemplates('dialog/vStoryDialog', 'dialog/vChatDialog'));
afterEach(() => {
  mgrDirector.removeCurScene();
  vi.restoreAllMocks();
});

/** the corners of a node on the screen */
function boxOf(node: SceneNode) {
  const { anchorX, anchorY, width, height } = node;
  const low = node.localToScreen(-anchorX * width, -anchorY * height);
  const high = node.localToScreen((1 - anchorX) * width, (1 - anchorY) * height);
  return { left: low.x, bottom: low.y, right: high.x, top: high.y };
}
const overlap = (a: ReturnType<typeof boxOf>, b: ReturnType<typeof boxOf>) =>
  a.left < b.right && b.left < a.right && a.bottom < b.top && b.bottom < a.top;

/** Reads every line of every talk, with each answer once, and says what a player couldn't read. */
class Reader {
  readonly faults = new Set<string>();
  private readonly answered = new Set<string>();

  constructor(private readonly stage: TestStage) {}

  /** whether an answer has been left for the next time */
  read(firstId: number): boolean {
    const { stage } = this;
    const dialog = GameProxy.playStory(firstId) as unknown as vStoryDialog;
    let left = false;
    // until it stands still
    stage.run(OPENING, FRAME);
    for (let lines = 0; lines < 200; lines++) {
      while (dialog.nodeContinue.active) stage.tapNode(dialog.nodeContinue);
      this.look(dialog);
      if (dialog.nodeOptionPa.active) left = this.answer(dialog) || left;
      else if (dialog.buttonContinue.node.active) stage.tapNode(dialog.buttonContinue.node);
      else if (this.waitForMore(dialog)) return left;
    }
    throw new Error(`story ${firstId} doesn't end`);
  }

  private look({ scrollText, buttonContinue, nodeOptionPa, lastPlayedStoryId }: vStoryDialog): void {
    const window = boxOf(scrollText.content!.parent!);
    const newest = scrollText.content!.children.at(-1);
    const label = newest?.getComponent(Label);
    if (!newest || !label) return;
    const { left, top, bottom } = boxOf(newest);
    const say = (what: string) => this.faults.add(`${what}: ${label.text}`);
    if (bottom < window.bottom - 0.5 || top - window.top > 0.5) say(`line ${lastPlayedStoryId} is out of sight`);
    if (left + label.textWidth > window.right) say('text runs over the border');
    for (const node of [buttonContinue.node, nodeOptionPa.findDeep('CC_buttonOption1')!])
      if (node.activeInTree && overlap(window, boxOf(node))) say('a button covers the text');
  }

  private answer(dialog: vStoryDialog): boolean {
    const buttons = dialog.nodeButtonOptions.children.filter(({ active }) => active);
    const keyOf = (_: SceneNode, i: number) => `${this.lastWords(dialog)} ${i}`;
    const keys = buttons.map(keyOf);
    const open = keys.findIndex((key) => !this.answered.has(key));
    const chosen = Math.max(0, open);
    this.answered.add(keys[chosen]);
    this.stage.tapNode(buttons[chosen]);
    return keys.some((key) => !this.answered.has(key));
  }

  private lastWords({ scrollText }: vStoryDialog): string {
    return scrollText.content!.children.at(-1)?.getComponent(Label)?.text ?? '';
  }

  /** true: the talk has ended */
  private waitForMore(dialog: vStoryDialog): boolean {
    const words = this.lastWords(dialog);
    let seconds = 0;
    for (; DialogBase.CUR_VIEWS.vStoryDialog; seconds += FRAME) {
      if (dialog.nodeContinue.active || dialog.nodeOptionPa.active || dialog.buttonContinue.node.active) return false;
      this.stage.run(FRAME, FRAME);
    }
    if (seconds < needed(words) && !KNOWN.test(words)) this.faults.add(`gone after ${seconds.toFixed(1)} s: ${words}`);
    return true;
  }
}

test('every line of every talk can be read to its end', () => {
  const { stage } = openTestWorld({}, { story_db: stories, fix_NPC_option_db: {} });
  registerView('vStoryDialog', vStoryDialog);
  const reader = new Reader(stage);
  const rows = Object.values(stories);
  const later = new Set(rows.flatMap((row) => [...row.optionJumpId, row.continueJumpId]));
  const beginnings = rows.filter(({ id }) => !later.has(id));
  for (const { id } of beginnings) while (reader.read(id));
  expect([...reader.faults]).toEqual([]);
  expect(beginnings.length).toBeGreaterThan(300);
});
