import { beforeEach, expect, test, vi } from 'vitest';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { registerView } from '../../zbframework/view/viewClasses';
import { live } from '../live';
import { mgrSdk } from '../manager/host/mgrSdk';
import { mgrBag } from '../manager/mgrBag';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrGarbage } from '../manager/mgrGarbage';
import { mgrNpc } from '../manager/mgrNpc';
import { mgrRoleComponent } from '../manager/mgrRoleComponent';
import { mgrTask } from '../manager/mgrTask';
import { mgrTrees } from '../manager/mgrTrees';
import { mgrPerform } from '../manager/plot/mgrPerform';
import { mgrPlot } from '../manager/plot/mgrPlot';
import { openTestWorld } from '../test/openTestWorld';
import { GameProxy } from './GameProxy';

const GOLD = 2;
const APPLE = 7;
const NOON = 43200;
const VIEWS = `vChessDialog vGarbageSaleDialog vRentDialog vHotelSelectDialog vFirstStallGiveDialog vRecruitDialog
vSeaFoodSupermarketDialog vStoryDialog vChineseChessDialog vNpcDebutDialog vCurrencyLoadingDialog vPackageCheckDialog
vQuarrelDialog vBlackDescDialog vChorusGameDialog vContainerDialog vFourGridDialog vLotterySelectDialog vStoneBuyDialog
vMemoryNormalDialog vSuperMarketDialog vSupermarketSellDialog vBagDialog vBycleDialog vTaskNewGetDialog vBeggarSellDialog`;

const tables = {
  item_template_db: { [GOLD]: { id: GOLD, defaultAmount: 10 }, [APPLE]: { id: APPLE, defaultAmount: 3 } },
  story_db: { 5: { id: 5 } },
  plot_npc_db: { 1: { id: 1, npcTag: 'her', name: '她' }, 2: { id: 2, npcTag: 'busy', name: '忙人' } },
  npc_task_pos_db: { 1: { id: 1, npcId: 2, condition: '', pathPoint: 'there' } },
  package_check_base_config_db: { 1: { id: 1, canWorkTime: [6, 20] } },
  buff_db: {},
};

/** what happened, in the order in which a player or a feature would notice it */
let log: string[] = [];
let closed: (() => void) | undefined;

beforeEach(() => {
  const { role } = openTestWorld({ pathPointDatas: { there: { x: 3, y: 4 } } }, tables);
  Object.assign(role, { use: () => log.push('the figure acts') });
  mgrGameTimer.setDayAndTime(1, NOON);
  log = [];
  closed = undefined;
  for (const name of VIEWS.split(/\s+/)) registerView(name, class {} as never);
  vi.spyOn(mgrDirector, 'openDialog').mockImplementation(((name: string, context: any = {}) => {
    closed = context.fOnDialogClose;
    const { fOnDialogClose: _, fOnSettlement: __, extraContent: ___, extraOptions: ____, ...rest } = context;
    log.push(`${name} ${JSON.stringify(rest)}`);
  }) as never);
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void log.push(`“${text}”`));
  vi.spyOn(mgrTip, 'addGotItemTip').mockImplementation((id, amount) => void log.push(`got ${id} ×${amount}`));
  vi.spyOn(mgrSdk, 'statisCommonEvent').mockReturnValue();
  const commit = mgrTask.commitData.bind(mgrTask);
  vi.spyOn(mgrTask, 'commitData').mockImplementation((name, value, param) => {
    if (!['MSG_SLELECT_OPTION', 'MSG_GOT_ITEM'].includes(name)) log.push(`${name} ${value}`);
    commit(name, value, param);
  });
  const send = MsgHandler.sendMsg;
  vi.spyOn(MsgHandler, 'sendMsg').mockImplementation((name, value) => {
    if (name.startsWith('MSG_NPC')) log.push(`${name} ${JSON.stringify(value)}`);
    if (name === 'MSG_SELECT_OPTION') log.push('done');
    send(name, value);
  });
});

const use = (type: number, param: (string | number)[][] = [], more: object = {}) =>
  GameProxy.useOption({ id: 9, type, param, needCoin: 0, needMins: 0, itemStatisId: 1, ...more } as never);
const state = () => [
  mgrBag.getItemAmount(GOLD),
  mgrBag.getItemAmount(APPLE),
  (mgrGameTimer.getTodayTime() - NOON) / 60,
];

type Case = [type: number, param: (string | number)[][], more: object, log: string[], state: number[]];

// gold 10, three apples and noon before each; afterwards gold, apples and minutes that have passed
test.each<Case>([
  [0, [], { needMins: 5 }, ['the figure acts', 'done'], [10, 3, 5]],
  [0, [], { needMins: 5, needCoin: 11 }, ['“没有钱了”'], [10, 3, 0]],
  [1, [], { needMins: 5, needCoin: 10 }, ['done'], [0, 3, 5]],
  [18, [[APPLE, 2]], { needCoin: 1 }, ['done'], [9, 1, 0]],
  [18, [[APPLE, -2]], {}, [`got ${APPLE} ×2`, 'done'], [10, 5, 0]],
  // nothing is given for what nobody has
  [18, [[APPLE, 4]], { needCoin: 1 }, ['“数量不足!”'], [10, 3, 0]],
  [110, [[1], [APPLE, 4]], {}, ['“数量不足!”'], [10, 3, 0]],
  [182, [[APPLE, 4]], {}, ['“数量不足!”'], [10, 3, 0]],
  [35, [[5]], { needCoin: 4 }, ['vStoryDialog {"storyId":5,"npcId":""}', 'done'], [6, 3, 0]],
  [35, [[5]], { needCoin: 40 }, ['“没有钱了”'], [10, 3, 0]],
  [39, [], { needMins: 3 }, ['MSG_OPEN_GARBAGE_COUNT 1', 'done'], [10, 3, 3]],
  [112, [[APPLE, 3], [8]], {}, ['done'], [18, 0, 0]],
  [112, [[APPLE, 4], [8]], {}, ['“数量不足!”'], [10, 3, 0]],
  [139, [[5]], {}, ['vStoryDialog {"storyId":5,"npcId":""}', 'done'], [10, 3, 0]],
  [139, [[6]], {}, ['done'], [10, 3, 0]],
  [182, [[APPLE, 1]], { needCoin: 1 }, ['MSG_GIVE_NPC_QISHENG_PHONE 1', 'done'], [9, 2, 0]],
  [187, [], {}, [], [10, 3, 0]],
  [188, [], {}, ['MSG_SOLVE_NPC_PROBLEM 1', 'done'], [10, 3, 0]],
  [207, [[APPLE, 1, 50]], {}, [`got ${APPLE} ×1`, 'done'], [10, 4, 0]],
  // the shopkeeper lends
  [213, [[APPLE, 2]], { needCoin: 15 }, [`got ${APPLE} ×2`, 'done'], [-5, 5, 0]],
  [304, [[10]], {}, ['MSG_GIVE_DOCTOR_MONEY 10', 'done'], [0, 3, 0]],
  [304, [[11]], {}, ['“余额不足!”'], [10, 3, 0]],
  [313, [[2]], {}, ['“当前角色正在被任务占用!”'], [10, 3, 0]],
  [326, [[2]], {}, ['“当前角色正在被任务占用!”'], [10, 3, 0]],
  [327, [[1]], {}, ['“恋爱事件cd中或进行中!”'], [10, 3, 0]],
  [328, [[1, 'happy']], {}, ['MSG_NPC_PLAY_ANIM {"npcId":1,"anim":"happy"}', 'done'], [10, 3, 0]],
  // nobody knows what this should do
  [4711, [], {}, ['done'], [10, 3, 0]],
])('type %i with %j and %j', (type, param, more, told, after) => {
  use(type, param, more);
  expect(log).toEqual(told);
  expect(state()).toEqual(after);
});

test.each<[type: number, param: number[][], view: string]>([
  [5, [], 'vGarbageSaleDialog {}'],
  [6, [], 'vRentDialog {}'],
  [8, [], 'vHotelSelectDialog {}'],
  [11, [], 'vFirstStallGiveDialog {}'],
  [16, [], 'vChessDialog {"bChallenge":true}'],
  [36, [], 'vRecruitDialog {}'],
  [88, [[3]], 'vSeaFoodSupermarketDialog {"shopId":3}'],
  [97, [[5]], 'vStoryDialog {"storyId":5,"npcId":""}'],
  [212, [[1]], 'vChineseChessDialog {"npcId":1}'],
  [301, [[1]], 'vNpcDebutDialog {"npcId":1}'],
  [307, [[4]], 'vCurrencyLoadingDialog {"loadingId":4}'],
  [308, [], 'vPackageCheckDialog {}'],
  [309, [[2]], 'vQuarrelDialog {"stageId":2}'],
  [311, [[6]], 'vBlackDescDialog {"blackId":6}'],
  [315, [], 'vContainerDialog {}'],
  [316, [[8]], 'vFourGridDialog {"comicId":8}'],
  [317, [], 'vLotterySelectDialog {}'],
  [319, [], 'vStoneBuyDialog {}'],
  [321, [[1]], 'vMemoryNormalDialog {"memoryId":1}'],
  [322, [], 'vSuperMarketDialog {}'],
  [323, [], 'vSupermarketSellDialog {}'],
  [329, [[50]], 'vTaskNewGetDialog {"taskId":50}'],
  [332, [], 'vBeggarSellDialog {}'],
])('type %i opens its screen', (type, param, view) => {
  use(type, param);
  expect(log).toEqual([view, 'done']);
});

test('a screen that takes time lets it pass when it closes', () => {
  use(16, [], { needMins: 20 });
  expect(state()[2]).toBe(0);
  closed?.();
  expect(state()[2]).toBe(20);
});

test('what the managers have to do reaches them', () => {
  const garbage = vi.spyOn(mgrGarbage, 'addGarbage').mockReturnValue(0);
  const gift = vi.spyOn(mgrTrees, 'giftNpc').mockReturnValue();
  const unlock = vi.spyOn(mgrPlot, 'unlockNewTaskId').mockReturnValue();
  const friend = vi.spyOn(mgrPlot, 'addWechat').mockReturnValue();
  const group = vi.spyOn(mgrPlot, 'addGroupChat').mockReturnValue();
  const script = vi.spyOn(mgrPerform, 'playScript').mockReturnValue();
  use(99, [[APPLE], ['there' as never]]);
  use(110, [[1], [APPLE, 2]]);
  use(187, [[50, 51]]);
  use(305, [[1]]);
  use(306, [[3]]);
  use(325, [[4]]);
  use(310, [[1, 2]]);
  use(10, [[7]]);
  use(324);
  expect(garbage).toHaveBeenCalledWith(3, 4, APPLE, 1);
  expect(gift).toHaveBeenCalledWith(1, APPLE, 2);
  expect(unlock.mock.calls).toEqual([[50], [51]]);
  expect([friend.mock.calls, group.mock.calls, script.mock.calls]).toEqual([[[1]], [[3]], [[4, expect.any(Function)]]]);
  expect([mgrNpc.getNpcStage(1), mgrGame.isBycycleVip()]).toEqual([2, true]);
  expect([mgrRoleComponent.getRoleSkinId(), mgrRoleComponent.getRoleHairId()]).toEqual([3, 4]);
  expect(log).toEqual(Array(9).fill('done'));
  use(110, [[1]]);
  expect(log[9]).toContain('未知错误,107, ');
});

test('parcels are checked until 20:00 sharp', () => {
  mgrGameTimer.setDayAndTime(1, 20 * 3600);
  use(308);
  mgrGameTimer.setDayAndTime(1, 20.5 * 3600);
  use(308);
  expect(log).toEqual(['vPackageCheckDialog {}', 'done', '“当前不是工作时间段!”', 'done']);
});

test('a ride is paid when the passenger has chosen where to, and not by those with a pass', () => {
  const map = vi.spyOn(GameProxy, 'openSmallMap').mockReturnValue();
  const transmitToPos = vi.fn();
  Object.assign(live.world!, { transmitToPos });
  const ride = (position?: { x: number; y: number }) => {
    use(9, [], { needCoin: 4 });
    map.mock.lastCall?.[1]?.(position);
    closed?.();
    return mgrBag.getItemAmount(GOLD);
  };
  expect([ride(), ride({ x: 100, y: 5 })]).toEqual([10, 6]);
  expect(transmitToPos).toHaveBeenCalledOnce();
  mgrGame.setBycycleVip(3);
  expect(ride({ x: 1, y: 1 })).toBe(6);
  mgrBag.addItemAmount(GOLD, -6, '');
  expect([ride({ x: 1, y: 1 }), log.includes('“没有钱了”')]).toEqual([0, false]);
});

test('whoever owes money is served nothing, and a champion finds no opponent', () => {
  mgrBag.addItemAmount(GOLD, -11, '');
  use(0);
  use(1, [], { needMins: 5 });
  vi.spyOn(mgrGame, 'canChess').mockReturnValue(false);
  use(4);
  const refusal = '{"name":"NPCGoBangGenius","tip":"叔叔你以大欺小!明天再和你下！"}';
  expect(log).toEqual([
    'the figure acts',
    'done',
    '“没有钱了”',
    '“今天已经赢的够多了,明天再来吧!”',
    `MSG_NPC_PURPPLE ${refusal}`,
    'done',
  ]);
});
