/*
 * Drives the information panel the way a tester would. openPanel starts the SDK on a fake host,
 * collects the entries and shows them; the tests then press buttons, tap texts in dialogs, and
 * check the texts on the stage, the commands sent to the game and the state of the managers. Tests
 * about the next start call openPanel twice with the same fake host, which carries the stored
 * choices over.
 */
import { describe, expect, it } from 'vitest';
import { FakeSdkHost } from '../../test/FakeSdkHost';
import { startSdk } from '../../test/startSdk';
import type { ZBPanelEntry } from '../IMCPanel';

/** The open information panel; `press` taps the button of a row by what it says. */
async function openPanel(fake = new FakeSdkHost(), settings = {}) {
  // The settings come after the default game id, so a test can replace it.
  const started = await startSdk(fake, { s_sdk_cop_game_id: '0', ...settings });
  started.request('/c/setVersion');
  // Takes away the commands sent so far, so that a later take returns only what the test caused.
  started.take();
  const { stage, manager } = started;
  const panels = manager.moduleCheckerManager;
  await panels.getOrCreatePanel();
  const rows: ZBPanelEntry[] = panels.collectionConfig();
  panels.showPanel(rows);
  const press = (text: string, which = 0) => {
    // Several rows have buttons with the same text, so which picks one by its position, counted
    // from 0.
    const row = rows.filter((entry) => entry.type === 'button' && entry.text === text)[which];
    if (!row?.onClick) throw new Error(`no button "${text}"`);
    row.onClick();
  };
  const texts = () => stage.texts(stage.canvas);
  const shown = (text: string) => texts().includes(text);
  return { ...started, panels, press, texts, shown };
}

describe('the rows for remote values', () => {
  it('let a tester be in another city from the next start on', async () => {
    const fake = new FakeSdkHost();
    const { press, stage, texts, shown, manager } = await openPanel(fake);
    press('选择城市..');
    // What follows the dialog's title on the stage is the dialog's own list.
    const first = texts().slice(texts().indexOf('选择需要模拟的城市：') + 1);
    // 15 entries, the one for switching off included, plus the one that loads the rest make 16.
    expect([first.length, first[0], first[2], first.at(-1)]).toEqual([
      16,
      '_关闭城市模拟',
      '101_北京',
      '加载其他城市...',
    ]);
    stage.tapText('加载其他城市...');
    // The digits are optional in the pattern, so it also matches the text for switching off, which
    // starts with the underscore.
    expect(texts().filter((text) => /^\d*_/.test(text)).length).toBeGreaterThan(350);
    stage.tapText('101_北京');
    expect([shown('101_北京'), manager.copManager.simulateCityId]).toEqual([true, '101']);
    // The same fake host stands for a restart: the city must come back from what was stored.
    const again = await openPanel(fake);
    expect(again.shown('101_北京')).toBe(true);
  });

  it('take a template only with its id, and a strategy by name', async () => {
    const { press, stage, shown, panels, manager } = await openPanel(undefined, {
      t_sdk_cop_strategy_setting: { 策略一: {} },
    });
    press('切换开关');
    expect([shown('请先设置 模板id'), manager.copManager.simulateTemplateId]).toEqual([true, '']);
    panels.setItemText('inputCopTemplate', 't1');
    press('切换开关');
    expect([shown('t1(已开启) '), manager.copManager.simulateTemplateId]).toEqual([true, 't1']);
    // The box still holds 't1' here, yet the press has to switch the template off.
    press('切换开关');
    expect([shown('已关闭 '), manager.copManager.simulateTemplateId]).toEqual([true, '']);
    press('策略选择');
    stage.tapText('策略一');
    expect([panels.getItemText('labelUseCopStrategyName'), manager.copManager.useCopStrategyName]).toEqual([
      '策略一',
      '策略一',
    ]);
  });

  it('show each layer by its keys', async () => {
    const { press, panels } = await openPanel();
    press('生效cop');
    const lines = panels.getItemText('labelCop').split('\n');
    // The text ends with a newline, so split leaves an empty last item. It is cut off before
    // sorting and put back afterwards, as sorting would move it to the front.
    expect([lines[0], lines.slice(1)]).toEqual(['生效cop：', lines.slice(1, -1).toSorted().concat('')]);
    expect(lines).toContain('[b_open_sign] = [1]');
  });
});

describe('the rows for statistics', () => {
  it('send to the test address under a name only', async () => {
    const { press, stage, shown, panels, manager } = await openPanel();
    press('切换数据上传模式..');
    stage.tapText('测试模式 ( 用户id:)');
    // The refusal must leave the mode at 0.
    expect([shown('请设置测试用户id'), manager.statisManager.getPostMegadataMode()]).toEqual([true, 0]);
    stage.tapText('好的');
    panels.setItemText('labelPostTestModeUserId', 'u7');
    // The dialog is opened anew because chooseMode reads the user id at the press, not at the tap.
    press('切换数据上传模式..');
    stage.tapText('测试模式 ( 用户id:u7)');
    expect(shown('当前数据上传模式:测试模式')).toBe(true);
    expect([manager.statisManager.getPostMegadataMode(), manager.statisManager.channelInfoUuid]).toEqual([1, 'u7']);
    press('切换数据上传模式..');
    stage.tapText('正式模式');
    expect(shown('当前数据上传模式:正式模式')).toBe(true);
  });

  it('count what the game reported, and ask things of it', async () => {
    const { press, texts, request, take, last, stage } = await openPanel();
    // Event 9 is reported twice and event 10 once. The keys are sorted as strings, so '10-1' comes
    // before '9-1'.
    for (const id of ['9', '10', '9']) request('/c/postMegadata', ['commonEvent', id, '1']);
    // Position 1 is the second counter in the list, the one for custom events.
    press('点击查看..', 1);
    expect(texts().slice(-2)).toEqual(['10-1: 1', '9-1: 2']);
    stage.tap(10, 10);
    take();
    press('跳过新手引导');
    press('打开');
    expect(last('/c/showPointDebugInfo')).toEqual({ state: 1 });
    press('验证');
    // The check itself adds no command: its result goes to the game only once the prompt is
    // acknowledged.
    expect(take()).toEqual(['/c/jumpNewGuide', '/c/showPointDebugInfo']);
    stage.tapText('知道了');
    expect(last('/c/checkDebugWhiteUserResult')).toMatchObject({ code: 1, isWhiteUser: true });
  });

  // The cases cover a code given as a string, a refusal with a message, one without, which falls
  // back to the default text, and a reply that is not JSON.
  it.each([
    ['{"code":"1"}', '验证通过'],
    ['{"code":0,"msg":"不在白名单中"}', '验证失败\n不在白名单中'],
    ['{"code":0}', '验证失败\n位置错误'],
    ['<html>', '验证失败\nresponseText'],
  ])('ask a real channel’s server who is a tester: %s', async (reply, text) => {
    const fake = new FakeSdkHost();
    // Answers only when the query starts with the game id followed by the user id, so the order of
    // the parameters matters here.
    fake.server = ({ url }) => (url.startsWith('http://s/check?gameId=0&userId=') ? reply : null);
    const { press, shown, manager } = await openPanel(fake, { s_sdk_check_white_user_url: 'http://s/check' });
    // Without this the demo module would be found and the server never asked.
    manager.modules = [];
    press('验证');
    await fake.settle();
    expect(shown(text)).toBe(true);
  });
});

it('the rows for settings change the level for the run, switch the log, and show what was said', async () => {
  const { press, stage, shown, texts, config } = await openPanel();
  press('切换调试模式');
  stage.tapText('0: 全关');
  // An update from remote values, even an empty one, must not undo the level chosen by hand.
  config.updateValueByCop({});
  expect([shown('i_sdk_debug_mode=[0]'), config.get('i_sdk_debug_mode')]).toEqual([true, 0]);
  press('切换状态');
  expect(shown('SDK log 开关：(已开启)')).toBe(true);
  // The second press puts the log back to the state in which it was found.
  press('切换状态');
  press('查看...');
  expect(texts()).toContain('0: /c/setVersion');
  stage.tapText('0: /c/setVersion');
  expect(texts().at(-1)).toBe('{"cmd":"/c/setVersion"}');
});

describe('the list of loaded files', () => {
  it('is recorded from the next start on, each file once', async () => {
    const fake = new FakeSdkHost();
    const first = await openPanel(fake);
    first.press('下载日志');
    expect(first.shown('资源加载日志未开启，请先开启')).toBe(true);
    first.press('开启日志');
    expect([first.shown('当前状态：开启'), first.shown('关闭日志')]).toEqual([true, true]);
    first.press('下载日志');
    // nothing was recorded yet, so nothing was saved either
    expect([first.shown('尚未开始记录加载日志，请在金手指界面开启日志'), fake.files.size]).toEqual([true, 0]);

    const second = await openPanel(fake);
    expect(second.texts()).toContain('资源加载日志跟踪中...');
    const { assets } = await import('../../../engine');
    const done = () => {};
    // 'a' is asked for twice and an empty path once; the log must hold 'a' a single time and leave
    // the empty path out.
    assets.load('a', 'json', done);
    assets.loadList(
      [
        { path: 'b', type: 'json' },
        { path: 'a', type: 'json' },
      ],
      done,
    );
    assets.loadFolder('c', 'json', done);
    assets.load('', 'json', done);
    second.press('下载日志');
    const log = JSON.parse(fake.files.get('res_log.json') ?? '{}');
    // The panel loads files of its own, which are filtered out before comparing.
    expect(log.res_log.filter((path: string) => !path.startsWith('_zbsdk_ui'))).toEqual(['a', 'b', 'c']);
    // The fake clock runs in milliseconds, the exported time in whole seconds, rounded down.
    expect([log.export_time, Object.keys(log)]).toEqual([
      Math.floor(fake.clock.time / 1000),
      ['res_log', 'export_time', 'export_date'],
    ]);
  });
});
