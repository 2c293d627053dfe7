import { cfg } from '../../src/cfg';
import { assets } from '../../src/engine';
import { useBuiltContent } from '../../src/engine/test/builtContent';
import { mgrBag } from '../../src/game/manager/mgrBag';
import { mgrTip } from '../../src/zbframework/manager/mgrTip';
import { Tools } from '../../src/zbframework/utils/Tools';
import type { Bench, Figure } from './bench';
import { type Lives, live } from './economy/lives';
import { hearTalksAtOnce } from './economy/offers';
import { SITTINGS, type Sitting, WAYS, type WayName } from './economy/ways';

/** How rich people get in this city: hundreds of lives by the real tables and managers, without a screen. */

const LIVES = Number(process.env.LIVES ?? 40);
const LAST = 75;
const EVENINGS = [5, 15, 30, 55] as const;
const LAST_EVENING = EVENINGS[3];

// ---- what is wanted

/** nobody who lives sensibly lives in another city than others who play as long */
const FACTOR = 6;
/** percent of the sensible who have paid everything on the last day */
const PAYERS = 90;
/** percent of the next debt that is left to who works a little when one is paid */
const FELT = 80;
/** … on these days */
const FELT_DAYS = [3, 40];
const IDLER: WayName = 'idle';
const IDLERS_DEBTS = 2;
/** may fail */
const GAMBLER: WayName = 'gambler';
const WORKER: WayName = 'some';
/** gold that somebody who tries a bit of all wins once on a lucky evening */
const BIG_WIN = 10_000;

const median = (values: number[] = []) => [...values].sort((a, b) => a - b)[values.length >> 1] ?? 0;

function judge({ name }: Sitting, lives: Map<WayName, Lives>): Figure[] {
  const ways = [...lives.keys()].filter((way) => way !== IDLER);
  const sensible = ways.filter((way) => way !== GAMBLER);
  const of = (way: WayName) => lives.get(way) as Lives;
  const gaps = EVENINGS.map((day): Figure => {
    const fortunes = sensible.map((way) => median(of(way).earned[day]));
    return {
      name: `${name}, evening ${day}, the most earned against the least`,
      value: Math.max(...fortunes) / Math.min(...fortunes),
      unit: 'times',
      limit: FACTOR,
      note: sensible.map((way, i) => `${way} ${Math.round(fortunes[i])}`).join(', '),
    };
  });
  const share = sensible.reduce((sum, way) => sum + of(way).payers, 0) / sensible.length;
  const left = of(WORKER).left.filter((_, day) => day >= FELT_DAYS[0] && day <= FELT_DAYS[1]);
  return [
    ...gaps,
    {
      name: `${name}, who lives sensibly has paid everything on day ${LAST}`,
      value: share,
      unit: '%',
      limit: PAYERS,
      least: true,
      note: ways.map((way) => `${way} ${Math.round(of(way).payers)}`).join(', '),
    },
    { name: `${name}, who does nothing has paid`, value: of(IDLER).mostPaid, unit: 'debts', limit: IDLERS_DEBTS },
    {
      name: `${name}, what a debt leaves at most of the next`,
      value: Math.max(...left.map(median)),
      unit: '%',
      limit: FELT,
      note: left.map((values) => Math.round(median(values))).join(', '),
    },
    {
      name: `${name}, the luckiest evening`,
      value: median(of('mix').luckiest),
      unit: 'gold',
      limit: BIG_WIN,
      least: true,
    },
    {
      name: `${name}, what videos add to some work`,
      value: median(of('videos').earned[LAST_EVENING]) - median(of(WORKER).earned[LAST_EVENING]),
      unit: 'gold',
      limit: 0,
      least: true,
    },
    { name: `${name}, looks with the eye in a real day`, value: of('seer').looks, unit: 'looks' },
  ];
}

const bench: Bench = async () => {
  await useBuiltContent();
  await new Promise<void>((resolve) => assets.loadList([{ path: 'cfg/cfg', type: 'text' }], () => resolve()));
  cfg.setAllDbs(JSON.parse(Tools.decompress(assets.peek<string>('cfg/cfg', 'text') ?? '')));
  // nobody reads them here
  mgrTip.showMsgTip = () => {};
  // nobody closes the page, and writing down a whole bag for every parcel takes most of the time
  mgrBag.saveRecord = () => {};
  hearTalksAtOnce();
  return SITTINGS.flatMap((sitting) => {
    const ways = Object.keys(WAYS) as WayName[];
    return judge(sitting, new Map(ways.map((way) => [way, live(way, sitting, LIVES, LAST)])));
  });
};

export default bench;
