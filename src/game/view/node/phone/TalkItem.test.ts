/*
 * Builds left and right chat items from their real templates and checks which parts are visible,
 * how high the item is, and that its content stays within its lower edge. Short text, long text
 * and a transfer are covered.
 */
import { beforeAll, expect, it } from 'vitest';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { registerComponents } from '../../../registerComponents';

beforeAll(() => loadTemplates('node/vTalkLeftItem', 'node/vTalkRightItem'));

/**
 * Ten characters eight times over, 80 in all, enough to need several lines and so more than the
 * lowest height of 55.
 */
const LONG = '今天的鱼都不肯上钩，'.repeat(8);

it.each([
  ['vTalkLeftItem', { conversation: '在吗？' }, ['spriteTalkBg', 'labelContent'], 55],
  ['vTalkLeftItem', { conversation: LONG }, ['spriteTalkBg', 'labelContent'], 100],
  ['vTalkRightItem', { conversation: '在。', repaymentNum: 20 }, ['spriteTalkBg', 'labelContent'], 55],
  ['vTalkRightItem', { conversation: '在。', repaymentNum: 20, bTransfer: true }, ['nodeTransfer'], 80],
])('%s of %o shows %j', (name, context, parts, least) => {
  openTestScreen();
  registerComponents();
  const item = mgrDirector.createView(name, context);
  mgrDirector.getRoot().addChild(item);
  const message = item.findDeep('CC_nodeMessage');
  const shown = message?.children.filter((part) => part.active && part.name !== 'headIcon').map((part) => part.name);
  expect(shown).toEqual(parts);
  expect(item.height).toBeGreaterThanOrEqual(least);
  // what follows it in a list must not lie over it
  const bottom = Math.min(...(message?.children ?? []).filter((part) => part.active).map((part) => part.worldBox().y));
  // The 3 units of slack match the bubble, which `writeBubble` makes 3 higher than the height it
  // returns.
  expect(bottom).toBeGreaterThanOrEqual(item.worldBox().y - 3);
});
