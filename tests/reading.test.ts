/*
 * Plays the talks and calls of the content tables on a test stage and gathers what a player
 * couldn't read. beginnings finds the rows to start from; Reader and Listener play each of them
 * again until no answer they met is left untried. Both measure boxes on the screen and count the
 * stage's seconds, and put what they find into a set of faults that the tests expect to be empty.
 * The last test lays out a talk with six answers on three screen sizes.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import calls from '../content/tables/chat_db';
import stories from '../content/tables/story_db';
import { Label, type SceneNode } from '../src/engine';
import { fitScreen } from '../src/engine/platform/fitScreen';
import type { TestStage } from '../src/engine/test/TestStage';
import { GameProxy } from '../src/game/game/GameProxy';
import { mgrAd } from '../src/game/manager/host/mgrAd';
import { openTestWorld } from '../src/game/test/openTestWorld';
import { vChatDialog } from '../src/game/view/dialog/story/vChatDialog';
import { vStoryDialog } from '../src/game/view/dialog/story/vStoryDialog';
import { MsgHandler } from '../src/zbframework/manager/MsgHandler';
import { mgrDirector } from '../src/zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../src/zbframework/test/openTestScreen';
import { DialogBase } from '../src/zbframework/view/DialogBase';
import { registerView } from '../src/zbframework/view/viewClasses';

/** What a slow reader takes: a look, and some six characters a second; after seven seconds everybody knows it. */
const needed = (text: string) => Math.min(6.8, 1.5 + text.replace(/^[^：]*：|[()]/g, '').length / 6.5);
/** one's own words, just chosen from a button, are known: what they begin may follow at once */
const KNOWN = /^我：.{1,10}$/;
const FRAME = 1 / 10;
const ROW = 34;
const OPENING = 0.5;
const MOST_ANSWERS = 6;

beforeAll(() => loadTemplates('dialog/vStoryDialog', 'dialog/vChatDialog'));
afterEach(() => {
  mgrDirector.removeCurScene();
  vi.restoreAllMocks();
});

/** the corners of a node on the screen */
function boxOf(node: SceneNode) {
  // A node's own origin lies at its anchor: with a width of 100 and an anchorX of 0.5 the corners
  // are at -50 and 50.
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
  /**
   * Outlives a single read, so that the next pass takes another branch.
   */
  private readonly answered = new Set<string>();

  constructor(private readonly stage: TestStage) {}

  /** whether an answer has been left for the next time */
  read(firstId: number): boolean {
    const { stage } = this;
    const dialog = GameProxy.playStory(firstId) as unknown as vStoryDialog;
    let left = false;
    // until it stands still
    stage.run(OPENING, FRAME);
    // The limit turns a story that runs in circles into an error.
    for (let lines = 0; lines < 200; lines++) {
      while (dialog.nodeContinue.active) stage.tapNode(dialog.nodeContinue);
      this.look(dialog);
      // The call to answer stands first because it must run even when left is already true; the
      // other way round, || would skip the tap.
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
    for (const line of scrollText.content!.children) {
      const above = boxOf(line).top - window.top;
      // Only a line that straddles the window's upper edge counts. The part above it has to be
      // whole rows: 68 is 2 rows and gives 0, while 51 is 1.5 rows and gives 0.5, which is a
      // fault.
      const cut = above > 0 && boxOf(line).bottom < window.top ? Math.abs(above / ROW - Math.round(above / ROW)) : 0;
      if (cut > 0.05) say('a row is cut in half above');
    }
    for (const node of [buttonContinue.node, nodeOptionPa.findDeep('CC_buttonOption1')!])
      if (node.activeInTree && overlap(window, boxOf(node))) say('a button covers the text');
  }

  private answer(dialog: vStoryDialog): boolean {
    const buttons = dialog.nodeButtonOptions.children.filter(({ active }) => active);
    const keyOf = (_: SceneNode, i: number) => `${this.lastWords(dialog)} ${i}`;
    const keys = buttons.map(keyOf);
    // This is -1 when all have been tried; Math.max then takes the first button again, so that the
    // talk can still go on to its end.
    const open = keys.findIndex((key) => !this.answered.has(key));
    const chosen = Math.max(0, open);
    this.answered.add(keys[chosen]);
    this.stage.run(OPENING, FRAME);
    this.stage.tapNode(buttons[chosen]);
    // True makes the caller read the talk once more: with three untried buttons the first two
    // visits return true, the third false.
    return keys.some((key) => !this.answered.has(key));
  }

  private lastWords({ scrollText }: vStoryDialog): string {
    return scrollText.content!.children.at(-1)?.getComponent(Label)?.text ?? '';
  }

  /** true: the talk has ended */
  private waitForMore(dialog: vStoryDialog): boolean {
    // Taken now, since the dialog may be gone by the time they are judged.
    const words = this.lastWords(dialog);
    let seconds = 0;
    for (; DialogBase.CUR_VIEWS.vStoryDialog; seconds += FRAME) {
      if (dialog.nodeContinue.active || dialog.nodeOptionPa.active || dialog.buttonContinue.node.active) return false;
      this.stage.run(FRAME, FRAME);
    }
    // The speaker's name and the brackets don't count in needed: 13 other characters take 1.5 + 13
    // / 6.5 = 3.5 seconds, and from 35 on the limit of 6.8 holds.
    if (seconds < needed(words) && !KNOWN.test(words)) this.faults.add(`gone after ${seconds.toFixed(1)} s: ${words}`);
    return true;
  }
}

/** The same for calls. Whoever is asked for money has it. */
class Listener {
  readonly faults = new Set<string>();
  private readonly answered = new Set<string>();

  constructor(private readonly stage: TestStage) {}

  listen(firstId: number): boolean {
    const { stage } = this;
    GameProxy.playChat(firstId);
    const dialog = DialogBase.CUR_VIEWS.vChatDialog as vChatDialog;
    let left = false;
    let heard = '';
    let seconds = 0;
    for (; DialogBase.CUR_VIEWS.vChatDialog; seconds += FRAME) {
      stage.run(FRAME, FRAME);
      // Once the dialog is no longer valid it isn't searched; the last words stay, and their time
      // runs on.
      const words = dialog.isValid ? stage.texts(dialog.nodeChatScrollView.node).at(-1) : heard;
      if (words && words !== heard) {
        heard = words;
        // New words start the count again, so in the end seconds tells how long the last ones
        // stood.
        seconds = 0;
      }
      if (dialog.nodeTransfer.active) stage.tapNode(dialog.buttonTransferOk.node);
      else if (dialog.nodeButtonOptions.active && seconds > OPENING) left = this.answer(dialog, firstId, heard) || left;
    }
    if (seconds < needed(heard)) this.faults.add(`gone after ${seconds.toFixed(1)} s: ${heard}`);
    return left;
  }

  private answer(dialog: vChatDialog, firstId: number, heard: string): boolean {
    const { stage } = this;
    const newest = stage.findText(heard);
    const tray = boxOf(dialog.nodeTray);
    // Y grows upwards here: a bottom edge lower than the tray's top means that the words reach
    // down behind the answers.
    if (newest && boxOf(newest).bottom < tray.top) this.faults.add(`under the answers: ${heard}`);
    const buttons = [dialog.buttonOption1, dialog.buttonOption2, dialog.buttonOption3].filter(
      ({ node }) => node.active,
    );
    // Unlike Reader's keys these hold the id of the call, so the same words in another call are
    // answered anew.
    const keys = buttons.map((_, i) => `${firstId} ${heard} ${i}`);
    const chosen = Math.max(
      0,
      keys.findIndex((key) => !this.answered.has(key)),
    );
    this.answered.add(keys[chosen]);
    stage.tapNode(buttons[chosen].node);
    return keys.some((key) => !this.answered.has(key));
  }
}

/** those that nothing else leads to */
const beginnings = <Row extends { id: number }>(table: Record<string, Row>, leadsTo: (row: Row) => number[]) => {
  const rows = Object.values(table);
  // If row 1 leads to 2, and 2 and 3 lead nowhere, later holds 2, and the beginnings are 1 and 3.
  const later = new Set(rows.flatMap(leadsTo));
  return rows.filter(({ id }) => !later.has(id)).map(({ id }) => id);
};

test('every line of every talk can be read to its end', () => {
  const { stage } = openTestWorld({}, { story_db: stories, fix_NPC_option_db: {} });
  registerView('vStoryDialog', vStoryDialog);
  const reader = new Reader(stage);
  const first = beginnings(stories, ({ optionJumpId, continueJumpId }) => [...optionJumpId, continueJumpId]);
  // A pass that returns true has tried at least one new answer, so the loop comes to an end.
  for (const id of first) while (reader.read(id));
  expect([...reader.faults]).toEqual([]);
  // With an empty or misread table no fault could be found, and the test would pass without
  // reading anything.
  expect(first.length).toBeGreaterThan(300);
});

test('nobody hangs up before the last words have been read', () => {
  const gold = { 2: { id: 2, defaultAmount: 1e9 } };
  const { stage } = openTestWorld({}, { chat_db: calls, fix_NPC_option_db: {}, item_template_db: gold });
  registerView('vChatDialog', vChatDialog);
  vi.spyOn(mgrAd, 'preCheckCanTriggerAdEvent').mockReturnValue(true);
  // Reports success at once, with the same id and data, so a call that asks for an ad doesn't wait
  // for one.
  vi.spyOn(mgrAd, 'triggerAdEvent').mockImplementation((adEventId, userData) => {
    MsgHandler.sendMsg('MSG_AD_EVENT_SUCCESSD', { adEventId, userData });
  });
  const listener = new Listener(stage);
  const first = beginnings(calls, ({ optionJumpIds }) => optionJumpIds);
  for (const id of first) while (listener.listen(id));
  expect([...listener.faults]).toEqual([]);
  expect(first.length).toBeGreaterThan(40);
});

test.each([
  [390, 844],
  [576, 1024],
  [768, 1152],
])('a talk with six answers lies on a screen of %i × %i', (...size) => {
  openTestWorld({}, { story_db: stories, fix_NPC_option_db: {} });
  registerView('vStoryDialog', vStoryDialog);
  const { width, height } = fitScreen(...size);
  // Opened before the story is played, so that the talk is laid out at this size; the limits below
  // use the same width and height.
  const stage = openTestScreen(width, height);
  const longest = Object.values(stories).find(({ textOptions }) => textOptions.length === MOST_ANSWERS)!;
  const dialog = GameProxy.playStory(longest.id) as unknown as vStoryDialog;
  stage.run(OPENING);
  while (dialog.nodeContinue.active) stage.tapNode(dialog.nodeContinue);
  const buttons = dialog.nodeButtonOptions.children.filter(({ activeInTree }) => activeInTree);
  // Hidden buttons were filtered out above, so a missing answer fails here instead of escaping the
  // check of the edges.
  expect(buttons.length).toBe(MOST_ANSWERS);
  for (const { left, right, bottom, top } of [dialog.nodePaper, ...buttons].map(boxOf))
    expect([left >= 0, right <= width, bottom >= 0, top <= height]).toEqual([true, true, true, true]);
});
