/*
 * Tries the conditions of special events against a calendar of 55 days without playing them.
 * chances moves the clock on by half hours and counts, for each event and day, how often the
 * condition holds; the first test judges those counts, the second reads the conditions and the
 * items they ask for.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { cfg } from '../src/cfg';
import { assets } from '../src/engine';
import { Condition } from '../src/game/manager/Condition';
import { mgrGameTimer } from '../src/game/manager/mgrGameTimer';
import { startTestGame } from '../src/game/test/startTestGame';
import { Tools } from '../src/zbframework/utils/Tools';
import { loadWorld } from './lives/Life';

const DAYS = 55;
const BY_CLOCK = 2;
const HALF_HOUR = 1800;
/** come as long as something is missing in the pockets: food, the newspaper, and the presents that follow the end of the story */
const MISSING = [136, 175, 185, 186];
const THROW_AWAY = 3;
/** children come out of school twice */
const TWICE = 5;

beforeAll(loadWorld);

/** event → day → half hours in which it may happen to somebody who pays in time and has helped and met everybody */
function chances(): Map<number, Map<number, number>> {
  startTestGame(JSON.parse(Tools.decompress(assets.peek<string>('cfg/cfg', 'text') ?? '')));
  // Chance is pinned to one value, so that the counts come out the same in each run.
  vi.spyOn(Tools, 'random').mockReturnValue(1);
  Condition.registerAttributes({
    // The step keeps pace with the day, as for somebody who never pays late. An amount of 1 for
    // whatever item is asked about means that nothing is missing in the pockets.
    mainTaskProgress: () => mgrGameTimer.getCurDayIndex(),
    PLOTMAINSTATE: () => 4,
    NPCSTAGE: () => 4,
    ISHAVESOMEBODYWECHAT: () => 1,
    GETITEMAMOUNT: () => 1,
    mo: () => 2000,
  });
  const events = Object.values(cfg.get_special_event_db_map()).filter(({ triggerType }) => triggerType === BY_CLOCK);
  // Events that never come keep an empty map and can still be reported.
  const found = new Map(events.map(({ id }) => [id, new Map<number, number>()]));
  for (let day = 1; day <= DAYS; day++)
    for (let time = mgrGameTimer.dayStartTime; time < mgrGameTimer.dayEndTime; time += HALF_HOUR) {
      mgrGameTimer.setDayAndTime(day, time);
      for (const { id, condition } of events)
        if (Condition.tryAnalysisCondition(condition)) found.get(id)!.set(day, (found.get(id)!.get(day) ?? 0) + 1);
    }
  return found;
}

test('what happens by the clock belongs to one day, and has the time to happen', () => {
  const found = chances();
  const faults = [...found].flatMap(([id, days]) => {
    if (MISSING.includes(id)) return days.size ? [`${id} comes to the rich`] : [];
    const expected = id === TWICE ? 2 : 1;
    // Counts are half hours, so 3 on the day with the fewest make 1.5, the least that passes.
    // Without any day, min gives Infinity, and the comparison of days.size reports the event.
    const hours = Math.min(...days.values()) / 2;
    return days.size === expected && hours >= 1.5 ? [] : [`${id}: ${[...days].join(' ')}`];
  });
  expect(faults).toEqual([]);
  const amounts = Array.from(
    { length: DAYS },
    (_, index) => [...found.values()].filter((days) => days.has(index + 1)).length,
  );
  expect(Math.max(...amounts)).toBeLessThanOrEqual(4);
});

test('nothing that comes to whoever lacks it can be thrown away, or it would come every day', () => {
  startTestGame(JSON.parse(Tools.decompress(assets.peek<string>('cfg/cfg', 'text') ?? '')));
  // Reads item ids out of parts such as GETITEMAMOUNT(7)==0. Conditions put differently yield
  // nothing, which the length check below watches.
  const asksFor = (id: number) =>
    [...(cfg.get_special_event_db(id)?.condition ?? '').matchAll(/GETITEMAMOUNT\((\d+)\)==0/g)].map(([, item]) => item);
  const things = MISSING.flatMap(asksFor).map((id) => cfg.get_item_template_db(id)!);
  expect(things.length).toBeGreaterThan(2);
  expect(things.filter(({ useTypes }) => useTypes.includes(THROW_AWAY)).map(({ name }) => name)).toEqual([]);
});
