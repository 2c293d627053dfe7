/*
 * Builds the entries that show remote values and let a tester pick a strategy, a template or a
 * city to simulate. The strategy and the city come from picker dialogs, the template id from the
 * input box. A handler passes the choice to the cop manager and rewrites the matching label by its
 * name, since the entries themselves are not built again. The buttons for the default, remote and
 * effective values share one text area, so each view replaces the one before.
 */
import { sdk } from '../../core/sdk';
import { ZBConfig } from '../../core/ZBConfig';
import { toRecord, type ZBRecord } from '../../utils/values';
import type { ZBPanelEntry } from '../IMCPanel';
import { MCConsts } from '../MCConsts';
import { area, button, input, label, newLine } from './entries';

/**
 * Counts the entry for switching off as well, so the short list holds that one, up to 14 cities
 * and the entry that loads the rest.
 */
const FIRST_CITIES = 15;
/**
 * Cannot clash with a city id, because chooseCity lets through only digits and the empty id.
 */
const MORE = 'more';
const SIMULATING = '已开启cop调试模式，策略将在下次启动游戏时生效';

const panels = () => sdk().moduleCheckerManager;
const cops = () => sdk().copManager;

/** Remote values: what they are, and what a tester wants them to be. A choice counts from the next start. */
export function copRows(): ZBPanelEntry[] {
  const { simulateCityId, simulateTemplateId, useCopStrategyName } = cops();
  return [
    newLine(),
    label('Cop模块信息:'),
    newLine(),
    label('Cop策略选择:'),
    label(`(${useCopStrategyName || '已关闭'})`, 'labelUseCopStrategyName'),
    button('策略选择', chooseStrategy),
    newLine(),
    label('cop调试模式 模板id：'),
    label(templateText(simulateTemplateId), 'labelCopTemplate'),
    input('inputCopTemplate'),
    button('切换开关', switchTemplate),
    newLine(),
    label('cop调试模式 城市id：'),
    label(cityText(simulateCityId), 'labelCopCity'),
    button('选择城市..', () => chooseCity(true)),
    button('重新请求cop', requestAgain),
    newLine(),
    label('查看cop：'),
    button('默认cop', () => showCop('默认cop', cops().localCop)),
    button('远程cop', () => showCop('远程cop', cops().serverCop)),
    button('生效cop', () => showCop('生效cop', cops().cop)),
    newLine(),
    area('<<这里显示cop信息>>', 'labelCop'),
    newLine(),
  ];
}

function chooseStrategy(): void {
  const names = Object.keys(cops().copStrategySetting).map((name) => ({ text: name, value: name }));
  // The empty name means no strategy; the label and the tip both test for it.
  panels().showPickerDialog('选择策略', [{ text: '关闭', value: '' }, ...names], (name) => {
    cops().useCopStrategyName = name;
    // Comes after the assignment, so that the record is saved with the new name.
    cops().saveRecord();
    panels().setItemText('labelUseCopStrategyName', name || '已关闭');
    panels().showMsgTip(`${name ? '已打开' : '已关闭'}cop 策略，将在下次启动游戏时生效`);
  });
}

const templateText = (id: string) => (id ? `${id}(已开启) ` : '已关闭 ');

function switchTemplate(): void {
  // A press while a template is active gives an empty id, whatever the box holds. With 't1' in the
  // box, the first press sets 't1' and the second sets ''.
  const id = cops().simulateTemplateId ? '' : panels().getItemText('inputCopTemplate');
  // An empty id is refused only when nothing is active; otherwise it is the way to switch off.
  if (!id && !cops().simulateTemplateId) {
    panels().showMsgTip('请先设置 模板id');
    return;
  }
  cops().setSimulateTemplateId(id);
  panels().setItemText('labelCopTemplate', templateText(id));
  if (id) panels().showMsgTip(SIMULATING);
}

function cities(): ZBRecord {
  // The setting comes second, so its names win over the built-in ones for the same id, and new ids
  // add cities. Object.assign skips a null or undefined setting.
  return Object.assign(toRecord(MCConsts.COP_CITY_ID_2_NAME), ZBConfig.get('t_sdk_cop_simulate_city_data'));
}

/**
 * The empty id is looked up too, so the table needs a name for it; an id without one would read
 * 'undefined'.
 */
const cityText = (id: string) => `${id}_${cities()[id]}`;

/** the first few, or all */
function chooseCity(bFirst: boolean): void {
  // Drops keys that are not plain digits, the empty one included, which the next line puts back at
  // the front.
  const numbers = Object.keys(cities()).filter((id) => /^\d+$/.test(id));
  const ids = ['', ...numbers.sort((a, b) => Number(a) - Number(b))];
  const entries = ids.map((id) => ({ text: cityText(id), value: id }));
  const shown = bFirst ? [...entries.slice(0, FIRST_CITIES), { text: '加载其他城市...', value: MORE }] : entries;
  panels().showPickerDialog('选择需要模拟的城市：', shown, (id) => {
    if (id === MORE) {
      // Opens the dialog again with the full list; the return keeps the marker from being set as a
      // city id.
      chooseCity(false);
      return;
    }
    panels().setItemText('labelCopCity', cityText(id));
    cops().setSimulateCityId(id);
    panels().showMsgTip(id ? SIMULATING : 'cop调试模式已关闭');
  });
}

function requestAgain(): void {
  const text = '重新请求cop不能保证所有功能生效，仅供查看cop使用。切换cop城市模拟后，请重新启动游戏测试功能';
  // The request sits in the prompt's callback, so pressing the row's button alone doesn't send it.
  panels().alertPrompt('温馨提示', text, '知道了', () => {
    panels().showMsgTip('已重新请求cop，不能保证所有功能生效');
    cops().requestServerCop(false);
  });
}

function showCop(title: string, cop: ZBRecord): void {
  // Strings appear without quotes, so the number 1 and the string '1' both read [1]. Null is sent
  // to String because its typeof is 'object' too.
  const textOf = (value: unknown) => (value && typeof value === 'object' ? JSON.stringify(value) : String(value));
  const keys = Object.keys(cop).sort();
  const lines = keys.map((key) => `[${key}] = [${textOf(cop[key])}]\n`).join('');
  panels().setItemText('labelCop', `${title}：\n${lines}`);
}
