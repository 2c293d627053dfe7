import { type AttributeCall, findAttribute } from '../conditionAttributes';
import { drawRandomTerms, parseCondition, type Value } from '../conditionParser';

/** What attributes can be in a game that is played; those that aren't named are numbers from 0 on. */
const RANGES: Record<string, [from: number, to: number]> = {
  day: [1, Infinity],
  // from the morning until bedtime
  hr: [24000 / 3600, 78600 / 3600],
  weekDay: [0, 6],
  mainTaskProgress: [1, Infinity],
  isRain: [0, 1],
  bShowLottery: [0, 1],
  isHaveTiredBuff: [0, 1],
  isHaveBuffId: [0, 1],
  isOpenedEff: [0, 1],
  ISDIALOGEXIST: [0, 1],
  ISHAVESOMEBODYWECHAT: [0, 1],
  ISLIFESTAGEREWARDED: [0, 1],
  ISCANTRIGGERLOVEEVENT: [0, 1],
  SERIES_TASK_TRIGGER_ABLE: [0, 1],
  TODAYEVENT: [0, 1],
  BASESTATE: [1, 4],
  PLOTMAINSTATE: [1, 4],
};
const WEATHER = 'weatherId';
const MOST_TRIES = 200_000;

/** What is known of an attribute; nothing for what may be one way or the other. */
export type Known = (call: AttributeCall) => Value | undefined;

/** Whether a condition can ever be true: tries the values next to its own numbers, all together. */
export function canHold(condition: string, known: Known = () => undefined): boolean {
  if (!condition) return true;
  const isPossible = (text: string) =>
    [Math.min, Math.max].some((pick) => hasSolution(drawRandomTerms(text, pick), known));
  // most that can't hold have a part that can't, and nobody has to try all values of the others
  return partsOf(condition).every(isPossible) && isPossible(condition);
}

/** what all has to hold, each by itself */
function partsOf(condition: string): string[] {
  const groups: string[] = [];
  const bare = condition.replace(/\[.*?\]/g, (group) => `#${groups.push(group) - 1}#`);
  if (bare.includes('||')) return [];
  return bare.split('&&').map((part) => part.replace(/#(\d+)#/g, (_, index) => groups[Number(index)]));
}

function hasSolution(condition: string, known: Known): boolean {
  const { holds, attributes } = parseCondition(condition);
  const numbers = (condition.match(/\d+(\.\d+)?/g) ?? []).map(Number);
  const around = new Set([0, 1, ...numbers.flatMap((number) => [number - 1, number, number + 0.01, number + 1])]);
  const texts = condition.match(/\b[A-Z]+(_[A-Z]+)?\b/g) ?? [];
  const names = [...new Set(attributes)];
  const choices = names.map((name): Value[] => {
    const call = findAttribute(name);
    // a text to compare with
    if (!call) return [name];
    const value = known(call);
    if (value !== undefined) return [value];
    if (call.name === WEATHER) return ['', ...texts];
    const [from, to] = RANGES[call.name] ?? [0, Infinity];
    return [undefined, from, ...[...around].filter((value) => value >= from && value <= to)];
  });
  const values: Record<string, Value> = {};
  let tries = 0;
  const search = (index: number): boolean => {
    if (index === names.length) return ++tries > MOST_TRIES || holds((name) => values[name]);
    return choices[index].some((value) => {
      values[names[index]] = value;
      return search(index + 1);
    });
  };
  return search(0);
}
