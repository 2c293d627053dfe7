import type { FakeHost } from '../../../src/engine/test/FakeHost';
import { mgrEvilEye } from '../../../src/game/manager/mgrEvilEye';
import { mgrGameTimer } from '../../../src/game/manager/mgrGameTimer';
import { mgrPlayer } from '../../../src/game/manager/mgrPlayer';
import { mgrTask } from '../../../src/game/manager/mgrTask';
import { Tools } from '../../../src/zbframework/utils/Tools';
import { bid } from './auction';
import { canWatch, earn, gold, happens, hour, pass, watch } from './basics';
import type { Debt } from './debts';
import type { Favour } from './favours';
import * as kiosk from './kiosk';
import { accept } from './offers';
import { cutAny, cutGood, DOUBLE } from './stones';
import type { Sitting, Way } from './ways';
import { checkParcels, fish, haul } from './work';

/** picked up on the way, at the old man's prices */
const LITTER = 17;
const FAVOUR = 1.2;
/** hours from one thing to the next */
const AROUND = { busy: 0.15, idle: 0.8 };
const EVENING = 20.5;
/** luck comes before supper */
const LUCKY_HOUR = 18.5;
const FREE_LOOK = 'video_free_evil_eye';
/** in the street, on one's way */
const LOST_TICKETS = 3;
/** gold that lets people try stones for fun */
const SPARE = 4000;
/** who has so much left wants a better bed */
const HOME = 1500;
const DAY = 86_400_000;
/** nobody comes to play at the same minute every day */
const LATE = 180;

/** Somebody who lives in the city in one way, as far as money is concerned. */
export class Player {
  /** debts and loans so far */
  paid = 0;
  /** with the eye */
  looks = 0;
  /** what the best evening of luck has brought */
  luckiest = 0;
  private spent = 0;
  private readonly favours: Favour[];
  private readonly firstNoon: number;
  /** minutes after noon at which one comes to play today */
  private delay = 0;

  constructor(
    private readonly way: Way,
    private readonly sitting: Sitting,
    private readonly host: FakeHost,
    private readonly debts: Debt[],
    favours: Favour[],
  ) {
    this.favours = [...favours];
    this.firstNoon = host.time;
    pass(0);
  }

  /** by work and luck, whatever it was spent on */
  get earned(): number {
    return gold() + this.spent;
  }

  get nextDebt(): Debt | undefined {
    return this.debts[this.paid];
  }

  /** from the morning to the next */
  live(): void {
    const { way } = this;
    const bLucky = happens(way.often);
    this.sitDown(0);
    earn(LITTER);
    for (let i = 0; i < way.helps; i++) this.help();
    this.work(bLucky && (way.tickets || way.stones) ? LUCKY_HOUR : EVENING);
    this.sitDown(0.6);
    if (bLucky) this.tryLuck();
    this.spend(() => this.enjoy());
    this.spend(() => this.answerCall());
    mgrGameTimer.tryEndToday();
    mgrGameTimer.tryOpenNewDay();
  }

  /** What the clock on the wall says when this part of the city's day has passed. */
  private sitDown(part: number): void {
    const { minutes, days } = this.sitting;
    const before = mgrGameTimer.getCurDayIndex() - 1;
    const today = Math.floor(before / days);
    if (part === 0 && before - today * days < 1) this.delay = Tools.randomFloat(0, LATE);
    const played = ((before % days) + part) * (minutes / days) + this.delay;
    this.host.time = this.firstNoon + today * DAY + played * 60_000;
    mgrPlayer.refreshRecoverItem();
    mgrEvilEye.updateEvilEye(0);
  }

  // ---- work

  private help(): void {
    const at = this.favours.findIndex(({ day }) => day <= mgrGameTimer.getCurDayIndex());
    if (at < 0) return;
    earn(this.favours.splice(at, 1)[0].gold);
    pass(FAVOUR);
  }

  private work(end: number): void {
    const { busy, hauls, fishes, shifts } = this.way;
    const around = AROUND[busy ? 'busy' : 'idle'];
    let done = 0;
    while (hour() < end) {
      if (done < shifts && checkParcels()) done++;
      else if (!hauls || !haul()) {
        if (fishes) fish(Math.min(1, end - hour()), busy);
        else pass(0.5);
        continue;
      }
      pass(around);
    }
  }

  // ---- luck

  private tryLuck(): void {
    const { eye, videos, tickets, stones, auction } = this.way;
    const before = gold();
    while (eye && this.look()) {}
    if (videos) this.watchVideos();
    for (let i = 0; i < tickets; i++) kiosk.scratchAny();
    for (let i = 0; i < stones; i++) cutAny(videos);
    if (auction) bid(videos);
    this.luckiest = Math.max(this.luckiest, gold() - before);
  }

  /** with the eye, where there is most to see */
  private look(): boolean {
    const bRested = mgrEvilEye.getRestUseCount() > 0;
    if (!bRested && !(this.way.videos && watch(FREE_LOOK))) return false;
    mgrEvilEye.startUseEvilEye(!bRested);
    this.looks++;
    const seconds = mgrEvilEye.getRestEvilEyeUsingTime();
    if (kiosk.isOpen()) kiosk.readBoards(seconds);
    else cutGood(this.way.videos);
    mgrEvilEye.updateEvilEye(seconds + 1);
    return true;
  }

  private watchVideos(): void {
    kiosk.scratchFree();
    for (let i = 0; i < LOST_TICKETS; i++) kiosk.scratchLost();
    while (canWatch(DOUBLE) && gold() > SPARE && cutAny(true)) {}
  }

  // ---- what it is for

  private spend(buy: () => void): void {
    const before = gold();
    buy();
    this.spent += before - gold();
  }

  private enjoy(): void {
    const spare = Math.max(0, gold() - (this.nextDebt?.amount ?? 0));
    earn(-spare * this.way.pleasure);
    if (mgrGameTimer.getCurDayIndex() >= 3 && gold() > HOME + (this.nextDebt?.amount ?? 0))
      accept('包阿姨', '租下河景公寓');
  }

  private answerCall(): void {
    const debt = this.nextDebt;
    if (debt?.step === mgrTask.getMainTaskProgress() && mgrTask.payLoan(debt.messageId, debt.amount)) this.paid++;
  }
}
