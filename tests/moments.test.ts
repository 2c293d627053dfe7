import { beforeAll, expect, test } from 'vitest';
import { cfg } from '../src/cfg';
import { assets } from '../src/engine';
import type { Value } from '../src/game/manager/conditionParser';
import { canHold } from '../src/game/manager/configCheck/canHold';
import { Tools } from '../src/zbframework/utils/Tools';
import { loadWorld } from './lives/Life';
import { allSayings } from './lives/sayings';

/** Whatever is said fits the hour, the sky and the day: a condition that could hold at the wrong moment is a fault. */

type Moment = Record<string, Value>;

const RAIN = { isRain: 1 };
const at = (hr: number): Moment => ({ hr });
const state = (step: number, value: number): Moment => ({ [`PLOTMAINSTATE(${step})`]: value });
const today = (event: string, value: number): Moment => ({ [`TODAYEVENT(${event})`]: value });

/** words, and moments at which nobody says them */
const NEVER: [words: RegExp, ...moments: Moment[]][] = [
  [/早高峰！大家|早市的|清晨开嗓|上学路上/, at(12)],
  [/收工！谁|收工了|快打烊|黄昏只有/, at(9), at(16)],
  [/快九点五十了/, at(20)],
  [/贵宾您好/, at(12.5), at(19)],
  [/天黑透了/, at(12), at(19)],
  [/夜场的灯|黄黄的，像在招手|城市把灯|岸上的灯亮了|串灯亮着|对岸的灯眨/, at(12), at(18)],
  [/影子值多少|太阳也晒人/, at(19), RAIN],
  [/^睡不着。$/, at(12)],
  [/新来的？手给我看看/, today('MSG_OPEN_GARBAGE_COUNT', 1)],
  [/今天的锤子落过了/, state(2021, 2), state(2022, 2)],
  [/那晚对岸|那天的报纸|那天船怎么/, today('MSG_FINISH_PERFORM', 1)],
  [/今天回家的路/, today('MSG_FINISH_LOVE_FOLLOW', 0)],
];

beforeAll(async () => {
  await loadWorld();
  cfg.setAllDbs(JSON.parse(Tools.decompress(assets.peek<string>('cfg/cfg', 'text') ?? '')));
});

/** what has to hold together, part by part: the whole has too many attributes to try them all */
const partsOf = (condition: string) => condition.match(/(\[[^\]]*\]|[^&[]|&(?!&))+/g) ?? [];
const can = (condition: string, moment: Moment) =>
  partsOf(condition).every((part) =>
    canHold(part, ({ name, args }) => moment[args.length ? `${name}(${args})` : name]),
  );

test('nobody speaks of another hour, another sky or another day', () => {
  const sayings = allSayings();
  for (const [words, ...moments] of NEVER) {
    const said = sayings.filter(({ text }) => words.test(text));
    expect([words, said.length > 0]).toEqual([words, true]);
    const faults = said.filter(({ when }) => moments.some((moment) => when.every((one) => can(one, moment))));
    expect(faults).toEqual([]);
  }
});

test('who has lost her voice only nods: no greeting, no mumbling, no story, no new task', () => {
  const HER = 'NPCManagerWang';
  const voiceless = state(2012, 2);
  const greetings = Object.values(cfg.get_fix_NPC_option_condition_db_map()).filter(
    (row) => row.npcTag === HER && !row.bMinimumGuarantee && can(row.Condition, voiceless),
  );
  const isOffered = (id: number) => can(cfg.get_fix_NPC_option_db(id)?.Condition ?? '', voiceless);
  const words = greetings.map(({ storyId, option }) => [
    cfg.get_story_db(storyId)?.conversation,
    option.filter(isOffered).map((id) => cfg.get_fix_NPC_option_db(id)?.name),
  ]);
  expect(words).toEqual([['', []]]);
  const mumbled = Object.values(cfg.get_role_conversation_db_map()).filter(
    ({ npcName, condition }) => npcName === HER && can(condition, voiceless),
  );
  expect(mumbled).toEqual([]);
  // the first one is long over then, and the second is the one in which it happens
  const tasks = Object.values(cfg.get_task_trigger_condition_db_map()).filter(
    ({ param1, Condition }) => param1 === HER && can(Condition, { ...voiceless, ...state(2011, 4) }),
  );
  expect(tasks.map(({ id }) => id)).toEqual([501, 2011]);
});
