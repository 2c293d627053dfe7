import { expect, test } from 'vitest';
import {
  BEFORE_THE_VOYAGE,
  CAT_IS_BACK,
  FERRY_IS_SECRET,
  NOBODY_AT_302,
  OWES,
  SILENCE,
} from '../content/quests/secrets';
import { Condition } from '../src/game/manager/Condition';
import { mgrGameTimer } from '../src/game/manager/mgrGameTimer';
import { CaringLife } from './lives/CaringLife';
import { Chronicle, loadWorld, type Payment } from './lives/Life';
import { allSayings, atLeisure, type Saying, steps } from './lives/sayings';

type Rule = [words: RegExp, so: string];

/** What speaks of the last ferry's voyage, or of getting ready for it, as still to come. */
const VOYAGE_TO_COME: Rule = [
  /开船(那天|我有票)|哪天开船|在修一条船|船早没了|船上.{0,4}用|练习上船|船在等它/,
  BEFORE_THE_VOYAGE,
];

/** What is only said as long as something is so. */
const WHILE: Rule[] = [
  [/没在修船|瞒住七叔|今天天气！不错/, FERRY_IS_SECRET],
  VOYAGE_TO_COME,
  [/302.{0,6}(没人|没有人|不开门|又不)|三楼没人|没人的脚/, NOBODY_AT_302],
  [/还债|债好像|还了不少钱|你欠的钱/, OWES],
  [/没人给你打电话|没有未接来电|今晚电话响不响|全城来电：零通|等一个不来的电话/, SILENCE],
  [/又准时了/, 'mainTaskProgress>=day'],
];

/** What nobody mentions before; tasks neither, which may be done as late as one likes. */
const SINCE: Rule[] = [
  // but for the notice that it is lost
  [/(?<!寻猫：|叫)煤球/, CAT_IS_BACK],
  [/末班船等您|今日有船/, 'PLOTMAINSTATE(2732)==4'],
  [/(?<!打听从前的)渡口|渡船/, 'mainTaskProgress>26'],
  [/蓝本子/, 'mainTaskProgress>20'],
  [/(妈妈|爸爸)：.*(面馆|招牌)/, 'mainTaskProgress>20'],
];

const HOURS = [8, 13, 18, 20.5].flatMap((hr) => [0, 1].map((isRain): Record<string, number> => ({ hr, isRain })));

interface Presuming extends Saying {
  words: RegExp;
  so: string;
}

const under = (rules: Rule[], sayings: Saying[]): Presuming[] =>
  sayings.flatMap((saying) =>
    rules.filter(([words]) => words.test(saying.text)).map(([words, so]) => ({ ...saying, words, so })),
  );

/** Listens to the whole city once a day. */
class Witness extends CaringLife {
  private static sayings: Presuming[] | null = null;
  static heard = new Set<RegExp>();
  static faults = new Set<string>();
  private day = 0;

  protected override doSomething(): void {
    const today = mgrGameTimer.getCurDayIndex();
    if (today !== this.day) this.listen();
    this.day = today;
    super.doSomething();
  }

  /** those that a rule speaks of */
  private static get presuming(): readonly Presuming[] {
    Witness.sayings ??= [
      ...under([...WHILE, ...SINCE], allSayings()),
      ...under(SINCE, steps()),
      ...under([VOYAGE_TO_COME], atLeisure()),
    ];
    return Witness.sayings;
  }

  private listen(): void {
    for (const hour of HOURS) {
      const holds = (condition: string) => Condition.tryAnalysisCondition(condition, (name) => hour[name]);
      for (const { text, when, isOpen, so, words } of Witness.presuming) {
        if (!when.every(holds) || isOpen?.() === false) continue;
        Witness.heard.add(words);
        if (!holds(so)) Witness.faults.add(`${text}: not while ${so} is wrong (${when.filter(Boolean).join(' && ')})`);
      }
    }
  }
}

/** puts off what can be put off, and lends nothing before the third time he asks */
class Latecomer extends Witness {
  private asked = 0;

  protected override choosePayment(ways: Payment[]): Payment | undefined {
    const later = ways.find(({ event }) => event === 'delayRepayment') ?? ways.find(({ event }) => event === '');
    return later && ++this.asked % 3 ? later : super.choosePayment(ways);
  }
}

test('nobody speaks of what is over, or of what nobody knows yet', async () => {
  await loadWorld();
  const chronicle = new Chronicle();
  for (const seed of [11, 12]) new Witness(seed, chronicle).live(64);
  for (const seed of [13, 14]) new Latecomer(seed, chronicle).live(80);
  const unheard = () => [...WHILE, ...SINCE].map(([words]) => words).filter((words) => !Witness.heard.has(words));
  // what chance has kept from all four comes up in another life
  for (let seed = 17; seed < 21 && unheard().length; seed++) new Witness(seed, chronicle).live(64);
  expect(chronicle.faults).toEqual([]);
  expect([...Witness.faults]).toEqual([]);
  // they have lived on after the voyage
  expect(chronicle.rewarded.has(2732)).toBe(true);
  // a rule that nothing falls under any more has to go
  expect(unheard()).toEqual([]);
});
