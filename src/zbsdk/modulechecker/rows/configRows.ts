/*
 * Builds the entries for the SDK's settings and handles their buttons. The entries are made from
 * the values of that moment. A handler that changes a setting shown in a label then rewrites the
 * label through its name, so the names given here must match those passed to setItemText and
 * getItemText. Choices run through picker dialogs, whose callback receives the value of the tapped
 * entry, not its text.
 */
import { sdk } from '../../core/sdk';
import { ZBConfig } from '../../core/ZBConfig';
import { ZBLanConsole } from '../../core/ZBLanConsole';
import { ZBStorageManager } from '../../core/ZBStorageManager';
import { parseRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import type { ZBPanelEntry, ZBPickerEntry } from '../IMCPanel';
import { button, input, label, newLine } from './entries';

const LINE_LENGTH = 64;
/**
 * Serves both as the storage key and as the name of the input box, so a new value here would also
 * lose sight of the address already stored.
 */
const CONSOLE_KEY = 'console_lan_id';
/**
 * The position in this list is the level itself: chooseDebugMode hands the index to setDebugMode,
 * so reordering the texts would change what they select.
 */
const DEBUG_LEVELS = [
  '0: 全关',
  '1: warn + error',
  '2: log + warn + error',
  '3: 开启各模块的DEBUG + log + warn + error',
];

/**
 * Looked up on each call, so that loading this module doesn't yet touch sdk().
 */
const panels = () => sdk().moduleCheckerManager;
const debugText = () => `i_sdk_debug_mode=[${ZBConfig.get('i_sdk_debug_mode')}]`;
const logText = () => `SDK log 开关：(${ZBLog.console.allowConsole ? '已开启' : '已关闭'})`;

/** The SDK's settings and its logs. */
export function configRows(): ZBPanelEntry[] {
  return [
    newLine(),
    label('cConfig:'),
    button('显示cConfig', showConfig),
    newLine(),
    label(debugText(), 'labelDebugMode'),
    button('切换调试模式', chooseDebugMode),
    newLine(),
    label('局域网调试：', 'labelSocketDebugMode'),
    input(CONSOLE_KEY, ZBStorageManager.getInstance().getStorage(CONSOLE_KEY) ?? ''),
    button('切换局域网调试模式', chooseLanConsole),
    newLine(),
    label(logText(), 'SDK_LOG_MODE'),
    button('切换状态', switchLog),
    newLine(),
    label('显示sdk通信记录:'),
    button('查看...', showCommunication),
    newLine(),
  ];
}

function showConfig(): void {
  const config = ZBConfig.getConfig();
  const entries = Object.keys(config)
    .sort()
    .map((key) => {
      // JSON.stringify gives undefined for an undefined value or a function; String turns that
      // into text, so the prompt gets a string in every case.
      const value = String(JSON.stringify(config[key]));
      const line = `[${key}] = [${value}]\n`;
      // The length includes the newline: a line of 63 stays whole, while one of 64 or more keeps
      // its first 62 characters and gets two dots. The full value travels in the entry, so the
      // prompt shows it uncut.
      return { text: line.length < LINE_LENGTH ? line : `${line.slice(0, LINE_LENGTH - 2)}..`, value: { key, value } };
    });
  panels().showPickerDialog('cConfig', entries, ({ key, value }) => panels().alertPrompt(key, value, '关闭'), true);
}

function chooseDebugMode(): void {
  const levels = DEBUG_LEVELS.map((text, value) => ({ text, value }));
  panels().showPickerDialog('选择调试模式', levels, (level) => {
    // The level is set first because debugText reads it back from ZBConfig; the other way round
    // the label would show the old level.
    ZBConfig.setDebugMode(level);
    panels().setItemText('labelDebugMode', debugText());
  });
}

function chooseLanConsole(): void {
  // Read once before the dialog opens, so the address offered in the text is also the one that
  // gets stored.
  const address = panels().getItemText(CONSOLE_KEY);
  const choices = [
    { text: '关闭调试', value: 0 },
    { text: `开启调试: ${address}`, value: 1 },
  ];
  panels().showPickerDialog('选择调试模式', choices, (bOn) => {
    // Switching off overwrites the stored address with an empty string, so it has to be typed
    // again later.
    ZBStorageManager.getInstance().setStorage(CONSOLE_KEY, bOn ? address : '');
    if (bOn) ZBLanConsole._start_console_print_LAN();
    else ZBLanConsole._close_console_print_LAN();
  });
}

function switchLog(): void {
  ZBLog.console.allowConsole = !ZBLog.console.allowConsole;
  panels().setItemText('SDK_LOG_MODE', logText());
}

function showCommunication(): void {
  const entries: ZBPickerEntry<string>[] = [];
  sdk()
    .getSdkCommunicationLog()
    .forEach((text, index) => {
      const { cmd } = parseRecord(text);
      // Texts without a cmd are skipped but still counted by index, so the numbers can have gaps:
      // if only the second of three has none, the list shows 0 and 2.
      if (cmd) entries.push({ text: `${index}: ${cmd}`, value: text });
    });
  const showText = (text: string) => panels().showBigTextWithPickerDialog('详情', text, 40);
  panels().showPickerDialog('sdk通信记录（最近100条）', entries, showText, true);
}
