import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { Const, E_PLAYER_STATE } from '../Const';
import { live } from '../live';
import { E_TASK_STATE } from './baseTasks';
import { type AttributeName, findAttribute } from './conditionAttributes';
import {
  drawRandomTerms,
  type ParsedCondition,
  parseCondition,
  type ReadAttribute,
  type Value,
} from './conditionParser';
import { mgrBag } from './mgrBag';
import { mgrGame } from './mgrGame';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrPlayerState } from './mgrPlayerState';
import { mgrWeather, WEATHER_TYPE } from './mgrWeather';
import { walkTo } from './walkTo';

/** Flags are 1 or 0, and undefined means that there is nothing to report. */
export type AttributeReader = (...args: any[]) => Value;

const UNKNOWN = -1;
const NAME_CHARACTERS = /[\w[\\\]^`]+/;

/** What the attributes of conditions give. Those of features still to come answer as if the feature had not begun. */
const readers: Record<AttributeName, AttributeReader> = {
  mo: () => mgrBag.getItemAmount(Const.ITEM_ID_GOLD),
  day: () => mgrGameTimer.getCurDayIndex(),
  hr: () => mgrGameTimer.getTodayTime() / 3600,
  weekDay: () => mgrGameTimer.getWeekDay(),
  getRealWorldTime: () => mgrGameTimer.getRealWorldTime(),
  getTimeByParam: (...date: [number, number, number]) => Tools.getTimeByParam(...date),
  GETITEMAMOUNT: (itemId) => mgrBag.getItemAmount(itemId),
  getCurHeadwearId: () => mgrGame.getCurHeadwearId(),
  getCurClothId: () => mgrGame.getCurClothId(),
  ISDIALOGEXIST: () => Number(DialogBase.hasDialogExists()),
  weatherId: () => mgrWeather.getCurWeater()?.weather ?? WEATHER_TYPE.SUNNY,
  isRain: () => Number(mgrWeather.isRain()),

  bShowLottery: () => 0,
  mainTaskProgress: () => 0,
  inHideNpcId: () => undefined,
  inFollowNpcId: () => undefined,
  isHaveTiredBuff: () => 0,
  isHaveBuffId: () => 0,
  usingEffCount: () => 0,
  isOpenedEff: () => 0,
  ISHAVESOMEBODYWECHAT: () => 0,
  BASESTATE: () => E_TASK_STATE.locked,
  ISLIFESTAGEREWARDED: () => false,
  GETCURACCIDENTTYPE: () => 0,
  ISCANTRIGGERLOVEEVENT: () => 0,
  NPCSTAGEPASSDAY: () => undefined,
  NPCSTAGE: () => undefined,
  PLOTMAINSTATE: () => E_TASK_STATE.locked,
  SERIES_TASK_TRIGGER_ABLE: () => 0,
  TODAYEVENT: () => 0,
};

const PLAYER_STATES: Record<string, E_PLAYER_STATE> = {
  fe: E_PLAYER_STATE.feel,
  fu: E_PLAYER_STATE.full,
  he: E_PLAYER_STATE.healthy,
};

/** Effects of the form "name:value". */
const commands: Record<string, (value: string) => void> = {
  goto: (pointName) => {
    if (live.world?.role) walkTo(pointName);
  },
  lottery: () => mgrDirector.openDialog('vLottery2Dialog', { ticketId: 1 }),
  addItem: (value) => {
    const itemId = Number.parseInt(value, 10);
    mgrBag.addItemAmount(itemId, 1, '');
    mgrTip.addGotItemTip(itemId, 1);
  },
};

/** Reads the conditions and effects that the tables write as short texts, such as "day>3&&mo>=100" and "mo+50;goto:role". */
export class Condition {
  private static readonly parsed = new Map<string, ParsedCondition>();
  private static readonly builtins = new Map<string, () => Value>();

  /** A feature tells, when it loads, what its attributes give. */
  static registerAttributes(more: Partial<Record<AttributeName, AttributeReader>>): void {
    Object.assign(readers, more);
  }

  /** The resolver, if given, is asked for each attribute first; where it has nothing to say, the built-in ones answer. */
  static tryAnalysisCondition(condition?: string | null, resolver?: ReadAttribute): boolean {
    if (!condition) return true;
    const read: ReadAttribute = resolver ? (name) => resolver(name) ?? this.getAttriValueById(name) : readBuiltin;
    if (condition.includes('RANDOM')) return parseCondition(drawRandomTerms(condition, Tools.random)).holds(read);
    let parsed = this.parsed.get(condition);
    if (!parsed) {
      parsed = parseCondition(condition);
      this.parsed.set(condition, parsed);
    }
    return parsed.holds(read);
  }

  static getAttriValueById(operand: string): Value {
    let read = this.builtins.get(operand);
    if (!read) {
      const call = findAttribute(operand);
      read = call ? () => readers[call.name](...call.args) : () => UNKNOWN;
      this.builtins.set(operand, read);
    }
    return read();
  }

  /** Applies effects in order; what is none does nothing. The reason goes with changes of gold. */
  static useEffect(effects: string, reason: string): void {
    for (const item of effects.split(';')) {
      const name = NAME_CHARACTERS.exec(item)?.[0];
      if (!name) continue;
      const [operator, ...rest] = item.replace(name, '');
      const value = rest.join('');
      if (operator === '+') this.addAttris(name, Number.parseFloat(value), reason);
      else if (operator === '-') this.addAttris(name, -Number.parseFloat(value), reason);
      else if (operator === ':' && Object.hasOwn(commands, name)) commands[name](value);
    }
  }

  static addAttris(name: string, amount: number, reason: string): void {
    if (name === 'mo') mgrBag.addItemAmount(Const.ITEM_ID_GOLD, amount, reason);
    else if (Object.hasOwn(PLAYER_STATES, name)) mgrPlayerState.addStateByType(PLAYER_STATES[name], amount);
  }
}

const readBuiltin: ReadAttribute = (name) => Condition.getAttriValueById(name);
