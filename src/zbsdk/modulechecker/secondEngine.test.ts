/*
 * Tests panels and self-drawn advert boxes on a fake host, mostly one without `getCanvas`, where
 * panels need a root from `makePanelRoot`. `startOnSecondEngine` swaps the host's functions first
 * and only then asks for the builder. The stage plays the player with drags, taps and `run`, after
 * which drawn texts and positions are read back.
 */
import { describe, expect, it, vi } from 'vitest';
import { startSdk } from '../test/startSdk';

/** A host whose game runs on a second engine. */
async function startOnSecondEngine(bRoot = true) {
  const started = await startSdk();
  const { stage } = started;
  const { zbHost } = await import('../ZBHost');
  const { makePanelRoot } = await import('./panelRoot');
  zbHost.getCanvas = undefined;
  zbHost.getStageRoot = () => stage.canvas;
  if (bRoot) makePanelRoot(stage.canvas);
  started.request('/c/setVersion');
  const panels = started.manager.moduleCheckerManager;
  const builder = await panels.getOrCreatePanel();
  if (!builder) throw new Error('no builder');
  return { ...started, panels, builder, texts: () => stage.texts(stage.canvas), makePanelRoot };
}

describe('on a second engine', () => {
  it('panels look and scroll in their own way', async () => {
    const { panels, builder, stage, texts } = await startOnSecondEngine();
    const onClick = vi.fn();
    const rows = Array.from({ length: 60 }, (_, i) => [
      { type: 'newLine' },
      { type: 'button', text: `b${i}`, onClick },
    ]);
    // The first text drawn is b0, so the input box draws none, while its value still reads as old.
    builder.show([{ type: 'inputBox', name: 'in', text: 'old' }, ...rows.flat()]);
    // no placeholder
    expect([texts()[0], builder.getItemText('in')]).toEqual(['b0', 'old']);
    const y = (text: string) => stage.centreOf(stage.findText(text)!).y;
    const start = y('b5');
    // Dragging from 500 to 300 moves nothing at the start of the list, while dragging to 700
    // shifts b5 by the full 200. The buttons share one `onClick`, so a count of 0 shows that
    // neither drag pressed one.
    stage.drag(150, 500, 150, 300);
    expect(y('b5')).toBe(start);
    stage.drag(150, 500, 150, 700);
    expect([y('b5'), onClick.mock.calls.length]).toEqual([start + 200, 0]);
    stage.tapText('b5');
    expect(onClick).toHaveBeenCalledTimes(1);
    builder.close();
    panels.alertPrompt('', '', '');
    expect(texts()).toEqual(['标题', '正文', '按钮1']);
    // nothing comes back there
    stage.canvas.children[0].removeAllChildren();
    stage.run(1);
    expect(texts()).toEqual([]);
  });

  it('prompts and rectangles wait for the root', async () => {
    const { panels, stage, texts, makePanelRoot } = await startOnSecondEngine(false);
    panels.alertPrompt('t', 'c', 'ok');
    // The shares are of the stage: 0.25 × 576 = 144 and 0.75 × 1024 = 768.
    panels.showReferenceRect('R', 0.25, 0.75, 10, 10);
    const onError = vi.fn();
    panels.showNationInter({ onError });
    expect([texts(), onError.mock.calls]).toEqual([[], [['nodeCanvas not found!']]]);
    makePanelRoot(stage.canvas);
    stage.run(0.3);
    expect(texts()).toEqual(expect.arrayContaining(['t', 'R']));
    expect(stage.centreOf(stage.findText('R')!)).toEqual({ x: 144, y: 768 });
  });
});

it('asks for a builder again where there was no engine', async () => {
  const { manager } = await startSdk();
  const { zbHost } = await import('../ZBHost');
  const { getCanvas } = zbHost;
  zbHost.getCanvas = undefined;
  const panels = manager.moduleCheckerManager;
  // Without an engine the tip must not throw, and the null builder must not be remembered, or the
  // last expectation fails.
  panels.showMsgTip('lost');
  expect([await panels.getOrCreatePanel(), panels.getItemText('x')]).toEqual([null, '']);
  zbHost.getCanvas = getCanvas;
  expect(await panels.getOrCreatePanel()).not.toBeNull();
});

it('keeps an advert’s place with a box that goes at a tap', async () => {
  const { stage } = await startSdk();
  const { ZBBannerView } = await import('./ZBBannerView');
  const { ZBInterView } = await import('./ZBInterView');
  const [banner, inter] = [new ZBBannerView(), new ZBInterView()];
  const style = { left: 20, top: -100, width: 200, height: 80 };
  banner.createView(style, null);
  expect(banner.bannerView).toBeNull();
  const stay = vi.fn(() => true);
  banner.createView(style, stay);
  inter.createView(style, () => {});
  // The style counts from the stage's middle: 288 + 20 = 308 and 512 - 100 = 412. `stay` returns
  // true and so keeps its box; the other callback returns nothing and its box is gone in the end.
  stage.tap(308, 412);
  expect([stay.mock.calls.length, banner.bannerView?.isValid]).toEqual([1, true]);
  banner.onAdvClose();
  stage.tap(308, 412);
  expect([banner.bannerView, inter.interView?.isValid]).toEqual([null, false]);
});
