/*
 * Builds the entries for statistics and the testers' tools, and handles their buttons. The
 * counters are read when a button is pressed, not when the entries are built, so a dialog shows
 * the counts of that moment. The upload mode lives in the statistics manager and is mirrored in a
 * label. What testers ask of the game leaves as a command through tell. The check of a tester ends
 * in welcome, which informs the game after the prompt, or in refuse, which only shows the reason.
 */
import { sdk } from '../../core/sdk';
import type { ZBStatisCounters } from '../../core/statisActions';
import { ZBClipboardManager } from '../../core/ZBClipboardManager';
import { ZBConfig } from '../../core/ZBConfig';
import { isOne, toRecord, type ZBRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConsts } from '../../ZBConsts';
import type { ZBPanelEntry } from '../IMCPanel';
import { button, input, label, newLine } from './entries';

/**
 * The index is the mode: 0 for regular uploads, 1 for test mode. modeText maps any other non-zero
 * mode to the second text.
 */
const MODES = ['正式模式', '测试模式'];
const SPACE = '      ';

const panels = () => sdk().moduleCheckerManager;
const statis = () => sdk().statisManager;
const modeText = (mode: number) => `当前数据上传模式:${MODES[mode ? 1 : 0]}`;
const tell = (cmd: string, data = {}) => sdk().response(cmd, data);
const remind = (text: string, callback?: () => void) => panels().alertPrompt('温馨提示', text, '知道了', callback);

interface Counter {
  name: string;
  title: string;
  lines: () => string[];
}

/** the lines of one kind of counter, by their keys */
const counted =
  (log: keyof ZBStatisCounters, line = (key: string, count: number, _sum: number) => `${key}: ${count}`) =>
  () => {
    // The cast gives these logs one shape with count and sum. The point events are nested maps of
    // plain counts and therefore go through genPointEventLog.
    const counts = statis().counters[log] as Map<string, { count: number; sum: number }>;
    // Keys are compared as strings, so '10-1' stands before '9-1'.
    return [...counts.keys()].sort().map((key) => {
      const { count, sum } = counts.get(key)!;
      return line(key, count, sum);
    });
  };

/**
 * genPointEventLog can be named here although it stands further down, because function
 * declarations are hoisted. counted is a constant and is called right here, so it must stay above.
 */
const COUNTERS: Counter[] = [
  { name: '打点统计记录', title: '打点统计记录(事件id-状态：次数)：', lines: genPointEventLog },
  { name: '自定义统计记录', title: '自定义统计记录(事件id-状态：次数)：', lines: counted('commonEventLog') },
  { name: '关卡开始统计记录', title: '关卡开始统计记录(关卡名：次数):', lines: counted('levelStartLog') },
  {
    name: '关卡结束统计记录',
    title: '关卡结束统计记录(关卡名-结果-次数):',
    lines: counted('levelCompletetLog', (key, count, sum) => `${key}: ${count}   时长：${sum}`),
  },
  { name: '视频埋点转化统计记录', title: '视频埋点转化统计记录(视频点-状态：次数)', lines: counted('videoPointLog') },
  { name: '内购行为统计记录', title: '内购行为统计记录(弹出理由-商品名-结果)', lines: counted('buyActionLog') },
  {
    name: '货币统计记录',
    title: '货币统计记录(货币名称-变化类型-变化原因)',
    lines: counted('coinChangeLog', (key, count, sum) => `${key}  次数：${count}   货币数量：${sum}`),
  },
];

/** Statistics: where they go, what was counted, and what testers may ask of the game. */
export function statisRows(): ZBPanelEntry[] {
  const { postMegadataTestMode, postMegadataTestUserId } = statis();
  // The buttons all have the same text, so the order of COUNTERS is what tells them apart; the
  // tests pick them by position.
  const counters = COUNTERS.flatMap(({ name, title, lines }) => [
    newLine(),
    label(`${name}:${SPACE}`),
    button('点击查看..', () => showLines(title, lines())),
  ]);
  return [
    newLine(),
    label(modeText(postMegadataTestMode), 'labelPostDataMode'),
    button('切换数据上传模式..', chooseMode),
    newLine(),
    label('测试用户id'),
    input('labelPostTestModeUserId', postMegadataTestUserId ?? ''),
    newLine(),
    label(`UUID: ${sdk().channelInfo._sdkUserId}  `),
    button('复制', copyUserId),
    newLine(),
    label(`游戏金手指:${SPACE}`),
    button('验证', checkWhiteUser),
    newLine(),
    label(`清理游戏存档:${SPACE}`),
    button('清理游戏存档', cleanUpArchive),
    newLine(),
    label(`跳过新手引导:${SPACE}`),
    button('跳过新手引导', () => tell(ZBConsts.CMD_JUMP_NEW_GUIDE)),
    newLine(),
    label(`是否显示客户端打点信息界面开关:${SPACE}`),
    newLine(),
    button('打开', () => tell(ZBConsts.CMD_SHOW_POINT_DEBUG_INFO, { state: 1 })),
    button('关闭', () => tell(ZBConsts.CMD_SHOW_POINT_DEBUG_INFO, { state: 0 })),
    ...counters,
  ];
}

/**
 * Ids and parameters are numbers and sorted as such, 9 before 10. Event 3 with parameter 2 counted
 * five times and parameter 1 four times gives '3-1: 4', then '3-2: 5'.
 */
function genPointEventLog(): string[] {
  const { pointEventLog } = statis();
  const rising = (ids: Iterable<number>) => [...ids].sort((a, b) => a - b);
  return rising(pointEventLog.keys()).flatMap((event) => {
    const counts = pointEventLog.get(event)!;
    return rising(counts.keys()).map((parameter) => `${event}-${parameter}: ${counts.get(parameter)}`);
  });
}

function showLines(title: string, lines: string[]): void {
  // Text and value are the same because the list is only for reading; the callback for a tapped
  // line does nothing.
  const entries = lines.map((line) => ({ text: line, value: line }));
  panels().showPickerDialog(title, entries, () => {}, true);
}

function chooseMode(): void {
  // Read before the dialog opens, so the id shown in the choice is the one that is used.
  const userId = panels().getItemText('labelPostTestModeUserId');
  const modes = [
    { text: `测试模式 ( 用户id:${userId})`, value: 1 },
    { text: '正式模式', value: 0 },
  ];
  panels().showPickerDialog('切换数据上传模式:', modes, (mode) => {
    // Test mode needs a user id. Without one the handler stops before it has changed anything, so
    // the old mode stays.
    if (mode && !userId) {
      panels().alertPrompt('提示', '请设置测试用户id', '好的');
      return;
    }
    // The id is in place before the mode is switched. Going back to regular uploads clears it in
    // the manager but leaves the input box alone.
    statis().postMegadataTestUserId = mode ? userId : '';
    panels().showMsgTip(mode ? '已开启测试模式' : '测试模式已关闭');
    statis().setPostMegadataMode(mode);
    panels().setItemText('labelPostDataMode', modeText(mode));
  });
}

function copyUserId(): void {
  ZBClipboardManager.getInstance().setClipboardData(sdk().channelInfo._sdkUserId, (bCopied) =>
    remind(bCopied ? '复制成功' : '复制失败'),
  );
}

/** A finger that wanted to scroll must not cost anybody the game. */
function cleanUpArchive(): void {
  const cleanUp = () => tell(ZBConsts.CMD_CLEAN_UP_GAME_ARCHIVE);
  // The command is passed as the callback of the confirming button; cancelling has none.
  panels().alertPrompt2('清理游戏存档', '全部进度都会丢失，无法恢复。', '取消', '清理', null, cleanUp);
}

// ---- testers whom the server knows

function checkWhiteUser(): void {
  // the channel of the developers has no server to ask
  if (sdk().modules.some(({ className }) => className === 'ZBModuleZbsdkDemo')) {
    ZBLog.console.log('ZBModuleZbsdkDemo is Exit');
    // Passes without a request when the demo module is present.
    welcome();
    return;
  }
  // URLSearchParams escapes the values, so ids with special characters keep the query intact.
  const query = new URLSearchParams({
    gameId: ZBConfig.get('s_sdk_cop_game_id'),
    userId: sdk().channelInfo._sdkUserId,
    channelId: ZBConfig.get('s_sdk_cop_channel_id'),
    platform: 'H5',
  });
  const address = ZBConfig.get('s_sdk_check_white_user_url');
  // An empty address is passed on as it is, rather than turned into a bare query.
  ZBTools.httpGet({
    url: address && `${address}?${query}`,
    timeoutMillisecond: ZBConfig.get('i_net_timeout'),
    success: (text) => {
      // The default text stands in only for a missing msg, so the reply {"code":0} is refused with
      // '位置错误'.
      const { code, msg = '位置错误' } = readReply(text);
      if (isOne(code)) welcome();
      else refuse(msg);
    },
    // JSON shows the content of an object as reason; a plain string appears in quotes.
    fail: (reason) => refuse(JSON.stringify(reason)),
  });
}

/**
 * A reply that is not JSON, such as an HTML page, becomes a record with code 0, so checkWhiteUser
 * refuses it instead of throwing inside the callback.
 */
function readReply(text: string): ZBRecord {
  try {
    return toRecord(JSON.parse(text));
  } catch {
    return { code: 0, msg: 'responseText' };
  }
}

function welcome(): void {
  const result = { code: 1, isWhiteUser: true, msg: '当前用户是白名单用户' };
  // The result is sent from the prompt's callback, so the game hears of it only after the tester
  // has acknowledged the prompt.
  remind('验证通过', () => tell(ZBConsts.CMD_CHECKDEBUG_WHITEUSER_RESULT, result));
}

const refuse = (reason: string) => remind(`验证失败\n${reason}`);
