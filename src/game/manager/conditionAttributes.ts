const NUMBER = /\((\d+)\)/;
const NUMBERS = /\((\d+(?:,\d+)+)\)/;
const NAME = /\(([\w[\\\]^`]+)\)/;

const PLAIN_ATTRIBUTES = [
  'mo',
  'day',
  'hr',
  'weatherId',
  'isRain',
  'bShowLottery',
  'weekDay',
  'isHaveTiredBuff',
  'getCurHeadwearId',
  'getCurClothId',
  'getRealWorldTime',
  'mainTaskProgress',
  'inHideNpcId',
  'inFollowNpcId',
  'usingEffCount',
  'isOpenedEff',
] as const;

/** Attributes with arguments, in the order in which an operand is searched for them (one name holds another). */
const CALLED_ATTRIBUTES = [
  ['isHaveBuffId', NUMBER],
  ['ISDIALOGEXIST', null],
  ['ISHAVESOMEBODYWECHAT', NUMBER],
  ['GETITEMAMOUNT', NUMBER],
  ['BASESTATE', NUMBER],
  ['getTimeByParam', NUMBERS],
  ['ISLIFESTAGEREWARDED', NUMBER],
  ['GETCURACCIDENTTYPE', NUMBER],
  ['ISCANTRIGGERLOVEEVENT', NUMBER],
  ['NPCSTAGEPASSDAY', NUMBERS],
  ['NPCSTAGE', NUMBER],
  ['PLOTMAINSTATE', NUMBER],
  ['SERIES_TASK_TRIGGER_ABLE', NUMBER],
  ['TODAYEVENT', NAME],
] as const;

export type AttributeName = (typeof PLAIN_ATTRIBUTES)[number] | (typeof CALLED_ATTRIBUTES)[number][0];

export interface AttributeCall {
  name: AttributeName;
  args: (number | string)[];
}

/** Which attribute an operand of a condition means; null for none, or when its arguments don't fit. */
export function findAttribute(operand: string): AttributeCall | null {
  const plain = PLAIN_ATTRIBUTES.find((name) => name === operand);
  if (plain) return { name: plain, args: [] };
  for (const [name, form] of CALLED_ATTRIBUTES) {
    const at = operand.indexOf(name);
    if (at < 0) continue;
    if (!form) return { name, args: [] };
    const match = form.exec(operand.slice(at + name.length));
    if (!match) return null;
    return { name, args: form === NAME ? [match[1]] : match[1].split(',').map(Number) };
  }
  return null;
}
