/*
 * Checks the black narration screen by letting a test stage run for exact times: its pace, its
 * closing by tap or by itself, and the place of the glow. One test goes over the texts of the game
 * itself instead and looks at how they break into lines.
 */
import { beforeAll, expect, it } from 'vitest';
import { narrations } from '../../../../../content/quests/thoughts';
import { assets, Label } from '../../../../engine';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates } from '../../../../zbframework/test/openTestScreen';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { openTestWorld } from '../../../test/openTestWorld';
import { vBlackDescDialog } from './vBlackDescDialog';

const HINT = '点击屏幕继续游戏';

beforeAll(() => loadTemplates('dialog/vBlackDescDialog'));

function tell(content: string, bAutoClose: boolean) {
  // The table holds a single row with id 1, the one that blackId asks for below.
  const { stage } = openTestWorld({}, { black_screen_content_db: { 1: { id: 1, content, bAutoClose } } });
  assets.put('2d/ui/narration/bank', 'frame', { path: '', texture: null, width: 768, height: 400, entry: null });
  registerView('vBlackDescDialog', vBlackDescDialog);
  mgrDirector.openDialog('vBlackDescDialog', { blackId: 1 });
  return stage;
}

const open = () => 'vBlackDescDialog' in DialogBase.CUR_VIEWS;

it('takes its time with every letter, lights a window for each, and then waits for a tap', () => {
  const stage = tell('一二三四五六七八九十一二三四五', false);
  // At 0.05 seconds a letter, 0.52 seconds bring ten of the fifteen, and so ten windows.
  stage.run(0.52);
  expect([stage.texts()[0], stage.root.findDeep('CC_nodeWindows')?.children.filter(({ active }) => active)]).toEqual([
    '一二三四五六七八九十',
    expect.objectContaining({ length: 10 }),
  ]);
  // A tap in the middle must not hurry the telling: the hint is still missing 0.3 seconds later
  // and comes within the next 0.1.
  stage.tap(288, 512);
  stage.run(0.3);
  expect(stage.findText(HINT)).toBeNull();
  stage.run(0.1);
  expect(stage.findText(HINT)).not.toBeNull();
  stage.tap(288, 512);
  expect(open()).toBe(false);
});

it('leaves no mark or letter alone on the last line of anything that is told', () => {
  openTestWorld();
  const lonely = narrations.filter(([, content]) => {
    // Width and size repeat WIDEST and FONT_SIZE of the dialog and must change with them. About 20
    // characters fit a line, so a text of 22 would leave two alone and fail; texts of one line are
    // exempt.
    const lines = Tools.getLabelArr(480, content, 24).map((line) => line.getComponent(Label)?.text ?? '');
    return lines.length > 1 && lines[lines.length - 1].length < 3;
  });
  expect(lonely).toEqual([]);
});

it('goes by itself where the table says so', () => {
  const stage = tell('过了很久。', true);
  // Five letters take about 0.25 seconds and the wait after them one more, so the dialog is still
  // open at 1.2 and gone at 2.2.
  stage.run(1.2);
  expect([open(), stage.findText(HINT)]).toEqual([true, null]);
  stage.run(1);
  expect(open()).toBe(false);
});

it('lets the newest letter glow where it stands in its line', () => {
  const stage = tell('一二三四五六七八九十', false);
  const glow = () => stage.root.findDeep('CC_nodeGlow')!.x;
  stage.run(0.12);
  const before = glow();
  stage.run(0.2);
  // Some four letters of 24 each come in 0.2 seconds, so the glow must have moved by more than
  // one.
  expect(glow() - before).toBeGreaterThan(24);
  expect(before).toBeLessThan(0);
});
