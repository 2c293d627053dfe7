import { afterAll, beforeAll, expect, test } from 'vitest';
import type { EditBox, SceneNode, ScrollView, Stage } from '../src/engine';
import { DEV_TEST_ENTRIES } from '../src/game/view/scene/devTestEntries';
import type { mgrDirector } from '../src/zbframework/manager/mgrDirector';
import { Game } from './rig/Game';
import { type Served, serveBuilt } from './rig/servers';

/** What developers open, with a real finger: every button of their panel, and every line of their menu. */

interface World {
  stage: Stage;
  mgrDirector: typeof mgrDirector;
  vDebugPickerDialog?: { context: { conf: { text: string }[] } };
}

const RECORD = { mgrGameTimer: { curRecord: { day: 3, time: 40000 } } };
const MENU = 'vDevTestScene';
const PICKER = 'vDebugPickerDialog';
/** half the size is drawn four times as fast */
const SCALE = 0.5;
const [WIDTH, HEIGHT] = [576 * SCALE, 1024 * SCALE];
/** from one line of the menu to the next */
const LINE = 76;
/** the map tool tells each pass over its net, and the browser that nobody writes the map's files here */
const ALLOWED = [/迭代次数/, /127\.0\.0\.1:8082/];

const PANEL = 'vDebugInfoDialog';
const BUTTONS =
  `显示debug 显示debug 加钱+10000 加钱+1000000 减钱-10000 加一小时 配置检查 天数+1 天数-1 5倍速 查看当前存档`.split(
    ' ',
  );

/** what the lines open that are more than a view's name; the others only do something */
const OPENED: Record<string, string> = {
  地图预处理: 'mapEditor',
  只处理地图: 'mapEditor',
  今天就是下雨: 'vGameScene',
  睁眼效果: 'vOpenEyesDialog',
  人力车: 'vBycleDialog',
  抖音群: 'vTiktokGroupSelectDialog',
  分享精彩: 'vShareDialog',
  通用回忆: 'vMemoryNormalDialog',
  吵架界面: 'vQuarrelDialog',
  黑屏叙事界面: 'vBlackDescDialog',
  人物首秀界面: 'vNpcDebutDialog',
  开启10000次彩票统计: 'vDebugLotteryInfoDialog',
  '开启10000次彩票2.0统计': 'vDebugLotteryInfoDialog',
};

let server: Served;
let game: Game;
beforeAll(async () => {
  server = await serveBuilt();
});
afterAll(() => server?.close());

/** Waits until one of these is there and nothing covers the screen. */
async function arrive(...names: string[]): Promise<string> {
  const found = await game.until((wanted) => {
    const { stage } = globalThis as unknown as World;
    return !stage?.root.findDeep('warpBlocker') && wanted.find((one) => stage?.root.findDeep(one)?.activeInTree);
  }, names);
  if (found === MENU) return found;
  // a moment of the view, and two frames of it on the screen
  await game.pass(1);
  await game.page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))));
  return found;
}

/** touches what reads so */
async function touch(text: string): Promise<void> {
  const place = await game.withStage((stage, wanted) => {
    let found: SceneNode | undefined;
    stage.root.walk((node) => {
      if (node.activeInTree && node.components.some((part) => 'text' in part && part.text === wanted)) found = node;
    });
    return found?.localToScreen((0.5 - found.anchorX) * found.width, (0.5 - found.anchorY) * found.height);
  }, text);
  if (!place) throw new Error(`there is no "${text}"`);
  await game.tap(place.x * SCALE, HEIGHT - place.y * SCALE);
}

const scrollTo = (line: number) =>
  game.withStage(
    (stage, y) => {
      const list = stage.root.findDeep('CC_scrollViewList')?.components.find((part) => 'scrollTo' in part);
      (list as ScrollView).scrollTo(0, y as number);
      stage.frame(0.01);
    },
    line * LINE - 300,
  );

const openMenu = () =>
  game.page.evaluate((menu) => (globalThis as unknown as World).mgrDirector.warpSceneWithEffect(menu), MENU);

/** what the player sees in a box of the save's viewer */
const boxText = (name: string) =>
  game.withStage((stage, box) => {
    const part = stage.root.findDeep(box as string)?.components.find((one) => 'placeholder' in one);
    return (part as EditBox).text;
  }, name);

const filesOf = () => game.page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));

async function openPanel(): Promise<void> {
  await game.page.keyboard.press('Control+q');
  await arrive(PANEL);
}

test('every button of the panel and every line of the menu opens without a complaint', async () => {
  const storage = { record_game518_v2: JSON.stringify(RECORD) };
  game = await Game.open({ url: server.url, width: WIDTH, height: HEIGHT, storage, allowed: ALLOWED });
  await arrive('vHubScene');
  const isTool = (file: string) => /\/developers-/.test(file);
  expect((await filesOf()).filter(isTool), 'players load no tools').toEqual([]);
  const tools = game.page.waitForRequest((request) => isTool(request.url()));
  await openPanel();
  for (const button of BUTTONS) await touch(button);
  await arrive('vRecordShowDialog');
  await touch('关闭');
  await arrive(PANEL);
  await touch('更多测试');
  await arrive(MENU);

  for (const [line, [label, view]] of DEV_TEST_ENTRIES.entries()) {
    await scrollTo(line);
    await touch(label);
    if (typeof view === 'string') {
      await arrive(view);
      await touch('Back');
    } else {
      const opened = OPENED[label];
      if (opened && (await arrive(opened, PICKER)) === PICKER) {
        await touch(
          await game.page.evaluate(() => (globalThis as unknown as World).vDebugPickerDialog!.context.conf[0].text),
        );
        await arrive(opened);
      }
      if (opened) await openMenu();
    }
    await arrive(MENU);
  }
  await tools;
  await game.close();
});

test('the save leaves the browser through the clipboard, and comes back', async () => {
  const storage = { record_game518_v2: JSON.stringify(RECORD) };
  game = await Game.open({ url: server.url, width: WIDTH, height: HEIGHT, storage });
  const { page } = game;
  await arrive('vHubScene');
  await openPanel();
  await touch('查看当前存档');
  await arrive('vRecordShowDialog');
  const record = await boxText('CC_editboxCurrent');

  // whoever is refused finds the text selected, and the box open
  await page.evaluate(() => {
    document.execCommand = () => false;
  });
  await game.tapNode('CC_buttonCopyCur');
  await page.locator('.entry').waitFor();
  expect(await page.evaluate(() => getSelection()?.toString())).toBe(record);

  await page.evaluate(() => {
    delete (document as Partial<Document>).execCommand;
  });
  await page.context().grantPermissions(['clipboard-read']);
  await game.tapNode('CC_buttonCopyCur');
  await game.until(() => !document.querySelector('.entry'));
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(record);
  await game.tapNode('CC_buttonPaste');
  await expect.poll(() => boxText('CC_editboxLoadRecord')).toBe(record);
  await game.close();
});
