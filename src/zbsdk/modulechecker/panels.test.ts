/*
 * Checks the SDK's panels from the outside, on a simulated host and stage. startPanels starts the
 * SDK, creates the builder and returns helpers tied to that run, so that tests share no panels. A
 * test shows something, sends touches or lets the stage's time run, and then reads which texts are
 * on the canvas; an empty list means that no panel with a text is left. The stage measures 576 by
 * 1024 with y pointing up, and many expected numbers count from its middle.
 */
import { describe, expect, it, vi } from 'vitest';
import { FakeSdkHost } from '../test/FakeSdkHost';
import { startSdk } from '../test/startSdk';
import type { ZBNationRequest } from './IMCPanel';

/** The SDK behind its channel information, with the builder there already. */
async function startPanels(fake = new FakeSdkHost(), settings = {}) {
  // The settings come last, so a test can replace the game id given here.
  const started = await startSdk(fake, { s_sdk_cop_game_id: '0', ...settings });
  started.request('/c/setVersion');
  const panels = started.manager.moduleCheckerManager;
  const builder = await panels.getOrCreatePanel();
  if (!builder) throw new Error('no builder');
  const { stage } = started;
  const texts = () => stage.texts(stage.canvas);
  const node = (text: string) => {
    // Throws with the wanted text, so that a failing test names what was not on the stage.
    const found = stage.findText(text);
    if (!found) throw new Error(`nothing says "${text}"`);
    return found;
  };
  /** middle of what shows a text, from the middle of the screen, rounded to tenths */
  const place = (text: string) => {
    const { x, y } = stage.centreOf(node(text));
    // Text widths bring fractions with them; rounding keeps them from upsetting the comparisons.
    return [x - stage.width / 2, y - stage.height / 2].map((value) => Math.round(value * 10) / 10);
  };
  const tapCode = (code: string) => {
    // Both points lie 50 from their side of the stage and 74 below its upper edge.
    for (const side of code) stage.tap(side === 'l' ? 50 : 526, 950);
  };
  return { ...started, panels, builder, texts, node, place, tapCode };
}

describe('the code in the corners', () => {
  it('opens the information panel with everybody’s rows in their order', async () => {
    const { tapCode, texts, stage, node } = await startPanels();
    tapCode('rrrlrrrl');
    const shown = texts();
    const heads = ['小游戏模块调试器', '游戏版本号', '资源加载日志：', 'Cop模块信息:', '当前数据上传模式:正式模式'];
    const order = [...heads, '渠道信息:', 'cConfig:'].map((text) => shown.indexOf(text));
    // Sorting the positions must change nothing. A text that is absent gives -1, which could pass
    // unnoticed at the front, hence the check that follows.
    expect(order).toEqual([...order].sort((a, b) => a - b));
    expect(order).not.toContain(-1);
    expect(shown.at(-1)).toContain(String(new Date(stage.host.time).getFullYear()));
    // the button to close it stands behind the title
    const title = stage.centreOf(node('小游戏模块调试器'));
    // The button has no text to search for, so it is hit by position, 50 beyond the title's right
    // end.
    stage.tap(title.x + node('小游戏模块调试器').width / 2 + 50, title.y);
    expect(texts()).toEqual([]);
  });

  it.each([
    ['a pause of two seconds', (s: Awaited<ReturnType<typeof startPanels>>) => s.stage.run(2)],
    ['a touch elsewhere', (s: Awaited<ReturnType<typeof startPanels>>) => s.stage.tap(288, 500)],
    ['a wrong corner', (s: Awaited<ReturnType<typeof startPanels>>) => s.tapCode('r')],
  ])('begins anew after %s', async (_name, disturb) => {
    const started = await startPanels();
    // Seven of the eight taps. The single l after the disturbance would complete the code if the
    // seven still counted.
    started.tapCode('rrrlrrr');
    disturb(started);
    started.tapCode('l');
    expect(started.texts()).toEqual([]);
    // Clears what the last taps have left behind, so that the full code starts from nothing.
    started.stage.tap(288, 500);
    started.tapCode('rrrlrrrl');
    expect(started.texts()).toContain('小游戏模块调试器');
  });

  it('is heard under everything that takes touches, on the edge too', async () => {
    const { stage, panels, texts } = await startPanels();
    // This cover swallows touches, yet the code has to be noticed beneath it.
    panels.showTranslucentView();
    // Farther from the corners than the usual taps: 100 from either side, and 200 below the upper
    // edge on the left but 1 below it on the right.
    for (const side of 'rrrlrrrl') stage.tap(side === 'l' ? 100 : 476, side === 'l' ? 824 : 1023);
    expect(texts()).toContain('小游戏模块调试器');
  });
});

describe('the information panel', () => {
  it('flows from left to right, each line on its own middle', async () => {
    const { builder, node, texts, place } = await startPanels();
    const onClick = vi.fn();
    builder.show([
      { type: 'label', text: 'x', name: 'a' },
      { type: 'button', text: 'y', name: 'b', onClick },
    ]);
    const width = node('x').width;
    expect(place('x')).toEqual([-288 + 10 + width / 2, 512 - 30].map((v) => Math.round(v * 10) / 10));
    expect(place('y')).toEqual([-288 + 14 + width + 75, 512 - 30].map((v) => Math.round(v * 10) / 10));
    // a longer text moves what follows
    builder.setItemText('a', 'xxxxxxxxxx');
    // Compared with the place computed from the old width, which the longer label must have pushed
    // the button beyond.
    expect(place('y')[0]).toBeGreaterThan(-288 + 14 + width + 75);
    builder.setItemText('b', 'z');
    expect([texts(), builder.getItemText('b')]).toEqual([['xxxxxxxxxx', 'z'], 'z']);
  });

  it('scrolls under a finger that came down on a button, without pressing it', async () => {
    const { builder, stage, node, place } = await startPanels();
    const onClick = vi.fn();
    const rows = Array.from({ length: 200 }, (_, i) => [
      { type: 'newLine' },
      { type: 'button', text: `b${i}`, onClick },
    ]);
    // Each entry is a pair of a line break and a button; show takes one flat list.
    builder.show(rows.flat());
    const before = place('b5')[1];
    const { x, y } = stage.centreOf(node('b5'));
    stage.drag(x, y, x, y + 300);
    expect(onClick).not.toHaveBeenCalled();
    // Asks for more than 200 of the 300 that the finger moved, not for the exact way.
    expect(place('b5')[1]).toBeGreaterThan(before + 200);
    expect(node('b5').color).toBe(0);
    // Gives the list time to come to rest before a button is tapped by its place.
    stage.run(3);
    stage.tapText('b8');
    // All 200 buttons share this callback, so a count of one covers the drag as well as the tap.
    expect(onClick).toHaveBeenCalledTimes(1);
  });

  it('keeps an input’s first text until somebody types', async () => {
    const { builder, texts, stage } = await startPanels();
    const onTextChanged = vi.fn();
    builder.show([{ type: 'inputBox', name: 'in', text: 'old', onTextChanged }]);
    // The first text can be read back although the placeholder is what shows.
    expect([builder.getItemText('in'), texts()]).toEqual(['old', ['<<输入框>>']]);
    builder.setItemText('in', 'new');
    expect(texts()).toEqual(['new']);
    stage.tapText('new');
    (stage.keyOwner as { type(text: string): void }).type('typed');
    // Setting a text from code is reported just like typing; the first text is not.
    expect(onTextChanged.mock.calls).toEqual([['new'], ['typed']]);
    expect(builder.getItemText('in')).toBe('typed');
  });
});

describe('prompts', () => {
  it('stay while a button wants it, and fill in missing texts', async () => {
    const { panels, texts, place, stage } = await startPanels();
    const stay = vi.fn(() => true);
    // The empty strings call up the default texts. The first button has no callback, so it closes
    // the prompt; the second one's callback returns true and keeps it.
    panels.alertPrompt2('', '', '', '', null, stay);
    expect(texts()).toEqual(['标题', '内容', '按钮1', '按钮2']);
    expect([place('按钮1'), place('按钮2')]).toEqual([
      [-95, -110],
      [95, -110],
    ]);
    stage.tapText('按钮2');
    // The second tap finds the button because the first one has left the prompt standing.
    stage.tapText('按钮2');
    expect(stay).toHaveBeenCalledTimes(2);
    stage.tapText('按钮1');
    stage.run(1);
    expect(texts()).toEqual([]);
  });

  it('come back when something else took them away, and are answered once', async () => {
    const { panels, texts, stage } = await startPanels();
    const yes = vi.fn();
    panels.alertPrompt('提示', '在吗', '好的', yes);
    // Takes the prompt away without an answer, as a change of scene would.
    stage.canvas.removeAllChildren();
    expect(texts()).toEqual([]);
    // Longer than the 0.1 seconds after which a lost prompt returns.
    stage.run(0.2);
    expect(texts()).toEqual(['提示', '在吗', '好的']);
    stage.tapText('好的');
    // Leaves time for a wrongly planned return, so that an empty canvas here means the answer was
    // final.
    stage.run(1);
    expect([yes.mock.calls.length, texts()]).toEqual([1, []]);
  });

  it('answer one finger only, however many press', async () => {
    const { panels, stage, node } = await startPanels();
    const answers: string[] = [];
    panels.alertPrompt2(
      't',
      'c',
      'no',
      'yes',
      () => void answers.push('no'),
      () => void answers.push('yes'),
    );
    const [no, yes] = [stage.centreOf(node('no')), stage.centreOf(node('yes'))];
    stage.touches.start(1, no.x, no.y);
    stage.touches.start(2, yes.x, yes.y);
    // Lifting the first finger answers and destroys the prompt. The second button was pressed in
    // time but is no longer valid when its finger lifts, so it must not answer too.
    stage.touches.end(1, no.x, no.y);
    stage.touches.end(2, yes.x, yes.y);
    expect(answers).toEqual(['no']);
  });
});

describe('a picker', () => {
  const entries = (count: number) => Array.from({ length: count }, (_, i) => ({ text: `e${i}`, value: i }));

  it.each([
    [3, 430],
    [13, 628],
    [30, 826],
  ])('of %d lines is %d high', async (count, height) => {
    const { panels, place } = await startPanels();
    panels.showPickerDialog('t', entries(count), null);
    // The title is 40 high and starts 5 below the upper edge, so its middle lies 25 below that
    // edge.
    expect(place('t')[1]).toBe(height / 2 - 25);
  });

  it('gives the value of one line and goes, or stays until somebody taps beside it', async () => {
    const { panels, stage, texts, node } = await startPanels();
    const picked: number[] = [];
    panels.showPickerDialog('t', entries(30), (value) => void picked.push(value));
    const { x, y } = stage.centreOf(node('e3'));
    // A way of 60 is well beyond the 20 that still pass as a tap, so the line under the finger is
    // not picked.
    stage.drag(x, y, x, y + 60);
    expect(picked).toEqual([]);
    stage.run(2);
    stage.tapText('e15');
    expect([picked, texts()]).toEqual([[15], []]);
    panels.showPickerDialog('t', entries(3), (value) => void picked.push(value), true);
    stage.tapText('e1');
    stage.tapText('e2');
    expect(picked).toEqual([15, 1, 2]);
    // The box is 100 narrower than the stage, which leaves 50 free on either side; this point lies
    // there.
    stage.tap(20, 20);
    expect(texts()).toEqual([]);
  });
});

describe('the privacy dialog', () => {
  it('names the policies, opens each, and comes back until it is answered', async () => {
    const fake = new FakeSdkHost();
    // One policy comes as JSON with a policyText, the other as plain text, so both ways of reading
    // a reply are used.
    fake.server = ({ url }) => (url === 'http://b/' ? '{"policyText":"abc"}' : 'plain');
    const { panels, texts, stage } = await startPanels(fake);
    const refuse = vi.fn(() => true);
    const policies = [
      { name: 'A', url: 'http://a/' },
      { name: 'B', url: 'http://b/' },
    ];
    // There is a callback for the first button alone: refusing keeps the dialog, while the second
    // button closes it.
    panels.alertPrivacy('t', policies, ['拒绝', '同意'], [refuse]);
    // Comes while the first dialog is up and must be dropped, together with its own button.
    panels.alertPrivacy('again', policies, ['返回'], []);
    stage.run(0.1);
    expect(texts()).toEqual(expect.arrayContaining(['隐私政策', '《A》', '《B》', '拒绝', '同意']));
    expect(texts()).not.toContain('返回');
    stage.tapText('《B》');
    await fake.settle();
    // The viewer is drawn last, so its title and its text are the last two on the canvas.
    expect(texts().slice(-2)).toEqual(['B', 'abc']);
    // Near the corner of the screen, on the shade beside the viewer's box, which closes the
    // viewer.
    stage.tap(5, 5);
    stage.tapText('《A》');
    await fake.settle();
    expect(texts().slice(-2)).toEqual(['A', 'plain']);
    stage.tap(5, 5);
    stage.canvas.removeAllChildren();
    stage.run(0.1);
    stage.tapText('拒绝');
    expect([refuse.mock.calls.length, texts().includes('同意')]).toEqual([1, true]);
    stage.tapText('同意');
    stage.run(1);
    expect(texts()).toEqual([]);
  });

  it('shows its lines to the last mark: the frame around them cuts off what hangs over', async () => {
    const { panels, stage } = await startPanels();
    const { Label } = await import('../../engine');
    panels.alertPrivacy('t', [], ['返回'], []);
    const tooLong: string[] = [];
    stage.canvas.walk((node) => {
      // Collects the lines themselves instead of counting them, so that a failure shows which ones
      // are too wide.
      for (const { text, width } of node.getComponent(Label)?.lines ?? []) if (width > node.width) tooLong.push(text);
    });
    expect(tooLong).toEqual([]);
  });
});

describe('named rectangles', () => {
  it('keep their corner on the point, replace each other, and follow the game', async () => {
    const { panels, node, stage, texts } = await startPanels();
    panels.showReferenceRect('G', 0.5, 0.5, 10, 10);
    // Same name, new measures: one rectangle must remain, the one from this call.
    panels.showReferenceRect('G', 0.5, 0.25, 80, 120, 0, 1);
    const corner = () => {
      const rect = node('G').parent!;
      return [rect.width, rect.localToScreen(0, 0)];
    };
    // The anchor 0, 1 puts the upper left corner on the point, 0.5 * 576 = 288 and 0.25 * 1024 =
    // 256.
    expect([texts(), corner()]).toEqual([['G'], [80, { x: 288, y: 256 }]]);
    stage.canvas.removeAllChildren();
    stage.run(0.2);
    expect([texts(), corner()]).toEqual([['G'], [80, { x: 288, y: 256 }]]);
    // Hiding a name that was never shown must pass without an error.
    panels.hideReferenceRect('never shown');
    panels.showReferenceRectFromViewPoint('V', 0, 0, 20, 20, 0, 1);
    // The y of a view point counts from the top: 0 lands on the upper edge, at 1024.
    expect(node('V').parent!.localToScreen(0, 0)).toEqual({ x: 0, y: 1024 });
    panels.showReferenceRect('lost', Number.NaN, 0, 5, 5);
    panels.hideAllReferenceRects();
    // Rectangles return when something else removes them; after being hidden they must stay away.
    stage.run(0.2);
    expect(texts()).toEqual([]);
  });
});

describe('adverts of the game’s own drawing', () => {
  const request = () => {
    const log: string[] = [];
    // Leaves out an absent value, so the log reads "show" but "close true".
    const note = (name: string) => (value?: unknown) => void log.push(value === undefined ? name : `${name} ${value}`);
    const nation: ZBNationRequest = {
      nationData: { title: 'title' },
      onShow: note('show'),
      onError: note('error'),
      onClick: note('click'),
      onClose: note('close'),
    };
    return { log, nation };
  };

  it.each([
    [undefined, [576, 164.6, 0, -429.7]],
    [{ x: 0.5, y: 1, width: 0.5 }, [288, 82.3, 0, 470.9]],
    [{ x: 'abc', y: 2, width: -1 } as never, [0, 0, 0, 512]],
  ])('lie where the style %o says', async (style, box) => {
    const { panels, node } = await startPanels();
    panels.showNationBanner({ nationData: { title: 'title' } }, style);
    const { width, height, x, y } = node('title').parent!;
    // Adding 0 turns -0 into 0, which toEqual would otherwise tell apart.
    expect([width, height, x, y].map((value) => Math.round(value * 10) / 10 + 0)).toEqual(box);
  });

  it.each(['Banner', 'Inter', 'Embedded'] as const)('show one %s at a time and tell how it ended', async (kind) => {
    const { panels, stage } = await startPanels();
    const first = request();
    const second = request();
    panels[`showNation${kind}`](first.nation);
    panels[`showNation${kind}`](second.nation);
    // The refused request hears of it through its own onError; the advert on show goes on.
    expect(second.log).toEqual([`error 已经有 ${kind.toLowerCase()} 正在展示中`]);
    const root = stage.canvas.children.at(-1)!;
    const closing = findPicture(root, '_zbsdk_ui/native_adv_close');
    // Beside the closing picture but still on the advert, so it counts as a click on it.
    stage.tap(stage.centreOf(closing).x - 60, stage.centreOf(closing).y - 20);
    stage.tapNode(closing);
    expect(first.log).toEqual(['show', 'click', 'close true']);
    panels[`showNation${kind}`](second.nation);
    // one that went with its scene makes room for the next
    stage.canvas.removeAllChildren();
    const third = request();
    panels[`showNation${kind}`](third.nation);
    // The slice skips the earlier refusal. "close false" marks an end that did not come from the
    // closing button.
    expect([second.log.slice(1), third.log]).toEqual([['show', 'close false'], ['show']]);
    panels[`closeNation${kind}`]();
    expect(third.log).toEqual(['show', 'close false']);
  });
});

/**
 * Searches depth first and gives the first node with a component that has this frame, or null.
 */
function findPicture(node: any, frame: string): any {
  if (node.components.some((component: { frame?: string }) => component.frame === frame)) return node;
  for (const child of node.children) {
    const found = findPicture(child, frame);
    if (found) return found;
  }
  return null;
}

it('draws the company’s mark from characters', async () => {
  const { cellsByColor } = await import('./PanelAdverts');
  // The line break makes no cell. Cells in a row lie 2 apart and rows 3 apart, with the second row
  // starting 1 further right.
  expect([...cellsByColor('@0\r\n x')]).toEqual([
    [0x000000, [{ x: -3, y: 3 }]],
    [0x404040, [{ x: -1, y: 3 }]],
    [0xffffff, [{ x: -2, y: 0 }]],
    [0x808080, [{ x: 0, y: 0 }]],
  ]);
});

it('keeps the lines for testers in their order, also over a new scene', async () => {
  const { panels, texts, stage } = await startPanels();
  panels.addDebugInfo('a', '1');
  panels.addDebugInfo('b', '2');
  // A known key keeps its place and changes its text; one that was removed and added again goes to
  // the end, as the later check shows.
  panels.addDebugInfo('a', '3');
  expect(texts()).toEqual(['3\n2']);
  panels.removeDebugInfo('a');
  panels.addDebugInfo('a', '4');
  stage.canvas.removeAllChildren();
  panels.refreshDebugInfo();
  expect(texts()).toEqual(['2\n4']);
  panels.removeDebugInfo('a');
  panels.removeDebugInfo('b');
  expect(texts()).toEqual([]);
});
